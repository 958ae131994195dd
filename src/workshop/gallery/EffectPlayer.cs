namespace TootleTown.Workshop.Pages;

/// <summary>Plays an effect again and again, and drives those that belong to something moving.</summary>
internal sealed class EffectPlayer : Component
{
    private const float Round = 3;
    private const float Drive = 0.6f;

    private float _time = Round;

    public ParticleSystem Particles { get; set; } = null!;

    private bool Moves => Particles.Effect!.Whole.Contains("drives") || Particles.Effect.Whole.Contains("flies") || Particles.Effect.Whole.StartsWith("0.25, then");

    protected override void OnFrame()
    {
        _time += Stage.Time.Delta;
        if (_time >= Round)
        {
            _time = 0;
            if (Moves)
                Transform.LocalPosition = new Vector3(-1.6f, 0, 0);
            Particles.Play();
        }
        if (!Moves)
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
