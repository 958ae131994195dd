/*
 * Gives the banner of PopupEnLevel the sound of a lost level.
 */
namespace Tesmer;

public sealed class PopupLevelFailed : PopupEnLevel, ILevelFailed
{
    protected override string OpenPopupSound => "popupLevelFailed";
}
