/*
 * Lets the player pick an avatar and a frame from those owned, and leads to the popup that changes
 * the name. OnOpenPopup reads GamePrefs into the id lists, sizes the boards and fills them, in
 * that order, because the scale of the items depends on the size of the boards. A choice is
 * written to GamePrefs and broadcast; the listeners added in OnCreate then move the marks. The
 * same rebuild runs again when the season or the linked account changes while the popup is open.
 */
using Brenvik;

namespace Tesmer;

/// <summary>The player's name, picture and frame, to be changed. Its other tabs have to wait.</summary>
public sealed class PopupUserProfile : BasePopupHasTabs, IProfile
{
    /// <summary>What the name costs, in coins.</summary>
    private const int NamePrice = 0;

    /// <summary>The picture of the linked account.</summary>
    private const int OwnPhoto = -1;

    /// <summary>
    /// Taken once from the whole width and once from the whole height of a board, not from each
    /// side.
    /// </summary>
    private const float BoardMargin = 24;

    /// <summary>Still smaller than the player's own portrait.</summary>
    private const float LargestScale = 1.7f;

    /// <summary>How much higher the boards are without the passes below them.</summary>
    private const float PortraitsSpread = 130, BordersSpread = 86;

    private static readonly Color _chosenRing = Color.Parse("#ffc928");

    private ItemsCreator _avatars = null!;
    private ItemsCreator _borders = null!;
    private Brenvik.BasePopup? _message;
    /// <summary>
    /// Ids in the order shown: entry i belongs to item i of the board, which MarkAvatars and the
    /// click handlers rely on. _borderIds pairs with its board in the same way.
    /// </summary>
    private List<int> _avatarIds = [];
    private List<int> _borderIds = [];
    private bool _isSpread;

    public void OnShow(Callback? onClose)
    {
        OpenPopup(onClose);
        Tabs.ResetTabs();
    }

    /// <summary>
    /// Also called by OnSeasonChanged and OnAvatarChanged while the popup is open, so each step has
    /// to bear being repeated.
    /// </summary>
    public override void OnOpenPopup()
    {
        ShowName(GamePrefs.UserName);
        _avatarIds = [.. Enumerable.Range(0, (int)UserAvatarType.Limit).Where(GamePrefs.IsBoughtAvatar)];
        if (GamePrefs.FirstTimeGetAvatar)
            _avatarIds.Insert(0, OwnPhoto);
        // Stops before Silver: the silver and golden frames have buttons of their own and are
        // handled by ShowSeasonBorder.
        _borderIds = [.. Enumerable.Range(0, (int)UserAvatarBorderType.Silver).Where(GamePrefs.IsBoughtAvatarBorder)];
        // Has to come before both builds, since Fit reads the board sizes that this changes.
        Spread(!GamePrefs.HasSilverBorder && !GamePrefs.HasGoldenBorder);
        BuildAvatars();
        BuildBorders();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // UserPortrait listens for avatar and frame changes itself, so nothing here has to refresh
        // the large portrait.
        View["own portrait"].Add<UserPortrait>(portrait => portrait.Border = View.Image("own border"));
        View.Button("edit button", EditName);
        View.Button("name board", EditName).Swell = 1;
        _avatars = View.Items("portrait", new Vector2(128, 160));
        _borders = View.Items("border", new Vector2(146, 146));
        View.HangFromTop("portraits board");
        View.HangFromTop("borders board");
        View.Button("silver border", static () => OnSelectBorder(UserAvatarBorderType.Silver));
        View.Button("golden border", static () => OnSelectBorder(UserAvatarBorderType.Golden));
        Messenger.AddListener<string>(EventID.ChangeUserName, ShowName);
        Messenger.AddListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.AddListener(EventID.ChangeAvatarBorder, MarkBorders);
        SeasonWatch.Changed += OnSeasonChanged;
    }

    /// <summary>
    /// Mirrors the subscriptions of OnCreate; one left behind would go on calling a popup that is
    /// gone.
    /// </summary>
    protected override void OnGone()
    {
        Messenger.RemoveListener<string>(EventID.ChangeUserName, ShowName);
        Messenger.RemoveListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.RemoveListener(EventID.ChangeAvatarBorder, MarkBorders);
        SeasonWatch.Changed -= OnSeasonChanged;
    }

