namespace Quorvel.Game.Data;

/// <summary>Names of pictures that are put together or looked up.</summary>
public static partial class SpriteNameConst
{
    /// <summary>The flag that a server knows a language by; most carry the language's own code.</summary>
    public static string GetLanguageFlagCode(string? language) => language switch
    {
        "Chinese (Simplified)" => "cn",
        "English" => "gb-eng",
        "Japanese" => "jp",
        "Korean" => "kr",
        "Vietnamese" => "vn",
        _ => Language.Find(language)?.Code ?? "",
    };

    /// <summary>The picture beside a language. Our Portuguese is Brazil's.</summary>
    public static string FlagBeside(string? language) => GetLanguageFlagCode(language) is var flag && flag == "pt" ? "br" : flag;

    /// <summary>The language behind a flag's name, in whatever case; English for a flag that the game does not have.</summary>
    public static Language LanguageWithFlag(string? flag) =>
        Language.All.FirstOrDefault(language => GetLanguageFlagCode(language.Name).Equals(flag, StringComparison.OrdinalIgnoreCase)) ?? Language.English;
}
