using Brenvik;

namespace Tesmer;

/// <summary>Shows the car after the one in hand to players who took that along; the others learn how they could see it.</summary>
public sealed class NextCarController : Component
{
    private const float ShowDuration = 0.35f, AfterShow = 0.3f, HighlightTime = 0.3f;

    /// <summary>How far behind the card it begins, in canvas units, and how far it turns on its way.</summary>
    private const float Way = 50, Turn = 180;

    private bool _isActive;

    public LayoutView View { get; set; } = null!;

    /// <summary>The car that is shown; none for one that nobody knows.</summary>
    public CarType CarType
    {
        get;
        set
        {
            field = value;
            bool isKnown = value != CarType.None;
            View["next plate unknown"].SetActive(!isKnown && Unlocked);
            View["next plate car"].SetActive(isKnown);
            if (isKnown)
                View.Image("next plate car").Sprite = EntityFactory.Instance.GetCars(value).Right;
        }
    }

    public bool Unlocked => _isActive || GamePrefs.NextCarUnlocked;

    /// <summary>Lets something roll out from behind the card.</summary>
    /// <param name="isLeft">To its left side.</param>
    public static void PlayShow(StageObject target, bool isLeft, Callback callback)
    {
        float side = isLeft ? 1 : -1, place = target.Rect.AnchoredPosition.X;
        Tween.Value(target.Get<Image>()!, 1, 0, ShowDuration, part =>
        {
            target.Rect.SetAnchoredPositionX(place + side * Way * part);
            target.Transform.LocalRotation = -side * Turn * part;
        });
        MainGame.Instance!.DelayCall(ShowDuration + AfterShow, callback);
    }

    /// <param name="isActive">The player took it along into this level.</param>
    public void Construct(bool isActive)
    {
        _isActive = isActive;
        CarType = CarType.None;
        if (!Unlocked)
            Lock.Add(Object, Rect.Width / 2);
        if (!isActive)
            Object.Add<CommonButton>().Clicked += Explain;
    }

    /// <summary>Follows the cars that wait, from the first one on.</summary>
    public void Show(CarType carType, MoveCars cars, Board board, Callback callback) => PlayShow(Object, isLeft: true, () =>
    {
        if (!_isActive)
        {
            callback();
            return;
        }
        MainGame.Instance!.Effects.Create(EffectFactory.Instance.HighlightNextCar, Transform.Position);
        MainGame.Instance.DelayCall(HighlightTime, () =>
        {
            Stage.Sound.Play("HighlightBeginItem");
            CarType = carType;
            board.Events.AddListener<MoveCarData>(MainGameEventID.PushMoveCar, car => CarType = car.CarType);
            board.Events.AddListener<MoveCarData>(MainGameEventID.PopMoveCar, _ => ShowFirst());
            board.Events.AddListener(MainGameEventID.NextMoveCarsChanged, ShowFirst);
            callback();
        });

        void ShowFirst() => CarType = cars.Preview().CarType;
    });

    private void Explain()
    {
        if (MainGame.Instance is { Tutorial: { Playing: true } })
            return;
        if (Unlocked)
            PanelHelper.ShowNoticeMessage(TextID.HowToSeeNextCar);
        else
            PanelHelper.ShowUnlockAtLevel(LevelUnlockFunctionTableAsset.Instance.GetLevelUnlockBeginItem(BeginItemType.NextCar));
    }
}
