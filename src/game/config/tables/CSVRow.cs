namespace Tesmer;

/// <summary>A row that knows where it stands, to tell what is wrong with it.</summary>
/// <param name="place">The file and the line.</param>
internal sealed class CSVRow(string place) : Dictionary<string, object>
{
    public override string ToString() => place;
}
