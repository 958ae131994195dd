namespace Tesmer;

/// <summary>The full star chest: it drops in, and a touch opens it. It takes its stars at once.</summary>
public sealed class PopupOpenChest : BaseGiftBox, IOpenChest
{
    protected override string BoxElement => "chest";

    protected override string BoxPicture => "meta/chest-star";

    protected override float BoxSize => 1.4f;

    protected override float DropTime => 0.78f;

    protected override string OpenSound => "OpenStarChest";

    /// <summary>Whether somebody has opened it and nobody closed it since.</summary>
    public bool IsOpened => Behaviour.IsOpened;

    /// <summary>The chest stands, and can be opened.</summary>
    public bool IsWaiting => View["open button"].ActiveSelf;

    /// <param name="index">The row of its gifts.</param>
    public void OnOpenChest(int index, Callback? onClose)
    {
        GamePrefs.ChestStars -= Configs.CHEST_STAR_REQUIRES;
        AnalyticsServiceEvents.LogEvent(Configs.LOG_EVENT_OPEN_STARCHEST);
        List<ItemData> items = [.. ReferenceStorage.GetDataStarChest(index)];
        Take(items);
        SetWaiting(false);
        Show(items, onClose);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        EnterButton = View.Button("open button", () =>
        {
            SetWaiting(false);
            EnterButton = MainButton;
            Open();
        });
        // A lesson that points at the chest lifts it together with its button.
        View["open button"].Transform.SetParent(View["chest"].Transform);
        View["chest"].Add<MarkingStepTutorial>(step => step.TutorialStepID = TutorialStepID.ButtonOpenChest);
    }

    protected override void OnDropped()
    {
        Spectacle.End(this);
        SetWaiting(true);
        EnterButton = View.Button("open button");
    }

    private void SetWaiting(bool isWaiting)
    {
        View["open button"].SetActive(isWaiting);
        View["hint"].SetActive(isWaiting);
    }
}
