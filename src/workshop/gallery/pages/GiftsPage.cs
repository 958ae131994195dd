/*
 * Stands six gift animations in two columns, each under a clear image whose button switches it
 * between its drop and touch states. The click handler reads the state from the animation itself,
 * so there is no flag to keep in step.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Presents and chests drop in and wait. A touch opens them, the next one lets them drop again.</summary>
internal static class GiftsPage
{
    private static readonly string[] _gifts =
        ["meta/gift-box-red", "meta/gift-box-blue", "meta/chest-star", "meta/chest-rush-3", "meta/chest-adventure-1", "meta/chest-halloween"];

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#4472f0");
        for (int i = 0; i < _gifts.Length; i++)
        {
            var stand = new StageObject("stand", canvas).Add<Image>();
            stand.Color = Color.Clear;
            stand.Rect.Size = new Vector2(480, 560);
            // Columns lie at x -250 and 250, rows at y 560, -40 and -640, as i / 2 is whole-number
            // division.
            stand.Rect.AnchoredPosition = new Vector2((i % 2 - 0.5f) * 500, 560 - i / 2 * 600);
            AnimationDB gift = AnimationDB.Create(stand.Transform, _gifts[i]);
            gift.Transform.LocalPosition = new Vector3(0, -230, 0);
            gift.Transform.SetScale(0.8f);
            gift.OnPlay(AnimationState.drop);
            stand.Object.Add<Button>(button => button.Swell = 1).Clicked += () =>
                gift.OnPlay(gift.State == AnimationState.touch ? AnimationState.drop : AnimationState.touch);
        }
    }
}
