/*
 * Builds the templates for things that lie on cars and looks up the pictures for their levels. The
 * markers share one layout, which Marker relies on.
 */
namespace Tesmer;

public sealed partial class EntityFactory
{
    private const int LockerLevels = 3;

    public Template Locker { get; } = CreateMarker("board/locker-1");

    public Template Locker2 { get; } = CreateMarker("fixtures/tape-lock");

    public Template Sleeper { get; } = CreateMarker("board/sleeper-bubble");

    public Template Ice { get; } = CreateMarker("fixtures/ice-2");

    /// <summary>
    /// Levels outside 1 to 3 get the nearest picture: 0 shows 1, and 5 shows 3.
    /// </summary>
    public Sprite GetLockerSprite(int level) => Stage.Pictures.Get($"board/locker-{Math.Clamp(level, 1, LockerLevels).ToText()}");

    /// <summary>
    /// Not clamped, so the level must have a picture.
    /// </summary>
    public Sprite GetIceSprite(int level) => Stage.Pictures.Get($"fixtures/ice-{level.ToText()}");

    /// <summary>A square that puts something onto cars.</summary>
    public static Template CreateSpawner(string picture) => new("Spawner", root => AddPicture(root, "Picture", default, 0, picture));

    /// <summary>Turns and swells about its middle.</summary>
    private static Template CreateMarker(string picture) => new("Marker", root =>
    {
        // Marker finds this child by the name Body and scales it, so the name must stay.
        var body = new StageObject("Body", root.Transform);
        AddPicture(body, "Picture", default, 0, picture);
    });
}
