namespace Quorvel.Game.Ui;

/// <summary>The board of the player's own country, from lists that its owner keeps filled; it also notes which board was asked for last.</summary>
public sealed class InfiniteListPopulatorLocal : OwnerFedRankList<InfiniteItemBehaviorLocal>
{
    public List<Player> listLocalPlayer { get; set; } = [];

    public List<Player> listLocalPlayerPVP { get; set; } = [];

    public void OnLoadedCacheLocalRank(Message message)
    {
        typeLoadRank = LocalBoard;
        Note(nameof(OnLoadedCacheLocalRank));
        if (message.Data is not 1) Note("loadRank : " + loadRank);
    }

    public void OnLoadedCacheFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    /// <summary>With the number 1 as its data, the board is shown anew even if it is there already.</summary>
    public void OnLoadedCacheLocalMegaRank(Message message)
    {
        OnLoadedCacheLocalRank(message);
        if (!Destroyed && (message.Data is 1 || loadRank != LocalPvp)) LoadedCacheLocalRankPVP();
    }

    public void OnLoadedCacheFacebookMegaRank(Message message) => (typeLoadRank, loadRank) = (FriendsBoard, FriendsPvp);

    public void OnLoadedFacebookMegaRank(Message message) => loadRank = FriendsPvp;

    public void LoadedCacheLocalRankPVP() => Load(nameof(LoadedCacheLocalRankPVP), LocalPvp, listLocalPlayerPVP);

    public void LoadedCacheLocalRank() => Load(nameof(LoadedCacheLocalRank), Local, listLocalPlayer);
}

/// <summary>A row of the local board.</summary>
public sealed class InfiniteItemBehaviorLocal : SlidingLeaderboardRow;

/// <summary>A header of the local board.</summary>
public sealed class InfiniteSectionBehaviorLocal : RecordSection;
