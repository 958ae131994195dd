namespace Tesmer;

// The player exchanges the car in hand for one of another colour.
public sealed partial class MainGame
{
    /// <summary>Whether the car in hand could have another colour that stands on the board.</summary>
    public bool CanChangeMoveCar => Cars.InHand.CarColor != EntityColor.None && Board.HasColorExclude(Cars.InHand.CarColor);

    /// <summary>Uses one of the player's exchanges; who has none can buy some.</summary>
    public void ClickChangeCar()
    {
        if (Board.Processing)
            return;
        Stage.Sound.Play("ClickButton");
        if (GamePrefs.ChangeCars < 1)
        {
            Buy(BuyItemData.ChangeCar, null);
            return;
        }
        if (!ChangeMoveCar())
            return;
        _report.NoteExchange();
        GamePrefs.AddChangeCars(-1, broadcast: true);
    }

    /// <summary>Answers whether there was another colour to give.</summary>
    public bool ChangeMoveCar()
    {
        EntityColor color = Cars.InHand.CarColor;
        EntityColor other = color == EntityColor.None ? color : Board.GetRandomColorExclude(color);
        if (other == EntityColor.None || other == color)
            return false;
        Board.SetLastColor(other);
        ShowCar(new MoveCarData(other.ToCarType()), null);
        return true;
    }
}
