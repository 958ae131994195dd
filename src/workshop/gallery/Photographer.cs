/*
 * A routine copies the window at the end of a frame, puts the copy into the print, and waits two
 * seconds before the next. The white paper lies one sorting order behind the print and stays
 * hidden until there is a first picture to frame.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Takes a picture of the whole window now and then, and shows it small.</summary>
internal sealed class Photographer : Component
{
    private const float Pause = 2;
    private const float Height = 2.6f;

    private SpriteRenderer _paper = null!;
    private SpriteRenderer _print = null!;

    protected override void OnCreate()
    {
        _print = Object.Add<SpriteRenderer>();
        _print.SortingOrder = 5;
        _paper = new StageObject("paper", Transform).Add<SpriteRenderer>();
        (_paper.Sprite, _paper.SortingOrder, _paper.Enabled) = (Sprite.Whole(Texture.White), 4, false);
        StartRoutine(Work());
    }

    protected override void OnGone() => _print.Sprite?.Texture.Free();

    private IEnumerator<Wait?> Work()
    {
        while (true)
        {
            yield return Wait.FrameEnd;
            if (Stage.Screen.Copy() is { } picture)
            {
                // Frees the last copy before its sprite is replaced; otherwise a window-sized
                // texture would stay behind every round.
                _print.Sprite?.Texture.Free();
                // Pixels per unit follow from the picture, so the print is 2.6 units high in any
                // window.
                _print.Sprite = Sprite.Whole(picture, picture.Height / Height);
                (_paper.Size, _paper.Enabled) = (_print.Size + new Vector2(0.16f), true);
            }
            yield return Wait.Seconds(Pause);
        }
    }
}
