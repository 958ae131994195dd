namespace TootleTown.Workshop.Pages;

/// <summary>All pictures, folder by folder: a click on the right half turns to the next sheet, one on the left half back.</summary>
internal static class PicturesPage
{
    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        new StageObject("album").Add<PictureAlbum>();
    }
}
