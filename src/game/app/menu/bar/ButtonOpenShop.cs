namespace Tesmer;

/// <summary>Calls out a new offer on the shop's tab, with the time that it stays, until the player has been in the shop.</summary>
public sealed class ButtonOpenShop : Component, IButtonMainMenu
{
    private StageObject _badge = null!;
    private StageObject _timePlate = null!;
    private bool _isSelect;

    public LayoutView View { get; set; } = null!;

    /// <summary>Before an offer was ever noted, players who have just come far enough for it have a new one.</summary>
    private static bool HasNewBundle => GamePrefs.NewSuperBundlePack is >= 0 and var seen
        ? seen == 0
        : GamePrefs.MaxLevel >= LevelUnlockFunctionTableAsset.Instance.UnlockSpecialOffer;

    public void ChangeToSelect()
    {
        _isSelect = true;
        if (_badge.ActiveSelf)
            GamePrefs.NewSuperBundlePack = 1;
        Show(false);
    }

    public void ChangeToNormal()
    {
        _isSelect = false;
        Show(HasNewBundle);
    }

    protected override void OnCreate()
    {
        View.Button("tab shop", PathTypeIDWrap.MenuShop);
        (_badge, _timePlate) = (View["tab shop badge"], View["tab shop time plate"]);
        if (GamePrefs.SpecialBundleEndTime != null)
            _timePlate.Add<TimeCountdown2>(countdown =>
            {
                countdown.TextCooldown = View["tab shop time"].GetOrAdd<SetupText>();
                countdown.OnFinish = () => Show(false);
                countdown.Follow(static () => GamePrefs.SpecialBundleEndTime);
            });
        Show(HasNewBundle);
    }

    private void Show(bool isNew)
    {
        _badge.SetActive(isNew && !_isSelect);
        _timePlate.SetActive(_badge.ActiveSelf && _timePlate.Get<TimeCountdown2>() is { Finished: false });
    }
}
