using System.Text.Json;

namespace Quorvel.Game.Kit;

/// <summary>Difficulties that follow one another, parted by commas, and how strong their enemies are.</summary>
[SettingsGroup]
public sealed class ZigZag
{
    public string zigzag = "";
    public float coeff = 1;

    public ZigZag() { }

    public ZigZag(string zigzag, float coeff) => (this.zigzag, this.coeff) = (zigzag, coeff);

    public int[] Levels => [.. zigzag.Split(',').Select(word => int.TryParse(word, out var level) ? level : 0)];
}

/// <summary>One wave of a plan: a difficulty, and which of its waves.</summary>
public sealed record MiniDataForLevel(int difficulty, int index);

/// <summary>The waves of a run. As text it is saved, and sent to opponents so that they meet the same.</summary>
public sealed class DataForLevel
{
    public List<MiniDataForLevel> miniDatas { get; init; } = [];

    /// <summary>An empty plan for a text that is none.</summary>
    public static DataForLevel CreateFromData(string? text)
    {
        Log.Info("DATA: " + text);
        try { return new DataForLevel { miniDatas = [.. LevelLoader.ParserDataFromJsonString<DataForLevel>(text ?? "")?.miniDatas?.Where(wave => wave != null)
            ?? []] }; }
        catch (JsonException) { return new DataForLevel(); }
    }

    public override string ToString() => LevelLoader.ExportDataString(this);
}

/// <summary>What a match against others fixes for all who play it.</summary>
/// <param name="pLevel">The strength of each wave.</param>
/// <param name="Seed">What its turns draw their chances from.</param>
public sealed record MatchWaves(string Plan, IReadOnlyList<float> pLevel, int minTier, int minPower, ulong Seed = 0);

/// <summary>No more of this enemy than so many are made ahead.</summary>
[SettingsGroup]
public sealed class EnemyPoolInfo
{
    public BaseEnemy enemy = null!;
    public int maxQuantity;
}
