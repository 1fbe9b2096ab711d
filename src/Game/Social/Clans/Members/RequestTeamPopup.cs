namespace Quorvel.Game.Social;

/// <summary>Those who ask to join. The settings below it pass the server's list on.</summary>
public sealed class RequestTeamPopup : SubPopupTeam
{
    public override bool OutlastsNews => true;

    public void OnLoadedJoinRequest(Message message) => IsLoading = false;

    protected override void OnShown()
    {
        if (ClanRoles.IsLeader) new CSClanMemberRequest(CachePvp.clanId).Send(false);
        IsLoading = true;
        Listen(nameof(EventName.Clan.LoadedJoinRequest), OnLoadedJoinRequest);
    }
}
