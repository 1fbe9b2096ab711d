/*
 * Keeps chest and season claims from the moment they are asked for until the server answers, then
 * pays them through Grant. Now hands out one shared object per session of the line; a new session
 * starts with a fresh one, which drops whatever was still waiting. Chests wait in a queue, while
 * each season holds a single list of rewards.
 */
namespace Quorvel.Game.Modes;

/// <summary>Claims that wait for the server's word. They are granted when it comes, whether or not their screen is still there.</summary>
public sealed class DuelClaims
{
    private static readonly PerRun<DuelClaims?> Current = new(() => null);

    private readonly string _line = Handshake.Session;
    private readonly Queue<int> _chests = new();

    /// <summary>What was asked on a line that has broken is never answered.</summary>
    public static DuelClaims Now => Current.Value is { } known && known._line == Handshake.Session ? known : Current.Value = new DuelClaims();

    public SeasonClaim DuelSeason { get; } = new(Why_SourceSink.Pvp);
    public SeasonClaim TeamSeason { get; } = new(Why_SourceSink.Pvp2v2);

    /// <summary>The roll, 0 to 100, picks a band, the highest first; the share, 0 to 1, a place in it.</summary>
    public static int DrawAmount(int low, int high, IReadOnlyList<int> weights, int roll, float share)
    {
        // Weights 60, 30, 10 are summed from the end: a roll below 10 gives band 2, below 40 band
        // 1, anything else band 0. Without weights band 0 spans the whole range.
        var band = Math.Max(0, weights.Count - 1);
        for (var sum = 0; band > 0 && roll >= (sum += weights[band]);) band--;
        var width = (high - low) / (double)Math.Max(1, weights.Count);
        // With low 100, high 400 and three bands, band 1 at share 0.2 gives 0.2 * 101 + 100 + 100,
        // rounded to 220. The extra 1 can overshoot, as 401 at the very top, so the result is
        // clamped.
        return Math.Clamp((int)Math.Round(share * (width + 1) + width * band + low), low, Math.Max(low, high));
    }

    public void AskForChest(int index)
    {
        // A chest still waiting is not asked for twice, which would queue two payments.
        if (_chests.Contains(index)) return;
        _chests.Enqueue(index);
        new CSClaimPvpDailyReward(index).Send(false);
    }

    internal void TakeChest(SCMessage answer)
    {
        // The answer's chest is taken from the order of asking, so the oldest leaves the queue
        // even on a refusal and may then be asked for again.
        if (!_chests.TryDequeue(out var index)) return;
        if (answer.status != SCMessage.SUCCESS)
        {
            Notifier.Tell(answer.message ?? "", clickSuccess: false);
            return;
        }
        if (!CachePvp.PlayerLevel.claimReward.Contains(index)) CachePvp.PlayerLevel.claimReward.Add(index);
        var table = CachePvp.PvPRewardInfo;
        // Each chest owns two neighbouring entries, its low and high amount: chest 1 reads entries
        // 2 and 3.
        if (table.rewardInfos?.Skip(2 * index).ToArray() is not [var low, var high, ..])
        {
            Notifier.Tell(ScriptLocalization.msg_cant_claim, clickSuccess: false);
            return;
        }
        var amount = DrawAmount(low.ra, high.ra, table.rewardRate, Rng.Play.Range(0, 101), Rng.Play.Range(0f, 1f));
        Grant([new RewardInfo(low.rs, amount, low.dt)], Why_SourceSink.PvpDaily, Where_SourceSink.Pvp);
    }

    internal static void Grant(List<object> rewards, Why_SourceSink why, Where_SourceSink where)
    {
        // The rewards are claimed at once; only the popup waits for a free screen, and it is left
        // out during the search for an opponent.
        var got = new BaseCollector().Claim(rewards, typeof(DuelClaims), where, why);
        DuelScreens.WhenFree(() =>
        {
            if (DuelScreens.Shown<PopupFindPvP>() == null) DuelScreens.Get<PopupRewardItem>()?.AutoClaim(false).SetRewards(got).ShowPopup();
        });
    }

    /// <summary>The reward of a season: told by the server, then asked for.</summary>
    public sealed class SeasonClaim(Why_SourceSink why)
    {
        private List<object>? _waiting;
        private bool _isAsked;

        public void Ask(SCMessage news, RewardConfigManager.Where place, IEnumerable<object?> rewards, CSMessage claim)
        {
            if (_isAsked || !CachePvp.rewardConfigManager.isClaimEnable(place, false) || !NetworkUtil.IsConnectionAvailable_OnlineMode() || news.status != SCMessage.SUCCESS) return;
            (_waiting, _isAsked) = ([.. rewards.OfType<object>()], true);
            claim.Send(false);
        }

        internal void Answer(SCMessage answer)
        {
            // Cleared on success and refusal alike, so that a refused season can be asked for
            // again.
            _isAsked = false;
            if (_waiting is not { } rewards) return;
            if (answer.status != SCMessage.SUCCESS)
            {
                DuelScreens.Refuse(answer.message);
                return;
            }
            // Emptied before paying, so a repeated answer finds nothing to grant.
            _waiting = null;
            Grant(rewards, why, Where_SourceSink.SeasonReward);
        }
    }
}
