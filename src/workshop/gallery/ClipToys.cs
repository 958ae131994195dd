/*
 * Turns the text table Toys into live object trees, so that a motion clip finds the paths it
 * moves. Blank lines part the toys: Build picks a block by its name, makes a template whose
 * callback loads the clips and calls Add for each further line, then scales the whole. Names is
 * cut from the same text, so a new block is listed without further code. A parent's line must
 * stand before those of its children, because Add looks it up among the objects already made.
 */
using System.Globalization;

namespace TootleTown.Workshop.Pages;

/// <summary>
/// The object trees that the clips of <c>assets/motion/clips</c> expect, with pictures of the game. In each the first line
/// names the file, how large a toy is shown, and whether its ways are canvas units; every other line is an object: path,
/// picture, place, and perhaps a size ("x2"), a colour or "asleep".
/// </summary>
internal static class ClipToys
{
    /// <summary>
    /// The literal keeps the line ends of the source file and the splits look for \n, so this file
    /// needs plain LF ends. Words are parted by exactly one space; a second one would shift the
    /// columns. A picture of "-" makes a bare node, a star after a picture asks for it without
    /// shadow, and "turn" sets a rotation.
    /// </summary>
    private const string Toys =
        """
        car 1.6
        Body - 0 -.42
        Body/Halo board/halo-down 0 .42 asleep
        Body/Car board/car-green-down 0 .42

        street-light 1.6
        Lamp - 0 -.42
        Lamp/Off fixtures/street-light-off 0 .42
        Lamp/On fixtures/street-light-on 0 .42 asleep

        traffic-light 1.6
        Lamp - 0 -.42
        Lamp/Off fixtures/traffic-light-off 0 .42
        Lamp/On fixtures/traffic-light-on 0 .42 asleep

        bollard 1.6
        Base fixtures/bollard-base 0 0
        Low fixtures/bollard-post-down 0 0 asleep
        Post - 0 -.2
        Post/Raised fixtures/bollard-post 0 .2

        flowerpot 1.6
        Pot - 0 -.42
        Pot/Picture goals/flowerpot 0 .42
        Holder - 0 0
        Holder/Seedling - 0 0
        Holder/Seedling/Picture goals/flower-seedling 0 0
        Holder/Flower - 0 0 asleep
        Holder/Flower/Picture goals/flower-purple 0 0

        helicopter 1
        Pad fixtures/helipad -.23 .32
        Shadow effects/dot -.23 .32 x2 #131A3A66
        All - -.23 .32
        All/Helicopter vehicles/helicopter* 0 0
        All/WingAll - .06 .68
        All/WingAll/1 vehicles/helicopter-rotor-1 -.06 -.68
        All/WingAll/2 vehicles/helicopter-rotor-2 -.06 -.68 asleep
        All/WingAll/3 vehicles/helicopter-rotor-3 -.06 -.68 asleep
        All/WingAll/4 vehicles/helicopter-rotor-4 -.06 -.68 asleep
        All/WingAll/Spin vehicles/helicopter-rotor-spin -.06 -.68 asleep

        spaceship .7
        Pad fixtures/spaceship-pad-horizontal 0 0
        All - 0 0
        All/SpaceshipAll - 0 0
        All/SpaceshipAll/Shadow effects/dot 0 -.3 x3 #131A3A66
        All/SpaceshipAll/Ship - 0 0
        All/SpaceshipAll/Ship/Side - 0 0
        All/SpaceshipAll/Ship/Side/Flame vehicles/spaceship-flame -1.5 -.1 turn-90 asleep
        All/SpaceshipAll/Ship/Side/Picture vehicles/spaceship-side* 0 0
        All/SpaceshipAll/Ship/Up - 0 0 asleep
        All/SpaceshipAll/Ship/Up/Flame vehicles/spaceship-flame 0 -1.4 asleep
        All/SpaceshipAll/Ship/Up/Picture vehicles/spaceship-up* 0 0

        hand .8
        Pad board/deployer-pad 0 0
        Ring effects/touch-ring 0 0 asleep
        Hand effects/hand-point 0 0

        page-message .6 canvas
        Bubble - 0 0
        Bubble/Board ui/tip-bubble 0 0
        Bubble/Text ui/icon-piggy-bank-1 0 0

        target 1.6
        Body - 0 -.42
        Body/1 goals/snowman-1 0 .42
        Body/2 goals/snowman-2 0 .42 asleep
        Body/3 goals/snowman-3 0 .42 asleep
        Body/4 goals/snowman-3 0 .42 asleep

        toggle 1.6
        Body - 0 -.42
        Body/Off goals/construction-off 0 .42
        Body/On goals/construction-on 0 .42 asleep

        ice-shooter 1.6
        Horizontal - 0 -.42 asleep
        Horizontal/Empty fixtures/ice-shooter-horizontal-empty 0 .42
        Horizontal/Half fixtures/ice-shooter-horizontal-half 0 .42 asleep
        Horizontal/Full fixtures/ice-shooter-horizontal-full 0 .42 asleep
        Vertical - 0 -.42 asleep
        Vertical/Empty fixtures/ice-shooter-vertical-empty 0 .42
        Vertical/Half fixtures/ice-shooter-vertical-half 0 .42 asleep
        Vertical/Full fixtures/ice-shooter-vertical-full 0 .42 asleep

        cutscene .3 canvas
        Band - 0 0
        Band/Field effects/cutscene-field-rainbow-bus 0 0
        Band/Car - 0 -100
        Band/Car/Picture board/rainbow-bus-side 0 100 x3

        gift .5 canvas
        Gift - 0 -150
        Gift/Light meta/chest-light 0 0 asleep
        Gift/Box meta/gift-box-red-open 0 0
        Gift/Lid meta/gift-box-red-lid 0 0
        """;

