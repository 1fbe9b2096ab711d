using System.Text.Json;
using Quorvel.Game.Kit;

namespace Quorvel.Server;

/// <summary>The waves that a game proposes for a match.</summary>
internal static class WavePlans
{
    private const int LongestPlan = 4096;

    /// <summary>One wave of each group in turn; whatever the proposal has of that is kept, and the rest is drawn.</summary>
    public static string Checked(Luck luck, string? proposal, int groups, int wavesAGroup)
    {
        List<MiniDataForLevel>? proposed = null;
        try { proposed = proposal is { Length: > 0 and <= LongestPlan } ? JsonSerializer.Deserialize<DataForLevel>(proposal, Wire.Options)?.miniDatas : null; }
        catch (JsonException) { }
        return new DataForLevel { miniDatas = [.. Enumerable.Range(1, groups).Select(group => new MiniDataForLevel(group, WaveOf(group)))] }.ToString();

        int WaveOf(int group) =>
            proposed?.ElementAtOrDefault(group - 1) is { index: >= 0 } wave && wave.index < wavesAGroup ? wave.index : luck.Below(wavesAGroup);
    }
}
