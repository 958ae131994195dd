using Tesmer.Actions;

namespace Tesmer;

/// <summary>Small services for panels and signs.</summary>
public static class UIHelper
{
    /// <summary>So far above the view a sign is out of sight.</summary>
    private const float Above = 300;

    private static readonly FloatDiagram _highlightDiagram = new(0, 1, 0.5f, 1.5f, 0.75f, 1);

    /// <summary>Lets a sign on a canvas come down from above, stay where it stands now, and go up again.</summary>
    public static void ShowNotification(StageObject popup, EnterPlayExitTime time, Callback? callback = null)
    {
        float end = popup.Rect.AnchoredPosition.Y;
        float start = end - popup.Transform.LocalPosition.Y + popup.Transform.Parent!.Object.Rect.Height / 2 + Above;
        popup.Rect.AnchoredPosition = popup.Rect.AnchoredPosition with { Y = start };
        popup.PlayAction(Sequence.Create(
            AnchoredMove1D.CreateMoveY(popup, LerpFloatController.Create(start, end, time.Enter, Easers.BackOut)),
            Delay.Create(time.Play),
            AnchoredMove1D.CreateMoveY(popup, LerpFloatController.Create(end, start, time.Exit, Easers.BackIn)),
            callback));
    }

    /// <summary>Lets something swell once, to catch the eye.</summary>
    /// <param name="scaleFactor">Its usual size.</param>
    public static ActionX CreateHighlightAction(StageObject target, float scaleFactor = 1, Callback? callback = null) =>
        Sequence.Create(Scale.Create(target.Transform, _highlightDiagram, -1, scaleFactor), callback);

    /// <summary>Writes a price as the store asks it from this player, with its currency.</summary>
    /// <returns>Whether it is known, or nothing has to be paid.</returns>
    public static bool LoadLocalPrice(TypeIAP typeIAP, SetupText? textPrice)
    {
        if (typeIAP == TypeIAP.NonOffer)
            return true;
        if (textPrice == null || Stage.Services.Store.PriceOf(Configs.GetClassicTypeIAP(typeIAP)) is not { } price)
            return false;
        textPrice.SetText(price);
        return true;
    }
}
