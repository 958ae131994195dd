using Tesmer.Actions;

namespace Tesmer;

/// <summary>Turns the moves that are left into points, faster and faster. A tap pays all the rest at once.</summary>
internal sealed class BonusScores
{
    /// <summary>Moves a second, at first, and how many more with each second.</summary>
    private const float MinSpeed = 5, MaxSpeed = 7;

    private const float Acceleration = 5;
    private const float GrowTime = 0.2f;
    private const float EndTime = 0.4f;

    private readonly MoveController _moves;
    private ActionBehaviour? _countdown;
    private Callback? _callback;
    private int _batch;

    private BonusScores(MoveController moves, Callback callback) => (_moves, _callback) = (moves, callback);

    private static MainGame Game => MainGame.Instance!;

    /// <param name="callback">Called when all are paid for; at once when none are left.</param>
    public static BonusScores Pay(MoveController moves, Callback callback)
    {
        var scores = new BonusScores(moves, callback);
        if (moves.Moves < 1)
        {
            scores.Finish();
            return scores;
        }
        SoundManager.PlaySingleSound("BonusScoreBackground");
        moves.SetCounting(true);
        float speed = Math.Clamp(moves.Moves, MinSpeed, MaxSpeed);
        float count = moves.Moves;
        float time = (MathF.Sqrt(speed * speed + 2 * Acceleration * count) - speed) / Acceleration;
        scores._countdown = Game.PlayAction(Sequence.Create(
            CallFuncFloat.Create(
                LerpFloatController.Create(0, time, time),
                passed => scores.CountTo((int)MathF.Max(count - passed * (speed + Acceleration * passed / 2), 0))),
            () =>
            {
                scores.Rest();
                Game.DelayCall(EndTime, scores.Finish);
            }));
        return scores;
    }

    /// <summary>Answers whether there was anything to hurry.</summary>
    public bool Skip()
    {
        if (_callback == null)
            return false;
        _countdown.OrNone()?.Destroy();
        int left = _moves.Moves;
        if (left > 0)
        {
            _moves.SetMoves(0);
            Show(left * MainGameConfig.Instance.ScorePerMove, isFirst: true);
        }
        Rest();
        Finish();
        return true;
    }

    private void CountTo(int left)
    {
        int count = _moves.Moves - left;
        if (count < 1)
            return;
        _moves.SetMoves(left);
        Stage.Sound.Play("BonusScores", _batch++);
        for (int i = 0; i < count; i++)
            Show(MainGameConfig.Instance.ScorePerMove, isFirst: i == 0);
    }

    /// <summary>Points pop up over the card, the first ones of a batch with a car in their colour.</summary>
    private void Show(int score, bool isFirst)
    {
        var color = (EntityColor)Stage.Random.Range(0, Entity.ColorCount);
        if (isFirst)
            _moves.ShowBonusCar(color.ToCarType());
        Vector3 place = _moves.CarPosition + new Vector3(Stage.Random.Range(-0.5f, 0.5f), 0, 0);
        StageObject number = Game.AddBonusScore(score, place, color);
        number.PlayAction(Scale.Create(number, Stage.Random.Range(0.3f, 0.4f), Stage.Random.Range(0.7f, 0.9f), GrowTime));
    }

    private void Rest()
    {
        SoundManager.StopSound("BonusScoreBackground");
        _moves.SetCounting(false);
        _moves.Empty();
    }

    /// <summary>Both the end of the countdown and a tap lead here; the first one counts.</summary>
    private void Finish()
    {
        Callback? callback = _callback;
        _callback = null;
        callback?.Invoke();
    }
}
