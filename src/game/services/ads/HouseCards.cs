namespace Tesmer;

/// <summary>Stands in for films where nobody shows any: a short card of the house has a tip and brings the same reward. It has nothing between screens.</summary>
internal sealed class HouseCards : IAds
{
    public bool IsOnScreen { get; private set; }

    public void Load(AdKind kind, Action<AdError?> then) =>
        Stage.Services.Answer(OutsideService.Ads, works => then(works && kind == AdKind.RewardedVideo ? null : AdError.None));

    public bool IsLoaded(AdKind kind) => kind == AdKind.RewardedVideo && Stage.Services[OutsideService.Ads] != AnswerMode.No;

    public void Show(AdKind kind, Action<bool> then)
    {
        IsOnScreen = true;
        PanelHelper.Show<IHouseCard>(card => card.OnShow(Answer), () => Answer(false));

        void Answer(bool isSeen)
        {
            IsOnScreen = false;
            Stage.Services.Answer(OutsideService.Ads, works => then(isSeen && works));
        }
    }
}
