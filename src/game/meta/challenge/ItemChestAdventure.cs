using Brenvik;

namespace Tesmer;

/// <summary>
/// A chest on the map of an adventure or a rally. Whoever touches it learns what is in it; it calls to the player while its stage is played, and
/// goes when its gifts are taken.
/// </summary>
public sealed class ItemChestAdventure : Component
{
    private const float LeaveTime = 0.25f;

    private EffectRewardRush _effect = null!;

    /// <summary>With the element "light".</summary>
    public LayoutView View { get; set; } = null!;

    /// <summary>Shows what is in it.</summary>
    public Callback ViewRewards { get; set; } = null!;

    public bool IsCalling { set => _effect.Enabled = value; }

    public void SetData(bool isTaken)
    {
        Transform.SetScale(1);
        Object.SetActive(!isTaken);
    }

    public void Leave()
    {
        IsCalling = false;
        Tween.Scale(Transform, 0, LeaveTime).Ease(EaseType.BackIn).OnComplete(() => Object.SetActive(false));
    }

    protected override void OnCreate()
    {
        Object.Add<CommonButton>().Clicked += () => ViewRewards();
        _effect = Object.Add<EffectRewardRush>(effect => (effect.EffectObject, effect.Enabled) = (View["light"], false));
        View["light"].SetActive(false);
    }
}
