namespace Tesmer;

/// <summary>Something on the road that stops vehicles on its cell or sends them another way.</summary>
public interface IMoveBlocker
{
    /// <summary>Whether a drive that stops here ends here; else the blocker sends the vehicle on at once.</summary>
    bool IsForceStop { get; }

    /// <summary>Whether a car that stops here can't match here.</summary>
    bool IsDisableMatching { get; }

    /// <summary>Whether this vehicle has to stop here, as it comes.</summary>
    bool IsBlock(Vehicle vehicle);

    /// <summary>The same for a car that hasn't been sent yet; none stands for an ordinary one.</summary>
    bool IsBlock(SpecialCarType specialCarType, Direction direction);

    /// <summary>Does to a vehicle that stopped here what it does, then calls back, once.</summary>
    void OnVehicleEntered(Vehicle vehicle, Callback callback);

    /// <summary>Where a vehicle that stopped here drives on from, and which way; none when it doesn't.</summary>
    BaseCell? GetNextStartCell(ref Direction direction);
}
