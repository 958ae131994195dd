using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>Brings sixty frames a second, and tells how long each one really took.</summary>
/// <param name="paced">Whether showing a frame waits for the screen; else this class sleeps.</param>
internal sealed class FramePace(bool paced)
{
    private const double Second = 1e9;
    private const double Rhythm = 1 / 60.0;

    /// <summary>After a longer gap the game goes on as if it had been this short: nothing may leap.</summary>
    private const double Longest = 0.1;

    /// <summary>Frames in a row that come too early, until a screen that claims to wait is no more believed.</summary>
    private const int Patience = 20;

    private double _last = Now - Rhythm;
    private int _early;

    private static double Now => SDL_GetTicksNS() / Second;

    /// <summary>Waits until the next frame is due.</summary>
    /// <returns>Seconds since the last one.</returns>
    public float Next()
    {
        double rest = _last + Rhythm - Now;
        if (rest > 0 && !(paced && _early < Patience))
            SDL_DelayNS((ulong)(rest * Second));
        _early = rest > Rhythm / 2 ? _early + 1 : _early < Patience ? 0 : _early;
        double now = Now;
        double took = now - _last;
        _last = now;
        return (float)Math.Min(took, Longest);
    }

    /// <summary>Forgets the time that has passed since the last frame.</summary>
    public void Restart() => _last = Now - Rhythm;
}
