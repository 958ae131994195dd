namespace TootleTown.Engine;

/// <summary>How the objects below an animator stand, bent away from the rest in which they were built.</summary>
internal sealed class Pose
{
    private readonly List<Bend> _bends = [];
    private ClipSet? _clips;
    private Clip? _clip;

    /// <summary>Begins to follow a clip, from wherever everything stands now.</summary>
    public void Follow(Clip clip, ClipSet clips, Transform root)
    {
        if (_clips != clips)
            Bind(clips, root);
        _clip = clip;
        foreach (Bend bend in _bends)
        {
            bend.Before = bend.Value;
            bend.Curve = null;
            foreach (MotionTrack track in clip.Tracks)
                if (bend.Is(track))
                    bend.Curve = track.Curve;
        }
    }

    /// <summary>Shows a moment of the clip.</summary>
    /// <param name="part">How much of the way into the clip is done.</param>
    public void Show(float time, float part)
    {
        foreach (Bend bend in _bends)
            bend.Set(bend.Curve?.Evaluate(time) ?? (_clip!.Keep ? bend.Before : bend.Neutral), part);
    }

    /// <summary>Finds everything that the clips move, and remembers how it stands: that is its rest.</summary>
    private void Bind(ClipSet clips, Transform root)
    {
        _clips = clips;
        _bends.Clear();
        foreach ((string path, MotionProperty property) in clips.Places)
            if (root.Find(path) is { } place)
                _bends.Add(new Bend(place.Object, path, property));
    }
}
