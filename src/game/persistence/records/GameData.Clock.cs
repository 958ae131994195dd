namespace Tesmer.SavedGame;

// Nobody can know whether a clock that is set was wrong before or is wrong now. So the player's dates go with it:
//
// - Put back: what was left of them is still left.
// - Ahead: the player was away, and time has passed. But when it was put back before, it is right again, and good times are where they were.
// - Put back to a moment at which the player was away: it was only ahead, and what ran before that goes on.
public sealed partial class GameData
{
    /// <summary>
    /// A clock that is set by less than an hour leaves good times where they are: they may end so much later, but bear short naps. A server that tells of
    /// an hour, the usual mistake of a second system, can be two seconds short.
    /// </summary>
    internal static readonly TimeSpan ShortTime = TimeSpan.FromHours(1) - TimeSpan.FromSeconds(2);

    /// <summary>In a record and its copies: what the clock showed when they were written.</summary>
    private const string SeenKey = "t0";

    /// <summary>When the player last went away for longer than <see cref="ShortTime"/>, by a clock that was right.</summary>
    private readonly DateTimeController _awaySince;

    /// <summary><see cref="Behind"/> as the next start finds it. A clock that was ahead, and is put right while the game runs, isn't behind then.</summary>
    private readonly LongController _secondsBehind;

    /// <summary>What the clock showed in the last frame, or when the record was written.</summary>
    private DateTime _seen = TimeHelper.CurrentDateTime;

    /// <summary>By how much the clock was put back, and the dates with it; nothing when it is right again.</summary>
    internal TimeSpan Behind { get; private set; }

    private IEnumerable<DateTimeController> Dates => [.. Items.OfType<DateTimeController>(), RushSaveData.EndTime, AdventureSaveData.EndTime];

    /// <summary>Has the dates go with the clock. To be called in every frame.</summary>
    /// <returns>Whether it was put back.</returns>
    internal bool FollowClock()
    {
        (DateTime seen, DateTime now) = (_seen, TimeHelper.CurrentDateTime);
        _seen = now;
        if (now < seen)
        {
            TimeSpan time = seen - now;
            // A clock without a battery begins anew at every start: it is still as far behind as the first time.
            if (time >= ShortTime && !(IsBehind(seen) && time < Behind))
                Behind = time;
            PutBack(time, wasAhead: !IsBehind(now));
            return true;
        }
        // As long as it is behind it only goes on.
        if (now - seen >= ShortTime && !IsBehind(now))
            PutAhead(now - seen);
        return false;
    }

    /// <summary>A server says by how much the clock is behind: as if it had been put back by as much.</summary>
    internal void NoteBehind(TimeSpan time)
    {
        TimeSpan unknown = time - Behind;
        if (unknown < ShortTime)
            return;
        Behind = time;
        PutBack(unknown, wasAhead: false);
    }

    /// <summary>The player comes back, who went away when the record was written.</summary>
    private void ComeBack(DateTime left)
    {
        _seen = left;
        _awaySince.Value ??= left;
        Behind = TimeSpan.FromSeconds(_secondsBehind.Value);
        FollowClock();
        _secondsBehind.Value = (long)Behind.TotalSeconds;
    }

    /// <summary>Whether a clock that shows this time is behind: the player went away later.</summary>
    private bool IsBehind(DateTime time) => time < _awaySince.Value;

    private void PutBack(TimeSpan time, bool wasAhead)
    {
        foreach (DateTimeController date in Dates)
            date.OnPutBack(_seen + time, _seen, wasAhead);
        if (wasAhead)
        {
            RushSaveData.OnClockWasAhead();
            AdventureSaveData.OnClockWasAhead();
        }
        else
        {
            _secondsBehind.Value = (long)Behind.TotalSeconds;
        }
    }

    /// <summary>The player was away, or the clock is right again: then it goes ahead by about as much as it was put back, or more.</summary>
    private void PutAhead(TimeSpan time)
    {
        TimeSpan behind = time > 0.9 * Behind ? Behind : TimeSpan.Zero;
        (Behind, _secondsBehind.Value) = (TimeSpan.Zero, 0);
        _awaySince.Value = _seen - time + behind;
        foreach (DateTimeController date in Dates)
            date.OnPutAhead(behind, time);
    }

    /// <summary>What the clock showed when a record or copy was written; none when that was damaged.</summary>
    private static DateTime? ReadSeen(KeyValueList record) => record.GetDateTime(SeenKey) is { Year: > 1900 and < 3000 } seen ? seen : null;

    /// <summary>Has the dates of a copy go with this clock, if it was written by one that was ahead.</summary>
    private void FollowClock(KeyValueList copy)
    {
        DateTime now = TimeHelper.CurrentDateTime;
        if (!(ReadSeen(copy) is { } seen && seen > now))
            return;
        foreach (DateTimeController date in new GameData().Dates.Where(date => !date.LocalOnly && copy.HasKey(date.Key)))
        {
            date.Read(copy);
            date.OnPutBack(seen, now, wasAhead: false);
            date.WriteCloud(copy);
        }
        copy.SetDateTime(SeenKey, now);
    }
}
