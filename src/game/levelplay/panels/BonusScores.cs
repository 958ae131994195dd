namespace Tesmer;

/// <summary>Turns the moves that are left into points, faster and faster.</summary>
internal static class BonusScores
{
    private const float FirstStep = 0.2f;
    private const float StepFactor = 0.88f;
    private const float EndTime = 0.6f;

    public static void Pay(MoveController moves, Callback callback)
    {
        if (moves.Moves > 0)
            SoundManager.PlaySingleSound("BonusScoreBackground");
        PayNext(moves, 0, FirstStep, callback);
    }

    private static void PayNext(MoveController moves, int paid, float wait, Callback callback)
    {
        MainGame game = MainGame.Instance!;
        if (moves.Moves < 1)
        {
            SoundManager.StopSound("BonusScoreBackground");
            game.DelayCall(paid > 0 ? EndTime : 0, callback);
            return;
        }
        moves.SetMoves(moves.Moves - 1);
        Stage.Sound.Play("BonusScores", paid);
        Vector3 place = moves.CarPosition + new Vector3(Stage.Random.Range(-0.5f, 0.5f), Stage.Random.Range(0, 0.5f), 0);
        game.AddScore(MainGameConfig.Instance.ScorePerMove, place, (EntityColor)Stage.Random.Range(0, Entity.ColorCount));
        game.DelayCall(wait, () => PayNext(moves, paid + 1, wait * StepFactor, callback));
    }
}
