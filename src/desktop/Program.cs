// The program that players start.
return GameWindow.Run("Tootle Town", () => new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#a2e06e")));
