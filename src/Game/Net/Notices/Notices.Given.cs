namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SCNewFeatureNotify
{
    public const string ACTION_GO_TO_CLAN_WAR = "go_to_clan_war";
}
