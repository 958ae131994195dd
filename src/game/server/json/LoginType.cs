namespace Brenvik.Server;

/// <summary>By what somebody has signed in.</summary>
public enum LoginType
{
    None = 0,
    UserID = 1,
    DeviceID = 2,
    FacebookID = 3,
}
