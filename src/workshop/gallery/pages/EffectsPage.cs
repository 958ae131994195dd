/*
 * Shows the effects on the pages of a Pager: page 0 plays them as a level would, and later pages
 * show the catalogue in grids of twelve. GetCatalogue collects the templates once, and
 * ShowCatalogue gets the slice that belongs to its page. On page 0, ShowLevel creates the MainGame
 * first, because the looping actions of AddRound and AddEntrances reach the effects through
 * MainGame.Instance.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Pages;

/// <summary>
/// The effects of a level as the board creates them: first cars that fly in, smoke and burst, mana and the entrances, with
/// the frequent ones from their pools; then the whole catalogue, a dozen at a time.
/// </summary>
internal static class EffectsPage
{
    private const int Columns = 3;
    private const int Rows = 4;

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        Template[] catalogue = GetCatalogue();
        new StageObject("pages").Add<Pager>(pager =>
        {
            // Rounds up, so a last page may be partly filled: 25 templates make 1 + 36 / 12 = 4
            // pages.
            pager.Pages = 1 + (catalogue.Length + Columns * Rows - 1) / (Columns * Rows);
            pager.Build = (page, parent) =>
            {
                if (page == 0)
                    ShowLevel(parent);
                else
                    ShowCatalogue([.. catalogue.Skip((page - 1) * Columns * Rows).Take(Columns * Rows)], parent);
            };
        });
    }

    /// <summary>
    /// Each colour has its own row and starts 0.3 after the one above, so that the rounds do not
    /// run in step.
    /// </summary>
    private static void ShowLevel(Transform parent)
    {
        var level = new StageObject("level", parent);
        level.Add<MainGame>();
        for (int i = 0; i < Enums.EntityColorCount; i++)
            AddRound(parent, Enums.EntityColors[i], new Vector3(-4, 7.5f - i * 2.2f, 0), i * 0.3f);
        AddEntrances(parent);
    }

    private static void ShowCatalogue(Template[] templates, Transform parent)
    {
        // Template 7 of a page stands in the middle column of the third row, at x 0 and y -2.4.
        for (int i = 0; i < templates.Length; i++)
            EffectStand.Build(templates[i], new Vector3((i % Columns - 1) * 3.6f, 7.2f - i / Columns * 4.8f, 0), parent);
    }

    /// <summary>
    /// Public properties of type Template are found by reflection, so a new one appears here by
    /// itself, but it must not be null, as its name is read to drop doubles. Templates that come
    /// from methods with arguments cannot be found that way and have to be listed by hand.
    /// </summary>
    private static Template[] GetCatalogue()
    {
        EffectFactory factory = EffectFactory.Instance;
        SpecialCarType[] cars = [SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar];
        return
        [
            .. typeof(EffectFactory).GetProperties().Where(property => property.PropertyType == typeof(Template))
                .Select(property => (Template)property.GetValue(factory)!).DistinctBy(template => template.Name),
            .. cars.Select(car => factory.GetDeploy(car)!),
            factory.GetBench(Direction.Up), factory.GetBench(Direction.Left),
            factory.GetConcreteBarrierDamaged(true), factory.GetConcreteBarrierDamaged(false),
            factory.GetObstacle1x2Damaged(true), factory.GetObstacle1x2Damaged(false),
            .. cars.Select(car => factory.GetCutscene(car)!),
        ];
    }

    /// <summary>A car flies in, drives, bursts, and its mana flies off.</summary>
    private static void AddRound(Transform parent, EntityColor color, Vector3 start, float delay)
    {
        // The callbacks of one round hand item and car on to each other through these captured
        // variables. The round repeats on the same variables, so whatever was taken must be
        // returned or destroyed before the next turn takes it again.
        var stand = new StageObject(color.ToString(), parent);
        ParticleSystemPoolItem? item = null;
        StageObject? car = null;
        Vector3 pad = start + new Vector3(2, 0, 0), end = start + new Vector3(6, 0, 0);
        stand.PlayAction(Sequence.Create(delay, Repeat.Create(Sequence.Create(
            CallFunc.Create(() =>
            {
                item = MainGame.Instance!.Effects.CreateDeployCar(start + new Vector3(0, -1.4f, 0), color, Direction.Right);
                // Path and scaling both last 0.25, the same as the Delay that follows; change them
                // together, or the effect is returned in mid-flight.
                item.StageObject.PlayAction(QuadBezierMove.Create(item.StageObject, pad, start + new Vector3(0.2f, 0.8f, 0), 0.25f, EaseType.SineIn));
                item.StageObject.PlayAction(Scale.Create(item.StageObject, 1.7f, 1, 0.25f));
            }),
            Delay.Create(0.25f),
            CallFunc.Create(() =>
            {
                // The flying car goes back before item is used again for the smoke; otherwise the
                // reference needed to return it would be lost.
                MainGame.Instance!.Effects.ReturnDeployCar(ref item);
                car = new StageObject("car", stand.Transform);
                car.Transform.Position = pad;
                car.Add<SortingGroup>().SortingOrder = 100;
                car.Add<SpriteRenderer>().SetSprite(EntityFactory.Instance.GetCars(color), Direction.Right);
                item = MainGame.Instance!.Effects.CreateCarSmoke(car.Transform, pad);
                // The drive lasts as long as the next Delay, 0.7, after which the smoke is
                // returned.
                car.MoveTo(end, 0.7f, Easers.QuadIn);
            }),
            Delay.Create(0.7f),
            CallFunc.Create(() => MainGame.Instance!.Effects.ReturnCarSmoke(ref item)),
            Delay.Create(0.2f),
            CallFunc.Create(() =>
            {
                MainGame.Instance!.Effects.CreateMatching(end, color);
                // The car shrinks for 0.25 and then destroys itself. The closing Delay of 1.2
                // leaves time for this before a new car is assigned; a whole turn takes 0.25 + 0.7
                // + 0.2 + 1.2 = 2.35.
                car!.PlayAction(Scale.Create(car!, 1, 0, 0.25f, Easers.BackIn)).SetFinishType(FinishType.DestroyStageObject);
                MainGame.Instance!.Effects.CreateManaMove(end, new Vector3(4.4f, 8.6f, 0), null);
            }),
            Delay.Create(1.2f)))));
    }

    private static void AddEntrances(Transform parent)
    {
        var stand = new StageObject("entrances", parent);
        SpecialCarType[] cars = [SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar];
        // Counts on over the repeats, and the remainder picks the car: 0, 1, 2, then 0 again.
        int next = 0;
        stand.PlayAction(Repeat.Create(Sequence.Create(0.4f, () =>
            MainGame.Instance!.Effects.Create(EffectFactory.Instance.GetCutscene(cars[next++ % cars.Length]), new Vector3(0, -6, 0))!.Transform.SetScale(1080f / 1024)),
            -1));
        // Comes after PlayAction, since it expects the stand to have its ActionBehaviour by then.
        stand.Get<ActionBehaviour>()!.Speed = 0.4f;
    }
}
