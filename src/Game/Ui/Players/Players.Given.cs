namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public abstract partial class OwnerFedRankList<TRow>
{
    public void OnLoadWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadedCacheWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadLocalRank(Message message) => typeLoadRank = LocalBoard;

    public void OnLoadFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    public void OnLoadedCacheWorldMegaRank(Message message) => (typeLoadRank, loadRank) = (WorldBoard, WorldPvp);

    public void OnLoadedWorldMegaRank(Message message) => loadRank = WorldPvp;
}

public sealed partial class InfiniteItemGeneralInfo
{
    /// <summary>A free place.</summary>
    public void SetEmptyInfo() => ShowNobody("");

    /// <summary>Tries how a long name is cut.</summary>
    public void Test3Cham() => lName.CheckAndSetLongText(test3Cham);
}

public sealed partial class InfiniteListPopulatorLocal
{
    public void OnLoadedCacheLocalRank(Message<int> message)
    {
        typeLoadRank = LocalBoard;
        Note(nameof(OnLoadedCacheLocalRank));
        if (message.Data != 1) Note("loadRank : " + loadRank);
    }

    public void OnLoadedCacheFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    /// <summary>With the number 1 as its data, the board is shown anew even if it is there already.</summary>
    public void OnLoadedCacheLocalMegaRank(Message<int> message)
    {
        OnLoadedCacheLocalRank(message);
        if (!Destroyed && (message.Data == 1 || loadRank != LocalPvp)) LoadedCacheLocalRankPVP();
    }

    public void OnLoadedCacheFacebookMegaRank(Message message) => (typeLoadRank, loadRank) = (FriendsBoard, FriendsPvp);

    public void OnLoadedFacebookMegaRank(Message message) => loadRank = FriendsPvp;

    public void LoadedCacheLocalRankPVP() => Load(nameof(LoadedCacheLocalRankPVP), LocalPvp, listLocalPlayerPVP);

    public void LoadedCacheLocalRank() => Load(nameof(LoadedCacheLocalRank), Local, listLocalPlayer);
}
