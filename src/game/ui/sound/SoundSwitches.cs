/*
 * Connects the sound and music switches of a view to the saved settings. A change is saved,
 * applied through SoundManager and shown by icon and caption; Bind also shows the saved state at
 * the start.
 */
using Brenvik;

namespace Tesmer;

/// <summary>The switches of sounds and music, wherever a table has the elements "sound switch", "music switch" and those beside them.</summary>
internal static class SoundSwitches
{
    private static readonly Color _offCaption = Color.Parse("#a9763f");

    public static void Bind(LayoutView view)
    {
        Bind(view, "sound", GamePrefs.SoundEnabled, static isOn => GamePrefs.SoundEnabled = isOn);
        Bind(view, "music", GamePrefs.MusicEnabled, static isOn => GamePrefs.MusicEnabled = isOn);
    }

    private static void Bind(LayoutView view, string what, bool isOn, Callback<bool> set)
    {
        StageObject subject = view[$"{what} switch"];
        subject.Add<SlidingSwitch>();
        var behaviour = subject.Add<ToggleBehaviour>();
        subject.Get<Toggle>()!.Changed += changed =>
        {
            set(changed);
            // Init reads both settings back from GamePrefs, so the new value must be saved first
            // or the old one would be applied again.
            SoundManager.Init();
            ShowIcon(changed);
        };
        behaviour.Show(isOn);
        ShowIcon(isOn);

        void ShowIcon(bool shown)
        {
            view.Image($"{what} icon").Sprite = Stage.Pictures.Get(shown ? $"ui/icon-{what}" : $"ui/icon-{what}-off");
            view.Label($"{what} caption").Color = shown ? UIFactory.Brown : _offCaption;
        }
    }
}
