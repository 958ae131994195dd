namespace Tesmer.SavedGame;

/// <summary>A date, or none. Dates closer than half a second are the same.</summary>
/// <remarks>
/// Each remembers how far ahead it lay when it was set. One that lies further ahead now was set by a clock that was wrong, or is read by
/// one: whoever asks gets what its meaning leaves of it, and the date itself stays for the day on which the clock is right again.
/// </remarks>
public sealed class DateTimeController(string key, Merge<DateTime?>? merge, DateMeaning meaning = DateMeaning.Wait) : GenericController<DateTime?>(key, null, merge)
{
    /// <summary>Whoever puts back the clock by less, or travels, waits so much longer: a clock that is put back by a day brings nothing twice.</summary>
    private static readonly TimeSpan _tolerance = TimeSpan.FromHours(36);

    /// <summary>Of dates that were set elsewhere, or by an older version.</summary>
    private static readonly TimeSpan _unknownWait = TimeSpan.FromDays(Configs.WrongClockDays);

    /// <summary>Dates behind it can't be counted on from.</summary>
    private static readonly DateTime _endOfTime = new(9000, 1, 1);

    /// <summary>How far ahead it lay when it was set.</summary>
    private TimeSpan _wait;

    /// <summary>Since when a good time lasts whose end was wrong.</summary>
    private DateTime? _begun;

    /// <summary>Whether there is a date, but a wrong one.</summary>
    public bool IsWrong => Stored is { } date && IsTooFar(date);

    private string WaitKey => "_" + Key;

    private string BegunKey => "__" + Key;

    public override void Write(KeyValueList record)
    {
        base.Write(record);
        if (meaning != DateMeaning.Day && Stored != null)
            record.Add(WaitKey, (long)_wait.TotalSeconds);
        if (_begun != null)
            record.Add(BegunKey, _begun);
    }

    public override void Read(KeyValueList record)
    {
        base.Read(record);
        _wait = record.GetLong(WaitKey, -1) is var seconds and >= 0 && seconds < TimeSpan.MaxValue.TotalSeconds / 2 ? TimeSpan.FromSeconds(seconds) : _unknownWait;
        _begun = record.GetDateTime(BegunKey);
    }

    public override bool SyncCloud(KeyValueList copy, bool localLatest)
    {
        bool changed = base.SyncCloud(copy, localLatest);
        if (changed)
            _wait = _unknownWait;
        return changed;
    }

    /// <summary>A date that is there meets this one by its rule: the clock that set it may have been wrong.</summary>
    public override bool TakeCloud(KeyValueList copy) =>
        copy.GetDateTime(Key) == null ? base.TakeCloud(copy) : SyncCloud(copy, localLatest: false);

    internal override DateTime? Believe(DateTime? value)
    {
        if (value is not { } date || date > _endOfTime)
            return null;
        if (!IsTooFar(date))
            return value;
        if (meaning == DateMeaning.Wait)
            return null;
        DateTime now = TimeHelper.CurrentDateTime;
        if (!(_begun <= now))
        {
            _begun = now;
            base.OnChanged();
        }
        return _begun + WaitOf(date);
    }

    protected override void OnChanged()
    {
        _begun = null;
        _wait = Stored - TimeHelper.CurrentDateTime is { } wait && wait > TimeSpan.Zero ? wait : TimeSpan.Zero;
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

    private bool IsTooFar(DateTime date) => meaning != DateMeaning.Day && date - TimeHelper.CurrentDateTime > WaitOf(date) + _tolerance;

    /// <summary>The account's data may have another date, which was set elsewhere. It has no fractions of a second.</summary>
    private TimeSpan WaitOf(DateTime date) => (date - Stored)?.Duration() < TimeSpan.FromSeconds(2) ? _wait : _unknownWait;
}
