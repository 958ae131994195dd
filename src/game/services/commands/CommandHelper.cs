using Brenvik.Server;
using Tesmer.SavedGame;

namespace Tesmer;

/// <summary>
/// Does what our server wants done to one player's game: gifts, repairs. A command is a number, or a number and a value: "0_500" gives 500
/// coins; several stand with commas between them. What was done is never done again, even if the server doesn't get to know.
/// </summary>
public static class CommandHelper
{
    private const char CommandSeparator = ',';
    private const char ParamSeparator = '_';
    private const int LastCommand = (int)CommandType.ClearUserData;

    /// <summary>Commands that give something, and what.</summary>
    private static readonly Dictionary<CommandType, ItemType> _gifts = new()
    {
        [CommandType.AddCoin] = ItemType.Coin,
        [CommandType.AddLife] = ItemType.Live,
        [CommandType.AddUnlimitedLives] = ItemType.UnlimitedLive,
        [CommandType.SetMaxLives] = ItemType.MaxLive,
        [CommandType.AddAdventureTicket] = ItemType.Ticket,
        [CommandType.AddBrainOutTicket] = ItemType.BrainOutTicket,
        [CommandType.AddRainbowBus] = ItemType.Joker,
        [CommandType.AddTowTruck] = ItemType.Clown,
        [CommandType.AddPoliceCar] = ItemType.PoliceCar,
        [CommandType.AddChangeCar] = ItemType.ChangeCar,
        [CommandType.AddJackpot] = ItemType.Jackpot,
        [CommandType.AddNextCar] = ItemType.NextCar,
        [CommandType.AddAddMoves] = ItemType.AddMoves,
        [CommandType.AddDoubleMana] = ItemType.DoubleMana,
        [CommandType.AddEventItem] = ItemType.EventItem,
        [CommandType.SetBoughtAvatar] = ItemType.Avatar,
        [CommandType.SetBoughtAvatarBorder] = ItemType.AvatarBorder,
    };

    /// <summary>Commands that the player has to agree to, and the button for it. They are only followed alone.</summary>
    private static readonly Dictionary<CommandType, string> _questions = new()
    {
        [CommandType.OverrideUserData] = "Override",
        [CommandType.ClearUserData] = "Clear",
    };

    private static bool _isForceReload;

    /// <summary>Asks the server and does what it wants, one command after the other.</summary>
    /// <param name="callback">Told whether the game has to begin anew.</param>
    public static void ExecRemoteCommands(Callback<bool> callback)
    {
        if (RemoteConfig.RemoteCommandEnabled)
            Manager.Instance.StartRoutine(Exec(callback));
        else
            callback(false);
    }

    private static IEnumerator<Wait?> Exec(Callback<bool> callback)
    {
        List<RemoteCommandData> commands = [];
        PanelHelper.StartWaiting(useIcon: true);
        yield return For<List<RemoteCommandData>?>(
            ServerHelper.GetCommands, found => commands = found?.FindAll(static command => command.CommandID.IsId()) ?? []);
        PanelHelper.StopWaiting();
        _isForceReload = false;
        foreach (RemoteCommandData command in commands)
        {
            if (!GamePrefs.IsCommandExecuted(command.CommandID))
                yield return For(done => ExecCommand(command, done));
            // What isn't on the disk is to come again.
            if (GamePrefs.IsCommandExecuted(command.CommandID) && GameDataManager.SaveLocal())
                Confirm(command.CommandID);
        }
        callback(_isForceReload);
    }

    /// <summary>What is done is noted in the record, in the frame in which it happens. A command that fails, or that the player declines, comes again.</summary>
    private static void ExecCommand(RemoteCommandData data, Callback callback)
    {
        (CommandType type, _) = Split(data.Command);
        if (data.Command.Length == 0)
            callback();
        else if (!data.Command.Contains(CommandSeparator) && _questions.TryGetValue(type, out string? yes))
            ShowConfirm(data, yes, callback);
        else
        {
            List<ItemData> items = [];
            Callback? actions = ParseCommands(data.Command, items);
            PanelHelper.ShowServerMessage(data.Title, data.Message, items.Count > 0 ? "Claim" : "Ok", () =>
            {
                GamePrefs.AddExecutedCommand(data.CommandID);
                if (items.Count > 0)
                    PanelHelper.ShowReward(items, callback);
                actions?.Invoke();
                GameDataManager.SaveSoon();
                if (items.Count == 0)
                    callback();
            });
        }
    }

    /// <summary>Asks before something that can't be taken back.</summary>
    private static void ShowConfirm(RemoteCommandData data, string yes, Callback callback) => PanelHelper.ShowPopupConfirmOption(
        data.Title.WithoutTags(), data.Message.WithoutTags(), callback,
        () =>
        {
            // There is no other player yet whose record could be taken: that one fails.
            if (Split(data.Command).Type == CommandType.ClearUserData)
            {
                GamePrefs.AddExecutedCommand(data.CommandID);
                _isForceReload = true;
            }
            callback();
        },
        "Cancel", yes, callback);

    // Commands as texts

    /// <summary>Adds what they give to a list, and answers what else they do.</summary>
    private static Callback? ParseCommands(string text, List<ItemData> items)
    {
        Callback? actions = null;
        foreach (string command in text.Split(CommandSeparator))
            actions += ParseCommand(command, items);
        return actions;
    }

    private static Callback? ParseCommand(string text, List<ItemData> items)
    {
        (CommandType type, string value) = Split(text);
        if (_gifts.TryGetValue(type, out ItemType item))
        {
            items.Add(new ItemData(item, value.ToInt(type == CommandType.AddJackpot ? 1 : 0)));
            return null;
        }
        switch (type)
        {
            case CommandType.RefillLives when GamePrefs.LivesToFull > 0:
                items.Add(new ItemData(ItemType.Live, GamePrefs.LivesToFull));
                return null;
            case CommandType.SetDaysReceivedMembership:
                PanelReward.RestoreDayReceiveMembership(value.ToInt(0), items);
                return null;
            case CommandType.SetMaxLevel when Math.Min(value.ToInt(0), Configs.MAX_LEVEL) is var level && level > GamePrefs.MaxLevel:
                _isForceReload = true;
                return () => GamePrefs.SetMaxLevel(level);
            case CommandType.RemoveAds:
                return static () => GamePrefs.AdsRemoved = true;
            case CommandType.SetSkipVideo:
                return () => LocalPrefs.SkipVideo = value.ToBool(false);
            case CommandType.SendUserData:
                return static () => AnalyticsManager.SendUserData(
                    GamePrefs.LastEmail, "SendUserData", GameDataManager.GetCloudData(), GameDataManager.GetLocalDatas());
            default:
                return null;
        }
    }

    /// <summary>Splits off the value, and reads the number of the command. Whatever is no number counts as 0.</summary>
    private static (CommandType Type, string Value) Split(string command)
    {
        int end = command.IndexOf(ParamSeparator);
        (string number, string value) = end > 0 ? (command[..end], command[(end + 1)..]) : (command, "");
        return (number.ToInt(0) is var type and >= 0 and <= LastCommand ? (CommandType)type : CommandType.None, value);
    }

    private static void Confirm(string commandID) => ServerHelper.SetCommandExecuted(commandID, error =>
    {
        if (error.IsNone())
            GamePrefs.ForgetExecutedCommand(commandID);
    });
}
