using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>What rewarded videos bring, and how many of the special ones were watched on which day.</summary>
public static partial class CachePvp
{
    private const string DayFormat = "dd-MM-yyyy";
    private const int VideoKinds = 5, TierWithoutRoll = 1;

    private static readonly PerRun<Dictionary<(int Tier, int Kind), RewardInfo>> VideoRewards = new(DrawVideoRewards);

    public static string dateSpecialVideoGold
    {
        get => Prefs.GetText("datetime_special_video_gold", Today);
        set => Prefs.SetText("datetime_special_video_gold", value);
    }

    public static string dateSpecialVideoGem
    {
        get => Prefs.GetText("datetime_special_video_gem", Today);
        set => Prefs.SetText("datetime_special_video_gem", value);
    }

    public static string dateSpecialVideoCard
    {
        get => Prefs.GetText("datetime_special_video_card", Today);
        set => Prefs.SetText("datetime_special_video_card", value);
    }

    public static int countSpecialVideoGold
    {
        get => Prefs.GetInt("count_special_video_gold");
        set => Prefs.SetInt("count_special_video_gold", value);
    }

    public static int countSpecialVideoGem
    {
        get => Prefs.GetInt("count_special_video_gem");
        set => Prefs.SetInt("count_special_video_gem", value);
    }

    public static int countSpecialVideoCard
    {
        get => Prefs.GetInt("count_special_video_card");
        set => Prefs.SetInt("count_special_video_card", value);
    }

    private static string Today => dateTime.ToString(DayFormat, CultureInfo.InvariantCulture);

    /// <summary>The random video's rewards by tier and kind. They are drawn when the first is asked for, and stay for the whole run.</summary>
    public static IReadOnlyDictionary<(int Tier, int Kind), RewardInfo> dtcRewardRandomVideo => VideoRewards.Value;

    /// <summary>Mostly small things, seldom a heap.</summary>
    public static RewardInfo GetRewardFromVideo() => VideoReward(Rng.Play.Range(0, 101), Rng.Play.Range(0, 101)).Duplicate();

    /// <summary>Both rolls go from 0 to 100. The highest one for the kind passes all kinds of its tier and takes the next tier's first.</summary>
    public static RewardInfo VideoReward(int tierRoll, int kindRoll)
    {
        var (tiers, kinds) = (0f, 0f);
        foreach (var row in RandomVideoRewardSheetSource.GetDictionary().Values)
        {
            if ((tiers += row.rate) < tierRoll) continue;
            foreach (var (kind, rate) in row.item_rates.Index())
                if ((kinds += rate) > kindRoll) return dtcRewardRandomVideo[(row.ID, kind)];
        }
        return dtcRewardRandomVideo[(TierWithoutRoll, Rng.Play.Range(0, VideoKinds))];
    }

    private static Dictionary<(int Tier, int Kind), RewardInfo> DrawVideoRewards()
    {
        var (card, general) = (CardManager.AllCard.GetRandom(), CardManager.AllCardGeneral.GetRandom());
        var rewards = new Dictionary<(int Tier, int Kind), RewardInfo>();
        foreach (var row in RandomVideoRewardSheetSource.GetDictionary().Values)
        {
            (ItemTypeEnum Item, int[] Range)[] kinds = [(ItemTypeEnum.Gold, row.gold), (ItemTypeEnum.Gem, row.gem), (card, row.card),
                (general, row.general_card), (ItemTypeEnum.Energy, row.energy)];
            foreach (var (kind, (item, range)) in kinds.Index()) rewards[(row.ID, kind)] = new RewardInfo(item, Rng.Play.Range(range[0], range[1] + 1));
        }
        return rewards;
    }
}
