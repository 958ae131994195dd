using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace TootleTown.Engine;

/// <summary>PulseAudio, the sound service of many Linux desktops. SDL crashes in it when it has no output, and when the last one goes.</summary>
internal static unsafe partial class Pulse
{
    private const string Library = "libpulse.so.0";
    private const int NoAutoSpawn = 1;
    private const int Ready = 4;
    private const int Running = 0;

    /// <summary>A part of the service that lets it have a silent output whenever there is no other. Nearly every system loads it from the beginning.</summary>
    private const string Keeper = "module-always-sink";

    /// <summary>Sees to it that the service always has an output.</summary>
    /// <returns>False when it runs and has none all the same.</returns>
    public static bool KeepOutput()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out nint library))
            return true;
        NativeLibrary.Free(library);
        nint loop = pa_mainloop_new();
        nint context = pa_context_new(pa_mainloop_get_api(loop), "TootleTown");
        bool hasOutput = !Connect(loop, context) || KeepOutput(loop, context);
        pa_context_disconnect(context);
        pa_context_unref(context);
        pa_mainloop_free(loop);
        return hasOutput;
    }

    private static bool Connect(nint loop, nint context)
    {
        if (pa_context_connect(context, null, NoAutoSpawn, 0) < 0)
            return false;
        while (pa_context_get_state(context) < Ready)
            if (pa_mainloop_iterate(loop, 1, null) < 0)
                return false;
        return pa_context_get_state(context) == Ready;
    }

    private static bool KeepOutput(nint loop, nint context)
    {
        bool isKept = false, hasOutput = true;
        WaitFor(pa_context_get_module_info_list(context, &HearModule, &isKept), loop);
        if (!isKept)
            WaitFor(pa_context_load_module(context, Keeper, null, 0, 0), loop);
        WaitFor(pa_context_get_server_info(context, &HearServer, &hasOutput), loop);
        return hasOutput;
    }

    /// <param name="question">None when the service has just gone.</param>
    private static void WaitFor(nint question, nint loop)
    {
        if (question == 0)
            return;
        while (pa_operation_get_state(question) == Running && pa_mainloop_iterate(loop, 1, null) >= 0)
        {
        }
        pa_operation_unref(question);
    }

    /// <param name="module">None after the last one.</param>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void HearModule(nint context, ModuleInfo* module, int end, bool* isKept) =>
        *isKept |= module != null && Marshal.PtrToStringUTF8(module->Name) == Keeper;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void HearServer(nint context, ServerInfo* info, bool* hasOutput) =>
        *hasOutput = info == null || info->DefaultSink != 0 && info->DefaultSource != 0;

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
    private static partial nint pa_context_get_server_info(nint context, delegate* unmanaged[Cdecl]<nint, ServerInfo*, bool*, void> hear, bool* hasOutput);

    [LibraryImport(Library)]
    private static partial nint pa_context_get_module_info_list(nint context, delegate* unmanaged[Cdecl]<nint, ModuleInfo*, int, bool*, void> hear, bool* isKept);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_context_load_module(nint context, string name, string? argument, nint hear, nint data);

    [LibraryImport(Library)]
    private static partial void pa_context_disconnect(nint context);

    [LibraryImport(Library)]
    private static partial void pa_context_unref(nint context);

    [LibraryImport(Library)]
    private static partial int pa_operation_get_state(nint operation);

    [LibraryImport(Library)]
    private static partial void pa_operation_unref(nint operation);
#pragma warning restore IDE1006

    /// <summary>The beginning of what the service tells of one of its parts.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct ModuleInfo
    {
        private readonly uint _index;
        public readonly nint Name;
    }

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
