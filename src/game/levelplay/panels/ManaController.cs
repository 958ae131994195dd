using Tesmer.Actions;

namespace Tesmer;

/// <summary>The sparks that matched cars leave behind. They wait as bubbles, then fly into the garage one after another.</summary>
public static class ManaController
{
    private const float StartScale = 0.8f;
    private const float EndScale = 1.2f;
    private const float PulseSpeed = 2;

    private static readonly DelayLoopData _steps = new(0.15f, 0.9f, 0.05f);
    private static readonly List<StageObject> _bubbles = [];

    static ManaController() => Stage.Closed += _bubbles.Clear;

    private static MainGame Game => MainGame.Instance!;

    /// <summary>Leaves a bubble on each cell of a group and lets them fly.</summary>
    /// <param name="callback">Called when the last one has arrived.</param>
    public static void Collect(IReadOnlyList<Cell> cells, Callback callback)
    {
        MainGameConfig config = MainGameConfig.Instance;
        Vector3[] places = [.. cells.Where(cell => !cell.HasEntity(EntityType.Locker)).Select(cell => cell.Position)];
        Game.DelayCall(config.MatchingSpawnManaDelayTime, () =>
        {
            foreach (Vector3 place in places)
                Spawn(place);
            Game.DelayCall(config.MatchingCollectManaDelayTime, () => CollectManas(callback));
        });
    }

    /// <summary>Leaves a bubble at a cell, or two of them in its corners.</summary>
    public static void Spawn(Vector3 place)
    {
        if (!Game.HasDoubleMana)
        {
            Add(place);
            return;
        }
        float quarter = Board.Instance!.CellSize / 4;
        Add(place + new Vector3(-quarter, quarter, 0));
        Add(place + new Vector3(quarter, -quarter, 0));
    }

    /// <summary>Lets all bubbles fly into the garage.</summary>
    public static void CollectManas(Callback callback)
    {
        StageObject[] bubbles = [.. _bubbles.Where(bubble => bubble.Exists())];
        _bubbles.Clear();
        if (bubbles.Length == 0 || Game.Garage is not { } garage)
        {
            callback();
            return;
        }
        garage.AddMana(bubbles.Length);
        Game.PlayAction(DelayCallFuncLoop.Create(_steps, bubbles.Length, i =>
        {
            Vector3 place = bubbles[i].Transform.Position;
            bubbles[i].Destroy();
            EffectHelper.CreateManaMove(place, garage.ManaPosition, () =>
            {
                Stage.Sound.Play("GarageMana");
                garage.AddUIMana(1);
            });
            if (i == bubbles.Length - 1)
                Game.DelayCall(MainGameConfig.Instance.CollectManaDuration, callback);
        }));
    }

    private static void Add(Vector3 place)
    {
        StageObject bubble = EffectFactory.Instance.ManaBubble.Create(Game.EffectParent);
        bubble.Transform.Position = place;
        bubble.PlayAction(Scale.Create(bubble, PingPongFloatController.CreateLoop(StartScale, EndScale, PulseSpeed)));
        _bubbles.Add(bubble);
    }
}
