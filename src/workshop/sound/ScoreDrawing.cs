/*
 * Draws the notes of a score as bars on a grid, time to the right and pitch upwards, and saves
 * them as a PNG. Draw sizes the picture by the number of bars and lays the grid of all rows first,
 * so that the notes cover it. Then it goes through the parts, painting the notes of each and
 * writing its name at the bottom in the same colour.
 */
using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>A picture of a score: eight bars a row, high notes above, a colour for each part. Drums are left out.</summary>
internal static class ScoreDrawing
{
    private const int BarsPerRow = 8;
    private const int BeatWidth = 24;
    private const int NoteHeight = 5;
    private const int Lowest = 40;
    private const int Highest = 96;
    /// <summary>
    /// 56 pitches of 5 pixels and 16 more make 296; in the last row the names of the parts stand in
    /// those 16.
    /// </summary>
    private const int RowHeight = (Highest - Lowest) * NoteHeight + 16;
    private static readonly int[] _colours = [0xFF7266, 0x66CAFF, 0xFFE25A, 0x97E65C, 0xAB6BF4, 0xFFA94A, 0xFF9CCB, 0x2FD8D0, 0xC2C9DB];

    public static void Draw(string path, Score score)
    {
        // Rounds up, so that a row begun is a row drawn: 17 bars need (17 + 7) / 8 = 3 rows.
        int beatsPerRow = BarsPerRow * score.BeatsPerBar, rows = (score.Bars + BarsPerRow - 1) / BarsPerRow;
        using var picture = new Picture(beatsPerRow * BeatWidth + 1, rows * RowHeight);
        for (int row = 0; row < rows; row++)
            DrawGrid(picture, row * RowHeight, beatsPerRow, score.BeatsPerBar);

        string[] parts = [.. score.Tones.Where(tone => tone.Pitch != null).Select(tone => tone.Part).Distinct()];
        for (int part = 0, left = 4; part < parts.Length; part++)
        {
            int colour = _colours[part % _colours.Length];
            foreach (Tone tone in score.Tones.Where(tone => tone.Part == parts[part]))
            {
                // The 0.001 keeps a beat that rounding left a little low in its own row: with 32
                // beats a row, 31.9999 still goes to row 1, at x = 0.
                int row = (int)((tone.Beat + 0.001) / beatsPerRow), x = (int)((tone.Beat - row * beatsPerRow) * BeatWidth);
                int y = row * RowHeight + (Highest - tone.Pitch!.Value) * NoteHeight;
                // A note of one beat paints 22 of its 24 pixels, so that equal notes in succession
                // stay apart; the shortest still get 2.
                picture.Fill(x + 1, y, x + Math.Max(3, (int)(tone.Beats * BeatWidth) - 1), y + NoteHeight, colour);
            }

            left += picture.Write(parts[part], left, picture.Height - 4, colour) + 10;
        }

        picture.Save(path);
    }

    /// <summary>A line for each beat, and one across at every F.</summary>
    private static void DrawGrid(Picture picture, int top, int beats, int beatsPerBar)
    {
        int bottom = top + (Highest - Lowest) * NoteHeight;
        // Runs one past the last beat to close the grid on the right; the picture is a pixel wider
        // for this line.
        for (int beat = 0; beat <= beats; beat++)
            picture.Fill(beat * BeatWidth, top, beat * BeatWidth + 1, bottom, beat % beatsPerBar == 0 ? 0x666688 : 0x2A2A3A);
        for (int pitch = Lowest; pitch < Highest; pitch++)
        {
            if (pitch % 12 == 5)
                picture.Fill(0, top + (Highest - pitch) * NoteHeight, picture.Width, top + (Highest - pitch) * NoteHeight + 1, 0x444466);
        }
    }
}
