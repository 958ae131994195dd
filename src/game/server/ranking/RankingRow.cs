using Brenvik.Server;

namespace Tesmer;

/// <summary>A place of the ranking as the player sees it, in a row of the list or at its edge.</summary>
/// <param name="view">Where its elements are.</param>
/// <param name="prefix">What their names begin with there.</param>
internal sealed class RankingRow(LayoutView view, string prefix = "")
{
    private const int Medals = 3;
    private const string NoPlace = "---";

    /// <summary>How much lower a name stands that has the row for itself.</summary>
    private const float AloneLower = 23;

    private readonly float _nameHeight = view[prefix + "name"].Rect.AnchoredPosition.Y;

    /// <summary>Who is in it now: what comes late for somebody else isn't shown.</summary>
    private string _userID = "";
    private string _picture = "";

    public void ShowSeparator()
    {
        _userID = "";
        this["content"].SetActive(false);
        this["separator"].SetActive(true);
    }

    /// <summary>Leaves the place free.</summary>
    public void ShowNothing()
    {
        ShowSeparator();
        this["separator"].SetActive(false);
    }

    /// <param name="ground">The picture on which it lies.</param>
    public void Show(SagaRankingResult place, Sprite ground)
    {
        this["content"].SetActive(true);
        this["separator"].SetActive(false);
        view.Image(prefix + "content").Sprite = ground;
        bool hasMedal = place.Rank is >= 1 and <= Medals;
        view.Image(prefix + "place").Sprite =
            hasMedal ? Stage.Pictures.Get($"meta/ranking-medal-{place.Rank.ToText()}") : Stage.Pictures.Get("meta/ranking-number-board");
        this["number"].SetActive(!hasMedal);
        view.SetText(prefix + "number", place.Rank > 0 ? place.Rank.ToText() : NoPlace);
        bool hasWon = place.MaxLevel > 1;
        this["level"].SetActive(hasWon);
        this["name"].Rect.SetAnchoredPositionY(_nameHeight - (hasWon ? 0 : AloneLower));
        view.SetText(prefix + "level", TextID.Text_Level, place.MaxLevel - 1);
        view.SetText(prefix + "stars", place.TotalStars.ToScoresString());

        _userID = place.UserID;
        ShowPerson("", UserNameType.Default, "", 0, isMine: false);
        if (place.IsCurrentUser)
            ShowPlayer();
        else
            ServerHelper.GetRankingUserData(place.UserID, user =>
            {
                string picture = user.AvatarID < 0 ? user.FacebookID : user.AvatarID.ToText();
                if (user.UserID == _userID)
                    ShowPerson(user.UserName, user.UserNameType, picture, user.AvatarBorderID, isMine: false);
            });
    }

    /// <summary>Shows the player at this machine as they are now.</summary>
    public void ShowPlayer()
    {
        ShowPerson(UIFactory.MyName, UIFactory.MyNameType, "", 0, isMine: true);
        view.Image(prefix + "portrait").Sprite = UIFactory.MyAvatar;
        view.Image(prefix + "border").Sprite = UIFactory.MyAvatarBorder;
    }

    private StageObject this[string element] => view[prefix + element];

    private void ShowPerson(string name, UserNameType style, string picture, int border, bool isMine)
    {
        this["name"].GetOrAdd<UserNameStyle>().SetText(name, style);
        _picture = picture;
        Image portrait = view.Image(prefix + "portrait");
        portrait.Sprite = picture == "" ? Stage.Pictures.Get("characters/avatar-default") : Helper.GetAvatarUser(picture, (id, sprite) =>
        {
            if (id == _picture && portrait.Exists())
                portrait.Sprite = sprite;
        }, isMine);
        view.Image(prefix + "border").Sprite = UIFactory.GetAvatarBorder(border);
    }
}
