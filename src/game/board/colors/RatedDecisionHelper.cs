namespace Tesmer;

/// <summary>A deck of choices: each is in it as often as its rate says. Once through, it is shuffled again.</summary>
public sealed class RatedDecisionHelper
{
    private readonly Stack<int> _preferredChoices = new();
    private int _nextIndex;

    public RatedDecisionHelper(int[] rates)
    {
        Choices = [.. Enumerable.Range(0, rates.Length).SelectMany(choice => Enumerable.Repeat(choice, Math.Max(rates[choice], 0)))];
        Choices.Swap();
    }

    /// <summary>The cards in their order. Who wants another one for the first time through changes it here.</summary>
    public int[] Choices { get; }

    /// <summary>Lays a choice on top of the deck.</summary>
    public void Push(int choice) => _preferredChoices.Push(choice);

    /// <exception cref="InvalidOperationException">There is no choice at all.</exception>
    public int Select()
    {
        if (_preferredChoices.TryPop(out int preferred))
            return preferred;
        if (Choices.Length == 0)
            throw new InvalidOperationException("there is nothing to choose from");
        int choice = Choices[_nextIndex++];
        if (_nextIndex < Choices.Length)
            return choice;
        _nextIndex = 0;
        Choices.Swap();
        return choice;
    }
}
