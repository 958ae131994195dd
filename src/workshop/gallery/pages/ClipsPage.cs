/*
 * Spreads the game's clips over the pages of a Pager, which calls back with a page number and the
 * parent to build under. Page 0 holds the characters, a row for each and a column for each mood.
 * Every later page loads one motion file by name and gives each of its clips a separate stand with
 * its own animator.
 */
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>Every clip of the game on real pictures: a page for each file, and the characters in their moods.</summary>
internal static class ClipsPage
{
    private const float Width = 10.8f;
    private const int Moods = 4;

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        new StageObject("clips").Add<Pager>(pager =>
        {
            // One page more than there are names, for the characters; this is why page 1 reads
            // Names[0].
            pager.Pages = ClipToys.Names.Count + 1;
            pager.Build = (page, parent) =>
            {
                if (page == 0)
                    ShowCharacters(parent);
                else
                    ShowToys(ClipToys.Names[page - 1], parent);
            };
        });
    }

    private static void ShowToys(string name, Transform parent)
    {
        Clip[] clips = [.. MotionFile.Load($"motion/clips/{name}.curves").Clips.All];
        // Up to four clips stand in two columns at double size, more in four columns at size 1.
        // Seven clips make (7 + 3) / 4 = 2 rows, and clip 5 lands at x -1.35 and y -2.
        int columns = clips.Length > 4 ? 4 : 2;
        int rows = (clips.Length + columns - 1) / columns;
        float size = 4f / columns;
        for (int i = 0; i < clips.Length; i++)
        {
            string clip = clips[i].Name;
            var stand = new StageObject(clip, parent);
            stand.Transform.LocalPosition = new Vector3((i % columns - (columns - 1) / 2f) * Width / columns, ((rows - 1) / 2f - i / columns) * 4 * size, 0);
            stand.Transform.LocalScale = new Vector3(size, size, 1);
            var title = new StageObject("name", stand.Transform).Add<TextRenderer>();
            title.Text = clip;
            title.Size = 22;
            title.Transform.LocalPosition = new Vector3(0, -1.7f, 0);
            // An animator plays one clip here, so the toy is built anew for each stand.
            Animator animator = ClipToys.Build(name, stand.Transform);
            stand.Add<ClipPlayer>(player => (player.Animator, player.Clip) = (animator, clip));
        }
    }

    private static void ShowCharacters(Transform parent)
    {
        var canvas = new StageObject("canvas", parent);
        canvas.Add<Canvas>();
        // One number holds both choices: place 6 is character 6 / 4 = 1 in mood 6 % 4 = 2, at x
        // 132.5 and y 325.
        for (int place = 0; place < (int)CharacterType.limit * Moods; place++)
        {
            var person = new StageObject("person", canvas.Transform).Add<SetCharacterSkeleton>();
            person.SetCharacterStatus((CharacterType)(place / Moods), (CharacterAnimation)(place % Moods));
            person.Transform.LocalPosition = new Vector3((place % Moods - 1.5f) * 265, 640 - place / Moods * 315, 0);
            person.Transform.SetScale(0.35f);
        }
    }
}
