using Tesmer.SavedGame;

namespace Tesmer;

public static partial class GamePrefs
{
    /// <summary>
    /// What levels cost, lives or tickets. Free ones come back by themselves up to a limit, whenever somebody looks; extra ones
    /// don't, and take the place of free ones below the limit.
    /// </summary>
    private sealed class Supply
    {
        private bool _removed;
        private bool _removedExtra;

        public required Func<GenericController<int>> Free { get; init; }
        public required Func<GenericController<int>> Extra { get; init; }
        public required Func<GenericController<DateTime?>> NextTime { get; init; }
        public required Func<bool> Unlocked { get; init; }
        public required Func<int> Max { get; init; }
        public required Func<int> Total { get; init; }

        /// <summary>Seconds until the next free one.</summary>
        public required int Period { get; init; }

        public required EventID Changed { get; init; }

        /// <summary>Adds the free ones that have come since somebody last looked.</summary>
        public void Update()
        {
            if (!Unlocked())
                return;
            int free = Get(Free());
            int limit = Max() - Math.Max(Get(Extra()), 0);
            DateTime now = TimeHelper.CurrentDateTime;
            if (free >= limit)
            {
                Set(NextTime(), null);
                return;
            }
            if (Get(NextTime()) is not { } next || next > now.AddSeconds(Period))
            {
                Set(NextTime(), now.AddSeconds(Period));
                return;
            }
            var late = (long)Math.Round((now - next).TotalSeconds);
            if (late < 0)
                return;
            bool full = free + 1 + late / Period >= limit;
            Set(NextTime(), full ? null : now.AddSeconds(Period - late % Period));
            Set(Free(), full ? limit : free + 1 + (int)(late / Period));
        }

        public void Add(GenericController<int> item, int count, bool broadcast)
        {
            Set(item, ResourceIntController.Add(Get(item), count));
            Update();
            if (broadcast)
                Announce();
        }

        /// <summary>Takes one, an extra one first, and remembers which.</summary>
        public void Remove()
        {
            _removedExtra = Get(Extra()) >= 1;
            if (!_removedExtra)
                Update();
            _removed = _removedExtra || Get(Free()) > 0;
            if (_removed)
                Add(_removedExtra ? Extra() : Free(), -1, broadcast: true);
        }

        /// <summary>Gives back what was last taken, once. A free one that has come back meanwhile is not given twice.</summary>
        public void Refund()
        {
            if (!_removed)
                return;
            _removed = false;
            if (_removedExtra)
            {
                Add(Extra(), 1, broadcast: true);
                return;
            }
            int before = Total();
            Update();
            if (Total() < Max())
                Add(Free(), 1, broadcast: false);
            if (Total() != before)
                Announce();
        }

        public void Announce() => Messenger.Broadcast(Changed, Total());

        public void Forget() => (_removed, _removedExtra) = (false, false);
    }
}
