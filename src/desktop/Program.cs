// The program that players start.
return GameWindow.Run("Tootle Town", PlayerFolder.PlaceOf("TootleTown", "TOOTLETOWN_PLAYER"), Tesmer.TitleScene.Build);
