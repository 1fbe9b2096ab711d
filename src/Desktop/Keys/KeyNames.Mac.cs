using System.Runtime.InteropServices;

namespace Quorvel.Desktop;

public static unsafe partial class KeyNames
{
    private const string Frameworks = "/System/Library/Frameworks/", Carbon = Frameworks + "Carbon.framework/Carbon";
    private const string Foundation = Frameworks + "CoreFoundation.framework/CoreFoundation", Services = Frameworks + "CoreServices.framework/CoreServices";

    /// <summary>The American keys as a Mac counts them.</summary>
    private const string MacKeys = "ASDFHGZXCV BQWERYT123465=97-80]OU[IP LJ'K;\\,/NM.  `";

    private const uint WithCommand = 1, WithoutAccents = 1;

    private static uint WrittenOnMac(char place)
    {
        var keyboard = CurrentLayout();
        if (keyboard == 0) return 0;
        var data = PropertyOf(keyboard, *(nint*)NativeLibrary.GetExport(NativeLibrary.Load(Carbon), "kTISPropertyUnicodeKeyLayoutData"));
        var (accent, length, letter) = (0u, (nuint)0, '\0');
        // As with Command held: Greek and Russian keyboards have Latin letters then.
        var isKnown = data != 0 && Translate(BytesOf(data), (ushort)MacKeys.IndexOf(place), 0, WithCommand, KindOfKeyboard(),
            WithoutAccents, &accent, 1, &length, (ushort*)&letter) == 0;
        Release(keyboard);
        return isKnown && length == 1 ? letter : 0u;
    }

    [LibraryImport(Carbon, EntryPoint = "TISCopyCurrentKeyboardLayoutInputSource")]
    private static partial nint CurrentLayout();

    [LibraryImport(Carbon, EntryPoint = "TISGetInputSourceProperty")]
    private static partial nint PropertyOf(nint keyboard, nint name);

    [LibraryImport(Carbon, EntryPoint = "LMGetKbdType")]
    private static partial byte KindOfKeyboard();

    [LibraryImport(Services, EntryPoint = "UCKeyTranslate")]
    private static partial int Translate(nint layout, ushort key, ushort action, uint modifiers, uint keyboard, uint options, uint* accent, nuint room,
        nuint* length, ushort* letters);

    [LibraryImport(Foundation, EntryPoint = "CFDataGetBytePtr")]
    private static partial nint BytesOf(nint data);

    [LibraryImport(Foundation, EntryPoint = "CFRelease")]
    private static partial void Release(nint thing);
}
