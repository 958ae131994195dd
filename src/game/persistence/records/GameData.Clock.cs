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

    /// <summary>What the next start knows of <see cref="Behind"/>.</summary>
    private readonly LongController _secondsBehind;

    /// <summary>What the clock showed in the last frame, or when the record was written.</summary>
    private DateTime _seen = TimeHelper.CurrentDateTime;

    /// <summary>By how much the clock was put back and the dates with it; nothing when it is right again.</summary>
    internal TimeSpan Behind { get; private set; }

    private IEnumerable<DateTimeController> Dates => [.. Items.OfType<DateTimeController>(), RushSaveData.EndTime, AdventureSaveData.EndTime];

    /// <summary>Has the dates go with the clock. To be called in every frame.</summary>
    /// <param name="isStart">The record was just read.</param>
    /// <returns>Whether it was put back.</returns>
    internal bool FollowClock(bool isStart = false)
    {
        if (isStart)
        {
            Behind = TimeSpan.FromSeconds(_secondsBehind.Value);
            _awaySince.Value ??= _seen;
        }
        (DateTime seen, DateTime now, TimeSpan behind) = (_seen, TimeHelper.CurrentDateTime, Behind);
        _seen = now;
        bool wasBehind = seen < _awaySince.Value;
        if (now < seen)
        {
            bool wasAhead = !(now < _awaySince.Value);
            PutBack(seen - now, wasAhead);
            // A clock without a battery begins anew at every start: the first time counts.
            if (seen - now >= ShortTime && !(wasBehind && seen - now < behind))
                SetBehind(seen - now, isKept: isStart || !wasAhead);
            return true;
        }
        if (behind > TimeSpan.Zero && now - seen > 0.9 * behind)
        {
            SetBehind(TimeSpan.Zero);
            _awaySince.Value = seen + behind;
            foreach (DateTimeController date in Dates)
                date.OnPutRight(behind, now - seen);
        }
        else if (now - seen >= ShortTime && (behind == TimeSpan.Zero || !wasBehind))
        {
            SetBehind(TimeSpan.Zero);
            _awaySince.Value = seen;
            foreach (DateTimeController date in Dates)
                date.OnAway(seen);
        }
        return false;
    }

    /// <summary>A server says by how much the clock is behind: as if it had been put back by as much.</summary>
    internal void NoteBehind(TimeSpan time)
    {
        if (time - Behind < ShortTime)
            return;
        PutBack(time - Behind, wasAhead: false);
        SetBehind(time);
    }

    /// <param name="isKept">Also for the next start. A clock that was put back while the game runs was ahead as a rule: by then it is right.</param>
    private void SetBehind(TimeSpan time, bool isKept = true)
    {
        Behind = time;
        _secondsBehind.Value = isKept ? (long)time.TotalSeconds : 0;
    }

    private void PutBack(TimeSpan time, bool wasAhead)
    {
        foreach (DateTimeController date in Dates)
            date.OnPutBack(_seen + time, _seen, wasAhead);
        if (!wasAhead)
            return;
        RushSaveData.OnClockWasAhead();
        AdventureSaveData.OnClockWasAhead();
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
