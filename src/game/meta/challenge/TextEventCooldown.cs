namespace Tesmer;

/// <summary>Shows how long the present challenge can still be played, and goes on with the next one.</summary>
public sealed class TextEventCooldown : TimeCountdown2
{
    public void ShowEndTime() => Follow(static () => RushManager.EndTime);

    protected override void OnCreate()
    {
        TextCooldown = Object.GetOrAdd<SetupText>();
        Messenger.AddListener(EventID.NewRewardRushAppear, ShowEndTime);
    }

    protected override void OnEnable() => ShowEndTime();

    protected override void OnGone() => Messenger.RemoveListener(EventID.NewRewardRushAppear, ShowEndTime);
}
