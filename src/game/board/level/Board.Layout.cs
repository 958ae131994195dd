using Tesmer.Actions;

namespace Tesmer;

// The show with which a board opens: it slides in, its toys drop onto it from the middle outwards, and the goals jump up.
public sealed partial class Board
{
    public const float HighlightDelay = 0.2f;
    public const float HighlightMinDelay = 0.02f;

    /// <summary>However many goals there are, so many seconds after the first one the last one jumps, too.</summary>
    public const float LongestHighlight = 0.35f;

    private const float SlideDelay = 0.05f;
    private const float SlideTime = 0.25f;
    private const float ShowDuration = 0.05f;
    private const float LayoutDelay = 0.05f;
    private const float LayoutMinDelay = 0.02f;

    /// <summary>What follows begins when so much of a movement is over: the rest of it is coming to rest.</summary>
    private const float UntilNext = 0.6f;

    /// <summary>However much there is on a board, it has all begun to drop after so many seconds.</summary>
    private const float LongestLayout = 0.3f;

    private const int MostSteps = 16;

    private static readonly FloatDiagram _delayFactors = new(0, 0.9f, 10, 0.9f, 20, 0.85f, 30, 0.8f);

    private readonly List<Entity> _layoutObjects = [];
    private readonly List<Entity> _layoutLockers = [];
    private readonly List<Entity> _layoutSleepers = [];
    private readonly List<Entity> _layoutViruses = [];
    private Action<Callback>? _highlightTargetsHandler;
    private ActionBehaviour? _part;

    /// <summary>The show is on: a tap can shorten it.</summary>
    public bool IsLayout { get; private set; }

    /// <summary>The player has seen enough of it.</summary>
    public bool IsSkipLayout { get; private set; }

    /// <summary>Lets the goal show itself in its own way. The last handler counts.</summary>
    public Board SetHighlightTargets(Action<Callback> handler)
    {
        _highlightTargetsHandler = handler;
        return this;
    }

    public bool OnTapped()
    {
        if (!IsLayout || IsSkipLayout)
            return false;
        SkipLayout();
        return true;
    }

    /// <summary>The player has seen enough: what is still to come stands there at once.</summary>
    public void SkipLayout()
    {
        if (IsSkipLayout)
            return;
        IsSkipLayout = true;
        _part.OrNone()?.Stop(forceEnd: true);
    }

    /// <summary>Plays the next part of the show, then calls back. A tap brings it to its end at once.</summary>
    /// <param name="longest">What would take more seconds runs faster.</param>
    public void PlayPart(ActionX part, Callback next, float longest = float.PositiveInfinity)
    {
        ActionBehaviour running = Object.PlayAction(Sequence.Create(Speed.Create(part, MathF.Max(part.Duration / longest, 1)), next));
        // One that takes no time is over by now, and a later one runs.
        if (running.Finished)
            return;
        _part = running;
        if (IsSkipLayout)
            _part.Stop(forceEnd: true);
    }

    /// <summary>The game begins.</summary>
    public void OnPlay(bool isTutorial)
    {
        IsLayout = false;
        BrowseCells(cell =>
        {
            cell.BrowseEntities(entity =>
            {
                entity.OnPlay(isTutorial);
                return false;
            });
            return true;
        });
    }

    /// <summary>The lesson is over: what has held still for it wakes up.</summary>
    public void OnTutorialFinished() => BrowseCells(static cell =>
    {
        cell.BrowseEntities(static entity =>
        {
            entity.OnTutorialFinished();
            return false;
        });
        return true;
    });

    /// <summary>Slides out of sight.</summary>
    public void Hide(float duration)
    {
        Events.Broadcast(MainGameEventID.HideBoard);
        Vector3 place = Transform.Position;
        Object.MoveTo(place with { X = Context.MainCamera!.GetWayOut() }, duration, Easers.SineOut);
    }

    /// <summary>Lets things show themselves one after another, then calls back.</summary>
    /// <param name="highlight">Gets the number of the thing; answers how long it takes.</param>
    public void HighlightTargets(int count, Func<int, float> highlight, Callback callback)
    {
        if (IsSkipLayout || count == 0)
        {
            callback();
            return;
        }
        float longest = 0;
        PlayPart(
            InTurn(HighlightDelay, HighlightMinDelay, count, i =>
            {
                if (!IsSkipLayout)
                    longest = MathF.Max(longest, highlight(i));
            }),
            () => GoOnDuring(longest, callback),
            LongestHighlight);
    }

    /// <summary>Lets a thing drop onto the board after all that did so far.</summary>
    public void AddLayoutObject(Entity entity)
    {
        entity.Hide();
        _layoutObjects.Add(entity);
    }

