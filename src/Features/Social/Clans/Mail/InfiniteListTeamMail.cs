/*
 * Lets the player tick clan mates as readers of a mail. The choice lives in _ticked, and the rows
 * only mirror it: Fill draws the tick of a row coming into use, and ShowTicks redraws the rows
 * after a change. Each change also ends in popup.OnTicksChanged, which decides whether the mail
 * can be sent.
 */
namespace Quorvel.Game.Social;

/// <summary>The player's clan mates, to be ticked as readers of a mail.</summary>
public sealed class InfiniteListTeamMail : ClanPlayerList<InfiniteItemTeamMail>
{
    public PopupTeamMail popup = null!;

    private readonly HashSet<Player> _ticked = [];

    /// <summary>Their codes, in the list's order.</summary>
    public List<string> Ticked => [.. listPlayer.Where(_ticked.Contains).Select(member => member.code ?? "")];

    /// <summary>
    /// The player is left out, and so never gets the own mail.
    /// </summary>
    public void LoadedMyClan(Message<ClanInfo?> message) => ShowSoon(message.Data, clan => clan.Everybody().Where(member => member.code != CachePvp.Code));

    public void CheckAll()
    {
        _ticked.UnionWith(listPlayer);
        ShowTicks();
    }

    public void UnCheckAll()
    {
        _ticked.Clear();
        ShowTicks();
    }

    internal void Toggle(Player member)
    {
        // Remove is true only if the member was ticked, so one call both tests and unticks.
        // Unticking somebody also takes back the popup's mark for all.
        if (_ticked.Remove(member)) popup.CheckSelectAll();
        else _ticked.Add(member);
        ShowTicks();
    }

    protected override void ListenForRecords() => Listen(ClanNews.LoadedMyClan, LoadedMyClan);

    protected override void Fill(InfiniteItemTeamMail row, Player player, int index)
    {
        row.SetData(player);
        ShowTick(row);
    }

    protected override void OnFilled()
    {
        Log.Info($"InitTableView : {listPlayer.Count}");
        // This call sets the popup's mark to unchecked, in step with the set that the next line
        // empties.
        popup.CheckSelectAll();
        UnCheckAll();
    }

    private void ShowTicks()
    {
        // Covers the rows that exist now; the others get their tick from Fill.
        foreach (var row in Rows.OfType<InfiniteItemTeamMail>()) ShowTick(row);
        popup.OnTicksChanged();
    }

    private void ShowTick(InfiniteItemTeamMail row)
    {
        if (_ticked.Contains(row.player!)) row.Check();
        else row.UnCheck();
    }
}

public sealed class InfiniteItemTeamMail : MemberRow
{
    public Picture sCheckBox = null!;

    public override void OnClick()
    {
        if (player != null) (listPopulator as InfiniteListTeamMail)?.Toggle(player);
    }

    public void Check() => sCheckBox.Sprite = PopupTeamMail.CHECK;

    public void UnCheck() => sCheckBox.Sprite = PopupTeamMail.UNCHECK;
}
