namespace Quorvel.Game.Social;

/// <summary>The week's rewards are the player's as soon as the server says so, whatever screen is open. It has credited the medals itself.</summary>
public sealed class SCClanWarClaimWeekReward : ClanWarReply
{
    private const string Topic = "war week";

    /// <summary>What is paid. The game no longer knows it when the first answer was lost.</summary>
    public RankBattleReward? rankBattleReward;
    public ContributionReward? contributionReward;

    public static void Ask() => ClanDeals.Ask(Topic, new CSClanWarClaimWeekReward());

    public override string GetEvent() => Net.Events.CLAN_WAR_CLAIM_WEEK_REWARD;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            if (ClanDeals.Close(Topic) && status == SUCCESS) ClanWarPrizes.TakeWeek(rankBattleReward, contributionReward);
        });
        if (status != SUCCESS) TellServersWords();
        Tell(EventName.ClanWar.ClanWarWeekReward, this);
    }
}

/// <summary>The same for a season's reward.</summary>
public sealed class SCClanWarClaimSeasonReward : ClanWarReply
{
    private const string Topic = "war season";

    public SeasonReward? seasonReward;

    public static void Ask() => ClanDeals.Ask(Topic, new CSClanWarClaimSeasonReward());

    public override string GetEvent() => Net.Events.CLAN_WAR_CLAIM_SEASON_REWARD;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            if (ClanDeals.Close(Topic) && status == SUCCESS) ClanWarPrizes.TakeSeason(seasonReward);
        });
        if (status == SUCCESS) Tell(EventName.ClanWar.ClanWarSeasonReward, this);
        else TellServersWords(clickSuccess: true);
    }
}
