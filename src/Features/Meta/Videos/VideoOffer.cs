using Place = Quorvel.Game.Ui.RewardConfigManager.Where;

namespace Quorvel.Game.Meta;

/// <summary>One of the five rewards for a video. Each can be had three times until the next reset, at 8, 16 and 24 o'clock of the server's day.</summary>
public sealed record VideoOffer(string Detail, LocationClickVideo Location, Place Switch, Func<int> GetUsed, Action<int> SetUsed, Action<DateTime> SetNextTime,
    Func<RewardInfo> Draw)
{
    public const int Cap = 3;

    private const int SecondsBetween = 2;

    /// <summary>How often each tier comes, in percent.</summary>
    private static readonly int[] listRandom = [12, 70, 10, 5, 2, 1];

    /// <summary>Least and most of each tier: gold, gems, cards, energy.</summary>
    private static readonly (int Least, int Most)[][] Amounts =
    [
        [(500, 1000), (1001, 2000), (2000, 5000), (5000, 10_000), (10_000, 15_000), (15_001, 20_000)],
        [(2, 3), (3, 6), (6, 8), (8, 12), (12, 16), (16, 20)],
        [(2, 3), (4, 5), (5, 6), (6, 7), (8, 9), (9, 10)],
        [(200, 600), (600, 1000), (1000, 1400), (1400, 1500), (1500, 2500), (2500, 4500)],
    ];

    public static VideoOffer Random { get; } = new("Random Ads", LocationClickVideo.Video_Top_Random, Place.reward_video_reward_random,
        CacheGame.GetNumUseHourlyRewardOneDay, CacheGame.SetNumUseHourlyRewardOneDay, OrrinCacheGame.SetNextTimeReward, CachePvp.GetRewardFromVideo);

    public static VideoOffer Gold { get; } = new("Gold Ads", LocationClickVideo.Video_Top_Gold, Place.reward_video_reward_gold,
        CacheGame.GetNumUseHourlyGoldRewardOneDay, CacheGame.SetNumUseHourlyGoldRewardOneDay, OrrinCacheGame.SetNextTimeRewardGold,
        () => GetRewardFromVideo(0));

    public static VideoOffer Gem { get; } = new("Gem Ads", LocationClickVideo.Video_Top_Gem, Place.reward_video_reward_gem,
        CacheGame.GetNumUseHourlyGemRewardOneDay, CacheGame.SetNumUseHourlyGemRewardOneDay, OrrinCacheGame.SetNextTimeRewardGem, () => GetRewardFromVideo(1));

    public static VideoOffer Card { get; } = new("Card Ads", LocationClickVideo.Video_Top_Card, Place.reward_video_reward_card,
        CacheGame.GetNumUseHourlyCardRewardOneDay, CacheGame.SetNumUseHourlyCardRewardOneDay, OrrinCacheGame.SetNextTimeRewardCard,
        () => GetRewardFromVideo(2));

    public static VideoOffer Energy { get; } = new("Energy Ads", LocationClickVideo.Video_Top_Energy, Place.reward_video_reward_energy,
        CacheGame.GetNumUseHourlyEnergyRewardOneDay, CacheGame.SetNumUseHourlyEnergyRewardOneDay, OrrinCacheGame.SetNextTimeRewardEnergy,
        () => GetRewardFromVideo(3));

    public static IReadOnlyList<VideoOffer> All { get; } = [Random, Gold, Gem, Card, Energy];

    /// <summary>The most that the random one gives of gold, gems and cards.</summary>
    public static IReadOnlyList<int> MostOfRandom => field ??= [MostIn(row => row.gold), MostIn(row => row.gem), MostIn(row => row.card)];

    public static long SecondsToReset
    {
        get
        {
            ResetIfDue();
            return CacheGame.GetNextTimeResetAds() - TimeServer.totalSeconds;
        }
    }

    public int Used
    {
        get
        {
            ResetIfDue();
            return Math.Min(GetUsed(), Cap);
        }
    }

    public bool CanRewardNow => Used < Cap;

    /// <summary>Kinds 0 to 3 are gold, gems, cards and energy; any other is an empty reward.</summary>
    public static RewardInfo GetRewardFromVideo(int kind)
    {
        if (kind < 0 || kind >= Amounts.Length) return new RewardInfo();
        var (roll, tier) = (Rng.Play.Range(0, 101), 0);
        for (var sum = listRandom[0]; sum < roll; sum += listRandom[tier]) tier++;
        var type = kind switch { 0 => ItemTypeEnum.Gold, 1 => ItemTypeEnum.Gem, 2 => CardManager.AllCard.GetRandom(), _ => ItemTypeEnum.Energy };
        return new RewardInfo(type, Rng.Play.Range(Amounts[kind][tier].Least, Amounts[kind][tier].Most + 1));
    }

    public static int MostOf(int kind) => Amounts[kind][^1].Most;

    /// <summary>Counts a video and grants its reward, in one write.</summary>
    public IReadOnlyList<IReward> Pay()
    {
        IReadOnlyList<IReward> got = [];
        Prefs.Together(() =>
        {
            SetUsed(Used + 1);
            SetNextTime(CanRewardNow ? WallClock.Now.AddSeconds(SecondsBetween) : WallClock.Now.Date.AddDays(1));
            got = new BaseCollector().Claim(new[] { Draw() }, typeof(VideoOffer), Where_SourceSink.Home, Why_SourceSink.VideoReward, Detail);
        });
        return got;
    }

    private static int MostIn(Func<RandomVideoRewardSheetSource, int[]> range) => RandomVideoRewardSheetSource.GetDictionary().Values.Max(row => range(row)[1]);

    private static void ResetIfDue()
    {
        // A reset that is further off was set by a clock that was once wrong, and would never come.
        if (CacheGame.GetNextTimeResetAds() - TimeServer.totalSeconds is >= 0 and <= TimeServer.SecondsPerDay) return;
        Prefs.Together(() =>
        {
            CacheGame.SetNextTimeResetAds();
            foreach (var offer in All)
            {
                offer.SetUsed(0);
                offer.SetNextTime(WallClock.Now);
            }
        });

        Messages.Send(MessageID.ON_UPDATE_AD_CENTER);
    }
}
