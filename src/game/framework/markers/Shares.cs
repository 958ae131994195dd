namespace Tesmer;

/// <summary>Things that are used again and again in place of new ones.</summary>
public static class Shares
{
    private static readonly Dictionary<string, object> _dictStringObject = [];

    /// <summary>How the last level ended.</summary>
    public static EndLevelData EndLevelData { get; set; } = new();

    /// <summary>One map for the whole program, emptied by every call: fill it and use it before anybody else asks.</summary>
    public static Dictionary<string, object> DictStringObject
    {
        get
        {
            _dictStringObject.Clear();
            return _dictStringObject;
        }
    }
}
