namespace Tesmer;

/// <summary>The title picture: the first thing that everybody sees.</summary>
public static class TitleScene
{
    public static void Build()
    {
        new StageObject("camera").Add<Camera>();
        var land = new StageObject("land").Add<SpriteRenderer>();
        land.Sprite = Stage.Pictures.Get("map/title-background");
    }
}
