namespace Tesmer;

/// <summary>Three cars match, in the colour of the one in the player's hand.</summary>
public sealed class TutorialMatchingPopup : BaseTutorialPopup
{
    protected override float OnPlay()
    {
        if (MainGame.Instance?.CurrentCarType.GetEntityColor() is { } color and not EntityColor.None)
            Scene.SetCarColor(color);
        return Scene.Play();
    }

    protected override void OnClick() => Hide(null);
}
