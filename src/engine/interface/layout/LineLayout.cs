using System.Numerics;

namespace TootleTown.Engine;

/// <summary>Children in a row or, upright, in a column from the top down.</summary>
public sealed class LineLayout : LayoutGroup
{
    public bool Upright { get; set; }

    public float Spacing { get; set; }

    /// <summary>Gives the children the length that they would like, or less where the room is short, but never less than they need.</summary>
    public bool ControlsLength { get; set; }

    /// <summary>Makes the children as broad as the layout.</summary>
    public bool ControlsBreadth { get; set; }

    /// <summary>Shares out the room that is left, when it <see cref="ControlsLength"/>.</summary>
    public bool Expand { get; set; }

    public override Vector2 PreferredSize
    {
        get
        {
            (float length, float breadth) = (0, 0);
            List<UIRect> members = Members;
            foreach (UIRect member in members)
            {
                length += LengthOf(member);
                breadth = MathF.Max(breadth, Across(ControlsBreadth ? WishOf(member) : member.Size));
            }
            length += GapsOf(members);
            return (Upright ? new Vector2(breadth, length) : new Vector2(length, breadth)) + Padding.Size;
        }
    }

    protected override void Place()
    {
        List<UIRect> members = Members;
        Vector2 room = Rect.Size - Padding.Size;
        (float wanted, float needed) = (GapsOf(members), GapsOf(members));
        foreach (UIRect member in members)
        {
            wanted += LengthOf(member);
            needed += NeedOf(member);
        }
        float free = Along(room) - wanted;
        float share = free < 0 && wanted > needed ? Math.Clamp((Along(room) - needed) / (wanted - needed), 0, 1) : 1;
        float extra = ControlsLength && Expand && free > 0 ? free / members.Count : 0;
        float at = extra > 0 || ControlsLength && free < 0 ? 0 : free * (Upright ? 1 - Lean.Y : Lean.X);
        foreach (UIRect member in members)
        {
            float length = float.Lerp(NeedOf(member), LengthOf(member), share) + extra;
            float breadth = Across(ControlsBreadth ? room : member.Size);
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

    private float GapsOf(List<UIRect> members) => Spacing * Math.Max(members.Count - 1, 0);

    private float LengthOf(UIRect member) => Along(ControlsLength ? WishOf(member) : member.Size);

    /// <summary>Texts can become smaller; pictures, which don't say how large they would like to be, would only be squeezed.</summary>
    private float NeedOf(UIRect member)
    {
        StageObject child = member.Transform.Object;
        if (ControlsLength && child.Get<LayoutElement>() is { } element)
            return Along(element.MinSize);
        return ControlsLength && child.Get<ILayoutSize>() != null ? 0 : Along(member.Size);
    }

    private float Along(Vector2 size) => Upright ? size.Y : size.X;

    private float Across(Vector2 size) => Upright ? size.X : size.Y;
}
