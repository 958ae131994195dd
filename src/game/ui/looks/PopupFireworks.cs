using Tesmer;

namespace Brenvik;

/// <summary>Fireworks between the ground and the board of a popup, on and on until it closes.</summary>
internal sealed class PopupFireworks : Component, IClosePopup
{
    private const string Noise = "FireworkLoop";

    private StageObject? _fireworks;

    public void Light()
    {
        _fireworks?.Destroy();
        _fireworks = EffectFactory.Instance.EffectFireworkWinGame.Create(Transform);
        _fireworks.Transform.SiblingIndex = 1;
        SoundManager.PlaySound(Noise, loop: true);
    }

    public void OnClosePopup(bool viaButton) => End();

    protected override void OnDisable() => End();

    private void End()
    {
        if (_fireworks == null)
            return;
        SoundManager.StopSound(Noise);
        _fireworks.Destroy();
        _fireworks = null;
    }
}
