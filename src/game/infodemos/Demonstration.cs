using Tesmer.Actions;

namespace Tesmer;

/// <summary>Shows something over what is played, again and again, until the player clicks.</summary>
public abstract class Demonstration : StaticSingleton<Demonstration>
{
    /// <summary>Of all its parts: what comes later lies above.</summary>
    protected const int Order = SortingOrders.UIAboveTutorialOverlay;

    private const float FadeTime = 0.1f;
    private const float ZoomTime = 0.5f;
    private const float CloseTime = 0.15f;

    private Image _shade = null!;
    private Callback? _closed;
    private bool _isClosing;

    /// <summary>What comes and goes with a movement.</summary>
    protected abstract IEnumerable<StageObject> Parts { get; }

    /// <summary>The player has seen enough.</summary>
    public void Skip()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        TutorialHelper.HidePopup();
        Tween.Alpha(_shade, 0, CloseTime);
        OnSkip();
        (Transform Place, float Size)[] parts = [.. Parts.Select(static part => (part.Transform, part.Transform.GetScale()))];
        Object.PlayAction(Sequence.Create(
            CallFuncFloat.Create(LerpFloatController.Create(1, 0, CloseTime, Easers.SineIn), left =>
            {
                foreach ((Transform place, float size) in parts)
                    place.SetScale(left * size);
            }),
            Object.Destroy));
    }

    /// <summary>It can't be played: goes at once.</summary>
    protected void GiveUp(Callback? closed)
    {
        (_closed, _isClosing) = (closed, true);
        TutorialHelper.HidePopup();
        Object.Destroy();
    }

    /// <summary>Plays it once.</summary>
    protected abstract IEnumerator<Wait?> PlayRound();

    /// <summary>Holds what must not go on while it shrinks.</summary>
    protected virtual void OnSkip() { }

    /// <summary>It has gone, and what lies below it goes on.</summary>
    protected virtual void OnEnded() { }

    protected override void OnGone()
    {
        base.OnGone();
        SoundTracker.Clear();
        SoundManager.StopAllSounds();
        // With the next frame: what lies below must not miss a part of this one.
        Stage.Post(() =>
        {
            OnEnded();
            if (_isClosing)
                _closed?.Invoke();
        });
    }

    protected override void OnFailed()
    {
        if (!_isClosing)
            GiveUp(_closed);
    }

    /// <summary>Darkens what lies below.</summary>
    protected void ShowShade()
    {
        _shade = AddCanvas("Shade").Add<Image>(static image =>
            (image.Sprite, image.Color, image.FillsWindow) = (Sprite.Whole(Texture.White, 1), UIFactory.Ink.WithAlpha(0), true));
        Tween.Alpha(_shade, MainGameConfig.Instance.InfoBackgroundAlpha, FadeTime);
    }

    /// <summary>All parts stand: lets them come, and begins.</summary>
    /// <param name="height">Of the tip of what is said, in the world.</param>
    protected void Begin(string text, float height, Callback? closed)
    {
        _closed = closed;
        TutorialHelper.ShowPopup(new TutorialPopupParams(text, new Vector2(0, height), Pivot.Top, RaycastTarget: true, Hide: Skip));
        foreach (StageObject part in Parts)
            part.PlayAction(Scale.Create(part, 0, part.Transform.GetScale(), ZoomTime, Easers.BackOut));
        StartRoutine(Repeat());
    }

    protected StageObject AddCanvas(string name)
    {
        var canvas = new StageObject(name, Transform);
        canvas.Add<Canvas>(static it => (it.SortingLayer, it.SortingOrder) = (SortingLayer.UI, Order));
        return canvas;
    }

    private IEnumerator<Wait?> Repeat()
    {
        yield return Wait.Seconds(ZoomTime);
        while (true)
            yield return Wait.For(StartRoutine(PlayRound()));
    }
}
