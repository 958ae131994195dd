using Brenvik;

namespace Tesmer;

/// <summary>The button of a level on the map of a challenge. Only the one that the player is on leads anywhere.</summary>
public sealed class LevelChallenge : Component, ILevel
{
    private static readonly Vector3 _punch = new(0.12f, 0.12f, 0);

    private LayoutView _view = null!;
    private bool _canPlay;

    public int Level { get; private set; }

    public Transform ItemTransform => _view["face"].Transform;

    /// <param name="onSelect">Given the level when the player chooses it.</param>
    public void Construct(LayoutView view, int level, Callback<int> onSelect)
    {
        (_view, Level) = (view, level);
        Object.Name = $"level {level.ToText()}";
        view.SetText("number", level);
        Object.Add<CommonButton>().Clicked += () =>
        {
            if (_canPlay)
                onSelect(Level);
        };
    }

    /// <summary>Shows it as it is seen from the level on which the player is.</summary>
    public void SetData(int currentLevel) => Show(currentLevel >= Level, currentLevel == Level && !RushManager.IsRushEnded);

    /// <summary>The player has come here.</summary>
    public void SetUnlockLevel()
    {
        Show(isReached: true, canPlay: true);
        Tween.PunchScale(Transform, _punch, 0.5f, 4);
    }

    /// <summary>The player has left it.</summary>
    /// <param name="isComplete">Won; else it has to be reached again.</param>
    public void SetLockLevel(bool isComplete) => Show(isComplete, canPlay: false);

    /// <summary>Does what a tap does.</summary>
    /// <returns>Whether the level can be played.</returns>
    public bool Tap() => _canPlay && Object.Get<CommonButton>()!.OnClickButton();

    private void Show(bool isReached, bool canPlay)
    {
        _canPlay = canPlay;
        ColorType color = isReached ? ColorType.Green : ColorType.Gray;
        _view.Image("face").Sprite = UIFactory.GetItemLevelSprite(color);
        _view.Label("number").Outline = UIFactory.GetTextOutline(color);
        _view["glow"].SetActive(canPlay);
    }
}
