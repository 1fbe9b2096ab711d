using System.Text.Json;

namespace Quorvel.Game.Kit;

/// <summary>Records of the older kit as JSON, and back.</summary>
public static class LevelLoader
{
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public static string ExportDataString<T>(T inputDataObj) => JsonSerializer.Serialize(inputDataObj, Form);

    public static T? ParserDataFromJsonString<T>(string json) => JsonSerializer.Deserialize<T>(json, Form);

    /// <summary>A text file of the game's content, by its name without the ending.</summary>
    public static T? ParserDataFromTxtFile<T>(string from_file_txt) =>
        Assets.PathOf(Path.GetFileName(from_file_txt) + ".txt") is { } path ? ParserDataFromJsonString<T>(File.ReadAllText(path)) : default;
}

/// <summary>A level as a plain list: who comes when, where, and how many.</summary>
public sealed record LevelData(List<LevelData.Entry> enemies)
{
    public sealed record Entry(string enemy_name, float time, string pathStart, int number);
}
