namespace Brenvik;

/// <summary>Has places on a long scene that need an object only while they are near the screen.</summary>
public interface ICacheSender
{
    /// <summary>Where one of its places lies in the world.</summary>
    Vector2 ToWorldPosition(Vector2 localPosition);

    /// <summary>Takes the object that one of its places gets: puts it there and fills it.</summary>
    void SetStageObject(StageObject subject, Vector2 localPosition);
}
