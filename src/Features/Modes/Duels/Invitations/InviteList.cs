/*
 * Shows the players of a server answer as rows and puts the tapped one into CachePvp.Opponent. A
 * list listens for its news from the moment it is enabled, hands the players to Take, and the
 * table then has Fill bind them to rows. Neither list nor row remembers the choice: a row compares
 * its own player with CachePvp.Opponent, so code that changes the opponent elsewhere must call
 * ShowChoice to repaint the frames.
 */
namespace Quorvel.Game.Modes;

/// <summary>The players whom one may invite, as the server last listed them; a tap chooses one.</summary>
public abstract class InviteList : RecordList<Player, InviteRow>
{
    public List<Player> listWorldPlayer { get; private set; } = [];

    protected override bool GuardsClicks => false;

    protected override void OnStart() => CheckTemplates();

    /// <summary>
    /// The same new list becomes the stored one and the table's, so indices and rows agree from the
    /// start.
    /// </summary>
    public void Clear() => InitTableView(listWorldPlayer = []);

    /// <summary>Lights the frame of the chosen one, and no other.</summary>
    public void ShowChoice()
    {
        // Inactive rows are repainted too, or one that is switched on again without new data could
        // still show an old frame.
        foreach (var row in table.GetAll<InviteRow>(alsoInactive: true)) row.ShowChoice();
    }

    protected void Take(List<Player> players)
    {
        // Stored before the table is redrawn, because a tap gives only an index, which is looked
        // up in this list.
        listWorldPlayer = players;
        if (Count > 0) UpdateTableView(players);
        else InitTableView(players);
    }

    protected override void Fill(InviteRow row, Player player, int index) => row.SetData(player);

    protected override void OnItemClicked(int index)
    {
        // An index outside the list gives null, which clears the choice instead of throwing.
        CachePvp.Opponent = listWorldPlayer.ElementAtOrDefault(index);
        ShowChoice();
    }
}

/// <summary>The friends.</summary>
public abstract class InviteFriendList : InviteList
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(SCMyFriends.News, OnLoadedListFriends);
    }

    protected virtual void OnLoadedListFriends(Message<SCMyFriends> message)
    {
        // A refused answer leaves the rows that are already shown.
        if (message.Data.status == SCMessage.SUCCESS) Take(message.Data.players);
    }
}

public sealed class InfiniteListInviteFriends : InviteFriendList
{
    /// <summary>Turns until the server has answered, also when it refuses.</summary>
    public SceneObject loading = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        loading.Active = true;
    }

    protected override void OnLoadedListFriends(Message<SCMyFriends> message)
    {
        loading.Active = false;
        base.OnLoadedListFriends(message);
    }
}

public sealed class InfiniteListInviteFriends2v2 : InviteFriendList;

/// <summary>The members of the player's clan, the player too.</summary>
public sealed class InfiniteListInviteClan2v2 : InviteList
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(ClanNews.ClanMember, OnClanMember);
    }

    private void OnClanMember(Message<List<Player>?> message)
    {
        Log.Info(nameof(OnClanMember));
        // An answer without data counts as an empty clan and empties the rows.
        Take(message.Data ?? []);
    }
}

/// <summary>A player with their record in duels.</summary>
public abstract class InviteRow : PlayerRow
{
    public SceneObject sBigFrame = null!;
    public Label lWinrateLabel = null!, lWinrate = null!, lEloLabel = null!, lElo = null!;

    /// <summary>
    /// A player without a level record is shown with the first rating, 1000.
    /// </summary>
    public override void SetData(Player shown)
    {
        base.SetData(shown);
        (lWinrateLabel.Text, lWinrate.Text) = (ScriptLocalization.win.Caption(), shown.GetWinrateText());
        (lEloLabel.Text, lElo.Text) = (ScriptLocalization.elo_key.Caption(), GameContext.FormatNumber(shown.playerLevel?.elo ?? DuelLadder.FirstRating));
        // A row can be given another player, so its frame is worked out again with the data.
        ShowChoice();
    }

    /// <summary>
    /// The check for null keeps a row without a player dark, even while nobody is chosen.
    /// </summary>
    internal void ShowChoice() => Object.Need<Button>().Selected = sBigFrame.Active = player != null && player.Equals(CachePvp.Opponent);
}

public sealed class InfiniteItemInviteFriends : InviteRow;

public sealed class InfiniteItemInviteFriends2v2 : InviteRow;

public sealed class InfiniteItemInviteClan2v2 : InviteRow;

public sealed class InfiniteSectionInviteFriends : RecordSection;

public sealed class InfiniteSectionInviteFriends2v2 : RecordSection;

public sealed class InfiniteSectionInviteClan2v2 : RecordSection;
