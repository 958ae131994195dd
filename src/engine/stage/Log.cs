namespace TootleTown.Engine;

/// <summary>What the program says to its developers, one line each, on standard error.</summary>
public sealed class Log
{
    private Exception? _firstError;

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
        _firstError ??= error;
        Write($"error{(where == null ? "" : " in " + where)}: {(Strict ? error.Message : error)}");
    }

    internal void ThrowIfStrict()
    {
        if (_firstError is not { } error)
            return;
        _firstError = null;
        if (Strict)
            throw new StageException(error);
    }

    private void Write(string line)
    {
        Written?.Invoke(line);
        if (!Quiet)
            Console.Error.WriteLine(line);
    }
}
