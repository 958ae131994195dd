namespace Tesmer.Tutorials;

/// <summary>A lesson as a level file has it: a list of actions alone, or a record with what it teaches and where its words stand.</summary>
/// <param name="PopupPosition">Where the first bubble stands; none for the middle of the board.</param>
public sealed record TutorialParams(TutorialType TutorialType, string ActionJsons, PopupPosition? PopupPosition, PopupPosition? PopupPosition2)
{
    private const string TypeKey = "a", ActionsKey = "b", FirstPlaceKey = "c", SecondPlaceKey = "d";

    public static TutorialParams Deserialize(string text)
    {
        if (!text.StartsWith(JsonHelper.Open))
            return new TutorialParams(TutorialType.None, text, null, null);
        KeyValueList record = KeyValueList.Deserialize(text);
        return new TutorialParams((TutorialType)record.GetInt(TypeKey, 0), record.GetString(ActionsKey, ""), Place(FirstPlaceKey), Place(SecondPlaceKey));

        PopupPosition? Place(string key) => record.GetString(key, "") is { Length: > 0 } place ? Tesmer.PopupPosition.Deserialize(place) : null;
    }

    public string Serialize()
    {
        if (ActionJsons.Length == 0 || TutorialType == TutorialType.None)
            return ActionJsons;
        var record = new KeyValueList();
        record.Add(TypeKey, (int)TutorialType);
        record.Add(ActionsKey, ActionJsons);
        if (PopupPosition is { } first)
            record.Add(FirstPlaceKey, first.Serialize());
        if (PopupPosition2 is { } second)
            record.Add(SecondPlaceKey, second.Serialize());
        return record.Serialize();
    }
}
