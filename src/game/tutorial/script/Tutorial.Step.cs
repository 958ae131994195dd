namespace Tesmer;

public partial class Tutorial
{
    /// <summary>One move of a lesson. Its handlers show something and call what they are given when that is over.</summary>
    public sealed class Step
    {
        /// <summary>The car that the player sends.</summary>
        public CarType CarType { get; init; } = CarType.None;

        /// <summary>The launch pad that they must use; none when there is none to use.</summary>
        public Point? Pad { get; init; }

        /// <summary>Further cells that are lit.</summary>
        public IReadOnlyList<Point> HighlightCells { get; init; } = [];

        /// <summary>Where the shown car faces when it arrives.</summary>
        public Direction EndDirection { get; init; } = Direction.None;

        public bool FlipHand { get; init; }

        /// <summary>Only the hand is shown, no car that drives.</summary>
        public bool SkipDeployCar { get; init; }

        /// <summary>The player is free to do something else.</summary>
        public bool SkipTutorial { get; set; }

        /// <summary>Before the car comes.</summary>
        public Action<Callback>? NewMoveHandler { get; set; }

        /// <summary>When the car is there.</summary>
        public Action<Callback>? ShowCarFinishedHandler { get; set; }

        /// <summary>Before the lane is lit.</summary>
        public Action<Callback>? StartMoveHandler { get; set; }

        /// <summary>When the lane is lit.</summary>
        public Action<Callback>? StartTutorialHandler { get; set; }
    }
}
