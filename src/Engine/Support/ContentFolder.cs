namespace Quorvel.Engine;

/// <summary>Where the game's content lies: beside a published program, or in the checkout it was built from.</summary>
public static class ContentFolder
{
    private static string? _root;
    private static bool? _isPublished;

    /// <summary>The folder that holds content/ and artifacts/content/.</summary>
    public static string Root => _root ??= FindRoot();

    /// <summary>What people write: scenes, templates, tables, texts, fonts.</summary>
    public static string Source => Path.Combine(Root, "content");

    /// <summary>What the build makes of it, pictures and sounds. A published program has them in the place of their sources.</summary>
    public static string Built => IsPublished ? Source : Path.Combine(Root, "artifacts", "content");

    /// <summary>There is no checkout around the program: its pictures and sounds are packed.</summary>
    public static bool IsPublished => _isPublished ??= File.Exists(Path.Combine(Source, "art", "sprites.csv"));

    /// <summary>Another folder, for tests and tools; none goes back to the game's own.</summary>
    internal static void Use(string? root) => (_root, _isPublished) = (root, null);

    private static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            foreach (var place in new[] { folder.FullName, Path.Combine(folder.FullName, "Resources") }) // where an application for a Mac has it
                if (Directory.Exists(Path.Combine(place, "content", "tables"))) return place;
        throw new DirectoryNotFoundException($"No folder content/ beside or above {AppContext.BaseDirectory}");
    }
}
