namespace Tesmer;

/// <summary>The interface's pictures of things that have an id. What always looks the same stands in the layout tables instead.</summary>
public static partial class UIFactory
{
    /// <summary>The night blue of shades and shadows.</summary>
    public static readonly Color Ink = Color.Parse("#131A3A");

    /// <summary>The brown of letters on cream boards.</summary>
    public static readonly Color Brown = Color.Parse("#7a3f12");

    private static readonly Dictionary<ColorType, Color> _textColors = new()
    {
        [ColorType.Blue] = Color.Parse("#2b4dc4"),
        [ColorType.Green] = Color.Parse("#2b8a35"),
        [ColorType.LightGreen] = Color.Parse("#4e9a1e"),
        [ColorType.Red] = Color.Parse("#c9303f"),
        [ColorType.Yellow] = Color.Parse("#a86a00"),
        [ColorType.Orange] = Color.Parse("#c4560a"),
        [ColorType.Gray] = Color.Parse("#7f8aab"),
        [ColorType.Gray2] = Color.Parse("#7f8aab"),
        [ColorType.Pink] = Color.Parse("#c22e7c"),
        [ColorType.Purple] = Color.Parse("#6a2fbc"),
        [ColorType.HardLevel] = Color.Parse("#4838be"),
    };

    private static readonly Dictionary<ColorType, Color> _textOutlines = new()
    {
        [ColorType.Blue] = Color.Parse("#1b2f86"),
        [ColorType.Green] = Color.Parse("#12602f"),
        [ColorType.LightGreen] = Color.Parse("#12602f"),
        [ColorType.Red] = Color.Parse("#7e1030"),
        [ColorType.Yellow] = Color.Parse("#8a4b00"),
        [ColorType.Orange] = Color.Parse("#8a3206"),
        [ColorType.Gray] = Color.Parse("#48527a"),
        [ColorType.Gray2] = Color.Parse("#48527a"),
        [ColorType.Pink] = Color.Parse("#7e1030"),
        [ColorType.Purple] = Color.Parse("#3e1483"),
        [ColorType.HardLevel] = Color.Parse("#3e1483"),
    };

    /// <summary>A colour for letters on light ground.</summary>
    public static Color GetTextColor(ColorType color) => _textColors.GetValueOrDefault(color, Color.White);

    /// <summary>The edge of white letters on a board or button of a colour.</summary>
    public static Color GetTextOutline(ColorType color) => _textOutlines.GetValueOrDefault(color, _textOutlines[ColorType.Blue]);

    // Buttons and boards

    /// <summary>One of the shapes that have several colours; none for <see cref="SpriteShape.Non"/>.</summary>
    public static Sprite? GetShape(SpriteShape shape, ColorType color) => shape switch
    {
        SpriteShape.Rect => GetRectButton(color),
        SpriteShape.Circle => GetCircleButton(color),
        SpriteShape.Level => GetItemLevelSprite(color),
        SpriteShape.Star => GetStarSprite(isLock: color == ColorType.Gray),
        _ => null,
    };

    public static Sprite GetRectButton(ColorType color) => Find("RectButton", color) ?? Find("RectButton", ColorType.Green)!;

    public static Sprite GetCircleButton(ColorType color) => Find("CircleButton", color) ?? Find("CircleButton", ColorType.Green)!;

    /// <summary>The button of a level on the map.</summary>
    public static Sprite GetItemLevelSprite(ColorType color) => Find("LevelButton", color) ?? Find("LevelButton", ColorType.Green)!;

    public static Sprite GetBoardPopup(bool isHard) => GetBoard("popup-board", isHard);

    public static Sprite GetBoardPopupTitle(bool isHard) => GetBoard("title-board", isHard);

    public static Sprite GetBoardTarget(bool isHard) => GetBoard("goal-board", isHard);

    public static Sprite GetBoardMidPopup(bool isHard) => GetBoard("middle-board", isHard);

    public static Sprite GetBoardAddMoves(bool isHard) => GetBoard("add-moves-board", isHard);

    public static Sprite GetStarSprite(bool isLock) => Stage.Pictures.Get(isLock ? "screen/star-empty" : "screen/star-full");

    // Goals, items and features

    /// <summary>What a level asks for.</summary>
    public static Sprite GetTarget(TargetType type) => Find(type) ?? Find(TargetType.None)!;

    /// <summary>Something that the player can get.</summary>
    /// <param name="index">Which one, for pictures and frames of players.</param>
    public static Sprite? GetSpriteItemRewards(ItemType type, int index = 0) => type switch
    {
        ItemType.Avatar => GetAvatar(index),
        ItemType.AvatarBorder => GetAvatarBorder(index),
        _ => Find(type),
    };

