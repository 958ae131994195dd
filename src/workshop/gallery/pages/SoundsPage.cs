/*
 * Lays out a scrolling list of sound buttons under the music panel. Build makes the window,
 * gathers the names of the sounds by class, and walks through _groups with a running height that
 * tells Place how far below the top each title and button goes. AddButton makes one button, whose
 * Play goes through the clips of that name or switches a looping one on and off. The list gets its
 * height after the last group, when it is known.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Every sound of the game as a button, grouped by how loud it is, and the music with its fades above them.</summary>
internal static class SoundsPage
{
    private const int Columns = 3;
    private const float Pitch = 332;
    private const float RowHeight = 122;
    private const float TitleHeight = 110;

    /// <summary>The classes of effects, what they are for, and how their buttons look.</summary>
    private static readonly (string Class, string Title, string Color, string Line)[] _groups =
    [
        ("touch", "Touches", "blue", "#1b2f86"),
        ("play", "On the board", "green", "#12602f"),
        ("reward", "Rewards", "orange", "#8a3206"),
        ("moment", "Great moments", "purple", "#3e1483"),
        ("bed", "On and on", "pink", "#8a1b58"),
    ];

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#4673f0");
        MusicPanel.Build(canvas);

        Image board = Easel.Image(canvas, "ui/page-board", 0, -230, 1060, 1400);
        var window = new StageObject("window", board.Transform);
        window.Rect.Stretch(22, 32, 22, 22);
        window.Add<Image>().Color = Color.Clear;
        window.Add<ClipRect>();
        var list = window.Add<ScrollView>();
        list.Content = new StageObject("sounds", window.Transform).Rect;
        (list.Content.AnchorMin, list.Content.AnchorMax, list.Content.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));

        // Clips may share a line, so the lines are made distinct first. A class without sounds
        // gives an empty sequence and no error; a class that _groups doesn't list gets no buttons.
        ILookup<string, string> names = new SoundBook(Assets.PathOf("sound")).Clips.Select(clip => clip.Line).Distinct().ToLookup(line => line.Class, line => line.Name);
        float height = 0;
        foreach ((string name, string title, string color, string line) in _groups)
        {
            Place(Easel.Text(list.Content.Transform, title, 0, 0, 900, 80, 52, outline: "#1b2f86").Rect, 0, height + TitleHeight / 2);
            height += TitleHeight;
            int count = 0;
            foreach (string sound in names[name].Distinct())
            {
                // The fifth sound has count 4: column 4 % 3 - 1 = 0 is the middle one, and row 4 /
                // 3 = 1 puts its centre 1.5 rows, or 183, below the title's strip.
                Place(AddButton(list.Content.Transform, sound, color, line), (count % Columns - 1) * Pitch, height + (count / Columns + 0.5f) * RowHeight);
                count++;
            }
            // Rounds up to whole rows: 7 sounds take (7 + 2) / 3 = 3 rows, no sounds take 0.
            height += (count + Columns - 1) / Columns * RowHeight;
        }
        list.Content.SizeDelta = new Vector2(0, height + 20);
        list.Content.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Puts something below the top of the list.</summary>
    private static void Place(UIRect rect, float x, float down)
    {
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 1);
        rect.AnchoredPosition = new Vector2(x, -down);
    }

    private static UIRect AddButton(Transform parent, string name, string color, string line)
    {
        IReadOnlyList<SoundClip> clips = Stage.Sound.FindList(name);
        int next = 0;
        // Play is handed over before the button exists, so the face is filled in afterwards; Play
        // reads it only when pressed.
        Image? face = null;
        Button button = Easel.Button(parent, clips.Count > 1 ? $"{name} 1-{clips.Count}" : name, 0, 0, Play, color, line, Pitch - 16);
        face = button.Object.Get<Image>();
        Label word = button.Object.GetInChildren<Label>()!;
        word.BestFit = true;
        word.MinSize = 18;
        word.Size = 38;
        word.Rect.Size = new Vector2(Pitch - 60, 70);
        return button.Rect;

        void Play()
        {
            // Each press takes the next clip and begins again after the last: with 3 clips 0, 1,
            // 2, 0.
            SoundClip clip = clips[next++ % clips.Count];
            if (!clip.Loops)
            {
                Stage.Sound.Play(clip);
                return;
            }
            SoundSource source = Stage.Sound.SourceOf(clip);
            if (source.Looping)
                source.Stop();
            else
                source.Play(loop: true);
            // Asked after the switch, so the button is yellow while the clip loops and has the
            // colour of its group again once it is stopped.
            face!.Sprite = Stage.Pictures.Get($"screen/button-{(source.Looping ? "yellow" : color)}");
        }
    }
}
