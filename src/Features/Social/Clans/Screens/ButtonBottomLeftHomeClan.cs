namespace Quorvel.Game.Social;

/// <summary>A button to the clan's page; at the weekend it reminds the leaders of their clan.</summary>
public sealed class ButtonBottomLeftHomeClan : Behaviour
{
    public SceneObject iconWarning = null!;

    public void OnClick() => PopupManager.Instance.ShowClanPopup();

    protected override void OnWake()
    {
        foreach (var news in (string[])[nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig), nameof(EventName.Clan.LoadMyClan), nameof(EventName.Clan.LeaveClan), SecondTicker.NewDay])
            Listen(news, _ => Refresh());
        if (CachePvp.scMyClan == null) new CSMyClan().Send(false);
        Refresh();
    }

    private void Refresh()
    {
        Object.Active = CachePvp.sCClientConfig.turnOnTeam == 1;
        iconWarning.Active = Object.Active && CachePvp.scMyClan != null && ClanRoles.IsLeader && CachePvp.dateTime.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
    }
}
