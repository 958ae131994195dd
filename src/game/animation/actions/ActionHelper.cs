namespace Tesmer.Actions;

/// <summary>Animations that take some preparing.</summary>
public static class ActionHelper
{
    private const float MinFrameDuration = 0.02f;

    /// <summary>The room for a text whose box has no size yet.</summary>
    private static readonly Vector2 _defaultTextBox = new(630, 182);

    /// <summary>Shows one picture after another, each for so many seconds.</summary>
    public static ActionX CreateSpriteAnimation(SpriteRenderer renderer, Sprite[] sprites, float frameDuration) => Sequence.Create(
        DelayCallFuncLoop.Create(frameDuration, 1, MinFrameDuration, sprites.Length, index => renderer.Sprite = sprites[index]),
        Delay.Create(frameDuration));

    /// <inheritdoc cref="PlayWriteText(TextAdapter, string, SpeedData, Callback{WriteText}?, bool)"/>
    public static void PlayWriteText(StageObject subject, string text, SpeedData speed, Callback<WriteText>? callback, bool checkSprite = false) =>
        PlayWriteText(TextAdapter.Create(subject), text, speed, callback, checkSprite);

    /// <summary>Lays a text out in its box and hands over the action that types it, for the caller to play.</summary>
    /// <param name="speed">In letters a second.</param>
    /// <param name="checkSprite">Shows the picture that the first [name] in the text asks for.</param>
    public static void PlayWriteText(TextAdapter adapter, string text, SpeedData speed, Callback<WriteText>? callback, bool checkSprite = false)
    {
        if (adapter.StageObject?.Transform.Rect is { } box && (box.Width < 1 || box.Height < 1))
            box.Size = _defaultTextBox;
        if (checkSprite && text.GetTextWithSpriteIndex(out string? withSprite))
            text = withSprite;
        (adapter.Anchor, adapter.ResizeEnabled, adapter.Text) = (TextAnchor.MiddleLeft, true, text);
        int count = adapter.LetterCount;
        callback?.Invoke(WriteText.Create(adapter, text, LerpIntController.Create(1, count, speed.GetTime(count))));
    }
}
