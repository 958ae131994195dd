/*
 * Opens the "popup-win" table as a LevelPopup whose two buttons both close it and go on to next.
 * Open hides the elements it fills with nothing, then starts the stars and the score together,
 * without waiting for the board. No state is kept here: each star's delayed call holds what it
 * needs.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>The popup of a won level: its stars drop in one after another, and the points are counted up.</summary>
internal static class WinPopup
{
    private const float FirstStar = 0.45f;
    private const float StarStep = 0.35f;
    private const float CountTime = 1;

    public static void Open(int stars, int scores, Callback next)
    {
        // Close works once, so next is called once even if both buttons are pressed.
        LevelPopup popup = LevelPopup.Open("popup-win").On("next button", next).On("close button", next);
        foreach (LayoutElementData element in Layout.Get("popup-win").Elements)
            if (element.Name.StartsWith("season points") || element.Name.StartsWith("ranking"))
                popup.View[element.Name].SetActive(false);
        Stage.Sound.Music.FadeTo(1);
        if (stars > 0)
            Stage.Sound.Play("CollectStar");
        for (int i = 0; i < 3; i++)
            ShowStar(popup.View[$"star {(i + 1).ToText()}"], i, i < stars);
        popup.Object.PlayAction(CallFuncFloat.Create(
            LerpFloatController.Create(0, scores, CountTime, Easers.CubeOut), value => popup.View.Label("score").Text = ((int)value).ToText()));
    }

    private static void ShowStar(StageObject star, int index, bool isWon)
    {
        Image image = star.Get<Image>()!;
        // The layout carries the full star. It must be taken before the socket replaces it, to be
        // put back when the star drops in.
        Sprite full = image.Sprite!;
        image.Sprite = Stage.Pictures.Get("effects/win-star-socket");
        if (!isWon)
            return;
        // The waits all begin together and don't depend on each other: 0.45, 0.8 and 1.15 seconds
        // for index 0, 1 and 2.
        star.DelayCallFunc(FirstStar + index * StarStep, () =>
        {
            Stage.Sound.Play("WinStars", index);
            image.Sprite = full;
            star.PlayAction(Scale.Create(star, 2.2f, 1, StarStep, Easers.BackOut));
        });
    }
}
