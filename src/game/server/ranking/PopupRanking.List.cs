using Brenvik;
using Brenvik.Server;

namespace Tesmer;

// The list, and the player's own place: while it is out of sight it stays at the edge behind which it lies.
public sealed partial class PopupRanking
{
    private const float RowStep = 166;
    private const float SeparatorHeight = 104;

    private const float TopTime = 0.2f;
    private const float OwnTime = 0.4f;

    private readonly Dictionary<LayoutView, RankingRow> _rows = [];
    private List<SagaRankingResult> _shown = [];
    private ListView _list = null!;
    private RankingRow _own = null!;
    private CommonButton _goToOwn = null!;

    /// <summary>The player's place on the list; less than 0 when they aren't there.</summary>
    private int _ownIndex = -1;

    /// <summary>Below the best there is a line, then come the player's neighbours.</summary>
    private int SeparatorIndex => Math.Min(_shown.Count, Configs.TopRanking);

    private void BuildList()
    {
        float height = View["row"].Rect.Height;
        _list = View.List("list", "row", RowStep, FillRow);
        _list.Height = index => index == SeparatorIndex ? SeparatorHeight : height;
        View["row"].Add<ScrollHandle>(static handle => handle.Catches = true);
        _own = new RankingRow(View, "row ");
        _goToOwn = View.Button("row content", GoToOwn);
        _list.View.Moved += _ => PlaceOwn();
        Messenger.AddListener<bool>(EventID.LoadAvatarUser, OnAvatarChanged);
        Messenger.AddListener(EventID.ChangeAvatarBorder, _own.ShowPlayer);
        Messenger.AddListener<string>(EventID.ChangeUserName, OnNameChanged);
    }

    private void OnAvatarChanged(bool isFromAccount) => _own.ShowPlayer();

    private void OnNameChanged(string name) => _own.ShowPlayer();

    private void ShowPlaces(List<SagaRankingResult> places)
    {
        _shown = places;
        int own = places.FindIndex(static place => place.IsCurrentUser);
        _ownIndex = own < SeparatorIndex ? own : own + 1;
        _list.Show(places.Count + 1);
        _list.View.GlideTo(Vector2.One, TopTime);
        View["row"].SetActive(true);
        _own.Show(
            own >= 0 ? places[own] : new SagaRankingResult("", -1, GamePrefs.MaxLevel, GamePrefs.TotalStars) { IsCurrentUser = true },
            Stage.Pictures.Get("meta/ranking-row-own"));
        PlaceOwn();
        HideWaiting();
    }

    /// <summary>The places are as before, but somebody may have another name by now.</summary>
    private void RenewNames() => _list.Show(_shown.Count + 1);

    private void FillRow(int index, LayoutView view)
    {
        if (!_rows.TryGetValue(view, out RankingRow? row))
            _rows[view] = row = new RankingRow(view);
        if (index == SeparatorIndex)
            row.ShowSeparator();
        else if (index == _ownIndex)
            row.ShowNothing();
        else
            row.Show(
                _shown[index < SeparatorIndex ? index : index - 1],
                index == 0 || index < SeparatorIndex ? UIFactory.GetDecoItemRanking(Math.Min(index, 1)) : Stage.Pictures.Get("meta/ranking-row-plain"));
    }

    /// <summary>Lays the player's row over its place on the list, as far as that can be seen.</summary>
    private void PlaceOwn()
    {
        UIRect row = View["row"].Rect;
        UIRect window = _list.View.Rect;
        float most = (window.Height - row.Height) / 2;
        float place = _ownIndex < 0 ? -most : (0.5f - _list.PlaceOf(_ownIndex)) * window.Height;
        float seen = Math.Clamp(place, -most, most);
        row.AnchoredPosition = window.AnchoredPosition + new Vector2(0, seen);
        _goToOwn.Interactable = _ownIndex < 0 || seen != place;
    }

    private void GoToOwn() => _list.View.GlideTo(new Vector2(1, _ownIndex < 0 ? 1 : _list.PositionOf(_ownIndex)), OwnTime);
}
