using Tesmer;

namespace TootleTown.Workshop.Checks;

/// <summary>Every picture that stands for an id must be there, every id must be known to the game, and none may lack its picture.</summary>
internal static class IdCheck
{
    private const string File = "art/ids.tsv";

    /// <summary>They count the others, or stand for nothing.</summary>
    private static readonly string[] _none = ["Limit", "Non"];

    /// <summary>What a season draws over the map, if it does.</summary>
    private static readonly string[] _seasons = [.. Enum.GetNames<SpecialEventType>().Select(static season => $"{season}Drawing")];

    /// <summary>Only what is announced has a picture here, and whatever is announced must have one.</summary>
    private const string Announced = nameof(UnlockFunctionType);

    public static IEnumerable<string> Run()
    {
        // The messages of the servers have some of the same names.
        Dictionary<string, Type> enums = typeof(PictureList).Assembly.GetTypes()
            .Where(type => type.IsEnum && type.Namespace == typeof(PictureList).Namespace).ToDictionary(type => type.Name);
        foreach ((string name, PictureList list) in PictureList.All)
        {
            foreach (string picture in list.Pictures.Where(picture => !Assets.Exists($"art/{picture}.svg")))
                yield return $"{Reading.PlaceOf(File, picture)}: {name} has no picture '{picture}'";
            if (!enums.TryGetValue(name, out Type? ids))
            {
                if (!Source.Names(name) && !_seasons.Contains(name))
                    yield return $"{Reading.PlaceOf(File, name)}: nobody asks for the list '{name}'";
                continue;
            }
            foreach (string id in list.Ids.Where(id => !Enum.IsDefined(ids, id)))
                yield return $"{Reading.PlaceOf(File, id)}: there is no {name} '{id}'";
            foreach (string id in Enum.GetNames(ids).Except(list.Ids).Except(_none))
                if (name != Announced || IsAnnounced(Enum.Parse<UnlockFunctionType>(id)))
                    yield return $"{File}: {name} {id} has no picture";
        }
    }

    private static bool IsAnnounced(UnlockFunctionType type) => LevelUnlockFunctionTableAsset.Instance.GetUnlockFunctionData(type) != default;
}
