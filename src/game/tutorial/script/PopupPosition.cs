namespace Tesmer;

/// <summary>Where the bubble of a lesson stands: at a row of the board, held at one of its own points.</summary>
public readonly record struct PopupPosition(float Row, Pivot Pivot = Pivot.Center)
{
    /// <summary>Reads "2.5_6" or a row alone. What can't be read is 0.</summary>
    public static PopupPosition Deserialize(string text)
    {
        int mark = text.IndexOf('_');
        return mark < 1
            ? new PopupPosition(text.ToFloat(0))
            : new PopupPosition(text[..mark].ToFloat(0), (Pivot)text[(mark + 1)..].ToInt(0));
    }

    public string Serialize() => $"{Row.ToText()}_{((int)Pivot).ToText()}";
}
