/*
 * Brings one record up to date in place by running, in order, the steps between its version and
 * the current one. VersionHandler makes an instance for each record, calls Run with the version it
 * read and writes the new number afterwards. The steps share the record and the level read at the
 * start, and later ones use what earlier ones moved or marked, so their order counts. Some do
 * their work only for this machine's record or only for a copy, which _isLocal tells them.
 */
namespace Tesmer.SavedGame;

/// <summary>One record on its way to the current version.</summary>
internal sealed partial class RecordUpdate
{
    private const string Flags = "f1";
    private const string LocalFlags = "f2";

    private readonly KeyValueList _record;
    private readonly bool _isLocal;
    private readonly int _maxLevel;
    private readonly LevelUnlockFunctionTableAsset _levels = LevelUnlockFunctionTableAsset.Instance;

    /// <summary>The step at each place leads from the version of that number to the next one.</summary>
    private readonly Action[] _steps;

    public RecordUpdate(KeyValueList record, bool isLocal)
    {
        _record = record;
        _isLocal = isLocal;
        // Read once, as no step changes e2. A missing level counts as 0.
        _maxLevel = record.GetInt("e2", 0);
        // A step's place is its version number, so none can be taken out or moved: the empty one
        // holds place 19. The 24 steps match VersionHandler.Version, and a new one goes to the end
        // together with a higher Version.
        _steps =
        [
            NoteUnlockedFeatures, NoteFreeVideoCoin, NoteStarChestTutorial, TakeBoughtBundle, RenameOldKeys, MoveRushFlags, NotePiggyPack,
            EndOldRush, ReplaceBundle1499, ConvertRush, GiveFreeAvatars, MoveRating, EndHalloween, EndSuperOffer, GiveFreeBorders,
            SplitSpending, TakePurchases, NoteFirstCard, OfferTwoPacks, () => { }, LeaveTwoPacks, MoveWeekendReport, NoteSuperOfferSession,
            TimeLastOffer,
        ];
    }

    public void Run(int version)
    {
        // Version 22 runs the last two steps, and a negative one starts at the first. A number
        // above the count of steps would throw, but Update returns before it gets here with one.
        foreach (Action step in _steps[Math.Max(version, 0)..])
            step();
    }

    private void NoteUnlockedFeatures()
    {
        // Coins need a level above the limit, while the features below are unlocked at the limit
        // itself.
        if (_maxLevel > _levels.UnlockCoin)
            Unlock(UnlockFunctionType.UnlockCoin);
        (GameFlags Flag, int Level, UnlockFunctionType Type)[] features =
        [
            (GameFlags.JokerUnlocked, _levels.UnlockJoker, UnlockFunctionType.Joker),
            (GameFlags.ClownUnlocked, _levels.UnlockClown, UnlockFunctionType.Clown),
            (GameFlags.PoliceCarUnlocked, _levels.UnlockPoliceCar, UnlockFunctionType.PoliceCar),
            (GameFlags.GarageUnlocked, _levels.UnlockGarage, UnlockFunctionType.Garage),
            (GameFlags.StarChestUnlocked, _levels.UnlockStarChest, UnlockFunctionType.StarChest),
            (GameFlags.RewardRushUnlocked, _levels.UnlockRush, UnlockFunctionType.Rush),
            (GameFlags.WelcomePackUnlocked, _levels.UnlockSpecialOffer, UnlockFunctionType.Offer),
            (GameFlags.LuckyWheel, _levels.UnlockLuckyWheel, UnlockFunctionType.LuckyWheel),
        ];
        // A flag that is already on counts even when the level is below the limit.
        foreach ((GameFlags flag, int level, UnlockFunctionType type) in features)
            if (IsOn(flag) || _maxLevel >= level)
                Unlock(type);
    }

    private void NoteFreeVideoCoin()
    {
        if (_maxLevel <= _levels.UnlockFreeVideoCoin)
            return;
        // The flag belongs to this machine, so a copy only gets the unlocked function.
        if (_isLocal)
            SetOn(GameLocalFlags.FirstTimeShowFreeCoin);
        Unlock(UnlockFunctionType.FreeVideoCoin);
    }

    private void NoteStarChestTutorial()
    {
        if (IsOn(GameFlags.StarChestUnlocked) || _maxLevel >= _levels.UnlockStarChest)
            Unlock(UnlockFunctionType.TutorialStarChest);
    }

    private void RenameOldKeys()
    {
        MoveCount("a1", "a5");
        _record.Remove("a2");
        MoveCount("e3", "a6");
        MoveBoosters("b1", "b4", GameFlags.JokerUnlocked, UnlockFunctionType.Joker);
        MoveBoosters("b2", "b5", GameFlags.ClownUnlocked, UnlockFunctionType.Clown);
        MoveBoosters("b3", "b6", GameFlags.PoliceCarUnlocked, UnlockFunctionType.PoliceCar);
        SetOn(GameFlags.UnlimitedLives, false);
        if (_isLocal)
        {
            // A missing end leaves e522 alone, but e52 goes in either case. In a copy e52 stays
            // where it is.
            if (_record.GetDateTime("e52") is { } end)
                _record.SetDateTime("e522", end);
            _record.Remove("e52");
            TakePreferences();
        }
    }

