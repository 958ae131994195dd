using System.ComponentModel;
using System.Diagnostics;

namespace TootleTown.Baking;

/// <summary>
/// Fetches the fonts that assets/fonts/fonts.tsv names, once for each version. Without npm the game writes with the system's.
/// </summary>
internal static class FontFetch
{
    /// <summary>How folders begin in which fonts arrive.</summary>
    private const string Draft = "fetch-";

    private static readonly string _folder = Path.Combine(Assets.Baked, "fonts");

    public static void Run()
    {
        // What is in a package @fontsource/FAMILY@VERSION lies in FAMILY@VERSION then.
        List<(string Package, string File)> fonts = Assets.Table(Fonts.Table).ConvertAll(row => (row.GetText("package"), row.GetText("file")));
        List<(string Package, string File)> missing = fonts.FindAll(font => !File.Exists(Home(font)));
        if (missing.Count > 0)
            Fetch(missing);
        fonts.ForEach(Unpack);
        Clean([.. fonts.Select(Home), .. fonts.Select(PathOf)]);
    }

    /// <summary>Where a font lies as it came.</summary>
    private static string Home((string Package, string File) font) => Path.Combine(_folder, Path.GetFileName(font.Package), font.File);

    /// <summary>Where the game finds it.</summary>
    private static string PathOf((string Package, string File) font) => Fonts.PathOf(font.Package, font.File);

    private static void Unpack((string Package, string File) font)
    {
        string path = PathOf(font);
        if (!File.Exists(Home(font)) || File.Exists(path))
            return;
        string draft = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(draft, Woff.Unpack(File.ReadAllBytes(Home(font))));
        Patiently.Move(draft, path);
    }

    private static void Fetch(List<(string Package, string File)> fonts)
    {
        string draft = Path.Combine(_folder, Draft + Environment.ProcessId);
        Directory.CreateDirectory(draft);
        CallNpm(draft, fonts.Select(font => font.Package).Distinct());
        foreach ((string Package, string File) font in fonts)
            TryTo(() => Take(font, Path.Combine(draft, "node_modules", font.Package[..font.Package.LastIndexOf('@')])));
        TryTo(() => Directory.Delete(draft, recursive: true));
        if (!fonts.TrueForAll(font => File.Exists(Home(font))))
            Console.WriteLine("warning: npm could not fetch the fonts: texts will be written with the system's");
    }

    /// <param name="source">The folder of the fetched package.</param>
    private static void Take((string Package, string File) font, string source)
    {
        string file = Path.Combine(source, "files", font.File);
        if (!File.Exists(file))
            return;
        string home = Home(font);
        Directory.CreateDirectory(Path.GetDirectoryName(home)!);
        File.Copy(Path.Combine(source, "LICENSE"), Path.Combine(Path.GetDirectoryName(home)!, "LICENSE"), overwrite: true);
        Patiently.Move(file, home);
    }

    /// <summary>Scanners may hold fresh files for a while. What fails for that is done by the next build.</summary>
    private static void TryTo(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }

    private static void CallNpm(string folder, IEnumerable<string> packages)
    {
        string[] options = ["install", "--prefix", folder, "--no-save", "--no-audit", "--no-fund", "--ignore-scripts", "--fetch-retries=1"];
        var call = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", [.. options, .. packages])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using Process npm = Process.Start(call)!;
            npm.ErrorDataReceived += static (_, _) => { };
            npm.BeginErrorReadLine();
            npm.StandardOutput.ReadToEnd();
            npm.WaitForExit();
        }
        catch (Win32Exception)
        {
            // There is no npm: what is missing is told afterwards.
        }
    }

    /// <summary>Removes fonts of other versions, and what earlier builds could not remove.</summary>
    private static void Clean(HashSet<string> needed)
    {
        if (!Directory.Exists(_folder))
            return;
        foreach (string draft in Directory.GetDirectories(_folder, Draft + "*"))
            if (Directory.GetCreationTimeUtc(draft) < DateTime.UtcNow.AddHours(-1))
                TryTo(() => Directory.Delete(draft, recursive: true));
        foreach (string file in Directory.GetFiles(_folder, "*.*", SearchOption.AllDirectories))
            if (Path.GetExtension(file) is ".woff" or ".ttf" && !needed.Contains(file) && !file.Contains(Draft))
                TryTo(() => File.Delete(file));
    }
}
