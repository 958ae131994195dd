namespace Tesmer;

/// <summary>Faces and frames of players, as a season wants them.</summary>
public sealed class UIAssetBundle : BasePictureBundle<UIAssetBundle>;
