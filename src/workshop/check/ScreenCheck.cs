using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>
/// Opens every popup that there is, every screen of the album and every page of the gallery: whatever these ask of a table, a picture, a
/// sound or a clip has to be there.
/// </summary>
internal static class ScreenCheck
{
    /// <summary>Everything has come into view by then, and the first talks have begun.</summary>
    private const float Seconds = 4;

    public static IEnumerable<string> Run()
    {
        var proof = new Proof();
        foreach (string screen in Album.Screens.Concat(Gallery.Names.Select(static page => $"gallery:{page}")).Distinct())
            Open(screen, () => Shot.Show(screen), proof);
        foreach (Type popup in PoolFactory.Types)
            Open(popup.Name, () =>
            {
                GameStart.Load();
                PoolManager.Instance.GetInstance(popup);
            }, proof);
        return proof.Faults;
    }

    private static void Open(string screen, Action show, Proof proof)
    {
        Shot.Open(LanguageType.English, 1080, 1920);
        Stage.Log.Quiet = true;
        var told = new List<string>();
        Stage.Log.Written += line =>
        {
            if (line.StartsWith("error") || line.StartsWith("warning"))
                told.Add(line.Split('\n')[0]);
        };
        proof.Try(() =>
        {
            show();
            for (float time = 0; time < Seconds; time += Shot.Frame)
                Stage.Step(Shot.Frame);
        });
        // The same fault shows on many screens, and an error brings the way to it along.
        foreach (string line in told)
            if (!proof.Faults.Exists(fault => fault.StartsWith(line)))
                proof.Faults.Add($"{line} ({screen})");
    }
}
