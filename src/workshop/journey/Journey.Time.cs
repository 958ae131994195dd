using Tesmer;

namespace TootleTown.Workshop.Journeys;

// How long the game runs on.
internal sealed partial class Journey
{
    private const float Frame = 1f / 60;

    /// <summary>Seconds without anything new after which the player is on.</summary>
    private const float Quiet = 1;

    /// <summary>The same while the game is on its way to somewhere and can't be played: two services may be late, one after the other.</summary>
    private const float QuietOnTheWay = 45;

    private const float Longest = 60;

    /// <summary>Lets the game run on until it waits for the player.</summary>
    private void Settle()
    {
        float quiet = 0;
        for (float passed = 0; passed < Longest && _witness != null; passed += Frame)
        {
            quiet = Step() || Stage.Pointers.Locked ? 0 : quiet + Frame;
            if (quiet >= Quiet && (quiet >= QuietOnTheWay || !IsOnTheWay()))
                return;
        }
        if (_witness == null || !Stage.Pointers.Locked)
            return;
        output.Write($"stuck: the input is held by {string.Join(", ", Stage.Pointers.Holders.Select(Describe))}\n");
        _isStuck = true;
    }

    private void Pass(float seconds)
    {
        for (; seconds > 0 && _witness != null; seconds -= Frame)
            Step();
    }

    /// <returns>Whether anything has happened.</returns>
    private bool Step()
    {
        if (_witness == null)
            return false;
        FastWorld.Step(Frame);
        bool news = _witness.Look();
        Passed?.Invoke();
        if (Stage.Log.Failure != null)
            output.Write("fault the game can't go on: its window says so and closes\n");
        if (Stage.QuitAsked || Stage.Log.Failure != null)
            End(saves: true);
        return news;
    }

    /// <summary>Whether the game does something by itself: changes the scene, plays a turn, celebrates, builds up a popup piece by piece.</summary>
    private static bool IsOnTheWay()
    {
        if (TransitionManager.Instance.IsChanging || Stage.Scenes.Active.Name == Scenes.Intro || Sight.Buttons.Count == 0)
            return true;
        return Sight.Popups.Count == 0 && !Info.Active && Sight.Collect<IPlayedLevel>() is [.., var level] && !level.AwaitsPlayer;
    }

    private static string Describe(object holder) => holder is Component component ? $"{component.GetType().Name} of '{component.Object}'" : holder.ToString()!;
}
