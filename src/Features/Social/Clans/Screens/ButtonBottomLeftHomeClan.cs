namespace Quorvel.Game.Social;

/// <summary>A button to the clan's page. Its dot says that somebody there waits for the player; at the weekend it reminds the leaders of their clan.</summary>
public sealed class ButtonBottomLeftHomeClan : Behaviour
{
    /// <summary>The invitations have been looked at.</summary>
    public const string ClanInvitationsSeen = "M_OnClanInvitationsSeen";

    public SceneObject iconWarning = null!;

    public void OnClick() => PopupManager.Instance.ShowClanPopup();

    protected override void OnWake()
    {
        foreach (var news in (string[])[nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig), nameof(EventName.Clan.LoadMyClan),
            nameof(EventName.Clan.LeaveClan), SecondTicker.NewDay])
            Listen(news, _ => Refresh());
        Listen(ClanNews.LoadMyClan, _ => WarNews.Ask());
        // The server's day begins a moment after the game's.
        Listen(SecondTicker.NewDay, _ => Delay(1, WarNews.Ask, Clock.Real));
        Listen(ClanNews.LoadClanInvite, message =>
        {
            ClanInvitations.Take(message);
            Refresh();
        });
        Listen(ClanInvitationsSeen, _ => Refresh());
        Listen(ClanDot.Changed, _ => Refresh());
        // A call for cards is one only for who has such a card.
        Listen(MessageID.ON_CHANGE_SPECIFIC_CARD, _ => Refresh());
        Simple.Center.Instance.GetOrCreate<ClanReconnection>();
        if (CachePvp.scMyClan == null) new CSMyClan().Send(false);
        if (CachePvp.clanInfo == null && Gates.Clans.IsOpen) new CSMyClanInvitation().Send(false);
        Refresh();
    }

    private void Refresh()
    {
        Object.Active = CachePvp.sCClientConfig.turnOnTeam == 1;
        var isLeadersWeekend = CachePvp.scMyClan != null && ClanRoles.IsLeader && CachePvp.dateTime.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
        iconWarning.Active = Object.Active && Gates.Clans.IsOpen
            && (isLeadersWeekend || ClanInvitations.HasNew || ClanDot.HasAny);
    }
}
