/*
 * Animates the number in a label. RollTo sets the target and enables the component; OnFrame then
 * writes eased numbers until RollTime is over and disables it again. Value is already the target
 * while _shown lags behind, so callers can add to Value in mid-roll.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>Rolls a shown number to a new value, and lets it swell when something has arrived. At rest it costs nothing.</summary>
public sealed class RollingNumber : Component
{
    private const float RollTime = 0.5f;
    private const float SwellSize = 1.3f;
    private const float SwellTime = 0.1f;
    private const float SettleTime = 0.25f;

    private int _from;
    private int _shown;
    private float _elapsed;

    /// <summary>Where it rolls to.</summary>
    public int Value { get; private set; }

    private Label Label => field ??= Object.Get<Label>()!;

    /// <summary>Shows a number at once.</summary>
    public void Show(int value)
    {
        Value = value;
        Write(value);
        Enabled = false;
    }

    public void RollTo(int value)
    {
        if (value == Value)
            return;
        if (value > Value)
            Swell();
        // Starts from what the label reads, not from the old target, so an interrupted roll goes
        // on without a jump.
        _from = _shown;
        Value = value;
        _elapsed = 0;
        Enabled = true;
    }

    protected override void OnFrame()
    {
        _elapsed += Stage.Time.UnscaledDelta;
        float part = Easers.CubeOut(MathF.Min(_elapsed / RollTime, 1));
        // The difference is taken in double, as that of two distant ints could overflow.
        int number = part < 1 ? (int)Math.Round(_from + (Value - (double)_from) * part) : Value;
        if (number != _shown)
            Write(number);
        Enabled = part < 1;
    }

    private void Write(int number)
    {
        _shown = number;
        Label.Text = number.ToText();
    }

    private void Swell()
    {
        // Otherwise an earlier swell would go on setting the scale too.
        Object.StopAllActions();
        Object.PlayAction(Sequence.Create(
            Scale.Create(Object, Transform.GetScale(), SwellSize, SwellTime, Easers.SineOut),
            Scale.Create(Object, SwellSize, 1, SettleTime, Easers.BackOut)));
    }
}
