/*
 * Sets out samples of the motion components, some on a canvas, and a site and two pins in the
 * world. The methods that add them share nothing but the canvas. Where a motion has two
 * directions, the click handler keeps a captured flag that says which one comes next. The pins
 * move by endless routines, while clicks work the tips, the visitor and the site and replay the
 * cars.
 */
using Brenvik;
using Tesmer;

namespace TootleTown.Workshop.Pages;

/// <summary>How parts of screens come and go. Touch a present to see its tip, and the buttons for the rest.</summary>
internal static class MovementsPage
{
    private static readonly string[] _cars = ["red", "blue", "green", "yellow", "purple"];
    private static readonly ViewRewardLocation[] _sides = [ViewRewardLocation.Left, ViewRewardLocation.Center, ViewRewardLocation.Right];

    public static void Build()
    {
        GameStart.Load();
        Transform canvas = Easel.Canvas("#a2e06e");
        AddSite(canvas);
        AddVisitor(canvas);
        AddCars(canvas);
        AddAvatars(canvas);
        // Index 0 puts a tip at x -390 with Left, 1 at 0 with Center and 2 at 390 with Right.
        for (int i = 0; i < _sides.Length; i++)
            AddTip(canvas, (i - 1) * 390, _sides[i]);
    }

    /// <summary>Pictures of players: one hops on a screen, two stand on a map, where one hops and the other falls down now and then.</summary>
    private static void AddAvatars(Transform canvas)
    {
        var place = new StageObject("avatar", canvas);
        place.Rect.AnchoredPosition = new Vector2(-390, 760);
        Easel.Image(place.Transform, "characters/avatar-police-officer", 0, 0, 150, 150).Object.Add<AvatarAnimation>();

        // AddPin has already put the picture under the pin, so Children[0] exists here. The
        // picture is the target, not the pin itself.
        AnimationAvatar hopping = AddPin("pin-blue", 0).Add<AnimationAvatar>(added => added.Target = added.Transform.Children[0]);
        DropItemOnMap falling = AddPin("pin-gold", 3.9f).Add<DropItemOnMap>(added => added.DropTarget = added.Transform.Children[0]);
        hopping.StartRoutine(Repeat(hopping.MoveUp, 0.7f));
        falling.StartRoutine(Repeat(falling.DropItem, 2));

        static StageObject AddPin(string picture, float x)
        {
            var pin = new StageObject(picture);
            // Created without a parent and placed in the world, unlike the avatar picture on the
            // canvas.
            pin.Transform.Position = new Vector3(x, 6.6f, 0);
            new StageObject("picture", pin.Transform).Add<SpriteRenderer>(shown => shown.Sprite = Stage.Pictures.Get($"map/{picture}"));
            return pin;
        }

        // Waits before each act, so the first hop comes after 0.7 seconds and the first fall after
        // 2. It has no end of its own.
        static IEnumerator<Wait?> Repeat(Action act, float seconds)
        {
            while (true)
            {
                yield return Wait.Seconds(seconds);
                act();
            }
        }
    }

    /// <summary>A present whose tip opens to the side where there is room.</summary>
    private static void AddTip(Transform canvas, float x, ViewRewardLocation location)
    {
        Image present = Easel.Image(canvas, "meta/gift-box-red", x, 560, 200, 200);
        present.TakesPointer = true;
        var root = new StageObject("tip", present.Transform);
        root.Rect.Size = Vector2.Zero;
        Image bubble = Easel.Image(root.Transform, "ui/tip-bubble", 0, 190, 560, 190);
        Image arrow = Easel.Image(bubble.Transform, "ui/tip-bubble-arrow-down", 0, -92);
        for (int i = 0; i < 3; i++)
            Easel.Image(bubble.Transform, new[] { "ui/icon-coin", "ui/icon-life", "ui/icon-rainbow-bus" }[i], (i - 1) * 170, 4, 130, 130);
        var flip = present.Object.Add<FlipHorizontalUI>(added => (added.AnchorFlip, added.AnchorArrow, added.DeltaPosPivot) = (bubble.Rect, arrow.Rect, 100));
        // Comes after the bubble and the arrow have been handed over, as these are what it turns.
        flip.OnFLip(location);
        var tip = present.Object.Add<PunchScaleAnimation>(added => added.Target = bubble.Object);
        present.Object.Add<CommonButton>().Clicked += () => tip.OnScaleUp();
    }

    /// <summary>Cars that grow out of nothing one after another.</summary>
    private static void AddCars(Transform canvas)
    {
        var row = new StageObject("cars", canvas);
        row.Add<ScaleAnimation>(animation =>
        {
            animation.Delay = 0.1f;
            // The middle car, i = 2, stands at x 0 and the outer ones at -340 and 340; with
            // another number of cars the 2 must change to keep the row centred.
            for (int i = 0; i < _cars.Length; i++)
                animation.Add(new ScaleData(Easel.Image(row.Transform, $"board/car-{_cars[i]}-down", (i - 2) * 170, 250, 160, 160).Transform) { Punch = new PunchData() });
        });
        Easel.Button(canvas, "again", 0, 100, () =>
        {
            // Nothing is called on the animation itself: the replay relies on the row being
            // switched off and on again.
            row.SetActive(false);
            row.SetActive(true);
        });
    }

    /// <summary>Somebody who looks in from the side.</summary>
    private static void AddVisitor(Transform canvas)
    {
        Image visitor = Easel.Image(canvas, "characters/mechanic-happy", 0, 0, 420, 540);
        var motion = visitor.Object.Add<TranslateMotionObject>(added => (added.Start, added.End) = (new Vector2(800, -640), new Vector2(330, -640)));
        // Starts false, so the first click moves the visitor in, to the End at x 330.
        bool isIn = false;
        Easel.Button(canvas, "come and go", -300, -60, () =>
        {
            isIn = !isIn;
            if (isIn)
                motion.MoveIn();
            else
                motion.MoveOut();
        }, "blue", "#1b2f86", 420);
    }

    /// <summary>A construction site that wakes and goes back to sleep by clips.</summary>
    private static void AddSite(Transform canvas)
    {
        Animator site = ClipToys.Build("toggle", new StageObject("site").Transform);
        site.Transform.Position = new Vector3(-2.2f, -6.2f, 0);
        PlayAnimator animator = site.Object.Add<PlayAnimator>(static added => (added.AnimationOpenName, added.AnimationCloseName) = ("On", "Off"));
        // Lives on in the click handler, so the first click opens the site and each later one does
        // the reverse of the last.
        bool isOpen = false;
        Easel.Button(canvas, "open and close", 220, -60, () =>
        {
            isOpen = !isOpen;
            if (isOpen)
                animator.OnOpen();
            else
                animator.OnClose();
        }, "purple", "#3e1483", 520);
    }
}
