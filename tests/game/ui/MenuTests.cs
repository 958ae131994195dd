/*
 * Tests the five pages of the main menu: which are built, which are shown, and what is sent as
 * OpenMainPanel. Each test changes the page, by a call or by a finger, and reads all pages as one
 * row of marks.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class MenuTests : GameTest
{
    private readonly List<MainPanelID> _heard = [];
    private readonly StageObject?[] _contents = new StageObject[5];
    private readonly MainMenuPageHandler _pages;

    public MenuTests()
    {
        new StageObject("camera").Add<Camera>();
        _pages = new StageObject("pages", new StageObject("canvas").Add<Canvas>().Transform).Add<MainMenuPageHandler>();
        _pages.Rect.Stretch();
        _pages.Object.Add<Image>();
        for (int i = 0; i < _contents.Length; i++)
        {
            // A for loop shares one i among its lambdas, and a page that is built after the loop
            // would find it at 5.
            int page = i;
            _pages.Add(parent => _contents[page] = new StageObject("content", parent));
        }
        Stage.Step(0.01f);
        // Added after the first step, so that the list holds what the tests cause.
        Messenger.AddListener<MainPanelID>(EventID.OpenMainPanel, _heard.Add);
    }

    /// <summary>A mark for each page: built and shown, built, or not there yet.</summary>
    private string Shown => string.Concat(_contents.Select(content => content == null ? '.' : content.ActiveSelf ? 'X' : 'o'));

    /// <summary>
    /// From page 2 to page 0 both are in view on the way, while page 1 isn't even built. Opening
    /// the page that is open already sends the message again.
    /// </summary>
    [Fact]
    public void OnlyThePagesOnTheWayAreShownAndEachChangeIsToldOnce()
    {
        Assert.Equal("..X..", Shown);
        PanelHelper.OpenMainPanel(MainPanelID.Setting);
        Assert.Equal("X.X..", Shown);
        Pass(8);
        Assert.Equal("X.o..", Shown);
        PanelHelper.OpenMainPanel(MainPanelID.Setting);
        Assert.Equal([MainPanelID.Setting, MainPanelID.Setting], _heard);
    }

    [Fact]
    public void AFingerUncoversTheNeighbours()
    {
        Vector2 middle = new Vector2(Stage.Screen.Width, Stage.Screen.Height) / 2;
        Stage.Input.ReportTouch(0, middle, TouchPhase.Began);
        Stage.Step(0.02f);
        // Five moves of 0.16 make 0.8 of the width, enough to settle on page 3 when the finger is
        // lifted.
        for (int i = 1; i <= 5; i++)
        {
            Stage.Input.ReportTouch(0, middle - new Vector2(Stage.Screen.Width * 0.16f * i, 0), TouchPhase.Moved);
            Stage.Step(0.02f);
        }
        Assert.Equal(".XXX.", Shown);
        Stage.Input.ReportTouch(0, middle - new Vector2(Stage.Screen.Width * 0.8f, 0), TouchPhase.Ended);
        Pass(8);
        Assert.Equal(".ooX.", Shown);
        Assert.Equal([MainPanelID.Rush], _heard);
    }
}
