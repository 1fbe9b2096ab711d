namespace MidAutumn2023;

/// <summary>
/// The lantern: every fire burnt is a draw. One of the three best prizes comes at the tenth spin at the latest, the two best not soon again.
/// </summary>
public sealed partial class WrapperMidAutumn2023
{
    public const int TIME_SPIN_TO_MAX = 10, TIME_SPIN_MIN_TO_SR = 20, TIME_SPIN_MIN_TO_SSR = 30;

    private const int Best = 3;

    private readonly List<float> lsRatio = [], lsRatioR = [];
    private readonly List<MidAutumnLanternRewardSheetSource> lsRwSheet = [], lsRwSheetR = [];

    /// <summary>For red dots.</summary>
    public int Lantern => Fire;

    /// <summary>Takes the first row of that prize out, and its weight.</summary>
    public static List<MidAutumnLanternRewardSheetSource> Remove(List<MidAutumnLanternRewardSheetSource> rows, List<float> weights, string key,
        out List<float> left)
    {
        left = weights;
        if (rows.FindIndex(row => row.key_reward == key) is >= 0 and var place)
        {
            rows.RemoveAt(place);
            weights.RemoveAt(place);
        }

        return rows;
    }

    /// <summary>A prize for each fire, which the caller grants; none when there is too little fire.</summary>
    public List<RewardInfo>? GetRandomRewardLantern(int time)
    {
        if (client.fires < time) return null;
        TellProgress();
        client.fires -= time;
        client.lanternLeaderBoard += time;
        Spend(Why_SourceSink.LanternMidAutumn, Currency_SourceSink.Fire, time, client.fires);
        var prizes = Enumerable.Range(0, time).Select(_ => Draw()).ToList();
        SetMessage($"get reward lantern {time} time");
        SaveAndSend(send: true, OnChangeResource);
        return prizes;
    }

    private RewardInfo Draw()
    {
        var table = MidAutumnLanternRewardSheetSource.GetDictionary().Values;
        var (first, second, counts) = (table.ElementAt(0).key_reward, table.ElementAt(1).key_reward, client.timeSpin);
        Fill(lsRwSheet, lsRatio, table);
        Fill(lsRwSheetR, lsRatioR, table.Take(Best));
        for (var i = 0; i < counts.Length; i++) counts[i]++;
        if (counts[2] <= TIME_SPIN_MIN_TO_SSR) Exclude($"{listMaterial[0]}");
        if (counts[1] <= TIME_SPIN_MIN_TO_SR) Exclude($"{listMaterial[1]}");

        var isDue = counts[0] >= TIME_SPIN_TO_MAX;
        var drawn = isDue ? lsRwSheetR[Lists.PickByWeight(lsRatioR)] : lsRwSheet[Lists.PickByWeight(lsRatio)];
        if (isDue || lsRwSheetR.Contains(drawn)) counts[0] = 0;
        if (drawn.key_reward == second) counts[1] = 0;
        if (drawn.key_reward == first) counts[2] = 0;
        return new(drawn.key_reward, drawn.amount);
    }

    private static void Fill(List<MidAutumnLanternRewardSheetSource> rows, List<float> weights, IEnumerable<MidAutumnLanternRewardSheetSource> from)
    {
        rows.Clear();
        rows.AddRange(from);
        weights.Clear();
        weights.AddRange(rows.Select(row => row.ratio));
    }

    private void Exclude(string key)
    {
        Remove(lsRwSheet, lsRatio, key, out _);
        Remove(lsRwSheetR, lsRatioR, key, out _);
    }
}
