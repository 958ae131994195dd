namespace Tesmer;

/// <summary>
/// A present, a chest or a piggy bank on a canvas; its object stands at its foot. What it has done is told to everybody, except that it
/// waits.
/// </summary>
public sealed class AnimationDB : Component
{
    private const float LightHeight = 176;
    private const float LidHeight = 230;

    /// <summary>Presents are narrower than the chests for which the light was made.</summary>
    private const float PresentLight = 0.6f;

    private Animator _animator = null!;

    public AnimationState State { get; private set; }

    /// <param name="picture">The whole thing: "meta/gift-box-red", "meta/chest-star".</param>
    public static AnimationDB Create(Transform parent, string picture)
    {
        var root = new StageObject(picture, parent);
        Transform gift = new StageObject("Gift", root.Transform).Transform;
        bool isChest = Stage.Pictures.Exists($"{picture}-box");
        StageObject light = AddPart(gift, "Light", "meta/chest-light", LightHeight);
        light.Transform.SetScale(isChest ? 1 : PresentLight);
        light.SetActive(false);
        if (isChest)
        {
            AddPart(gift, "Contents", "meta/chest-contents", 0);
            AddPart(gift, "Lid", $"{picture}-lid", LidHeight);
            AddPart(gift, "Box", $"{picture}-box", 0);
        }
        else if (Stage.Pictures.Exists($"{picture}-open"))
        {
            AddPart(gift, "Box", $"{picture}-open", 0);
            AddPart(gift, "Lid", $"{picture}-lid", LidHeight);
        }
        else
        {
            AddPart(gift, "Box", picture, 0);
        }
        AnimationDB created = root.Add<AnimationDB>();
        created._animator = root.Add<Animator>(animator => animator.Clips = MotionFile.Load("motion/clips/gift.curves").Clips);
        return created;
    }

    /// <param name="onCompleted">Called when it is done; for a state without end, when it has begun.</param>
    public void OnPlay(AnimationState state, Callback? onCompleted = null)
    {
        State = state;
        _animator.Play(state.ToString(), completed: () =>
        {
            onCompleted?.Invoke();
            OnComplete(state);
        });
    }

    private void OnComplete(AnimationState state)
    {
        if (state is AnimationState.Non or AnimationState.wait)
            return;
        Messenger.Broadcast(EventID.EndAnimationDB, state);
        if (state == AnimationState.drop && State == state)
            OnPlay(AnimationState.wait);
    }

    /// <summary>Adds a part whose picture has its pivot at the foot of the whole.</summary>
    /// <param name="height">The point about which it turns and grows, above the foot.</param>
    private static StageObject AddPart(Transform gift, string name, string picture, float height)
    {
        var joint = new StageObject(name, gift);
        joint.Transform.LocalPosition = new Vector3(0, height, 0);
        Image image = new StageObject("Picture", joint.Transform).Add<Image>();
        (image.Sprite, image.TakesPointer, image.CrossesWindow) = (Stage.Pictures.Get(picture), false, true);
        image.SetNativeSize();
        var corner = new Vector2(image.Sprite.Area.Left, image.Sprite.Area.Bottom);
        image.Rect.AnchoredPosition = image.Sprite.Inside.Center - corner - image.Sprite.Pivot - new Vector2(0, height);
        return joint;
    }
}
