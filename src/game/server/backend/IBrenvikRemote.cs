using Brenvik.Server;
using Tesmer;

namespace Calvenor.Remote.Brenvik;

/// <summary>Redeems gift codes.</summary>
public interface IBrenvikRemote
{
    /// <summary>Checks a code and notes it as used. Only then the caller gives the player what it brings.</summary>
    /// <param name="callback">Hears once what came of it, and of a success what it brings.</param>
    void GetGift(string giftCode, Callback<GiftCodeResult, GiftConfig?> callback);
}
