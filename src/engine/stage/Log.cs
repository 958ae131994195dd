using System.Reflection;

namespace TootleTown.Engine;

/// <summary>What the program says to its developers, one line each, on standard error.</summary>
public sealed class Log
{
    private Exception? _firstError;

    /// <summary>What keeps the program from going on: its window says so and closes. None as a rule.</summary>
    internal Exception? Failure { get; private set; }

    /// <summary>Hears every line, before it is written.</summary>
    public event Action<string>? Written;

    /// <summary>Throws the first error of a frame at its end, instead of going on: for tests.</summary>
    public bool Strict { get; set; }

    /// <summary>Tells only those who hear <see cref="Written"/>.</summary>
    public bool Quiet { get; set; }

    public void Info(string message) => Write(message);

    public void Warn(string message) => Write("warning: " + message);

    public void Error(string message) => Error(new InvalidOperationException(message));

    public void Error(Exception error, string? where = null)
    {
        // What goes wrong while something is made comes wrapped: the reason is what helps.
        while (error is TargetInvocationException or TypeInitializationException && error.InnerException is { } reason)
            error = reason;
        _firstError ??= error;
        if (IsOfProgram(error))
            Failure ??= error;
        Write($"error{(where == null ? "" : " in " + where)}: {(Strict ? error.Message : error)}");
    }

    /// <summary>An error after which nothing can be played any more.</summary>
    internal void Fail(Exception error, string? where = null)
    {
        Failure ??= error;
        Error(error, where);
    }

    internal void ThrowIfStrict()
    {
        if (_firstError is not { } error)
            return;
        _firstError = null;
        if (Strict)
            throw new StageException(error);
    }

    /// <summary>Whether a part of the program itself is missing or broken. Parts are looked for only when they are needed.</summary>
    private static bool IsOfProgram(Exception error) => error.GetBaseException() switch
    {
        BadImageFormatException or DllNotFoundException or FileLoadException => true,
        FileNotFoundException missing => missing.FileName?.Contains(", Version=") == true,
        _ => false,
    };

    private void Write(string line)
    {
        Written?.Invoke(line);
        if (!Quiet)
            Console.Error.WriteLine(line);
    }
}
