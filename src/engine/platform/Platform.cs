namespace TootleTown.Engine;

/// <summary>The systems that the program runs on. Servers know them by these names and numbers.</summary>
public enum Platform
{
    Linux = 1,
    Windows = 2,
    MacOS = 3,
}
