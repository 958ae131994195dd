namespace Calvenor.Remote;

/// <summary>What a service answers: either a result or why there is none.</summary>
public sealed record RemoteResponse<T1, T2>(T1? Result, T2? Error = null) where T1 : class where T2 : class;
