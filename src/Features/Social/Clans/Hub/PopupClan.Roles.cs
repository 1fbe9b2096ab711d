/*
 * Carries out changes of membership and rank: leaving, promoting, demoting, handing over and
 * kicking. The member and the action wait in CachePvp while popupConfirm asks, and bOkConfirm has
 * MemberAction send the request. The handlers edit the lists in ci only after a successful answer:
 * TakeOut removes a player by code, Move sets the role, adds to the matching list and redraws.
 */
namespace Quorvel.Game.Social;

public sealed partial class PopupClan
{
    public SceneObject popupConfirm = null!, popupHaveToSetMaster = null!;
    public Label textConfirm = null!, textConfirmMember = null!, textPopupOk = null!;

    public void bQuit()
    {
        if (ClanRoles.MustHandOver(ci))
        {
            ShowSetMasterPopup(0);
            return;
        }
        (CachePvp.memberPlayer, CachePvp.typeActionMemberClan) = (CachePvp.MyShortInfo, MemberAction.Leave);
        ShowPopupConfirm();
    }

    public void ShowSetMasterPopup(int type)
    {
        MemberAction.ShowRule(textPopupOk, type);
        popupHaveToSetMaster.Active = true;
    }

    public void bCloseSetMasterPopup() => popupHaveToSetMaster.Active = false;

    public void ShowPopupConfirm()
    {
        // The member and action must be in CachePvp by now, as bQuit sees to, since Describe is
        // handed only the labels.
        popupConfirm.Active = true;
        MemberAction.Describe(textConfirm, textConfirmMember);
    }

    public void bOkConfirm()
    {
        MemberAction.Send();
        bNoConfirm();
    }

    public void bNoConfirm() => popupConfirm.Active = false;

    public void OnLeaveClan(Message<int> message)
    {
        ClanRefusals.Tell(message);
        if (message.Data != SCMessage.SUCCESS) return;

        ResetForm();
        ci = null;
        // Null rather than empty, so PublishSuggestions stays silent until the new answer comes.
        _suggestions = null;
        needReloadMyClan = true;
        loadedMyClan = false;
        isGloryChestActive = false;
        // With no tab selected bMyClan does not return early, and the flags above make it ask the
        // server again.
        Select(null);
        bMyClan();
        new CSClanSuggestion().Send(false);
    }

    public void OnGrantViceMaster(Message<string?> message)
    {
        var isDone = message.Recipient == SCMessage.SUCCESS;
        // A code that is not among the members gives Move a null: no role changes, the page is
        // only redrawn.
        if (isDone) Move(TakeOut(ci?.members, message.Data), CachePvp.CLAN_VICE_MASTER);
        Notifier.Tell(isDone ? ScriptLocalization.success : ScriptLocalization.error, isDone, ClanRefusals.Seconds);
    }

    public void OnRevokeViceMaster(Message<string?> message)
    {
        if (message.Recipient == SCMessage.SUCCESS) Move(TakeOut(ci?.viceMaster, message.Data), CachePvp.CLAN_MEMBER);
    }

    public void OnGrantMaster(Message<string?> message)
    {
        if (message.Recipient != SCMessage.SUCCESS || ci == null) return;

        // The heir may be a plain member or a vice master; if neither, the master stays and the
        // page is redrawn.
        if ((TakeOut(ci.members, message.Data) ?? TakeOut(ci.viceMaster, message.Data)) is not { } heir)
        {
            Refresh();
            return;
        }
        // Kept before ci.master is overwritten, so the former master can join the members below.
        var former = ci.master;
        (ci.master, CachePvp.TypeMemberClan) = (heir, CachePvp.CLAN_MEMBER);
        heir.playerClan?.type = CachePvp.CLAN_MASTER;
        Move(former, CachePvp.CLAN_MEMBER);
    }

    public void OnKickClan(Message<string?> message)
    {
        ClanRefusals.Tell(new SCClanKickMember { status = message.Recipient });
        if (message.Recipient != SCMessage.SUCCESS || ci == null) return;

        // The count drops only if someone was really removed, so a repeated answer does not lower
        // it twice.
        if ((TakeOut(ci.viceMaster, message.Data) ?? TakeOut(ci.members, message.Data)) != null) ci.totalMember--;
        Refresh();
    }

    private static Player? TakeOut(List<Player>? players, string? code)
    {
        var found = players?.Find(player => player.code == code);
        if (found != null) players!.Remove(found);
        return found;
    }

    private void Move(Player? member, int role)
    {
        member?.playerClan?.type = role;
        // Adds without removing from the old list; callers use TakeOut first, or the player would
        // stand in both.
        if (member != null) (role == CachePvp.CLAN_VICE_MASTER ? ci?.viceMaster : ci?.members)?.Add(member);
        Refresh();
    }

    private void Refresh()
    {
        RefreshInfoClan();
        if (IsMyClanShown) Publish();
        else needReloadMyClan = true;
    }
}
