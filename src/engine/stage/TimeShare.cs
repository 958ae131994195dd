namespace TootleTown.Engine;

/// <summary>What the time of a frame can go into.</summary>
internal enum TimeShare
{
    /// <summary>What happens between frames.</summary>
    Rest,

    Pictures,
    Sound,
    Input,
    Scripts,
    Layout,

    /// <summary>Shaping and painting letters that are new. Letters that stand still count as drawing.</summary>
    Text,

    Drawing,
    Upload,

    /// <summary>Handing the picture to the screen: the work of the graphics card, where that is a program, and the wait for it.</summary>
    Showing,

    /// <summary>Clearing away what is gone, and building the next scene.</summary>
    Scenes,
}
