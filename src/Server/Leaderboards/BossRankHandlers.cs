using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A world's boss on one difficulty; a report also says how long the fight took.</summary>
public sealed class BossAsked
{
    public int indexWorld;
    public string? difficultCampaign;
    public long time;
}

/// <summary>A boss has fallen. Of one that the player's state does not allow yet the game tells again, once it has sent a newer state.</summary>
public sealed class FirstKillBoss : Handler<BossAsked>
{
    public override string Event => Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN;

    protected override Answer? Handle(GameServer server, Session session, BossAsked asked) =>
        server.Get<BossRanks>().Take(session.PlayerId, asked.indexWorld, asked.difficultCampaign, asked.time)
            ? new Answer(new SCFirstPlayerKillBossCampaign
            {
                status = SCFirstPlayerKillBossCampaign.HEARD, indexWorld = asked.indexWorld, difficultCampaign = asked.difficultCampaign, time = asked.time,
            })
            : null;
}

/// <summary>Both lists of one world.</summary>
public sealed class UpdateFirstKillBoss : Handler<BossAsked>
{
    public override string Event => Events.UPDATE_FIRST_PLAYER_KILL_BOSS_CAMPAIGN;

    protected override Answer Handle(GameServer server, Session session, BossAsked asked) =>
        server.Get<BossRanks>().ListsOf(asked.indexWorld, asked.difficultCampaign);
}

/// <summary>The best names of all worlds.</summary>
public sealed class TopPlayerKillBoss : Handler<Nothing>
{
    public override string Event => Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN;

    protected override Answer Handle(GameServer server, Session session, Nothing asked) => server.Get<BossRanks>().BestNames();
}
