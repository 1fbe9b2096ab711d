using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>Makes the game heard. On a machine without a sound device it says so once, and the game is silent.</summary>
public sealed unsafe class RaylibSoundDevice : IDisposable
{
    // The sound thread calls back without saying for whom.
    private static Mixer? _mixer;

    private readonly AudioStream _stream;

    public RaylibSoundDevice()
    {
        HushTheDriver();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warn("There is no sound device: the game is silent");
            return;
        }
        _mixer = Engine.Sound.Open();
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        World.Paused += Engine.Sound.Hush;
    }

    public void Dispose()
    {
        if (_mixer == null) return;
        World.Paused -= Engine.Sound.Hush;
        Raylib.UnloadAudioStream(_stream);
        Engine.Sound.Close();
        _mixer = null;
        Raylib.CloseAudioDevice();
    }

    // Without a sound card the Linux driver fills the console; one line of our own is enough.
    private static void HushTheDriver()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var driver)) return;
        if (NativeLibrary.TryGetExport(driver, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* samples, uint pairs) => _mixer?.Fill(new Span<float>(samples, (int)pairs * 2));
}
