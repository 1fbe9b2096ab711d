namespace Quorvel.Game.Modes;

/// <summary>The three bets that a player is offered.</summary>
public readonly record struct DuelBets(int Min, int Middle, int Max)
{
    public static DuelBets OfDuel => Of(CachePvp.listGoldBet, DuelLadder.RankOf(CachePvp.PlayerLevel.code));
    public static DuelBets OfTeams => Of(CachePvp.listGoldBet2vs2, DuelLadder.RankOf(CachePvp.PlayerLevel.code));

    public int[] All => [Min, Middle, Max];

    /// <summary>The rank's three of the server's list, or its last three.</summary>
    public static DuelBets Of(List<int> list,
        int rank) => Math.Min(3 * rank, list.Count) is >= 3 and var end
            ? new(list[end - 3], list[end - 2], list[end - 1]) : new(Constant.BETTING_AMOUNT_MIN, Constant.BETTING_AMOUNT_MIDDLE, Constant.BETTING_AMOUNT_MAX);

    /// <summary>Says so when the gold is not enough for the chosen bet of a duel.</summary>
    public static bool CanPayDuel()
    {
        var gold = CacheGame.GetTotalCoin();
        if (gold >= OfDuel.Min && gold >= OrrinCacheGame.GetBettingAmountPvP()) return true;
        CachePvp.isShowPopupVideo = true;
        Notifier.Tell(gold < OfDuel.Min ? ScriptLocalization.notifi_pvp_more_gold : ScriptLocalization.notifi_not_enough_coin, clickSuccess: true);
        return false;
    }

    /// <summary>A saved bet that is not offered becomes the least; a friend's challenge keeps its none.</summary>
    public static void SettleDuelBet()
    {
        if (!PopupManager.Instance.goToPVP && !OfDuel.All.Contains(OrrinCacheGame.GetBettingAmountPvP())) OrrinCacheGame.SetBettingAmountPvP(OfDuel.Min);
    }

    public static string SeasonEndText()
    {
        var hours = Math.Max(0, CachePvp.timeEndSession) / 3600;
        return ScriptLocalization.info_season_end.Replace("%{total_day}", $"[ff0000]{hours / 24}[-]").Replace("%{total_hour}", $"[ff0000]{hours % 24}[-]");
    }
}
