namespace Tesmer.SavedGame;

/// <summary>Makes one value out of this machine's and that of a copy elsewhere, when both have one.</summary>
/// <param name="localLatest">Whether this machine saw the latest change of the record.</param>
public delegate T Merge<T>(T local, T other, bool localLatest);
