namespace Tesmer;

/// <summary>The people of the town.</summary>
public enum CharacterType
{
    Non = -1,

    /// <summary>Molly, the police officer.</summary>
    policer = 0,

    /// <summary>Theo, the nurse.</summary>
    nurse = 1,

    /// <summary>Ruby, the mechanic.</summary>
    mechanic = 2,

    /// <summary>Bruno, the fire fighter.</summary>
    fireman = 3,

    /// <summary>Madame Jam, who wants the roads to be full.</summary>
    maleficent = 4,

    /// <summary>Captain Otto, the pilot.</summary>
    pilot = 5,

    /// <summary>How many there are.</summary>
    limit = 6,
}
