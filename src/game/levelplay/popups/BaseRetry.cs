/*
 * Shows a lost level's number and goal picture, and keeps the caller's retry callback, which
 * ClickButtonRetry runs as the continuation of hiding the popup.
 */
namespace Tesmer;

/// <summary>After a lost level: its goal once more, and the way back into it.</summary>
public abstract class BaseRetry : BasePopupHasButton
{
    protected Callback<bool>? OnRetry { get; private set; }

    protected override string OpenPopupSound => "panelRetry";

    public virtual void OnShow(int level, bool isHard, Sprite targetIcon, Callback<bool>? onRetry, Callback? onClose)
    {
        OnRetry = onRetry;
        View.Image("goal picture").Sprite = targetIcon;
        SetTitle(MainGame.LevelType == LevelType.BrainOut ? TextID.Text_Riddle : TextID.Text_Level, level);
        ChangeSkin(isHard);
        OpenPopup(onClose);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.Add<CostSign>().Construct(View);
        View["goal picture"].Add<AnimationItemLevel>();
    }

    /// <summary>
    /// The callback gets false from here; a subclass that has to pass true calls OnRetry itself.
    /// </summary>
    protected void ClickButtonRetry() => HideWith(() => OnRetry?.Invoke(false));
}
