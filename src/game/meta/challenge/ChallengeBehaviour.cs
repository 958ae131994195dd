using Brenvik;

namespace Tesmer;

/// <summary>
/// The map of the challenge that is open: its road with the levels, a chest for each stage, and the player's picture. It is built anew for
/// each run. ChallengeBehaviour.News.cs shows on it what has happened since the player was here.
/// </summary>
public abstract partial class ChallengeBehaviour : SagaBehaviour, ILevelMap
{
    private readonly List<LevelChallenge> _levels = [];
    private readonly List<ItemChestAdventure> _chests = [];
    private ChallengeAvatar _avatar = null!;

    /// <summary>Hears of which stage the player wants to know what is in its chest, where beside it in the world a bubble can grow that tells it, and whether to the left.</summary>
    public Action<int, Vector3, bool>? OnViewReward { get; set; }

    protected override LevelType LevelType => ChallengeType.ToLevelType();

    protected abstract ChallengeType ChallengeType { get; }

    /// <summary>The picture with all that stands on it.</summary>
    protected UIRect Map { get; private set; } = null!;

    /// <summary>Builds the map of the present run.</summary>
    /// <param name="place">As large as the view.</param>
    public static ChallengeBehaviour Create(Transform place)
    {
        var map = new StageObject("map", place);
        map.Rect.Stretch();
        return RushManager.ChallengeType == ChallengeType.Adventure ? map.Add<Adventure>() : map.Add<Rush>();
    }

    public bool TapLevel(int level)
    {
        if (level < 1 || level > _levels.Count)
            return false;
        LookAt(level);
        return _levels[level - 1].Tap();
    }

    /// <summary>Shows everything as it was when the player was last here.</summary>
    public void OnShowSaga()
    {
        int current = RushManager.CurrentLevel;
        foreach (LevelChallenge level in _levels)
            level.SetData(current);
        for (int i = 0; i < _chests.Count; i++)
            _chests[i].SetData(isTaken: RushManager.IsFreeRewardClaimed(i));
        CallToChest();
        if (RushManager.IsRushEnded)
            _avatar.Object.SetActive(false);
        else
            _avatar.SetPosition(GetButton(current));
        LookAt(current);
    }

    /// <summary>Brings a level into view.</summary>
    /// <param name="seconds">0 to stand there at once.</param>
    protected virtual void LookAt(int level, float seconds = 0)
    {
    }

    /// <summary>Makes the picture fit the view.</summary>
    protected abstract void Fit(UIRect view);

    protected override bool IsOpen(int level) => Running && level == RushManager.CurrentLevel && !RushManager.IsRushEnded;

    protected override void OnCreate()
    {
        LayoutView view = Layout.Find("challenge-map").Build(Transform);
        Map = view["map"].Rect;
        Image picture = view.Image("map");
        picture.FillsWindow = true;
        string area = ChallengeType == ChallengeType.Adventure ? "adventure" : "rush";
        string land = $"map/{area}-map";
        picture.Sprite = Stage.Pictures.Get(land);
        Map.Height = picture.Sprite.Size.Y * Map.Width / picture.Sprite.Size.X;
        // A season's map has mills, palms and ships painted on it, in its own colours.
        if (!Stage.Pictures.Dress.ContainsKey(land))
            view["map"].Add<CanvasLife>().Show(area);
        PlaceAll(view.Items("chest", default), [.. ChallengePlaces.GetChests(ChallengeType)], AddChest);
        PlaceAll(view.Items("level", default), [.. ChallengePlaces.GetLevels(ChallengeType)], AddLevel);
        _avatar = new StageObject("avatar", Map.Transform).Add<ChallengeAvatar>();
        Fit(view.Root.Rect);
    }

    /// <summary>Whatever it was doing, nobody stays locked out when it goes.</summary>
    protected override void OnDisable() => Stage.Pointers.Release(this);

    private LevelChallenge GetButton(int level) => _levels[Math.Clamp(level, 1, _levels.Count) - 1];

    /// <param name="places">In pixels from the picture's upper left corner.</param>
    private void PlaceAll(ItemsCreator items, Vector2[] places, Action<LayoutView, int> add) => items.InitItems(places.Length, (view, index) =>
    {
        view.Root.Rect.AnchoredPosition = ToMap(places[index]);
        add(view, index);
    });

    private Vector2 ToMap(Vector2 point) => new(point.X - Map.Width / 2, Map.Height / 2 - point.Y);

    private void AddLevel(LayoutView view, int index)
    {
        var button = view.Root.Add<LevelChallenge>();
        button.Construct(view, index + 1, OnSelectLevel);
        _levels.Add(button);
    }

    private void AddChest(LayoutView view, int index)
    {
        UIRect chest = view.Root.Rect;
        chest.AnchoredPosition += new Vector2(0, chest.Height / 2);
        view.Root.Get<Image>()!.Sprite = ChallengeType == ChallengeType.Adventure ? UIFactory.GetAdventureChets(index) : UIFactory.GetRushChets(index);
        Vector2 beside = ToMap(ChallengePlaces.GetRewards(ChallengeType).ElementAt(index));
        _chests.Add(view.Root.Add<ItemChestAdventure>(added => (added.View, added.ViewRewards) =
            (view, () => OnViewReward?.Invoke(index, new Vector3(Map.Transform.ToWorld(beside), 0), beside.X < chest.AnchoredPosition.X))));
    }

    /// <summary>Draws the eye to the gifts of the stage that is played now.</summary>
    private void CallToChest()
    {
        for (int stage = 0; stage < _chests.Count; stage++)
            _chests[stage].IsCalling = !RushManager.IsRushEnded && stage == RushManager.CurrentZone - 1;
    }
}
