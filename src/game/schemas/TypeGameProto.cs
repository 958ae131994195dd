namespace Tesmer;

/// <summary>Mini-games in messages.</summary>
public enum TypeGameProto
{
    Unblock = 0,
}
