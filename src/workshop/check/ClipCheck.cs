/*
 * Compares the clips of the animators with a table of what the game expects, and reports
 * differences to the proof. Run first matches the names of files and clips, then CheckOne tests a
 * clip against its word in the table, and CheckObjects builds the toys to see that the moved
 * objects exist. Only while the proof holds no faults do CheckVanishing, CheckHand and
 * CheckLandings follow, which look up clips by name and measure single curves at the moments when
 * the game acts. CurveCheck calls Run with file names as keys, without folder and ending.
 */
using System.Globalization;
using TootleTown.Workshop.Pages;
using static TootleTown.Engine.MotionProperty;

namespace TootleTown.Workshop.Checks;

/// <summary>What the game relies on in the clips of its animators.</summary>
internal static class ClipCheck
{
    /// <summary>
    /// The clips that the game asks for. Behind the colon the longest time that it gives them, behind the exclamation mark
    /// the event that it waits for and the latest time of it; the star marks those that loop.
    /// </summary>
    private static readonly Dictionary<string, string> _wanted = new()
    {
        ["car"] = "Normal Idle1 Idle2 Hint* Ready* Wrong:.667 Matching:.9 Deploy Appear Stop:.2 StopVertical:.2 Stop2:.2 Stop2Vertical:.2",
        ["street-light"] = "On:.5 Off:.5 OnIdle:1.95 OffIdle:1.75 Removed:.5",
        ["traffic-light"] = "On:1.3 Off:1.3 OnIdle:1.833 OffIdle:1.833 Removed:.5",
        ["bollard"] = "On:0 Off:0 ToggleOn:.5 ToggleOff:.2",
        ["flowerpot"] = "Reset Hit1:.5",
        ["helicopter"] = "Fly* Land:1.6",
        ["spaceship"] = "Fly* Land!SpaceshipLanded@1.25 Land2!SpaceshipLanded@1.25",
        ["hand"] = "TouchHint TouchHint2 TouchHintLoop* Hold:.667 Release:.667",
        ["page-message"] = "PlayConversationBox",
        ["target"] = "Reset Hit1:.5 Hit2:.5 Hit3:.5 Collect:.3 Highlight:.4",
        ["toggle"] = "Reset On:.5 Off:.4 Highlight:.4",
        ["ice-shooter"] = "IceMake_Horizontal_1:.3 IceMake_Horizontal_2* IceMake_Horizontal_3:.5 IceMake_Horizontal_4:.3 "
            + "IceMake_Vertical_1:.3 IceMake_Vertical_2* IceMake_Vertical_3:.5 IceMake_Vertical_4:.3",
        ["cutscene"] = "RainbowBus:1!CutsceneBoosterFinished@1 TowTruck:1!CutsceneBoosterFinished@1 PoliceCar:1!CutsceneBoosterFinished@1",
        ["gift"] = "drop wait* touch idle unlock earning",
        ["character"] = "Normal* Happy* Sad* Win* police-officer-happy* mechanic-happy* villain-normal* villain-happy* villain-win* pilot-happy*",
    };

    /// <summary>Their things stand on the board, and must not sink into it.</summary>
    private static readonly string[] _onBoard =
        ["car", "street-light", "traffic-light", "bollard", "flowerpot", "helicopter", "spaceship", "target", "toggle", "ice-shooter"];

    public static void Run(Dictionary<string, ClipSet> files, Proof proof)
    {
        proof.Same(files.Keys, _wanted.Keys, "clips");
        foreach ((string file, string clips) in _wanted)
        {
            if (!files.TryGetValue(file, out ClipSet? set))
                continue;
            string[] words = clips.Split(' ');
            proof.Same(set.All.Select(clip => clip.Name), words.Select(word => word.Split(':', '!', '*')[0]), file);
            foreach (string word in words)
                if (set.Find(word.Split(':', '!', '*')[0]) is { } clip)
                    CheckOne(clip, word, file, proof);
        }
        foreach (string toy in ClipToys.Names.Where(files.ContainsKey))
            CheckObjects(toy, proof);
        // The checks below take files, clips and events without asking whether they are there, so
        // after a fault above they could throw. Faults that the proof already held on entry count
        // too, which is why CurveCheck hands over a fresh one.
        if (proof.Faults.Count > 0)
            return;
        CheckVanishing(files, proof);
        CheckHand(files["hand"], proof);
        CheckLandings(files, proof);
    }

    /// <summary>What a clip moves must be there: whatever isn't stands still without a word.</summary>
    private static void CheckObjects(string file, Proof proof)
    {
        Animator animator = ClipToys.Build(file, new StageObject(file).Transform);
        foreach (string path in animator.Clips.Places.Select(place => place.Path).Distinct())
            proof.Holds(animator.Transform.Find(path) != null, $"{file}: {path} is none of the objects that it can move");
    }

