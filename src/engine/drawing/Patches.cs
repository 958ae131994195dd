namespace TootleTown.Engine;

/// <summary>
/// Finds out where a frame differs from the last one, and what can be seen there. The window is cut into squares, and each is known
/// by all that lies on it, down to the first thing that hides the others.
/// </summary>
internal sealed class Patches
{
    /// <summary>The side of a square, in pixels.</summary>
    private const int Side = 16;

    /// <summary>To cut triangles pays off when so many squares are spared.</summary>
    private const int Worth = 24;

    private readonly List<Bounds> _areas = [];
    private (int Width, int Height) _size;
    private int _columns;
    private ulong[] _last = [];
    private ulong[] _now = [];

    /// <summary>The number of the lowest mark that is to be painted on each square.</summary>
    private int[] _lowest = [];

    /// <summary>Takes everything for changed in the next frame.</summary>
    public void Forget() => Array.Clear(_last);

    /// <summary>Compares a frame with the last one.</summary>
    /// <returns>Whether they differ.</returns>
    public bool Compare(FrameNotes frame, int width, int height)
    {
        if (_size != (width, height))
        {
            _columns = (width + Side - 1) / Side;
            int count = _columns * ((height + Side - 1) / Side);
            (_size, _last, _now, _lowest) = ((width, height), new ulong[count], new ulong[count], new int[count]);
        }
        Array.Fill(_now, 1ul);
        Array.Clear(_lowest);
        for (int i = 0; i < frame.Marks.Length; i++)
            Lay(frame.Marks[i], i);
        bool changed = false;
        for (int i = 0; i < _now.Length; i++)
            if (_now[i] == _last[i])
                _lowest[i] = int.MaxValue;
            else
                changed = true;
        (_last, _now) = (_now, _last);
        return changed;
    }

    /// <summary>Finds the places where a mark of the frame is to be painted.</summary>
    /// <param name="whole">Whether it can as well be painted as it is.</param>
    public List<Bounds> PlacesOf(in Mark mark, int number, out bool whole)
    {
        _areas.Clear();
        (int left, int top, int right, int bottom) = SquaresOf(mark);
        int spared = 0;
        bool kept = false;
        for (int row = top; row < bottom; row++)
        {
            Cover all = CoverOf(mark, left, right, row);
            for (int from = left, to; from < right; from = to + 1)
            {
                for (to = from; to < right; to++)
                {
                    int lowest = _lowest[row * _columns + to];
                    bool isThere = (all == Cover.Partial ? CoverOf(mark, to, to + 1, row) : all) != Cover.None;
                    if (isThere && lowest <= number)
                        continue;
                    kept |= isThere && lowest == int.MaxValue;
                    spared++;
                    break;
                }
                if (to > from)
                    AddRow(Squares(from, to, row));
            }
        }
        whole = !kept && spared < Worth;
        return _areas;
    }

    private void Lay(in Mark mark, int number)
    {
        (int left, int top, int right, int bottom) = SquaresOf(mark);
        for (int row = top; row < bottom; row++)
        {
            Cover all = CoverOf(mark, left, right, row);
            if (all == Cover.None)
                continue;
            for (int column = left; column < right; column++)
            {
                Cover cover = all == Cover.Partial ? CoverOf(mark, column, column + 1, row) : all;
                int place = row * _columns + column;
                if (cover == Cover.Full)
                    (_now[place], _lowest[place]) = (1, number);
                if (cover != Cover.None)
                    _now[place] = FrameNotes.Mix(_now[place], mark.Key);
            }
        }
    }

    /// <summary>How much a mark hides of some squares in a row. Small ones aren't worth a look.</summary>
    private Cover CoverOf(in Mark mark, int left, int right, int row) =>
        mark.Pixels.Width * mark.Pixels.Height < Worth * Side * Side ? Cover.Partial : mark.CoverOf(Squares(left, right, row));

    /// <summary>Adds a row of squares, to those above it if they are as wide.</summary>
    private void AddRow(Bounds row)
    {
        for (int i = _areas.Count - 1; i >= 0 && _areas[i].Top >= row.Bottom; i--)
            if (_areas[i] is var above && (above.Left, above.Right, above.Top) == (row.Left, row.Right, row.Bottom))
            {
                _areas[i] = above with { Top = row.Top };
                return;
            }
        _areas.Add(row);
    }

    /// <summary>Where some squares in a row lie, as far as the window reaches.</summary>
    private Bounds Squares(int left, int right, int row) =>
        new(left * Side, row * Side, Math.Min(right * Side, _size.Width), Math.Min((row + 1) * Side, _size.Height));

    /// <summary>The squares that a mark touches: from the first column and row to those behind the last ones.</summary>
    private static (int Left, int Top, int Right, int Bottom) SquaresOf(in Mark mark)
    {
        Bounds area = mark.Pixels;
        return area.Width <= 0 || area.Height <= 0 ? default
            : ((int)area.Left / Side, (int)area.Bottom / Side, (int)MathF.Ceiling(area.Right / Side), (int)MathF.Ceiling(area.Top / Side));
    }
}
