using Tesmer;

namespace Calvenor.Backend;

/// <summary>Signs players in at the service for texts and gifts, and lets it do what it has functions for. Each question is answered once.</summary>
public interface IBackendService
{
    /// <param name="platformUniqueDefine">Who the player is where they have signed in already.</param>
    /// <param name="createUser">Makes a player of somebody whom nobody knows there.</param>
    void LoginWithPlatformOS(string platformUniqueDefine, bool createUser, Callback<BackendLoginResult>? onSuccess, Callback<BackendError>? onFailure);

    /// <summary>The same as a task. It never fails: whoever can't sign in is none.</summary>
    Task<BackendLoginResult?> LoginWithPlatformOSAsync(string platformUniqueDefine, bool createUser);

    /// <summary>Lets the service do something, of which only has to be known whether it was done.</summary>
    /// <param name="logToStream">The service notes the call among the player's events.</param>
    void ExecuteAPIMethod(string apiName, string? apiParameters, bool logToStream, Callback? onSuccess, Callback<BackendError>? onFailure);

    /// <summary>Lets the service do something, and answers a member of its result.</summary>
    /// <inheritdoc cref="ExecuteAPIMethod(string, string, bool, Callback, Callback{BackendError})"/>
    void ExecuteAPIMethod<T>(
        string apiName, string? apiParameters, bool logToStream, string responseParam, Callback<T>? onSuccess, Callback<BackendError>? onFailure);

    /// <summary>Lets the service do something that has one result, and answers it.</summary>
    /// <inheritdoc cref="ExecuteAPIMethod(string, string, bool, Callback, Callback{BackendError})"/>
    void ExecuteAPIMethod<T>(string apiName, string? apiParameters, bool logToStream, Callback<T>? onSuccess, Callback<BackendError>? onFailure);
}
