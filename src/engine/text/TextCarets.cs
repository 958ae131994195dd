using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// The places between the letters of a text that is shown as typed (<see cref="TextBlock.Rich"/> off), for fields in
/// which players write. A place is named by the index of the letter behind it. All points are seen from the middle of
/// the text's box.
/// </summary>
public sealed class TextCarets
{
    private readonly TextBlock _block;

    internal TextCarets(TextBlock block) => _block = block;

    private ReadOnlySpan<Cluster> Clusters => _block.Shaped.Clusters;

    private ReadOnlySpan<TextLine> Lines => _block.Lines.Lines;

    private int LengthOfText => Clusters.Length == 0 ? 0 : Clusters[^1].Start + Clusters[^1].Length;

    /// <summary>The next place: behind the letter with all its marks.</summary>
    public int Next(int index)
    {
        foreach (ref readonly Cluster cluster in Clusters)
            if (cluster.Start + cluster.Length > index)
                return cluster.Start + cluster.Length;
        return index;
    }

    /// <summary>The place before: a letter goes with all its marks.</summary>
    public int Previous(int index)
    {
        for (int i = Clusters.Length - 1; i >= 0; i--)
            if (Clusters[i].Start < index)
                return Clusters[i].Start;
        return 0;
    }

    /// <summary>The upright line of a place; it has no width.</summary>
    public Bounds LineAt(int index)
    {
        int cluster = ClusterAt(index);
        ref readonly TextLine line = ref Lines[LineOf(cluster)];
        float x = line.Left;
        if (cluster < line.End)
            x = EdgeOf(cluster, behind: false);
        else if (line.End > line.First)
            x = EdgeOf(line.End - 1, behind: true);
        return HeightOf(line) with { Left = x, Right = x };
    }

    /// <summary>The first and the last place on the line of a place, as it is shown.</summary>
    public (int First, int Last) EndsOf(int index)
    {
        int number = LineOf(ClusterAt(index));
        ref readonly TextLine line = ref Lines[number];
        int first = line.First < Clusters.Length ? Clusters[line.First].Start : LengthOfText;
        if (number == Lines.Length - 1)
            return (first, LengthOfText);
        // Behind the blank or the break that ends a line, the next one begins.
        Cluster last = Clusters[line.End - 1];
        return (first, last.IsBlank ? last.Start : last.Start + last.Length);
    }

    /// <summary>Whether the text around a place is read from right to left.</summary>
    public bool RunsLeft(int index) => Clusters.Length > 0 && Clusters[Math.Min(ClusterAt(index), Clusters.Length - 1)].ParagraphLevel % 2 == 1;

    /// <summary>The place that is nearest to a point.</summary>
    /// <param name="isSeenThere">Leaves out the place behind a line that ends without a blank: it is shown where the next one begins.</param>
    public int IndexAt(Vector2 point, bool isSeenThere = false)
    {
        int lineIndex = 0;
        while (lineIndex < Lines.Length - 1 && point.Y < HeightOf(Lines[lineIndex]).Bottom)
            lineIndex++;
        ref readonly TextLine line = ref Lines[lineIndex];
        int nearest = line.First < Clusters.Length ? Clusters[line.First].Start : LengthOfText;
        float distance = float.MaxValue;
        for (int i = line.First; i < line.End; i++)
        {
            Try(i, behind: false, Clusters[i].Start);
            if (i < line.End - 1 || lineIndex == Lines.Length - 1 || !isSeenThere && !Clusters[i].IsBlank)
                Try(i, behind: true, Clusters[i].Start + Clusters[i].Length);
        }
        return nearest;

        void Try(int cluster, bool behind, int index)
        {
            float away = MathF.Abs(EdgeOf(cluster, behind) - point.X);
            if (away < distance)
                (nearest, distance) = (index, away);
        }
    }

    /// <summary>Collects the rectangles that cover the letters between two places.</summary>
    public void GetAreas(int from, int to, List<Bounds> areas)
    {
        areas.Clear();
        foreach (ref readonly TextLine line in Lines)
        {
            for (int i = line.First; i < line.End; i++)
            {
                if (Clusters[i].Start < Math.Min(from, to) || Clusters[i].Start >= Math.Max(from, to) || Clusters[i].MustBreak)
                    continue;
                float a = EdgeOf(i, behind: false), b = EdgeOf(i, behind: true);
                Bounds area = HeightOf(line) with { Left = MathF.Min(a, b), Right = MathF.Max(a, b) };
                if (areas.Count > 0 && areas[^1] is var last && last.Top == area.Top && (last.Right == area.Left || last.Left == area.Right))
                    areas[^1] = last with { Left = MathF.Min(last.Left, area.Left), Right = MathF.Max(last.Right, area.Right) };
                else
                    areas.Add(area);
            }
        }
    }

    private int ClusterAt(int index)
    {
        int cluster = 0;
        while (cluster < Clusters.Length && Clusters[cluster].Start < index)
            cluster++;
        return cluster;
    }

    private int LineOf(int cluster)
    {
        int line = 0;
        while (line < Lines.Length - 1 && cluster >= Lines[line].End)
            line++;
        return line;
    }

    /// <summary>The side of a cluster where reading it begins or ends.</summary>
    private float EdgeOf(int cluster, bool behind)
    {
        float left = _block.Lines.PlaceOf(cluster);
        bool runsLeft = Clusters[cluster].Level % 2 == 1;
        return behind == runsLeft ? left : left + TextLines.AdvanceOf(Clusters[cluster], _block.Styled, _block.Frame);
    }

    private Bounds HeightOf(in TextLine line)
    {
        float middle = line.Baseline + TextLines.CapitalMiddle * line.Size, half = line.Size * _block.LineHeight / 2;
        return new Bounds(0, middle - half, 0, middle + half);
    }
}
