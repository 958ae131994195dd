/*
 * Checks small components that animate scale or colour by themselves: pulsing buttons, a shade
 * that fades in and out, and a background that grows to cover the camera's view. Each test sets a
 * component up, steps the stage and compares the scale or alpha with values worked out by hand.
 * Most tests step with Pass; the shade is stepped by Frames in shorter steps.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Animation;

/// <summary>Components that pulse, cover and fade.</summary>
public sealed class SceneryTests : GameTest
{
    [Fact]
    public void AnObjectPulsesInRealTimeAndStartsAnew()
    {
        Stage.Time.Scale = 0;
        var zoom = new StageObject("button").Add<PingPongZoom>();
        zoom.Construct(1, 2, 1, 0.5f, 0.5f);
        List<float> seen = [];
        for (int frame = 0; frame < 10; frame++)
        {
            Pass(1);
            seen.Add(zoom.Transform.LocalScale.X);
        }
        // The width needs 0.5 seconds, or four frames, from 1 to 2 and as many back. The time
        // scale is 0, so it is real time that counts.
        Assert.Equal([1.25f, 1.5f, 1.75f, 2, 1.75f, 1.5f, 1.25f, 1, 1.25f, 1.5f], seen);
        zoom.Replay();
        Pass(1);
        // Without Replay the width would go on from 1.5 to 1.75. The height runs from 1 to 0.5,
        // and a quarter of that way is 0.875.
        Assert.Equal(new Vector3(1.25f, 0.875f, 1), zoom.Transform.LocalScale);
    }

    [Fact]
    public void AHopComesInBursts()
    {
        var hip = new StageObject("button").Add<PingPongHip1>();
        (hip.TimeAnimation, hip.TimeJump) = (1, 0.25f);
        Pass(9);
        // Nine frames are 1.125 seconds, a little over TimeAnimation, and the scale is still
        // untouched. It has changed by 1.5 seconds, and at 2 seconds it has the same value again.
        Assert.Equal(Vector3.One, hip.Transform.LocalScale);
        Pass(3);
        Vector3 rest = hip.Transform.LocalScale;
        Assert.NotEqual(Vector3.One, rest);
        Pass(4);
        Assert.Equal(rest, hip.Transform.LocalScale);
    }

    [Fact]
    public void APulseRestsWithItsButton()
    {
        var button = new StageObject("button").Add<Button>();
        var part = new StageObject("icon", button.Transform);
        part.Transform.SetScale(2);
        // The part is set while the component is being added. The button starts out not
        // interactable, so the pulse starts out disabled.
        var zoom = button.Object.Add<PingPongZoom2>(zoom => zoom.Part = part.Transform);
        Assert.False(zoom.Enabled);
        button.Switch(true);
        Pass(2);
        Assert.NotEqual(2, part.Transform.LocalScale.X);
        button.Switch(false);
        // No frame passes after switching off, so the scale of before must be put back at once.
        Assert.Equal(new Vector3(2, 2, 1), part.Transform.LocalScale);
    }

    [Fact]
    public void AShadeFadesInAndOutAndTakesTheKeys()
    {
        var overlay = new StageObject("overlay").Add<CutsceneOverlay>();
        var image = overlay.Object.Add<Image>();
        image.Color = Color.Black.WithAlpha(0.5f);
        overlay.Object.SetActive(false);
        bool isHidden = false;
        // The second round shows that the shade still knows its full alpha of 0.5 after it has
        // faded to nothing.
        for (int round = 0; round < 2; round++)
        {
            overlay.Show();
            Assert.Equal(0, image.Color.A);
            Frames(50);
            Assert.Equal(0.5f, image.Color.A);
            overlay.Hide(() => isHidden = true);
            Frames(5);
            Assert.InRange(image.Color.A, 0.1f, 0.4f);
            Assert.False(isHidden);
            Frames(60);
            Assert.Equal((true, false), (isHidden, overlay.Object.ActiveSelf));
            isHidden = false;
        }
    }

    [Fact]
    public void ABackgroundCoversTheView()
    {
        new StageObject("camera").Add<Camera>();
        float width = Context.MainCamera!.GetWidth(), height = Context.MainCamera!.GetSize().Y;
        var background = new StageObject("background").Add<SpriteRenderer>();
        background.Sprite = Sprite.Whole(Texture.White, pixelsPerUnit: 1 / (height / 2));
        var fitter = background.Object.Add<BackgroundFitter>();
        Pass(1);
        // The picture's side is half the view's height, so a scale of 2 covers the height. With a
        // height of 10 and a side of 5, a width of 6 would need only 1.2 and 2 wins, while a width
        // of 15 needs 3.
        Assert.Equal(MathF.Max(2, width / (height / 2)), background.Transform.LocalScale.X, 1e-4f);
        Assert.False(fitter.Exists());
    }

    private static void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Stage.Step(0.02f);
    }

    private sealed class Button : Component, IButton
    {
        public bool Interactable { get; private set; }

        public Callback<bool>? OnInteractableChanged { get; set; }

        public void Switch(bool interactable)
        {
            // The property is set before the call, so a listener that reads it sees the new state.
            Interactable = interactable;
            OnInteractableChanged?.Invoke(interactable);
        }
    }
}
