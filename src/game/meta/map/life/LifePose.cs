namespace Tesmer;

/// <summary>Where the motions of something on the map have brought it. The way counts as the picture does, downwards.</summary>
internal struct LifePose()
{
    public Vector2 Way;
    public float Turn;
    public float Size = 1;
    public float Alpha = 1;
    public bool HeadsLeft;
}
