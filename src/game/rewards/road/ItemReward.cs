using Brenvik;

namespace Tesmer;

/// <summary>
/// How an item looks wherever the game shows one: its frame, its picture, and how much of it there is. The layout tables call
/// them "icon", "amount" and, if there is one, "frame".
/// </summary>
public static class ItemReward
{
    private const string Large = "frame", Small = "chip";

    /// <summary>On the edge of a frame a word is written smaller than a number.</summary>
    private const float WordSize = 0.76f;

    /// <summary>How wide an amount may become, in parts of its frame: "12 hours" is long in some languages.</summary>
    private const float Widest = 0.9f;

    private const string Border = "border", Center = "number";

    /// <summary>Shows an item in an element.</summary>
    /// <param name="element">Whose parts show it; empty in a copy that shows nothing else.</param>
    public static void SetData(this LayoutView view, ItemData item, string element = "")
    {
        Image icon = view.Image($"{element} icon".TrimStart());
        icon.Sprite = GetPicture(item);
        Label amount = view.Label($"{element} amount".TrimStart());
        amount.Text = GetAmount(item);
        float scale = 1;
        if (FindFrame(view, element) is { Sprite: { } old } frame)
        {
            if (UIFactory.GetRewardFrame(item.ItemType) is { } found)
                frame.Sprite = old.Name.Contains(Small) ? Stage.Pictures.Get(found.Name.Replace(Large, Small)) : found;
            scale = MathF.Min(item.ItemType == ItemType.Jackpot ? WordSize : 1, Widest * frame.Rect.Width / MathF.Max(1, amount.TextSize.X));
        }
        amount.Transform.SetScale(scale);
        ShowOver(icon, Border, item.ItemType == ItemType.AvatarBorder, (Image border) => border.Sprite = UIFactory.GetAvatarBorder(item.Number));
        ShowOver(icon, Center, item.ItemType == ItemType.MaxLive, (Label number) =>
        {
            (number.Text, number.Size) = (item.Number.ToText(), icon.Rect.Height * 0.6f);
            (number.Color, number.Outline, number.OutlineWidth) = (UIFactory.GetTextColor(ColorType.Red), Color.White, 0.2f);
        });
    }

    /// <summary>Shows a list of items, each in a copy of an element.</summary>
    public static void SetDatas(this ItemsCreator views, IReadOnlyList<ItemData> items) =>
        views.InitItems(items.Count, (view, index) => view.SetData(items[index]));

    /// <summary>The picture of an item without anything around it. A frame for the player's portrait has one in it.</summary>
    public static Sprite? GetPicture(ItemData item) => item.ItemType switch
    {
        ItemType.AvatarBorder => UIFactory.GetAvatar(0),
        ItemType.Live when item.Number < 0 => UIFactory.GetSpriteItemRewards(ItemType.UnlimitedLive),
        _ => UIFactory.GetSpriteItemRewards(item.ItemType, item.Number),
    };

    /// <summary>How much of an item there is, as players read it: "50", "+2", "1h"; empty for what there is only one of.</summary>
    public static string GetAmount(ItemData item) => item.ItemType switch
    {
        ItemType.Coin => item.Number.ToText(),
        ItemType.Avatar or ItemType.AvatarBorder => "",
        ItemType.Jackpot => TextManager.GetText(TextID.Text_Jackpot),
        ItemType.MaxLive => TextManager.GetText(TextID.Text_Max),
        ItemType.UnlimitedLive => GetTime(item.Number),
        ItemType.Live when item.Number < 0 => GetTime(-item.Number),
        _ => PanelHelper.FormatNumberReward(item.Number),
    };

    private static string GetTime(int minutes)
    {
        string hours = TextManager.GetTextWithFormat(TextID.Text_Time_Hours, minutes / 60);
        string rest = TextManager.GetTextWithFormat(TextID.Text_Time_Minutes, minutes % 60);
        return minutes < 60 ? rest : minutes % 60 == 0 ? hours : $"{hours} {rest}";
    }

    private static Image? FindFrame(LayoutView view, string element) =>
        view.Has($"{element} frame".TrimStart()) ? view.Image($"{element} frame".TrimStart())
        : element.Length > 0 ? view[element].Get<Image>()
        : view.Root.Get<Image>();

    /// <summary>Lays something over a picture, which few items need: it is made when the first one does.</summary>
    private static void ShowOver<T>(Image icon, string name, bool isShown, Action<T> fill) where T : Graphic, new()
    {
        StageObject? cover = icon.Transform.Find(name)?.Object;
        cover?.SetActive(isShown);
        if (!isShown)
            return;
        cover ??= new StageObject(name, icon.Transform);
        cover.Rect.Stretch();
        T graphic = cover.GetOrAdd<T>();
        graphic.TakesPointer = false;
        fill(graphic);
    }
}
