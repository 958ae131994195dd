namespace Tesmer.MiniGames;

// Within the namespace, so that it comes before the animation toolkit, which has an IntController too.
using Tesmer.SavedGame;

/// <summary>Which mini-game is on, and in which order its levels come.</summary>
public sealed class MiniGamesSaveData : SaveData
{
    /// <summary>Their order; none before the first one is played.</summary>
    private readonly IntArrayController _miniGameIds;

    private readonly IntController _currentMiniGameIndex;

    /// <summary>The index of the level that is on, then all levels in their order.</summary>
    private readonly IntArrayController _unblockCar;

    public readonly DateTimeController EndTime;

    public MiniGamesSaveData()
    {
        _miniGameIds = Numbers("a");
        _currentMiniGameIndex = Number("b");
        _unblockCar = Numbers(((int)MiniGameType.UnblockCar).ToText());
        EndTime = Date("c");
    }

    /// <summary>The levels of the sliding cars in their order, and the index of the one that is on; none before the first is played.</summary>
    public (int Index, int[] Levels)? UnblockCar => _unblockCar.Value is [var index, .. { Length: > 0 } levels] ? (index, levels) : null;

    public void GetCurrentMiniGame(out MiniGameType type, out int level)
    {
        if (_miniGameIds.IsDefault)
            NextMiniGame();
        if (_unblockCar.Value.Length < 2)
            _unblockCar.Value = [0, .. CreateRandomLevels()];
        type = MiniGameType.UnblockCar;
        level = Math.Max(_unblockCar.Value[1..].ForceGet(_unblockCar.Value[0]), 1);
    }

    /// <summary>Goes on to the next level. The first call only begins the first game.</summary>
    public void NextMiniGame()
    {
        if (_miniGameIds.IsDefault)
        {
            _miniGameIds.Value = [(int)MiniGameType.UnblockCar];
            return;
        }
        if (_unblockCar.Value.Length < 2)
            return;
        (int index, int[] levels) = (_unblockCar.Value[0] + 1, _unblockCar.Value[1..]);
        if (index >= levels.Length)
        {
            levels.Swap(makeFirstDifferenceLast: true);
            index = 0;
        }
        _unblockCar.Value = [index, .. levels];
    }

    /// <summary>All levels of the sliding cars in an order by chance.</summary>
    public static int[] CreateRandomLevels()
    {
        int[] levels = [.. Enumerable.Range(1, MiniGames.UnblockCar.LevelData.Count)];
        levels.Swap();
        return levels;
    }

    protected override bool Omits(PropertyController item) => item.IsDefault;
}
