using Calvenor.NetworkManager;
using Google.Protobuf;

namespace Tesmer.Server;

/// <summary>
/// One message to one of our servers: make a new one of the right class for each, and <see cref="Send"/>. Callbacks may still be added in the
/// same frame. Nobody has to wait, and what doesn't arrive goes with the next message of its class.
/// </summary>
public abstract class BaseAPIHandler
{
    /// <summary>Seconds.</summary>
    private const float DefaultTimeout = 3;

    internal Callback<BaseResponsePack>? OnSuccess { get; private set; }

    internal Callback<int, string>? OnFailure { get; private set; }

    internal Callback<WebAnswer>? OnHttpRequestCallback { get; private set; }

    internal Callback? OnHttpRequestTimeout { get; private set; }

    internal float Timeout { get; private set; } = DefaultTimeout;

    public BaseAPIHandler Send(IMessage message)
    {
        NetworkManager.Dispatch(this, message);
        return this;
    }

    /// <summary>The server did what it was asked.</summary>
    public BaseAPIHandler AddOnRequestSuccess(Callback<BaseResponsePack> callback)
    {
        OnSuccess = Add(OnSuccess, callback);
        return this;
    }

    /// <summary>The server refused, with a code and a reason.</summary>
    public BaseAPIHandler AddOnRequestFailure(Callback<int, string> callback)
    {
        OnFailure = Add(OnFailure, callback);
        return this;
    }

    public BaseAPIHandler AddOnHttpRequestTimeout(Callback callback)
    {
        OnHttpRequestTimeout = Add(OnHttpRequestTimeout, callback);
        return this;
    }

    /// <summary>Hears first, and whatever happened.</summary>
    public BaseAPIHandler AddOnHttpRequestCallBack(Callback<WebAnswer> callback)
    {
        OnHttpRequestCallback = Add(OnHttpRequestCallback, callback);
        return this;
    }

    public BaseAPIHandler SetTimeout(float seconds)
    {
        Timeout = seconds;
        return this;
    }

    /// <summary>Nobody hears the same twice.</summary>
    private static T Add<T>(T? callbacks, T callback) where T : Delegate =>
        callbacks?.GetInvocationList().Any(known => known.Method == callback.Method) == true ? callbacks : (T)Delegate.Combine(callbacks, callback);
}
