using Tesmer.Actions;

namespace Tesmer;

/// <summary>The sparks that matched cars leave behind. They wait as bubbles, then fly into the garage one after another.</summary>
public sealed class ManaController(MainGame game, GarageController garage)
{
    private const float StartScale = 0.8f;
    private const float EndScale = 1.2f;
    private const float PulseSpeed = 2;

    private static readonly DelayLoopData _steps = new(0.15f, 0.9f, 0.05f);

    private readonly List<StageObject> _bubbles = [];

    /// <summary>Leaves a bubble on each cell of a group and lets them fly.</summary>
    /// <param name="callback">Called when the last one has arrived.</param>
    public void Collect(IReadOnlyList<Cell> cells, Callback callback)
    {
        MainGameConfig config = MainGameConfig.Instance;
        Vector3[] places = [.. cells.Where(cell => !cell.HasEntity(EntityType.Locker)).Select(cell => cell.Position)];
        game.DelayCall(config.MatchingSpawnManaDelayTime, () =>
        {
            foreach (Vector3 place in places)
                Spawn(place);
            game.DelayCall(config.MatchingCollectManaDelayTime, () => CollectManas(callback));
        });
    }

    /// <summary>Leaves a bubble at a cell, or two of them in its corners.</summary>
    public void Spawn(Vector3 place)
    {
        if (!game.HasDoubleMana)
        {
            Add(place);
            return;
        }
        float quarter = game.Board.CellSize / 4;
        Add(place + new Vector3(-quarter, quarter, 0));
        Add(place + new Vector3(quarter, -quarter, 0));
    }

    /// <summary>Lets all bubbles fly into the garage.</summary>
    public void CollectManas(Callback callback)
    {
        StageObject[] bubbles = [.. _bubbles.Where(bubble => bubble.Exists())];
        _bubbles.Clear();
        if (bubbles.Length == 0)
        {
            callback();
            return;
        }
        garage.AddMana(bubbles.Length);
        game.PlayAction(DelayCallFuncLoop.Create(_steps, bubbles.Length, i =>
        {
            Vector3 place = bubbles[i].Transform.Position;
            bubbles[i].Destroy();
            game.Effects.CreateManaMove(place, garage.ManaPosition, () =>
            {
                Stage.Sound.Play("GarageMana");
                garage.AddUIMana(1);
            });
            if (i == bubbles.Length - 1)
                game.DelayCall(MainGameConfig.Instance.CollectManaDuration, callback);
        }));
    }

    private void Add(Vector3 place)
    {
        StageObject bubble = EffectFactory.Instance.ManaBubble.Create(game.Effects.Parent);
        bubble.Transform.Position = place;
        bubble.PlayAction(Scale.Create(bubble, PingPongFloatController.CreateLoop(StartScale, EndScale, PulseSpeed)));
        _bubbles.Add(bubble);
    }
}
