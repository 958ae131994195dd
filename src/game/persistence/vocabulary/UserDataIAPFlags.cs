namespace Tesmer;

/// <summary>What was bought once and for all, in the account's data, by the places of the bits.</summary>
public enum UserDataIAPFlags
{
    BoughtBundle299 = 0,
    BuyCoinLimitedTime = 1,
    BuySuperOffer = 2,
    BoughtSuperOfferUnderLevel60 = 3,
}
