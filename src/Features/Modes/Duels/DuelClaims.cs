namespace Quorvel.Game.Modes;

/// <summary>
/// The duels' chests and season prizes: asked for until the server has answered, and granted once, whether or not their screen is still there.
/// </summary>
public static class DuelClaims
{
    private const string Chest = "duel chest ";

    public static SeasonClaim DuelSeason { get; } = new(CSPvPSessionRewardedClaim.Topic, Why_SourceSink.Pvp);
    public static SeasonClaim TeamSeason { get; } = new(CSCoopPvPSeasonRewardedClaim.Topic, Why_SourceSink.Pvp2v2);

    /// <summary>The day's trophies have opened a chest that is not taken yet.</summary>
    public static bool HasChest => CachePvp.PvPRewardInfo.rewardStage
        .Where((needed, chest) => needed <= CachePvp.PlayerLevel.trophy && !CachePvp.PlayerLevel.claimReward.Contains(chest)).Any();

    /// <summary>The roll, 0 to 100, picks a band, the highest first; the share, 0 to 1, a place in it.</summary>
    public static int DrawAmount(int low, int high, IReadOnlyList<int> weights, int roll, float share)
    {
        var band = Math.Max(0, weights.Count - 1);
        for (var sum = 0; band > 0 && roll >= (sum += weights[band]);) band--;
        var width = (high - low) / (double)Math.Max(1, weights.Count);
        return Math.Clamp((int)Math.Round(share * (width + 1) + width * band + low), low, Math.Max(low, high));
    }

    public static void AskForChest(int index) => OpenRequests.Ask($"{Chest}{index}", new CSClaimPvpDailyReward(index));

    internal static void TakeChest(SCClaimPvpDailyReward answer) => Prefs.Together(() =>
    {
        var index = answer.index ?? CSClaimPvpDailyReward.cachedIndex;
        if (!OpenRequests.Close($"{Chest}{index}")) return;
        if (answer.status == SCMessage.SUCCESS) OpenChest(index);
        else Notifier.Tell(answer.message ?? "", clickSuccess: false);
    });

    private static void OpenChest(int index)
    {
        var (table, own) = (CachePvp.PvPRewardInfo, CachePvp.PlayerLevel);

        // An answer from before midnight pays, and leaves the new day's chest closed.
        if (own.trophy >= table.rewardStage.ElementAtOrDefault(index) && !own.claimReward.Contains(index)) own.claimReward.Add(index);
        if (table.rewardInfos?.Skip(2 * index).ToArray() is not [var low, var high, ..])
        {
            Notifier.Tell(ScriptLocalization.msg_cant_claim, clickSuccess: false);
            return;
        }
        var amount = DrawAmount(low.ra, high.ra, table.rewardRate, Rng.Play.Range(0, 101), Rng.Play.Range(0f, 1f));
        Grant([new RewardInfo(low.rs, amount, low.dt)], Why_SourceSink.PvpDaily, Where_SourceSink.Pvp);
    }

    /// <param name="claimedOn">The screen that is over with it: the reward takes its place.</param>
    internal static void Grant(List<IReward> rewards, Why_SourceSink why, Where_SourceSink where, Type? claimedOn = null)
    {
        var got = new BaseCollector().Claim(rewards, typeof(DuelClaims), where, why);
        DuelScreens.WhenFree(() =>
        {
            if (DuelScreens.Shown<PopupFindPvP>() != null || DuelScreens.Get<PopupRewardItem>()?.AutoClaim(false).SetRewards(got) is not { } popup) return;
            if (claimedOn != null && PopupStack.IsTopType(claimedOn)) popup.ShowPopupReplace(canBack: false);
            else popup.ShowPopup();
        });
    }

    /// <summary>The reward of a season: told by the server, then asked for.</summary>
    public sealed class SeasonClaim(string topic, Why_SourceSink why)
    {
        private readonly PerAccount<List<IReward>?> _told = new(() => null);

        public void Ask(SCMessage news, RewardConfigManager.Where place, IEnumerable<IReward?> rewards, CSMessage claim)
        {
            if (!CachePvp.rewardConfigManager.isClaimEnable(place, false) || !NetworkUtil.IsConnectionAvailable_OnlineMode()
                || news.status != SCMessage.SUCCESS) return;
            _told.Value = [.. rewards.OfType<IReward>()];
            Ask(claim);
        }

        public void Ask(CSMessage claim) => OpenRequests.Ask(topic, claim);

        /// <summary>True for the first answer only: who hears that pays.</summary>
        public bool Close() => OpenRequests.Close(topic);

        internal void Answer(SCMessage answer, List<RewardInfo>? paid) => Prefs.Together(() =>
        {
            if (!Close()) return;
            if (answer.status != SCMessage.SUCCESS) DuelScreens.Refuse(answer.message);
            else if ((paid?.Select(reward => reward.CreateRewardClaim()).OfType<IReward>().ToList() ?? _told.Value) is { Count: > 0 } rewards)
                Grant(rewards, why, Where_SourceSink.SeasonReward);
            _told.Value = null;
        });
    }
}
