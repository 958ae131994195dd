namespace Tesmer;

/// <summary>Dry at first. Its pipes take two hits before water is to be seen.</summary>
public sealed class Fountain : TargetNxM
{
    public override EntityType Type => EntityType.Fountain;

    public override int Score => Configs.FountainScore;

    protected override int MaxHits => 4;

    protected override Template DamagedEffect => EffectFactory.Instance.Fountain;

    /// <summary>Takes its cells.</summary>
    public void Construct()
    {
        UpdateSprite();
        Cover(2, 2);
    }

    protected override void UpdateSprite() => Picture.Sprite = Stage.Pictures.Get($"board/fountain-{Math.Max(Hits, 1).ToText()}");
}
