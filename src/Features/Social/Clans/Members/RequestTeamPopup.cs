namespace Quorvel.Game.Social;

/// <summary>Those who ask to join. The settings below it pass the server's list on.</summary>
public sealed class RequestTeamPopup : SubPopupTeam
{
    public override bool OutlastsNews => true;

    public void OnLoadedJoinRequest(Message message)
    {
        IsLoading = false;
        ClanApplicants.MarkSeen();
    }

    protected override void OnShown()
    {
        IsLoading = true;
        Listen(ClanNews.LoadedJoinRequest, OnLoadedJoinRequest);
        // What was decided on a line that broke shows only in a new list.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            new CSMyClan().Send(false);
            AskForRequests();
        });
        AskForRequests();
    }

    private static void AskForRequests()
    {
        if (ClanRoles.IsLeader) new CSClanMemberRequest(CachePvp.clanId).Send(false);
    }
}
