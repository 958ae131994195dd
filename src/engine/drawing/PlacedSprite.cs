using System.Numerics;
using System.Runtime.CompilerServices;

namespace TootleTown.Engine;

/// <summary>
/// A sprite laid into a rectangle: sliced, tiled, filled up to a part. Sprites in the world and images on canvases share it.
/// The thing that the sprite shows fills the rectangle; its margin hangs over.
/// </summary>
/// <param name="Area">The rectangle.</param>
/// <param name="Unit">The length of one of the sprite's pixels where it keeps its size.</param>
/// <param name="Fill">How much of it is shown, from 0 to 1.</param>
/// <param name="Origin">The side at which the filling begins.</param>
internal readonly record struct PlacedSprite(Sprite Sprite, Bounds Area, SpriteMode Mode, float Unit, float Fill = 1, Side Origin = Side.Left)
{
    /// <summary>The most pieces in a row. More tiles than that are drawn larger.</summary>
    private const int MostPieces = 100;

    /// <summary>The most copies that carry a picture on beside itself.</summary>
    private const int MostCopies = 6;

    /// <summary>A stretch of the rectangle along one axis, and what it shows, in parts of the texture.</summary>
    private readonly record struct Piece(float From, float To, float UVFrom, float UVTo);

    public void Draw(Painter painter, in Matrix3x2 world, Color color, Look look)
    {
        if (Fill <= 0)
            return;
        if (Fill >= 1 && (Mode == SpriteMode.Simple || (Mode == SpriteMode.Sliced && Sprite.Border == default)))
            painter.Quad(world, Inked(), Sprite.InTexture(Sprite.Ink), Sprite.Texture, color, look);
        else
            DrawPieces(painter, world, color, look);
    }

    /// <summary>Draws it, and carries it on at its sides, mirrored, until the window is full.</summary>
    public void DrawAcrossWindow(Painter painter, in Matrix3x2 world, Color color, Look look)
    {
        Draw(painter, world, color, look);
        DrawOn(painter, world, toRight: true, color, look);
        DrawOn(painter, world, toRight: false, color, look);
    }

    private void DrawOn(Painter painter, Matrix3x2 world, bool toRight, Color color, Look look)
    {
        bool atRightEdge = toRight == world.M11 > 0;
        Bounds area = WithMargin();
        for (int i = 0; i < MostCopies; i++)
        {
            float edge = atRightEdge ? area.Right : area.Left;
            float reached = Vector2.Transform(new Vector2(edge, area.Center.Y), world).X;
            if (toRight ? reached >= painter.Seen.Right : reached <= painter.Seen.Left)
                return;
            world = new Matrix3x2(-1, 0, 0, 1, 2 * edge, 0) * world;
            Draw(painter, world, color, look);
            atRightEdge = !atRightEdge;
        }
    }

    /// <summary>The part of the rectangle in which there are colours.</summary>
    private Bounds Inked()
    {
        (Bounds all, Bounds whole, Bounds ink) = (WithMargin(), Sprite.Area, Sprite.Ink);
        Vector2 scale = all.Size / whole.Size;
        return new Bounds(
            all.Left + (ink.Left - whole.Left) * scale.X, all.Bottom + (ink.Bottom - whole.Bottom) * scale.Y,
            all.Right - (whole.Right - ink.Right) * scale.X, all.Top - (whole.Top - ink.Top) * scale.Y);
    }

    /// <summary>The rectangle with the sprite's margin around it, stretched as the thing is.</summary>
    private Bounds WithMargin()
    {
        if (Sprite.Margin == default)
            return Area;
        Vector2 scale = Area.Size / Sprite.Inside.Size;
        Vector4 margin = Sprite.Margin * new Vector4(scale, scale.X, scale.Y);
        return new Bounds(Area.Left - margin.X, Area.Bottom - margin.Y, Area.Right + margin.Z, Area.Top + margin.W);
    }

    [SkipLocalsInit]
    private void DrawPieces(Painter painter, in Matrix3x2 world, Color color, Look look)
    {
        Span<Piece> columns = stackalloc Piece[MostPieces + 2];
        Span<Piece> rows = stackalloc Piece[MostPieces + 2];
        Bounds place = Sprite.Area;
        (Vector4 border, Vector4 margin) = (Sprite.Border, Sprite.Margin);
        columns = Split(columns, Area.Left, Area.Right, place.Left, place.Right, border.X, border.Z, margin.X, margin.Z, Sprite.Texture.Width);
        rows = Split(rows, Area.Bottom, Area.Top, place.Bottom, place.Top, border.Y, border.W, margin.Y, margin.W, Sprite.Texture.Height);
        if (Fill < 1 && Origin is Side.Left or Side.Right)
            columns = Cut(columns, Area.Left, Area.Right, Origin == Side.Right);
        else if (Fill < 1)
            rows = Cut(rows, Area.Bottom, Area.Top, Origin == Side.Top);

        foreach (ref readonly Piece row in rows)
            foreach (ref readonly Piece column in columns)
                painter.Quad(
                    world, new Bounds(column.From, row.From, column.To, row.To),
                    new Bounds(column.UVFrom, row.UVFrom, column.UVTo, row.UVTo), Sprite.Texture, color, look);
    }

    /// <summary>Parts one axis into its lower edge, its middle and its upper edge.</summary>
    /// <param name="from">Where the thing begins in the rectangle.</param>
    /// <param name="first">Where the picture begins in the texture, in pixels.</param>
    private Span<Piece> Split(
        Span<Piece> pieces, float from, float to, float first, float last, float lowBorder, float highBorder, float lowMargin, float highMargin, float texture)
    {
        float length = to - from;
        float pixels = last - first - lowMargin - highMargin;
        float unit = Unit;
        if (Mode == SpriteMode.Simple || (Mode == SpriteMode.Sliced && lowBorder + highBorder == 0))
            unit = length / pixels;
        // Too little room for the edges: they shrink together.
        else if ((lowBorder + highBorder) * unit > length)
            unit = length / (lowBorder + highBorder);

        (float low, float high) = (lowBorder + lowMargin, highBorder + highMargin);
        (float middle, float end) = (from + lowBorder * unit, to - highBorder * unit);
        (float uvMiddle, float uvEnd) = ((first + low) / texture, (last - high) / texture);
        int count = 0;
        if (low > 0)
            pieces[count++] = new Piece(from - lowMargin * unit, middle, first / texture, uvMiddle);
        if (Mode != SpriteMode.Tiled)
        {
            pieces[count++] = new Piece(middle, end, uvMiddle, uvEnd);
        }
        else
        {
            float step = MathF.Max((pixels - lowBorder - highBorder) * unit, (end - middle) / MostPieces);
            // A hair less than a whole tile is no tile of its own.
            for (float place = middle; end - place > step * 0.001f && count <= MostPieces; place += step)
            {
                float part = MathF.Min((end - place) / step, 1);
                pieces[count++] = new Piece(place, place + step * part, uvMiddle, uvMiddle + (uvEnd - uvMiddle) * part);
            }
        }
        if (high > 0)
            pieces[count++] = new Piece(end, to + highMargin * unit, uvEnd, last / texture);
        return pieces[..count];
    }

    /// <summary>Keeps what the filling has reached.</summary>
    private Span<Piece> Cut(Span<Piece> pieces, float from, float to, bool fromAbove)
    {
        float edge = fromAbove ? to - (to - from) * Fill : from + (to - from) * Fill;
        int kept = 0;
        foreach (Piece piece in pieces)
        {
            if (fromAbove ? piece.To <= edge : piece.From >= edge)
                continue;
            float uvEdge = piece.UVFrom + (piece.UVTo - piece.UVFrom) * (edge - piece.From) / (piece.To - piece.From);
            bool whole = fromAbove ? piece.From >= edge : piece.To <= edge;
            pieces[kept++] = whole ? piece
                : fromAbove ? piece with { From = edge, UVFrom = uvEdge }
                : piece with { To = edge, UVTo = uvEdge };
        }
        return pieces[..kept];
    }
}
