using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Brings about sixty frames a second, in step with the screen if that is possible, and tells how long each one took.</summary>
/// <param name="paced">Whether showing a frame waits for the screen; else this class sleeps.</param>
internal sealed class FramePace(bool paced)
{
    private const double Second = 1e9;
    private const double Rhythm = 1 / 60.0;

    /// <summary>After a longer gap the game goes on as if it had been this short: nothing may leap.</summary>
    private const double Longest = 0.1;

    /// <summary>Frames in a row that come too early, until a screen that claims to wait is no longer believed.</summary>
    private const int Patience = 20;

    private double _last = Now - Rhythm;
    private double _due = Now;
    private int _early;
    private bool _skipped;

    /// <summary>How often the screen is drawn in a second.</summary>
    public float Refresh { get; set; } = 60;

    private static double Now => SDL_GetTicksNS() / Second;

    /// <summary>Waits until the next frame is due.</summary>
    /// <returns>Seconds since the last one.</returns>
    public float Next()
    {
        bool inStep = paced && !_skipped && _early < Patience;
        _skipped = false;
        // A quick screen gets a frame at every second or third of its own. Half a refresh before that it begins to wait for us.
        double period = inStep ? Math.Max(1, Math.Floor(Refresh * Rhythm + 0.1)) / Refresh : Rhythm;
        double rest = (inStep ? _last + period - 0.5 / Refresh : _due) - Now;
        if (rest > 0)
            SDL_DelayNS((ulong)(rest * Second));

        double now = Now;
        double took = now - _last;
        if (inStep)
            _early = took < period - 0.25 / Refresh ? _early + 1 : 0;
        _due = inStep ? now + Rhythm : Math.Max(_due + Rhythm, now);
        _last = now;
        return (float)Math.Min(took, Longest);
    }

    /// <summary>Notes that the last frame was not shown, so that the screen didn't wait for it.</summary>
    public void Skip()
    {
        _skipped = true;
        if (_early < Patience)
            _early = 0;
    }

    /// <summary>Forgets the time that has passed since the last frame.</summary>
    public void Restart() => _last = Now - Rhythm;
}
