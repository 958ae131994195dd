/*
 * Checks FlagHelper, which keeps yes-or-no values as bits of a number: single bits of an int,
 * unlocked features in a long, and masks built from or shown as names.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Persistence;

public sealed class FlagTests
{
    /// <summary>
    /// Bits 0 to 30 are usable. For others the mask is 0 and nothing changes, whereas a plain C#
    /// shift would wrap round and turn 1 &lt;&lt; 32 into 1.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(30, 1073741824)]
    [InlineData(31, 0)]
    [InlineData(32, 0)]
    public void OnlyRealBitsAreSet(int bit, int mask)
    {
        Assert.Equal(mask, FlagHelper.Set(0, bit, true));
        Assert.Equal(mask != 0, FlagHelper.IsOn(mask, bit));
        // 5 has bits 0 and 2, so clearing bit 0 leaves 4, and clearing one that isn't set leaves
        // 5.
        Assert.Equal(~mask & 5, FlagHelper.Set(5, bit, false));
    }

    [Fact]
    public void FeaturesHaveTheirBitsInALongNumber()
    {
        long unlocked = FlagHelper.SetFunctionUnlocked(0, UnlockFunctionType.PiggyPack, true);
        // 2097152 is 1 << 21.
        Assert.Equal(2097152, unlocked);
        unlocked = FlagHelper.SetFunctionUnlocked(unlocked, UnlockFunctionType.BrainOut, true);
        Assert.True(FlagHelper.IsFunctionUnlocked(unlocked, UnlockFunctionType.BrainOut));
        Assert.False(FlagHelper.IsFunctionUnlocked(unlocked, UnlockFunctionType.Joker));
        Assert.False(FlagHelper.IsFunctionUnlocked(unlocked, UnlockFunctionType.Non));
        Assert.Equal(2097152, FlagHelper.SetFunctionUnlocked(unlocked, UnlockFunctionType.BrainOut, false));
    }

    [Fact]
    public void MasksAndNamesSayTheSame()
    {
        // Bit 2 is named twice but counts once: 1 + 4 = 5.
        Assert.Equal(5, FlagHelper.CreateFlags(0, 2, 2));
        Assert.Equal(31, FlagHelper.CreateFlags(
            UserAvatarType.PoliceGirl, UserAvatarType.Mechanic, UserAvatarType.Nurse, UserAvatarType.Pilot, UserAvatarType.PoliceBoy));
        Assert.True(FlagHelper.IsOn(1, GameLocalFlags.Default));
        Assert.Equal(2, FlagHelper.SetOn(3, GameLocalFlags.SoundEnabled, false));
        // Counted from one: bits 0 and 2 are shown as 1 and 3.
        Assert.Equal("1, 3", FlagHelper.GetOnBits(5));
        Assert.Equal("UnblockCar", FlagHelper.GetFlagsString<MiniGameType>(1));
        Assert.Equal("", FlagHelper.GetOnBits(0));
    }
}
