/*
 * Checks the drawn characters: one takes the place of a still picture and changes its mood,
 * another moves its mouth while it talks.
 */
using Tesmer;

namespace TootleTown.Tests.Game.UI;

public sealed class CharacterTests : GameTest
{
    [Fact]
    public void SomebodyTakesThePlaceOfAPictureAndChangesTheirMood()
    {
        Image still = new StageObject("still", new StageObject("canvas").Add<Canvas>().Transform).Add<Image>();
        still.Rect.Size = new Vector2(350, 450);
        SetCharacterSkeleton nurse = SetCharacterSkeleton.Replace(still, CharacterType.nurse, CharacterAnimation.Normal);
        // The still picture is only switched off; its size of 350 by 450 leads to the scale of 0.5
        // below.
        Assert.False(still.Enabled);
        Assert.Equal(0.5f, nurse.Transform.GetScale());

        int changes = 0;
        nurse.SetCharacterStatus(CharacterAnimation.Win, () => changes++);
        Pass(4);
        Assert.Equal(("Win", 1), (nurse.Object.GetInChildren<Animator>()!.Current!.Name, changes));
        // The mood is Win already, so the callback comes within the call and no time has to pass.
        nurse.SetCharacterStatus(CharacterAnimation.Win, () => changes++);
        Assert.Equal(2, changes);
    }

    [Fact]
    public void AMouthMovesWhileThereIsSomethingToSay()
    {
        SetCharacterSkeleton pilot = new StageObject("pilot", new StageObject("canvas").Add<Canvas>().Transform).Add<SetCharacterSkeleton>();
        pilot.SetCharacterStatus(CharacterType.pilot, CharacterAnimation.Happy);
        pilot.Talking = true;
        HashSet<string> mouths = [];
        // 20 steps of 0.05 make one second, long enough to see all three mouths.
        for (int i = 0; i < 20; i++)
        {
            Stage.Step(0.05f);
            mouths.Add(Mouth());
        }
        Assert.Equal(3, mouths.Count);
        pilot.Talking = false;
        Assert.Equal("Mouth", Mouth());

        // Single also fails when no mouth or more than one is active, so each look proves that
        // exactly one is shown.
        string Mouth() => pilot.Transform.Find("person/Body/Head")!.Children.Single(joint => joint.Object is { ActiveSelf: true } shown && shown.Name.StartsWith("Mouth")).Object.Name;
    }
}