    /// <summary>The more there are, the faster they come.</summary>
    private static float GetDelayFactor(int count) => _delayFactors.GetValue(Math.Min(count, 30));

    private void GoOnDuring(float movement, Callback next) => PlayPart(Delay.Create(UntilNext * movement), next);

    /// <summary>Calls for one thing after another; of a crowd, for some at a time.</summary>
    private static DelayCallFuncLoop InTurn(float delay, float minDelay, int count, Callback<int> call)
    {
        int steps = Math.Min(count, MostSteps);
        return DelayCallFuncLoop.Create(delay, GetDelayFactor(count), minDelay, steps, step =>
        {
            for (int i = step * count / steps; i < (step + 1) * count / steps; i++)
                call(i);
        });
    }

    private void Layout(Callback callback)
    {
        (IsLayout, IsSkipLayout) = (true, false);
        FindLayoutObjects();
        if (!Game.GameController.SlidesIn)
        {
            LayoutAll(callback);
            return;
        }
        Vector3 place = Transform.Position;
        Vector3 outside = place with { X = place.X - Context.MainCamera!.GetWayOut() };
        Transform.Position = outside;
        Object.PlayAction(Sequence.Create(
            Delay.Create(SlideDelay),
            CallFunc.Create(static () => Stage.Sound.Play("ShowPopup")),
            Move.Create(Object, outside, place, SlideTime, Easers.BackOut),
            Delay.Create(ShowDuration),
            CallFunc.Create(() => LayoutAll(callback))));
    }

    private void LayoutAll(Callback callback) => LayoutObjects(() =>
        LayoutAll(_layoutLockers, "LockerAppear", () =>
            LayoutAll(_layoutSleepers, "SleeperAppear", () =>
                LayoutAll(_layoutViruses, "VirusAppear", () => HighlightGoal(callback)))));

    /// <summary>Hides what will drop onto the board. It comes in a spiral round the middle, and trains last.</summary>
    private void FindLayoutObjects()
    {
        int row = (RowCount + 1) / 2 - 1;
        int column = (ColumnCount + 1) / 2 - 1;
        AddLayoutObjects(row, column);
        Direction way = Direction.Up;
        int last = 2 * Math.Max(RowCount, ColumnCount);
        for (int arm = 2; arm / 2 <= last; arm++, way = way.GetRight())
        {
            for (int i = arm / 2; i > 0; i--)
            {
                way.Move(ref row, ref column);
                AddLayoutObjects(row, column);
            }
        }
        foreach (Train train in All<Train>())
            train.AddLayoutObjects();
    }

    private void AddLayoutObjects(int row, int column)
    {
        if (GetCell(row, column) is not { Object: { LayoutEnabled: true } thing } cell)
            return;
        Add(_layoutObjects, thing);
        if (thing is not Car)
            return;
        cell.BrowseObjectAboves(entity =>
        {
            if (entity is Sleeper)
                Add(_layoutSleepers, entity);
            else if (entity is Virus)
                Add(_layoutViruses, entity);
            else if (entity.LayoutEnabled)
                Add(_layoutLockers, entity);
            return false;
        });

        static void Add(List<Entity> list, Entity entity)
        {
            entity.Hide();
            list.Add(entity);
        }
    }

    private void LayoutObjects(Callback callback)
    {
        int count = _layoutObjects.Count;
        if (count == 0)
        {
            callback();
            return;
        }
        PlayPart(
            InTurn(LayoutDelay, LayoutMinDelay, count, i => _layoutObjects[i].OnLayout(IsSkipLayout)),
            () => GoOnDuring(Entity.LayoutZoomDuration, callback),
            LongestLayout);
    }

    private void LayoutAll(List<Entity> entities, string sound, Callback callback)
    {
        if (entities.Count > 0 && !IsSkipLayout)
            Stage.Sound.Play(sound);
        float longest = 0;
        foreach (Entity entity in entities)
            longest = MathF.Max(longest, entity.OnLayout(IsSkipLayout));
        GoOnDuring(longest, callback);
    }

    private void HighlightGoal(Callback callback)
    {
        _layoutObjects.Clear();
        if (_highlightTargetsHandler != null)
        {
            _highlightTargetsHandler(Finish);
            return;
        }
        List<Entity> targets = TargetType == TargetType.None ? [] : GetEntities(TargetType.GetEntityType());
        HighlightTargets(targets.Count, i => targets[i].OnHighlight(i, IsSkipLayout), Finish);

        void Finish()
        {
            Events.Broadcast(MainGameEventID.BoardHighlighted);
            _onLayoutFinishedTasks.Exec(callback);
        }
    }
}
