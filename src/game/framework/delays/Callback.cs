namespace Tesmer;

/// <summary>Something to call. Two are equal when they call the same method on the same object: that is how listeners are removed.</summary>
public delegate void Callback();

/// <inheritdoc cref="Callback"/>
public delegate void Callback<in T>(T value);

/// <inheritdoc cref="Callback"/>
public delegate void Callback<in T1, in T2>(T1 first, T2 second);

/// <inheritdoc cref="Callback"/>
public delegate void Callback<in T1, in T2, in T3>(T1 first, T2 second, T3 third);
