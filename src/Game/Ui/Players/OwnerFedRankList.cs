namespace Quorvel.Game.Ui;

/// <summary>A board that hears no message by itself: its owner fills its lists, and tells it which board was asked for last.</summary>
public abstract partial class OwnerFedRankList<TRow> : RecordList<Player, TRow> where TRow : SlidingLeaderboardRow
{
    protected const int WorldBoard = 0, LocalBoard = 1, FriendsBoard = 2;
    protected const string Local = "local", LocalPvp = "local_pvp", WorldPvp = "world_pvp", FriendsPvp = "facebook_pvp";

    public string loadRank { get; protected set; } = "";

    public int typeLoadRank { get; protected set; }

    protected override void OnStart() => CheckTemplates();

    /// <summary>For an owner that has just changed the list's size.</summary>
    public System.Collections.IEnumerator Wait1Frame()
    {
        yield return null;
        RepositionList();
    }

    protected override void Fill(TRow row, Player player, int index) => row.SetData(player);

    protected override void OnFilled()
    {
        foreach (var row in Rows.OfType<TRow>()) row.TweenAppear(Math.Max(0, row.Position - FirstInView));
    }

    protected void Load(string note, string board, List<Player> players)
    {
        Note(note);
        loadRank = board;
        InitTableView(players);
    }
}
