namespace Quorvel.Game.Ui;

/// <summary>The head of a board, where its first three stand.</summary>
public interface ITopThree
{
    void SetTopInfo(int index, string? avatar, string? name, string? code);
}

/// <summary>The world's board: shows whatever list of players is announced.</summary>
public sealed class InfiniteListPopulator : RecordList<Player, InfiniteItemBehavior>
{
    private const int RowsInView = 6, RowsAboveOwn = 2;

    public ITopThree? popupLeaderboard;

    public List<Player> listWorldPlayer => originalData;

    protected override void OnWake() => Listen(SCLeaderboard.Heard, message =>
    {
        var players = message.Data;

        // It opens where the player stands. Rows that are shown tell the podium of the first three; else the list does.
        var own = players.FindIndex(player => player.code == CachePvp.Code);
        var start = own < RowsInView ? 0 : own - RowsAboveOwn;
        InitTableView(players, start: start);
        if (start == 0) return;
        foreach (var (place, player) in players.Take(3).Index()) SetTop3(place, player);
    });

    public void SetTop3(int index, Player player)
    {
        if (index <= 2) popupLeaderboard?.SetTopInfo(index, player.currentAvatar, string.IsNullOrEmpty(player.name) ? player.code : player.name, player.code);
    }

    protected override void Fill(InfiniteItemBehavior row, Player player, int index)
    {
        row.SetData(player);
        SetTop3(index, player);
    }

    protected override void OnItemClicked(int index) => Messages.Send(PlayerRow.ProfileAsked, listWorldPlayer[index]);
}

/// <summary>A header of the world's board.</summary>
public sealed class InfiniteSectionBehavior : RecordSection;
