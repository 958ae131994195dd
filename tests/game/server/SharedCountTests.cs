using Tesmer;
using Tesmer.SavedGame;
using TootleTown.Tests.Game.Persistence;

namespace TootleTown.Tests.Game.Server;

/// <summary>Machines of one player that count the same coins at the same time, each step of theirs in any order.</summary>
public sealed class SharedCountTests : PlayerTest
{
    private const int Rounds = 30;

    private readonly Dictionary<string, string> _server = [];

    /// <summary>Whatever gets lost on the way, whoever ends in the middle, and whoever joins meanwhile.</summary>
    [Fact]
    public void EveryCoinCountsOnceInWhateverOrder()
    {
        for (int seed = 1; seed <= Rounds; seed++)
        {
            var random = new Random(seed);
            _server.Clear();
            Machine[] machines = [.. Enumerable.Range(0, 2 + seed % 3).Select(i => new Machine($"{seed}-{i}", _server))];
            // The first one has been alone for a while. The others join whatever it is doing.
            Join(machines[0], earned: 100);
            int coins = 100, buses = 0;
            int alone = random.Next(20);
            for (int step = 0; step < 60; step++)
            {
                Stage.Time.Date = TimeHelper.CurrentDateTime.AddSeconds(random.NextSingle());
                Machine machine = machines[random.Next(step < alone ? 1 : machines.Length)];
                switch (random.Next(10))
                {
                    case < 3:
                        int change = random.Next(-3, 8) * 10;
                        coins += change;
                        machine.Count("b", change);
                        break;
                    case 3:
                        buses++;
                        machine.Count("e", 1);
                        break;
                    case 4:
                        if (random.Next(2) == 0)
                            machine.Arrive();
                        machine.Restart();
                        break;
                    default:
                        machine.GoOn(arrives: random.Next(8) > 0);
                        break;
                }
            }
            foreach (Machine machine in (Machine[])[.. machines, .. machines])
                Join(machine, earned: 0);
            foreach (Machine machine in machines)
                Assert.Equal((seed, coins, buses), (seed, machine["b"], machine["e"]));
        }
    }

    /// <summary>Each sees an empty account, or half of what the other tells.</summary>
    [Theory, InlineData(70, 30), InlineData(0, 30), InlineData(50, 50)]
    public void TwoMachinesThatBeginInTheSameMomentKeepTheirCoins(int first, int second)
    {
        const int Steps = 6;
        for (int order = 0; order < 1 << Steps; order++)
        {
            _server.Clear();
            Machine[] machines = [new($"{order}-a-{first}", _server), new($"{order}-b-{first}", _server)];
            machines[0].Count("b", first);
            machines[1].Count("b", second);
            for (int step = 0; step < Steps; step++)
                machines[order >> step & 1].GoOn();
            foreach (int i in (int[])[0, 1, 1, 0, 1])
                Join(machines[i], earned: 10);
            Join(machines[0], earned: 0);
            Assert.Equal((order, first + second + 50, first + second + 50), (order, machines[0]["b"], machines[1]["b"]));
        }
    }

    /// <summary>A whole start with a good connection.</summary>
    private static void Join(Machine machine, int earned)
    {
        Stage.Time.Date = TimeHelper.CurrentDateTime.AddSeconds(2);
        machine.Restart();
        machine.Count("b", earned);
        for (int i = 0; i < 3; i++)
            machine.GoOn();
    }

    private sealed class Machine
    {
        private readonly string _name;
        private readonly Dictionary<string, string> _server;
        private CommonData _data = new();
        private Dictionary<string, string>? _read;
        private Dictionary<string, string>? _sent;

        public Machine(string name, Dictionary<string, string> server)
        {
            (_name, _server) = (name, server);
            Restart();
        }

        public int this[string key] => Counter(key).Value;

        public void Count(string key, int change)
        {
            Stage.Preferences.Set("device id", _name);
            Counter(key).Value += change;
            _data.Save(_name);
        }

        /// <summary>Ends without a word and begins anew.</summary>
        public void Restart()
        {
            (_data, _read, _sent) = (new CommonData(), null, null);
            _data.Load(_name);
        }

        /// <summary>What it has sent comes to the server.</summary>
        public void Arrive()
        {
            foreach ((string key, string value) in _sent ?? [])
                _server[key] = value;
        }

        /// <summary>The next step of its talk with the server: it asks, it notes, it tells.</summary>
        /// <param name="arrives">Whether what it tells does.</param>
        public void GoOn(bool arrives = true)
        {
            Stage.Preferences.Set("device id", _name);
            if (_sent != null)
            {
                if (arrives)
                    Arrive();
                _sent = null;
            }
            else if (_read == null)
            {
                _read = new Dictionary<string, string>(_server);
            }
            else
            {
                var copy = new ServerCopy(_read);
                _data.Meet(copy);
                _data.Save(_name);
                (_read, _sent) = (null, copy.News.ToDictionary(static key => key, key => copy.GetValue(key)!));
            }
        }

        private ResourceIntController Counter(string key) => (ResourceIntController)_data.Find(key)!;
    }
}
