namespace Quorvel.Game.Social;

/// <summary>Hands over the gold of the clan war's levels. Medals and runes are with the server.</summary>
public static class ClanWarPrizes
{
    /// <summary>False while the server has closed this place, or is gone.</summary>
    public static bool TakeGold(int gold, Where_SourceSink where)
    {
        if (gold <= 0 || !NetManager.Instance.IsOnline || !CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_clan_war_complete, showPopupForceUpdate: false)) return false;
        CacheGame.SetTotalCoin(CacheGame.GetTotalCoin() + gold, Why_SourceSink.Clanwar, where, "");
        PvpUtil.SendUpdatePlayer("complete clan war", "complete clan war");
        return true;
    }
}
