/*
 * Plays the pooled effects of a level on one page, driven by timed action sequences. Build first
 * puts up a camera and a MainGame, initialises EffectHelper and adds an object whose tick calls
 * EffectHelper.Update; then it starts a round for each colour and the entrances. The steps of a
 * round share item and car through their closures, so what one step takes from a pool a later step
 * can return.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Pages;

/// <summary>The effects of a level as the board creates them: cars that smoke and burst, deploys and mana from their pools, and the entrances.</summary>
internal static class EffectsPage
{
    private static readonly EntityColor[] Colors = [EntityColor.Red, EntityColor.Green, EntityColor.Blue, EntityColor.Yellow, EntityColor.Purple];

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        new StageObject("level").Add<MainGame>();
        EffectHelper.Init();
        new StageObject("pools").Add<UpdateBehaviour.TickCallback>().Callback = EffectHelper.Update;
        // Rows lie 2.2 units apart and start 0.3 seconds after one another; the last is at y =
        // -1.3 and waits 1.2 seconds.
        for (int i = 0; i < Colors.Length; i++)
            AddRound(Colors[i], new Vector3(-4, 7.5f - i * 2.2f, 0), i * 0.3f);
        AddEntrances();
    }

    /// <summary>A car flies in, drives, bursts, and its mana flies off.</summary>
    private static void AddRound(EntityColor color, Vector3 start, float delay)
    {
        var stand = new StageObject(color.ToString());
        ParticleSystemPoolItem? item = null;
        StageObject? car = null;
        Vector3 pad = start + new Vector3(2, 0, 0), end = start + new Vector3(6, 0, 0);
        // The delay stands outside the Repeat, so it staggers the rows once and isn't added to
        // each round. A round lasts 0.25 + 0.7 + 0.2 + 1.2 = 2.35 seconds.
        stand.PlayAction(Sequence.Create(delay, Repeat.Create(Sequence.Create(
            CallFunc.Create(() =>
            {
                item = EffectHelper.CreateDeployCar(start + new Vector3(0, -1.4f, 0), color, Direction.Right);
                item.StageObject.PlayAction(QuadBezierMove.Create(item.StageObject, pad, start + new Vector3(0.2f, 0.8f, 0), 0.25f, EaseType.SineIn));
                item.StageObject.PlayAction(Scale.Create(item.StageObject, 1.7f, 1, 0.25f));
            }),
            Delay.Create(0.25f),
            CallFunc.Create(() =>
            {
                // The deploy must go back before item is reused for the smoke, or its reference
                // would be lost. The flight and the delay before this step both take 0.25 seconds,
                // so the car appears where the deploy lands.
                EffectHelper.ReturnDeployCar(ref item);
                car = new StageObject("car");
                car.Transform.Position = pad;
                car.Add<SortingGroup>().SortingOrder = 100;
                car.Add<SpriteRenderer>().SetSprite(EntityFactory.Instance.GetCars(color), Direction.Right);
                item = EffectHelper.CreateCarSmoke(car.Transform, pad);
                car.MoveTo(end, 0.7f, Easers.QuadIn);
            }),
            Delay.Create(0.7f),
            CallFunc.Create(() => EffectHelper.ReturnCarSmoke(ref item)),
            Delay.Create(0.2f),
            CallFunc.Create(() =>
            {
                EffectHelper.CreateMatching(end, color);
                // The car shrinks for 0.25 seconds and then destroys itself, well before the next
                // round puts a new one in the variable.
                car!.PlayAction(Scale.Create(car!, 1, 0, 0.25f, Easers.BackIn)).SetFinishType(FinishType.DestroyStageObject);
                EffectHelper.CreateManaMove(end, new Vector3(4.4f, 8.6f, 0), null);
            }),
            Delay.Create(1.2f)))));
    }

    private static void AddEntrances()
    {
        var stand = new StageObject("entrances");
        SpecialCarType[] cars = [SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar];
        // Counts on without a reset; the remainder picks the cars in turn: 0, 1, 2, 0.
        int next = 0;
        stand.PlayAction(Repeat.Create(Sequence.Create(0.4f, () =>
            EffectHelper.Create(EffectFactory.Instance.GetCutscene(cars[next++ % cars.Length]), new Vector3(0, -6, 0))!.Transform.SetScale(1080f / 1024)),
            -1));
        // Set on this stand alone, so the rounds of the cars, which run on stands of their own,
        // keep their speed.
        stand.Get<ActionBehaviour>()!.Speed = 0.4f;
    }
}
