namespace Quorvel.Game.Ui;

/// <summary>The board of the player's own country, from lists that its owner keeps filled; it also notes which board was asked for last.</summary>
public sealed class InfiniteListPopulatorLocal : RecordList<Player, InfiniteItemBehaviorLocal>
{
    private const int WorldBoard = 0, LocalBoard = 1, FriendsBoard = 2;
    private const string Local = "local", LocalPvp = "local_pvp", WorldPvp = "world_pvp", FriendsPvp = "facebook_pvp";

    public string loadRank { get; private set; } = "";

    public int typeLoadRank { get; private set; }

    public List<Player> listLocalPlayer { get; set; } = [];

    public List<Player> listLocalPlayerPVP { get; set; } = [];

    protected override void OnStart() => CheckTemplates();

    public void OnLoadWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadedCacheWorldRank(Message message) => typeLoadRank = WorldBoard;

    public void OnLoadLocalRank(Message message) => typeLoadRank = LocalBoard;

    public void OnLoadedCacheLocalRank(Message message)
    {
        typeLoadRank = LocalBoard;
        Note(nameof(OnLoadedCacheLocalRank));
        if (message.Data is not 1) Note("loadRank : " + loadRank);
    }

    public void OnLoadFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    public void OnLoadedCacheFacebookRank(Message message) => typeLoadRank = FriendsBoard;

    public void OnLoadedCacheWorldMegaRank(Message message) => (typeLoadRank, loadRank) = (WorldBoard, WorldPvp);

    /// <summary>With the number 1 as its data, the board is shown anew even if it is there already.</summary>
    public void OnLoadedCacheLocalMegaRank(Message message)
    {
        OnLoadedCacheLocalRank(message);
        if (!Destroyed && (message.Data is 1 || loadRank != LocalPvp)) LoadedCacheLocalRankPVP();
    }

    public void OnLoadedCacheFacebookMegaRank(Message message) => (typeLoadRank, loadRank) = (FriendsBoard, FriendsPvp);

    public void OnLoadedWorldMegaRank(Message message) => loadRank = WorldPvp;

    public void OnLoadedFacebookMegaRank(Message message) => loadRank = FriendsPvp;

    public void LoadedCacheLocalRankPVP() => Load(nameof(LoadedCacheLocalRankPVP), LocalPvp, listLocalPlayerPVP);

    public void LoadedCacheLocalRank() => Load(nameof(LoadedCacheLocalRank), Local, listLocalPlayer);

    /// <summary>For an owner that has just changed the list's size.</summary>
    public System.Collections.IEnumerator Wait1Frame()
    {
        yield return null;
        RepositionList();
    }

    protected override void Fill(InfiniteItemBehaviorLocal row, Player player, int index) => row.SetData(player);

    protected override void OnFilled()
    {
        foreach (var row in Rows.OfType<InfiniteItemBehaviorLocal>()) row.TweenAppear(Math.Max(0, row.Position - FirstInView));
    }

    private void Load(string note, string board, List<Player> players)
    {
        Note(note);
        loadRank = board;
        InitTableView(players);
    }
}

/// <summary>A header of the local board.</summary>
public sealed class InfiniteSectionBehaviorLocal : RecordSection;
