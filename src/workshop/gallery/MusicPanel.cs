/*
 * Build lays a row of clip buttons, three fade buttons, two mute switches and a volume bar on one
 * board, and hangs the component on that board. Clicks act straight on Stage.Sound and change no
 * display of the music. OnFrame reads the volume and the playing clip anew in each frame, so the
 * bar and the yellow button also follow a fade under way or a change made elsewhere.
 */
namespace TootleTown.Workshop.Pages;

/// <summary>Chooses the music, fades it, and shows its volume.</summary>
internal sealed class MusicPanel : Component
{
    private static readonly (string Clip, string Word)[] _music =
        [("MainMenuBGM", "menu"), ("MainGameBGM", "level"), ("MainGameChallengeBGM", "challenge"), ("Spin_BGM", "wheel")];

    private readonly List<(SoundClip Clip, Image Face)> _pieces = [];
    private Slider _volume = null!;

    public static void Build(Transform canvas)
    {
        Image board = Easel.Image(canvas, "ui/middle-board", 0, 710, 1060, 440);
        var panel = board.Object.Add<MusicPanel>();
        for (int i = 0; i < _music.Length; i++)
        {
            SoundClip clip = Stage.Sound.Find(_music[i].Clip)!;
            // Taking 1.5 from i centres four buttons, at x -369, -123, 123 and 369. Another number
            // of clips needs another offset, or the row leans to one side.
            Button button = Easel.Button(board.Transform, _music[i].Word, (i - 1.5f) * 246, 125, () => Stage.Sound.Music.ChangeTo(clip), "blue", "#1b2f86", 236);
            button.Object.GetInChildren<Label>()!.BestFit = true;
            panel._pieces.Add((clip, button.Object.Get<Image>()!));
        }
        float[] volumes = [0, 0.2f, 1];
        for (int i = 0; i < volumes.Length; i++)
        {
            // Copied inside the loop so that each click handler keeps its own volume: i is shared
            // by the handlers and stands at 3 by the time of a click.
            float volume = volumes[i];
            Easel.Button(board.Transform, $"to {volume}", -369 + i * 200, -5, () => Stage.Sound.Music.FadeTo(volume), "green", "#12602f", 190);
        }
        AddSwitch(board.Transform, "sound", 248, muted => Stage.Sound.Muted = muted);
        AddSwitch(board.Transform, "music", 410, muted => Stage.Sound.Music.Muted = muted);

        Image track = Easel.Image(board.Transform, "ui/progress-track", 0, -130, 960, 60);
        panel._volume = track.Object.Add<Slider>();
        panel._volume.Fill = Easel.Image(track.Transform, "ui/progress-fill-yellow", 0, 0, 944, 44);
    }

    protected override void OnFrame()
    {
        Music music = Stage.Sound.Music;
        _volume.Value = music.Volume;
        foreach ((SoundClip clip, Image face) in _pieces)
            face.Sprite = Stage.Pictures.Get(clip == music.Clip && music.Playing ? "screen/button-yellow" : "screen/button-blue");
    }

    private static void AddSwitch(Transform parent, string what, float x, Action<bool> mute)
    {
        bool muted = false;
        Image icon = Easel.Image(parent, $"ui/icon-{what}", x, -5, 110, 110);
        icon.Mode = SpriteMode.Simple;
        icon.Object.Add<Button>().Clicked += () =>
        {
            muted = !muted;
            mute(muted);
            icon.Sprite = Stage.Pictures.Get($"ui/icon-{what}{(muted ? "-off" : "")}");
        };
    }
}
