namespace Tesmer.SavedGame;

/// <summary>A date, or none. Dates closer than half a second are the same.</summary>
/// <remarks>It goes with a clock that somebody sets: GameData.Clock.cs says why and when.</remarks>
public sealed class DateTimeController(string key, Merge<DateTime?>? merge, DateMeaning meaning = DateMeaning.Wait)
    : GenericController<DateTime?>(key, null, merge)
{
    /// <summary>A good time as it was when the player went away, or after the clock was put back: it goes on from there when the clock is right.</summary>
    private DateTime? _former;

    private string FormerKey => "_" + Key;

    public override void Write(KeyValueList record)
    {
        base.Write(record);
        if (_former != null)
            record.Add(FormerKey, _former);
    }

    public override void Read(KeyValueList record)
    {
        base.Read(record);
        _former = Believe(record.GetDateTime(FormerKey));
    }

    /// <summary>A wrong clock elsewhere may have made less of a good time: its own rule holds.</summary>
    public override bool TakeCloud(KeyValueList copy) => meaning == DateMeaning.GoodTime ? SyncCloud(copy, localLatest: false) : base.TakeCloud(copy);

    /// <summary>What is given to the player counts for the time before as well.</summary>
    internal void OnProlonged(float seconds) => _former = _former?.AddSeconds(seconds);

    /// <summary>What was left is still left, and no more.</summary>
    /// <param name="wasAhead">The clock was ahead only since the player had been away.</param>
    internal void OnPutBack(DateTime from, DateTime to, bool wasAhead)
    {
        if (meaning == DateMeaning.Day || meaning == DateMeaning.GoodTime && from - to < GameData.ShortTime)
            return;
        if (Value > to)
            Value -= from - to;
        if (meaning == DateMeaning.Wait)
            return;
        if (wasAhead && _former > Value)
            (Value, _former) = (_former, null);
        else
            _former = Value ?? to;
    }

    /// <summary>A good time is where it was before the clock was put back. One that was given meanwhile has only begun.</summary>
    /// <param name="behind">By how much the clock was put back; nothing when it was right, and the player away.</param>
    internal void OnPutAhead(TimeSpan behind, TimeSpan shift)
    {
        if (meaning != DateMeaning.GoodTime)
            return;
        if (behind > TimeSpan.Zero && _former != null)
            Value += AreSame(Value, _former) ? behind : shift;
        _former = Value > TimeHelper.CurrentDateTime - shift ? Value : null;
    }

    /// <summary>What lies at the end of time was damaged, and can't be counted on from.</summary>
    internal override DateTime? Believe(DateTime? value) => value is { Year: > 1500 and < 8000 } ? value : null;

    /// <summary>The account's data doesn't go with the clock: only a wrong one can have noted there what lies more than a month ahead.</summary>
    internal override DateTime? BelieveAccount(DateTime? value) =>
        meaning != DateMeaning.Day && value > TimeHelper.CurrentDateTime.AddMonths(1) ? Value : Believe(value);

    protected override bool AreSame(DateTime? a, DateTime? b) =>
        a is { } first && b is { } second ? TimeHelper.Compare(first, second) == 0 : a == b;

    protected override string ToText(DateTime? value) => value?.ToSaveString() ?? "";

    protected override bool TryParse(string text, out DateTime? value)
    {
        value = text.ToDateTime();
        return true;
    }
}
