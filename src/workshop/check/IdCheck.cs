using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Every picture that stands for an id must be there, and every id must be known to the game.</summary>
internal static class IdCheck
{
    public static IEnumerable<string> Run()
    {
        // The messages of the servers have some of the same names.
        Dictionary<string, Type> enums = typeof(PictureList).Assembly.GetTypes()
            .Where(type => type.IsEnum && type.Namespace == typeof(PictureList).Namespace).ToDictionary(type => type.Name);
        foreach ((string name, PictureList list) in PictureList.All)
        {
            foreach (string picture in list.Pictures.Where(picture => !Assets.Exists($"art/{picture}.svg")))
                yield return $"art/ids.tsv: {name} has no picture '{picture}'";
            if (!enums.TryGetValue(name, out Type? ids))
                continue;
            foreach (string id in list.Ids.Where(id => !Enum.IsDefined(ids, id)))
                yield return $"art/ids.tsv: there is no {name} '{id}'";
        }
    }
}
