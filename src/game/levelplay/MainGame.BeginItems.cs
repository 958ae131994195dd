namespace Tesmer;

// What the player takes along into a level. It is chosen before the level begins, and works in that one only.
public sealed partial class MainGame
{
    private const float ItemHighlightTime = 0.5f;
    private const float NextItemTime = 0.3f;

    private static int _beginItemFlags;

    private bool _isFirstCarShown;
    private ChangeCarController? _changeCar;

    /// <summary>Every matched car leaves two sparks for the garage.</summary>
    public bool HasDoubleMana { get; private set; }

    public static void SetBeginItem(BeginItemType type, bool isChosen) => _beginItemFlags = FlagHelper.Set(_beginItemFlags, (int)type, isChosen);

    public static bool HasBeginItem(BeginItemType type) => FlagHelper.IsOn(_beginItemFlags, (int)type);

    /// <summary>The level is entered: takes the chosen things from the player's stock.</summary>
    public static void UseBeginItem()
    {
        for (var type = BeginItemType.NextCar; type <= BeginItemType.DoubleMana; type++)
        {
            if (!HasBeginItem(type))
                continue;
            switch (type)
            {
                case BeginItemType.NextCar:
                    GamePrefs.NextCars--;
                    break;
                case BeginItemType.AddMove:
                    GamePrefs.AddMoves--;
                    break;
                default:
                    GamePrefs.DoubleManas--;
                    break;
            }
            AnalyticsManager.LogUseBeginItem(type);
        }
    }

    private void InitBeginItems()
    {
        _report.NoteBeginItems(HasBeginItem(BeginItemType.NextCar), HasBeginItem(BeginItemType.AddMove), HasBeginItem(BeginItemType.DoubleMana));
        _beginItemFlags = 0;
    }

    /// <summary>Lets what was taken along show itself, one thing after another, while the first car waits already.</summary>
    private void ShowBeginItems(Callback callback)
    {
        if (!_report.Data.HasNextCar && !_report.Data.HasAddMoves && !_report.Data.HasDoubleMana)
        {
            ShowCarTools(CarType.None, callback);
            return;
        }
        _isFirstCarShown = true;
        _moveController!.SpawnCar(Cars.Next[0], null);
        DelayCall(NextItemTime, () => ShowCarTools(Cars.Next[Math.Min(1, Cars.Next.Count - 1)].CarType, () => ShowAddMoves(() => ShowDoubleMana(callback))));
    }

    /// <summary>Beside the car in hand come the next one and the exchange.</summary>
    private void ShowCarTools(CarType next, Callback callback)
    {
        if (!Configs.EnableBeginBooster || !_report.Data.HasNextCar && !GamePrefs.NextCarUnlocked && !LevelUnlockFunctionTableAsset.Instance.IsChangeCarUnlocked)
        {
            callback();
            return;
        }
        StageObject card = _screen!.View["slot card"];
        LayoutView tools = Layout.Find("car-tools").Build(_screen.View.Root.Transform);
        // They go where the card goes, and come out from behind it.
        tools.Root.Transform.SetParent(card.Transform.Parent!, worldPositionStays: true);
        tools.Root.Transform.SiblingIndex = card.Transform.SiblingIndex;
        _changeCar = tools["change car button"].Add<ChangeCarController>(exchange => exchange.View = tools);
        _changeCar.Show();
        NextCarController preview = tools["next plate"].Add<NextCarController>(plate => plate.View = tools);
        preview.Construct(_report.Data.HasNextCar);
        preview.Show(next, Cars, Board, callback);
    }

    private void ShowAddMoves(Callback callback)
    {
        if (_report.Data.HasAddMoves)
            Highlight(EffectFactory.Instance.HighlightAddMove, _moveController!.MoveTextPosition, () => RemainingMoves += Configs.MovesPerItemAddmoves, callback);
        else
            callback();
    }

    private void ShowDoubleMana(Callback callback)
    {
        if (_report.Data.HasDoubleMana && Garage is { } garage)
            Highlight(EffectFactory.Instance.HighlightDoubleMana, garage.ManaPosition, SetDoubleMana, callback);
        else
            callback();
    }

    private void SetDoubleMana()
    {
        HasDoubleMana = true;
        Garage!.SetDoubleMana();
    }

    private void Highlight(Template effect, Vector3 place, Callback apply, Callback next)
    {
        Effects.Create(effect, place);
        DelayCall(ItemHighlightTime, () =>
        {
            Stage.Sound.Play("HighlightBeginItem");
            apply();
        });
        DelayCall(NextItemTime, next);
    }
}
