namespace Quorvel.Packing;

/// <summary>Makes a copy of the built content that is quicker handed on: what nobody can see or hear is left out.</summary>
public static class Program
{
    public static int Main(string[] arguments)
    {
        if (arguments is ["icon", var picture, var icon])
        {
            IconFile.Write(picture, icon);
            return 0;
        }
        if (arguments is ["bundle", var folder, var program, var system, var itsPicture])
        {
            MacBundle.Make(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)), program, system, itsPicture);
            return 0;
        }
        if (arguments is not [var from, var to])
        {
            Console.Error.WriteLine("Usage: Packing <built content> <folder for the packed one>"
                + " | icon <picture> <icon file> | bundle <published folder> <program> <system> <picture>");
            return 1;
        }
        Pack(Path.GetFullPath(from), Path.GetFullPath(to));
        return 0;
    }

    private static void Pack(string from, string to)
    {
        var wanted = Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories).Where(IsPlayed)
            .ToDictionary(file => Path.Combine(to, Path.GetRelativePath(from, file)));
        var tool = File.GetLastWriteTimeUtc(typeof(Program).Assembly.Location);
        Parallel.ForEach(wanted, pair =>
        {
            var (packed, source) = pair;
            var forms = FormsOf(packed);
            var since = File.GetLastWriteTimeUtc(source) is var changed && changed > tool ? changed : tool;
            if (forms.Any(form => File.Exists(form) && File.GetLastWriteTimeUtc(form) >= since)) return;
            Directory.CreateDirectory(Path.GetDirectoryName(packed)!);
            foreach (var form in forms) File.Delete(form);
            if (packed.EndsWith(".png", StringComparison.Ordinal)) PackedPicture.Write(source, packed);
            else if (packed.EndsWith(".wav", StringComparison.Ordinal)) PackedSound.Write(source, packed);
            else File.WriteAllBytes(packed, File.ReadAllBytes(source));
        });
        var known = wanted.Keys.SelectMany(FormsOf).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(to, "*", SearchOption.AllDirectories).Where(file => !known.Contains(file))) File.Delete(file);
    }

    // The rest are the build's own notes.
    private static bool IsPlayed(string file) =>
        Path.GetExtension(file) is ".png" or ".wav" or ".qoa" || Path.GetFileName(file) is "sprites.csv" or "sounds.csv";

    private static string[] FormsOf(string file) => Path.GetExtension(file) switch
    {
        ".png" => [file, Path.ChangeExtension(file, ".webp")],
        ".wav" => [file, Path.ChangeExtension(file, ".qoa")],
        _ => [file],
    };
}
