using System.Globalization;

namespace TootleTown.Workshop.Pages;

/// <summary>Counts up, a new number each frame.</summary>
internal sealed class Counter : Component
{
    private int _number = 9_500;

    protected override void OnFrame() => Object.Get<IText>()!.Text = (_number += 7).ToString("N0", CultureInfo.InvariantCulture);
}
