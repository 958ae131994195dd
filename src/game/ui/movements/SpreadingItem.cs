using Tesmer;

namespace Brenvik;

/// <summary>Lets things unfold one after another, like cards that somebody turns.</summary>
public sealed class SpreadingItem : Component
{
    private readonly List<Transform> _itemList = [];
    private Tween _spread;

    /// <summary>Seconds before each of them.</summary>
    public float Delay { get; set; }

    /// <summary>How long each of them takes.</summary>
    public float DurationScale { get; set; }

    public void AddItem(Transform item) => _itemList.Add(item);

    /// <summary>Hides all of them, and then shows one after another.</summary>
    /// <param name="onComplete">Called with each of them.</param>
    public void SpreadItems(Callback? onComplete = null)
    {
        ResetItem(isActive: false);
        _spread = Tween.Sequence(this).Unscaled();
        foreach (Transform item in _itemList)
            _spread.AppendDelay(Delay).AppendCall(() =>
            {
                item.LocalScale = new Vector3(0, 1, 1);
                item.Object.SetActive(true);
                Tween.Scale(item, 1, DurationScale).Ease(EaseType.BackOut).Unscaled();
                onComplete?.Invoke();
            });
    }

    /// <summary>Ends what moves.</summary>
    /// <param name="isActive">Shows all of them as they are in the end; else hides them.</param>
    public void ResetItem(bool isActive)
    {
        _spread.Kill();
        foreach (Transform item in _itemList)
        {
            Tween.Kill(item.Object);
            item.SetScale(1);
            item.Object.SetActive(isActive);
        }
    }
}
