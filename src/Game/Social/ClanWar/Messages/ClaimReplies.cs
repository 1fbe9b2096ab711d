namespace Quorvel.Game.Social;

/// <summary>The week's rewards are the player's as soon as the server says so, whatever screen is open. It has credited the medals itself.</summary>
public sealed class SCClanWarClaimWeekReward : ClanWarReply
{
    public override string GetEvent() => Net.Events.CLAN_WAR_CLAIM_WEEK_REWARD;

    public override void OnData()
    {
        if (status == SUCCESS) ClanWarPrizes.TakeWeek();
        else TellServersWords();
        Tell(EventName.ClanWar.ClanWarWeekReward, this);
    }
}

/// <summary>The same for a season's reward.</summary>
public sealed class SCClanWarClaimSeasonReward : ClanWarReply
{
    public override string GetEvent() => Net.Events.CLAN_WAR_CLAIM_SEASON_REWARD;

    public override void OnData()
    {
        if (status != SUCCESS)
        {
            TellServersWords();
            return;
        }
        ClanWarPrizes.TakeSeason();
        Tell(EventName.ClanWar.ClanWarSeasonReward, this);
    }
}
