using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Shows an effect. In the world it is sorted like every renderer; on a canvas it is drawn in the order of the tree, until
/// it gets a layer or an order of its own.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    private readonly List<Swarm> _swarms = [];
    private readonly Stack<Swarm> _idle = new();
    private bool _onCanvas;

    /// <summary>Its random numbers.</summary>
    internal Dice Dice;

    public Effect? Effect { get; set; }

    /// <summary>What the words of the effect stand for: the colour of its car, for example. None for the table's usual.</summary>
    public EffectDress? Dress { get; set; }

    /// <summary>Plays whenever it is switched on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Lets particles be born while it plays.</summary>
    public bool Emitting { get; set; } = true;

    /// <summary>How fast its time runs.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Takes the place of the colours with which particles are born. What has its own colours, or changes them, stays.</summary>
    public Color? StartColor { get; set; }

    /// <summary>The size of the boxes and rims in which particles are born, in place of the effect's own.</summary>
    public Vector2? ShapeSize { get; set; }

    /// <summary>Whether it is on. A stopped one may still have particles.</summary>
    public bool Playing { get; private set; }

    public int ParticleCount
    {
        get
        {
            int count = 0;
            foreach (Swarm swarm in _swarms)
                count += swarm.Count;
            return count;
        }
    }

    public override Bounds Bounds
    {
        get
        {
            Bounds? box = null;
            foreach (Swarm swarm in _swarms)
                swarm.Measure(ref box, Carrier);
            return box ?? Bounds.FromCenter(Carrier.Translation, Vector2.Zero);
        }
    }

    /// <summary>Seconds since it was played.</summary>
    internal float Now { get; private set; }

    /// <summary>Leads from the effect's units to the world.</summary>
    internal Matrix3x2 Carrier { get; private set; }

    /// <summary>The length of one of the effect's units in the world.</summary>
    internal float Unit => new Vector2(Carrier.M11, Carrier.M12).Length();

    /// <summary>How far it was carried in this frame.</summary>
    internal Vector2 Movement { get; private set; }

    internal override bool Independent => !_onCanvas || SortingLayer != SortingLayer.Default || SortingOrder != 0;

    /// <summary>Begins anew.</summary>
    /// <param name="withChildren">Also plays the systems below it.</param>
    public void Play(bool withChildren = true)
    {
        Clear();
        (Now, Playing) = (0, true);
        Dice = new Dice(Stage.Random.Range(0, int.MaxValue));
        Set(ref _onCanvas, Object.GetInParents<Canvas>() != null);
        (Carrier, Movement) = (Place(), Vector2.Zero);
        if (Effect != null)
            Begin(Effect, Vector2.Zero, 0);
        if (withChildren)
            ForChildren(Transform, static child => child.Play(false));
    }

    /// <summary>Lets no more particles be born; those that live play out.</summary>
    /// <param name="withChildren">Also stops the systems below it.</param>
    public void Stop(bool withChildren = true)
    {
        Playing = false;
        foreach (Swarm swarm in _swarms)
            swarm.SwitchOff();
        if (withChildren)
            ForChildren(Transform, static child => child.Stop(false));
    }

    /// <summary>Whether there is or may come anything to see.</summary>
    /// <param name="withChildren">Also asks the systems below it.</param>
    public bool IsAlive(bool withChildren = true)
    {
        foreach (Swarm swarm in _swarms)
            if (swarm.Count > 0 || (Playing && swarm.Expects))
                return true;
        return withChildren && AnyChildAlive(Transform);
    }

    /// <summary>Starts another effect among its own.</summary>
    internal void Begin(string effect, Vector2 place, float time) => Begin(Effect!.Table.Get(effect), place, time);

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnEnable)
            Play(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Playing = false;
        Clear();
    }

    protected override void OnLateFrame()
    {
        if (_swarms.Count == 0)
            return;
        float seconds = Stage.Time.Delta * Speed;
        Matrix3x2 before = Carrier;
        Carrier = Place();
        Movement = Carrier.Translation - before.Translation;
        Now += seconds;
        // Nested effects add themselves at the end.
        for (int i = 0; i < _swarms.Count; i++)
            _swarms[i].Advance(this, seconds);
        for (int i = _swarms.Count - 1; i >= 0; i--)
            if (_swarms[i].Count == 0 && !(Playing && _swarms[i].Expects))
                Drop(i);
    }

    protected override void Draw(Painter painter)
    {
        // A canvas draws all that lies on it inside the view.
        bool opens = CrossesWindow && !Independent;
        if (opens)
            painter.Stencil.Open();
        foreach (Swarm swarm in _swarms)
            swarm.Draw(painter, Carrier, Tint, Finish.Look);
        if (opens)
            painter.Stencil.Close();
    }

    private static void ForChildren(Transform place, Action<ParticleSystem> call)
    {
        foreach (Transform child in place.Children)
        {
            if (child.Object.Get<ParticleSystem>() is { } system)
                call(system);
            ForChildren(child, call);
        }
    }

    private static bool AnyChildAlive(Transform place)
    {
        foreach (Transform child in place.Children)
            if (child.Object.Get<ParticleSystem>() is { } system && system.IsAlive(false) || AnyChildAlive(child))
                return true;
        return false;
    }

    private void Begin(Effect effect, Vector2 place, float time)
    {
        Outfit[] outfits = effect.Wear(Dress ?? effect.Table.UsualDress);
        float luck = Dice.Next();
        for (int i = 0; i < outfits.Length; i++)
        {
            Swarm swarm = _idle.TryPop(out Swarm? idle) ? idle : new Swarm();
            swarm.Begin(effect.Emitters[i], outfits[i], place, time, luck, Dice.Next());
            _swarms.Add(swarm);
        }
    }

    private void Clear()
    {
        for (int i = _swarms.Count - 1; i >= 0; i--)
            Drop(i);
    }

    private void Drop(int index)
    {
        _idle.Push(_swarms[index]);
        _swarms.RemoveAt(index);
    }

    /// <summary>Effects are drawn in canvas units, a hundred to a unit of the world.</summary>
    private Matrix3x2 Place() => _onCanvas ? Transform.World : Matrix3x2.CreateScale(0.01f) * Transform.World;
}
