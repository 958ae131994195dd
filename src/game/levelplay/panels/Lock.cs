namespace Tesmer;

/// <summary>The sign on what isn't open yet.</summary>
internal static class Lock
{
    /// <param name="size">In canvas units.</param>
    public static StageObject Add(StageObject subject, float size)
    {
        var sign = new StageObject("lock", subject.Transform);
        sign.Add<Image>(image => (image.Sprite, image.TakesPointer, image.KeepAspect) = (Stage.Pictures.Get("ui/lock"), false, true));
        sign.Rect.Size = new Vector2(size, size);
        return sign;
    }
}
