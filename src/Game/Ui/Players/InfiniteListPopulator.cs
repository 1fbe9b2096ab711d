namespace Quorvel.Game.Ui;

/// <summary>The head of a board, where its first three stand.</summary>
public interface ITopThree
{
    void SetTopInfo(int index, string? avatar, string? name, string? code);
}

/// <summary>The world's board: shows whatever list of players is announced.</summary>
public sealed class InfiniteListPopulator : RecordList<Player, InfiniteItemBehavior>
{
    public ITopThree? popupLeaderboard;

    public List<Player> listWorldPlayer => originalData;

    protected override void OnWake() => Listen(nameof(EventName.LoadLeaderboard.Leaderboard), message =>
    {
        if (message.Data is List<Player> players) InitTableView(players);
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
