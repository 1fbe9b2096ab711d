namespace Quorvel.Game.Core;

/// <summary>"Level:", with the colon where the language sets it.</summary>
public static class CaptionText
{
    private const char WideColon = '：';

    public static string Colon(this string caption) => ScriptLocalization.unit_caption.Replace("%{text}", caption);

    /// <summary>"Level: ", with a value to follow.</summary>
    public static string Caption(this string caption) => caption.Colon().BeforeValue();

    /// <summary>For a text with a colon of its own. The wide one of Japanese and Chinese has its gap within.</summary>
    public static string BeforeValue(this string text) => text.EndsWith(WideColon) ? text : text + " ";
}
