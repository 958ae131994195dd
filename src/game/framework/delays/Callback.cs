namespace Tesmer;

/// <summary>Something to call. Two are equal when they call the same method on the same object: that is how listeners are removed.</summary>
public delegate void Callback();

/// <inheritdoc cref="Callback"/>
public delegate void Callback<T>(T value);

/// <inheritdoc cref="Callback"/>
public delegate void Callback<T1, T2>(T1 first, T2 second);

/// <inheritdoc cref="Callback"/>
public delegate void Callback<T1, T2, T3>(T1 first, T2 second, T3 third);