    /// <summary>The names of all files that have a tree.</summary>
    public static IReadOnlyList<string> Names { get; } = [.. Toys.Split("\n\n").Select(toy => toy.Split(' ')[0])];

    /// <summary>Builds the tree of a file and gives it its animator.</summary>
    public static Animator Build(string name, Transform parent)
    {
        // The added space makes the whole name match, so "car" can't pick a toy whose name only
        // begins with it. An unknown name throws in First.
        string[] lines = Toys.Split("\n\n").First(toy => toy.StartsWith(name + " ")).Split('\n');
        string[] head = lines[0].Split(' ');
        float unit = head.Length > 2 ? 0.01f : 1;
        var toy = new Template(name, root =>
        {
            root.Add<Animator>(animator => animator.Clips = MotionFile.Load($"motion/clips/{name}.curves").Clips);
            for (int i = 1; i < lines.Length; i++)
                Add(lines[i].Split(' '), root.Transform, i, unit);
        });
        StageObject built = toy.Create(parent);
        // For "cutscene .3 canvas" this gives 0.003: a place of -100 comes out at -0.3 units, and
        // the x3 picture, scaled to 300 in Add, at 0.9.
        float size = Number(head[1]) * unit;
        built.Transform.LocalScale = new Vector3(size, size, 1);
        return built.Get<Animator>()!;
    }

    private static void Add(string[] words, Transform root, int order, float unit)
    {
        // "Holder/Flower/Picture" is cut into the parent "Holder/Flower" and the name "Picture"; a
        // path without a slash hangs on the root. The parent may already be asleep, as here, so
        // Find has to reach inactive objects too.
        int slash = words[0].LastIndexOf('/');
        Transform above = slash < 0 ? root : root.Find(words[0].AsSpan(0, slash))!;
        var part = new StageObject(words[0][(slash + 1)..], above);
        part.Transform.LocalPosition = new Vector3(Number(words[2]), Number(words[3]), 0);
        // Sprites have a hundred pixels a unit; among canvas units each is one.
        float size = words[1] == "-" ? 1 : 1 / unit;
        Color color = Color.White;
        // These words may come in any order. What is neither "asleep", "turn" nor "x" goes to
        // Color.Parse, so a misspelt word ends up there as well.
        foreach (string word in words.Skip(4))
        {
            if (word == "asleep")
                part.SetActive(false);
            else if (word.StartsWith("turn"))
                part.Transform.LocalRotation = Number(word[4..]);
            else if (word.StartsWith('x'))
                size *= Number(word[1..]);
            else
                color = Color.Parse(word);
        }
        // Bare nodes start from 1 even among canvas units, since a scale of 100 on them would also
        // multiply the places and sizes of their children.
        part.Transform.LocalScale = new Vector3(size, size, 1);
        if (words[1] == "-")
            return;
        var picture = part.Add<SpriteRenderer>();
        // The star is no part of the picture's name: it is trimmed off and only turns the shadow
        // off.
        picture.Sprite = words[1] == "white" ? Sprite.Whole(Texture.White) : Stage.Pictures.Get(words[1].TrimEnd('*'), shadow: !words[1].EndsWith('*'));
        picture.Color = color;
        picture.SortingOrder = order;
    }

    /// <summary>
    /// The table writes a decimal point, which a machine set to a decimal comma would misread
    /// without the invariant culture.
    /// </summary>
    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
