namespace Tesmer;

/// <summary>The kinds of components that show a text.</summary>
[Flags]
public enum TextType
{
    /// <summary>On a canvas.</summary>
    UIText = 1,

    /// <summary>In the world.</summary>
    TextMesh = 2,

    All = UIText | TextMesh,
}
