namespace Quorvel.Game.Core;

/// <summary>A language that the game speaks: its English name, which saves and screens use, and the code of its file.</summary>
public sealed record Language(string Name, string Code)
{
    public static readonly Language English = new("English", "en");

    public static IReadOnlyList<Language> All { get; } =
    [
        new("Chinese (Simplified)", "zh"),
        English,
        new("French", "fr"),
        new("German", "de"),
        new("Indonesian", "id"),
        new("Italian", "it"),
        new("Japanese", "ja"),
        new("Korean", "ko"),
        new("Portuguese", "pt"),
        new("Russian", "ru"),
        new("Spanish", "es"),
        new("Thai", "th"),
        new("Turkish", "tr"),
        new("Vietnamese", "vi"),
    ];

    public static Language? Find(string? name) => All.FirstOrDefault(language => language.Name == name);
}
