using System.Buffers.Binary;

namespace Quorvel.Packing;

/// <summary>Makes an application for a Mac's double click out of a published folder.</summary>
public static class MacBundle
{
    private const uint Universal = 0xCAFEBABE;
    private const int Head = 8, Row = 20;

    // As Apple numbers them.
    private const uint ArmProcessor = 0x0100000C, IntelProcessor = 0x01000007;

    private const UnixFileMode Runs = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute
        | UnixFileMode.GroupRead | UnixFileMode.GroupExecute | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;

    public static void Make(string folder, string program, string system, string icon)
    {
        var bundle = Path.Combine(folder, "Quorvel.app");
        if (Directory.Exists(bundle)) Directory.Delete(bundle, true);
        var (code, rest) = (Path.Combine(bundle, "Contents", "MacOS"), Path.Combine(bundle, "Contents", "Resources"));
        foreach (var part in new[] { code, rest }) Directory.CreateDirectory(part);
        File.Move(Path.Combine(folder, program), Path.Combine(code, "Quorvel"));
        var processor = system.EndsWith("arm64", StringComparison.Ordinal) ? ArmProcessor : IntelProcessor;
        foreach (var library in Directory.GetFiles(folder, "*.dylib"))
        {
            File.WriteAllBytes(Path.Combine(code, Path.GetFileName(library)), Thin(File.ReadAllBytes(library), processor));
            File.Delete(library);
        }
        if (!OperatingSystem.IsWindows())
            foreach (var file in Directory.GetFiles(code)) File.SetUnixFileMode(file, Runs);
        foreach (var entry in Directory.GetFileSystemEntries(folder).Where(entry => entry != bundle))
            Directory.Move(entry, Path.Combine(rest, Path.GetFileName(entry)));
        IconFile.Write(icon, Path.Combine(rest, "Quorvel.icns"));
        File.WriteAllText(Path.Combine(bundle, "Contents", "Info.plist"), Description);
    }

    /// <summary>Libraries come for both kinds of Mac in one file, and a folder is for one.</summary>
    public static byte[] Thin(byte[] library, uint processor)
    {
        if (At(0) != Universal) return library;
        for (var row = Head; row < Head + At(4) * Row; row += Row)
            if (At(row) == processor) return library.AsSpan((int)At(row + 8), (int)At(row + 12)).ToArray();
        throw new InvalidDataException("A library is not made for this kind of Mac");

        uint At(int place) => BinaryPrimitives.ReadUInt32BigEndian(library.AsSpan(place));
    }

    // The window library asks for that system.
    private const string Description = """
        <?xml version="1.0" encoding="UTF-8"?>
        <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
        <plist version="1.0">
        <dict>
            <key>CFBundleName</key><string>Quorvel</string>
            <key>CFBundleIdentifier</key><string>quorvel.desktop</string>
            <key>CFBundleExecutable</key><string>Quorvel</string>
            <key>CFBundleIconFile</key><string>Quorvel</string>
            <key>CFBundlePackageType</key><string>APPL</string>
            <key>CFBundleInfoDictionaryVersion</key><string>6.0</string>
            <key>CFBundleShortVersionString</key><string>1.0</string>
            <key>CFBundleVersion</key><string>1</string>
            <key>LSMinimumSystemVersion</key><string>15.0</string>
            <key>LSApplicationCategoryType</key><string>public.app-category.arcade-games</string>
            <key>NSHighResolutionCapable</key><true/>
        </dict>
        </plist>

        """;
}
