namespace Tesmer;

/// <summary>
/// The saga levels at which features open: from such a level on the player has them. They stand in "tables/unlock-levels.csv", with what
/// is said of those that are announced. Where a row names a live setting, the service may say another level.
/// </summary>
public sealed class LevelUnlockFunctionTableAsset : SingletonTableAsset<LevelUnlockFunctionTableAsset>
{
    private readonly Dictionary<UnlockFunctionType, UnlockFunctionData> _announced = [];

    /// <summary>The map. Below it one level follows the other.</summary>
    public int UnlockSaga { get; private set; }
    public int UnlockLive { get; private set; }
    public int UnlockCoin { get; private set; }
    public int UnlockFreeVideoCoin { get; private set; }
    public int UnlockDailyReward { get; private set; }
    public int UnlockJoker { get; private set; }
    public int UnlockNoMoreMoveBuyCoin { get; private set; }
    public int UnlockNoMoreMoveOffer { get; private set; }
    public int UnlockSpecialOffer { get; private set; }
    public int UnlockRetryAndHelp { get; private set; }
    public int UnlockRating { get; private set; }
    public int UnlockShowAdsWinGame { get; private set; }
    public int UnlockLuckyWheel { get; private set; }
    public int UnlockLuckyCard { get; private set; }
    public int UnlockPiggyPack { get; private set; }
    public int UnlockGarage { get; private set; }
    public int UnlockClown { get; private set; }
    public int UnlockRush { get; private set; }
    public int UnlockStarChest { get; private set; }
    public int UnlockPoliceCar { get; private set; }
    public int UnlockChangeCar { get; private set; }
    public int UnlockAdventure { get; private set; }
    public int UnlockRanking => RemoteConfig.LevelUnlockRanking;
    public int UnlockMiniGame { get; private set; }
    public int UnlockItemNextCar { get; private set; }
    public int UnlockItemAddMove { get; private set; }
    public int UnlockItemDoubleMana { get; private set; }

    // Features that came in another way than planned: nothing opens there.

    public int UnlockRushNoMoreMoveNoVideo { get; private set; } = 5;
    public int UnlockStartReward { get; private set; } = 35;

    /// <summary>A tap hurries a level's animations on.</summary>
    public int LevelEnableTapToSkip { get; private set; }

    /// <summary>What is announced of a feature; level 0 for one that opens silently.</summary>
    public UnlockFunctionData GetUnlockFunctionData(UnlockFunctionType type) => _announced.GetValueOrDefault(type);

    public int GetLevelUnlockBooster(BoosterType type) => type switch
    {
        BoosterType.Joker => UnlockJoker,
        BoosterType.Clown => UnlockClown,
        BoosterType.PoliceCar => UnlockPoliceCar,
        BoosterType.ChangeCar => UnlockChangeCar,
        _ => 0,
    };

    public bool IsChangeCarUnlocked => GamePrefs.MaxLevel >= UnlockChangeCar;

    public int GetLevelUnlockBeginItem(BeginItemType type) => type switch
    {
        BeginItemType.NextCar => UnlockItemNextCar,
        BeginItemType.AddMove => UnlockItemAddMove,
        BeginItemType.DoubleMana => UnlockItemDoubleMana,
        _ => 0,
    };

    /// <summary>The feature that opens at a level, if the player has yet to come there.</summary>
    public bool HasUnlockFunction(int level, out Sprite? icon)
    {
        icon = null;
        if (level < GamePrefs.MaxLevel)
            return false;
        foreach ((UnlockFunctionType type, UnlockFunctionData data) in _announced)
        {
            if (data.Level != level || GamePrefs.IsFunctionUnlocked2(type))
                continue;
            icon = UIFactory.GetUnlockIcon(type);
            return true;
        }
        return false;
    }

    /// <summary>The first feature that the player has come far enough for and that wasn't announced yet.</summary>
    /// <param name="level">The highest level that was won.</param>
    /// <param name="canAnnounce">Passes over those whose time hasn't come.</param>
    public bool HasUnlockFunction(int level, Func<UnlockFunctionType, bool> canAnnounce, out UnlockFunctionData data)
    {
        data = _announced.Values.FirstOrDefault(feature =>
            feature.Level <= level && !GamePrefs.IsFunctionUnlocked2(feature.UnlockFunctionType) && canAnnounce(feature.UnlockFunctionType));
        return data.Level > 0;
    }

    private void SetLevel(Dictionary<string, object> row, int level)
    {
        try
        {
            AssetText.Set(this, row.GetText("feature"), level.ToText());
        }
        catch (FormatException)
        {
            throw row.Fault("feature", "feature of the game");
        }
    }

    protected override void OnLoad() => CSVReader.Read(Configs.RESOURCE_LEVELUNLOCKFUNCTION_TABLEASSET, row =>
    {
        int level = row.GetInt("level");
        if (!row.ContainsKey("setting"))
            SetLevel(row, level);
        if (!row.ContainsKey("announced"))
            return;
        // It is announced to those who have won the level before.
        var type = row.GetEnum<UnlockFunctionType>("announced");
        _announced.Add(type, new UnlockFunctionData(
            type, level - 1, row.GetInt("gift"), row.GetEnum<TextID>("title"), row.GetEnum<TextID>("name"), row.GetEnum<TextID>("description")));
    });
}
