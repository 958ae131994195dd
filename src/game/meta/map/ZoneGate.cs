using Brenvik;

namespace Tesmer;

/// <summary>The gate of the first closed area, with the gift that waits behind it; behind the last level a sign that promises more.</summary>
public sealed class ZoneGate : Component
{
    public static readonly Template Template = new("gate", static root => root.Add<ZoneGate>().Build());

    /// <summary>From the foot of the gift to its upper edge.</summary>
    private const float GiftHeight = 1.36f;

    /// <summary>What the bubble over the gift and the bar above it need.</summary>
    private const float BubbleHeight = 4.3f;

    private StageObject _gate = null!;
    private StageObject _rewardObject = null!;
    private StageObject _comingsoonObject = null!;

    /// <param name="isOutOfLevel">The player has passed all levels.</param>
    public void SetOutOfLevel(bool isOutOfLevel)
    {
        _gate.SetActive(!isOutOfLevel);
        _rewardObject.SetActive(!isOutOfLevel);
        _comingsoonObject.SetActive(isOutOfLevel);
    }

    private static void TapOnGate() => PanelHelper.OnShowNoticeFormat(TextID.Message_Zone_Locked, Saga.GetLastLevel(GamePrefs.MaxLevel));

    /// <summary>Shows what it holds. If the bar above would cover that, the map moves down first.</summary>
    private void TapOnGiftBox()
    {
        RollSaga map = Object.GetInParents<RollSaga>()!;
        float top = _rewardObject.Transform.Position.Y + GiftHeight;
        float tooHigh = top + BubbleHeight - (Camera.Main?.Bounds.Top ?? 0);
        map.GoToPosition(map.Transform.Position.Y - MathF.Max(tooHigh, 0), () => PanelHelper.GetMainMenu()?.OnViewReward(
            new Vector2(_rewardObject.Transform.Position.X, _rewardObject.Transform.Position.Y + GiftHeight)));
    }

    private void Build()
    {
        _gate = AddPart("gate", "map/gate", MapPlaces.Gate, 0, new Vector2(3, 2.8f), TapOnGate);
        _rewardObject = AddPart("gift box", "map/gate-gift", MapPlaces.Gift, 1, new Vector2(1.2f, GiftHeight), TapOnGiftBox);
        _rewardObject.GetInChildren<SpriteRenderer>()!.Object.Add<Breathing>().Depth = 0.06f;
        _comingsoonObject = AddPart("coming soon", "map/gate-coming-soon", MapPlaces.ComingSoon, 0, new Vector2(4.3f, 2), null);
        TextRenderer text = new StageObject("text", _comingsoonObject.Transform).Add<TextRenderer>(static text => text.SortingOrder = MapOrders.Gate + 2);
        text.Transform.LocalPosition = new Vector3(0, 1.2f, 0);
        text.Block.Box = new Vector2(330, 76);
        text.Block.Size = 42;
        text.Block.BestFit = true;
        text.Color = UIFactory.Brown;
        text.Object.Add<SetupText>().SetText(TextID.Text_Coming_Soon);
    }

    /// <param name="size">Of what can be touched, from the foot up.</param>
    private StageObject AddPart(string name, string picture, Vector2 foot, int order, Vector2 size, Action? clicked)
    {
        var part = new StageObject(name, Transform);
        part.Transform.LocalPosition = new Vector3(foot - MapPlaces.Gate, 0);
        new StageObject("picture", part.Transform).Add<SpriteRenderer>(look =>
            (look.Sprite, look.SortingOrder) = (Stage.Pictures.Get(picture), MapOrders.Gate + order));
        if (clicked != null)
        {
            part.Add<PointerArea2D>(area => (area.Size, area.Offset) = (size, new Vector2(0, size.Y / 2)));
            part.Add<Button2D>().Clicked += clicked;
        }
        return part;
    }
}
