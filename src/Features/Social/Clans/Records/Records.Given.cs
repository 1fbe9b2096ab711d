namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed class CSUpdateClanIntroduction(long id, string intro) : ClanRequest(Net.Events.CLAN_INTRODUCTION)
{
    public long id = id;
    public string intro = intro;
}

public sealed class CSClanDestroyJoinRequest() : ClanRequest(Net.Events.CLAN_DESTROY_JOIN_REQUEST);

public sealed class CSClanListInvitation() : ClanRequest(Net.Events.CLAN_LIST_INVITATION);
