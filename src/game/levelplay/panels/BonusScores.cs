namespace Tesmer;

/// <summary>Turns the moves that are left into points, faster and faster. A tap pays all the rest at once.</summary>
internal sealed class BonusScores
{
    private const float FirstStep = 0.2f;
    private const float StepFactor = 0.88f;
    private const float EndTime = 0.6f;

    private readonly MoveController _moves;
    private Callback? _callback;
    private int _paid;
    private float _wait = FirstStep;

    private BonusScores(MoveController moves, Callback callback) => (_moves, _callback) = (moves, callback);

    private static MainGame Game => MainGame.Instance!;

    public static BonusScores Pay(MoveController moves, Callback callback)
    {
        var scores = new BonusScores(moves, callback);
        if (moves.Moves > 0)
            SoundManager.PlaySingleSound("BonusScoreBackground");
        scores.PayNext();
        return scores;
    }

    /// <summary>Answers whether there was anything to hurry.</summary>
    public bool Skip()
    {
        if (_callback == null)
            return false;
        if (_moves.Moves > 0)
            PayMoves(_moves.Moves);
        Finish();
        return true;
    }

    private void PayNext()
    {
        if (_callback == null)
            return;
        if (_moves.Moves < 1)
        {
            SoundManager.StopSound("BonusScoreBackground");
            Game.DelayCall(_paid > 0 ? EndTime : 0, Finish);
            return;
        }
        PayMoves(1);
        Game.DelayCall(_wait, PayNext);
        _wait *= StepFactor;
    }

    private void PayMoves(int count)
    {
        _moves.SetMoves(_moves.Moves - count);
        Stage.Sound.Play("BonusScores", _paid++);
        var color = (EntityColor)Stage.Random.Range(0, Entity.ColorCount);
        _moves.ShowBonusCar(color.ToCarType());
        Vector3 place = _moves.CarPosition + new Vector3(Stage.Random.Range(-0.5f, 0.5f), Stage.Random.Range(0, 0.5f), 0);
        Game.AddBonusScore(count * MainGameConfig.Instance.ScorePerMove, place, color);
    }

    /// <summary>Both the last payment and a tap lead here; the first one counts.</summary>
    private void Finish()
    {
        SoundManager.StopSound("BonusScoreBackground");
        _moves.HideBonusCar();
        Callback? callback = _callback;
        _callback = null;
        callback?.Invoke();
    }
}
