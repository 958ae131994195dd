namespace Tesmer;

/// <summary>The numbers of the reminders. Series have the numbers from theirs on.</summary>
public enum NotificationType
{
    FullLive = 1,
    FirstDay = 4,
    FiveMinutesQuitted = 5,
    MaxLevelQuitted = 6,
    ComebackReward = 10,
    RushReady = 20,
    Daily = 100,
}
