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
        // Under its name stands only what is whole: a packing that is broken off goes on from there.
        var workplace = to + ".new";
        if (Directory.Exists(workplace)) Directory.Delete(workplace, true);
        // Left alone it puts on ever more threads, each with a picture's worth of memory.
        Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, pair =>
        {
            var (packed, source) = pair;
            var forms = FormsOf(packed);
            var since = File.GetLastWriteTimeUtc(source) is var changed && changed > tool ? changed : tool;
            if (forms.Any(form => File.Exists(form) && File.GetLastWriteTimeUtc(form) >= since)) return;
            var made = Path.Combine(workplace, Path.GetRelativePath(to, packed));
            foreach (var file in new[] { made, packed }) Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            PackFile(source, made);
            foreach (var form in forms) File.Delete(form);
            foreach (var (form, itsPlace) in FormsOf(made).Zip(forms).Where(pair => File.Exists(pair.First))) File.Move(form, itsPlace);
        });
        if (Directory.Exists(workplace)) Directory.Delete(workplace, true);
        var known = wanted.Keys.SelectMany(FormsOf).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(to, "*", SearchOption.AllDirectories).Where(file => !known.Contains(file))) File.Delete(file);
    }

    private static void PackFile(string source, string packed)
    {
        if (packed.EndsWith(".png", StringComparison.Ordinal)) PackedPicture.Write(source, packed);
        else if (packed.EndsWith(".wav", StringComparison.Ordinal)) PackedSound.Write(source, packed);
        else File.WriteAllBytes(packed, File.ReadAllBytes(source));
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
