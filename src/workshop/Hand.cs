/*
 * Turns the tap, hold, drag and type options of a call into timed acts and plays them back while a
 * caller steps through frames. The constructor reads the options into _acts and then sorts them
 * into _due. From then on MoveTo takes acts off the queue as their time comes, each of them once,
 * so its caller passes rising times.
 */
namespace TootleTown.Workshop;

/// <summary>A hand that plays what the options say, in pixels of the picture: it taps, holds, drags and types.</summary>
internal sealed class Hand
{
    public const string Usage = "[--tap X,Y@SECONDS]... [--hold X,Y@SECONDS]... [--drag X,Y>X,Y@SECONDS+DURATION]... [--type TEXT@SECONDS]...";

    private readonly List<(float Time, Action Act)> _acts = [];
    private readonly Queue<(float Time, Action Act)> _due;

    public Hand(Arguments arguments)
    {
        // A tap begins and ends at the same moment, so both acts are played in one call of MoveTo;
        // a hold has no end at all.
        foreach (string tap in arguments.All("tap"))
        {
            (Vector2 place, float time) = Touch(tap);
            Put(time, place, TouchPhase.Began);
            Put(time, place, TouchPhase.Ended);
        }
        foreach (string hold in arguments.All("hold"))
        {
            (Vector2 place, float time) = Touch(hold);
            Put(time, place, TouchPhase.Began);
        }
        foreach (string drag in arguments.All("drag"))
            Drag(drag);
        foreach (string typing in arguments.All("type"))
            Type(typing);
        // OrderBy keeps acts of equal time in the order they were added, so a tap's Began stays
        // before its Ended. The queue is a copy: acts added later would not reach it.
        _due = new(_acts.OrderBy(act => act.Time));
    }

    /// <summary>Does everything that is due by a moment.</summary>
    public void MoveTo(float time)
    {
        // Half a frame of tolerance plays an act in the frame nearest to its time, in spite of
        // rounding. An act at 0.5 waits at frame 29 (0.483 + 0.008) and is played at frame 30.
        while (_due.TryPeek(out (float Time, Action Act) next) && next.Time < time + Shot.Frame / 2)
            _due.Dequeue().Act();
    }

    private void Drag(string text)
    {
        string[] parts = text.Split(',', '>', '@', '+');
        if (parts.Length != 6)
            throw new UsageException($"'{text}' is no drag: write X,Y>X,Y@SECONDS+DURATION");
        float[] numbers = [.. parts.Select(Arguments.Number)];
        Vector2 from = new(numbers[0], numbers[1]);
        Vector2 to = new(numbers[2], numbers[3]);
        float time = numbers[4];
        float duration = numbers[5];
        Put(time, from, TouchPhase.Began);
        // The first move comes one frame after the start, and the end is put separately so that it
        // lands exactly on the goal. A duration of 0.04 gives moves at 0.017 and 0.033; one
        // shorter than a frame gives none, so zero is never divided by.
        for (float passed = Shot.Frame; passed < duration; passed += Shot.Frame)
            Put(time + passed, Vector2.Lerp(from, to, passed / duration), TouchPhase.Moved);
        Put(time + duration, to, TouchPhase.Ended);
    }

    private void Type(string text)
    {
        // The last @ parts text from time, so the text may hold others: 'a@b@2' types 'a@b' at 2
        // seconds.
        int end = text.LastIndexOf('@');
        if (end < 0)
            throw new UsageException($"'{text}' can't be typed: write TEXT@SECONDS");
        _acts.Add((Arguments.Number(text[(end + 1)..]), () => Stage.Input.ReportText(text[..end])));
    }

    /// <summary>
    /// Stage.Input and Stage.Screen are asked when the act is played, not when it is put: Shot.Run
    /// makes its hand before it opens the stage and sets the window's size.
    /// </summary>
    private void Put(float time, Vector2 place, TouchPhase phase) =>
        _acts.Add((time, () => Stage.Input.ReportTouch(0, Stage.Screen.FromWindow(place), phase)));

    private static (Vector2 Place, float Time) Touch(string text)
    {
        string[] parts = text.Split(',', '@');
        if (parts.Length != 3)
            throw new UsageException($"'{text}' is no touch: write X,Y@SECONDS");
        return (new Vector2(Arguments.Number(parts[0]), Arguments.Number(parts[1])), Arguments.Number(parts[2]));
    }
}
