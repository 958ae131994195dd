/*
 * Puts sounds side by side in cells, up to three in a row, and saves them as one PNG. DrawCell
 * goes through its cell by columns of pixels, each standing for a slice of the recording: the
 * lowest and highest sample of the slice give the wave, and the spectrum around its middle gives
 * the colours below, by way of Heat. The marks for time and frequency come last, because the
 * columns would paint over them.
 */
using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Pictures of sounds: the wave above, below it the frequencies over time, deep ones at the bottom.</summary>
internal static class SoundDrawing
{
    private const int CellWidth = 460;
    private const int TitleHeight = 16;
    private const int WaveHeight = 60;
    private const int SpectrumHeight = 150;
    private const int CellHeight = TitleHeight + WaveHeight + SpectrumHeight + 6;
    private const double LowestTone = 60;
    private const double HighestTone = 18000;

    public static void Draw(string path, IReadOnlyList<(string Name, Recording Recording)> sounds)
    {
        // Five sounds make 3 columns and (5 + 2) / 3 = 2 rows. There must be at least one sound,
        // or this divides by zero.
        int columns = Math.Min(3, sounds.Count), rows = (sounds.Count + columns - 1) / columns;
        using var picture = new Picture(columns * CellWidth, rows * CellHeight);
        for (int i = 0; i < sounds.Count; i++)
            DrawCell(picture, i % columns * CellWidth, i / columns * CellHeight, sounds[i].Name, sounds[i].Recording);
        picture.Save(path);
    }

    private static void DrawCell(Picture picture, int left, int top, string name, Recording recording)
    {
        picture.Write($"{name}   {recording.Seconds:0.00} s   {Loudness.Of(recording):0.0} LUFS", left + 4, top + 12, 0xFFFFFF);
        top += TitleHeight;
        // Stretches the loudest sample of either side to the full height, so the wave shows the
        // shape of a sound and only the title tells its loudness.
        float scale = 1 / recording.Left.Concat(recording.Right).Max(Math.Abs);
        int width = CellWidth - 6;
        for (int x = 0; x < width; x++)
        {
            // The product is a long because 5,000,000 samples times 454 columns exceed an int. A
            // slice has at least one sample, as Min and Max fail on none.
            int start = (int)((long)recording.Length * x / width), end = Math.Max(start + 1, (int)((long)recording.Length * (x + 1) / width));
            float low = scale * recording.Left[start..end].Min(), high = scale * recording.Left[start..end].Max();
            int middle = top + WaveHeight / 2;
            // The wave is that of the left side alone. The added pixel keeps a line visible where
            // the slice is silent.
            picture.Fill(left + x, middle - (int)(high * WaveHeight / 2), left + x + 1, middle - (int)(low * WaveHeight / 2) + 1, 0x66CAFF);

            float[] power = Spectrum.At(recording, (start + end) / 2);
            for (int y = 0; y < SpectrumHeight; y++)
            {
                // Equal heights are equal ratios of frequency: the top is 18000 Hertz, and halfway
                // down it is 60 * sqrt(300), about 1039.
                double hertz = LowestTone * Math.Pow(HighestTone / LowestTone, 1 - (double)y / SpectrumHeight);
                double bin = hertz / Spectrum.BinWidth;
                // Stops one short of the end, since the next band is read as well. Blending the
                // two avoids steps at the bottom, where many pixels fall into one band.
                int at = Math.Min((int)bin, power.Length - 2);
                double value = power[at] + (power[at + 1] - power[at]) * Math.Min(1, bin - at);
                // Maps -95 dB to 0 and -20 dB to 1, so -57.5 dB gives 0.5. The tiny addend keeps
                // the logarithm finite when there is no power.
                double brightness = Math.Clamp((10 * Math.Log10(value + 1e-12) + 95) / 75, 0, 1);
                picture.Set(left + x, top + WaveHeight + y, Heat(brightness));
            }
        }

        // Second marks, or tenths for short sounds, and lines at 100, 1000 and 8000 Hertz.
        double mark = recording.Seconds > 4 ? 10 : recording.Seconds > 1.5 ? 0.5 : 0.1;
        for (double time = mark; time < recording.Seconds; time += mark)
            picture.Fill(left + (int)(time / recording.Seconds * width), top + WaveHeight - 4, left + (int)(time / recording.Seconds * width) + 1, top + WaveHeight, 0xFFE25A);
        foreach (double hertz in (double[])[100, 1000, 8000])
        {
            // The formula for the rows above, solved for the height: 1000 Hertz lands 76 pixels
            // below the top of the spectrum.
            int y = top + WaveHeight + (int)(SpectrumHeight * (1 - Math.Log(hertz / LowestTone) / Math.Log(HighestTone / LowestTone)));
            // Only every eighth pixel is set, so that the colours beneath remain readable.
            for (int x = 0; x < width; x += 8)
                picture.Set(left + x, y, 0xFFFFFF);
        }
    }

    /// <summary>
    /// Goes from black through purple to yellow as red, blue and green set in at different points:
    /// 0.5 gives about 153, 12 and 165 for red, green and blue.
    /// </summary>
    private static int Heat(double brightness)
    {
        int red = (int)(255 * Math.Clamp(brightness * 2.2 - 0.5, 0, 1));
        int green = (int)(255 * Math.Clamp(brightness * 2 - 0.95, 0, 1));
        int blue = (int)(255 * Math.Clamp(brightness < 0.45 ? brightness * 1.6 : 1.1 - brightness * 0.9, 0, 1));
        return red << 16 | green << 8 | blue;
    }
}
