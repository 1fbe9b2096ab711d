namespace Quorvel.Game.Core;

/// <summary>"Level:", with the colon where the language sets it.</summary>
public static class CaptionText
{
    public static string Colon(this string caption) => ScriptLocalization.unit_caption.Replace("%{text}", caption);
}
