namespace Quorvel.Game.Social;

/// <summary>Hands over what the clan war pays. Medals and runes are with the server.</summary>
public static class ClanWarPrizes
{
    /// <summary>Nothing while the server has closed this place.</summary>
    public static void TakeGold(int gold, Where_SourceSink where)
    {
        if (gold <= 0 || !CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_clan_war_complete, showPopupForceUpdate: false)) return;
        Purse.Gold.Add(gold, Why_SourceSink.Clanwar, where);
        PvpUtil.SendUpdatePlayer("complete clan war", "complete clan war");
    }

    /// <summary>The last week's rewards, which are then no longer held. Without a word of what they are, those that are held.</summary>
    public static void TakeWeek(RankBattleReward? ofPlace, ContributionReward? ofRank)
    {
        var held = CachePvp.scMyClan;
        if ((ofPlace ?? held?.rankBattleReward) is not { } place) return;
        var own = (ofPlace == null ? held?.contributionReward : ofRank) ?? new();
        if (held?.rankBattleReward?.weekId == place.weekId) (held.rankBattleReward, held.contributionReward) = (null, null);
        Grant([.. ItemsOf(place, own)], Where_SourceSink.WeekReward);
    }

    public static void TakeSeason(SeasonReward? paid)
    {
        var war = CachePvp.clanwarInfo?.info;
        if ((paid ?? war?.seasonReward) is not { } reward) return;
        if (war?.seasonReward?.seasonId == reward.seasonId) war.seasonReward = null;
        Grant([.. ItemsOf(reward)], Where_SourceSink.SeasonReward);
    }

    /// <summary>For the clan's place, and last for the own share.</summary>
    public static IEnumerable<KeyValueItem> ItemsOf(RankBattleReward place, ContributionReward own) =>
    [
        new((int)ItemTypeEnum.Gold, place.gold), new((int)ItemTypeEnum.Gem, place.gem), new((int)ItemTypeEnum.ClanMedal, place.medal),
        own.gem != 0 ? new((int)ItemTypeEnum.Gem, own.gem) : new((int)ItemTypeEnum.Gold, own.gold),
    ];

    public static IEnumerable<KeyValueItem> ItemsOf(SeasonReward reward) =>
        [new((int)ItemTypeEnum.Gold, reward.gold), new((int)ItemTypeEnum.Gem, reward.gem), new((int)ItemTypeEnum.KeyMystic, reward.diamondChest)];

    private static void Grant(List<KeyValueItem> items, Where_SourceSink where)
    {
        ClanPrizes.Grant(items, Why_SourceSink.Clanwar, where, where);
        new CSClanWarInfo().Send(false);
    }
}
