namespace Tesmer;

/// <summary>Hands the wheel and the arrow keys on to the map.</summary>
internal sealed class MapWheel : Component, IScrollable
{
    public bool OnScroll(Vector2 notches) => notches.Y != 0 && PanelHelper.MainSaga?.OnScroll(notches) == true;
}
