namespace TootleTown.Engine;

/// <summary>What players see as one letter: a letter with its marks, or a picture.</summary>
internal struct Cluster
{
    /// <summary>The first of its letters in the text without tags.</summary>
    public int Start;

    /// <summary>How many letters of the text it holds.</summary>
    public int Length;

    /// <summary>The font that has it; none for a picture and a line's end.</summary>
    public FontFace? Face;

    public int FirstGlyph;
    public int GlyphCount;

    /// <summary>The way to the next one, in parts of the size.</summary>
    public float Advance;

    /// <summary>Its reading direction: see <see cref="Bidi"/>.</summary>
    public byte Level;

    /// <summary>The direction of its paragraph.</summary>
    public byte ParagraphLevel;

    public bool IsBlank;

    /// <summary>Whether a line may end behind it.</summary>
    public bool MayBreak;

    /// <summary>Whether the line ends with it in any case.</summary>
    public bool MustBreak;
}
