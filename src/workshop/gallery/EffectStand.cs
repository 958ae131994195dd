/*
 * Shows one effect of the catalogue in a cell and renews it every 2.4 seconds. Build sets up the
 * stand, then repeats an action that destroys the last copy, creates a fresh one from the template
 * and hands it to Use. Use looks the name up in _uses, where the picture effects have their
 * treatment, or else carries a moving particle effect across the cell. An effect that fits neither
 * is left as created.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Pages;

/// <summary>Plays one effect of the catalogue again and again over a cell, the way a level uses it: carried along, drained, counted up.</summary>
internal static class EffectStand
{
    private const float Round = 2.4f;
    private const float Drive = 0.6f;
    private const float PictureTime = 0.1f;

    /// <summary>What becomes of the effects that are pictures: the code of a level changes them.</summary>
    private static readonly Dictionary<string, Action<StageObject>> _uses = new()
    {
        ["FilledSprite"] = Drain,
        ["Digit"] = Count,
        ["SnowHighlight"] = snow => ShowAll(snow, EffectFactory.Instance.SnowSprites),
        ["Locker2Spread"] = tape => ShowAll(tape, EffectFactory.Instance.Locker2Spreads),
        ["ColorBombSpread"] = paint =>
        {
            // Asking for the factory inside the lambda puts that off until the effect is shown.
            // The start pictures for one direction and the common end pictures run as a single
            // animation.
            paint.Get<SpriteRenderer>()!.Color = EffectFactory.Instance.GetDigitColor(EntityColor.Blue);
            ShowAll(paint, [.. EffectFactory.Instance.GetColorBombSpreadStartSprites(Direction.Right), .. EffectFactory.Instance.ColorBombSpreadEndSprites]);
        },
    };

    public static void Build(Template template, Vector3 place, Transform parent)
    {
        var stand = new StageObject(template.Name, parent);
        stand.Transform.Position = place;
        var name = new StageObject("name", stand.Transform).Add<TextRenderer>();
        (name.Text, name.Size) = (template.Name, 28);
        name.Transform.LocalPosition = new Vector3(0, -2.1f, 0);
        var ground = new StageObject("ground", stand.Transform);
        // Only the ground shrinks, with the cell and the effect on it; the name hangs on the stand
        // and keeps its size.
        ground.Transform.SetScale(EffectPlayer.IsLarge(template.Name) ? 0.3f : 1);
        var cell = new StageObject("cell", ground.Transform).Add<SpriteRenderer>();
        (cell.Sprite, cell.SortingOrder) = (Stage.Pictures.Get("board/road-dark"), -10);

        // Captured by the action below, so it outlives a round and lets the next one destroy the
        // old copy. It is null in the first round.
        StageObject? shown = null;
        stand.PlayAction(Repeat.Create(Sequence.Create(
            CallFunc.Create(() =>
            {
                shown.OrNone()?.Destroy();
                shown = template.Create(ground.Transform);
                Use(template.Name, shown);
            }),
            Delay.Create(Round))));
    }

    private static void Use(string name, StageObject effect)
    {
        if (_uses.TryGetValue(name, out Action<StageObject>? use))
            use(effect);
        else if (effect.GetInChildren<ParticleSystem>() is { Effect: not null } particles && EffectPlayer.Moves(particles.Effect))
        {
            // The drive takes 0.6 seconds and then stops the particles, which leaves 1.8 seconds
            // of the round for those still in the air.
            effect.PlayAction(Sequence.Create(
                Move1D.CreateMoveLocalX(effect, LerpFloatController.Create(-1.5f, 1.5f, Drive)), () => effect.StopParticleSystem()));
            // From where it drives off: the way to there left a trail.
            particles.Play();
        }
    }

    /// <summary>A car that becomes another one: the old picture runs out from above.</summary>
    private static void Drain(StageObject subject)
    {
        var filled = subject.Get<FilledSprite>()!;
        Sprite car = EntityFactory.Instance.GetCars(EntityColor.Red).Sprite1;
        // The amount falls from 1 to 0 in 1.2 seconds, half a round, so the drained state stands
        // until the next copy.
        subject.PlayAction(CallFuncFloat.Create(
            LerpFloatController.Create(1, 0, Round / 2), amount => filled.Construct(car, car.GetHeight(), FillOriginType.Bottom, amount)));
    }

    private static void Count(StageObject digit)
    {
        EffectFactory factory = EffectFactory.Instance;
        // A created digit has no number yet: Construct gives it the 7 and its colours before it
        // rises from -1 to 1, slowing towards the top.
        digit.Get<DigitOutlineSprite>()!.Construct(
            7, factory.DigitAtlas, factory.GetDigitColor(EntityColor.Green), factory.OutlineAtlas, factory.GetOutlineColor(EntityColor.Green));
        digit.PlayAction(Move1D.CreateMoveLocalY(digit, LerpFloatController.Create(-1, 1, 0.8f, Easers.QuadOut)));
    }

    /// <summary>
    /// Each picture stands for 0.1 seconds, so ten take one second; more than 24 would be cut off
    /// by the next round.
    /// </summary>
    private static void ShowAll(StageObject subject, Sprite[] pictures) =>
        subject.PlayAction(ActionHelper.CreateSpriteAnimation(subject.Get<SpriteRenderer>()!, pictures, PictureTime));
}
