namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class InfiniteListWarResult
{
    public List<ClanWarHistoryMemberInfo> listWorldClanWarHistoryMemberInfo => originalData;
}
