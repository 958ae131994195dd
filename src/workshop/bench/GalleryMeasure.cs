namespace TootleTown.Workshop.Measures;

/// <summary>The most memory that the gallery has on a walk through all of its pages. A graphics card that is played by software counts, too.</summary>
internal static class GalleryMeasure
{
    private const int FramesOnEachPage = 320;

    public static IEnumerable<Figure> Run()
    {
        Stage.Open(seed: 1);
        using var window = new BareWindow(720, 1280);
        Gallery.Register();
        (double most, string where) = (0, "");
        foreach (string page in Gallery.Names)
        {
            Stage.Scenes.Load(page);
            for (int i = 0; i < FramesOnEachPage; i++)
                window.Frame(1 / 60f);
            double memory = Environment.WorkingSet / 1e6;
            if (memory > most)
                (most, where) = (memory, page);
        }
        Stage.Close();
        yield return new Figure($"memory, most at '{where}'", most, "MB");
    }
}
