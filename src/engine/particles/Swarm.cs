/*
 * Keeps the particles of one emitter in the first Count places of an array, oldest birth first.
 * ParticleSystem calls Begin before anything else, also when it reuses an idle swarm, and then
 * Advance in each late frame. Advance ages and packs the living, then bears those that are due, by
 * the clock or by the distance carried. Bear draws their lots from the system's dice, or has the
 * system start another effect instead. Draw and Measure work out each place anew from the age and
 * change no particle.
 */
using System.Numerics;

namespace TootleTown.Engine;

/// <summary>The particles of one emitter from its beginning on: their births, lives and looks.</summary>
internal sealed class Swarm
{
    /// <summary>How long particles that live as long as their effect take to fade when it is switched off.</summary>
    private const float Parting = 0.15f;

    /// <summary>
    /// Kept when the swarm is reused; entries from Count on are leftovers.
    /// </summary>
    private Particle[] _particles = new Particle[8];
    private Emitter _emitter = null!;
    private Outfit _outfit = null!;
    private Vector2 _place;
    private float _begin;
    private float _luck;
    /// <summary>
    /// Shifts the births along a ring or rim by a share of its whole length.
    /// </summary>
    private float _phase;
    /// <summary>
    /// Also counts births that showed nothing. It sets the next due time, the picture and the tint.
    /// </summary>
    private int _births;

    /// <summary>How far the effect was carried since the last birth.</summary>
    private float _way;

    public int Count { get; private set; }

    /// <summary>Whether more particles may come while the effect is on.</summary>
    public bool Expects => _emitter.Streams || _births < _emitter.Count;

    /// <param name="place">Moves all births.</param>
    /// <param name="begin">The system's time at which the emitter's own begins.</param>
    /// <param name="luck">Chooses the colours that everything which begins together shares.</param>
    public void Begin(Emitter emitter, Outfit outfit, Vector2 place, float begin, float luck, float phase)
    {
        _emitter = emitter;
        _outfit = outfit;
        _place = place;
        _begin = begin;
        _luck = luck;
        _phase = phase;
        (Count, _births, _way) = (0, 0, 0);
    }