    /// <summary>What old versions kept in the preferences belongs to the player.</summary>
    private void TakePreferences()
    {
        // Here and for the avatar only the presence of the preference counts, not its value.
        if (Take(Configs.KEY_LOGIN_FB) != null)
            SetOn(GameFlags.LoginFB);
        if (Take("c3") is { } wins)
            _record.SetInt("h3", wins.ToInt(0));
        // A preference that is there decides both ways: 1 turns the flag on, 0 turns it off.
        // Without one the flag stays as it was.
        if (Take("c0") is { } loseReward)
            SetOn(GameLocalFlags.GetLoseReward, loseReward.ToInt(0) > 0);
        if (Take("d") is { } freeCoin)
            SetOn(GameLocalFlags.FirstTimeShowFreeCoin, freeCoin.ToInt(0) > 0);
        if (Take("firsttimegetavatar") != null)
            SetOn(GameLocalFlags.FirstTimeGetAvatar);
        // An empty name isn't carried over, yet Take has removed it by then.
        if (Take("KeyFBName") is { Length: > 0 } name)
            _record.SetString("h5", name);
        if (Take("rushEnded") is { } rushEnded)
            SetOn(GameLocalFlags.ShowPopupEndRush, rushEnded.ToInt(0) > 0);
        if (Take("SuperBundlePack") is { Length: > 0 } pack)
            _record.SetString("h6", pack);
        if (Take("NewSuperBundlePack") is { } newPack)
            _record.SetInt("h7", newPack.ToInt(0));
        LocalPrefs.DeleteKey(Configs.KEY_FIRST_TIME_SPIN);
    }

    private void MoveRushFlags()
    {
        if (!_isLocal)
            return;
        // Only flags that are on are carried over, and the old ones stay as they are. EndOldRush
        // reads the local flags, so this has to run before it.
        if (IsOn(GameFlags.RewardRushClaimed))
            SetOn(GameLocalFlags.RewardRushClaimed);
        if (IsOn(GameFlags.RewardRushStarted))
            SetOn(GameLocalFlags.RewardRushStarted);
    }

    private void NotePiggyPack()
    {
        if (_isLocal)
            return;
        if (IsOn(GameFlags.UnlockPiggyPack) || _maxLevel > _levels.UnlockPiggyPack)
            Unlock(UnlockFunctionType.PiggyPack);
        // The pack's name becomes the product's number, 0 when it can't be parsed. In the same run
        // EndSuperOffer later replaces it with NonOffer.
        if (_record.GetValue("h6") is { Length: > 0 } pack)
        {
            _record.SetInt("h10", (int)ProductOf(pack));
            _record.Remove("h6");
        }
    }

    /// <summary>The rush has new rules. Who was well on the way gets the reward, others may begin again for nothing.</summary>
    private void EndOldRush()
    {
        if (!_isLocal || !IsOn(GameLocalFlags.RewardRushStarted) || IsOn(GameLocalFlags.RewardRushClaimed))
            return;
        int stage = _record.GetInt("e8", 0);
        // Stage 6 gets the reward whatever time is left. Stage 4 with 12 hours left gets the free
        // rush, with 10 hours or no date nothing.
        if (stage >= 6)
            GamePrefs.HasOldRush = true;
        else if (stage >= 2 && _record.GetDateTime("e9") is { } end && end - TimeHelper.CurrentDateTime >= TimeSpan.FromHours(11))
            GamePrefs.HasFreeRush = true;
        // Stages 0 and 1 keep their entry, but the started flag goes for all who get this far.
        if (stage >= 2)
            _record.Remove("e8");
        SetOn(GameLocalFlags.RewardRushStarted, false);
    }

