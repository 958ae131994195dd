namespace Tesmer;

/// <summary>The words in the column "style" of a screen's table; "assets/layouts/README.md" says what each of them does.</summary>
public enum LayoutStyle
{
    Left,
    Right,
    Line,
    Capitals,
    Spacing,
    Flat,
    Top,
    Bottom,
    Widens,
    Row,
    Inside,
    Corner,
    Wide,
    Touch,
    Closes,
    Turns,
    Sparkles,
    Swings,
    Tiled,
    Breathes,
}
