namespace Tesmer;

/// <summary>A group of clouds on a bank of mist. Its clouds trade places each time it comes into view, and never stand quite still.</summary>
public sealed class SagaCloudElement : Component
{
    public static readonly Template Template = new("clouds", static root => root.Add<SagaCloudElement>().Build());

    /// <summary>How many orders a unit of the way down is worth.</summary>
    private const float OrdersPerUnit = 10;

    /// <summary>How far a cloud floats to and fro, and how long it takes.</summary>
    private const float FloatWay = 0.12f;
    private const float FloatTime = 5;

    /// <summary>In wide windows the mist goes on to both sides.</summary>
    private const float BankStep = 17;

    private const string Bank = "map/cloud-bank";

    private readonly Vector2[] _places = [.. MapPlaces.Clouds.Select(static cloud => cloud.Place)];
    private readonly List<SpriteRenderer> _clouds = [];
    private readonly List<SpriteRenderer> _banks = [];

    public static void Preload() => Stage.Pictures.Preload([Bank, .. MapPlaces.Clouds.Select(static cloud => cloud.Picture)]);

    /// <param name="order">The order at the upper edge of the area.</param>
    /// <param name="height">The middle of the group, seen from that of its area.</param>
    public void Arrange(int order, float height)
    {
        _banks.ForEach(bank => bank.SortingOrder = order);
        Stage.Random.Shuffle(_places.AsSpan());
        for (int i = 0; i < _clouds.Count; i++)
            _clouds[i].SortingOrder = order + (int)((Saga.ZoneHeight / 2 - height - _places[i].Y) * OrdersPerUnit);
        Float();
    }

    protected override void OnFrame() => Float();

    private void Float()
    {
        for (int i = 0; i < _clouds.Count; i++)
        {
            float way = FloatWay * MathF.Sin((Stage.Time.Now / FloatTime + i * 0.37f) * MathF.Tau);
            _clouds[i].Transform.LocalPosition = new Vector3(_places[i].X + way, _places[i].Y, 0);
        }
    }

    private void Build()
    {
        foreach (float side in (ReadOnlySpan<float>)[0, -BankStep, BankStep])
            _banks.Add(AddPicture(Bank, new Vector2(side, 0)));
        foreach ((string picture, _) in MapPlaces.Clouds)
            _clouds.Add(AddPicture(picture, Vector2.Zero));
    }

    private SpriteRenderer AddPicture(string name, Vector2 place)
    {
        var picture = new StageObject(name, Transform).Add<SpriteRenderer>(shown => (shown.Sprite, shown.CrossesWindow) = (Stage.Pictures.Get(name), true));
        picture.Transform.LocalPosition = new Vector3(place, 0);
        return picture;
    }
}
