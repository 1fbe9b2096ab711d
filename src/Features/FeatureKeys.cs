using Quorvel.Game.Events;
using Quorvel.Game.Social;

namespace Quorvel.Game;

/// <summary>What the features have heard of a server, and what they still wait for.</summary>
public sealed class FeatureKeys : IServerKeys
{
    /// <summary>Records that are kept in step with the server's, some with their owner beside them.</summary>
    private static readonly string[] Records =
    [
        .. Classes.That<CEvent>().Select(type => type.Name),
        "RecruitPilotClient", "Event15Login_*", "UpgradeClient*", "DailyEvent.DailyClient*",
    ];

    private static readonly string[] Deals =
        ["card_shop_open_purchase", "gem_packs_bought", "tournament_premium_owed*"];

    private static readonly string[] Matches = ["match_room*", "match_stake*"];

    private static readonly string[] People = ["friends_seen", "clan_invitations_seen", "clan_applicants_seen", "clan_calls_seen", SCDonateCardQueue.TakenKey];

    public string[] Keys => [.. Records, .. Deals, .. Matches, .. People];
}
