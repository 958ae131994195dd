/*
 * Shows the stock on a button and passes presses to the running level, or tells when the feature
 * opens while it is locked. View must be set before OnCreate, which binds the button through it.
 * Show then reads the lock and the stock and subscribes to the messages that change the number;
 * SetEnabled relies on both the button and that lock state, so it belongs after Show.
 */
using Brenvik;

namespace Tesmer;

/// <summary>The button that exchanges the car in hand for one of another colour, with the number that the player has.</summary>
public sealed class ChangeCarController : Component
{
    private CommonButton _button = null!;
    private int _amount;
    private bool _isUnlocked;

    public LayoutView View { get; set; } = null!;

    public void Show()
    {
        _isUnlocked = LevelUnlockFunctionTableAsset.Instance.IsChangeCarUnlocked;
        foreach (string part in (ReadOnlySpan<string>)["change car badge", "change car count"])
            View[part].SetActive(_isUnlocked);
        if (_isUnlocked)
            SetAmount(GamePrefs.ChangeCars);
        else
            Lock.Add(View["change car picture"], View["change car picture"].Rect.Width / 2);
        Messenger.AddListener<int>(EventID.ChangeCarsChanged, SetAmount);
        Messenger.AddListener<ItemType, int>(EventID.ItemChanged, (item, added) =>
        {
            // The message brings a difference, not a total: with 3 shown, 2 added makes 5.
            if (item == ItemType.ChangeCar)
                SetAmount(_amount + added);
        });
        NextCarController.PlayShow(Object, isLeft: false, static () => { });
    }

    /// <summary>Whether there is another colour to have.</summary>
    public void SetEnabled(bool isEnabled)
    {
        // Who presses a lock is told when it opens.
        _button.Interactable = isEnabled || !_isUnlocked;
        // A locked card stays grey even though it can be pressed.
        View.Image("change car picture").Material = isEnabled && _isUnlocked ? Material.Default : Material.Grey;
    }

    protected override void OnCreate() => _button = View.Button("change car button", ClickChangeCar);

    private void SetAmount(int amount)
    {
        _amount = amount;
        View.Image("change car badge").Sprite = Stage.Pictures.Get(amount > 0 ? "screen/badge-count" : "screen/badge-plus");
        // At zero the plus badge stands without a number.
        View["change car count"].SetActive(amount > 0);
        View.SetText("change car count", amount.ToText());
    }

    private void ClickChangeCar()
    {
        // A locked press during a lesson does nothing.
        if (_isUnlocked)
            MainGame.Instance!.ClickChangeCar();
        else if (MainGame.Instance is not { Tutorial: { Playing: true } })
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.GetLevelUnlockBooster(BoosterType.ChangeCar));
    }
}
