using Brenvik;
using Tesmer;

namespace TootleTown.Workshop;

/// <summary>
/// Takes pictures of all that players see, on sheets to look through: menu, pages, levels, and each popup. What the gallery doesn't
/// open with something to show is opened by itself.
/// </summary>
internal static class Album
{
    public const string Usage = "FOLDER [--language German] [--size 360x640] [--only WORD] [--after SECONDS]";

    private const int Columns = 4, Rows = 2;

    /// <summary>Moving things have come to rest by then.</summary>
    private const float Rest = 3;

    private static readonly string[] _screens =
    [
        "game", "gallery:title", "menu:1", "menu:30", "menu:100", "page:Setting", "gallery:settings", "gallery:community", "page:ShopIAP", "page:Rush", "page:Live",
        "level:1", "level:9", "level:31", "level:62", "level:100", "rally:3", "adventure:3", "riddle:2", "puzzle:3", "won:12",
    ];

    /// <summary>Pages of the gallery whose buttons open popups.</summary>
    private static readonly string[] _popupPages = ["popups", "picture books", "rewards", "shop", "challenges", "season gifts"];

    private static readonly HashSet<Type> _seen = [];

    /// <summary>All screens, and all that the gallery's buttons open, by their names.</summary>
    public static IEnumerable<string> Screens => _screens.Concat(_popupPages.SelectMany(Shot.Doors));

    public static int Run(Arguments arguments)
    {
        string folder = arguments.Need("FOLDER");
        LanguageType language = Shot.Language(arguments);
        (int width, int height) = Shot.Size(arguments.Get("size", "360x640"));
        string only = arguments.Get("only", "");
        float after = arguments.Get("after", Rest);
        Directory.CreateDirectory(folder);
        using var display = new MemoryDisplay(width, height);
        int number = 0;
        Take(Screens);
        Take(PoolFactory.Types.Except(_seen).Select(static type => $"popup:{type.Name}"));
        return 0;

        void Take(IEnumerable<string> wanted)
        {
            foreach (string[] screens in wanted.Where(screen => screen.Contains(only)).Chunk(Columns * Rows))
            {
                using var sheet = new MemoryDisplay(width * Columns, height * Rows);
                for (int i = 0; i < screens.Length; i++)
                {
                    Shot.Take(screens[i], language, display, after);
                    sheet.Paste(display, width * (i % Columns), height * (i / Columns));
                    _seen.UnionWith(PoolFactory.Types.Where(static type => PoolManager.Instance.GetInstance(type, null, false) != null));
                }
                string path = System.IO.Path.Combine(folder, $"{language}-{width}x{height}-{++number:00}.png");
                sheet.Save(path);
                Console.WriteLine($"{path}: {string.Join(" | ", screens)}");
            }
        }
    }
}