    private void ConvertRush()
    {
        // Without an old rush in e92 nothing is touched, not even e10.
        if (!_isLocal || _record.GetValue("e92") is not { Length: > 0 } text)
            return;
        var old = KeyValueList.Deserialize(text);
        var rush = new ChallengeSaveData("");
        rush.Sublevels.Value = JsonHelper.ToArray(old.GetValue("b"), level => level.ToInt(1));
        rush.CurrentLevel.Value = old.GetInt("d", 1);
        rush.NextLevel.Value = old.GetInt("e", 1);
        rush.EndTime.Value = old.GetDateTime("c");
        rush.WinCount.Value = _record.GetInt("e10", 0);
        (int OldBit, ChallengeFlags Flag)[] flags =
        [
            (7, ChallengeFlags.Started), (0, ChallengeFlags.ClaimedStage1Rewards), (1, ChallengeFlags.ClaimedStage2Rewards),
            (2, ChallengeFlags.ClaimedStage3Rewards),
        ];
        // The bits have new places. An old value of 131 has bits 0, 1 and 7 on, which gives
        // Started and the claimed rewards of stages 1 and 2.
        foreach ((int oldBit, ChallengeFlags flag) in flags)
            rush.Flags.Value = FlagHelper.Set(rush.Flags.Value, (int)flag, FlagHelper.IsOn(old.GetInt("f", 0), oldBit));
        _record.Remove("e92");
        _record.Remove("e10");
        // The whole rush is stored as one text, a record inside the record.
        _record.SetString("k8", rush.Serialize());
    }

    /// <summary>
    /// Adds the free ones to what is there: if they were 3, a value of 8 would become 11.
    /// </summary>
    private void GiveFreeAvatars() => _record.SetInt("i6", _record.GetInt("i6", 0) | Configs.FreeUserAvatars);

    private void MoveRating()
    {
        if (_isLocal && IsOn(GameLocalFlags.RatedUs))
            SetOn(GameFlags.RatedUs);
    }

    private void EndHalloween()
    {
        _record.Remove("a20");
        // Marked as claimed for everybody, whether they took the reward or not.
        SetOn(GameFlags.IsClaimFreeHalloweenReward);
    }

    private void GiveFreeBorders()
    {
        if (_record.GetValue("e70") is { Length: > 0 })
        {
            // Turns days left into days received. With an amount of 30, 10 left gives 20, -1 gives
            // 1, and a missing e69 reads as 0 and gives 30.
            int daysLeft = _record.GetInt("e69", 0) is var days and not -1 ? days : Configs.AmountDayReceiveMonthly - 1;
            _record.SetInt("e72", Configs.AmountDayReceiveMonthly - daysLeft);
        }
        // The value is written even when it stays the same, so a missing e11 becomes 0.
        Offer = Offer == (int)TypeIAP.bundle_399 ? (int)TypeIAP.bundle_499 : Offer;
        _record.SetInt("i8", _record.GetInt("i8", 0) | Configs.FreeUserAvatarBorders);
    }

    private void NoteFirstCard()
    {
        if (_maxLevel >= _levels.UnlockLuckyWheel)
            SetOn(GameFlags.FirstDrawCard);
    }

    private void MoveWeekendReport()
    {
        if (IsOn(GameFlags.LogShowWeekendOffer))
            _record.SetBool("e73", true);
    }

    private void MoveCount(string from, string to)
    {
        // Only a count above 0 replaces the one under the new key. With 0 or less that one stays,
        // and the old key goes all the same.
        if (_record.GetInt(from, 0) is var count and > 0)
            _record.SetInt(to, count);
        _record.Remove(from);
    }

    /// <summary>Who had boosters, even none any more, had them unlocked.</summary>
    private void MoveBoosters(string from, string to, GameFlags unlocked, UnlockFunctionType type)
    {
        // The -1 tells a missing key from an empty stock: 0 unlocks the feature though MoveCount
        // carries nothing over. This check has to come first, because MoveCount removes the key.
        if (_record.GetInt(from, -1) >= 0)
        {
            SetOn(unlocked);
            Unlock(type);
        }
        MoveCount(from, to);
    }

    /// <summary>
    /// Only ever turns a bit of g1 on, so steps may unlock the same function again.
    /// </summary>
    private void Unlock(UnlockFunctionType type) => _record.SetLong("g1", FlagHelper.SetFunctionUnlocked(_record.GetLong("g1", 0), type, true));

    private bool IsOn(GameFlags flag) => FlagHelper.IsOn(_record.GetInt(Flags, 0), flag);

    private bool IsOn(GameLocalFlags flag) => FlagHelper.IsOn(GetLocalFlags(), flag);

    private void SetOn(GameFlags flag, bool isOn = true) => _record.SetInt(Flags, FlagHelper.SetOn(_record.GetInt(Flags, 0), flag, isOn));

    private void SetOn(GameLocalFlags flag, bool isOn = true) => _record.SetInt(LocalFlags, FlagHelper.SetOn(GetLocalFlags(), flag, isOn));

    /// <summary>
    /// A record without local flags starts from Default, so the first flag that is set writes the
    /// default ones along with it.
    /// </summary>
    private int GetLocalFlags() => _record.GetInt(LocalFlags, (int)GameLocalFlags.Default);

    /// <summary>Takes a preference away.</summary>
    private static string? Take(string key)
    {
        // Null means that there was no such preference, which callers tell apart from an empty
        // text.
        string? value = LocalPrefs.HasKey(key) ? LocalPrefs.GetString(key) : null;
        LocalPrefs.DeleteKey(key);
        return value;
    }
}
