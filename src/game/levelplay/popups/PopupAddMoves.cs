/*
 * Offers more moves in a single form: OnCreate writes their number into both texts once, and
 * BaseAddMove does the rest.
 */
namespace Tesmer;

/// <inheritdoc cref="IAddMove"/>
public sealed class PopupAddMoves : BaseAddMove, IAddMove
{
    protected override string ButtonElement => "play on button";

    protected override void OnCreate()
    {
        base.OnCreate();
        View.SetText("description", TextID.No_More_Moves_Desc_Format, NumberMoves);
        View.SetText("moves", PanelHelper.FormatNumberReward(NumberMoves));
    }
}
