namespace Tesmer;

/// <summary>The goal is reached: the town celebrates.</summary>
public sealed class PopupLevelComplete : PopupEnLevel, ILevelComplete
{
    protected override string OpenPopupSound => "LevelComplete";
}
