/*
 * Plays the picture books' scenes as endless loops over the parts of one layout. Construct must
 * come first: it keeps the view and the resting place of each part, from which the later moves are
 * reckoned. Each Play method builds a round out of shared pieces such as the press, the drive and
 * the match, and hands it to Loop, which puts the parts back before every repeat. The length it
 * answers is what BaseTutorialPopup waits before a click counts.
 */
using Tesmer.Actions;

namespace Tesmer;

/// <summary>A street of seven cells on a canvas, where small cars show again and again what a launch pad is for.</summary>
public sealed class TutorialMatching : Component
{
    private const int CarCount = 3;
    private const float CellSize = Configs.BoardCellSize * 100;
    private const float TouchDelay = 0.5f;
    private const float PressTime = 0.1f;
    private const float PressWay = 15;
    private const float AfterPress = 0.2f;
    private const float DropTime = 0.1f;
    private const float MinDriveTime = 0.25f;

    /// <summary>Seconds for each unit of the canvas.</summary>
    private const float DriveTime = 0.00125f;

    private const float FadeTime = 0.5f;
    private const float Pause = 0.1f;
    private const float ChatTime = 0.2f;
    private const float ChatHold = 0.6f;
    private const float AmbulanceWay = 4 * CellSize;
    private const float TickRise = 80;

    /// <summary>
    /// Names of parts in the layout. Reset goes through this list, so a part that a round moves,
    /// shows or fades must stand here, or it would begin the next round as the last one left it.
    /// </summary>
    private static readonly string[] _things = ["car 1", "car 2", "car 3", "ambulance", "tick", "chat", "hand", "launch pad"];

    private readonly Dictionary<string, Vector3> _places = [];
    private LayoutView _view = null!;

    public void Construct(LayoutView view)
    {
        _view = view;
        foreach (string thing in _things)
            _places[thing] = view[thing].Transform.LocalPosition;
        // They drive to the left.
        for (int i = 1; i <= CarCount; i++)
            view[$"car {i.ToText()} picture"].Transform.LocalScale = new Vector3(-1, 1, 1);
        Reset();
    }

    /// <summary>
    /// Call it after Construct, which sets the view. The pictures facing right are mirrored there
    /// and so look left. Reset leaves sprites alone, so the colour lasts through all rounds.
    /// </summary>
    public void SetCarColor(EntityColor color)
    {
        for (int i = 1; i <= CarCount; i++)
            _view.Image($"car {i.ToText()} picture").Sprite = EntityFactory.Instance.GetCars(color).Right;
    }

    /// <summary>Three cars of a colour leave. All loops answer how long a round takes.</summary>
    public float Play() => Loop(Match(), "car 1", "car 2", "hand");

    /// <summary>A car can't leave its cell, and says so.</summary>
    public float PlayStuck()
    {
        StageObject chat = _view["chat"];
        return Loop(
            Sequence.Create(
                ActionX.Create(_view["car 2"], AnimationConfig.Instance.CarStuck),
                Delay.Create(Pause),
                ShowHide.Show(chat),
                Scale.Create(chat, 0, 1, ChatTime, Easers.BackOut),
                Delay.Create(ChatHold),
                Scale.Create(chat, 1, 0, ChatTime)),
            "car 2");
    }

    /// <summary>A car comes from a launch pad and drives away.</summary>
    public float PlayDeploy() => Loop(Sequence.Create(PressDeploy(), DeployCar(cells: 3, isStop: false), Vanish("car 3")), "hand");

    /// <summary>An ambulance leaves when the cars in its way have matched.</summary>
    public float PlayAmbulance()
    {
        StageObject ambulance = _view["ambulance"];
        StageObject tick = _view["tick"];
        Vector3 start = _places["ambulance"];
        // The ambulance drives four cells to the right, then grows and fades at the same time
        // before the tick rises in its stead.
        return Loop(
            Sequence.Create(
                Match(),
                Move.Create(ambulance, start, start + new Vector3(AmbulanceWay, 0, 0), FadeTime, Easers.SineIn, local: true),
                Parallel.Create(Scale.Create(ambulance, 1, 1.5f, FadeTime), Vanish("ambulance")),
                ShowHide.Show(tick),
                Move.Create(tick, _places["tick"], _places["tick"] + new Vector3(0, TickRise, 0), FadeTime, Easers.SineOut, local: true),
                ShowHide.Hide(tick),
                Delay.Create(Pause)),
            "ambulance", "car 1", "car 2", "hand");
    }

