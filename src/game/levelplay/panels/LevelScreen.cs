using Tesmer.Actions;

namespace Tesmer;

/// <summary>The panels round the board. They slide in when the game begins and out when it ends.</summary>
public sealed class LevelScreen : Component
{
    private const float TopOffset = 700;
    private const float BottomOffset = -500;

    private StageObject _top = null!;
    private StageObject _bottom = null!;
    private float _topRest;
    private float _bottomRest;

    /// <summary>The panels' elements, by the names in their table.</summary>
    public LayoutView View { get; private set; } = null!;

    /// <summary>Builds the panels, out of sight.</summary>
    public void Construct()
    {
        View = Layout.Get("level-screen").Build(Transform);
        (_top, _bottom) = (View["top panel"], View["bottom panel"]);
        (_topRest, _bottomRest) = (_top.Rect.AnchoredPosition.Y, _bottom.Rect.AnchoredPosition.Y);
        _top.Rect.SetAnchoredPositionY(_topRest + TopOffset);
        _bottom.Rect.SetAnchoredPositionY(_bottomRest + BottomOffset);
    }

    public void Show(Callback callback)
    {
        float time = MainGameConfig.Instance.ShowHideUIDuration;
        Slide(_bottom, _bottomRest, 2 * time, Easers.BackOut, Statics.DefaultCallback);
        Slide(_top, _topRest, 2 * time, Easers.BackOut, callback);
    }

    public void Hide(float time, Callback callback)
    {
        Slide(_bottom, _bottomRest + BottomOffset, time, Easers.SineIn, Statics.DefaultCallback);
        Slide(_top, _topRest + TopOffset, time, Easers.SineIn, callback);
    }

    private static void Slide(StageObject panel, float y, float time, Easer easer, Callback callback)
    {
        panel.StopAllActions();
        panel.PlayAction(Sequence.Create(
            AnchoredMove1D.CreateMoveY(panel, LerpFloatController.Create(panel.Rect.AnchoredPosition.Y, y, time, easer)), callback));
    }
}
