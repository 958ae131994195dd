using Tesmer.Actions;

namespace Tesmer;

// How what the player has collected flies to the counter of the goal.
public abstract partial class Entity
{
    /// <summary>Things that are collected together leave one after another.</summary>
    private const float CollectDelayStep = 0.2f;

    /// <summary>How long the next thing waits before it flies.</summary>
    protected float GetCollectDelayTime()
    {
        float now = Stage.Time.Now;
        float waits = MathF.Max(Board.CollectTime + CollectDelayStep - now, 0);
        Board.CollectTime = now + waits;
        return waits;
    }

    /// <summary>Counts for the goal, leaves its cell and flies to the counter. Answers when it is there.</summary>
    /// <param name="onLeave">What else happens when it takes off.</param>
    /// <param name="sound">Heard when it takes off.</param>
    /// <param name="callback">Called when it is there.</param>
    /// <param name="isSwept">A police car takes many in no time: the sound is heard once for several.</param>
    protected float Collect(
        float delay = 0, Callback? onLeave = null, string sound = "CollectTarget", Callback? callback = null, bool isSwept = false) =>
        PlayCollect(Object, delay, () =>
        {
            onLeave?.Invoke();
            if (isSwept)
                SoundManager.PlaySingleSound(sound);
            else
                SoundTracker.PlaySound(sound, CollectDelayStep);
            Board.CountForGoal(Type);
            SpawnScore(0);
            RemoveFromCell();
        }, callback);

    /// <summary>Lets a thing fly to the counter, where it is gone. Answers when it is there.</summary>
    /// <param name="onLeave">Called when it takes off.</param>
    /// <param name="callback">Called when it is there.</param>
    protected float PlayCollect(StageObject subject, float delay, Callback? onLeave, Callback? callback = null)
    {
        TargetController counter = Board.TargetController;
        float time = Game.GetCollectTime(subject);
        bool isCounted = false;
        DelayCall(delay, () =>
        {
            int missing = counter.TargetCount;
            onLeave?.Invoke();
            isCounted = counter.TargetCount < missing;
            SortingAdapter.Create(subject).Set(SortingLayer.UI, SortingOrders.UI + 1);
            subject.PlayAction(Game.CreateCollect(subject, time));
        });
        // By the level's time: the thing may be gone before it has arrived.
        DelayCall(delay + time, () =>
        {
            if (isCounted)
                counter.OnTargetCollected();
            callback?.Invoke();
            subject.Destroy();
        });
        return delay + time;
    }
}
