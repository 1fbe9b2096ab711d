/*
 * Lists the friends without a clan, taken from the cached leaderboard when enabled and again on
 * news of friends, and hands a tapped one to Chooser.
 */
namespace Quorvel.Game.Social;

/// <summary>The player's friends who have no clan yet; a tap chooses whom to invite.</summary>
public sealed class ClanGuestList : RecordList<Player, PlayerRow>
{
    public InviteTeamPopup Chooser = null!;

    protected override void OnStart() => CheckTemplates();

    protected override void OnEnable()
    {
        Listen(SCMyFriends.News, _ => ShowFriends());
        ShowFriends();
    }

    protected override void Fill(PlayerRow row, Player player, int index) => row.SetData(player);

    protected override void OnItemClicked(int index) => Chooser.Choose(originalData[index]);

    private void ShowFriends()
    {
        var guests = CachePvp.listPlayerLeaderboard.Where(friend => friend.playerClan == null);
        // An empty table is built; one with rows is only updated.
        if (Count > 0) UpdateTableView(guests);
        else InitTableView(guests);
    }
}
