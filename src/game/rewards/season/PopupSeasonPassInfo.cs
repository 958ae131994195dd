/*
 * Hands its close button to the base as EnterButton on creation.
 */
namespace Tesmer;

/// <summary>Explains the season pass.</summary>
public sealed class PopupSeasonPassInfo : BasePopupHasTitle, ISeasonPassInfo
{
    protected override void OnCreate() => EnterButton = View.Button("close button");
}
