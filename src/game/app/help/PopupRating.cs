namespace Tesmer;

/// <summary>Asks whether the player likes the game: who does may say so in the store, who doesn't may tell us.</summary>
public sealed class PopupRating : BasePopupHasButton, IRating
{
    private const float FirstStar = 0.3f;
    private const float NextStar = 0.09f;
    private const float StarTime = 0.3f;

    protected override string ButtonElement => "rate button";

    public override void OnOpenPopup()
    {
        int star = 0;
        foreach (StageObject subject in View.Elements("star "))
        {
            Tween.Kill(subject);
            subject.Transform.LocalScale = Vector3.Zero;
            Tween.Scale(subject.Transform, 1, StarTime).Ease(EaseType.BackOut).Delay(FirstStar + NextStar * star++).Unscaled();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.Button("feedback button", OnFeedback);
    }

    /// <summary>Whoever wants to rate us isn't asked again, whatever comes of it.</summary>
    protected override void OnClickButton()
    {
        GamePrefs.RatedUs = true;
        if (!CheckOnline())
            return;
        ClosePopup(playAnimation: true);
        Configs.OpenAppStore();
        AnalyticsManager.LogRateUs(MainMenu.Active ? SceneID.MainMenu : SceneID.GamePlay);
    }

    private void OnFeedback()
    {
        if (!CheckOnline())
            return;
        ClosePopup(playAnimation: true);
        Configs.OpenFeedback();
    }

    private static bool CheckOnline()
    {
        bool isOnline = Helper.IsOnline();
        if (!isOnline)
            PanelHelper.ShowNoticeMessage(TextID.Message_No_Internet);
        return isOnline;
    }
}
