/*
 * Holds the clan hub's ways into war, glory chest, requests, mail and shop, with the times and the
 * veil shown beside them. Taps either open a popup or tell why it stays shut. Answers from the
 * server feed two countdowns, both restarted through CountAnew, and a donation covers the hub
 * until its answer or a time limit.
 */
namespace Quorvel.Game.Social;

public sealed partial class PopupClan
{
    private const float SecondsOfVeil = 5;

    public SceneObject panelContentWar = null!, iconWarning = null!, buttonGloryChest = null!, panelLoading = null!, gShopClan = null!, buttonTeamMail = null!;
    public Label lStatusTime = null!, lStatusTimeDonate = null!;

    private bool isGloryChestActive;
    private Routine? countDown2Minutes, countDown2MinutesDonate, wait5s;

    public void bWar()
    {
        if (HomeWays.IsOn(HomeWays.Switches.clanWarType)) bWarActiveClanWar();
    }

    public void bWarActiveClanWar()
    {
        // A second tap on the open tab would only repeat the work below.
        if (IsShown(sBtnWar)) return;

        Select(sBtnWar);
        ActivePanelWar();
        buttonGloryChest.Active = false;
    }

    public void ActivePanelWar() => panelContentWar.Active = true;

    public void OnClanWarInfo(Message message) => ShowWarning();

    public void ShowGloryChest()
    {
        if (CachePvp.TypeMemberClan != CachePvp.HAS_NO_CLAN) PopupManager.Instance.ShowGloryChestPopup();
        else ClanRefusals.Tell(ScriptLocalization.msg_join_team_to_open);
    }

    public void OnTournamentInfo(Message<SCTournamentInfo> message)
    {
        // Any other status leaves the running countdown as it is.
        if (message.Data.status == SCMessage.SUCCESS) CountAnew(ref countDown2Minutes, lStatusTime, message.Data.remainTime);
    }

    public void OnShowButtonRequestChat(Message<int> message)
    {
        if (message.Data > 0) CountAnew(ref countDown2MinutesDonate, lStatusTimeDonate, message.Data);
        else Stop(countDown2MinutesDonate);
    }

    public void RequestItem() => PopupManager.Instance.ShowSelectCardTypePopup();

    public void RequestItemDeactive() => ClanRefusals.Tell(ScriptLocalization.msg_request_cooldown_not_over_yet);

    /// <summary>The hub shows no medals.</summary>
    public void OnChangeMedal(Message message) { }

    public void OnCSDonate(Message message)
    {
        // The limit counts from the latest donation: with one at 0 and one at 3 seconds, the first
        // timer would otherwise lift the veil at 5 instead of 8.
        Stop(wait5s);
        panelLoading.Active = true;
        wait5s = Delay(SecondsOfVeil, () => panelLoading.Active = false, Clock.Real);
    }

    public void OnSCDonate(Message message)
    {
        // The answer came in time, so the timer must not go on and cut short the veil of a later
        // donation.
        Stop(wait5s);
        PvpUtil.SendUpdatePlayer("Donate card in clan", "");
        panelLoading.Active = false;
    }

    public void bLog() => PopupManager.Instance.ShowDonateInfoPopup();

    public void ButtonInvite() => PopupManager.Instance.ShowTeamMailPopup();

    public void bShopClan()
    {
        if (!NetManager.Instance.IsOnline) PopupManager.Instance.ShowToast(ScriptLocalization.notifi_pvp_disconnect_server);
    }

    /// <summary>
    /// Missing war data compares as false, so the icon stays hidden.
    /// </summary>
    private void ShowWarning() => iconWarning.Active = CachePvp.clanwarInfo?.info?.timeToNextWar > 0 && ClanRoles.IsLeader;

    /// <summary>
    /// Takes the routine by reference so that the caller's field holds the new one and the next
    /// call can stop it.
    /// </summary>
    private void CountAnew(ref Routine? running, Label label, long seconds)
    {
        Stop(running);
        // Written at once, so the label is right before the first count, and also for 0, where no
        // countdown starts.
        label.Text = seconds.ToTime("hh:mm:ss");
        if (seconds > 0) running = Run(ClanCountdown.Count(seconds, left => label.Text = left.ToTime("hh:mm:ss")));
    }
}
