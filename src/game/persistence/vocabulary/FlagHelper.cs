namespace Tesmer;

/// <summary>
/// Yes-and-no facts in the bits of a number. A bit is named by its place, or by a mask of <see cref="GameFlags"/> and
/// <see cref="GameLocalFlags"/>. Places that a number doesn't have are never on, and setting them changes nothing.
/// </summary>
public static class FlagHelper
{
    /// <summary>The bits of an int that are used: all but its sign.</summary>
    public const int MaxBit = 31;

    /// <summary>The bits of a long that are used: all but its sign.</summary>
    public const int MaxLongBit = 63;

    public static int GetFlag(int bit) => bit is >= 0 and < MaxBit ? 1 << bit : 0;

    public static long GetLongFlag(int bit) => bit is >= 0 and < MaxLongBit ? 1L << bit : 0;

    public static bool IsOn(int flags, int bit) => (flags & GetFlag(bit)) != 0;

    public static bool IsOn(long flags, int bit) => (flags & GetLongFlag(bit)) != 0;

    public static bool IsOn(int flags, GameFlags flag) => (flags & (int)flag) != 0;

    public static bool IsOn(int flags, GameLocalFlags flag) => (flags & (int)flag) != 0;

    public static int Set(int flags, int bit, bool isOn) => isOn ? flags | GetFlag(bit) : flags & ~GetFlag(bit);

    public static long Set(long flags, int bit, bool isOn) => isOn ? flags | GetLongFlag(bit) : flags & ~GetLongFlag(bit);

    public static int SetOn(int flags, GameFlags flag, bool on) => on ? flags | (int)flag : flags & ~(int)flag;

    public static int SetOn(int flags, GameLocalFlags flag, bool on) => on ? flags | (int)flag : flags & ~(int)flag;

    public static bool IsFunctionUnlocked(long unlockFunctions, UnlockFunctionType type) => IsOn(unlockFunctions, (int)type);

    public static long SetFunctionUnlocked(long unlockFunctions, UnlockFunctionType type, bool unlocked) => Set(unlockFunctions, (int)type, unlocked);

    /// <summary>A number in which the bits at these places are on.</summary>
    public static int CreateFlags(params ReadOnlySpan<int> bits)
    {
        int flags = 0;
        foreach (int bit in bits)
            flags |= GetFlag(bit);
        return flags;
    }

    /// <inheritdoc cref="CreateFlags(ReadOnlySpan{int})"/>
    public static int CreateFlags<T>(params ReadOnlySpan<T> bits) where T : struct, Enum
    {
        int flags = 0;
        foreach (T bit in bits)
            flags |= GetFlag(Convert.ToInt32(bit));
        return flags;
    }

    /// <summary>The names of the bits that are on, for logs: "Started | Ended".</summary>
    public static string GetFlagsString<T>(int flags) where T : struct, Enum =>
        string.Join(" | ", Enum.GetNames<T>().Where((_, place) => IsOn(flags, place)));

    /// <summary>The places of the bits that are on, counted from 1, for logs: "1, 3".</summary>
    public static string GetOnBits(int flags) => string.Join(", ", Enumerable.Range(1, MaxBit).Where(place => IsOn(flags, place - 1)));
}
