namespace Tesmer;

/// <summary>Decides which colours the cars have that the player is given. This one repeats the last.</summary>
public class ColorDecision
{
    /// <summary>So often another colour is tried. A board may want one that never comes.</summary>
    private const int MaxTries = 100;

    private Func<EntityColor, bool>? _colorAccepter;

    /// <summary>How many cars of the last colour came in a row.</summary>
    protected int SameCount { get; set; }

    protected EntityColor LastColor { get; set; } = EntityColor.None;

    /// <summary>The next colour that is wanted now; none when no such one comes.</summary>
    public EntityColor Get()
    {
        for (int i = 0; i < MaxTries; i++)
            if (GetColor() is var color && _colorAccepter?.Invoke(color) != false)
                return color;
        return EntityColor.None;
    }

    public virtual EntityColor GetColor() => LastColor;

    /// <summary>Any colour but one; the last one when there is no other.</summary>
    public virtual EntityColor GetColorExclude(EntityColor excludeColor) => LastColor;

    /// <summary>The colour doesn't come again.</summary>
    public virtual void Remove(EntityColor color) { }

    /// <summary>Takes down a colour that was given without being asked for here.</summary>
    public virtual void SetLastColor(EntityColor color) => (SameCount, LastColor) = (color == LastColor ? SameCount + 1 : 1, color);

    /// <summary>Lets only some colours through.</summary>
    public void SetColorAccepter(Func<EntityColor, bool> colorAccepter) => _colorAccepter = colorAccepter;
}
