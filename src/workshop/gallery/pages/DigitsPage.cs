/*
 * Counts up in a row for each EntityColor, and starts again after a pause. Build gives every
 * colour a stand and an endless action that feeds a running value to a callback. The callback has
 * Create compose a new number whenever the whole part changes, and destroys the one before.
 */
using Tesmer;
using Tesmer.Actions;

namespace TootleTown.Workshop.Pages;

/// <summary>Numbers put together from outlined digits: each colour counts up, faster and faster.</summary>
internal static class DigitsPage
{
    private const int End = 12500;

    public static void Build()
    {
        new StageObject("camera").Add<Camera>(camera => camera.Background = Color.Parse("#98a5c8"));
        EntityColor[] colors = Enum.GetValues<EntityColor>();
        for (int i = 0; i < colors.Length; i++)
        {
            EntityColor color = colors[i];
            var stand = new StageObject(color.ToString());
            stand.Transform.Position = new Vector3(0, 7.5f - i * 3, 0);
            stand.Transform.SetScale(2);
            int shown = 0;
            StageObject? number = null;
            // The third argument grows by 700 with each colour, from 1500 to 2200 to 2900, so the
            // rows run differently.
            BaseController<float> count = SpeedAdapterFloatController.Create(1, 40, 1500 + i * 700, End, fixEnd: true);
            stand.PlayAction(Repeat.Create(Sequence.Create(
                CallFuncFloat.Create(count, value =>
                {
                    // Values such as 41.2 and 41.9 look the same, so the digits are composed again
                    // only for a new whole number.
                    if ((int)value == shown)
                        return;
                    shown = (int)value;
                    // The callback owns the number on show. Without this the old digits would stay
                    // beneath the new ones; the first time there is none yet.
                    number?.DestroyNow();
                    number = Create(stand.Transform, shown, color);
                }),
                Delay.Create(1))));
        }
    }

    private static StageObject Create(Transform parent, int number, EntityColor color)
    {
        EffectFactory factory = EffectFactory.Instance;
        return AtlasSpriteCompositor.CreateDigitOutlineSprite(
            parent, number, factory.DigitOutlineSprite, factory.DigitAtlas, factory.OutlineAtlas, factory.GetDigitColor(color), factory.GetOutlineColor(color));
    }
}