    protected override StageObject? GetContent(int index) => index == 0 ? View["looks"] : null;

    protected override void OnTabChanged(int index)
    {
        // Made when a tab other than the first is opened for the first time, then kept and only
        // switched on or off. GetContent has nothing for those tabs, so this one message serves
        // them.
        if (index > 0 && _message == null)
        {
            _message = PoolFactory.Create(typeof(IPopupNull), View.Body.Transform);
            _message?.View["rays"].SetActive(false);
        }
        _message?.Object.SetActive(index > 0);
    }

    /// <summary>Who has no name yet is asked for one in its place.</summary>
    private void ShowName(string name) => View["name"].GetOrAdd<UserNameStyle>()
        .SetText(name.Length > 0 ? name : TextManager.GetText(TextID.Enter_your_name), UIFactory.MyNameType);

    /// <summary>The name is written elsewhere; the profile comes back when that is done.</summary>
    private void EditName() => PlayCloseAnimationCallback(() =>
        PanelHelper.ShowInputUserName(
            () =>
            {
                // Only this callback takes the coins; the other one just brings the profile back.
                GamePrefs.Coins -= NamePrice;
                PlayOpenAnimationCallback();
            },
            NamePrice, () => PlayOpenAnimationCallback()));

    /// <summary>Lets both boards take the room of the passes, as long as there is none.</summary>
    private void Spread(bool isSpread)
    {
        // The changes below are relative, so repeating them for the same state would make the
        // boards grow at every opening. Going to spread adds 130 to the portraits' height, shifts
        // the borders board by 130 and adds 86 to its height; going back undoes exactly that.
        if (_isSpread == isSpread)
            return;
        _isSpread = isSpread;
        int way = isSpread ? 1 : -1;
        View["portraits board"].Rect.Height += way * PortraitsSpread;
        View["borders board"].Rect.AnchoredPosition -= new Vector2(0, way * PortraitsSpread);
        View["borders board"].Rect.Height += way * BordersSpread;
    }

    /// <summary>Fills a board: the fewer things there are, the larger they stand on it.</summary>
    private void Fit(string group, ItemsCreator items, int count)
    {
        // Tries each number of rows and keeps the one with the largest scale; on a tie the tuple
        // comparison prefers more rows. For 7 items with steps of 128 by 160 in a room of 600 by
        // 400, one row gives 0.67, two rows of up to 4 give 1.17 and three give 0.83, so two win.
        // Count must be at least 1, because Max throws on an empty sequence.
        Vector2 room = View[group + " board"].Rect.Size - new Vector2(BoardMargin);
        (float scale, int rows) = Enumerable.Range(1, count)
            .Max(rows => (MathF.Min(room.X / (PerRow(rows) * items.Step.X), room.Y / (rows * items.Step.Y)), rows));
        // Capped only after the rows are chosen: a single item in that room could reach 2.5 but
        // stays at 1.7.
        scale = MathF.Min(scale, LargestScale);
        items.MaxItemInGroup = PerRow(rows);
        View[group].Transform.SetScale(scale);
        // Shifts the group by half the height of the rows after the first: 0 for one row, 160 for
        // three rows with a step of 160 at scale 1.
        View[group].Rect.AnchoredPosition = new Vector2(0, (rows - 1) / 2f * items.Step.Y * scale);

        // Division rounded up: 7 items in 2 rows make (7 + 1) / 2 = 4 per row.
        int PerRow(int rows) => (count + rows - 1) / rows;
    }

    private void BuildAvatars()
    {
        Fit("portraits", _avatars, _avatarIds.Count);
        _avatars.InitItems(_avatarIds.Count, (view, index) =>
        {
            int id = _avatarIds[index];
            view.Image("picture").Sprite = UIFactory.GetAvatar(id);
            // The badge is read before the flag is cleared, so a new avatar shows it during this
            // fill and not at the next. The account picture has the id -1 and no such flag.
            view["new badge"].SetActive(id >= 0 && GamePrefs.IsNewAvatar(id));
            if (id >= 0)
                GamePrefs.SetNewAvatar(id, false);
            // The id is looked up at the click, not captured: the handler is attached once per
            // copy, while the list may have been replaced since.
            SetButton(view, () => OnSelectAvatar(_avatarIds[index]));
        });
        MarkAvatars();
    }

