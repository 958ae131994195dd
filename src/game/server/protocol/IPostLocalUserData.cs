namespace Tesmer.Server;

/// <summary>Sends us what a player reports, together with their records.</summary>
public interface IPostLocalUserData
{
    /// <param name="jsonString">A <see cref="TrackUserData"/> as JSON.</param>
    void Post(string jsonString);

    void Post(TrackUserData userLocalData);
}
