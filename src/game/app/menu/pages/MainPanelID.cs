namespace Tesmer;

/// <summary>The pages of the main menu, from left to right.</summary>
public enum MainPanelID
{
    Non = -1,
    Setting = 0,
    ShopIAP = 1,
    SelectLevel = 2,
    Rush = 3,
    Live = 4,
}
