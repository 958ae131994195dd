/*
 * Shows a won level in two steps. OnShow lays everything out with the score at 0 and then opens;
 * OnOpenComplete counts the score up and starts the stars, which call each other through ShowStar.
 * _starCount and _scores carry the result from one step to the other, and _isShown lets the second
 * run once for each OnShow. Center and LeaveOutRanking move elements from where they stand and
 * never move them back, so a flag lets each work once in the popup's life.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <inheritdoc cref="IWin"/>
public sealed class PopupWinLevel : BasePopupHasButton, IWin
{
    private const int StarCount = 3;
    private const float FirstStarDelay = 0.4f;
    private const float StarTime = 0.1f;
    private const float StarRest = 0.2f;
    private const float CountTime = 1;

    /// <summary>Who has come so far sees who else has won the level.</summary>
    private const int RankingLevel = 5;

    /// <summary>How much shorter the board is without the ranking, and how much lower everything stands then.</summary>
    private const float RankingHeight = 360, Lower = 180;

    private const float TickTime = 0.3f;

    /// <summary>From beside the score to below the goal.</summary>
    private static readonly Vector2 _pointsWay = new(-284, -40);

    /// <summary>To the middle, when no points of the season stand beside the score.</summary>
    private static readonly Vector2 _scoreWay = new(110, 0);

    private int _starCount;
    private int _scores;
    private bool _isShown;
    private bool _isRankingOut;
    private bool _isCentered;
    private Callback? _onNext;

    protected override string ButtonElement => "next button";

    public void OnShow(int starCount, int scores, int reward, bool isHard, bool isShowStars, bool isShowScores, Callback? onNext, Callback? onClose)
    {
        _starCount = starCount;
        _scores = scores;
        _onNext = onNext;
        _isShown = false;
        ChangeSkin(isHard);
        for (int i = 1; i <= StarCount; i++)
        {
            View[$"star {i.ToText()}"].SetActive(isShowStars);
            // Back to empty sockets, since ShowStar leaves the picture of a full star behind.
            View.Image($"star {i.ToText()}").Sprite = Stage.Pictures.Get(isHard ? "effects/win-star-socket-hard" : "effects/win-star-socket");
        }
        View.SetText("score", "0");
        foreach (string element in new[] { "score ground", "score caption", "score" })
            View[element].SetActive(isShowScores);
        foreach (StageObject element in View.Elements("season points"))
            element.SetActive(reward > 0);
        // The goal and the stars exclude each other: without stars the reached goal is shown. The
        // space in the name is part of what is looked for.
        foreach (StageObject element in View.Elements("goal "))
            element.SetActive(!isShowStars);
        // With both score and points nothing moves. Without the score the points go to their other
        // place; with a score but a reward of 0 the score goes to the middle.
        if (!isShowScores)
            Center(_pointsWay, View.Elements("season points"));
        else if (reward == 0)
            Center(_scoreWay, View["score caption"], View["score"]);
        View.SetText("season points", PanelHelper.FormatNumberReward(reward));
        // The order counts: the ranking is asked for when stars are shown and level 5 has been
        // reached, and not before. If it then returns null, its room is taken away too.
        if (!isShowStars || GamePrefs.MaxLevel < RankingLevel || PanelHelper.ShowRankingGroup(GamePrefs.CurrentLevel, View["ranking place"].Transform) == null)
            LeaveOutRanking();
        OpenPopup(onClose);
    }

    public override void OnOpenComplete()
    {
        // The opening may complete again for the same win; the count and the stars must not start
        // over.
        if (_isShown)
            return;
        _isShown = true;
        Stage.Sound.Music.FadeTo(1);
        Label score = View.Label("score");
        // Rounded and not cut off, so that a value such as 1249.9998 reads 1250.
        Object.PlayAction(CallFuncFloat.Create(LerpFloatController.Create(0, _scores, CountTime), value => score.Text = ((int)MathF.Round(value)).ToScoresString()));
        // The tick belongs to the goal, so it springs up when no stars are shown.
        if (View["goal tick"].ActiveSelf)
            View["goal tick"].PlayAction(Scale.Create(View["goal tick"], 0, 1, TickTime, Easers.BackOut));
        if (_starCount < 1)
            return;
        Stage.Sound.Play("CollectStar");
        ShowStar(1, FirstStarDelay);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SocialLoginButton.AddTo(this);
    }

    protected override void OnClickButton() => HideWith(_onNext);

    /// <summary>Score and points of the season share a row: where there is only one of them, it stands in the middle.</summary>
    private void Center(Vector2 way, params IEnumerable<StageObject> elements)
    {
        // The way is added to the present place, so a second call would push the elements further.
        if (_isCentered)
            return;
        _isCentered = true;
        foreach (StageObject element in elements)
            element.Rect.AnchoredPosition += way;
    }

    /// <summary>A popup keeps its form once it has it.</summary>
    private void LeaveOutRanking()
    {
        if (_isRankingOut)
            return;
        _isRankingOut = true;
        View.HangFromTop("board");
        // Hung from its top, the board loses this height at its lower edge.
        View["board"].Rect.Height -= RankingHeight;
        // Rises by as much as the lower edge did, to stay on the board.
        View["next button"].Rect.AnchoredPosition += new Vector2(0, RankingHeight);
        // The lower edge rose by 360 and the top stayed, so the middle rose by 180; lowering
        // everything by 180 brings it back.
        foreach (Transform child in View.Body.Transform.Children)
            child.LocalPosition -= new Vector3(0, Lower, 0);
    }

    /// <summary>Lets a star jump into its socket, then the next one, each a little sooner.</summary>
    private void ShowStar(int number, float delay)
    {
        StageObject star = View[$"star {number.ToText()}"];
        star.DelayCallFunc(delay, () =>
        {
            star.Get<Image>()!.Sprite = Stage.Pictures.Get("effects/win-star");
            Stage.Sound.Play("WinStars", number - 1);
            // Made under the star's parent, the burst then takes the star's place and index, so it
            // is drawn at the star's depth and not over all its neighbours.
            Transform burst = EffectFactory.Instance.EffectStarNormal.Create(star.Transform.Parent!).Transform;
            burst.Position = star.Transform.Position;
            burst.SiblingIndex = star.Transform.SiblingIndex;
            star.PlayAction(Sequence.Create(
                Scale.Create(star, 0, 1, StarTime, Easers.BackOut),
                () =>
                {
                    // Never goes past the third socket, even for a higher count. The next wait is
                    // 0.2 + 0.2 / number: 0.4 seconds after the first star and 0.3 after the
                    // second. With 0.1 for each jump, the stars start at 0.4, 0.9 and 1.3 seconds.
                    if (number < Math.Min(_starCount, StarCount))
                        ShowStar(number + 1, StarRest + FirstStarDelay / 2 / number);
                }));
        });
    }
}
