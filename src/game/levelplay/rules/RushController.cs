namespace Tesmer;

/// <summary>The rally. It costs nothing, but who doesn't win a level begins its stage anew.</summary>
public sealed class RushController : ChallengeController
{
    private int _reached;

    public override bool RestartEnabled => false;

    protected override ChallengeType ChallengeType => ChallengeType.Rush;

    protected override TextID LevelLabelTextID => TextID.Maingame_Text_Rush;

    /// <summary>Until the level is won, the player is on the way back to the stage's first one: whoever ends the game now is there, too.</summary>
    public override void Init()
    {
        base.Init();
        _reached = GamePrefs.GetChallengeNextLevel(ChallengeType);
        GamePrefs.SetChallengeNextLevel(ChallengeType, RushManager.StartLevel);
    }

    public override void Refund() => GamePrefs.SetChallengeNextLevel(ChallengeType, _reached);

    public override void ShowConfirmQuitLevel(Callback yes, Callback no) => PanelHelper.ShowPopupConfirmOption(
        TextManager.GetText(TextID.Title_Quit_Level), TextManager.GetTextWithFormat(TextID.Reward_Rush_Quit_Message, RushManager.StartLevel), yes, no,
        TextManager.GetText(TextID.Text_Button_Quit), TextManager.GetText(TextID.Text_Button_Play_On), no);

    public override void ShowLose(Sprite target) => PanelHelper.ShowRushLose(Level, target, MainMenu.Load, MainMenu.Load);
}