    public void Advance(ParticleSystem system, float seconds)
    {
        int kept = 0;
        // Packs the living to the front. As kept never passes i, no particle is overwritten before
        // it was read.
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age < particle.Life)
                _particles[kept++] = particle;
        }
        Count = kept;
        // Stopped systems still age their particles above, but bear no more.
        if (!system.Playing)
            return;
        if (_emitter.Step > 0)
        {
            BearAlongTheWay(system, seconds);
            return;
        }
        // Catches up on all births of the frame. With a Rate of 10 from time 0, a first frame
        // ending at 0.25 bears three, aged 0.25, 0.15 and 0.05.
        for (float birth = NextBirth(); birth <= system.Now && Expects; birth = NextBirth())
        {
            // Births are counted even while not emitting, so switching it on again releases no
            // pent-up crowd.
            if (system.Emitting)
                Bear(system, system.Now - birth, seconds);
            _births++;
        }
    }

    /// <summary>Lets those fade that would live for ever.</summary>
    public void SwitchOff()
    {
        // A second call changes nothing, as no life is endless any more.
        for (int i = 0; i < Count; i++)
            if (float.IsInfinity(_particles[i].Life))
                _particles[i].Life = _particles[i].Age + Parting;
    }

    public void Draw(Painter painter, in Matrix3x2 carrier, Color color, Look look)
    {
        if (_emitter.Glows)
            look = Look.Glow;
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref _particles[i];
            float part = Math.Min(particle.Age / particle.Span, 1);
            Sprite sprite = SpriteOf(particle, part);
            float width = _emitter.Size.Evaluate(part) * particle.Size;
            float alpha = _emitter.Alpha.Evaluate(part);
            // An endless life gives a factor of 1; after SwitchOff it falls from 1 to 0 over
            // Parting.
            if (_emitter.Lasting)
                alpha *= Math.Min((particle.Life - particle.Age) / Parting, 1);
            if (width <= 0 || alpha <= 0)
                continue;
            Color shade = (particle.First == particle.Last ? particle.First : Color.Lerp(particle.First, particle.Last, part)) * color;
            // Puts the pivot at the origin, so that the picture turns about it.
            var area = new Bounds(-sprite.Pivot.X, -sprite.Pivot.Y, sprite.Area.Width - sprite.Pivot.X, sprite.Area.Height - sprite.Pivot.Y);
            Matrix3x2 place = Place(particle, part, width / sprite.Area.Width, carrier);
            painter.Quad(place, area, sprite.UV, sprite.Texture, shade.WithAlpha(shade.A * alpha), look);
        }
    }

    /// <summary>Adds the places of all particles to a box, each as large as its picture is wide.</summary>
    public void Measure(ref Bounds? box, in Matrix3x2 carrier)
    {
        for (int i = 0; i < Count; i++)
        {
            ref Particle particle = ref _particles[i];
            float part = Math.Min(particle.Age / particle.Span, 1);
            float reach = _emitter.Size.Evaluate(part) * particle.Size / 2;
            // The scale is 1 because reach is already in the effect's units, not in pixels.
            Bounds own = new Bounds(-reach, -reach, reach, reach).Transform(Place(particle, part, 1, carrier));
            box = box is not { } all ? own : new Bounds(
                Math.Min(all.Left, own.Left), Math.Min(all.Bottom, own.Bottom), Math.Max(all.Right, own.Right), Math.Max(all.Top, own.Top));
        }
    }

    /// <summary>When the next particle is due, in the system's time.</summary>
    private float NextBirth()
    {
        if (_emitter.Rate > 0)
            return _begin + _emitter.Start.From + _births / _emitter.Rate;
        // Spreads a burst from one end of Start to the other: five births over 0 to 1 come at 0,
        // 0.25, 0.5, 0.75 and 1. A single one comes at From, without a division by zero.
        return _begin + _emitter.Start.At(_emitter.Count > 1 ? _births / (_emitter.Count - 1f) : 0);
    }

    private void BearAlongTheWay(ParticleSystem system, float seconds)
    {
        // Movement is in world units, Step in the effect's own.
        float way = system.Movement.Length() / system.Unit;
        _way += way;
        for (; _way >= _emitter.Step; _births++)
        {
            // What is left tells how long ago the birth was. With Step 10, 4 left over and 20
            // newly carried, births come at 0.7 and 0.2 of the frame before its end.
            _way -= _emitter.Step;
            if (system.Emitting)
                Bear(system, seconds * Math.Min(_way / way, 1), seconds);
        }
    }

    private void Bear(ParticleSystem system, float age, float frame)
    {
        ref Dice dice = ref system.Dice;
        // The members of a burst stand in even steps, each a little off; in a stream everyone draws a place.
        float part = _emitter.Streams ? dice.Next() : (_births + 0.5f + (dice.Next() - 0.5f) * 0.6f) / _emitter.Count;
        Vector2 fromMiddle = Birthplace(ref dice, part, system.ShapeSize);
        Vector2 place = _place + _emitter.Middle + fromMiddle;
        if (_emitter.Effect != null)
        {
            // Begins at the exact moment of birth. The new swarms join the end of the system's
            // list and catch up in this same frame.
            system.Begin(_emitter.Effect, place, system.Now - age);
            return;
        }

        float life = dice.Draw(_emitter.Life);
        // In a long frame a particle may be over before it is first seen.
        if (age >= life && !_emitter.Lasting)
            return;
        (Color first, Color last) = _outfit.Colors(_births, _luck, system.StartColor);
        Matrix3x2 carrier = system.Carrier;
        // Moves the birth back to where the effect was then, so that a stream does not clump at
        // each frame's end. A frame of no length moves nothing.
        carrier.Translation -= system.Movement * (frame > 0 ? Math.Min(age / frame, 1) : 0);
        if (Count == _particles.Length)
            Array.Resize(ref _particles, Count * 2);
        // The dice are drawn in the order written here; another order gives other particles for
        // the same seed.
        _particles[Count++] = new Particle
        {
            Age = age,
            Life = _emitter.Lasting ? float.PositiveInfinity : life,
            Span = life,
            From = place,
            Velocity = Direction(ref dice, part, fromMiddle) * dice.Draw(_emitter.Speed),
            Size = dice.Draw(_emitter.SizeFactor),
            Turn = dice.Draw(_emitter.Turn),
            Spin = dice.Draw(_emitter.Spin),
            First = first,
            Last = last,
            Picture = _births,
            Carrier = carrier,
        };
    }

    /// <summary>A point of the shape, seen from its middle.</summary>
    private Vector2 Birthplace(ref Dice dice, float part, Vector2? ownSize)
    {
        Vector2 size = _emitter.ShapeSize;
        switch (_emitter.Shape)
        {
            case BirthShape.Disc:
                // The root spreads births evenly over the area: a draw of 0.25 lands at half the
                // radius, which encloses a quarter of the disc.
                return size == Vector2.Zero ? size : Toward(360 * dice.Next()) * (size / 2 * MathF.Sqrt(dice.Next()));
            case BirthShape.Ring:
                return Toward(360 * (part + _phase)) * (size / 2);
            case BirthShape.Box:
                size = ownSize ?? size;
                float other = dice.Next();
                // The even steps of a burst run along the longer side; the shorter one is left to
                // chance.
                return (size.X >= size.Y ? new Vector2(part - 0.5f, other - 0.5f) : new Vector2(other - 0.5f, 0.5f - part)) * size;
            default:
                size = ownSize ?? size;
                // Along the lower and upper edge, then along the sides.
                float way = (part + _phase) % 1 * 2 * (size.X + size.Y);
                // For 100 by 50 the way is up to 300: 30 lies on the lower edge, 130 on the upper,
                // 230 on the left side and 270 on the right.
                float side = way - 2 * size.X;
                return side < 0
                    ? new Vector2(way % size.X - size.X / 2, way < size.X ? -size.Y / 2 : size.Y / 2)
                    : new Vector2(side < size.Y ? -size.X / 2 : size.X / 2, side % size.Y - size.Y / 2);
        }
    }

    private Vector2 Direction(ref Dice dice, float part, Vector2 fromMiddle)
    {
        // Above one another they would fly off in a slanting row.
        if (_emitter.ShapeSize.Y > _emitter.ShapeSize.X)
            part = dice.Next();
        // An offset of zero has no direction and could not be normalized. Otherwise part fans a
        // burst evenly between the two angles.
        if (_emitter.Heading == Heading.Angle || fromMiddle == Vector2.Zero)
            return Toward(_emitter.Angle.At(part));
        Vector2 away = Vector2.Normalize(fromMiddle);
        return _emitter.Heading == Heading.Out ? away : -away;
    }

    private static Vector2 Toward(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2(cos, sin);
    }

    private Sprite SpriteOf(in Particle particle, float part)
    {
        Sprite[] sprites = _outfit.Sprites;
        // With 4 pictures and 2 rounds, part 0.5 shows the first again. At part 1 the cap holds
        // number 7, the last picture, instead of jumping to the first.
        int picture = _emitter.FrameRounds > 0
            ? Math.Min((int)(part * _emitter.FrameRounds * sprites.Length), _emitter.FrameRounds * sprites.Length - 1)
            : particle.Picture;
        return sprites[picture % sprites.Length];
    }

    /// <summary>Leads from the picture's pixels to the world.</summary>
    private Matrix3x2 Place(in Particle particle, float part, float scale, in Matrix3x2 carrier)
    {
        // Streams stay with the carrier of their birth; bursts move along with the effect.
        Matrix3x2 world = _emitter.Streams ? particle.Carrier : carrier;
        float age = particle.Age;
        float slowing = MathF.Exp(-_emitter.Drag * age);
        // The distance under a speed that fades exponentially: with Drag 2 it nears half of what
        // one second at full speed covers. Without drag it is plain age.
        float way = _emitter.Drag > 0 ? (1 - slowing) / _emitter.Drag : age;
        Vector2 place = _emitter.Path is { } path
            ? particle.From + new Vector2(path.X.Evaluate(part), path.Y.Evaluate(part))
            : particle.From + particle.Velocity * way;
        // Things fall to the lower edge of the picture, however their effect is turned.
        float unit = new Vector2(world.M11, world.M12).Length();
        // Gravity is taken off after the transform, so it pulls down in the world; unit fits its
        // length to the effect's scale.
        Vector2 center = Vector2.Transform(place, world) - new Vector2(0, unit * _emitter.Gravity * age * age / 2);

        if (_emitter.Flies)
        {
            // The speed at this age, matching the place above. It already holds the world's
            // rotation, so the matrix below adds only scale and place.
            Vector2 flight = Vector2.TransformNormal(particle.Velocity * slowing, world) - new Vector2(0, unit * _emitter.Gravity * age);
            return Matrix3x2.CreateScale(unit * scale) * Matrix3x2.CreateRotation(MathF.Atan2(flight.Y, flight.X)) * Matrix3x2.CreateTranslation(center);
        }
        float turn = _emitter.Turning?.Evaluate(part) ?? particle.Turn + particle.Spin * age;
        Matrix3x2 matrix = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(turn * (MathF.PI / 180)) * world;
        // The product carries the effect's own place, so the particle's replaces it.
        matrix.Translation = center;
        return matrix;
    }
}
