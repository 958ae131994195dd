using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>PulseAudio, the sound service of many Linux desktops. SDL crashes in it when it has nothing to play on.</summary>
internal static unsafe partial class Pulse
{
    private const string Library = "libpulse.so.0";
    private const int NoAutoSpawn = 1;
    private const int Ready = 4, Failed = 5;
    private const int Running = 0;

    private enum Answer
    {
        None,
        Output,
        NoOutput,
    }

    /// <summary>Whether the service runs and has no output at all, not even a silent one.</summary>
    public static bool IsMute
    {
        get
        {
            if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out nint library))
                return false;
            NativeLibrary.Free(library);
            nint loop = pa_mainloop_new();
            nint context = pa_context_new(pa_mainloop_get_api(loop), "TootleTown");
            var answer = Answer.None;
            if (pa_context_connect(context, null, NoAutoSpawn, 0) >= 0)
                answer = Ask(loop, context);
            pa_context_disconnect(context);
            pa_context_unref(context);
            pa_mainloop_free(loop);
            return answer == Answer.NoOutput;
        }
    }

    private static Answer Ask(nint loop, nint context)
    {
        while (pa_context_get_state(context) < Ready)
            if (pa_mainloop_iterate(loop, 1, null) < 0)
                return Answer.None;
        var answer = Answer.None;
        if (pa_context_get_state(context) >= Failed)
            return answer;
        nint question = pa_context_get_server_info(context, &Hear, &answer);
        while (pa_operation_get_state(question) == Running && pa_mainloop_iterate(loop, 1, null) >= 0)
        {
        }
        pa_operation_unref(question);
        return answer;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(nint context, ServerInfo* info, Answer* answer) =>
        *answer = info == null ? Answer.None : info->DefaultSink == 0 || info->DefaultSource == 0 ? Answer.NoOutput : Answer.Output;

    // The library's own names.
#pragma warning disable IDE1006
    [LibraryImport(Library)]
    private static partial nint pa_mainloop_new();

    [LibraryImport(Library)]
    private static partial nint pa_mainloop_get_api(nint loop);

    [LibraryImport(Library)]
    private static partial int pa_mainloop_iterate(nint loop, int block, int* result);

    [LibraryImport(Library)]
    private static partial void pa_mainloop_free(nint loop);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_context_new(nint api, string name);

    [LibraryImport(Library)]
    private static partial int pa_context_connect(nint context, byte* server, int flags, nint spawn);

    [LibraryImport(Library)]
    private static partial int pa_context_get_state(nint context);

    [LibraryImport(Library)]
    private static partial nint pa_context_get_server_info(nint context, delegate* unmanaged[Cdecl]<nint, ServerInfo*, Answer*, void> hear, Answer* answer);

    [LibraryImport(Library)]
    private static partial void pa_context_disconnect(nint context);

    [LibraryImport(Library)]
    private static partial void pa_context_unref(nint context);

    [LibraryImport(Library)]
    private static partial int pa_operation_get_state(nint operation);

    [LibraryImport(Library)]
    private static partial void pa_operation_unref(nint operation);
#pragma warning restore IDE1006

    /// <summary>The beginning of what the service tells of itself.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ServerInfo
    {
        private readonly nint _user, _host, _version, _name;
        private readonly int _format;
        private readonly uint _rate;
        private readonly byte _channels;
        public readonly nint DefaultSink, DefaultSource;
    }
}
