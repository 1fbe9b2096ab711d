namespace Quorvel.Game.Social;

/// <summary>A list of clans that a search refills.</summary>
public abstract partial class SearchedClanList<TRow> : ClanList<ClanInfo, TRow> where TRow : JoinableClanRow
{
    protected override bool GuardsClicks => false;

    public void LoadedSearchClan(Message<List<ClanInfo>?> message) => Show(message.Data);

    protected override void ListenForRecords()
    {
        Listen(ClanNews.LoadedSearchClan, LoadedSearchClan);
        // A search that failed brings back what it hid.
        Listen(ClanNews.LoadSearchClan, _ =>
        {
            if (Status is { Look: ListLook.Loading }) RefreshTableView();
        });
    }

    protected override void Fill(TRow row, ClanInfo clan, int index) => row.SetData(clan);
}

/// <summary>The world's ranking of clans.</summary>
public sealed class InfiniteListWorldClanPopulator : SearchedClanList<InfiniteItemWorldClan>;

/// <summary>The clans that the server suggests.</summary>
public sealed class InfiniteListClanSuggest : SearchedClanList<InfiniteItemClanSuggest>
{
    public void OnLoadedSuggestClanForList(Message<List<ClanInfo>?> message) => Show(message.Data);

    protected override void ListenForRecords()
    {
        base.ListenForRecords();
        Listen(ClanNews.LoadedSuggestClanForList, OnLoadedSuggestClanForList);
    }
}
