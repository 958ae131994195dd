/*
 * Checks particle effects from three sides: a pool that hands out played-out copies again, a
 * component that destroys its object once the effect is over, and the effects that EffectFactory
 * offers. The first two share one tiny effect, parsed from a table written here so that its length
 * is known. Tests move time on with Pass, and the pool's own Update is called after each frame.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Effects that are used again, and those that remove themselves.</summary>
public sealed class EffectTests : GameTest
{
    /// <summary>
    /// Both lines fill the same 18 columns, so empty cells keep their tabs. The one particle lives
    /// for 0.25 seconds, which is two frames.
    /// </summary>
    private const string Table = "effect\tuse\tpicture\tnumber\tstart\tfrom\tangle\tspeed\tdrag\tgravity\tlife\tsize\talpha\tcolour\tturn\tblend\twhole\tremark\n"
        + "Puff\t\tdot\t1\t0\t0,0\t-\t-\t-\t-\t0.25\t10\t1\t-\t-\t-\t\t";

    private static readonly Effect _puff = EffectTable.Parse(Table, "art/effects/test.tsv").Get("Puff");

    private static readonly Template _template = new("puff", root => root.Add<ParticleSystem>(particles => particles.Effect = _puff));

    [Fact]
    public void PlayedOutCopiesAreUsedAgainButOnlySoManyWait()
    {
        var idle = new StageObject("idle");
        var pool = new ParticleSystemPool(_template, idle.Transform, isWithChildren: true, capacity: 2);
        // Four copies meet a capacity of two. The first is destroyed from outside, the second is
        // returned by hand, and the others are left to play out.
        ParticleSystemPoolItem[] items = [.. Enumerable.Range(0, 4).Select(i => pool.Create(idle.Transform, new Vector3(i, 0, 0)))];
        items[0].StageObject.Destroy();
        ParticleSystemPoolItem? returned = items[1];
        returned.StageObject.Transform.SetScale(3);
        pool.Return(ref returned);
        // The first Return has set the reference to null, so this call passes null and must do no
        // harm.
        pool.Return(ref returned);
        Assert.Null(returned);
        Assert.True(items[1].StageObject.ActiveSelf);

        for (int frame = 0; frame < 8; frame++)
        {
            Pass(1);
            pool.Update();
        }
        Pass(1);
        // Which copy had to go is left open: sorting puts false first, so one destroyed and two
        // waiting copies pass in any order.
        Assert.Equal([false, true, true], items[1..].Select(item => item.StageObject.Exists()).Order());

        ParticleSystemPoolItem again = pool.Create(idle.Transform, new Vector3(5, 1, 0));
        Assert.Contains(again, items);
        Assert.True(again.FromPool && again.ParticleSystem.Playing);
        // The copy may be the one that was scaled to 3 above, so the pool has to reset the scale
        // as well as the place.
        Assert.Equal((new Vector3(5, 1, 0), Vector3.One), (again.StageObject.Transform.Position, again.StageObject.Transform.LocalScale));
        pool.Create(idle.Transform, default);
        // The two calls before this one have emptied the pool, so a new copy must be made.
        Assert.False(pool.Create(idle.Transform, default).FromPool);
    }

    [Fact]
    public void AnEffectRemovesItselfWhenItHasPlayedOut()
    {
        var told = new List<string>();
        StageObject effect = _template.Create();
        effect.Add<AutoDestroyParticleSystem>().Callback = subject => told.Add(subject.Name);
        Pass(3);
        Assert.True(effect.Exists());
        Pass(3);
        Assert.False(effect.Exists());
        Assert.Equal(["puff"], told);

        var empty = new StageObject("empty");
        // Without a particle system there is nothing to wait for, and the object goes within one
        // frame.
        empty.Add<AutoDestroyParticleSystem>();
        Pass(1);
        Assert.False(empty.Exists());
    }

    [Fact]
    public void EveryEffectOfTheCatalogueCanBeBuiltAndPlayed()
    {
        EffectFactory factory = EffectFactory.Instance;
        var templates = typeof(EffectFactory).GetProperties().Where(property => property.PropertyType == typeof(Template))
            .Select(property => (Template)property.GetValue(factory)!).ToList();
        // These effects depend on an argument, so the search through the properties above misses
        // them. A null among them would fail at Create.
        foreach (SpecialCarType car in new[] { SpecialCarType.Joker, SpecialCarType.Clown, SpecialCarType.PoliceCar })
            templates.AddRange([factory.GetDeploy(car)!, factory.GetCutscene(car)!, factory.GetSpawn(car)!]);
        foreach (bool isHorizontal in new[] { false, true })
            templates.AddRange([factory.GetConcreteBarrierDamaged(isHorizontal), factory.GetObstacle1x2Damaged(isHorizontal), factory.GetBench(isHorizontal ? Direction.Up : Direction.Left)]);
        templates.ForEach(template => template.Create());
        Pass(4);
        Assert.Equal(63, templates.DistinctBy(template => template.Name).Count());
        Assert.Null(factory.GetCutscene(SpecialCarType.None));
    }

    [Fact]
    public void ManaFliesToTheGarageAndCallsOnce()
    {
        MainGame level = new StageObject("level").Add<MainGame>();
        int calls = 0;
        var end = new Vector3(3, 4, 0);
        ParticleSystemPoolItem item = level.Effects.CreateManaMove(Vector3.Zero, end, () => calls++);
        Pass(3);
        // The flight takes more than three frames and at most five.
        Assert.Equal(0, calls);
        Pass(2);
        Assert.Equal((1, end), (calls, item.StageObject.Transform.Position));
        Assert.False(item.ParticleSystem.Playing);
    }
}
