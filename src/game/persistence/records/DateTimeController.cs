namespace Tesmer.SavedGame;

/// <summary>A date, or none. Dates closer than half a second are the same.</summary>
/// <remarks>
/// Each remembers how far ahead it lay when it was set. When a clock is put back behind that moment, either it was ahead then or it is behind
/// now: what is left goes on from here as if nothing had been, and the date itself stays for the day on which the clock is where it was.
/// </remarks>
public sealed partial class DateTimeController(string key, Merge<DateTime?>? merge, DateMeaning meaning = DateMeaning.Wait)
    : GenericController<DateTime?>(key, null, merge)
{
    /// <summary>In a record: what the clock showed when it was written.</summary>
    public const string WrittenKey = "t0";

    /// <summary>In the player's record: what it would have shown if it wasn't behind; nothing as a rule.</summary>
    public const string RightKey = "t1";

    /// <summary>Who puts back a clock by less has nothing twice. Beyond it nobody waits for what only a wrong clock can have brought.</summary>
    internal static readonly TimeSpan Tolerance = TimeSpan.FromHours(36);

    /// <summary>Of dates that were set by an older version, or are known to the account's data alone.</summary>
    private static readonly TimeSpan _unknownWait = TimeSpan.FromDays(Configs.WrongClockDays);

    /// <summary>What lies outside of them was damaged, and can't be counted on from.</summary>
    private static readonly DateTime _beginOfTime = new(1000, 1, 1), _endOfTime = new(9000, 1, 1);

    private static readonly TimeSpan _longestWait = TimeSpan.FromDays(365 * 500);

    /// <summary>How far ahead it lay when it was set.</summary>
    private TimeSpan _wait;

    /// <summary>When it would have been set by the clock as it is now; none as long as that is when it was.</summary>
    private DateTime? _begun;

    /// <summary>
    /// What there was before it: that counts again when a wrong clock has brought this one. A good time is added to what is left of the one before.
    /// </summary>
    private DateTime? _former;

    /// <summary>How far ahead that lay when it was set: a wrong clock may have set both.</summary>
    private TimeSpan _formerWait;

    /// <summary>The date as it was set last. While a new one is being noted, that is the one before.</summary>
    private DateTime? _last;

    /// <summary>By how much the clock was behind when this good time was given: it would be over when the clock is put right.</summary>
    private TimeSpan _lag;

    /// <summary>Whether the clock was put back behind the moment in which it was set.</summary>
    public bool IsWrong
    {
        get
        {
            LookAtClock();
            return _begun != null;
        }
    }

    private bool IsGood => meaning is DateMeaning.GoodTime or DateMeaning.Turn;

    private string WaitKey => "_" + Key;

    private string BegunKey => "__" + Key;

    private string FormerKey => "___" + Key;

    private string LagKey => "____" + Key;

    private string FormerWaitKey => "_____" + Key;

    /// <summary>When it was set, by the clock of then.</summary>
    private DateTime? Set => Stored - _wait;

    public override void Write(KeyValueList record)
    {
        base.Write(record);
        WriteWait(record);
    }

    public override void Read(KeyValueList record)
    {
        base.Read(record);
        ReadWait(record);
    }

    public override void WriteCloud(KeyValueList copy)
    {
        base.WriteCloud(copy);
        WriteWait(copy);
    }

    /// <summary>Of two good times the one that lasts longer from now on counts, whatever wrong clocks have made of their ends.</summary>
    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        var other = new DateTimeController(Key, null, meaning);
        other.Read(copy);
        if (meaning == DateMeaning.GoodTime && Value is { } here && other.Value is { } there)
        {
            if (AreSame(here, there))
                return false;
            if (here > there)
            {
                WriteCloud(copy);
                return false;
            }
        }
        else if (!base.SyncCloud(copy, localLatest))
        {
            return false;
        }
        Read(copy);
        WriteCloud(copy);
        return true;
    }

    /// <summary>No clock elsewhere makes another day of it: its own rule holds.</summary>
    public override bool TakeCloud(KeyValueList copy) =>
        meaning == DateMeaning.Day && copy.GetDateTime(Key) != null ? SyncCloud(copy, localLatest: false) : base.TakeCloud(copy);

    internal override DateTime? Believe(DateTime? value)
    {
        if (value is not { } date || date > _endOfTime)
            return null;
        if (meaning == DateMeaning.Day || date < _beginOfTime)
            return value;
        // The account's data may have another date, which was set elsewhere. It has no fractions of a second.
        if (!((date - Stored)?.Duration() < TimeSpan.FromSeconds(2)))
            return date - TimeHelper.CurrentDateTime < _unknownWait + Tolerance ? value : null;
        LookAtClock();
        if (_begun == null || IsGood || Set - _begun <= Tolerance)
            return _begun + _wait ?? value;
        // Where even what there was before lies ahead, it is the clock that is behind: nothing that was done today comes again.
        return _former <= TimeHelper.CurrentDateTime + _wait ? _former : meaning == DateMeaning.Moment && _former != null ? _begun : null;
    }

    protected override void OnChanged()
    {
        DateTime now = TimeHelper.CurrentDateTime;
        // What one clock gives and adds to goes together: if it was wrong, what there was before all of it counts again. Nobody knows at another start
        // whether it is the same clock: there the longer one is kept.
        bool keepsFormer = meaning == DateMeaning.GoodTime
            && (_former != null && _formerWait > _wait || _isNew && (TimeHelper.Origin - _origin).Duration() <= _unnoticed);
        if (!keepsFormer)
            (_former, _formerWait) = (_begun + _wait ?? _last, _wait);
        // What is added to a good time that still runs goes on with it, when the clock comes back to where that began.
        DateTime? set = _last - _wait;
        bool isAdded = meaning == DateMeaning.GoodTime && (_begun ?? set) + _wait > now;
        TimeSpan lag = isAdded ? set - _begun ?? _lag : default;
        _lag = !IsGood ? default : lag > TimeHelper.Behind ? lag : TimeHelper.Behind;
        _last = Stored;
        _begun = null;
        _wait = Stored - now is { } wait && wait > TimeSpan.Zero ? wait : TimeSpan.Zero;
        // A day that lies behind was told by another clock.
        (_origin, _peak, _isNew) = (TimeHelper.Origin, default, Stored > now - _summerTime);
        base.OnChanged();
    }

    protected override bool AreSame(DateTime? a, DateTime? b) =>
        a is { } first && b is { } second ? TimeHelper.Compare(first, second) == 0 : a == b;

    protected override string ToText(DateTime? value) => value?.ToSaveString() ?? "";

    protected override bool TryParse(string text, out DateTime? value)
    {
        value = text.ToDateTime();
        return true;
    }

    private void WriteWait(KeyValueList record)
    {
        if (meaning == DateMeaning.Day)
            return;
        // Who reads it hears of the clock as it is now, not of what it did before.
        LookAtClock();
        SetSeconds(WaitKey, Stored != null ? _wait : null);
        SetSeconds(LagKey, _lag > TimeSpan.Zero ? _lag : null);
        record.SetDateTime(BegunKey, _begun);
        record.SetDateTime(FormerKey, _former);
        SetSeconds(FormerWaitKey, meaning == DateMeaning.GoodTime && _former != null ? _formerWait : null);

        void SetSeconds(string key, TimeSpan? time)
        {
            if (time is { } span)
                record.SetLong(key, (long)span.TotalSeconds);
            else
                record.Remove(key);
        }
    }

    private void ReadWait(KeyValueList record)
    {
        _wait = record.GetLong(WaitKey, -1) is var seconds and >= 0 && seconds < _longestWait.TotalSeconds ? TimeSpan.FromSeconds(seconds)
            : meaning == DateMeaning.Moment ? TimeSpan.Zero : _unknownWait;
        (_begun, _former) = (ReadDate(record, BegunKey), ReadDate(record, FormerKey));
        _lag = TimeSpan.FromSeconds(Math.Clamp(record.GetLong(LagKey, 0), 0, int.MaxValue));
        _formerWait = TimeSpan.FromSeconds(Math.Clamp(record.GetLong(FormerWaitKey, int.MaxValue), 0, int.MaxValue));
        (_origin, _peak, _isNew) = (TimeHelper.Origin, default, false);
        if (meaning == DateMeaning.Day || !(Stored > _beginOfTime && Stored < _endOfTime) || (_begun ?? Set) is not { } set)
            return;
        // A copy doesn't say when it was written: there the date counts as a new one.
        DateTime written = ReadDate(record, WrittenKey) is { } date && date > set ? date : set;
        if (_begun != null || _lag > TimeSpan.Zero || set > TimeHelper.CurrentDateTime)
            OnClockSet(TimeHelper.CurrentDateTime - written, wasAway: true);
    }

    private static DateTime? ReadDate(KeyValueList record, string key) =>
        record.GetDateTime(key) is { } date && date > _beginOfTime && date < _endOfTime ? date : null;
}
