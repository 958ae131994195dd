/*
 * Keeps a table of named pages, each with the method that builds it, and offers them in two ways.
 * Run opens a window, registers each page as a scene under its name and loads the first one by
 * that name. Show builds a page directly, without registering or loading a scene. Both look names
 * up through Find, so an unknown one ends in the same UsageException.
 */
using TootleTown.Workshop.Pages;

namespace TootleTown.Workshop;

/// <summary>Shows what the engine and the kits can do, a page for each ability: our visual tests.</summary>
internal static class Gallery
{
    /// <summary>Each page and the method that builds it on an empty stage.</summary>
    private static readonly (string Name, Action Build)[] _pages =
    [
        ("sprites", SpritesPage.Build),
        ("looks", LooksPage.Build),
        ("masks", MasksPage.Build),
        ("meshes", MeshesPage.Build),
        ("sorting", SortingPage.Build),
        ("text", TextPage.Build),
        ("buttons", ButtonsPage.Build),
        ("scrolling", ScrollingPage.Build),
        ("fields", FieldsPage.Build),
        ("sounds", SoundsPage.Build),
        ("layout", LayoutPage.Build),
        ("layouts", LayoutsPage.Build),
        ("popups", PopupsPage.Build),
        ("picture books", PictureBooksPage.Build),
        ("season gifts", SeasonGiftsPage.Build),
        ("kit", KitPage.Build),
        ("menu", MenuPage.Build),
        ("settings", SettingsPage.Build),
        ("community", SettingsPage.BuildCommunity),
        ("movements", MovementsPage.Build),
        ("pictures", PicturesPage.Build),
        ("particles", ParticlesPage.Build),
        ("curves", CurvesPage.Build),
        ("clips", ClipsPage.Build),
        ("characters", CharactersPage.Build),
        ("counters", CountersPage.Build),
        ("languages", LanguagesPage.Build),
        ("gifts", GiftsPage.Build),
        ("rewards", RewardsPage.Build),
        ("shop", ShopPage.Build),
        ("challenges", ChallengesPage.Build),
        ("sets", SetsPage.Build),
        ("tweens", TweensPage.Build),
        ("board", BoardPage.Build),
        ("lanes", BoardPage.BuildLanes),
        ("puzzle", static () => Shot.Show("puzzle:1")),
        ("panels", PanelsPage.Build),
        ("demos", DemosPage.Build),
        ("halloween", SeasonsPage.BuildHalloween),
        ("christmas", SeasonsPage.BuildChristmas),
        ("title", Tesmer.TitleScene.Build),
        ("flipbooks", FlipBooksPage.Build),
        ("scenes", ScenesPage.Build),
        ("actions", ActionsPage.Build),
        ("appearance", AppearancePage.Build),
        ("frames", FramesPage.Build),
        ("digits", DigitsPage.Build),
        ("effects", EffectsPage.Build),
    ];

    public static IEnumerable<string> Names => _pages.Select(page => page.Name);

    public static int Run(Arguments arguments)
    {
        // Without a plain word the table's first entry opens, "sprites", so the order of the table
        // matters here.
        string first = arguments.Next() ?? _pages[0].Name;
        // Set before the window opens, so it is in place when a page is built; without --level it
        // is empty.
        BoardPage.LevelFile = arguments.Get("level", "");
        // Only the check counts and the builder is dropped: a mistyped name throws here, before a
        // window opens.
        Find(first);
        return GameWindow.Run("Gallery", null, null, () =>
        {
            // Gets the names in table order, the same ones under which Register files the scenes.
            new StageObject("page turner", Stage.Scenes.Lasting).Add<PageTurner>(turner => turner.Pages = Array.ConvertAll(_pages, page => page.Name));
            // Has to come before Load, which asks for a scene by its name.
            Register();
            Stage.Scenes.Load(first);
        });
    }

    /// <summary>Makes every page a scene of its own.</summary>
    public static void Register()
    {
        // Only hands the builders over; none of them is called here.
        foreach ((string name, Action build) in _pages)
            Stage.Scenes.Register(name, build);
    }

    /// <summary>Builds a page.</summary>
    public static void Show(string name) => Find(name)();

    /// <summary>
    /// Names must match exactly, case and spaces included, as in "picture books". With no match
    /// FirstOrDefault gives an empty tuple whose Build is null, and that leads to the exception
    /// listing the known names.
    /// </summary>
    private static Action Find(string name) =>
        _pages.FirstOrDefault(page => page.Name == name).Build
        ?? throw new UsageException($"there is no page '{name}': {string.Join(", ", _pages.Select(page => page.Name))}");
}
