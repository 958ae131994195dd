using Tesmer.SavedGame;

namespace Tesmer;

// A saga level costs a life.
public static partial class GamePrefs
{
    private static readonly Supply _lives = new()
    {
        Free = () => Data.FreeLives,
        Extra = () => Data.ExtraLives,
        NextTime = () => Data.FreeLifeNextTime,
        Unlocked = () => LifeUnlocked,
        Max = () => MaxLives,
        Total = () => TotalLives,
        Period = Configs.FreeLifeSeconds,
        Changed = EventID.LivesChanged,
    };

    public static int Lives
    {
        get
        {
            UpdateFreeLives();
            return TotalLives;
        }
    }

    /// <summary>The lives without those that have come back since somebody last looked.</summary>
    public static int TotalLives => Math.Max(ResourceIntController.Add(Get(Data.FreeLives), Get(Data.ExtraLives)), 0);

    public static int FreeLives
    {
        get
        {
            UpdateFreeLives();
            return Get(Data.FreeLives);
        }
        set
        {
            Set(Data.FreeLives, value);
            UpdateFreeLives();
        }
    }

    public static int ExtraLives
    {
        get => Get(Data.ExtraLives);
        set
        {
            Set(Data.ExtraLives, value);
            UpdateFreeLives();
        }
    }

    /// <summary>The season pass lifts the limit, while the season lasts. The new lives are there at once.</summary>
    public static int ExtraMaxLives
    {
        get => SpecialEventManager.DuringSeasonPass ? Get(Data.ExtraMaxLives) : 0;
        set
        {
            Set(Data.ExtraMaxLives, value);
            if (value >= 1 && LivesToFull is var missing and > 0)
                AddFreeLives(missing, broadcast: true);
        }
    }

    public static int MaxLives => Configs.MaxLives + ExtraMaxLives;

    /// <summary>Negative when the player has more than the limit.</summary>
    public static int LivesToFull => MaxLives - Lives;

    public static bool HasLife => Lives >= 1 || HasUnlimitedLives;

    public static bool FullLives => Lives >= MaxLives || HasUnlimitedLives;

    /// <summary>When the next free life comes; none while there are enough.</summary>
    public static DateTime? FreeLifeNextTime { get => Get(Data.FreeLifeNextTime); set => Set(Data.FreeLifeNextTime, value); }

    public static void UpdateFreeLives() => _lives.Update();

    public static void AddFreeLives(int lives, bool broadcast = false) => _lives.Add(Data.FreeLives, lives, broadcast);

    public static void AddExtraLives(int lives, bool broadcast = false) => _lives.Add(Data.ExtraLives, lives, broadcast);

    /// <summary>Takes a life for a level.</summary>
    public static void RemoveLife() => _lives.Remove();

    /// <summary>Gives the life back that was last taken: a won level costs none.</summary>
    public static void RefundLife() => _lives.Refund();

    public static void ResetExtraMaxLives()
    {
        if (ExtraMaxLives > 0)
            ExtraMaxLives = 0;
    }

    // Times in which no life is lost

    /// <summary>None when it is over. The record keeps the date: it goes on when only a clock that is ahead has ended it.</summary>
    public static DateTime? UnlimitedLivesEndTime
    {
        get => Get(Data.UnlimitedLivesEndTime) is { } end && !TimeHelper.IsCurrentTimeOver(end) ? end : null;
        set => Set(Data.UnlimitedLivesEndTime, value);
    }

    public static bool HasUnlimitedLives => UnlimitedLivesEndTime != null;

    /// <summary>How long it still lasts, as players read it; none when it doesn't.</summary>
    public static string? UnlimitedLivesValue =>
        TimeHelper.SecondsFromCurrent(UnlimitedLivesEndTime) is var seconds and > 0 ? seconds.ToHMSString() : null;

    /// <summary>Makes it last longer, or begins it. It also fills the lives up.</summary>
    public static void AddUnlimitedLives(int seconds, bool broadcast = false)
    {
        UnlimitedLivesEndTime = TimeHelper.GetNextDateTime(UnlimitedLivesEndTime, seconds);
        // While the clock is behind nobody knows whether the time before still runs.
        if (Data.Behind == TimeSpan.Zero)
            Data.UnlimitedLivesEndTime.OnProlonged(seconds);
        if (LivesToFull is var missing and > 0)
            AddFreeLives(missing, broadcast: true);
        else if (broadcast)
            _lives.Announce();
    }

    // Lives for a video

    public static DateTime? FreeLifeVideoNextTime { get => Get(Data.FreeLifeVideoNextTime); set => Set(Data.FreeLifeVideoNextTime, value); }

    public static bool FreeLifeVideoEnabled =>
        Lives < 1 && RemoteConfig.FreeLifeVideoEnabled && TimeHelper.IsCurrentTimeOver(FreeLifeVideoNextTime, overIfNoValue: true);
}
