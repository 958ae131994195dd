/*
 * Shows three groups on one canvas: people on boards, avatars in borders, and the characters of
 * level goals. Build places them by index, and AddPerson makes each board with a skeleton that
 * answers to clicks. The mood and the talking of a person live in that person's own closure and
 * skeleton, so a touch changes nobody else.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>The people of the town, who talk and change their mood when they are touched, and the pictures that players choose from.</summary>
internal static class CharactersPage
{
    private const int Columns = 3;
    private const int AvatarColumns = 6;

    private static readonly TargetType[] _goals =
        [TargetType.HelpAmbulance, TargetType.HelpHelicopter, TargetType.RepairWreck, TargetType.CollectBox, TargetType.HelpSpaceship];

    public static void Build()
    {
        Transform canvas = Easel.Canvas("#a9c4f5");
        for (CharacterType type = 0; type < CharacterType.limit; type++)
            AddPerson(canvas, type, ((int)type % Columns - 1) * 350, 650 - (int)type / Columns * 570);
        // Six columns are centred by subtracting 2.5: avatar 7 is in column 1 of the second row,
        // at x -258 and y -481. Borders start again from the first when they run out before the
        // avatars do.
        for (int i = 0; i < (int)UserAvatarType.Limit; i++)
        {
            Image avatar = Easel.Image(canvas, UIFactory.GetAvatar(i).Name, (i % AvatarColumns - 2.5f) * 172, -325 - i / AvatarColumns * 156, 118, 118);
            Easel.Image(avatar.Transform, UIFactory.GetAvatarBorder(i % (int)UserAvatarBorderType.Limit).Name, 0, 0, 132, 132);
        }
        // Subtracting 2 centres exactly five goals, from x -400 to 400; another number of goals
        // needs another offset.
        for (int i = 0; i < _goals.Length; i++)
            Easel.Image(canvas, UIFactory.GetCharacter(_goals[i]).Name, (i - 2) * 200, -830, 150, 150);
    }

    private static void AddPerson(Transform canvas, CharacterType type, float x, float y)
    {
        Image board = Easel.Image(canvas, "ui/middle-board", x, y, 330, 540);
        Label mood = Easel.Text(board.Transform, "", 0, 218, 300, 60, 44, "#2b3f9e");
        var window = new StageObject("window", board.Transform).Add<ClipRect>();
        window.Rect.Size = new Vector2(318, 526);
        Image still = Easel.Image(window.Transform, $"characters/{type.ToFigure()}-normal", 0, -43, 322, 414);
        // Neighbours start in different moods, since type 5 begins with 5 % 4 = 1. The 4 here and
        // in the click handler must agree.
        var status = (CharacterAnimation)((int)type % 4);
        SetCharacterSkeleton person = SetCharacterSkeleton.Replace(still, type, status);
        person.Talking = (int)type % 2 == 0;
        mood.Text = status.ToString();
        // The handler keeps status between clicks and steps through 0, 1, 2, 3 and back to 0.
        // Label and skeleton are set from the same value, so the word matches the mood.
        board.Object.Add<Button>().Clicked += () =>
        {
            status = (CharacterAnimation)(((int)status + 1) % 4);
            mood.Text = status.ToString();
            person.Talking = !person.Talking;
            person.SetCharacterStatus(status);
        };
    }
}