    private static void CheckOne(Clip clip, string wanted, string file, Proof proof)
    {
        // The file's name and a colon come first because CurveCheck cuts a fault there to find the
        // file; it then looks for the line by capitalised words, such as the clip's name.
        string name = $"{file}: {clip.Name}";
        // "RainbowBus:1!CutsceneBoosterFinished@1" gives the limit "RainbowBus", "1" and, further
        // down, told as "CutsceneBoosterFinished", "1". Without a colon the limit has a single
        // entry, and any length passes.
        string[] parts = wanted.Split('!');
        string[] limit = parts[0].Split(':');
        proof.Holds(limit.Length == 1 || clip.Length <= Number(limit[1]) + 1e-5f, $"{name} lasts {clip.Length}, at most {limit[^1]}");
        proof.Holds(clip.Loop == wanted.Contains('*'), $"{name}: {(clip.Loop ? "loops" : "does not loop")}");
        proof.Holds(clip.Tracks.All(track => track.Path != "."), $"{name}: the object with the animator belongs to the game");
        // Only the values at both ends are compared, so a change of speed at the seam passes.
        proof.Holds(!clip.Loop || clip.Tracks.All(track => Motions.Near(track.Curve.FirstValue, track.Curve.LastValue)), $"{name}: the loop does not close");
        proof.Holds(clip.Then == null || clip.Tracks.All(track => Motions.Near(track.Curve.LastValue, track.Property.Neutral())),
            $"{name} does not end at rest, but another clip follows");
        // Down to 0.03 units below the ground is let through. A clip without a height track
        // passes, since All holds for an empty list.
        proof.Holds(!_onBoard.Contains(file) || clip.Tracks.Of(LocalPositionY).All(curve => curve.Values().Min() > -0.03f), $"{name} sinks into the ground");

        string[] told = parts.Length > 1 ? parts[1].Split('@') : [];
        // Take(1) keeps the name and drops the time. For a word without an exclamation mark it is
        // empty, so the clip must have no events.
        proof.Same(clip.Events.Select(told => told.Name), told.Take(1), $"{name}, events");
        foreach (ClipEvent report in clip.Events)
            proof.Holds(told.Length < 2 || (report.Time > 0 && report.Time <= Number(told[1])), $"{name}: {report.Name} comes at {report.Time}, at most {told[^1]}");
    }

    /// <summary>What is taken away must be out of sight just before.</summary>
    private static void CheckVanishing(Dictionary<string, ClipSet> files, Proof proof)
    {
        Clip matching = files["car"].Find("Matching")!;
        Curve size = matching.Tracks.At("Body", LocalScaleX);
        // The table would let the clip last exactly 0.9, or be far shorter. Here it must lie
        // strictly between 0.2 and 0.9, with the body still scaled above 1 at 0.2.
        proof.Holds(matching.Length is > 0.2f and < 0.9f && size.Evaluate(0.2f) > 1,
            "car: a matched car must be there at 0.2, when its stars burst, and gone before the board goes on at 0.9");
        // This is measured from the end of the size curve, not of the clip: a curve of 0.5 is read
        // at 0.48, and must be within 0.01 of zero there.
        proof.Holds(Motions.Near(size.Evaluate(size.Length - 0.02f), 0, 0.01f), "car: a matched car is still in sight a frame before it is taken away");
        foreach (string light in (string[])["street-light", "traffic-light"])
            proof.Holds(files[light].Find("Removed")!.Tracks.Of(LocalScaleX).All(curve => Motions.Near(curve.Evaluate(0.49f), 0, 0.01f)),
                $"{light}: still in sight when it is removed");
        foreach (string name in (string[])["Idle1", "Idle2"])
            proof.Holds(files["car"].Find(name)!.Length > 0, $"car: {name} has no length, but the game counts it");
    }

    /// <summary>The game presses while the fingertip rests on the point.</summary>
    private static void CheckHand(ClipSet hand, Proof proof)
    {
        const float Pressed = 0.075f;
        // The size is read on the Hand, or on the Ring for TouchHint2, but the position is that of
        // the Hand for all three. TouchHint, for example, is looked at from 0.5 to 0.575.
        foreach ((string name, float press, string path) in ((string, float, string)[])[("TouchHint", 0.5f, "Hand"), ("TouchHintLoop", 0.5f, "Hand"), ("TouchHint2", 1 / 3f, "Ring")])
        {
            IReadOnlyList<MotionTrack> tracks = hand.Find(name)!.Tracks;
            float[] size = tracks.At(path, LocalScaleX).Values(press, press + Pressed);
            bool onPoint = tracks.At("Hand", LocalPositionX).Values(press, press + Pressed).All(x => Motions.Near(x, 0, 0.01f));
            proof.Holds(size.Max() - size.Min() < 0.2f && size.Max() < 0.95f && onPoint, $"hand: {name} does not press from {press:0.###} for {Pressed}");
        }
        proof.Holds(Motions.Near(hand.Find("TouchHintLoop")!.Length, hand.Find("TouchHint")!.Length + 0.175f, 0.015f),
            "hand: a round of TouchHintLoop is not as long as a press of the game");
        foreach (string name in (string[])["Hold", "Release"])
            proof.Holds(Motions.Near(hand.Find(name)!.Length, 0.667f), $"hand: {name} does not last 0.667");
    }

    private static void CheckLandings(Dictionary<string, ClipSet> files, Proof proof)
    {
        foreach (string name in (string[])["Land", "Land2"])
        {
            Clip clip = files["spaceship"].Find(name)!;
            Curve height = clip.Tracks.At("All/SpaceshipAll/Ship", LocalPositionY);
            // Events[0] is there because CheckOne has compared the events and Run stops after a
            // fault. The ship must be down at the time of that event, not merely at the end of the
            // clip.
            proof.Holds(height.FirstValue == 4 && Motions.Near(height.Evaluate(clip.Events[0].Time), 0),
                $"spaceship: {name} does not come down from 4 units to the ground at its event");
        }
        Curve flight = files["helicopter"].Find("Land")!.Tracks.At("All", LocalPositionY);
        proof.Holds(Motions.Near(flight.Evaluate(0.6f), 0) && flight.Values(0, 0.55f).Min() > 0.02f, "helicopter: it does not touch down at 0.6, with sound and dust");
    }

    /// <summary>
    /// The invariant culture reads ".667" alike everywhere, also where a comma is the decimal sign.
    /// TrimEnd allows for a star behind the number, as in "2*".
    /// </summary>
    private static float Number(string text) => float.Parse(text.TrimEnd('*'), CultureInfo.InvariantCulture);
}
