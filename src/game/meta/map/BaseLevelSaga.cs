using Brenvik;

namespace Tesmer;

/// <summary>The button of a level on any map. Buttons are few: whoever scrolls on meets them again as other levels.</summary>
public abstract class BaseLevelSaga : Component, ILevel
{
    private int _level;

    /// <summary>Given the new level when the button becomes another one, or -1 when it is put away. What stands on it goes with it.</summary>
    public Callback<int>? OnChanged { get; set; }

    /// <summary>Given the level when the player chooses it.</summary>
    public Callback<int>? OnSelectLevel { get; set; }

    public Transform ItemTransform { get; private set; } = null!;

    public TextRenderer TextLevel { get; private set; } = null!;

    public int Level
    {
        get => _level;
        set
        {
            _level = value;
            Object.Name = $"level {value.ToText()}";
            TextLevel.Block.Text = value.ToText();
            // Four digits take as much room as two.
            TextLevel.Block.Size = value switch { < 100 => 54, < 1000 => 45, _ => 36 };
        }
    }

    /// <summary>Whether the player may enter the level.</summary>
    public bool CanPlay { get; protected set; }

    /// <summary>The player tapped it.</summary>
    public virtual void SelectLevel()
    {
        if (CanPlay)
            OnSelectLevel?.Invoke(Level);
    }

    /// <summary>Makes what all buttons have. Call it from the template.</summary>
    protected void Construct()
    {
        Object.Add<PointerArea2D>(static area => area.Size = new Vector2(1.5f, 1.4f));
        Object.Add<Button2D>().Clicked += SelectLevel;
        ItemTransform = new StageObject("item", Transform).Transform;
        TextLevel = new StageObject("number", ItemTransform).Add<TextRenderer>(static text => text.SortingOrder = MapOrders.Level + 2);
        TextLevel.Transform.LocalPosition = new Vector3(0, 0.04f, 0);
    }

    /// <summary>Adds a picture to what is squashed.</summary>
    protected SpriteRenderer AddPicture(string name, int order, Vector2 place = default, float scale = 1)
    {
        var picture = new StageObject(name, ItemTransform).Add<SpriteRenderer>();
        picture.SortingOrder = MapOrders.Level + order;
        picture.Transform.LocalPosition = new Vector3(place, 0);
        picture.Transform.SetScale(scale);
        return picture;
    }

    /// <summary>Told by <see cref="StageObjectCacher"/>, which switches it off; with the whole map it only goes to rest.</summary>
    protected override void OnDisable()
    {
        if (!Object.ActiveSelf)
            Change(-1);
    }

    /// <summary>Tells whoever stands on it that it is another one from now on.</summary>
    protected void Change(int level)
    {
        Callback<int>? changed = OnChanged;
        OnChanged = null;
        changed?.Invoke(level);
    }
}
