/*
 * Shows a lost rally level with its goal and a row of rewards for each stage. The rows are made
 * once in OnCreate and filled at each opening.
 */
namespace Tesmer;

/// <inheritdoc cref="IRushLose"/>
public sealed class PopupRushLose : BasePopupHasButton, IRushLose
{
    private const float RowStep = 114;

    private readonly List<RushReward> _rewards = [];
    private Callback? _onAccept;

    public void OnShow(int level, Sprite target, Callback? onAccept, Callback? onClose)
    {
        _onAccept = onAccept;
        SetTitle(TextID.Title_Level_Rush, level, RushConfig.MaxLevel);
        View.Image("goal picture").Sprite = target;
        OpenPopup(onClose);
    }

    /// <summary>Whoever sees what still waits comes back.</summary>
    public override void OnOpenPopup()
    {
        for (int stage = 0; stage < _rewards.Count; stage++)
            _rewards[stage].SetData(stage);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Rows are added in order of stage, so that a row's index in _rewards is the stage
        // OnOpenPopup gives it.
        View.Items("reward row", new Vector2(0, RowStep), 1).InitItems(RushManager.StageCount, (row, _) => _rewards.Add(new RushReward(row)));
    }

    /// <summary>
    /// No HideWith here: the callback runs at once.
    /// </summary>
    protected override void OnClickButton() => _onAccept?.Invoke();
}
