using System.Text.Json;

namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public static partial class LevelLoader
{
    /// <summary>A text file of the game's content, by its name without the ending.</summary>
    public static T? ParserDataFromTxtFile<T>(string from_file_txt) =>
        Assets.PathOf(Path.GetFileName(from_file_txt) + ".txt") is { } path ? ParserDataFromJsonString<T>(File.ReadAllText(path)) : default;
}