    /// <summary>
    /// Stops the scene before, so that two rounds never move the same parts. The parts named in
    /// shown are visible from the start of a round; others, such as "car 3" or the tick, are shown
    /// by the round itself.
    /// </summary>
    private float Loop(ActionX round, params string[] shown)
    {
        Object.StopAllActions();
        Object.PlayAction(Repeat.Create(Sequence.Create(CallFunc.Create(() => Reset(shown)), Delay.Create(TouchDelay), round)));
        return TouchDelay + round.Duration;
    }

    /// <summary>
    /// Undoes whatever a round changed, fading included, since white is opaque again. The launch
    /// pad is always visible; with no names, it alone is. The mirroring survives, because it sits
    /// on the car pictures and the scale is reset on their parents.
    /// </summary>
    private void Reset(params string[] shown)
    {
        foreach (string thing in _things)
        {
            StageObject subject = _view[thing];
            subject.SetActive(thing == "launch pad" || shown.Contains(thing));
            subject.Transform.LocalPosition = _places[thing];
            subject.Transform.ResetScale();
            subject.Transform.LocalRotation = 0;
            PictureOf(thing).Color = Color.White;
        }
    }

    private ActionX Match() => Sequence.Create(
        PressDeploy(),
        DeployCar(cells: 1, isStop: true),
        Parallel.Create(MatchingCar("car 1"), Parallel.Create(MatchingCar("car 2"), MatchingCar("car 3"))),
        Delay.Create(Pause));

    /// <summary>
    /// Pad and hand go down 15 units and back together, 0.1 seconds each way; with the 0.2 after
    /// it, a press takes 0.4 seconds.
    /// </summary>
    private ActionX PressDeploy()
    {
        Vector3 down = new(0, -PressWay, 0);
        return Sequence.Create(
            Parallel.Create(Push("launch pad"), Push("hand")),
            Delay.Create(AfterPress));

        ActionX Push(string thing) => Sequence.Create(
            Move.Create(_view[thing], _places[thing], _places[thing] + down, PressTime, local: true),
            Move.Create(_view[thing], _places[thing] + down, _places[thing], PressTime, local: true));
    }

    /// <summary>A car drops onto the launch pad and drives to the left.</summary>
    private ActionX DeployCar(int cells, bool isStop)
    {
        StageObject car = _view["car 3"];
        Vector3 start = _places["launch pad"];
        // Ways under 200 units take the least time, as 200 * 0.00125 = 0.25 seconds; a way of 400
        // takes 0.5.
        float way = cells * CellSize;
        ActionX drive = Sequence.Create(
            ShowHide.Show(car),
            Move.Create(car, start + new Vector3(0, CellSize, 0), start, DropTime, local: true),
            Move.Create(car, start, start - new Vector3(way, 0, 0), MathF.Max(way * DriveTime, MinDriveTime), Easers.SineIn, local: true));
        AnimationConfig motions = AnimationConfig.Instance;
        return isStop ? Sequence.Create(drive, Parallel.Create(ActionX.Create(car, motions.CarStop), ActionX.Create(car, motions.RootCarStop))) : drive;
    }

    private ActionX MatchingCar(string car) => ActionX.Create(_view[car], AnimationConfig.Instance.CarMatching);

    private ActionX Vanish(string thing) => Fade.Create(PictureOf(thing), 1, 0, FadeTime);

    /// <summary>
    /// A car's image is a part of its own, "car 1 picture" for "car 1"; the other things carry
    /// theirs themselves.
    /// </summary>
    private Image PictureOf(string thing) => _view.Image(thing.StartsWith("car") ? thing + " picture" : thing);
}
