/*
 * Shows the way to the clan page while the client configuration turns clans on, and works out its
 * warning anew whenever that configuration or the own clan's answer arrives.
 */
namespace Quorvel.Game.Social;

/// <summary>A button to the clan's page; at the weekend it reminds the leaders of their clan.</summary>
public sealed class ButtonBottomLeftHomeClan : Behaviour
{
    public SceneObject iconWarning = null!;

    public void OnClick() => PopupManager.Instance.ShowClanPopup();

    protected override void OnWake()
    {
        Listen(nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig), _ => Refresh());
        Listen(nameof(EventName.Clan.LoadMyClan), _ => Refresh());
        if (CachePvp.scMyClan == null) new CSMyClan().Send(false);
        Refresh();
    }

    private void Refresh()
    {
        // The weekday comes from the server's time in UTC, not the device's clock; without an
        // answer there is no warning.
        iconWarning.Active = CachePvp.scMyClan is { } answer && ClanRoles.IsLeader
            && DateTime.UnixEpoch.AddMilliseconds(answer.timeServer).DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
        Object.Active = CachePvp.sCClientConfig.turnOnTeam == 1;
    }
}
