using Tesmer.SavedGame;

namespace Tesmer;

// The way of the record into the account's data.
public static partial class GamePrefs
{
    private static readonly UnlockFunctionType[] _startItems =
        [UnlockFunctionType.ChangeCar, UnlockFunctionType.NextCar, UnlockFunctionType.AddMoves, UnlockFunctionType.DoubleMana];

    private static GenericController<int>[] Earned =>
    [
        Data.Coins, Data.Jokers, Data.Clowns, Data.PoliceCars, Data.ChangeCars, Data.NextCars, Data.AddMoves, Data.DoubleManas,
        Data.BrainOutTickets, Data.BrainOutMaxLevel,
    ];

    /// <summary>Takes back what the account's data has more of: whichever of the two is read later, the player has the same.</summary>
    internal static void TakeEarned(IUserData userData)
    {
        foreach (GenericController<int> item in Earned.Append(Data.MaxLevel))
            item.Value = Math.Max(item.Value, userData.Get<int>(item.UserDataKey!));
        Data.UnlockFunctions.Value |= userData.Get<long>(Data.UnlockFunctions.UserDataKey!);
        for (int level = 1; level <= Math.Min(Data.MaxLevel.Value, Configs.MAX_LEVEL); level++)
        {
            Data.LevelStars[level] = Math.Max(Data.LevelStars[level], userData.GetStar(level));
            Data.LevelScores[level] = Math.Max(Data.LevelScores[level], userData.GetScores(level));
        }
    }

    /// <summary>Copies everything that both places have. Of what the player has earned the larger number counts.</summary>
    internal static void CopyTo(IUserData userData)
    {
        GenericController<int>[] earned = Earned;
        foreach (PropertyController item in Data.Items)
            if (item != Data.MaxLevel)
                item.CopyTo(userData, keepsLarger: earned.Contains(item));

        foreach ((GameFlags flag, (string Key, int Bit) place) in _userDataFlags)
            SetOn(userData, place, IsFlagOn(flag));
        foreach ((GameLocalFlags flag, (string Key, int Bit) place) in _userDataLocalFlags)
            SetOn(userData, place, IsFlagOn(flag));
        foreach (UnlockFunctionType item in _startItems)
            SetOn(userData, PlaceOf(item), FlagHelper.IsFunctionUnlocked(Data.UnlockFunctions.Value, item));

        CopyLadder(Data.RushSaveData, userData);
        CopyLadder(Data.AdventureSaveData, userData);
        userData.Set(SeasonKey, Data.SeasonSaveData.Serialize());
        if (MiniGamesSaveData.UnblockCar is { } game)
        {
            userData.Set(LevelsKey, game.Levels);
            userData.Set(LevelIndexKey, game.Index);
        }

        // The stars know best how far somebody is.
        int maxLevel = Data.GetMaxLevelFromStars();
        string maxLevelKey = Data.MaxLevel.UserDataKey!;
        userData.Set(maxLevelKey, Math.Max(userData.Get<int>(maxLevelKey), maxLevel));
        for (int level = 1; level <= maxLevel; level++)
        {
            userData.SetStar(level, Data.LevelStars[level]);
            userData.SetScores(level, Data.LevelScores[level]);
        }
    }

    /// <summary>Of a ladder that is over only its wins are left.</summary>
    private static void CopyLadder(ChallengeSaveData ladder, IUserData userData)
    {
        foreach (PropertyController item in ladder.Items)
            if (item == ladder.WinCount || ladder.EndTime.Value > TimeHelper.CurrentDateTime)
                item.CopyTo(userData);
    }
}
