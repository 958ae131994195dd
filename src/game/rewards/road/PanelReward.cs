namespace Tesmer;

/// <summary>
/// The one road by which players get what they have won or bought: everybody hands their items to <see cref="PanelHelper"/>, and they come
/// out of a present, or forward from where they were just seen. What comes while one is open waits for its turn.
/// </summary>
public sealed partial class PanelReward : BaseGiftBox, IReward
{
    /// <summary>How the rewards stand: up to so many of them, so large, so many in a row, and how much lower than the first row of many.</summary>
    private static readonly (int Count, float Size, int PerRow, float Lower)[] _orders =
        [(1, 1.3f, 1, 190), (2, 1.1f, 2, 190), (4, 1, 2, 0), (6, 0.8f, 3, 0), (12, 0.66f, 4, 0), (int.MaxValue, 0.5f, 5, 0)];

    private readonly Queue<Gift> _waiting = new();

    /// <summary>The player has jumped to another level: the game begins anew with it.</summary>
    private bool _isForceToLoading;

    protected override string BoxElement => "present";

    protected override string BoxPicture => "meta/gift-box-red";

    protected override float BoxSize => 1.5f;

    /// <summary>It opens as soon as it has touched the ground.</summary>
    protected override float DropTime => 0.36f;

    public void OnShowReward(ItemData itemData, Callback? onClose) => Give([itemData], BoxPicture, onClose);

    public void OnShowReward(List<ItemData> itemDatas, string title, Callback? onClose) => OnShowReward(itemDatas, onClose);

    public void OnShowReward(List<ItemData> itemDatas, Callback? onClose)
    {
        _isForceToLoading |= itemDatas.Exists(static item => item.ItemType == ItemType.Level);
        Give(itemDatas, BoxPicture, onClose);
    }

    public void OnShowGiven(List<ItemData> itemDatas, Callback? onClose, Vector3? seen) => Present(itemDatas, BoxPicture, onClose, seen);

    public void OnOpenChest(List<ItemData> itemDatas, string chest, Callback? onClose) => Give(itemDatas, chest, onClose);

    protected override (float Size, int PerRow, float Lower) GetOrder(int count)
    {
        (_, float size, int perRow, float lower) = Array.Find(_orders, order => count <= order.Count);
        return (size, perRow, lower);
    }

    protected override void OnClickButton()
    {
        ReportOffer();
        if (_isForceToLoading)
            Loading.Reload();
        else
            base.OnClickButton();
    }

    /// <param name="box">The picture of what they come out of.</param>
    private void Give(List<ItemData> items, string box, Callback? onClose)
    {
        Take(items);
        Present(items, box, onClose);
    }

    /// <param name="seen">Where the player has just seen it.</param>
    private void Present(List<ItemData> items, string box, Callback? onClose, Vector3? seen = null)
    {
        List<ItemData> shown = items.FindAll(static item => UIFactory.GetRewardFrame(item.ItemType) != null);
        var gift = new Gift(shown, box, onClose, seen);
        if (shown.Count > 0 && Behaviour.IsOpened)
            _waiting.Enqueue(gift);
        else if (shown.Count > 0)
            Begin(gift);
        else if (_isForceToLoading)
            Loading.Reload();
        else
            onClose?.Invoke();
    }

    private void Begin(Gift gift)
    {
        SetBox(gift.Box);
        HideOffer();
        View["ground"].SetActive(gift.Seen == null);
        View["shade"].SetActive(gift.Seen != null);
        Show(gift.Items, () => Finish(gift.OnClose), gift.Seen);
    }

    /// <summary>Whoever is called may have more to give, which comes first.</summary>
    private void Finish(Callback? onClose)
    {
        onClose?.Invoke();
        if (!Behaviour.IsOpened && _waiting.TryDequeue(out Gift? next))
            Begin(next);
    }

    private sealed record Gift(List<ItemData> Items, string Box, Callback? OnClose, Vector3? Seen);
}
