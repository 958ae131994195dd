using System.Globalization;
using System.Reflection;
using Tesmer;
using Tesmer.SavedGame;

namespace TootleTown.Workshop.Journeys;

/// <summary>Writes the player's record through the members of <see cref="GamePrefs"/>, while no game runs or in a running one.</summary>
internal sealed class PlayerRecord
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Static;

    /// <summary>The player's lives were told: they stay so, whatever else is told later.</summary>
    private bool _hasLives;

    /// <summary>Opens the record that is stored, without a game.</summary>
    public static PlayerRecord Open()
    {
        TimeHelper.Init();
        GameDataManager.Init();
        GamePrefs.Init(GameDataManager.GameData!);
        // They say at which level some features open.
        RemoteConfig.Peek();
        if (RemoteConfig.SetUserDataEnabled)
            UserData.Init("", static _ => { });
        return new PlayerRecord();
    }

    /// <summary>The same as <see cref="Change"/>. Whoever is said to have come further has what a player has there, lives for one.</summary>
    public void Tell(string name, string[] values)
    {
        int level = GamePrefs.MaxLevel;
        Change(name, values);
        // Whoever is in an adventure has begun with tickets, unless they are told to have none.
        if (name == nameof(GamePrefs.CurrentChallengeType) && GamePrefs.CurrentChallengeType == ChallengeType.Adventure)
            GamePrefs.AdventureUnlocked = true;
        _hasLives |= name.Contains("Lives");
        if (GamePrefs.MaxLevel <= level)
            return;
        int lives = GamePrefs.FreeLives;
        MainMenu.OpenFeatures(GamePrefs.MaxLevel, withCars: false);
        if (_hasLives)
            GamePrefs.FreeLives = lives;
    }

    /// <summary>Brings everything to the disk.</summary>
    public void Save()
    {
        if (GamePrefs.MaxLevel > 1)
            LocalPrefs.PassedLevel1 = true;
        KeepRun(ChallengeType.Rush);
        KeepRun(ChallengeType.Adventure);
        GameDataManager.SaveLocal();
        Stage.Preferences.Save();
    }

    /// <summary>
    /// Sets a property, or calls a method with its arguments. Arguments that have a default may be left out. A running game stores it at once.
    /// </summary>
    public static void Change(string name, string[] values)
    {
        try
        {
            Write(name, values);
            GameDataManager.SaveSoon();
        }
        catch (TargetInvocationException error)
        {
            throw new JourneyException($"'{name}' can't be {string.Join(' ', values)}: {error.InnerException!.Message}");
        }
    }

    /// <summary>Whoever is said to be on their way up a ladder is in a run: without its end and its levels it would count as none.</summary>
    private static void KeepRun(ChallengeType type)
    {
        ChallengeSaveData told = GamePrefs.GetChallengeSaveData(type);
        if (!told.Sublevels.IsDefault || (told.CurrentLevel.IsDefault && told.NextLevel.IsDefault && told.EndTime.IsDefault))
            return;
        int current = told.CurrentLevel.Value;
        int next = told.NextLevel.Value;
        int flags = told.Flags.Value;
        DateTime? end = told.EndTime.Value;
        GamePrefs.StartChallenge(type);
        GamePrefs.SetChallengeCurrentLevel(type, current);
        GamePrefs.SetChallengeNextLevel(type, next);
        told.Flags.Value = flags;
        if (end != null)
            GamePrefs.SetChallengeEndTime(type, end);
    }

    private static void Write(string name, string[] values)
    {
        if (typeof(GamePrefs).GetProperty(name, Public) is { SetMethod.IsPublic: true } property)
        {
            if (values.Length != 1)
                throw new JourneyException($"'{name}' takes one value");
            property.SetValue(null, Read(values[0], property.PropertyType));
            return;
        }
        MethodInfo[] methods = [.. typeof(GamePrefs).GetMethods(Public).Where(method => method.Name == name && !method.IsSpecialName)];
        if (methods.Length == 0)
            throw new JourneyException($"the player's record has no '{name}' that can be written");
        MethodInfo method = methods.FirstOrDefault(method => Takes(method.GetParameters(), values.Length))
            ?? throw new JourneyException($"'{name}' doesn't take {values.Length} values");
        method.Invoke(null, [.. method.GetParameters().Select((parameter, i) => i < values.Length ? Read(values[i], parameter.ParameterType) : parameter.DefaultValue)]);
    }

    private static bool Takes(ParameterInfo[] parameters, int count) =>
        count <= parameters.Length && parameters.Skip(count).All(static parameter => parameter.HasDefaultValue);

    private static object? Read(string text, Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "none" ? null : Read(text, inner);
        if (type == typeof(string))
            return text;
        if (type == typeof(DateTime))
            return JourneyWords.Date(text) ?? throw new JourneyException($"'{text}' is no date: write 2026-03-01 or 2026-03-01T10:00");
        if (type == typeof(bool) && text is ("0" or "1"))
            return text == "1";
        if (type == typeof(int[]))
            return Array.ConvertAll(text.Split(','), number => (int)Read(number, typeof(int))!);
        try
        {
            return type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            string wanted = type.IsEnum ? $"none of {string.Join(", ", Enum.GetNames(type))}" : type == typeof(bool) ? "neither true nor false" : "no number";
            throw new JourneyException($"'{text}' is {wanted}");
        }
    }
}
