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
            WriteToClan();
        }
        else
        {
            AcceptClan();
            AskForCards();
            ReadMails();
        }
        _hand.GoHome();
    }

    private void InviteIntoClan()
    {
        ClanFounding.Ask(new CSClanCreate("Night Owls", 0, ClanInfo.Closed, 0));
        Await("the clan", () => CachePvp.clanInfo != null);
        PressInClan(nameof(TeamHeadQuaterInfo.Invite), nameof(LobbyTeamPopup.OpenHeadQuater));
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
        // His finger slips: the button beside it asks first.
        Press(nameof(ItemClanInvite.bDeny));
        Press(nameof(PopupNotice.OnCancel));
        Press(nameof(ItemClanInvite.bAccept));
        Await("the clan", () => CachePvp.clanInfo != null);
    }

    private void AskForCards()
    {
        PressInClan(nameof(PopupSelectCardType.OnClickBtnConfirm), nameof(AidTeamPopup.OpenPopupSelectCard), nameof(LobbyTeamPopup.OpenAidCenter));
        PressInClan(nameof(MyAidRequestItem.ClaimDonation), nameof(LobbyTeamPopup.OpenAidCenter));
        Await("his new rank", () => Again<CSMyClan>() && CachePvp.TypeMemberClan == CachePvp.CLAN_VICE_MASTER);
    }

    private void GiveCards()
    {
        PressInClan(nameof(AidRow.ClickDonate), nameof(LobbyTeamPopup.OpenAidCenter));
        Await("the medals", () => CachePvp.Medal > 0);
    }

    private void Promote()
    {
        PressInClan(nameof(MemberSettingTeamPopup.Confirm), nameof(InfiniteItemMyClan.bSetToVice), nameof(InfiniteItemMyClan.ButtonReadmore),
            nameof(LobbyTeamPopup.OpenHeadQuater));
    }

    /// <summary>Calls the clan to war.</summary>
    private void WriteToClan()
    {
        PressInClan(nameof(TeamHeadQuaterInfo.OpenMail), nameof(LobbyTeamPopup.OpenHeadQuater));
        Await("the letter", () => Scenes.Find<PopupTeamMail>() is { InPlay: true });
        var letter = Scenes.Find<PopupTeamMail>()!;
        Press("what it says", control => control.Widget == letter.btnAction[^1]);
        Press("the next step", control => control.Widget == letter.btnNextPart1);
        Press(nameof(PopupTeamMail.ButtonCheckAll));
        Press(nameof(PopupTeamMail.bSend));
    }

    /// <summary>And the host's, whose gift is for a visit to its page.</summary>
    private void ReadMails()
    {
        SCNewNotify.Browser = _ => World.TellPaused(true);
        _hand.GoHome();
        HomeWays.Show(nameof(PopupMailBox));
        Press(nameof(InfiniteItemPopupMail.ButtonGoUrl));
        World.TellPaused(false);
        Await("the visit's gift", () => PopupStageManager.isTop(typeof(PopupRewardItem)));
        _hand.GoHome();
        HomeWays.Show(nameof(PopupMailBox));
        Press(nameof(InfiniteItemPopupMail.ButtonClanWar));
        Await("the clan's page", () => PopupTeamGeneral.isEnable);
    }

    /// <summary>The ways to the button come after it, the last step first: news of the clan may lead back to its lobby, or fold a row.</summary>
    private void PressInClan(string button, params string[] ways)
    {
        _hand.GoHome();
        HomeWays.Tabs!.ActiveClan();
        Await(button, () =>
        {
            if (PopupStageManager.isWaiting) return false;
            var controls = new Glance().Controls;
            if (controls.Find(control => control.Calls(button)) is { } wanted) return _hand.Use(wanted);
            if (ways.Select(way => controls.Find(control => control.Calls(way))).FirstOrDefault(control => control != null) is { } step) _hand.Use(step);
            return false;
        });
    }

    /// <summary>Asks now and then, since nobody is told what others do.</summary>
    private static bool Again<T>() where T : CSMessage, new()
    {
        if (Time.Frame % StepsBetweenRequests == 0) new T().Send(false);
        return true;
    }
}
