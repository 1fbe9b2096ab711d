namespace Quorvel.Desktop;

// The same two in one clan: an invitation, a gift of cards, and a new rank.
internal sealed partial class MatchPlayer
{
    private static bool HasMate => CachePvp.clanInfo is { totalMember: > 1 };

    private void ShareClan()
    {
        if (IsChallenged)
        {
            InviteIntoClan();
            GiveCards();
            Promote();
        }
        else
        {
            AcceptClan();
            AskForCards();
        }
        _hand.GoHome();
    }

    private void InviteIntoClan()
    {
        ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        Await("the clan", () => CachePvp.clanInfo != null);
        OpenClan(nameof(LobbyTeamPopup.OpenHeadQuater), nameof(TeamHeadQuaterInfo.Invite));
        Press("the guest", control => control.Widget.Object.GetInParent<InviteTeamPopup>() != null && control.Widget.Object.GetInParent<PlayerRow>() != null);
        Press(nameof(InviteTeamPopup.bSendMemberInvite));
        Await("the mate", () => Again<CSMyClan>() && HasMate);
    }

    private void AcceptClan()
    {
        _hand.GoHome();
        HomeWays.Tabs!.ActiveClan();
        Await("an invitation", () => Again<CSMyClanInvitation>() && Scenes.Find<StartTeamPopup>() is { buttonInviteClan.Active: true });
        Press(nameof(StartTeamPopup.ShowInvitations));
        Press(nameof(ItemClanInvite.bAccept));
        Await("the clan", () => CachePvp.clanInfo != null);
    }

    private void AskForCards()
    {
        OpenClan(nameof(LobbyTeamPopup.OpenAidCenter), nameof(AidTeamPopup.OpenPopupSelectCard));
        Press(nameof(PopupSelectCardType.OnClickBtnConfirm));
        Press(nameof(AidTeamPopup.OpenRequest));
        Press(nameof(MyAidRequestItem.ClaimDonation));
        Await("his new rank", () => Again<CSMyClan>() && CachePvp.TypeMemberClan == CachePvp.CLAN_VICE_MASTER);
    }

    private void GiveCards()
    {
        OpenClan(nameof(LobbyTeamPopup.OpenAidCenter), nameof(AidRow.ClickDonate));
        Await("the medals", () => CachePvp.Medal > 0);
    }

    private void Promote()
    {
        OpenClan(nameof(LobbyTeamPopup.OpenHeadQuater), nameof(InfiniteItemMyClan.ButtonReadmore));
        PressBehind(nameof(InfiniteItemMyClan.ButtonReadmore), nameof(InfiniteItemMyClan.bSetToVice));
        Press(nameof(MemberSettingTeamPopup.Confirm));
    }

    private void OpenClan(string page, string button)
    {
        _hand.GoHome();
        HomeWays.Tabs!.ActiveClan();
        PressBehind(page, button);
    }

    /// <summary>News of the clan may lead back to its lobby, or fold a row: then he takes the way once more.</summary>
    private void PressBehind(string way, string button) => Await(button, () =>
    {
        if (PopupStageManager.isWaiting) return false;
        var controls = new Glance().Controls;
        if (controls.Find(control => control.Calls(button)) is { } wanted) return _hand.Use(wanted);
        if (controls.Find(control => control.Calls(way)) is { } opener) _hand.Use(opener);
        return false;
    });

    /// <summary>Asks now and then, since nobody is told what others do.</summary>
    private static bool Again<T>() where T : CSMessage, new()
    {
        if (Time.Frame % StepsBetweenRequests == 0) new T().Send(false);
        return true;
    }
}
