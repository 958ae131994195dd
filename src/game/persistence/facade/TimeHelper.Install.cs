/*
 * Answers TimeHelper's question for the install time from the player's state.
 */
namespace Tesmer;

public static partial class TimeHelper
{
    static partial void FindInstallTime(ref DateTime? time) => time = GamePrefs.InstallTime;
}
