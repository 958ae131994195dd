namespace TootleTown.Engine;

/// <summary>Something that was paid for.</summary>
/// <param name="Number">That of the purchase; no other has it.</param>
/// <param name="Product">Its id at the store.</param>
public sealed record Receipt(string Number, string Product);
