// The program that players start.
string playerFolder = PlayerFolder.PlaceOf("TootleTown", "TOOTLETOWN_PLAYER");
return GameWindow.Run("Tootle Town", "map/app-icon", playerFolder, Tesmer.GameStart.Begin);
