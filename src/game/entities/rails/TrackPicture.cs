namespace Tesmer;

/// <summary>Draws a rail or a road, a picture for each of its cells.</summary>
/// <param name="Straight">Runs level.</param>
/// <param name="Corner">Joins the left and the lower edge.</param>
/// <param name="Start">Leads to the right; none where a track begins like anywhere else.</param>
/// <param name="End">Comes from the left.</param>
public sealed record TrackPicture(string Straight, string Corner, string? Start = null, string? End = null)
{
    /// <summary>Tracks lie on the road, under everything else.</summary>
    private const int Order = 15;

    public void Draw(Board board, Track track)
    {
        var rails = new StageObject("Track", board.Transform);
        for (int i = 0; i <= track.Last; i++)
            Lay(new StageObject("Piece", rails.Transform), board, track, i);
    }

    /// <summary>Shows the picture for a cell of a track in its place.</summary>
    public void Lay(StageObject piece, Board board, Track track, int index)
    {
        piece.Transform.LocalPosition = track.GetPosition(board, index);
        SpriteRenderer picture = piece.GetOrAdd<SpriteRenderer>();
        picture.SortingOrder = Order;
        Direction way = track.GetDirection(index);
        Direction before = track.GetDirection(index - 1);
        string? cap = index == 0 ? Start : index == track.Last ? End : null;
        if (way == before || index == 0 || index == track.Last)
        {
            picture.Sprite = Stage.Pictures.Get(cap ?? Straight);
            piece.Transform.LocalRotation = cap == null && way.IsHorizontal() ? 0 : way.GetRotation();
            return;
        }
        Direction from = before.Reverse();
        picture.Sprite = Stage.Pictures.Get(Corner);
        piece.Transform.LocalScale = new Vector3(
            from == Direction.Right || way == Direction.Right ? -1 : 1, from == Direction.Up || way == Direction.Up ? -1 : 1, 1);
    }
}
