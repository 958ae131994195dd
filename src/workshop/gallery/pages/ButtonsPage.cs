/*
 * Build fills one canvas from top to bottom with buttons, toggles, tabs and sliders, and hands the
 * local function Tell to the helpers. Handlers of the controls report through it, so the line at
 * the bottom shows the last event. The exceptions are LockFor, which writes to the label itself
 * because it also uses it as the owner of the lock, and the progress bar, which a tween moves
 * without a report.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Buttons, toggles and sliders in their states. The last line tells what was done.</summary>
internal static class ButtonsPage
{
    private static readonly (string Color, string Line)[] _colors =
    [
        ("green", "#12602f"), ("red", "#7e1030"), ("blue", "#1b2f86"),
        ("orange", "#8a3206"), ("purple", "#3e1483"), ("pink", "#8a1b58"),
    ];

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#5c8df6");
        Label told = Easel.Text(canvas, "Press anything", 0, -860, 1000, 80);
        void Tell(string text) => told.Text = text;

        for (int i = 0; i < _colors.Length; i++)
        {
            // Copied for the click handler, which runs after the loop: i would then be 6, beyond
            // the end of _colors.
            string color = _colors[i].Color;
            // Three to a row: button 4 stands at (0, 660).
            Easel.Button(canvas, color, (i % 3 - 1) * 330, 800 - i / 3 * 140, () => Tell($"{color} was clicked"), color, _colors[i].Line);
        }
        // Its handler is there as a check: the text would show up if a press came through although
        // the button isn't interactable.
        Button locked = Easel.Button(canvas, "locked", -330, 500, () => Tell("this can't be"), "gray", "#48527a");
        locked.Interactable = false;
        Easel.Button(canvas, "lock all", 0, 500, () => LockFor(told, 2), "yellow", "#8a4a00");
        Easel.Image(canvas, "screen/button-settings", 330, 500).Object.Add<Button>().Clicked += () => Tell("settings");

        AddToggles(canvas, Tell);
        AddSliders(canvas, Tell);
    }

    private static void LockFor(Label told, float seconds)
    {
        // The label is the key of the lock, so Release has to be given the same one.
        Stage.Pointers.Lock(told);
        told.Text = $"Nothing can be pressed for {seconds} seconds";
        Tween.Sequence(told).AppendDelay(seconds).AppendCall(() =>
        {
            Stage.Pointers.Release(told);
            told.Text = "Free again";
        });
    }

    private static void AddToggles(Transform canvas, Action<string> tell)
    {
        for (int i = 0; i < 2; i++)
        {
            Image track = Easel.Image(canvas, "ui/toggle-track-off", -330 + i * 260, 300);
            // Track, filled track and knob lie on top of one another. The upper two are closed to
            // the pointer below, so that a press reaches the track, which carries the Toggle.
            Image on = Easel.Image(track.Transform, "ui/toggle-track-on", 0, 0);
            Image knob = Easel.Image(track.Transform, "ui/toggle-knob-off", -44, 0);
            (on.TakesPointer, knob.TakesPointer) = (false, false);
            var toggle = track.Object.Add<Toggle>();
            toggle.CheckMark = on;
            // The knob is built in its off place at -44; this handler alone brings it to 44 and
            // changes its picture.
            toggle.Changed += isOn =>
            {
                tell(isOn ? "on" : "off");
                knob.Sprite = Stage.Pictures.Get(isOn ? "ui/toggle-knob-on" : "ui/toggle-knob-off");
                Tween.AnchoredX(knob.Rect, isOn ? 44 : -44, 0.18f).Ease(EaseType.BackOut);
            };
            // Set after the handler is attached, so that a change raised here moves the knob of
            // the first toggle to its on side.
            toggle.IsOn = i == 0;
        }

        var group = new StageObject("tabs", canvas).Add<ToggleGroup>();
        for (int i = 0; i < 3; i++)
        {
            string name = new[] { "one", "two", "three" }[i];
            Image back = Easel.Image(canvas, "ui/tab-deselected", (i - 1) * 300, 120, 290, 110);
            Image front = Easel.Image(back.Transform, "ui/tab-selected", 0, 0, 290, 110);
            front.TakesPointer = false;
            Easel.Text(back.Transform, name, 0, 0, 260, 90, 44, outline: "#1b2f86");
            var toggle = back.Object.Add<Toggle>();
            (toggle.CheckMark, toggle.Group, toggle.IsOn) = (front, group, i == 0);
            // Attached after the starting state is set, so choosing the first tab while building
            // has no handler to call.
            toggle.Changed += isOn => tell(isOn ? $"tab {name}" : "");
        }
    }

    private static void AddSliders(Transform canvas, Action<string> tell)
    {
        Image track = Easel.Image(canvas, "ui/slider-track", 0, -100, 800, 60);
        Image fill = Easel.Image(track.Transform, "ui/slider-fill", 0, 0, 780, 40);
        Image knob = Easel.Image(track.Transform, "ui/slider-knob", 0, 0);
        fill.TakesPointer = false;
        // Range and whole steps are set as the slider is added, before the line below gives it the
        // value 7. The bar further down sets no range and runs from 0 to 1.
        var slider = track.Object.Add<Slider>(slider => (slider.Max, slider.Whole) = (20, true));
        (slider.Fill, slider.Handle, slider.Value) = (fill, knob.Rect, 7);
        slider.Changed += value => tell($"{value} of 20");

        Image bar = Easel.Image(canvas, "ui/progress-track", 0, -260, 800, 60);
        Image done = Easel.Image(bar.Transform, "ui/progress-fill-yellow", 0, 0, 784, 44);
        var shown = bar.Object.Add<Slider>();
        shown.Fill = done;
        // Three seconds for one way, eased at both ends; yoyo makes the next run go back from 1 to
        // 0 instead of jumping.
        Tween.Value(shown, 0, 1, 3, value => shown.Value = value).Ease(EaseType.SineInOut).Repeat(0, yoyo: true);
    }
}