    /// <summary>The frame of something that the player gets; none for what isn't shown.</summary>
    public static Sprite? GetRewardFrame(ItemType type) => PictureList.Get("RewardFrame")[type.ToString()];

    public static Sprite? GetSpriteBeginBooster(BeginItemType type) => Find(type);

    /// <summary>What opens at a level of the map; none for what opens quietly.</summary>
    public static Sprite? GetUnlockIcon(UnlockFunctionType function) => Find(function);

    public static Sprite? GetChallengeIcon(ChallengeType type) => Find(type);

    /// <summary>The same as a scene of its own, for the page where the player chooses.</summary>
    public static Sprite? GetChallengeBigIcon(ChallengeType type) => Find("ChallengePicture", type);

    /// <summary>The badge over the title of a new feature.</summary>
    /// <param name="isUnlock">Off for a gift that comes with it.</param>
    public static Sprite GetSpriteUnlockTop(bool isUnlock) => Stage.Pictures.Get(isUnlock ? "ui/feature-badge-unlock" : "ui/feature-badge-gift");

    public static Sprite GetRushChets(int index) => Find("RushChest", index);

    public static Sprite GetAdventureChets(int index) => Find("AdventureChest", index);

    public static Sprite GetRankingMedal(int index) => Find("RankingMedal", index);

    public static Sprite GetDecoItemRanking(int index) => Find("RankingRow", index);

    /// <summary>A row of a list: the player's own one stands out, and so does what they have chosen.</summary>
    public static Sprite GetBoardItemRanking(bool isMyRanking) => Stage.Pictures.Get(isMyRanking ? "ui/list-row-own" : "ui/list-row");

    /// <summary>The tile of a gift in a row of gifts.</summary>
    /// <param name="isProgressing">Whether it is the next one.</param>
    public static Sprite GetBoardItemStartReward(bool isProgressing) => Stage.Pictures.Get(isProgressing ? "meta/daily-tile-today" : "meta/daily-tile-normal");

    /// <summary>The board with the tile's number.</summary>
    /// <inheritdoc cref="GetBoardItemStartReward"/>
    public static Sprite GetBoardOrderItemStartRewards(bool isProgressing) => Stage.Pictures.Get(isProgressing ? "meta/daily-tab-today" : "meta/daily-tab-normal");

    public static Sprite GetDecoLevelWelcomeReward(int index) => Find("Milestone", index);

    public static Sprite GetSpriteIconPiggyBank(int index) => Find("PiggyBank", index);

    /// <summary>A pack of coins in the shop.</summary>
    public static Sprite GetSpriteIconIAP(int index) => Find("CoinPack", index);

    // Grounds

    /// <summary>What lies around the board: every zone of the map has its own.</summary>
    public static Sprite GetMainGameBackground(int level) => Stage.Pictures.Get(GetMainGameBackgroundName(level));

    /// <summary>The name of that picture, whatever a season shows in its place.</summary>
    public static string GetMainGameBackgroundName(int level)
    {
        IReadOnlyCollection<string> grounds = PictureList.Get("LevelBackground").Pictures;
        return grounds.ElementAt(Configs.GetZoneIndex(level) % grounds.Count);
    }

    /// <param name="index">The number of the zone; less than 0 for the last one.</param>
    public static Sprite GetBackgroundMapLevelSprite(int index)
    {
        int count = PictureList.Get("MapBackground").Count;
        return Find("MapBackground", index < 0 ? count - 1 : index % count);
    }

    // Letters

    /// <summary>Fetches the letters of a language, if the service has any that the main font lacks. What it lacks is looked for there first.</summary>
    /// <param name="callback">Hears whether all that is needed is there; at once when there is nothing to fetch.</param>
    public static void LoadFallbackFontAssets(LanguageType language, Callback<bool> callback)
    {
        if (FallbackFontAssetBundle.LoadFontFontAsset(language, Receive, showWaiting: true))
        {
            Stage.Fonts.Fallback = null;
            callback(true);
        }

        void Receive(FontFace? font)
        {
            Stage.Fonts.Fallback = font ?? Stage.Fonts.Fallback;
            callback(font != null);
        }
    }

    private static Sprite GetBoard(string board, bool isHard) => Stage.Pictures.Get($"ui/{board}{(isHard ? "-hard" : "")}");

    private static Sprite? Find<TId>(TId id) where TId : struct, Enum => Find(typeof(TId).Name, id);

    private static Sprite? Find<TId>(string list, TId id) where TId : struct, Enum => PictureList.Get(list)[id.ToString()];

    private static Sprite Find(string list, int index) => PictureList.Get(list)[index];
}
