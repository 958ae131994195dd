using System.Globalization;
using System.Text;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Journeys;

// What a player does and sees.
internal sealed partial class Journey
{
    /// <summary>Seconds in which a button may still come, and how often the player looks.</summary>
    private const float Patience = 4, PatienceStep = 0.25f;

    /// <summary>More people never talk before a level.</summary>
    private const int MostTalks = 20;

    private void Press(string name, int number)
    {
        if (!RefuseUnless(IsRunning()))
            return;
        if (Find(name, number) is not { } button)
        {
            Refuse(Stage.Pointers.Locked ? "nothing can be pressed now" : $"there is no button '{name}'{(number > 1 ? $" {number}" : "")} to press");
            return;
        }
        Finger.Press(button.Place, () => Step());
    }

    /// <summary>
    /// Looks for a button as a player does: while nothing can be pressed they wait, some buttons come late, when a popup has said everything else,
    /// and some stand further down a list.
    /// </summary>
    private PressableButton? Find(string name, int number)
    {
        for (float waited = 0, held = 0; waited < Patience && held < Longest && _witness != null; Pass(PatienceStep))
        {
            if (Look() is { } button)
                return button;
            if (Stage.Pointers.Locked)
                held += PatienceStep;
            else
                waited += PatienceStep;
        }
        foreach (ScrollView list in Sight.Lists)
        {
            (Vector2 start, int pages) = (list.NormalizedPosition, Sight.PagesOf(list));
            for (int page = 0; page <= pages && _witness != null; page++)
            {
                float way = (float)page / pages;
                list.NormalizedPosition = new Vector2(list.Horizontal ? way : start.X, list.Vertical ? 1 - way : start.Y);
                Step();
                Step();
                if (Look() is { } button)
                    return button;
            }
            if (list.Exists())
                list.NormalizedPosition = start;
        }
        return null;

        // Some names end in a number themselves.
        PressableButton? Look() => Stage.Pointers.Locked ? null : Sight.Find(name, number) ?? Sight.Find($"{name} {number}", 1);
    }

    private void Type(string text)
    {
        if (!RefuseUnless(IsRunning(), Sight.Field == null ? "there is no text field in view" : null))
            return;
        // The whole text is marked: what is typed takes its place, a letter after the other. So the same text counts as written anew.
        Sight.Field!.Focus();
        foreach (Rune letter in text.EnumerateRunes())
            Stage.Input.ReportText(letter.ToString());
        Step();
    }

    private void PressBack() => Finger.Press(Key.Escape, () => Step());

    private void EndLevel(Action<IPlayedLevel> end)
    {
        // Who wants to end a level wants no talk before it.
        for (int talks = 0; talks < MostTalks && FindLevel() is { AwaitsPlayer: false } && IsTalking(); talks++)
        {
            PressBack();
            Settle();
        }
        IPlayedLevel? level = FindLevel();
        if (RefuseUnless(IsRunning(), level == null ? "there is no level in view" : level.AwaitsPlayer ? null : "the level doesn't wait for a move"))
            end(level!);

        static bool IsTalking() => TutorialPopup.Showing || Sight.Popups.Exists(static popup => popup.PopupType == typeof(IDialogue));

        IPlayedLevel? FindLevel() => _witness == null ? null : Sight.Collect<IPlayedLevel>().LastOrDefault();
    }

    private void Wait(string seconds)
    {
        if (!float.TryParse(seconds, CultureInfo.InvariantCulture, out float left) || left < 0)
            throw new JourneyException($"'{seconds}' is no time in seconds");
        if (_witness == null)
            _date = _date.AddSeconds(left);
        Pass(left);
    }

    private void Show()
    {
        string scene = Stage.Scenes.Active.Name;
        output.Write(_witness!.Page == MainPanelID.Non ? $"at {scene}\n" : $"at {scene} {_witness.Page}\n");
        List<PopupBehaviour> popups = Sight.Popups;
        List<PressableButton> buttons = Sight.Buttons;
        List<IText> texts = Sight.Texts;
        // The other pages lie over the map, through which nothing can be read.
        if (_witness.Page is not (MainPanelID.Non or MainPanelID.SelectLevel))
            texts.RemoveAll(static text => ((Component)text).Transform.Rect == null);
        ShowPart(null);
        foreach (PopupBehaviour popup in popups)
        {
            output.Write($"popup {popup.PopupType.Name}\n");
            ShowPart(popup);
        }

        // What lies on no popup belongs to the scene.
        void ShowPart(PopupBehaviour? popup)
        {
            foreach (IText text in texts)
                if (PopupOf(((Component)text).Object) == popup)
                    output.Write($"  {Sight.Plain(text)}\n");
            foreach (PressableButton button in buttons)
                if (PopupOf(button.Object) == popup)
                    output.Write($"  [{button.Name}]\n");
        }

        PopupBehaviour? PopupOf(StageObject subject) => popups.Find(popup => popup == subject.GetInParents<PopupBehaviour>());
    }
}
