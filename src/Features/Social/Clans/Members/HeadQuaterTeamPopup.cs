/*
 * Shows the player's own clan and asks the server for it again every 10 seconds. The reply comes
 * as LoadMyClan; OnLoadMyClan takes it over, shows the mail and invite buttons to leaders, and has
 * Publish send LoadedMyClan, the news that the member list fills itself from. TeamHeadQuaterInfo
 * hears the same LoadMyClan but draws the head from CachePvp.clanInfo, and opens the settings,
 * invitation and mail screens.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The own clan with its members, and the ways to its settings and its mail.</summary>
public sealed class HeadQuaterTeamPopup : SubPopupTeam
{
    private const int SecondsBetweenLooks = 10;

    public SceneObject permissionNoti = null!, mail = null!, invite = null!;
    public Label lPermission = null!;

    public ClanInfo? ci { get; private set; }

    public override bool OutlastsNews => true;

    public void OnLoadMyClan(Message<ClanInfo?> message)
    {
        Log.Info("LoadedMyClan");
        // Comes before IsLeader is read, so that the buttons fit the clan just received.
        ClanRoles.TakeOwn(ci = message.Data);
        mail.Active = invite.Active = ClanRoles.IsLeader;
        if (ci != null) Run(Publish());
    }

    [Event(EventAttribute.Key.SetPermissionNoti)]
    public void ShowSetMasterPopup(int type)
    {
        // The text is set before the notice becomes visible.
        MemberAction.ShowRule(lPermission, type);
        permissionNoti.Active = true;
    }

    public void HidePermission() => permissionNoti.Active = false;

    protected override void OnShown()
    {
        Listen(ClanNews.LoadMyClan, OnLoadMyClan);
        IsLoading = true;
        // Both buttons stay hidden until a reply shows whether the player leads the clan.
        mail.Active = false;
        invite.Active = false;
        permissionNoti.Active = false;
        new CSMyClan().Send(false);

        // Nobody is told when somebody else joins or leaves. News would close what is open above, and a member's row that is unfolded.
        var members = Object.GetInChildren<InfiniteListMyClanPopulator>(alsoInactive: true);
        Repeat(SecondsBetweenLooks, () =>
        {
            // With no member list found the second test also holds, so the request still goes out.
            if (PopupStageManager.isTop(GetType()) && members is not { HasUnfolded: true }) new CSMyClan().Send(false);
        }, clock: Clock.Real);
    }

    private IEnumerator Publish()
    {
        yield return null;
        IsLoading = false;
        // Reads ci after the wait, so a clan that arrived in between is the one sent.
        Messages.Send(ClanNews.LoadedMyClan, ci, Object);
    }
}

/// <summary>The head of the headquarters.</summary>
public sealed class TeamHeadQuaterInfo : TeamInfoUI
{
    public void Expand()
    {
        if (!PopupStageManager.isWaiting) ClanScreens.Open<SaveSettingTeamPopup>(new TeamPopupData());
    }

    public void Invite()
    {
        if (!PopupStageManager.isWaiting) ClanScreens.Open<InviteTeamPopup>();
    }

    public void OpenMail()
    {
        if (!PopupStageManager.isWaiting) ClanScreens.Open<PopupTeamMail>(closeCurrent: true);
    }

    protected override void OnEnable()
    {
        // Only a leader's game asks for this.
        if (ClanRoles.IsLeader) new CSClanMemberRequest(CachePvp.clanId).Send(false);
        Listen(ClanNews.LoadMyClan, _ => ShowOwnClan());
        // Draws the cached clan at once instead of leaving the head empty until the next news.
        ShowOwnClan();
    }

    private void ShowOwnClan()
    {
        if (CachePvp.clanInfo is { } clan) Setup(clan);
    }
}
