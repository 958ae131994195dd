using System.Text;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Journeys;

/// <summary>What can be seen and pressed right now.</summary>
internal static class Sight
{
    /// <summary>Pixels in which buttons count as standing in one row.</summary>
    private const float RowHeight = 40;

    /// <summary>Where a finger tries a button, in parts of its size from its middle: something may lie over a part of it.</summary>
    private static readonly Vector2[] _tries = [Vector2.Zero, new(-0.3f, 0), new(0.3f, 0), new(0, -0.3f), new(0, 0.3f), new(-0.4f, 0.4f), new(0.4f, -0.4f)];

    /// <summary>The popups that are open, the lowest first.</summary>
    public static List<PopupBehaviour> Popups
    {
        get
        {
            List<PopupBehaviour> popups = Collect<PopupBehaviour>();
            popups.RemoveAll(static popup => popup.PopupType == typeof(INonPopup) || !popup.Object.ActiveInTree || popup.Object.Get<PopupAnimation>() is not { IsOpen: true });
            return popups;
        }
    }

    /// <summary>The buttons that can be pressed: as people read, those on top first.</summary>
    public static List<PressableButton> Buttons
    {
        get
        {
            if (Camera.Main is not { } camera)
                return [];
            var hits = new HitTest();
            var buttons = new List<PressableButton>();
            foreach (Component component in Collect<Component>())
                if (component is IClickable && component.Running && component is not Control { Usable: false } && Find(component, camera, hits) is { } place)
                    buttons.Add(new PressableButton(component.Object, place));
            // Levels are tapped by their numbers.
            foreach (Button2D button in Collect<Button2D>())
                if (button is { Running: true, Interactable: true } && button.Object.Get<BaseLevelSaga>() == null && FindInWorld(button, camera, hits) is { } place)
                    buttons.Add(new PressableButton(button.Object, place));
            return [.. buttons.DistinctBy(static button => button.Object).OrderByDescending(static button => MathF.Round(button.Place.Y / RowHeight)).ThenBy(static button => button.Place.X)];
        }
    }

    /// <summary>What can be scrolled, the topmost first.</summary>
    public static List<ScrollView> Lists => [.. Collect<ScrollView>().Where(static list => list.Running && IsVisible(list) && PagesOf(list) > 0).Reverse()];

    /// <summary>The map whose levels can be tapped; none when a popup lies over it.</summary>
    public static ILevelMap? Map
    {
        get
        {
            if (Stage.Pointers.Locked || Collect<ILevelMap>() is not [.., Component { Running: true } map])
                return null;
            bool isFree = map.Transform.Rect != null
                ? Popups is [.., var top] && LiesOn(map, top)
                : Collect<PointerEvent2D>().TrueForAll(static pointer => pointer.IsFree)
                    && Collect<MainMenuPageHandler>().TrueForAll(static pages => pages.CurrentPage == MainPanelID.SelectLevel);
            return isFree ? map as ILevelMap : null;
        }
    }

    /// <summary>The texts that can be seen, in the order in which they lie on one another.</summary>
    public static List<IText> Texts =>
        Collect<IText>().FindAll(static text => text is Component { Running: true } shown && IsVisible(shown) && Plain(text).Length > 0);

    /// <summary>The field in which the player writes, or could write; none when there is none.</summary>
    public static TextField? Field
    {
        get
        {
            List<TextField> usable = Collect<TextField>().FindAll(static writable => writable.Usable);
            return usable.Find(static writable => writable.Focused) ?? usable.LastOrDefault();
        }
    }

    /// <summary>The Nth button that has this name or shows this text; of things that come in copies, those in a copy of this name.</summary>
    public static PressableButton? Find(string name, int number)
    {
        List<PressableButton> buttons = Buttons;
        List<PressableButton> found = buttons.FindAll(button => button.Matches(name));
        // What a popup was given as plain text knows nothing of other languages.
        if (found.Count == 0 && Translate(name) is { Count: > 0 } translations)
            found = buttons.FindAll(button => translations.Exists(button.Matches));
        if (found.Count == 0)
            found = buttons.FindAll(button => button.IsIn(name));
        // A lesson takes the click for the button at which it points.
        if (found.Count == 0 && buttons.Find(static button => button.Matches("pointed place")) is { } pointed)
            found = [.. Collect<MarkingStepTutorial>().Where(static step => step.IsPointedAt)
                .SelectMany(static step => new[] { step.Object, step.Button?.Object ?? step.Object })
                .Select(subject => pointed with { Object = subject }).Where(button => button.Matches(name))];
        // A popup that leaves others in reach is meant before them.
        List<PopupBehaviour> popups = Popups;
        return found.OrderByDescending(button => popups.IndexOf(button.Object.GetInParents<PopupBehaviour>()!)).ElementAtOrDefault(number - 1);
    }

