namespace TootleTown.Engine;

/// <summary>
/// Finds out where a frame differs from the last one, and what can be seen there. The window is cut into squares, and each is known
/// by all that lies on it, down to the first thing that hides the others.
/// </summary>
internal sealed class Patches
{
    /// <summary>About so many squares there are: with more of them less is painted, but there is more to compare.</summary>
    private const int Count = 4000;

    /// <summary>To cut triangles pays off when so many squares are spared.</summary>
    private const int Worth = 24;

    /// <summary>So many times more squares there are than would be worth keeping.</summary>
    private const int Few = 8;

    private readonly List<Bounds> _areas = [];

    /// <summary>How much each mark hides of each square that it touches, and where these begin for each mark.</summary>
    private Cover[] _covers = new Cover[16384];
    private readonly List<int> _firstCovers = [];
    private int _coverCount;

    private (int Width, int Height) _size;
    private ulong _lastFrame;

    /// <summary>The side of a square, in pixels.</summary>
    private int _side;

    private int _columns;
    private ulong[] _last = [];
    private ulong[] _now = [];

    /// <summary>The number of the lowest mark that is to be painted on each square.</summary>
    private int[] _lowest = [];

    /// <summary>Takes everything for changed in the next frame.</summary>
    public void Forget()
    {
        Array.Clear(_last);
        _lastFrame = 0;
    }

    /// <summary>Compares a frame with the last one.</summary>
    /// <returns>Whether they differ.</returns>
    public bool Compare(FrameNotes frame, int width, int height)
    {
        if (_size != (width, height))
            Resize(width, height);
        else if (frame.Key == _lastFrame)
            return false;
        _lastFrame = frame.Key;
        Array.Fill(_now, 1ul);
        Array.Clear(_lowest);
        _firstCovers.Clear();
        _coverCount = 0;
        foreach (ref readonly Mark mark in frame.Marks)
            Lay(mark);
        int kept = 0;
        for (int i = 0; i < _now.Length; i++)
            if (_now[i] == _last[i])
                kept++;
        // A few that could stay aren't worth cutting everything else at their edges.
        if (kept * Few > _now.Length)
            for (int i = 0; i < _now.Length; i++)
                if (_now[i] == _last[i])
                    _lowest[i] = int.MaxValue;
        (_last, _now) = (_now, _last);
        return kept < _now.Length;
    }

    /// <summary>Finds the places where a mark of the frame is to be painted.</summary>
    /// <param name="whole">Whether it can as well be painted as it is.</param>
    public List<Bounds> PlacesOf(in Mark mark, int number, out bool whole)
    {
        _areas.Clear();
        (int left, int top, int right, int bottom) = SquaresOf(mark);
        (int cover, int spared, bool kept) = (_firstCovers[number], 0, false);
        for (int row = top; row < bottom; row++)
        {
            int from = left;
            for (int column = left; column < right; column++)
            {
                bool isThere = _covers[cover++] != Cover.None;
                int lowest = _lowest[row * _columns + column];
                if (isThere && lowest <= number)
                    continue;
                kept |= isThere && lowest == int.MaxValue;
                spared++;
                AddRow(from, column, row);
                from = column + 1;
            }
            AddRow(from, right, row);
        }
        whole = !kept && spared < Worth;
        return _areas;
    }

    private void Resize(int width, int height)
    {
        _size = (width, height);
        _side = (int)MathF.Ceiling(MathF.Sqrt((float)width * height / Count));
        _columns = (width + _side - 1) / _side;
        int count = _columns * ((height + _side - 1) / _side);
        (_last, _now, _lowest) = (new ulong[count], new ulong[count], new int[count]);
    }

    private void Lay(in Mark mark)
    {
        _firstCovers.Add(_coverCount);
        (int left, int top, int right, int bottom) = SquaresOf(mark);
        if (_coverCount + (right - left) * (bottom - top) is var needed && needed > _covers.Length)
            Array.Resize(ref _covers, needed * 2);
        // Small ones aren't worth a look, and turned ones hide less.
        bool isLarge = (right - left) * (bottom - top) >= (mark.IsUpright ? Worth : Worth * 4);
        for (int row = top; row < bottom; row++)
        {
            Cover all = isLarge ? mark.CoverOf(Squares(left, right, row)) : Cover.Partial;
            for (int column = left; column < right; column++)
            {
                Cover cover = isLarge && all == Cover.Partial ? mark.CoverOf(Squares(column, column + 1, row)) : all;
                _covers[_coverCount++] = cover;
                int place = row * _columns + column;
                if (cover == Cover.Full)
                    (_now[place], _lowest[place]) = (1, _firstCovers.Count - 1);
                if (cover != Cover.None)
                    _now[place] = FrameNotes.Mix(_now[place], mark.Key);
            }
        }
    }

    /// <summary>Adds some squares in a row, if there are any: to those above if these are as wide.</summary>
    private void AddRow(int left, int right, int row)
    {
        if (left >= right)
            return;
        Bounds area = Squares(left, right, row);
        for (int i = _areas.Count - 1; i >= 0 && _areas[i].Top >= area.Bottom; i--)
            if (_areas[i] is var above && (above.Left, above.Right, above.Top) == (area.Left, area.Right, area.Bottom))
            {
                _areas[i] = above with { Top = area.Top };
                return;
            }
        _areas.Add(area);
    }

    /// <summary>Where some squares in a row lie, as far as the window reaches.</summary>
    private Bounds Squares(int left, int right, int row) =>
        new(left * _side, row * _side, Math.Min(right * _side, _size.Width), Math.Min((row + 1) * _side, _size.Height));

    /// <summary>The squares that a mark touches: from the first column and row to those behind the last ones.</summary>
    private (int Left, int Top, int Right, int Bottom) SquaresOf(in Mark mark)
    {
        Bounds area = mark.Pixels;
        return area.Width <= 0 || area.Height <= 0 ? default
            : ((int)area.Left / _side, (int)area.Bottom / _side, (int)MathF.Ceiling(area.Right / _side), (int)MathF.Ceiling(area.Top / _side));
    }
}
