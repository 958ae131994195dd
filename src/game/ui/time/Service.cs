namespace Tesmer;

/// <summary>Small services for the components of screens.</summary>
public static class Service
{
    /// <summary>Calls back after so many seconds of game time, once or again and again, until it is stopped or a scene begins to load.</summary>
    /// <returns>A number to stop it with.</returns>
    public static int AddDelayTime(Component listener, float timeStep, Callback callback, bool isOneTime) =>
        DelayTimeManager.Instance.AddDelayTime(listener, timeStep, isOneTime, callback);

    public static void StopDelayTime(Component listener, int id)
    {
        if (DelayTimeManager.Active)
            DelayTimeManager.Instance.StopDelay(listener, id);
    }

    public static void StopAllDelayTimes(Component listener)
    {
        if (DelayTimeManager.Active)
            DelayTimeManager.Instance.StopAllDelays(listener);
    }

    /// <summary>The picture of the linked account, or the one for players without a picture.</summary>
    public static Sprite SetUserAvatar() =>
        (GamePrefs.FirstTimeGetAvatar ? Helper.LoadSprite($"{Configs.ROOT_LINK_AVATAR}/{Configs.LINK_AVATAR}") : null) ?? Stage.Pictures.Get("characters/avatar-default");
}
