/*
 * Runs the newcomers' layout of PopupLeaderboard. OpenNewbie asks for the board, draws what
 * CachePvp already holds and starts on the prizes; the answer comes back through LoadLeaderboard
 * to HearNewbie, which redraws or falls back to the usual boards. SetupNewbie fills the texts and
 * restarts the countdown, and when that runs out the board is asked for again if it is still on
 * offer.
 */
using System.Collections;

namespace Quorvel.Game.Social;

// The second layout: a newcomer's prizes and time left on one tab, the ranking on the other.
public sealed partial class PopupLeaderboard
{
    public const int newbieDay = SCLeaderboardNewbie.Days;

    private const int LeaderboardScene = 7;

    public SceneObject newbieLeaderboard = null!, newbieReward = null!;
    public Button btnNewbieReward = null!, btnNewbieRank = null!;
    public Label lNewbieEndin = null!, lYourRank = null!, lDesNewbie = null!, lRules = null!;
    public List<Label> lNewbieRanks = [], lNewbieRewards1 = [], lNewbieRewards2 = [], lNewbieRewards3 = [];
    public List<Picture> sNewbieRewards1 = [], sNewbieRewards2 = [], sNewbieRewards3 = [];
    public InfiniteItemBehavior yourNewbieRank = null!;

    private Routine? ieUpdateNewbieEndin;

    public void SelectTabNewBie(int index) => Light(index, btnNewbieReward, btnNewbieRank);

    public void ClickNewBieRank()
    {
        if (area == LeaderboardArea.newbie) return;
        SelectTabNewBie(1);
        ShowPage(hasPrizes: false, hasOwnRow: true);
        TurnTo(LeaderboardArea.newbie);
    }

    public void ClickNewbieReward()
    {
        // The prizes tab has no area of its own; leaving newbie here lets ClickNewBieRank pass its
        // check when the ranking is opened again.
        area = LeaderboardArea.local;
        SelectTabNewBie(0);
        ShowPage(hasPrizes: true, hasOwnRow: false);
        ResetTopInfo();
    }

    public void SetupNewbie()
    {
        // Comes before the check because the countdown can do without a board.
        RestartCountdown();
        if (CachePvp.scLeaderboardNewbie is not { } board) return;

        lRules.Text = ScriptLocalization.rule.Colon();
        lDesNewbie.Text = ScriptLocalization.des_in_newbie_leaderboard + "\n"
            + ScriptLocalization.des_after_14_days_players_will_be_rewarded.WithNumber(newbieDay);
        lYourRank.Text = Stressed(ScriptLocalization.msg_your_rank, "%{rank_number}", $"{board.myRank}");
        for (var i = 0; i < lNewbieRanks.Count; i++)
            (lNewbieRanks[i].Object.Parent!.Active, lNewbieRanks[i].PlainText) = (i < board.ranks?.Count, board.ranks?.ElementAtOrDefault(i) ?? "");
        ShowTier(board.rewards1, lNewbieRewards1, sNewbieRewards1);
        ShowTier(board.rewards2, lNewbieRewards2, sNewbieRewards2);
        ShowTier(board.rewards3, lNewbieRewards3, sNewbieRewards3);

        // The own row shares its record with CachePvp.OldMyInfo, so the rank written here stays in
        // that cache.
        var own = CachePvp.OldMyInfo ??= CachePvp.MyInfo;
        own.ranking = board.myRank;
        yourNewbieRank.SetData(own);
        yourNewbieRank.generalInfo.rankvip.SetRankVialevel(null);
    }

    private static string Stressed(string text, string place, string value) => "[c][FFFFFF]" + text.Replace(place, $"[-][/c][c][F93F26]{value}[-][/c]");

    private static void ShowTier(List<RewardInfo>? rewards, List<Label> amounts, List<Picture> icons)
    {
        // Zip ends with the shortest of the three, so prizes beyond the labels or icons are not
        // shown.
        foreach (var (reward, amount, icon) in (rewards ?? []).Zip(amounts, icons)) PopupLeaderboardNewbieReward.Show(reward, icon, amount);
    }

    private void OpenNewbie()
    {
        new CSSceneLoaded { sceneIndex = LeaderboardScene }.Send(false);
        new CSLeaderboardNewbie().Send(false);
        (homeLeaderboard.Active, newbieLeaderboard.Active, lTitle.Text) = (false, true, ScriptLocalization.title_newbie_leaderboard);
        SetupNewbie();
        ClickNewbieReward();
    }

    // A board that has ended gives way to the usual ones and is not asked for again.
    private void HearNewbie()
    {
        // A missing board counts as running, and so does one with 0 seconds left; below 0 it has
        // ended.
        if (CachePvp.scLeaderboardNewbie is not { remainSeconds: < 0 }) SetupNewbie();
        else OpenUsual();
    }

    private void OnSceneLoad(Message message)
    {
        if (OffersNewbieBoard) RestartCountdown();
    }

    private void RestartCountdown()
    {
        Stop(ieUpdateNewbieEndin);
        // Without a board the end is newbieDay days after CreateDay, counted in server seconds.
        var left = CachePvp.scLeaderboardNewbie?.remainSeconds ?? (CachePvp.CreateDay + newbieDay) * TimeSpan.SecondsPerDay - TimeServer.totalSeconds;
        ieUpdateNewbieEndin = Run(CountDown(TimeServer.totalSeconds + left));
    }

    private IEnumerator CountDown(long end)
    {
        // The clock is read anew at each step, so late steps do not add up. With 90061 seconds
        // left the label gets 1 day and 01:01:01.
        while (end - TimeServer.totalSeconds is > 0 and var left)
        {
            var time = TimeSpan.FromSeconds(left);
            lNewbieEndin.Text = Stressed(ScriptLocalization.end_in, "%{time}", $"{ScriptLocalization.count_days.WithNumber(time.Days)} {time:hh\\:mm\\:ss}");
            yield return Wait.RealSeconds(1);
        }
        lNewbieEndin.Text = $"{ScriptLocalization.count_days.WithNumber(0)} 00:00:00";
        yield return Wait.Seconds(1);
        if (OffersNewbieBoard) new CSLeaderboardNewbie().Send(false);
    }
}
