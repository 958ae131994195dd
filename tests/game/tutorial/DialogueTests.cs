/*
 * Plays talks and lessons in the dialogue panel by touching its elements as a player would. Talk
 * and the PanelHelper calls open the panel, Click finds an element in the pooled view and touches
 * it, and Pass lets time run so that writing and movement go on. Each callback made by Hear leaves
 * its word in Heard, and the order of that list is part of what is tested.
 */
using Brenvik;
using Tesmer;
using TootleTown.Tests.Game.UI;

namespace TootleTown.Tests.Game.Tutorials;

public sealed class DialogueTests : PopupTest
{
    private static LayoutView View => PoolManager.Instance.GetInstance(typeof(IDialogue))!.View;

    private static void Click(string element)
    {
        // Press and release fall into different frames, and the place is read anew for each, as
        // the element may have moved between them.
        Touch(View[element].Transform.Position, TouchPhase.Began);
        Stage.Step(0.016f);
        Touch(View[element].Transform.Position, TouchPhase.Ended);
        Pass(6);
    }

    private void Talk() => PanelHelper.ShowDialogue(11, LocationDialogue.ingame, true, Hear("heard"), Hear("closed"));

    [Fact]
    public void AClickShowsTheWholeSentenceAndTheNextOneGoesOn()
    {
        // Spoken lines go into the same list as the callbacks, so that one comparison proves the
        // order of both.
        Journal.Written += Heard.Add;
        Talk();
        Pass(9);
        Assert.InRange(View.Label("speech").VisibleCount, 1, 20);
        Click("speech board");
        Assert.Equal(int.MaxValue, View.Label("speech").VisibleCount);
        Assert.Equal("Madame Jam", View.Label("name").Text);

        Click("next button");
        Assert.Equal("Molly", View.Label("name").Text);
        Assert.True(View["name board"].Transform.Position.X > 0);
        // Two sentences are left and each takes two clicks, one to complete the writing and one to
        // go on: four in all.
        for (int i = 0; i < 4; i++)
            Click("next button");
        Pass(8);
        Assert.Equal(
            [
                "say Madame Jam: Look at my traffic jam! It’s the longest in the whole world!",
                "say Molly: It goes from your house to the bakery, Madame.",
                "say Madame Jam: The bakery? Oh. So that’s why I got no buns today.",
                "closed", "heard",
            ],
            Heard);

        // It was heard: next time the level goes on at once.
        Heard.Clear();
        Talk();
        // No time has passed: the callback came within the call, and "closed" did not come at all.
        Assert.Equal(["heard"], Heard);
    }

    /// <summary>Somebody changes the window while a lesson points at a button in its corner.</summary>
    [Fact]
    public void ALessonFollowsItsButtonIntoAnotherWindow()
    {
        var dialogue = (DialogueManager)PanelHelper.GetInstance<IDialogue>()!;
        // The button hangs on the upper right corner, anchor (1, 1), so the new window size moves
        // it and the lesson has to follow.
        UIRect button = new StageObject("button", dialogue.Transform.Parent!).Add<Image>().Rect;
        (button.AnchorMin, button.AnchorMax, button.AnchoredPosition, button.Size) = (new(1, 1), new(1, 1), new(-100, -300), new(120, 120));
        Messenger.AddListener<TutorialStepID>(EventID.SetTutorialStep, _ => dialogue.SetButtonPosition(button, Hear("pressed"), flipHand: true));
        PanelHelper.ShowTutorial(TutorialStepID.ButtonSpin, TextID.Tutorial_Star_Chest, Hear("taught"), isLeft: true, 0);
        Pass(8);
        Stage.Screen.Resize(1080, 3000);
        Pass(4);
        Touch(button.Transform.Position, TouchPhase.Began);
        Stage.Step(0.016f);
        Touch(button.Transform.Position, TouchPhase.Ended);
        Pass(8);
        Assert.Equal(["taught", "pressed"], Heard);
    }

    [Fact]
    public void EscapeEndsATalkThatMayBeHeardAgain()
    {
        Talk();
        Pass(8);
        // Escape brings the same two callbacks as hearing the talk to its end, but level 11 keeps
        // its dialogue.
        Press(Key.Escape);
        Assert.Equal(["closed", "heard"], Heard);
        Assert.True(Configs.CheckLevelHasDialogue(11, LocationDialogue.ingame));
    }

    [Fact]
    public void WhoeverLetsThemTalkIsCalledBackOnceEvenWhenAnotherTalkBegins()
    {
        // This talk is never clicked away: the start of "second" ends it, and both of its
        // callbacks still come.
        PanelHelper.ShowDialogue("first", CharacterType.nurse, 1, true, Hear("first heard"), Hear("first closed"));
        Pass(4);
        // The end of a talk may begin the next one.
        PanelHelper.ShowDialogue("second", CharacterType.pilot, 0, true, Hear("second heard"), () =>
        {
            // "third" begins while "second" is still closing, so "second heard" must come
            // afterwards without ending or calling back the new talk.
            Heard.Add("second closed");
            PanelHelper.ShowDialogue("third", CharacterType.fireman, 2, true, Hear("third heard"), Hear("third closed"));
        });
        Pass(8);
        Click("skip button");
        Pass(8);
        Click("skip button");
        Pass(8);
        Assert.Equal(["first heard", "first closed", "second closed", "second heard", "third closed", "third heard"], Heard);
    }

    [Fact]
    public void ALessonLetsOnlyItsButtonBePressed()
    {
        var canvas = new StageObject("canvas");
        canvas.Add<Canvas>();
        var chest = new StageObject("chest", canvas.Transform);
        chest.Add<Image>();
        chest.Add<CommonButton>().Clicked += () => Heard.Add("opened");
        // The lesson finds its button by this step, so it has to equal the one given to
        // ShowTutorial.
        chest.Add<MarkingStepTutorial>().TutorialStepID = TutorialStepID.ButtonStarChest;
        chest.Transform.LocalPosition = new Vector3(300, 500, 0);
        PanelHelper.ShowTutorial(TutorialStepID.ButtonStarChest, TextID.Tutorial_Star_Chest, Hear("followed"), true, 1);
        Pass(16);
        // Neither Escape nor a click on the words ends this lesson. The pointed place does, and
        // calls the lesson back before the button's own Clicked.
        Press(Key.Escape);
        Click("speech board");
        Assert.Empty(Heard);
        Click("pointed place");
        Pass(8);
        Assert.Equal(["followed", "opened"], Heard);
        Assert.Null(chest.Get<Canvas>());

        // Without that button nobody waits for ever.
        chest.Destroy();
        PanelHelper.ShowTutorial(TutorialStepID.ButtonStarChest, TextID.Tutorial_Star_Chest, Hear("nothing there"), true, 1);
        Pass(16);
        Assert.Equal("nothing there", Heard[^1]);
    }
}
