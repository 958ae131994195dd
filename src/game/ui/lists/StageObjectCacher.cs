namespace Brenvik;

/// <summary>
/// Lets thousands of places of a long scene share a few objects: only those within a band around the screen have one. What
/// leaves the band is hidden and goes to the next place of its kind.
/// </summary>
public sealed class StageObjectCacher : Component
{
    private readonly List<Place> _places = [];
    private readonly Dictionary<Template, Stack<StageObject>> _free = [];
    private float _minPosition;
    private float _maxPosition;

    /// <summary>The lower and the upper end of the band, in the world.</summary>
    public void SetLimit(float minPosition, float maxPosition) => (_minPosition, _maxPosition) = (minPosition, maxPosition);

    /// <summary>Takes a place in. It gets its object at once if it lies in the band.</summary>
    /// <param name="kind">What the object is made from.</param>
    /// <param name="topOffset">How far above the band the place keeps its object.</param>
    /// <param name="bottomOffset">The same below it.</param>
    public void AddPosition(ICacheSender sender, Template kind, Vector2 localPosition, float topOffset = 0, float bottomOffset = 0)
    {
        var place = new Place(sender, kind, localPosition, topOffset, bottomOffset);
        _places.Add(place);
        Update(place);
    }

    /// <summary>Takes all places of an owner away.</summary>
    public void RemovePositions(ICacheSender sender)
    {
        for (int i = _places.Count - 1; i >= 0; i--)
            if (_places[i].Sender == sender)
                RemoveAt(i);
    }

    /// <summary>Takes one place of an owner away: of equal ones the last.</summary>
    public void RemovePosition(ICacheSender sender, Vector2 localPosition)
    {
        int index = Find(sender, localPosition);
        if (index >= 0)
            RemoveAt(index);
    }

    /// <summary>The object that a place has now, or none.</summary>
    public StageObject? GetStageObject(ICacheSender sender, Vector2 localPosition)
    {
        int index = Find(sender, localPosition);
        return index < 0 ? null : _places[index].Subject;
    }

    /// <summary>Shares the objects out anew. Call it whenever the scene has moved.</summary>
    public void OnUpdate()
    {
        // First those that leave: their objects serve those that come.
        foreach (Place place in _places)
            if (place.Subject != null && !IsNear(place))
                Clear(place);
        foreach (Place place in _places)
            Update(place);
    }

    private bool IsNear(Place place)
    {
        float height = place.Sender.ToWorldPosition(place.LocalPosition).Y;
        return height <= _maxPosition + place.TopOffset && height >= _minPosition - place.BottomOffset;
    }

    private void Update(Place place)
    {
        if (place.Subject != null || !IsNear(place))
            return;
        place.Subject = _free.TryGetValue(place.Kind, out Stack<StageObject>? free) && free.Count > 0 ? free.Pop() : place.Kind.Create(Transform);
        place.Subject.SetActive(true);
        place.Sender.SetStageObject(place.Subject, place.LocalPosition);
    }

    private void Clear(Place place)
    {
        place.Subject!.SetActive(false);
        if (!_free.TryGetValue(place.Kind, out Stack<StageObject>? free))
            _free.Add(place.Kind, free = new Stack<StageObject>());
        free.Push(place.Subject);
        place.Subject = null;
    }

    private void RemoveAt(int index)
    {
        if (_places[index].Subject != null)
            Clear(_places[index]);
        _places.RemoveAt(index);
    }

    private int Find(ICacheSender sender, Vector2 localPosition) =>
        _places.FindLastIndex(place => place.Sender == sender && Vector2.Distance(place.LocalPosition, localPosition) < 1e-5f);

    private sealed class Place(ICacheSender sender, Template kind, Vector2 localPosition, float topOffset, float bottomOffset)
    {
        public ICacheSender Sender => sender;
        public Template Kind => kind;
        public Vector2 LocalPosition => localPosition;
        public float TopOffset => topOffset;
        public float BottomOffset => bottomOffset;
        public StageObject? Subject { get; set; }
    }
}
