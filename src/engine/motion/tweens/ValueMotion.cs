using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Moves one property from where it is to a goal.</summary>
internal sealed class ValueMotion : Motion
{
    private object? _subject;
    private TweenProperty _property = null!;
    private Vector4 _from;
    private Vector4 _to;
    private bool _hasStart;
    private bool _shown;
    private Vector4 _punch;
    private int _swings;
    private float _elasticity;
    private float _jumpPower;
    private int _jumps;

    public Easer Easer { get; set; } = Easers.QuadOut;

    protected override bool NothingToDo => _shown && _from == _to && _swings == 0 && _jumps == 0 && Rounds == 1;

    public void Begin(StageObject owner, object subject, TweenProperty property, Vector4 to, float seconds)
    {
        Begin(owner, seconds);
        _subject = subject;
        _property = property;
        _to = to;
        Easer = Easers.QuadOut;
        _hasStart = false;
        _shown = false;
        _swings = 0;
        _jumps = 0;
    }

    public void SetStart(Vector4 from) => (_from, _hasStart) = (from, true);

    /// <summary>Swings about the start instead of going anywhere.</summary>
    public void Punch(Vector4 by, int swings, float elasticity) => (_punch, _swings, _elasticity) = (by, Math.Max(swings, 1), elasticity);

    /// <summary>Where something rests that it lets swing; none when it does something else.</summary>
    public Vector4? GetRest(object subject, TweenProperty property) =>
        _shown && _swings > 0 && ReferenceEquals(_subject, subject) && _property == property ? _from : null;

    /// <summary>Goes its way in hops.</summary>
    public void Jump(float power, int jumps) => (_jumpPower, _jumps, Easer) = (power, Math.Max(jumps, 1), Easers.Linear);

    public override void Rewind()
    {
        if (_shown)
            _property.Set(_subject!, _from);
        _shown = false;
    }

    protected override void Show(int round, float moment)
    {
        if (!_hasStart)
            SetStart((_swings > 0 ? Stage.Tweens.FindRest(_subject!, _property) : null) ?? _property.Get(_subject!));
        _shown = true;
        float part = Span > 0 ? moment / Span : 1;
        if (Yoyo && round % 2 == 1)
            part = 1 - part;
        _property.Set(_subject!, _swings > 0 ? _from + _punch * Swing(part) : Way(part));
    }

    protected override void End() => _subject = null;

    private Vector4 Way(float part)
    {
        // The ends are written as they are: not every easing meets them.
        if (part is <= 0 or >= 1)
            return part <= 0 ? _from : _to;
        Vector4 value = _from + (_to - _from) * Easer(part);
        if (_jumps > 0)
        {
            float hop = part * _jumps % 1;
            value.Y += _jumpPower * 4 * hop * (1 - hop);
        }
        return value;
    }

    /// <summary>Swings that begin quickly and die away, 0 at both ends.</summary>
    private float Swing(float part)
    {
        float wave = MathF.Sin(part * _swings * MathF.PI) * (1 - part) * (1 - part);
        return part >= 1 ? 0 : wave < 0 ? wave * _elasticity : wave;
    }
}
