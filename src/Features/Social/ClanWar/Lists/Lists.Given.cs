/*
 * Adds entry points to the clan war lists: views of their rows, a join request, and handlers that
 * note in loadRank whether the world or the local ranking is loaded.
 */
namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public abstract partial class WarClanList<TRow>
{
    public List<ClanInfo> listClan => originalData;

    public static void Join(ClanInfo clan) => ClanUtil.SendWithLevel(new CSClanJoinRequest(clan.id));
}

public sealed partial class InfiniteListLocalClanWar
{
    public void OnLoadedWorldRank(Message message) => loadRank = "world";

    public void OnLoadedCacheLocalRankClanWar(Message message) => LoadedCacheLocalRank();

    private void LoadedCacheLocalRank()
    {
        loadRank = "local";
        // A copy goes in, since listClan is the table's own originalData and would otherwise be
        // handed back to the table that holds it.
        InitTableView([.. listClan]);
    }

    public void LoadedLocalRankClanWar(List<ClanInfo> clans)
    {
        loadRank = "local";
        Show(clans);
    }
}

public sealed partial class InfiniteListContributorClanWar
{
    public List<ClanWarContributorMemberInfo> listWorldClanWarContributorMemberInfo => originalData;
}

public sealed partial class InfiniteListPopulatorClanInfoClanWar
{
    public List<ClanWarHistoryMemberInfo> listClanWarHistoryMemberInfo => originalData;
}
