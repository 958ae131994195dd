namespace TootleTown.Engine;

/// <summary>A component that shows a text: on a canvas (<see cref="Label"/>) or in the world (<see cref="TextRenderer"/>).</summary>
/// <remarks>Both have the properties of their block as their own: see <see cref="TextProperties"/>.</remarks>
public interface IText
{
    TextBlock Block { get; }
}
