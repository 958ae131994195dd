namespace Tesmer;

/// <summary>The player's picture. The numbers are bits in the player's record.</summary>
public enum UserAvatarType
{
    PoliceGirl = 0,
    Mechanic = 1,
    Nurse = 2,
    Pilot = 3,
    PoliceBoy = 4,
    Pumpkin = 5,
    Turkey = 6,
    Dog = 7,
    RoadCone = 8,
    SantaClaus = 9,
    Bell = 10,
    Snowman = 11,
    XmasTree = 12,
    RedGift = 13,
    Witch = 14,
    Monster = 15,
    Dracula = 16,
    Mummy = 17,

    /// <summary>How many there are.</summary>
    Limit = 18,
}
