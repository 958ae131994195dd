using System.Collections.Concurrent;
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Journeys;

/// <summary>
/// Sees a running game as a player does and writes a line for each thing that happens: scenes, pages, popups, notices, gifts. All of
/// it comes from places that every feature passes anyway; only words in passing need a <see cref="Journal"/>.
/// </summary>
internal sealed class Witness
{
    private readonly Action<string> _tell;
    private readonly Stock _stock;

    /// <summary>Lines that came from other threads, or while another one was being written.</summary>
    private readonly ConcurrentQueue<string> _waiting = [];

    private string _scene = "";
    private bool _hasNews;

    /// <summary>Begins to watch the stage that was just opened.</summary>
    /// <param name="tell">Takes the lines.</param>
    public Witness(Action<string> tell)
    {
        _tell = tell;
        _stock = new Stock(Write);
        Stage.Log.Written += Hear;
        // What came before the next scene was built belongs to the old one.
        Stage.Scenes.Unloaded += _ => _stock.Update();
        Stage.Web.Leaving += request => _waiting.Enqueue($"request {new Uri(request.Address).AbsolutePath}");
        Journal.Written += Tell;
        PopupHelper.OnAnyPopupOpen += type => TellPopup("open", type);
        PopupHelper.OnAnyPopupClose += type => TellPopup("close", type);
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, OnPageOpened, permanent: true);
        // Whoever pays coins may win some in the same frame.
        Messenger.AddListener<int>(EventID.CoinsChanged, _ => LookAround(), permanent: true);
        Messenger.AddListener<UnlockFunctionType, Vector3>(EventID.UnlockFunction, (feature, _) => Tell($"announced {feature}"), permanent: true);
    }

    /// <summary>The page of the menu that is seen; none elsewhere.</summary>
    public MainPanelID Page { get; private set; } = MainPanelID.Non;

    /// <summary>Looks at what nobody reports, at the end of a frame.</summary>
    /// <returns>Whether anything has happened since it was last asked.</returns>
    public bool Look()
    {
        LookAround();
        (bool news, _hasNews) = (_hasNews, false);
        return news;
    }

    private void Tell(string line)
    {
        // What came before stands before.
        LookAround();
        Write(line);
    }

    private void LookAround()
    {
        if (Stage.Scenes.Active.Name != _scene)
        {
            _scene = Stage.Scenes.Active.Name;
            Page = _scene == Scenes.MainMenu ? MainPanelID.SelectLevel : MainPanelID.Non;
            Write($"scene {_scene}");
        }
        _stock.Update();
        while (_waiting.TryDequeue(out string? line))
            Write(line);
    }

    private void TellPopup(string what, Type popup)
    {
        // Others tell of themselves in the same way: the map, when it needs room.
        if (popup.IsAssignableTo(typeof(IPopup)))
            Tell($"{what} {popup.Name}");
    }

    private void OnPageOpened(MainPanelID page)
    {
        LookAround();
        if (page == Page)
            return;
        Page = page;
        Write($"page {page}");
    }

    private void Hear(string logged)
    {
        if (logged.StartsWith("error"))
            _waiting.Enqueue($"fault {logged["error".Length..].TrimStart(' ', ':').Split('\n')[0].Trim()}");
    }

    private void Write(string line)
    {
        _hasNews = true;
        _tell(Sight.Plain(line));
    }
}
