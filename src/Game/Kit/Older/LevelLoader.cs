using System.Text.Json;

namespace Quorvel.Game.Kit;

/// <summary>Records of the older kit as JSON, and back.</summary>
public static partial class LevelLoader
{
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    public static string ExportDataString<T>(T inputDataObj) => JsonSerializer.Serialize(inputDataObj, Form);

    public static T? ParserDataFromJsonString<T>(string json) => JsonSerializer.Deserialize<T>(json, Form);
}
