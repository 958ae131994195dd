/*
 * Numbers a gift's states so that one never set is Pending.
 */
namespace Brenvik.Server;

public enum GiftState
{
    Pending = 0,
    Active = 1,
    Expired = 2,
}
