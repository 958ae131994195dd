using Tesmer.Actions;

namespace Tesmer;

// Moments in which the whole board takes part.
public partial class Tutorial
{
    private const float BoardShadowAlpha = 0.25f;
    private const float NudgePause = 0.5f;
    private const float SlideTime = 0.3f;
    private const float AfterSlide = 0.1f;

    /// <summary>The rows above this one are the player's own first moves.</summary>
    private const int FirstSlidingRow = 3;

    /// <summary>Only the board stays bright, its launch pads most of all: they beckon until the player has read what they are for.</summary>
    public static void HighlightDeployers(Callback callback)
    {
        StageObject screenShadow = CreateScreenShadow(SortingLayer.UI, SortingOrders.TutorialOverlay);
        // The same that lifts the board while a special car waits for its pad.
        SortingGroup lifted = Board.Object.Get<SortingGroup>()!;
        lifted.Enabled = true;
        StageObject boardShadow = CreateShadow("BoardShadow", Board.Transform, BoardShadowAlpha);
        boardShadow.Get<SpriteRenderer>()!.SortingOrder = SortingOrders.MaxObjectAbove;
        boardShadow.Transform.LocalScale = new Vector3(Board.ColumnCount - 2, Board.RowCount - 2, 0) * Board.UnscaledCellSize;
        ActionBehaviour? nudging = null;
        TutorialHelper.ShowPopup(
            GetColoured(TextID.Tutorial_TapArrow), new PopupPosition(-1.5f, Pivot.Bottom), raycastTarget: true,
            showDone: () => nudging = Game.PlayAction(Repeat.Create(Sequence.Create(CallFunc.Create(Board.PlayHighlightDeployers), Delay.Create(NudgePause)))),
            hide: () =>
            {
                nudging.OrNone()?.Stop();
                lifted.Enabled = false;
                screenShadow.Destroy();
                boardShadow.Destroy();
            },
            hideDone: callback);
    }

    /// <summary>A shade over all that lies lower.</summary>
    public static StageObject CreateScreenShadow(SortingLayer sortingLayer, int sortingOrder)
    {
        StageObject shadow = CreateShadow("ScreenShadow", Game.Effects.Parent, MainGameConfig.Instance.TutorialOverlayEndAlpha);
        SpriteRenderer renderer = shadow.Get<SpriteRenderer>()!;
        (renderer.SortingLayer, renderer.SortingOrder) = (sortingLayer, sortingOrder);
        Bounds view = Context.MainCamera!.Bounds;
        (shadow.Transform.Position, shadow.Transform.LocalScale) = (new Vector3(view.Center, 0), new Vector3(view.Size, 1));
        return shadow;
    }

    /// <summary>The ambulances further down drive in from the far end of their lanes.</summary>
    public static void MoveAmbulancesLevel1(Callback callback)
    {
        foreach (Entity ambulance in Board.GetEntities(EntityType.Ambulance))
        {
            if (ambulance.Row < FirstSlidingRow || ambulance.Direction == Direction.Down)
                continue;
            ambulance.Show();
            Vector3 place = ambulance.Position;
            Vector3 start = Board.GetCellPosition(
                ambulance.Direction == Direction.Up ? Board.RowCount - 1 : ambulance.Row,
                ambulance.Direction switch { Direction.Left => Board.ColumnCount - 1, Direction.Right => 0, _ => ambulance.Column });
            ambulance.PlayAction(Move.Create(ambulance.Object, start, place, SlideTime));
        }
        Game.DelayCall(SlideTime + AfterSlide, callback);
    }

    private static StageObject CreateShadow(string name, Transform parent, float alpha)
    {
        var shadow = new StageObject(name, parent);
        shadow.Add<SpriteRenderer>(renderer => (renderer.Sprite, renderer.Color) = (Sprite.Whole(Texture.White, 1), Color.Black.WithAlpha(alpha)));
        return shadow;
    }
}
