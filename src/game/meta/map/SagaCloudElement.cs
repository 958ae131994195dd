namespace Tesmer;

/// <summary>A group of clouds on a bank of mist. Its clouds trade places each time it comes into view, and in the middle they never stand quite still.</summary>
public sealed class SagaCloudElement : Component
{
    public static readonly Template Template = new("clouds", static root => root.Add<SagaCloudElement>().Build());

    /// <summary>How many orders a unit of the way down is worth.</summary>
    private const float OrdersPerUnit = 10;

    /// <summary>How far a cloud floats to and fro, and how long it takes.</summary>
    private const float FloatWay = 0.12f;
    private const float FloatTime = 5;

    /// <summary>How wide the mist is, and how wide a heap of clouds.</summary>
    private const float BankStep = 17, HeapStep = 20.6f;

    /// <summary>So many places further a cloud stands in the next heap, so that no two look alike.</summary>
    private const int HeapShift = 4;

    private const string Bank = "map/cloud-bank", Between = "map/cloud-2";

    /// <summary>In wide windows all of it goes on left and right of the middle.</summary>
    private static readonly int[] _sides = [0, -1, 1];

    /// <summary>Where two heaps meet there is room for one more. These don't trade places.</summary>
    private static readonly Vector2[] _between = [new(-10.2f, -0.55f), new(10.4f, -0.55f)];

    private readonly Vector2[] _places = [.. MapPlaces.Clouds.Select(static cloud => cloud.Place)];
    private readonly List<SpriteRenderer> _clouds = [];
    private readonly List<SpriteRenderer> _banks = [];

    public static void Preload() => Stage.Pictures.Preload([Bank, Between, .. MapPlaces.Clouds.Select(static cloud => cloud.Picture)]);

    /// <param name="order">The order at the upper edge of the area.</param>
    /// <param name="height">The middle of the group, seen from that of its area.</param>
    public void Arrange(int order, float height)
    {
        _banks.ForEach(bank => bank.SortingOrder = order);
        Stage.Random.Shuffle(_places.AsSpan());
        for (int i = 0; i < _clouds.Count; i++)
        {
            Vector2 place = PlaceOf(i);
            _clouds[i].SortingOrder = order + (int)((Saga.ZoneHeight / 2 - height - place.Y) * OrdersPerUnit);
            _clouds[i].Transform.LocalPosition = new Vector3(place, 0);
        }
        Float();
    }

    protected override void OnFrame() => Float();

    /// <summary>Moves those of the middle. If the others moved too, all of a wide window would have to be painted in every frame.</summary>
    private void Float()
    {
        for (int i = 0; i < _places.Length; i++)
        {
            float way = FloatWay * MathF.Sin((Stage.Time.Now / FloatTime + i * 0.37f) * MathF.Tau);
            _clouds[i].Transform.LocalPosition = new Vector3(_places[i].X + way, _places[i].Y, 0);
        }
    }

    private Vector2 PlaceOf(int cloud)
    {
        int between = cloud - _sides.Length * _places.Length;
        if (between >= 0)
            return _between[between];
        int heap = cloud / _places.Length;
        return _places[(cloud + heap * HeapShift) % _places.Length] + new Vector2(_sides[heap] * HeapStep, 0);
    }

    private void Build()
    {
        foreach (int side in _sides)
            _banks.Add(AddPicture(Bank, new Vector2(side * BankStep, 0)));
        for (int heap = 0; heap < _sides.Length; heap++)
            foreach ((string picture, _) in MapPlaces.Clouds)
                _clouds.Add(AddPicture(picture, Vector2.Zero));
        foreach (Vector2 place in _between)
            _clouds.Add(AddPicture(Between, place));
    }

    private SpriteRenderer AddPicture(string name, Vector2 place)
    {
        var picture = new StageObject(name, Transform).Add<SpriteRenderer>(shown => shown.Sprite = Stage.Pictures.Get(name));
        picture.Transform.LocalPosition = new Vector3(place, 0);
        return picture;
    }
}
