using Tesmer.Actions;

namespace Tesmer;

/// <summary>The goal is reached: the town celebrates.</summary>
public sealed class PopupLevelComplete : PopupEnLevel, ILevelComplete
{
    private const float FireworkDelay = 1;

    protected override string OpenPopupSound => "LevelComplete";

    public override void OnOpenPopup() => Object.DelayCallFunc(FireworkDelay, () =>
    {
        Stage.Sound.Play("FireworkStart");
        EffectFactory.Instance.EffectFireworkWinGame.Create(View["fireworks"].Transform);
    });
}
