using System.Numerics;

namespace TootleTown.Engine;

/// <summary>
/// Puts the children of its object into order. It does so by itself before every picture in which something has changed;
/// who needs the places earlier calls <see cref="Arrange"/>.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutSize
{
    private readonly List<UIRect> _members = [];
    private int _seen;

    public Margins Padding { get; set; }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public TextAnchor Alignment { get; set; } = TextAnchor.UpperLeft;

    /// <summary>Grows or shrinks the own rectangle to what the children need: x across, y upright.</summary>
    public (bool Width, bool Height) FitsContent { get; set; }

    public abstract Vector2 PreferredSize { get; }

    /// <summary>The children that take part, in their order.</summary>
    protected List<UIRect> Members
    {
        get
        {
            _members.Clear();
            for (int i = 0; i < Transform.Children.Count; i++)
            {
                StageObject child = Transform.Children[i].Object;
                if (child.ActiveSelf && child.Get<LayoutElement>() is not { Ignore: true })
                    _members.Add(child.Rect);
            }
            return _members;
        }
    }

    /// <summary>Shares of the free room that lie left of and below the children.</summary>
    protected Vector2 Lean => new((int)Alignment % 3 * 0.5f, 1 - (int)Alignment / 3 * 0.5f);

    /// <summary>Puts the children into order now, those in inner layouts first.</summary>
    public void Arrange()
    {
        for (int i = 0; i < Transform.Children.Count; i++)
            if (Transform.Children[i].Object is { ActiveSelf: true } child && child.Get<LayoutGroup>() is { } inner)
                inner.Arrange();
        if (FitsContent.Width || FitsContent.Height)
        {
            Vector2 wanted = PreferredSize;
            Rect.Size = new Vector2(FitsContent.Width ? wanted.X : Rect.Width, FitsContent.Height ? wanted.Y : Rect.Height);
        }
        Place();
        _seen = Look();
    }

    /// <summary>Arranges when something looks different from the last time. Answers whether it did.</summary>
    internal bool Update()
    {
        if (Look() == _seen)
            return false;
        Arrange();
        return true;
    }

    protected abstract void Place();

    /// <summary>What a child would like to be: what it says or holds, else what it is.</summary>
    protected static Vector2 WishOf(UIRect member)
    {
        StageObject child = member.Transform.Object;
        Vector2 wish = (child.Get<LayoutElement>() ?? child.Get<ILayoutSize>())?.PreferredSize ?? Vector2.Zero;
        return new Vector2(wish.X > 0 ? wish.X : member.Width, wish.Y > 0 ? wish.Y : member.Height);
    }

    /// <summary>Puts a child's lower left corner to a place, measured from the own lower left corner.</summary>
    protected void Put(UIRect member, Vector2 corner)
    {
        Bounds own = Rect.Bounds;
        Bounds bounds = member.Bounds;
        member.Transform.LocalPosition = new Vector3(own.Left + corner.X - bounds.Left, own.Bottom + corner.Y - bounds.Bottom, member.Transform.LocalPosition.Z);
    }

    protected override void OnEnable()
    {
        _seen = 0;
        Stage.Layouts.Add(this);
    }

    protected override void OnDisable() => Stage.Layouts.Remove(this);

    /// <summary>Adds what else the order depends on.</summary>
    protected abstract void AddLook(ref HashCode look);

    private int Look()
    {
        var look = new HashCode();
        look.Add(Rect.Size);
        look.Add(Padding);
        look.Add(Alignment);
        foreach (UIRect member in Members)
        {
            look.Add(member.Transform.Object.Id);
            look.Add(member.Size);
            look.Add(WishOf(member));
        }
        AddLook(ref look);
        return look.ToHashCode();
    }
}
