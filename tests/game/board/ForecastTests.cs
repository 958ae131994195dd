/*
 * Compares what the game predicts for a car with what then happens to it. Fixed lanes check the
 * number of matches in a hint; random and painted levels check the end cell, the colour and the
 * matching group. For each turn a Forecast is made first, then the Witness is armed, then the car
 * is deployed, and at last both are compared.
 */
using Tesmer;

namespace TootleTown.Tests.Game.Boards;

public sealed class ForecastTests : GameTest
{
    /// <summary>A lane of one row, and what a red car from its left end matches, as the game foretells it.</summary>
    [Theory]
    [InlineData("21_3|||42_3_1|42_3_1|41", 2)]
    [InlineData("21_3|27_3||42_3_1|42_3_1|41", 0)]
    [InlineData("21_3|27_3||42_3_3|42_3_3|41", 2)]
    [InlineData("21_3|27_3|27_1|42_3_3|42_3_3|41", 0)]
    [InlineData("21_3|27_3|27_2||42_3_2|42_3_2|41", 2)]
    [InlineData("21_3|27_3||24|42_3_3|42_3_3|41", 2)]
    [InlineData("21_3|27_3||23|42_3_3|42_3_3|41", 0)]
    public void PaintCountsInHints(string row, int matches)
    {
        // The column count comes from the row itself: "21_3|||42_3_1|42_3_1|41" has five bars and
        // so six cells.
        var level = new ScriptedLevel(LevelData.Deserialize($"[b:9,c:9,g:1,h:{row.Split('|').Length},i:[{row}]]"));
        Hint? hint = new HintFinder(level.Board).Find(CarType.RedCar, isSmart: true);
        Assert.Equal(matches, hint?.Cars.Count ?? 0);
    }

    /// <summary>Whatever lies ahead of a car, it ends where, as what and beside whom the game has foretold.</summary>
    [Fact]
    public void WhatIsForetoldOfACarBecomesOfIt()
    {
        // These count how often the interesting cases occurred, so that the test cannot pass on
        // boards where nothing was matched, diverted or repainted.
        int matches = 0;
        int detours = 0;
        int changes = 0;
        int[] paintedLevels = [393, 695];
        for (int seed = 1; seed <= 200; seed++)
        {
            Stage.Open(seed);
            // Seeds 1 to 20 alternate between the two painted levels, odd seeds taking 695 and
            // even ones 393. Later seeds get generated levels.
            var level = new ScriptedLevel(seed <= 20 ? LevelData.LoadSaga(paintedLevels[seed % 2])! : LevelData.Deserialize(new RandomScript(seed).Create(30)[0]));
            var witness = new Witness(level.Board);
            // In the first move all drive off that the level has placed on a free road.
            for (int turn = 0; turn < 30 && level.State == LevelState.Playing; turn++)
            {
                CarType car = level.TakeNextCar();
                // About one car in five becomes a joker, as does whatever has no colour of its
                // own.
                if (Stage.Random.Range(0, 5) == 0 || !car.IsColorCar())
                    car = CarType.Joker;
                Cell[] pads = [.. level.Board.Cells.Cast<Cell?>().OfType<Cell>().Where(static cell => cell.GetDeployDirection() != Direction.None)];
                if (pads.Length == 0)
                    break;
                Cell pad = pads[Stage.Random.Range(0, pads.Length)];
                // The forecast and its matches must be taken before Deploy, which changes the
                // board they are read from.
                var forecast = new Forecast(pad, car);
                List<Car> foretold = [];
                forecast.GetMatchingCars(foretold);
                witness.Begin();
                level.Deploy(pad.Row, pad.Column, car);
                if (turn == 0)
                    continue;

                // A car that leaves the board has no cell, so null is expected from the witness.
                Assert.Equal(forecast.Leaves ? null : forecast.End, witness.End);
                detours += forecast.End != forecast.LaneEnd ? 1 : 0;
                if (forecast.Leaves || forecast.Color == EntityColor.None)
                    continue;
                Assert.Equal(forecast.Color, witness.Color);
                Assert.Equal(foretold.Count > 0, witness.Group.Count > 0);
                // The foretold cars need only be part of the group, which may be larger.
                Assert.All(foretold, match => Assert.Contains(match, witness.Group));
                matches += foretold.Count > 0 ? 1 : 0;
                changes += car != CarType.Joker && forecast.Color != car.GetEntityColor() ? 1 : 0;
            }
        }
        Assert.True(matches > 30 && detours > 10 && changes > 3, $"{matches} matches, {detours} detours, {changes} changes of colour were seen");
    }

    /// <summary>Sees what becomes of the car that is sent next, up to the first group that leaves.</summary>
    private sealed class Witness
    {
        private readonly Board _board;
        /// <summary>
        /// The cars that stood on the board at Begin; the sent car is recognised by not being among
        /// them.
        /// </summary>
        private HashSet<Car> _known = [];
        private Car? _sent;
        private bool _isOver;

        public Witness(Board board)
        {
            _board = board;
            board.Events.AddListener<List<Car>>(MainGameEventID.Matching, cars =>
            {
                // Look runs before _sent is read, so a car left over from the move before is never
                // compared with this group.
                Look();
                if (_sent != null && cars.Contains(_sent))
                    Group = [.. cars];
            });
            // Covers moves in which nothing matches. The task has to call done to hand control
            // back to the board.
            board.AddTaskOnCheckMatchingFinished(done =>
            {
                Look();
                done();
            }, 0);
        }

        public Cell? End { get; private set; }

        public EntityColor Color { get; private set; }

        /// <summary>With whom it left.</summary>
        public List<Car> Group { get; private set; } = [];

        public void Begin()
        {
            (_known, _isOver) = ([.. _board.Cars], false);
            Group = [];
        }

        private void Look()
        {
            if (_isOver)
                return;
            // Only the first look after Begin counts; later checks in the same move must not
            // overwrite the place and colour.
            _isOver = true;
            // Null when the new car has already gone, which makes End null and Color None.
            _sent = _board.Cars.FirstOrDefault(car => !_known.Contains(car));
            (End, Color) = (_sent?.Cell, _sent?.Color ?? EntityColor.None);
        }
    }
}
