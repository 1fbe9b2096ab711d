/*
 * Draws the day's trophies against the stages that open chests, and asks for a chest when its
 * button is pressed. OnWake binds the buttons once, while OnShown subscribes to the news, fills
 * the texts and starts the clock. UpdateUI redraws the rows from CachePvp after a claim's answer,
 * a new day or an update of the player, so this class keeps no state of a chest itself.
 * CountToMidnight only hands out a text, so other screens can run the same clock.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The four chests that a day's trophies open.</summary>
public sealed class PopupPvpDailyReward : SocialPopup<PopupPvpDailyReward>
{
    private const float SecondsBetweenClaims = 1;
    /// <summary>
    /// The largest lower bound still written as a range: 20 and 40 read 20-40, but from 100 on only
    /// the lower one appears, as in &gt;150.
    /// </summary>
    private const int MostWrittenOut = 99;

    public Label lResetin = null!, lCurrentTrophy = null!, lPerfect = null!, lWin = null!, lDraw = null!, lLose = null!;
    public Label[] lTrophyStages = [], lRewardStages = [];

    /// <summary>The first child of each is its tick.</summary>
    public Picture[] sRewardStages = [];

    public Button[] btnsClaim = [], btnsCantClaim = [], btnsClaimed = [], listBtnRewardInfo = [];

    private float clickThreshold;
    private Routine? ieCountdownTimeDaily;

    /// <summary>
    /// Counts to the last second of the server's day, so it never falls below zero: at 23:59:59 it
    /// is 86400 - 1 - 86399 = 0, and at midnight it starts again from 86399.
    /// </summary>
    private static long SecondsToMidnight => TimeSpan.SecondsPerDay - 1 - (long)SCSceneLoaded.timeServer2.TimeOfDay.TotalSeconds;

    protected override void OnWake()
    {
        base.OnWake();
        // The foreach gives each lambda a chest of its own; with the counter of a for loop they
        // would all see its final value. The four arrays of buttons must be at least as long as
        // sRewardStages.
        foreach (var chest in Enumerable.Range(0, sRewardStages.Length))
        {
            btnsClaim[chest].Clicked.Add(() => Claim(chest));
            btnsCantClaim[chest].Clicked.Add(() => Notifier.Tell(ScriptLocalization.msg_cant_claim, clickSuccess: false));
            btnsClaimed[chest].Clicked.Add(() => Notifier.Tell(ScriptLocalization.msg_you_claimed, clickSuccess: false));
            // Rewards lie in pairs, the lower bound first, so chest 2 begins at entry 4. A missing
            // or short list yields null here instead of an exception.
            listBtnRewardInfo[chest].Clicked.Add(() => UIItemReward.ShowInfo(CachePvp.PvPRewardInfo.rewardInfos?.ElementAtOrDefault(2 * chest)));
        }
    }

    protected override void OnShown()
    {
        clickThreshold = 0;
        Listen(SCClaimPvpDailyReward.News, OnClaimPvpDailyReward);
        Listen(nameof(EventName.PVP.SCSceneLoad), OnSceneLoad);
        Listen(nameof(EventName.PVP.SCCheckPvpNewDay), _ => UpdateUI());
        // Brings the day that began while the line was broken.
        Listen(nameof(EventName.ChangeProperties.UpdatePlayerInfo), _ => UpdateUI());
        // Zip ends with the shorter side, so a label without a score keeps its text.
        foreach (var (label, trophies) in ((Label[])[lPerfect, lWin, lDraw, lLose]).Zip(CachePvp.PvPRewardInfo.winloseScore)) label.Text = $"+{trophies}";
        UpdateUI();
        IEUpdateTimeDailyReward();
    }

    protected override void OnUpdate() => clickThreshold = Math.Max(0, clickThreshold - Time.RealDelta);

    /// <summary>Tells the time until the server's next day, each second.</summary>
    internal static IEnumerator CountToMidnight(Action<string> show)
    {
        while (true)
        {
            var left = SecondsToMidnight;
            show($"[c][F93F26]{left.ToTime("hh:mm:ss")}[-][/c]");
            // Waits of a second are always a little longer, and the clock would leave one out.
            yield return Wait.While(() => SecondsToMidnight == left);
        }
    }

    public void Claim(int index)
    {
        // Swallows quick repeated presses on any chest: the threshold is set to a second before
        // the other checks, and OnUpdate lowers it in real time, so a slowed or paused game does
        // not stretch it.
        if (clickThreshold > 0) return;
        clickThreshold = SecondsBetweenClaims;
        if (CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_pvp_daily) && HomeWays.IsOnline()) DuelClaims.AskForChest(index);
    }

    public void UpdateUI()
    {
        var (table, own) = (CachePvp.PvPRewardInfo, CachePvp.PlayerLevel);
        // Only the shown number is capped at trophyMax; the stages below are compared with the
        // uncapped trophies.
        lCurrentTrophy.Number = Math.Min(own.trophy, table.trophyMax);
        for (var i = 0; i < sRewardStages.Length; i++)
        {
            var row = lTrophyStages[i].Object.Parent!;
            // A row needs both a pair of rewards and a stage, or it is hidden: seven rewards make
            // three rows. With a null list the comparison is false, which is why the list may be
            // read without a check below.
            if (!(row.Active = i < table.rewardInfos?.Count / 2 && i < table.rewardStage.Length)) continue;
            var (low, high) = (table.rewardInfos![2 * i], table.rewardInfos[2 * i + 1]);
            // Just one of the three buttons ends up active, and locked wins over claimed. Trophies
            // equal to the stage already unlock it.
            var (isClaimed, isLocked) = (own.claimReward.Contains(i), own.trophy < table.rewardStage[i]);
            (lTrophyStages[i].Number, lRewardStages[i].Text) = (table.rewardStage[i], low.ra > MostWrittenOut ? $">{low.ra}" : $"{low.ra}-{high.ra}");
            (sRewardStages[i].Sprite, sRewardStages[i].Object.Children[0].Active) = (QuorvelMail.GetSpriteName((int)(ItemTypeEnum)low), isClaimed);
            (btnsClaimed[i].Object.Active, btnsClaim[i].Object.Active, btnsCantClaim[i].Object.Active) = (isClaimed && !isLocked, !isClaimed && !isLocked,
                isLocked);
        }
    }

    private void OnClaimPvpDailyReward(Message<SCClaimPvpDailyReward> message) => UpdateUI();

    private void OnSceneLoad(Message message) => IEUpdateTimeDailyReward();

    private void IEUpdateTimeDailyReward()
    {
        // This also runs on scene news while a clock is going, and two of them would write the
        // same label.
        Stop(ieCountdownTimeDaily);
        ieCountdownTimeDaily = Run(CountToMidnight(left => lResetin.Text = ScriptLocalization.reset_in.Replace("%{time}", left)));
    }
}
