/*
 * Forwards each property to the block of the IText it is called on and keeps no state of its own,
 * so a component only has to offer Block to get them all. Most go straight to the block's property
 * of the same name. Those for outline and shadow reach one step deeper, into the block's Look, and
 * write by putting a changed copy in its place. Face and Foot have no shorthand here and are set
 * through Look.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Gives the components that show a text the properties of its block: <c>label.Size = 34</c>.</summary>
public static class TextProperties
{
    /// <summary>
    /// A TextLook can't be changed once made, and one look may serve many texts. So the setters
    /// from Outline down copy it with one part replaced and hand the copy to this block alone:
    /// OutlineWidth = 0.2f on a block that has TextLook.Plain gives it a new look of width 0.2,
    /// while Plain stays at 0.15. Order matters: setting Look replaces the parts set before it, so
    /// set Look first and single parts after. FittedSize and TextSize can only be read.
    /// </summary>
    extension(IText owner)
    {
        /// <inheritdoc cref="TextBlock.Text"/>
        public string Text { get => owner.Block.Text; set => owner.Block.Text = value; }

        /// <inheritdoc cref="TextBlock.Size"/>
        public float Size { get => owner.Block.Size; set => owner.Block.Size = value; }

        /// <inheritdoc cref="TextBlock.Alignment"/>
        public TextAnchor Alignment { get => owner.Block.Alignment; set => owner.Block.Alignment = value; }

        /// <inheritdoc cref="TextBlock.Wrap"/>
        public bool Wrap { get => owner.Block.Wrap; set => owner.Block.Wrap = value; }

        /// <inheritdoc cref="TextBlock.BestFit"/>
        public bool BestFit { get => owner.Block.BestFit; set => owner.Block.BestFit = value; }

        /// <inheritdoc cref="TextBlock.MinSize"/>
        public float MinSize { get => owner.Block.MinSize; set => owner.Block.MinSize = value; }

        /// <inheritdoc cref="TextBlock.FittedSize"/>
        public float FittedSize => owner.Block.FittedSize;

        /// <inheritdoc cref="TextBlock.LineHeight"/>
        public float LineHeight { get => owner.Block.LineHeight; set => owner.Block.LineHeight = value; }

        /// <inheritdoc cref="TextBlock.LetterSpacing"/>
        public float LetterSpacing { get => owner.Block.LetterSpacing; set => owner.Block.LetterSpacing = value; }

        /// <inheritdoc cref="TextBlock.MarginTop"/>
        public float MarginTop { get => owner.Block.MarginTop; set => owner.Block.MarginTop = value; }

        /// <inheritdoc cref="TextBlock.Capitals"/>
        public bool Capitals { get => owner.Block.Capitals; set => owner.Block.Capitals = value; }

        /// <inheritdoc cref="TextBlock.Rich"/>
        public bool Rich { get => owner.Block.Rich; set => owner.Block.Rich = value; }

        /// <inheritdoc cref="TextBlock.VisibleCount"/>
        public int VisibleCount { get => owner.Block.VisibleCount; set => owner.Block.VisibleCount = value; }

        /// <inheritdoc cref="TextBlock.TextSize"/>
        public Vector2 TextSize => owner.Block.TextSize;

        /// <inheritdoc cref="TextBlock.Look"/>
        public TextLook Look { get => owner.Block.Look; set => owner.Block.Look = value; }

        /// <inheritdoc cref="TextLook.Outline"/>
        public Color? Outline { get => owner.Block.Look.Outline; set => owner.Block.Look = owner.Block.Look with { Outline = value }; }

        /// <inheritdoc cref="TextLook.OutlineWidth"/>
        public float OutlineWidth { get => owner.Block.Look.OutlineWidth; set => owner.Block.Look = owner.Block.Look with { OutlineWidth = value }; }

        /// <inheritdoc cref="TextLook.Shadow"/>
        public Color? Shadow { get => owner.Block.Look.Shadow; set => owner.Block.Look = owner.Block.Look with { Shadow = value }; }

        /// <inheritdoc cref="TextLook.ShadowOffset"/>
        public Vector2 ShadowOffset { get => owner.Block.Look.ShadowOffset; set => owner.Block.Look = owner.Block.Look with { ShadowOffset = value }; }

        /// <inheritdoc cref="TextLook.ShadowBlur"/>
        public float ShadowBlur { get => owner.Block.Look.ShadowBlur; set => owner.Block.Look = owner.Block.Look with { ShadowBlur = value }; }
    }
}
