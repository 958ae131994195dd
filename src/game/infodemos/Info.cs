using Tesmer.Actions;

namespace Tesmer;

/// <summary>
/// Shows a demonstration over the level, again and again, until the player clicks. The level stands still meanwhile and notices
/// nothing, to the last random number.
/// </summary>
public sealed partial class Info : StaticSingleton<Info>
{
    private const float FadeTime = 0.1f;
    private const float ZoomTime = 0.5f;

    /// <summary>Below the board, in the world: the tip of what is said.</summary>
    private const float TextOffset = 1.25f;

    /// <summary>Of all its parts: what comes later lies above.</summary>
    private const int Order = SortingOrders.UIAboveTutorialOverlay;

    private Callback? _closed;

    /// <summary>Plays a demonstration, and calls back when the player has seen enough of it; at once without one.</summary>
    public static void Play(InfoController? controller, Callback? closed)
    {
        if (controller == null)
            closed?.Invoke();
        else
            new StageObject("Demonstration").Add<Info>().Show(controller, closed);
    }

    /// <summary>Explains what a level asks for.</summary>
    public static void Play(TargetType targetType, Callback? closed) => Play(CreateInfo(targetType), closed);

    /// <summary>The player has seen enough.</summary>
    public void Skip()
    {
        TutorialHelper.HidePopup();
        SoundTracker.Clear();
        SoundManager.StopAllSounds();
        Object.DestroyNow();
        _closed?.Invoke();
    }

    protected override void OnGone()
    {
        base.OnGone();
        // With the next frame: the level must not miss a part of this one.
        Stage.Post(static () =>
        {
            Stage.Random.EndAside();
            MainGame.Instance?.SetStill(false);
        });
    }

    private void Show(InfoController controller, Callback? closed)
    {
        _closed = closed;
        IReadOnlyList<EntityColor> colors = GetColors();
        MainGame.Instance?.SetStill(true);
        Stage.Random.BeginAside(Object.Id);
        Image shade = AddCanvas("Shade").Add<Image>(image =>
            (image.Sprite, image.Color, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), UIFactory.Ink.WithAlpha(0), true));
        Tween.Alpha(shade, MainGameConfig.Instance.InfoBackgroundAlpha, FadeTime);

        // A car that leaves the card flies over it.
        LayoutView card = Layout.Get("screen-element-introduction").Build(AddCanvas("Card").Transform);
        var scene = new StageObject("Scene", Transform);
        scene.Add<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        InfoBoard board = scene.Add<InfoBoard>();
        board.Construct(controller, colors, card);
        TutorialHelper.ShowPopup(new TutorialPopupParams(
            controller.Text, new Vector2(0, board.Board.Bottom - TextOffset), Pivot.Top, RaycastTarget: true, Hide: Skip));
        foreach (StageObject part in (ReadOnlySpan<StageObject>)[card["slot card"], board.Board.Object])
            part.PlayAction(Scale.Create(part, 0, part.Transform.GetScale(), ZoomTime, Easers.BackOut));
        StartRoutine(Repeat(board));
    }

    private StageObject AddCanvas(string name)
    {
        var canvas = new StageObject(name, Transform);
        canvas.Add<Canvas>(it => (it.SortingLayer, it.SortingOrder) = (SortingLayer.UI, Order));
        return canvas;
    }

    private static IEnumerator<Wait?> Repeat(InfoBoard board)
    {
        yield return Wait.Seconds(ZoomTime);
        while (true)
            yield return Wait.For(board.StartRoutine(board.Play()));
    }

    /// <summary>The colours that the player knows: of the car in hand, of the board, then the others.</summary>
    private static EntityColor[] GetColors()
    {
        EntityColor[] all = [EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Yellow, EntityColor.Purple];
        if (MainGame.Instance is not { } level)
            return [EntityColor.Yellow, EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Purple];
        EntityColor inHand = level.Cars.InHand.CarColor;
        return [.. all.OrderBy(color => color == (inHand == EntityColor.None ? EntityColor.Yellow : inHand) ? 0 : level.Board.HasColor(color) ? 1 : 2)];
    }
}