    /// <summary>An English text of the interface in the player's language: there may be several.</summary>
    private static List<string> Translate(string english) =>
        TextManager.CurrentLanguage == LanguageType.English
            ? []
            : [.. Enum.GetValues<TextID>()
                .Where(id => Plain(TextManager.GetText(id, LanguageType.English)).Equals(english, StringComparison.OrdinalIgnoreCase))
                .Select(static id => Plain(TextManager.GetText(id)))];

    /// <summary>In how many steps the whole of a list is seen; 0 for one that shows everything.</summary>
    public static int PagesOf(ScrollView list)
    {
        Vector2 hidden = list.Content.Size - list.Rect.Size;
        float part = MathF.Max(list.Horizontal ? hidden.X / list.Rect.Width : 0, list.Vertical ? hidden.Y / list.Rect.Height : 0);
        return Math.Max((int)MathF.Ceiling(part * 1.5f), 0);
    }

    /// <summary>What a player reads there, in one line.</summary>
    public static string Plain(IText text) => Plain(text.Text, text.Rich);

    /// <summary>A text without tags and line breaks.</summary>
    /// <param name="isRich">Whether it has tags; names have none, whatever they look like.</param>
    public static string Plain(string text, bool isRich = true)
    {
        var styled = new StyledText();
        styled.Read(text, isRich, capitals: false);
        var plain = new StringBuilder();
        foreach (char letter in styled.Letters)
            plain.Append(letter == StyledText.Picture ? "" : letter == '\n' ? " " : letter.ToString());
        return plain.ToString().Trim();
    }

    /// <summary>All running things of a kind, the lowest canvas of the scene first.</summary>
    public static List<T> Collect<T>() where T : class
    {
        var found = new List<T>();
        foreach (Scene scene in new[] { Stage.Scenes.Active, Stage.Scenes.Lasting })
            foreach (StageObject root in scene.Roots.OrderBy(static root => root.Get<Canvas>()?.SortingOrder ?? int.MinValue))
                if (root.ActiveSelf)
                    root.CollectInChildren(found);
        return found;
    }

    /// <summary>Where a finger reaches a button of the interface; none when it is covered or out of sight.</summary>
    private static Vector2? Find(Component button, Camera camera, HitTest hits)
    {
        if (button.Transform.Rect is not { } rect)
            return null;
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetWorldCorners(corners);
        (Vector2 low, Vector2 high) = (camera.WorldToScreen(corners[0]), camera.WorldToScreen(corners[2]));
        foreach (Vector2 part in _tries)
        {
            Vector2 place = (low + high) / 2 + part * (high - low);
            if (IsOnScreen(place) && Listeners.Above<IClickable>(hits.Find(place)) == button.Object)
                return place;
        }
        return null;
    }

    private static Vector2? FindInWorld(Button2D button, Camera camera, HitTest hits)
    {
        if (button.Object.GetInChildren<PointerArea2D>() is not { } area)
            return null;
        Vector2 middle = area.Bounds.Center;
        Vector2 place = camera.WorldToScreen(middle);
        return IsOnScreen(place) && hits.Find(place)?.Get<Graphic>() is null or { SharesPointer: true } && PointerArea2D.Find(middle) == area.Object ? place : null;
    }

    private static bool LiesOn(Component thing, PopupBehaviour popup)
    {
        Transform? place = thing.Transform;
        while (place != null && place != popup.Transform)
            place = place.Parent;
        return place != null;
    }

    private static bool IsOnScreen(Vector2 place) => place.X >= 0 && place.Y >= 0 && place.X < Stage.Screen.Width && place.Y < Stage.Screen.Height;

    private static bool IsVisible(Component shown)
    {
        Vector3 middle = shown.Transform.Position;
        if (Camera.Main is not { } camera || !IsOnScreen(camera.WorldToScreen(new Vector2(middle.X, middle.Y))))
            return false;
        for (Transform? place = shown.Transform; place != null; place = place.Parent)
            if (place.Object.Get<CanvasGroup>() is { Running: true, Alpha: 0 } || place.LocalScale.X == 0)
                return false;
        return true;
    }
}
