namespace TootleTown.Workshop.Pages;

/// <summary>Plays an effect again and again, and drives those that belong to something moving.</summary>
internal sealed class EffectPlayer : Component
{
    private const float Round = 3;
    private const float Drive = 0.6f;

    private float _time = Round;

    public ParticleSystem Particles { get; set; } = null!;

    private bool Carried => Moves(Particles.Effect!);

    /// <summary>Whether an effect belongs to something that drives or flies.</summary>
    public static bool Moves(Effect effect) =>
        effect.Whole.Contains("drives") || effect.Whole.Contains("flies") || effect.Whole.StartsWith("0.25, then");

    /// <summary>Whether an effect fills the screen: it is shown small.</summary>
    public static bool IsLarge(string name) =>
        name is "Combo" or "EffectFirework" or "EffectFireworkWinGame" or "EffectEventSnow" || name.StartsWith("Cutscene");

    protected override void OnFrame()
    {
        _time += Stage.Time.Delta;
        if (_time >= Round)
        {
            _time = 0;
            if (Carried)
                Transform.LocalPosition = new Vector3(-1.6f, 0, 0);
            Particles.Play();
        }
        if (!Carried)
        {
            if (_time > Round - 0.6f && Particles.Playing)
                Particles.Stop();
            return;
        }
        Transform.LocalPosition = new Vector3(Math.Min(_time / Drive, 1) * 3 - 1.6f, 0, 0);
        if (_time >= Drive && Particles.Playing)
            Particles.Stop();
    }
}
