/*
 * Lists the members of the player's clan and lets a row unfold buttons that promote, demote or
 * kick its member. LoadedMyClan hands over the clan's people, and Fill binds a row to a player and
 * restores its folding from _opened. A press on a row goes through Turn, which updates that set,
 * the row itself and the measured heights. The action buttons change nothing here; they pass the
 * member to MemberAction.Ask.
 */
namespace Quorvel.Game.Social;

/// <summary>The members of the player's own clan. Leaders unfold a row to act on its member.</summary>
public sealed partial class InfiniteListMyClanPopulator : ClanPlayerList<InfiniteItemMyClan>
{
    /// <summary>
    /// Kept by member and not in the row, since a row can be filled with another player.
    /// </summary>
    private readonly HashSet<Player> _opened = [];

    /// <summary>
    /// Counted anew at each read; a member without a playerClan is not a vice.
    /// </summary>
    public int totalViceInClan => listPlayer.Count(member => member.playerClan?.type == CachePvp.CLAN_VICE_MASTER);

    internal bool HasUnfolded => _opened.Count > 0;

    protected override bool ProfileLeadsToClan => false;

    public static void SetToViceClan(Player member) => MemberAction.Ask(MemberAction.GrantVice, member);

    public static void SetToMemberClan(Player member) => MemberAction.Ask(MemberAction.RevokeVice, member);

    public static void SetToMasterClan(Player member) => MemberAction.Ask(MemberAction.GrantMaster, member);

    public static void KickMemberClan(Player member) => MemberAction.Ask(MemberAction.Kick, member);

    public static void CantSetVice() => ClanRefusals.Tell(MemberAction.TooManyVices, seconds: 2);

    public void LoadedMyClan(Message<ClanInfo?> message)
    {
        Log.Info("LoadedMyClan");
        ShowSoon(message.Data, clan => clan.Everybody());
    }

    /// <summary>A row stays unfolded while it scrolls out of view.</summary>
    internal void Remember(Player member, bool isOpened) => _ = isOpened ? _opened.Add(member) : _opened.Remove(member);

    protected override void ListenForRecords() => Listen(ClanNews.LoadedMyClan, LoadedMyClan);

    protected override void Fill(InfiniteItemMyClan row, Player player, int index)
    {
        row.SetData(player);
        row.Unfold(_opened.Contains(player));
    }

    protected override void OnFilled()
    {
        // New records start with all rows folded. The set is emptied before the update, so that
        // Fill folds the rows; should the update lead back here, the method returns at once.
        if (_opened.Count == 0) return;
        _opened.Clear();
        UpdateTableView(listPlayer);
    }
}

public sealed class InfiniteItemMyClan : MemberRow
{
    private const float Height = 114, HeightOfActions = 70;

    public SceneObject groupButton = null!, buttonReadmore = null!, buttonReadless = null!;
    public SceneObject buttonUpToMaster = null!, buttonUpToVice = null!, buttonDownToMember = null!, buttonKick = null!;

    public bool isOpened { get; private set; }

    private InfiniteListMyClanPopulator List => (InfiniteListMyClanPopulator)listPopulator!;

    public void ButtonReadmore() => Turn(true);

    public void ButtonReadless() => Turn(false);

    /// <summary>The rows below make room, or move up.</summary>
    public void Reposition() => List.MeasureRows();

    public void bSetToVice()
    {
        // Were the limit 3, a clan with 2 vices would still send the request, and one with 3 would
        // bring the refusal.
        if (List.totalViceInClan < ClanRoles.MostVices) InfiniteListMyClanPopulator.SetToViceClan(player!);
        else InfiniteListMyClanPopulator.CantSetVice();
    }

    public void bSetToMaster() => InfiniteListMyClanPopulator.SetToMasterClan(player!);

    public void bSetToMember() => InfiniteListMyClanPopulator.SetToMemberClan(player!);

    public void bKick() => InfiniteListMyClanPopulator.KickMemberClan(player!);

    /// <summary>
    /// Needs the row's player, so Fill calls SetData first.
    /// </summary>
    internal void Unfold(bool isOpen)
    {
        (buttonUpToMaster.Active, buttonUpToVice.Active) = (ClanRoles.May(MemberAction.GrantMaster, player!), ClanRoles.May(MemberAction.GrantVice, player!));
        (buttonDownToMember.Active, buttonKick.Active) = (ClanRoles.May(MemberAction.RevokeVice, player!), ClanRoles.May(MemberAction.Kick, player!));
        isOpened = groupButton.Active = buttonReadless.Active = isOpen;
        // Reads buttonKick as set just above: a row can be unfolded only if the player may kick
        // its member.
        buttonReadmore.Active = buttonKick.Active && !isOpen;
        // A folded row is 114 high, an unfolded one 114 + 70 = 184.
        Body!.Size = Body.Size with { Y = isOpen ? Height + HeightOfActions : Height };
    }

    private void Turn(bool isOpen)
    {
        // The set changes first, so that a Fill set off by the measuring would restore the new
        // state and not the old one.
        List.Remember(player!, isOpen);
        Unfold(isOpen);
        Reposition();
    }
}
