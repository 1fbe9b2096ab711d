namespace Quorvel.Game.Social;

/// <summary>The week's rewards are the player's as soon as the server says so, whatever screen is open. It has credited the medals itself.</summary>
public sealed class SCClanWarClaimWeekReward : ClanWarReply
{
    public static readonly News<SCClanWarClaimWeekReward> News = new(nameof(EventName.ClanWar.ClanWarWeekReward));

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
        Tell(News, this);
    }
}

/// <summary>The same for a season's reward.</summary>
public sealed class SCClanWarClaimSeasonReward : ClanWarReply
{
    public static readonly News<SCClanWarClaimSeasonReward> News = new(nameof(EventName.ClanWar.ClanWarSeasonReward));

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
        if (status == SUCCESS) Tell(News, this);
        else TellServersWords(clickSuccess: true);
    }
}
