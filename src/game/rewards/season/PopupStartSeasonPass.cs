namespace Tesmer;

/// <summary>Announces a season. Its button only closes it: the season pass comes after it.</summary>
public sealed class PopupStartSeasonPass : BasePopupHasTitle, IPopupStartSeason
{
    protected override void OnCreate()
    {
        SetTitle(SpecialEventManager.EventTitle);
        EnterButton = View.Button("close button");
    }
}
