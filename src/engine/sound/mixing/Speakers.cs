using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using TootleTown.Engine.Synthesis;
using static SDL.SDL3;

namespace TootleTown.Engine;

/// <summary>The sound device. It asks the mixer for more, whenever it needs some, on a thread of its own.</summary>
/// <remarks>When the device goes, the system's next one takes over; until there is one, the sound goes on unheard.</remarks>
internal sealed unsafe class Speakers
{
    /// <summary>Samples that the device takes at once: a fiftieth of a second. With half of it, sound crackles on a busy machine.</summary>
    private const int Portion = 1024;

    private readonly Mixer _mixer;
    private readonly float[] _portion = new float[2 * Portion];
    private readonly GCHandle _self;
    private SDL_AudioStream* _stream;

    private Speakers(Mixer mixer)
    {
        _mixer = mixer;
        _self = GCHandle.Alloc(this);
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Recording.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Feed, GCHandle.ToIntPtr(_self));
    }

    /// <summary>Whether the system has any device at all.</summary>
    public bool Connected
    {
        get
        {
            using SDLArray<SDL_AudioDeviceID>? devices = SDL_GetAudioPlaybackDevices();
            return devices is { Count: > 0 };
        }
    }

    /// <summary>Opens the device, which rests at first. That takes as long as the system's sound service likes.</summary>
    /// <returns>None when there is no device.</returns>
    public static Speakers? Open(Mixer mixer)
    {
        if (!Pulse.KeepOutput())
            return null;
        Alsa.Hush();
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{Portion}");
        // Each call counts, and Forget takes back only one.
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var speakers = new Speakers(mixer);
        if (speakers._stream != null)
            return speakers;
        speakers.Close();
        return null;
    }

    /// <summary>Leaves the system's sound service; the next call of <see cref="Open"/> looks which one there is.</summary>
    public static void Forget() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

    /// <summary>Fades out and halts the device, or goes on.</summary>
    public void Rest(bool resting)
    {
        _mixer.Resting = resting;
        for (int wait = 0; resting && wait < 10 && !_mixer.Quiet; wait++)
            SDL_Delay(5);
        if (resting)
            SDL_PauseAudioStreamDevice(_stream);
        else
            SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Close()
    {
        if (_stream != null)
        {
            Rest(true);
            SDL_DestroyAudioStream(_stream);
            _stream = null;
        }
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint self, SDL_AudioStream* stream, int needed, int total)
    {
        var speakers = (Speakers)GCHandle.FromIntPtr(self).Target!;
        for (int left = needed / sizeof(float); left > 0; left -= 2 * Portion)
        {
            Span<float> portion = speakers._portion.AsSpan(0, Math.Min(left, 2 * Portion));
            speakers._mixer.Mix(portion);
            fixed (float* samples = portion)
                SDL_PutAudioStreamData(stream, (nint)samples, portion.Length * sizeof(float));
        }
    }
}
