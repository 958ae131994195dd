namespace Tesmer;

public sealed partial class EntityFactory
{
    /// <summary>The launch pad. Its arrow points right until it is told otherwise.</summary>
    public Template Deployer { get; } = new("Deployer", static root => AddArrow(root, "board/deployer-pad", "board/deployer-arrow"));

    /// <summary>A square of a flower bed. The bed itself is drawn as a whole.</summary>
    public Template Block { get; } = new("Block", static _ => { });

    public Template ColorChanger { get; } = new("ColorChanger", static root => AddPicture(root, "Picture", default, 0));

    public Template Redirecter { get; } = new("Redirecter", static root => AddArrow(root, "fixtures/redirecter", "fixtures/redirecter-arrow"));

    public Template RotateRedirecter { get; } = new("RotateRedirecter",
        static root => AddArrow(root, "fixtures/redirecter-rotating", "fixtures/redirecter-rotating-arrow"));

    public Template Tunnel { get; } = new("Tunnel", static root =>
    {
        AddPicture(root, "Ground", default, 0);
        AddPicture(root, "Roof", default, 0);
        AddPicture(root, "Light", default, 0);
    });

    public Template Bollard { get; } = new("Bollard", static root =>
    {
        // Where the post goes into the ground.
        var hole = new Vector3(0, -0.27f, 0);
        root.Add<SortingGroup>();
        AddPicture(root, "Base", default, 0, "fixtures/bollard-base");
        var post = new StageObject("Post", root.Transform);
        post.Transform.LocalPosition = hole;
        AddPicture(post, "Picture", -hole, 1, "fixtures/bollard-post");
        AddPicture(root, "Low", default, 1, "fixtures/bollard-post-down").SetActive(false);
        root.Add<Animator>(static animator => animator.Clips = MotionFile.Load("motion/clips/bollard.curves").Clips);
    });

    public Sprite GetColorChanger(EntityColor color) => Stage.Pictures.Get(Colored("fixtures/colour-changer", color));

    /// <summary>The name of a coloured picture; without a colour, of the one that fits all.</summary>
    private static string Colored(string name, EntityColor color, string none = "") =>
        color == EntityColor.None ? name + none : $"{name}-{color.ToPicture()}";

    private static void AddArrow(StageObject root, string pad, string arrow)
    {
        root.Add<SortingGroup>();
        AddPicture(root, "Pad", default, 0, pad);
        AddPicture(root, "Arrow", default, 1, arrow);
    }
}