    private void BuildBorders()
    {
        ShowSeasonBorder("silver", GamePrefs.HasSilverBorder, UserAvatarBorderType.Silver);
        ShowSeasonBorder("golden", GamePrefs.HasGoldenBorder, UserAvatarBorderType.Golden);
        Fit("borders", _borders, _borderIds.Count);
        _borders.InitItems(_borderIds.Count, (view, index) =>
        {
            int id = _borderIds[index];
            view.Root.Get<Image>()!.Sprite = UIFactory.GetAvatarBorder(id);
            view["new badge"].SetActive(GamePrefs.IsNewAvatarBorder(id));
            GamePrefs.SetNewAvatarBorder(id, false);
            SetButton(view, () => OnSelectBorder((UserAvatarBorderType)_borderIds[index]));
        });
        MarkBorders();
    }

    private void ShowSeasonBorder(string pass, bool isOwned, UserAvatarBorderType type)
    {
        View[$"{pass} border"].SetActive(isOwned);
        // These frames count as seen as soon as they are shown, without a badge.
        if (isOwned)
            GamePrefs.SetNewAvatarBorder((int)type, false);
    }

    /// <summary>Copies are filled again and again: each becomes a button once. What was pressed isn't new any more.</summary>
    private static void SetButton(LayoutView view, Action click)
    {
        // A copy that already has its button keeps its first handler; adding another at each
        // refill would run the click several times.
        if (view.Root.Get<CommonButton>() != null)
            return;
        view.Root.Add<CommonButton>().Clicked += () =>
        {
            view["new badge"].SetActive(false);
            click();
        };
    }

    private static void OnSelectAvatar(int id)
    {
        if (id == GamePrefs.AvatarID)
            return;
        // Stored before the broadcast, because the listeners read the choice from GamePrefs. The
        // false tells OnAvatarChanged that the list is unchanged and only the marks have to move.
        GamePrefs.AvatarID = id;
        Messenger.Broadcast(EventID.LoadAvatarUser, false);
    }

    private static void OnSelectBorder(UserAvatarBorderType type)
    {
        if ((int)type == GamePrefs.AvatarBorderID)
            return;
        GamePrefs.AvatarBorderID = (int)type;
        Messenger.Broadcast(EventID.ChangeAvatarBorder);
    }

    /// <summary>The frames of its passes come and go with it.</summary>
    private void OnSeasonChanged()
    {
        if (IsOpen)
            OnOpenPopup();
    }

    private void OnAvatarChanged(bool isFromAccount)
    {
        // A change from the account can alter which pictures are offered, hence the rebuild. While
        // closed, marking is enough, since the next opening rebuilds the lists.
        if (isFromAccount && IsOpen)
            OnOpenPopup();
        else
            MarkAvatars();
    }

    private void MarkAvatars()
    {
        for (int i = 0; i < _avatarIds.Count; i++)
        {
            bool isChosen = _avatarIds[i] == GamePrefs.AvatarID;
            _avatars.Items[i].Root.Get<Image>()!.Color = isChosen ? _chosenRing : Color.White;
            _avatars.Items[i]["tick"].SetActive(isChosen);
        }
    }

    private void MarkBorders()
    {
        for (int i = 0; i < _borderIds.Count; i++)
            _borders.Items[i]["tick"].SetActive(_borderIds[i] == GamePrefs.AvatarBorderID);
        // Both are marked whether owned or not; ShowSeasonBorder decides if they can be seen.
        foreach ((string pass, UserAvatarBorderType type) in (ReadOnlySpan<(string, UserAvatarBorderType)>)
            [("silver", UserAvatarBorderType.Silver), ("golden", UserAvatarBorderType.Golden)])
        {
            bool isChosen = (int)type == GamePrefs.AvatarBorderID;
            View.Image($"{pass} border").Sprite = UIFactory.GetBoardItemRanking(isChosen);
            View[$"{pass} border tick"].SetActive(isChosen);
        }
    }
}
