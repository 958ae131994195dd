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
    private const float CloseTime = 0.15f;

    /// <summary>Below the board, in the world: the tip of what is said.</summary>
    private const float TextOffset = 1.25f;

    /// <summary>Of all its parts: what comes later lies above.</summary>
    private const int Order = SortingOrders.UIAboveTutorialOverlay;

    private MainGame? _level;
    private InfoBoard _board = null!;
    private StageObject _card = null!;
    private Image _shade = null!;
    private Callback? _closed;
    private bool _isClosing;

    /// <summary>What comes and goes with a movement. Each round has a board of its own.</summary>
    private StageObject[] Parts => [_board.Board.Object, _card];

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
        if (_isClosing)
            return;
        _isClosing = true;
        TutorialHelper.HidePopup();
        Tween.Alpha(_shade, 0, CloseTime);
        // Nothing can drive on a board that shrinks.
        _board.Object.SetStill(true);
        _card.StopAllActions();
        (Transform Place, float Size)[] parts = Array.ConvertAll(Parts, static part => (part.Transform, part.Transform.GetScale()));
        Object.PlayAction(Sequence.Create(
            CallFuncFloat.Create(LerpFloatController.Create(1, 0, CloseTime, Easers.SineIn), left =>
            {
                foreach ((Transform place, float size) in parts)
                    place.SetScale(left * size);
            }),
            Object.Destroy));
    }

    protected override void OnGone()
    {
        base.OnGone();
        SoundTracker.Clear();
        SoundManager.StopAllSounds();
        // With the next frame: the level must not miss a part of this one.
        Stage.Post(() =>
        {
            Stage.Random.EndAside();
            _level.OrNone()?.SetStill(false);
            if (_isClosing)
                _closed?.Invoke();
        });
    }

    private void Show(InfoController controller, Callback? closed)
    {
        (_closed, _level) = (closed, MainGame.Instance);
        _level?.SetStill(true);
        Stage.Random.BeginAside(seed: 1);
        _shade = AddCanvas("Shade").Add<Image>(image =>
            (image.Sprite, image.Color, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), UIFactory.Ink.WithAlpha(0), true));
        Tween.Alpha(_shade, MainGameConfig.Instance.InfoBackgroundAlpha, FadeTime);

        // A car that leaves the card flies over it.
        LayoutView card = Layout.Get("screen-element-introduction").Build(AddCanvas("Card").Transform);
        var scene = new StageObject("Scene", Transform);
        scene.Add<SortingGroup>(group => (group.SortingLayer, group.SortingOrder) = (SortingLayer.UI, Order));
        (_board, _card) = (scene.Add<InfoBoard>(), card["slot card"]);
        _board.Construct(controller, GetColors(), card);
        TutorialHelper.ShowPopup(new TutorialPopupParams(
            controller.Text, new Vector2(0, _board.Board.Bottom - TextOffset), Pivot.Top, RaycastTarget: true, Hide: Skip));
        foreach (StageObject part in Parts)
            part.PlayAction(Scale.Create(part, 0, part.Transform.GetScale(), ZoomTime, Easers.BackOut));
        StartRoutine(Repeat());
    }

    private StageObject AddCanvas(string name)
    {
        var canvas = new StageObject(name, Transform);
        canvas.Add<Canvas>(it => (it.SortingLayer, it.SortingOrder) = (SortingLayer.UI, Order));
        return canvas;
    }

    private IEnumerator<Wait?> Repeat()
    {
        yield return Wait.Seconds(ZoomTime);
        while (true)
            yield return Wait.For(_board.StartRoutine(_board.Play()));
    }

    /// <summary>The colours that the player knows: of the car in hand, of the board, then the others.</summary>
    private EntityColor[] GetColors()
    {
        EntityColor[] all = [EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Yellow, EntityColor.Purple];
        if (_level is not { } level)
            return [EntityColor.Yellow, EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Purple];
        // Before the first move the next car is the one that comes into the hand.
        EntityColor first = level.Cars.Next.Select(static car => car.CarColor).Prepend(level.Cars.InHand.CarColor)
            .FirstOrDefault(static color => color != EntityColor.None, EntityColor.Yellow);
        return [.. all.OrderBy(color => color == first ? 0 : level.Board.HasColor(color) ? 1 : 2)];
    }
}
