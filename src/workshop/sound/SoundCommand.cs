/*
 * Carries out one task on the sounds of the book: a table of measurements, WAV files, or a
 * picture. Run reads the task, then the target, and Find takes all remaining arguments as names,
 * so the order of these calls decides what each argument means. Wrong input ends in a
 * UsageException; only measuring returns 1, when it has counted faults.
 */
using System.Diagnostics;
using TootleTown.Engine.Synthesis;

namespace TootleTown.Workshop.Sounds;

/// <summary>Measures, draws and writes sounds, for those who make them.</summary>
internal static class SoundCommand
{
    public const string Usage = "measure [SOUND...] | wav FOLDER [SOUND...] | draw OUT.png [SOUND...] | score OUT.png MUSIC";

    public static int Run(Arguments arguments)
    {
        string task = arguments.Need("what to do");
        // Measuring only prints, so it must not ask for a target: that would swallow the first
        // name.
        string target = task == "measure" ? "" : arguments.Need("where to put it");
        var book = new SoundBook(Assets.PathOf("sound"));
        SoundClip[] clips = Find(book, arguments);
        switch (task)
        {
            case "measure":
                return Measure(book, clips);
            case "wav":
                Directory.CreateDirectory(target);
                foreach (SoundClip clip in clips)
                    WavFile.Write(Path.Combine(target, TitleOf(clip) + ".wav"), book.Record(clip));
                return 0;
            case "draw":
                SoundDrawing.Draw(target, [.. clips.Select(clip => (TitleOf(clip), book.Record(clip)))]);
                return 0;
            case "score":
                // Takes the first score among the clips found and passes over the others; without
                // a name that is the first one in the book.
                SoundClip music = clips.FirstOrDefault(clip => clip.Line.IsScore) ?? throw new UsageException("there is no such music");
                ScoreDrawing.Draw(target, new Score(music.Text));
                return 0;
            default:
                throw new UsageException($"'{task}' is nothing that can be done with sounds");
        }
    }

    /// <summary>The sounds with one of the names, or with a part of their file's name; all sounds when there are no names.</summary>
    private static SoundClip[] Find(SoundBook book, Arguments arguments)
    {
        List<SoundClip> found = [];
        for (string? name = arguments.Next(); name != null; name = arguments.Next())
        {
            // One name may bring several clips, as a part of the file's name is enough. Upper and
            // lower case count as different.
            SoundClip[] clips = [.. book.Clips.Where(clip => clip.Name == name || clip.Line.File.Contains(name))];
            found.AddRange(clips.Length > 0 ? clips : throw new UsageException($"there is no sound '{name}'"));
        }
        // Two names can lead to the same clip, which is then kept once. Nothing found means that
        // no name was given, since a name without a match has thrown above.
        return found.Count > 0 ? [.. found.Distinct()] : [.. book.Clips];
    }

    /// <summary>Prints a line for each sound, and below it what is wrong.</summary>
    private static int Measure(SoundBook book, SoundClip[] clips)
    {
        int faults = 0;
        // Worked out once, before the loop, because every clip is compared with the same music.
        double[] music = SoundCheck.MusicOf(book);
        // The widths here include the units below: 7 for the centre is 4 for the number and 3 for
        // " Hz".
        Console.WriteLine($"{"sound",-26} {"LUFS",5} {"peak",5} {"centre",7} {">8 kHz",7} {"over music",10} {"heard",7} {"render",8}");
        foreach (SoundClip clip in clips)
        {
            (Recording recording, double milliseconds) = Time(() => book.Record(clip));
            var report = new SoundReport(recording, clip.Line, book.ClassOf(clip), music);
            Console.WriteLine($"{TitleOf(clip),-26} {report.Loudness,5:0.0} {report.Peak,5:0.00} {report.Centre,4:0} Hz {report.Harsh,4:0} dB {report.Rise,7:0} dB {report.Heard,5:0.00} s {milliseconds,5:0.0} ms");
            if (clip.Line.IsScore)
                Console.WriteLine($"  {new ScoreReport(new Score(clip.Text))}");
            // Faults of the text are added at the first step only, or a sound with several steps
            // would have them counted again for each.
            foreach (string fault in report.Problems.Concat(clip.Step == 0 ? SoundCheck.TextFaults(clip) : []))
            {
                Console.WriteLine($"  ! {fault}");
                faults++;
            }
        }
        Console.WriteLine($"{clips.Length} sounds, {faults} faults");
        return faults == 0 ? 0 : 1;
    }

    /// <summary>The quickest of a few renderings: the first one also compiles code, and other programs may be busy.</summary>
    private static (Recording Recording, double Milliseconds) Time(Func<Recording> render)
    {
        (Recording? recording, double best) = (null, double.PositiveInfinity);
        // Keeps the least time but the last recording: 9, 4 and 5 ms give 4. The loop always runs,
        // so the recording is set when it is returned.
        for (int i = 0; i < 3; i++)
        {
            long start = Stopwatch.GetTimestamp();
            recording = render();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return (recording!, best);
    }

    /// <summary>
    /// Steps count from 0 but are shown from 1, and the first has no number: step 2 ends in "-3".
    /// This also gives each step of a sound its own WAV file.
    /// </summary>
    private static string TitleOf(SoundClip clip) => clip.Step == 0 ? clip.FileName : $"{clip.FileName}-{clip.Step + 1}";
}
