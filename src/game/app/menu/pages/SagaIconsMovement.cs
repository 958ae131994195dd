/*
 * Scales the portrait, the counter and the active column icons up from nothing in a staggered row,
 * and back down all at once. Opening and closing both gather the parts afresh and kill what still
 * runs, so either may interrupt the other. One sequence, held apart from the tweens of the parts,
 * calls back after a computed time.
 */
using Brenvik;

namespace Tesmer;

/// <summary>Lets what lies over the map pop up one after another, and shrink away together.</summary>
internal sealed class SagaIconsMovement : Component, IPlayAnimation
{
    private const float Step = 0.05f;
    private const float ShowTime = 0.3f;
    private const float HideTime = 0.15f;

    /// <summary>What pops up as one; of the columns it is each icon.</summary>
    private static readonly string[] _single = ["portrait button", "event counter"];
    private static readonly string[] _columns = ["left icons", "right icons"];

    private readonly List<Transform> _parts = [];
    private Tween _movement;

    public LayoutView View { get; set; } = null!;

    public void OnOpen(Callback? onComplete = null)
    {
        Collect();
        _movement.Kill();
        // The last part ends one Step before the callback: with 6 parts at 0.55 s, against 0.3 + 6
        // * 0.05 = 0.6 s.
        _movement = Tween.Sequence(this).AppendDelay(ShowTime + _parts.Count * Step).AppendCall(() => onComplete?.Invoke()).Unscaled();
        for (int i = 0; i < _parts.Count; i++)
        {
            // Otherwise the part would stand there full-sized during its delay.
            _parts[i].LocalScale = Vector3.Zero;
            Tween.Scale(_parts[i], 1, ShowTime).Ease(EaseType.BackOut).Delay(i * Step).Unscaled();
        }
    }

    public void OnClose(Callback? onComplete = null)
    {
        Collect();
        _movement.Kill();
        _movement = Tween.Sequence(this).AppendDelay(HideTime).AppendCall(() => onComplete?.Invoke()).Unscaled();
        foreach (Transform part in _parts)
            Tween.Scale(part, 0, HideTime).Ease(EaseType.SineIn).Unscaled();
    }

    private void Collect()
    {
        // Goes over the old list before it is cleared: an icon hidden since then is missing from
        // the new one.
        foreach (Transform part in _parts)
            if (part.Object.Exists())
                Tween.Kill(part);
        _parts.Clear();
        _parts.AddRange(_single.Select(element => View[element].Transform));
        foreach (string column in _columns)
            _parts.AddRange(View[column].Transform.Children.Where(static icon => icon.Object.ActiveSelf));
    }
}
