using TootleTown.Workshop.Checks;

namespace TootleTown.Workshop.Tables;

/// <summary>Proves the form of every table, and what the economy relies on.</summary>
internal static class TableCheck
{
    private static readonly Action<Proof>[] _checks =
        [ShopCheck.Run, FeatureCheck.Run, FeatureCheck.CheckHardLevels, FeatureCheck.CheckHints, FeatureCheck.CheckTips,
        ChallengeCheck.Run, GiftCheck.Run, LuckCheck.Run, SeasonCheck.Run, SettingsCheck.Run, SettingsCheck.CheckCodes, AddressCheck.Run];

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach (Action<Proof> check in _checks)
            proof.Try(() => check(proof));
        // A check that a fault has ended hasn't come to all its tables.
        if (proof.Faults.Count == 0)
            proof.Faults.AddRange(Table.Unread.Select(file => $"{file}: no check reads it"));
        return proof.Faults;
    }
}
