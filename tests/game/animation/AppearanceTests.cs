/*
 * Checks the actions and adapters that change how an object looks: colour, opacity, size,
 * visibility, typed text and drawing order. An adapter wraps a renderer or a whole object, an
 * action writes to it over time, and the tests read the result from the component itself. What an
 * adapter remembers from its making matters in several of them, so the order of creating, changing
 * and playing counts.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Colours, sizes and texts, through their adapters.</summary>
public sealed class AppearanceTests : GameTest
{
    private static SpriteRenderer AddSprite(Transform? parent, float alpha)
    {
        var sprite = new StageObject("sprite", parent).Add<SpriteRenderer>();
        // The three channels differ, so a fade that touched or mixed up the colour would show.
        sprite.Color = new Color(1, 0.5f, 0, alpha);
        return sprite;
    }

    [Fact]
    public void AFadeWritesItsStartAtOnceAndAFactorCountsFromTheFirstOpacity()
    {
        SpriteRenderer sprite = AddSprite(null, 0.8f);
        ColorAdapter adapter = ColorAdapter.Create(sprite);
        ActionX fade = Fade.Create(adapter, 1, 0, 0.5f);
        fade.Play();
        Assert.Equal(new Color(1, 0.5f, 0, 1), sprite.Color);
        fade.Stop(true);
        Assert.Equal(0, sprite.Color.A);
        // The factor counts from the 0.8 that the adapter saw when it was made, not from the 0
        // that the fade left behind: 0.8 × 0.5 = 0.4.
        FadeFactor.Create(adapter, FixedFloatController.Create(0.5f, isLoop: false)).Play();
        Assert.Equal(0.4f, sprite.Color.A);
        adapter.ResetAlpha();
        Assert.Equal(0.8f, sprite.Color.A);

        // With this flag and hasFlags, the factor counts from the opacity of the moment: 0.5 × 0.5
        // = 0.25, where the remembered 0.8 would give 0.4.
        sprite.Object.Add<Flags>().FlagType = FlagType.AlphaChangedByAnimation;
        adapter = ColorAdapter.Create(sprite, hasFlags: true);
        sprite.Color = sprite.Color.WithAlpha(0.5f);
        adapter.SetAlphaFactor(0.5f);
        Assert.Equal(0.25f, sprite.Color.A);
    }

    [Fact]
    public void ATreeIsColouredAsOne()
    {
        var root = new StageObject("root");
        // An object with nothing to colour still gets an adapter, which answers with the default
        // colour.
        Assert.Equal(default, ColorAdapter.Create(root).Color);
        SpriteRenderer first = AddSprite(root.Transform, 0.5f);
        first.Object.Add<ParticleSystem>().Color = Color.Black;
        // The particle system isn't counted as a second thing to colour, so the sprite alone
        // decides the kind of adapter.
        Assert.IsType<RendererColorAdapter>(ColorAdapter.Create(root));
        SpriteRenderer hidden = AddSprite(root.Transform, 1);
        hidden.Object.SetActive(false);
        var image = new StageObject("image", root.Transform).Add<Image>();

        ColorAdapter all = ColorAdapter.Create(root);
        // RGB leaves each part its own opacity, so the first keeps 0.5. The switched-off sprite is
        // coloured too, and the particles stay black.
        all.RGB = Vector3.UnitZ;
        Assert.Equal([new Color(0, 0, 1, 0.5f), new Color(0, 0, 1), new Color(0, 0, 1)], [first.Color, hidden.Color, image.Color]);
        Assert.Equal(Color.Black, first.Object.Get<ParticleSystem>()!.Color);
        // The renderer type narrows the adapter to images; the sprite's opacity must stay.
        ColorAdapter.Create(root, RendererType.Image).Alpha = 0;
        Assert.Equal((0.5f, 0), (first.Color.A, image.Color.A));
    }

    [Fact]
    public void ATintBeginsWithTheColourOfItsMakingAndNeverPassesItsEnd()
    {
        SpriteRenderer sprite = AddSprite(null, 1);
        sprite.Color = Color.White;
        // The start colour is taken here. The blue set afterwards is overwritten with white as
        // soon as the tint plays.
        ActionX tint = Tesmer.Actions.Tint.Create(sprite, Color.Black, 1, Easers.BackOut);
        sprite.Color = new Color(0, 0, 1);
        tint.Play();
        Assert.Equal(Color.White, sprite.Color);
        // BackOut runs past 1 before it comes back, so half way the tint would already lie beyond
        // black; it has to be held at the end colour.
        tint.Update(0.5f);
        Assert.Equal(Color.Black, sprite.Color);
    }

    [Fact]
    public void SizesAndSwitchesFollowTheirValues()
    {
        SpriteRenderer sprite = AddSprite(null, 1);
        ActionX resize = Resize.Create(SizeAdapter.Create(sprite), LerpFloatController.Create(1, 2, 1));
        resize.Play();
        Assert.Equal(Vector2.One, sprite.Size);
        resize.Update(0.5f);
        Assert.Equal(new Vector2(1.5f), sprite.Size);
        resize.Stop(true);
        Assert.Equal(new Vector2(2), sprite.Size);

        // The numbers are pairs of time and value: 1 at the start, 0 in the middle, 1 at the end.
        // The object is on at 1 and off at 0.
        ActionX blink = ChangeActive.Create(sprite.Object, DiagramFloatController.Create(new FloatDiagram(0, 1, 0.5f, 0, 1, 1), 1));
        bool[] seen = new bool[3];
        blink.Play();
        // The state is read before each update, so the first reading shows what Play alone has
        // done.
        for (int i = 0; i < seen.Length; i++, blink.Update(0.5f))
            seen[i] = sprite.Object.ActiveSelf;
        Assert.Equal([true, false, true], seen);
    }

    [Fact]
    public void ATextIsTypedOutLetterByLetter()
    {
        var label = new StageObject("label", new StageObject("canvas").Transform).Add<Label>();
        label.Rect.Size = new Vector2(300, 100);
        WriteText? typing = null;
        // With checkSprite the mark [0] counts as one letter, which makes five with the blank. The
        // action is handed to the callback, and the test moves it on by hand.
        ActionHelper.PlayWriteText(label.Object, "Go [0]!", new SpeedData(5, 0, 10), action => typing = action, checkSprite: true);
        var seen = new List<int>();
        for (typing!.Play(); !typing.Finished; typing.Update(0.25f))
            seen.Add(label.VisibleCount);
        // The loop ends as soon as the typing is finished, before it can note the last count.
        seen.Add(label.VisibleCount);
        Assert.Equal([1, 2, 3, 4, 5], seen);
    }

    [Fact]
    public void AnOrderFindsItsWayBack()
    {
        SpriteRenderer sprite = AddSprite(null, 1);
        sprite.SortingOrder = 3;
        SortingAdapter adapter = SortingAdapter.Create(sprite.Object);
        adapter.Set(SortingLayer.UI, 9);
        Assert.Equal((SortingLayer.UI, 9), (sprite.SortingLayer, sprite.SortingOrder));
        // Reset brings back the layer and order that the adapter found when it was made.
        adapter.Reset();
        Assert.Equal((SortingLayer.Default, 3), (sprite.SortingLayer, sprite.SortingOrder));

        var group = sprite.Object.Add<SortingGroup>();
        new SortingAdapter(group, isRemoveWhenReset: true).Reset();
        // The group is looked for only after a frame has passed; nothing here promises that it is
        // gone at once.
        Pass(1);
        Assert.Null(sprite.Object.Get<SortingGroup>());
    }
}
