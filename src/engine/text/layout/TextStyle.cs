namespace TootleTown.Engine;

/// <summary>What tags make of a span of letters.</summary>
/// <param name="Size">In the units of the block's own size; 0: that size.</param>
/// <param name="Color">The colour of the letters; none: the block's.</param>
/// <param name="Look">The whole finish; none: the block's.</param>
/// <param name="Picture">A picture that stands in the line as one letter.</param>
internal readonly record struct TextStyle(
    bool Bold, bool Italic, bool Underlined, float Size, Color? Color, TextLook? Look, Sprite? Picture);
