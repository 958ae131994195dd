namespace Tesmer;

/// <summary>Marks an object of a template that belongs to the choice of a language. It has nothing to do or to hold.</summary>
public sealed class SwicthLanguage : Component;
