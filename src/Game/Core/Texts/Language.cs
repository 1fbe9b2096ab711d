namespace Quorvel.Game.Core;

/// <summary>A language that the game speaks: its English name, which the save knows, the code of its file, and what its speakers call it.</summary>
public sealed record Language(string Name, string Code, string OwnName)
{
    public static readonly Language English = new("English", "en", "English");

    public static IReadOnlyList<Language> All { get; } =
    [
        new("Chinese (Simplified)", "zh", "中文"),
        English,
        new("French", "fr", "Français"),
        new("German", "de", "Deutsch"),
        new("Indonesian", "id", "Bahasa Indonesia"),
        new("Italian", "it", "Italiano"),
        new("Japanese", "ja", "日本語"),
        new("Korean", "ko", "한국어"),
        new("Portuguese", "pt", "Português"),
        new("Russian", "ru", "Русский язык"),
        new("Spanish", "es", "Español"),
        new("Thai", "th", "ภาษาไทย"),
        new("Turkish", "tr", "Türkçe"),
        new("Vietnamese", "vi", "Tiếng Việt"),
    ];

    public static Language? Find(string? name) => All.FirstOrDefault(language => language.Name == name);

    public static Language? WithCode(string code) => All.FirstOrDefault(language => language.Code == code);
}
