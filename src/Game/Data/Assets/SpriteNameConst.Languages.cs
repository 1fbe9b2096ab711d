namespace Quorvel.Game.Data;

/// <summary>Names of pictures that are put together or looked up.</summary>
public static partial class SpriteNameConst
{
    /// <summary>The flag beside a language; most carry the language's own code.</summary>
    public static string GetLanguageFlagCode(string? language) => language switch
    {
        "Chinese (Simplified)" => "cn",
        "English" => "gb-eng",
        "Japanese" => "jp",
        "Korean" => "kr",
        "Vietnamese" => "vn",
        _ => Language.Find(language)?.Code ?? "",
    };
}
