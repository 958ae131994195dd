using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Children in a row or, upright, in a column from the top down.</summary>
public sealed class LineLayout : LayoutGroup
{
    public bool Upright { get; set; }

    public float Spacing { get; set; }

    /// <summary>Gives the children their preferred length along the line, shared out when the room is short or, with <see cref="Expand"/>, long.</summary>
    public bool ControlsLength { get; set; }

    /// <summary>Makes the children as broad as the layout.</summary>
    public bool ControlsBreadth { get; set; }

    /// <summary>Shares out the room that is left.</summary>
    public bool Expand { get; set; }

    public override Vector2 PreferredSize
    {
        get
        {
            (float length, float breadth, int count) = (0, 0, 0);
            foreach (UIRect member in Members)
            {
                Vector2 wish = WishOf(member);
                length += Along(wish);
                breadth = MathF.Max(breadth, Across(wish));
                count++;
            }
            length += Spacing * Math.Max(count - 1, 0);
            return (Upright ? new Vector2(breadth, length) : new Vector2(length, breadth)) + Padding.Size;
        }
    }

    protected override void Place()
    {
        List<UIRect> members = Members;
        Vector2 room = Rect.Size - Padding.Size;
        float wanted = Along(PreferredSize - Padding.Size);
        float gaps = Spacing * Math.Max(members.Count - 1, 0);
        float free = Along(room) - wanted;
        bool stretch = ControlsLength && (free < 0 || Expand);
        float factor = stretch && wanted > gaps ? (Along(room) - gaps) / (wanted - gaps) : 1;
        float at = stretch ? 0 : free * (Upright ? 1 - Lean.Y : Lean.X);
        foreach (UIRect member in members)
        {
            Vector2 wish = WishOf(member);
            float length = ControlsLength ? Along(wish) * factor : Along(member.Size);
            float breadth = ControlsBreadth ? Across(room) : Across(member.Size);
            member.Size = Upright ? new Vector2(breadth, length) : new Vector2(length, breadth);
            float aside = (Across(room) - breadth) * (Upright ? Lean.X : Lean.Y);
            Put(member, Upright
                ? new Vector2(Padding.Left + aside, Padding.Bottom + room.Y - at - length)
                : new Vector2(Padding.Left + at, Padding.Bottom + aside));
            at += length + Spacing;
        }
    }

    protected override void AddLook(ref HashCode look)
    {
        look.Add(Spacing);
        look.Add((Upright, ControlsLength, ControlsBreadth, Expand));
    }

    private float Along(Vector2 size) => Upright ? size.Y : size.X;

    private float Across(Vector2 size) => Upright ? size.X : size.Y;
}
