namespace Quorvel.Game.Social;

/// <summary>Grants what the server has paid out of a clan, in whatever scene the answer finds the player.</summary>
internal static class ClanPrizes
{
    public static void Grant(List<KeyValueItem> items, Why_SourceSink why, Where_SourceSink where, Where_SourceSink whereInLevel)
    {
        if (HomeUIManager.Instance?.GetPopup<PopupRewardItem>() is { } atHome) atHome.SetWhyWhere(why, where).SetRewards(items).ShowPopup();
        else if (PopupRegistry.Current?.GetPopup<PopupClaim>() is { } inLevel) inLevel.ShowPopup2().GetReward(items, why, whereInLevel);
        else new BaseCollector().Claim(items, typeof(ClanPrizes), where, why);
    }
}
