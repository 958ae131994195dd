namespace Tesmer;

/// <summary>How full the piggy bank is, with the two gifts on the way: when it is half full, and when it is full.</summary>
internal sealed class PiggyPackProgressBar
{
    private const float GrowTime = 0.5f;

    private static readonly int[] _milestones = [Configs.HalfFullPiggyPack, Configs.FullPiggyPack];

    private readonly Image _fill;
    private readonly List<LayoutView> _marks = [];

    /// <param name="view">A popup with the elements "progress fill" and "mark".</param>
    public PiggyPackProgressBar(LayoutView view)
    {
        _fill = view.Image("progress fill");
        view.Items("mark", new Vector2(240, 0)).InitItems(_milestones.Length, (mark, index) =>
        {
            _marks.Add(mark);
            mark.SetData(ReferenceStorage.GetPiggyRewardsData(index)[0]);
            mark.SetText("coins", _milestones[index]);
        });
    }

    /// <summary>Shows so many coins at once.</summary>
    public void SetMilestoneCoin(int coins)
    {
        _fill.Fill = Math.Clamp((float)coins / Configs.FullPiggyPack, 0, 1);
        ShowClaimed();
    }

    /// <summary>Lets the bar grow by what was added.</summary>
    public void ShowProgress(int current, int added, Callback? onComplete)
    {
        SetMilestoneCoin(current);
        float goal = Math.Clamp((float)(current + added) / Configs.FullPiggyPack, 0, 1);
        Tween.Value(_fill, _fill.Fill, goal, GrowTime, fill => _fill.Fill = fill).Ease(EaseType.CubeOut).Unscaled().OnComplete(() => onComplete?.Invoke());
    }

    private void ShowClaimed()
    {
        _marks[0]["tick"].SetActive(GamePrefs.ClaimedHalfPiggy > 0);
        _marks[1]["tick"].SetActive(GamePrefs.ClaimedFullPiggy > 0);
    }
}
