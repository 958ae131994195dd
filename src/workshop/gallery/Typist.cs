namespace TootleTown.Workshop.Pages;

/// <summary>Types a text letter by letter, waits, and begins anew.</summary>
internal sealed class Typist : Component
{
    private const float LettersPerSecond = 18;
    private const float Rest = 1.5f;

    private float _time;

    protected override void OnFrame()
    {
        IText text = Object.Get<IText>()!;
        _time += Stage.Time.Delta;
        if (_time > text.Block.LetterCount / LettersPerSecond + Rest)
            _time = 0;
        text.VisibleCount = (int)(_time * LettersPerSecond);
    }
}
