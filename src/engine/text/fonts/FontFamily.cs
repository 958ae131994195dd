namespace TootleTown.Engine;

/// <summary>The files of one hand: each has other letters.</summary>
/// <param name="Language">The language for which this hand comes before the others; none for most.</param>
internal sealed record FontFamily(string Name, string Language, List<FontFace> Faces)
{
    /// <summary>The file that has a letter, or none.</summary>
    public FontFace? Find(int letter)
    {
        foreach (FontFace face in Faces)
            if (face.Has(letter))
                return face;
        return null;
    }

    /// <summary>Whether a letter belongs to what one of the files is for.</summary>
    public bool Covers(int letter) => Faces.Exists(face => letter >= face.Letters.First && letter <= face.Letters.Last);
}
