using Tesmer.Actions;

namespace Tesmer;

/// <summary>The road of points above the board: a little car drives along it, and stars light up as it reaches them.</summary>
public sealed class MainGameScoreController : Component
{
    private const float Speed = 10;
    private const float StarSize = 1.5f;
    private const float StarTime = 0.2f;
    private const float StarHold = 0.1f;

    /// <summary>What a star takes of the road, and how small all may become where two lie closer together.</summary>
    private const float StarWidth = 84, SmallestStar = 0.6f;

    private readonly int[] _starScores = new int[3];
    private readonly StageObject[] _stars = new StageObject[3];
    private Image _fill = null!;
    private StageObject _car = null!;
    private float _fullWidth;
    private float _carAhead;
    private float _shown;

    public int Scores { get; private set; }

    public int Stars => GetStars(Scores);

    /// <summary>The stars that a score is worth. Levels without stars have no scores for them.</summary>
    public int GetStars(int scores) => _starScores.Count(score => score > 0 && scores >= score);

    public void Construct(LayoutView view, int star1, int star2, int star3)
    {
        (_starScores[0], _starScores[1], _starScores[2]) = (star1, star2, star3);
        (_fill, _car) = (view.Image("score fill"), view["score car"]);
        _fullWidth = _fill.Rect.Width;
        _carAhead = 6;
        float left = _fill.Rect.AnchoredPosition.X - _fullWidth / 2;
        for (int i = 0; i < _stars.Length; i++)
        {
            _stars[i] = view[$"score star {(i + 1).ToText()}"];
            _stars[i].Get<Image>()!.Sprite = Stage.Pictures.Get("screen/star-empty");
            _stars[i].Rect.SetAnchoredPositionX(left + _fullWidth * GetPart(_starScores[i]));
        }
        float room = _fullWidth * MathF.Min(GetPart(star2) - GetPart(star1), GetPart(star3) - GetPart(star2));
        foreach (StageObject star in _stars)
            star.Rect.Size *= Math.Clamp(room / StarWidth, SmallestStar, 1);
        Show(0);
    }

    public void AddScore(int scores)
    {
        int before = Stars;
        Scores += scores;
        for (int i = before; i < Stars; i++)
            Light(_stars[i]);
    }

    protected override void OnFrame()
    {
        float part = GetPart(Scores);
        if (part != _shown)
            Show(MathF.Abs(part - _shown) < 0.001f ? part : _shown + (part - _shown) * MathF.Min(Stage.Time.Delta * Speed, 1));
    }

    /// <summary>How far a score leads along the road, which ends at the third star.</summary>
    private float GetPart(int scores) => MathF.Min((float)scores / Math.Max(_starScores[2], 1), 1);

    private static void Light(StageObject star)
    {
        Stage.Sound.Play("CollectItemReward");
        EffectFactory.Instance.ScoreStar.Create(Context.EffectParent, star.Transform.Position);
        star.Get<Image>()!.Sprite = Stage.Pictures.Get("screen/star-full");
        star.PlayAction(Sequence.Create(
            Scale.Create(star, 1, StarSize, StarTime, Easers.BackOut), Delay.Create(StarHold), Scale.Create(star, StarSize, 1, StarTime)));
    }

    private void Show(float part)
    {
        _shown = part;
        _fill.Fill = part;
        _car.Rect.SetAnchoredPositionX(_fill.Rect.AnchoredPosition.X - _fullWidth / 2 + _fullWidth * part + _carAhead);
    }
}
