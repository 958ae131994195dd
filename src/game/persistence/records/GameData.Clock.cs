namespace Tesmer.SavedGame;

// Nobody can know whether a clock that is set was wrong before or is wrong now. So the player's dates go with it:
//
// - When it is put back, what was left of them is still left.
// - When it is where it was before that, good times are, too.
// - When it goes ahead, it is believed: the player may have been away. Put back to a moment of that absence, it was only ahead, and what ran before goes on.
public sealed partial class GameData
{
    /// <summary>By less good times don't go with it: they may end so much later, but bear summer time and short naps.</summary>
    internal static readonly TimeSpan ShortTime = TimeSpan.FromHours(1);

    /// <summary>In a record and its copies: what the clock showed when they were written.</summary>
    private const string SeenKey = "t0";

    /// <summary>When the player went away last.</summary>
    private readonly DateTimeController _awaySince;

    private readonly LongController _secondsBehind;

    /// <summary>What the clock showed in the last frame, or when the record was written.</summary>
    private DateTime _seen = TimeHelper.CurrentDateTime;

    /// <summary>By how much the clock was put back, or a server says that it is behind; nothing when it is right again.</summary>
    internal TimeSpan Behind { get => TimeSpan.FromSeconds(_secondsBehind.Value); set => _secondsBehind.Value = (long)value.TotalSeconds; }

    private IEnumerable<DateTimeController> Dates => [.. Items.OfType<DateTimeController>(), RushSaveData.EndTime, AdventureSaveData.EndTime];

    /// <summary>Has the dates go with the clock. To be called in every frame.</summary>
    /// <returns>Whether it was put back.</returns>
    internal bool FollowClock()
    {
        (DateTime seen, DateTime now, TimeSpan behind) = (_seen, TimeHelper.CurrentDateTime, Behind);
        _seen = now;
        if (now < seen)
        {
            if (seen - now >= ShortTime)
                Behind = seen - now;
            bool wasAhead = now >= _awaySince.Value;
            foreach (DateTimeController date in Dates)
                date.OnPutBack(seen, now, wasAhead);
            if (wasAhead)
            {
                RushSaveData.OnClockWasAhead();
                AdventureSaveData.OnClockWasAhead();
            }
            return true;
        }
        if (behind > TimeSpan.Zero && now - seen > 0.9 * behind)
        {
            Behind = TimeSpan.Zero;
            foreach (DateTimeController date in Dates)
                date.OnPutRight(behind, now - seen);
        }
        else if (now - seen >= ShortTime && (behind == TimeSpan.Zero || seen >= _awaySince.Value))
        {
            (Behind, _awaySince.Value) = (TimeSpan.Zero, seen);
            foreach (DateTimeController date in Dates)
                date.OnAway(seen);
        }
        return false;
    }

    /// <summary>Has the dates of a copy go with this clock, where the one was ahead by which it was written.</summary>
    private void FollowClock(KeyValueList copy)
    {
        DateTime now = TimeHelper.CurrentDateTime;
        if (!(copy.GetDateTime(SeenKey) is { } seen && seen > now))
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
