namespace Tesmer.SavedGame;

/// <summary>Brings records that older versions of the game wrote up to date, before anybody reads them.</summary>
public static class VersionHandler
{
    /// <summary>The version of records that this game writes.</summary>
    public const int Version = 24;

    /// <summary>An older game wrote the record of this machine, and its player has yet to hear what is new.</summary>
    public static bool HasNews { get; set; }

    /// <summary>Whether a newer game wrote a copy: then this one must neither read nor change it.</summary>
    public static bool IsUnknownVersion(KeyValueList copy) => copy.GetInt("v", 0) > Version;

    /// <summary>Whether it is a record that this game or an older one has written.</summary>
    public static bool IsRecord(KeyValueList record) => record.HasKey("v") || record.HasKey("v2");

    /// <summary>Updates the record of this machine, and takes along what old versions kept in the preferences.</summary>
    /// <returns>Whether anything changed.</returns>
    public static bool UpdateLocalData(KeyValueList record)
    {
        HasNews = false;
        return Update(record, isLocal: true);
    }

    /// <summary>Updates a copy that another machine may have written.</summary>
    /// <inheritdoc cref="UpdateLocalData"/>
    public static bool UpdateCloudData(KeyValueList copy) => Update(copy, isLocal: false);

    private static bool Update(KeyValueList record, bool isLocal)
    {
        if (!IsRecord(record))
        {
            record.SetInt("v", Version);
            return true;
        }
        bool changed = MoveSpecialBundle(record);
        int version = record.GetInt("v", 0);
        if (version >= Version)
            return changed;
        new RecordUpdate(record, isLocal).Run(version);
        HasNews |= isLocal;
        record.SetInt("v", Version);
        return true;
    }

    /// <summary>The special bundle was once kept by its end. It lasted a day.</summary>
    private static bool MoveSpecialBundle(KeyValueList record)
    {
        DateTime? end = record.GetDateTime("e5");
        record.Remove("e5");
        // A damaged date reads as the first day that there is: nothing lies before it.
        if (end == null || end.Value.Date == DateTime.MinValue || record.HasKey("e51"))
            return false;
        record.SetDateTime("e51", end.Value.AddDays(-1));
        return true;
    }
}
