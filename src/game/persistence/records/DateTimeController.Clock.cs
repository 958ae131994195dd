namespace Tesmer.SavedGame;

// What a date makes of a clock that somebody sets. Nobody can know whether it was wrong before or is wrong now, so the date itself stays, and
// only when it began is moved:
//
// - put back behind the moment in which the date was set: what was left is still left
// - where it was before it was put back: all is as it was
// - ahead: that may have been a sleep, and counts; coming back from there has changed nothing
public sealed partial class DateTimeController
{
    /// <summary>Clocks are always being put right by some seconds.</summary>
    private static readonly TimeSpan _unnoticed = TimeSpan.FromSeconds(10);

    /// <summary>By so much clocks go back in an autumn night.</summary>
    private static readonly TimeSpan _summerTime = TimeSpan.FromHours(1);

    /// <summary>
    /// So long the game is closed while somebody puts the clock right by some hours. Who was only away from one day to the next doesn't wait longer
    /// because the clock had been ahead by as much.
    /// </summary>
    private static readonly TimeSpan _break = TimeSpan.FromMinutes(10);

    /// <summary>When the program had started by the clock that this date knows, and whether that clock has set it.</summary>
    private DateTime _origin;
    private bool _isNew;

    /// <summary>The same by the clock when it was furthest ahead since then.</summary>
    private DateTime _peak;

    /// <summary>
    /// A clock that goes ahead for a while and comes back has changed nothing. One that comes back by much more, or much less, was not ahead: the
    /// machine had slept, and only then the clock was put back.
    /// </summary>
    private void LookAtClock()
    {
        if (!(Stored > _beginOfTime))
            return;
        DateTime origin = TimeHelper.Origin;
        _peak = origin > _peak ? origin : _peak;
        TimeSpan shift = origin - _origin;
        bool isBack = shift.Duration() < (_peak - _origin) / 2;
        if (_begun == null && !isBack && (!IsGood || shift < -_unnoticed) && _peak - origin > _unnoticed)
            shift = origin - _peak;
        if (OnClockSet(shift))
            (_origin, _peak, _isNew) = (origin, origin, false);
        // Nothing lasts longer than was said, and nobody waits longer.
        DateTime latest = TimeHelper.CurrentDateTime + LeftOfFormer(TimeHelper.CurrentDateTime);
        if ((_begun ?? Set) - latest > _unnoticed)
            _begun = latest;
    }

    /// <param name="shift">By how much the clock was put ahead. It may as well have been a sleep.</param>
    /// <param name="wasAway">The game didn't run meanwhile.</param>
    /// <returns>Whether its new way is the one that counts.</returns>
    private bool OnClockSet(TimeSpan shift, bool wasAway = false)
    {
        DateTime now = TimeHelper.CurrentDateTime;
        if (shift < -_unnoticed)
        {
            DateTime set = (_begun ?? Set)!.Value;
            // Where not even the time before was given yet, that has moved along.
            bool isBeforeBoth = set + shift < _former - _formerWait;
            if (_isNew || set > now || !IsGood && -shift <= _summerTime)
                _begun = set + shift + (isBeforeBoth ? default : LeftOfFormer(set + shift) - LeftOfFormer(set));
            return true;
        }
        if (shift < _unnoticed)
            return false;
        // The player may have been away before it was seen that the clock was behind, and before it was put right.
        if (_lag > TimeSpan.Zero && shift > 0.9 * _lag && shift < 2 * _lag + _summerTime && Stored > now - shift)
        {
            (_lag, _begun) = (default, Set + shift);
            return true;
        }
        if (!(_begun < Set))
            return false;
        TimeSpan back = (Set - _begun).Value;
        bool isWhereItWas = wasAway && back < Tolerance ? (shift - back).Duration() < _break : shift > 0.9 * back;
        // What was paid for is lost in no case: as long as nobody has seen the end of it, it may be the clock that was behind.
        if (!isWhereItWas && !(IsGood && Set <= now && _begun + _wait > now - shift))
            return false;
        _begun = null;
        return true;
    }

    /// <summary>How much there was of the good time before, when this one was added to it.</summary>
    private TimeSpan LeftOfFormer(DateTime set) =>
        meaning == DateMeaning.GoodTime && _former - set is { } left ? new TimeSpan(Math.Clamp(left.Ticks, 0, _formerWait.Ticks)) : TimeSpan.Zero;
}
