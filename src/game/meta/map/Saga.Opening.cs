using Brenvik;
using Tesmer.SavedGame;

namespace Tesmer;

// What has happened since the player was here: the gift for a finished area, the next one opens, his picture jumps on.
public sealed partial class Saga
{
    /// <summary>How far above its first level a new area is looked at, so that most of it is in view.</summary>
    private const int LevelsAhead = LevelsPerZone / 3;

    /// <summary>The player finds his picture before it jumps, and sees what has become of the level before he is told about it.</summary>
    private const float AvatarPause = 0.3f;
    private const float LevelPause = 0.7f;

    /// <summary>How fast the first look at the map goes.</summary>
    private const float FirstLookSpeed = 1.1f;

    /// <summary>Who comes to the map for the first time sees where the road leads: from the gate with its gift down to themselves.</summary>
    private static bool IsFirstLook => MainMenu.NewLevel && GamePrefs.MaxLevel == LevelUnlockFunctionTableAsset.Instance.UnlockSaga;

    public void OnShow() => StartRoutine(ShowNews());

    private IEnumerator<Wait?> ShowNews()
    {
        if (GamePrefs.ZoneReward)
        {
            GamePrefs.ZoneReward = false;
            GameDataManager.SaveSoon();
            if (PanelHelper.GetMainMenu() is { } menu)
                yield return For(menu.OnClaimReward);
        }
        Spectacle.Begin(this);
        bool opensZone = HasUnlockZone && !OutOfLevel;
        bool goesOn = MainMenu.NewLevel && !OutOfLevel;
        if (opensZone)
            yield return Wait.For(StartRoutine(OpenZone()));
        MainMenu.ShowSaga = true;
        EventID.ShowSaga.Broadcast();
        if (IsFirstLook)
            yield return For(done => GoToLevel(GamePrefs.MaxLevel, done, FirstLookSpeed));
        if (opensZone || goesOn)
            yield return Wait.For(StartRoutine(MoveAvatar()));
        if (opensZone)
            PopupHelper.PostEventOnAnyPopupClose(typeof(INonPopup));
        int next = MainMenu.NextLevel;
        (MainMenu.NewLevel, MainMenu.NextLevel) = (false, MainMenu.NoLevel);
        Spectacle.End(this);
        if (next >= 1 && next <= MaxLevel)
            ShowLevelInfo(next, viaItem: true);
    }

    /// <summary>Goes to the new area, whose cloud parts. The gate moves on to the next one.</summary>
    private IEnumerator<Wait?> OpenZone()
    {
        // All that stands on the map makes room, as for a popup.
        PopupHelper.PostEventOnAnyPopupOpen(typeof(IMainSaga));
        yield return For(done => GoToLevel(GamePrefs.MaxLevel + (DetectResolution.IsTablet ? 0 : LevelsAhead), done, 2));
        int next = MaxZoneIndexUnlocked + 1;
        RemoveGate();
        if (Array.Find(_zones, zone => zone.Index == next) is { } zone)
            PlaceGate(zone);
        // Who was impatient on the way there still sees the new land: it takes a click of its own.
        Spectacle.End(this);
        Spectacle.Begin(this);
        if (_unlockCloud.Exists())
            yield return For(_unlockCloud.OnOpen);
        GamePrefs.NewZone = false;
        GameDataManager.SaveSoon();
        // Back to where his picture waits, at the near end of the bridge.
        yield return For(done => GoToLevel(GamePrefs.MaxLevel, done, 2));
    }

    private IEnumerator<Wait?> MoveAvatar()
    {
        int level = GamePrefs.MaxLevel;
        // A record from elsewhere may have put the player far from where he is.
        if (GetButton(level) == null)
            yield return For(done => GoToLevel(level, done, 3.5f));
        yield return Wait.Seconds(AvatarPause);
        if (GetButton(level) is not { } button)
            yield break;
        if (_userAvatar.Object.ActiveSelf)
        {
            _userAvatar.StandOn(button);
            yield return For(done => _userAvatar.Object.Get<AvatarPosition>()!.JumpToNextLevel(button, done));
            Stage.Sound.Play("DropItemMap");
        }
        else
        {
            _userAvatar.SetPosition(button);
            _userAvatar.DropItem();
        }
        button.Unlock();
        if (MainMenu.NextLevel >= 1)
            yield return Wait.Seconds(LevelPause);
    }
}
