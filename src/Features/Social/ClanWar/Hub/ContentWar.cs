/*
 * Shows either the sign-up page or the running week, as the war record from the server decides.
 * OnShown asks for the record, OnInfo takes the answer, and a frame later RefreshInfo picks the
 * page and starts a countdown. When that ends the record is asked for again, and the round begins
 * anew. One countdown at a time is held in _waiting and stopped when the hub is disabled.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The war hub: the running week for whoever takes part in it, else the season with its sign-up.</summary>
public sealed partial class ContentWar : WarScreen
{
    public Intro intro = null!;
    public DayCollection dayCollection = null!;
    public SceneObject lDontHaveClan = null!;

    private Routine? _waiting;

    private static bool HasNoClan => CachePvp.TypeMemberClan == CachePvp.HAS_NO_CLAN;

    public void ShowLeaderboard() => OpenAbove<PopupLeaderboardClanWar>();

    public void ShowHistory() => OpenAbove<PopupHistoryClanWar>();

    public void ShowLog() => OpenAbove<PopupLogClanWar>();

    public void ShowRune() => OpenAbove<PopupArmory>();

    public void ShowRule() => OpenAbove<PopupRewardInfo>(new TeamInfoCenterData(TeamInfoCenterData.rule));

    public override IEnumerator OnShowPopup()
    {
        // The way back from the preparation leads through whatever tab is open.
        if (!PopupTeamGeneral.isEnable)
        {
            PopupTeamGeneral.canSendCSMyClan = false;
            HomeWays.Tabs?.ActiveClan();
        }
        if (CameraController.Instance is { currentPos: not CameraController.TargetPos.Home } camera)
            yield return camera.MoveTo(CameraController.TargetPos.Home);
        yield return base.OnShowPopup();
    }

    public override IEnumerator OnBackFromPrevious()
    {
        yield return base.OnBackFromPrevious();
        if (dayCollection.Object.Active) dayCollection.ReloadContent();
    }

    protected override void OnShown()
    {
        (intro.Object.Active, dayCollection.Object.Active, lDontHaveClan.Active) = (false, false, HasNoClan);
        // Listening starts before the question goes out, so the answer finds its listener.
        Listen(nameof(EventName.ClanWar.ClanWarGetInfo), OnInfo);
        IsLoading = true;
        new CSClanWarInfo().Send(false);
        Chain.Start().Play(ReopenResult());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop(_waiting);
    }

    private static IEnumerator ReopenResult()
    {
        while (PopupStageManager.isWaiting) yield return null;
        // An empty stack, or another popup on top of it, reopens nothing.
        if (PopupStackReload.CurrentStack.TryPop(out var next) && next == typeof(PopupCompleteClanWar))
            ClanScreens.Open<PopupCompleteClanWar>(closeCurrent: true);
    }

    private void OnInfo(Message message)
    {
        (lDontHaveClan.Active, IsLoading) = (HasNoClan, false);
        WarNews.MarkSeen();
        _ = Run(RefreshSoon());
    }

    private IEnumerator RefreshSoon()
    {
        yield return null;
        RefreshInfo();
    }

    private void RefreshInfo()
    {
        // Without a war record neither page is switched; after OnShown that means both stay
        // hidden.
        if (War is not { } war) return;

        // A season reward not yet taken keeps the intro up. At exactly 0 the player must have
        // joined as well as the team; at -1 the team's entry is enough.
        var isInWar = war is { timeToNextWar: <= 0, teamJoined: true, seasonReward: null } && (war.timeToNextWar < 0 || war.memberJoined);
        if (isInWar) ShowDayCollection();
        else ShowIntro();
        // With the end of a war that others fight the next sign-up begins.
        var left = isInWar ? war.timeToEndRound : Math.Max(war.timeToNextWar, war.timeToEndWar);
        // With no time left on the intro, asking again would go round without a pause. Example:
        // next war -50 and end of war 3600 waits 3600 seconds, but -50 and 0 sets no new
        // countdown. A running week asks again even at 0.
        if (!isInWar && left < 1) return;

        // Each answer from the server comes through here, and a countdown left running would ask a
        // second time.
        Stop(_waiting);
        _waiting = Run(WaitToStart(left));
    }

    private void ShowIntro() => (intro.Object.Active, dayCollection.Object.Active) = (true, false);

    private DayCollection ShowDayCollection()
    {
        (intro.Object.Active, dayCollection.Object.Active) = (false, true);
        return dayCollection;
    }

    private IEnumerator WaitToStart(long seconds)
    {
        // By the clock: a machine that slept through midnight wakes up to the new day.
        yield return ClanCountdown.Count(seconds, _ => { });
        IsLoading = true;
        new CSClanWarInfo().Send(false);
    }
}
