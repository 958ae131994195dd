using System.Numerics;
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>A shaped text cut into lines, each cluster at its place.</summary>
internal sealed partial class TextLines
{
    /// <summary>The middle of capital letters above their feet, in parts of the size: it stands in the middle of the line.</summary>
    public const float CapitalMiddle = 0.35f;

    /// <summary>Keeps a text whose width was measured from breaking in a box of just that width.</summary>
    private const float Tolerance = 0.01f;

    private readonly List<TextLine> _lines = [];
    private float[] _places = new float[32];
    private int[] _order = new int[32];

    /// <summary>From the first line to the last; an empty text still has a line, for the caret.</summary>
    private float _height;

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>Width and height of the whole text.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>A word was too long for a line and had to be broken.</summary>
    public bool BrokeWord { get; private set; }

    /// <summary>Where a cluster begins, seen from the middle of the box.</summary>
    public float PlaceOf(int cluster) => _places[cluster];

    public static float AdvanceOf(in Cluster cluster, StyledText text, in TextFrame frame) =>
        cluster.MustBreak ? 0 : cluster.Advance * frame.SizeOf(text.StyleOf(cluster.Start)) + frame.LetterSpacing * frame.Zoom;

    /// <summary>Finds the lines and the size of the whole.</summary>
    public void Break(ShapedText shaped, StyledText text, in TextFrame frame)
    {
        _lines.Clear();
        BrokeWord = false;
        ReadOnlySpan<Cluster> clusters = shaped.Clusters;
        int first = 0, lastBreak = 0;
        float width = 0;
        for (int i = 0; i < clusters.Length; i++)
        {
            width += AdvanceOf(clusters[i], text, frame);
            if (!clusters[i].IsBlank && width - frame.LetterSpacing * frame.Zoom > frame.WrapWidth + Tolerance && i > first)
            {
                BrokeWord |= lastBreak <= first;
                int end = lastBreak > first ? lastBreak : i;
                AddLine(clusters, first, end, text, frame);
                first = end;
                lastBreak = end;
                width = 0;
                i = end - 1;
            }
            else if (clusters[i].MustBreak)
            {
                AddLine(clusters, first, i + 1, text, frame);
                (first, lastBreak, width) = (i + 1, i + 1, 0);
            }
            else if (clusters[i].MayBreak)
            {
                lastBreak = i + 1;
            }
        }
        AddLine(clusters, first, clusters.Length, text, frame);
        Measure(clusters.Length == 0, frame);
    }

    /// <summary>Gives every line and cluster its place in the box.</summary>
    public void Place(ShapedText shaped, StyledText text, in TextFrame frame)
    {
        if (_places.Length < shaped.Count)
            (_places, _order) = (new float[shaped.Count * 2], new int[shaped.Count * 2]);
        int column = (int)frame.Alignment % 3, row = (int)frame.Alignment / 3;
        float top = row switch
        {
            0 => frame.Box.Y / 2 - frame.MarginTop,
            1 => (_height - frame.MarginTop) / 2,
            _ => _height - frame.Box.Y / 2,
        };
        foreach (ref TextLine line in CollectionsMarshal.AsSpan(_lines))
        {
            line.Left = (column - 1) * frame.Box.X / 2 - column * line.Width / 2;
            // Lines that are read from the right begin below one another; the text stays beside what it belongs to.
            if (column == 0 && line.End > line.First && shaped.Clusters[line.First].ParagraphLevel == 1)
                line.Left += Size.X - line.Width;
            line.Baseline = top - line.Size * (frame.LineHeight / 2 + CapitalMiddle);
            top -= line.Size * frame.LineHeight;
            PlaceClusters(line, shaped.Clusters, text, frame);
        }
    }

    private void Measure(bool isEmpty, in TextFrame frame)
    {
        float widest = 0;
        _height = 0;
        foreach (ref readonly TextLine line in Lines)
        {
            widest = MathF.Max(widest, line.Width);
            _height += line.Size * frame.LineHeight;
        }
        Size = new Vector2(widest, isEmpty ? 0 : _height);
    }

    private void AddLine(ReadOnlySpan<Cluster> clusters, int first, int end, StyledText text, in TextFrame frame)
    {
        float width = 0, size = 0;
        int last = LastVisible(clusters, first, end);
        for (int i = first; i < end; i++)
        {
            if (i <= last)
                width += AdvanceOf(clusters[i], text, frame);
            size = MathF.Max(size, frame.SizeOf(text.StyleOf(clusters[i].Start)));
        }
        width = last < first ? 0 : width - frame.LetterSpacing * frame.Zoom;
        _lines.Add(new TextLine(first, end, width, size > 0 ? size : frame.Size));
    }

    private void PlaceClusters(in TextLine line, ReadOnlySpan<Cluster> clusters, StyledText text, in TextFrame frame)
    {
        Span<int> order = _order.AsSpan(0, line.End - line.First);
        for (int i = 0; i < order.Length; i++)
            order[i] = line.First + i;
        int last = LastVisible(clusters, line.First, line.End);
        float x = line.Left;
        if (order.Length > 0 && clusters[line.First].ParagraphLevel == 1)
            for (int i = last + 1; i < line.End; i++)
                x -= AdvanceOf(clusters[i], text, frame);
        Turn(order, clusters, last);
        foreach (int cluster in order)
        {
            _places[cluster] = x;
            x += AdvanceOf(clusters[cluster], text, frame);
        }
    }

    /// <summary>Brings clusters from the order in which they are read into that in which they stand.</summary>
    private static void Turn(Span<int> order, ReadOnlySpan<Cluster> clusters, int lastVisible)
    {
        int highest = 0;
        foreach (int cluster in order)
            highest = Math.Max(highest, clusters[cluster].Level);
        for (int level = highest; level > 0; level--)
        {
            for (int i = 0; i < order.Length; i++)
            {
                int end = i;
                while (end < order.Length && LevelOf(order[end], clusters, lastVisible) >= level)
                    end++;
                order[i..end].Reverse();
                i = Math.Max(i, end);
            }
        }
    }

    /// <summary>Blanks at the end of a line stand where the paragraph ends.</summary>
    private static int LevelOf(int cluster, ReadOnlySpan<Cluster> clusters, int lastVisible) =>
        cluster > lastVisible ? clusters[cluster].ParagraphLevel : clusters[cluster].Level;

    private static int LastVisible(ReadOnlySpan<Cluster> clusters, int first, int end)
    {
        int last = end - 1;
        while (last >= first && clusters[last].IsBlank)
            last--;
        return last;
    }
}
