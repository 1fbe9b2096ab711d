/*
 * Shows players with their score and role badge, for the members of a clan and for the weekly
 * glory. MemberRow.SetData fills the common player part and then calls ShowStanding, which a
 * subclass overrides to show another score or badge. The two lists differ in the news they listen
 * for and the shape of its data: one gets the players themselves, the other a clan that holds
 * them.
 */
namespace Quorvel.Game.Social;

/// <summary>A row about a member, with role and glory.</summary>
public abstract class MemberRow : PlayerRow
{
    public Picture sIconMember = null!;
    public Label lScore = null!;

    public override void SetData(Player shown)
    {
        base.SetData(shown);
        ShowStanding(shown);
    }

    protected virtual void ShowStanding(Player member)
    {
        // A player without a playerClan shows 0.
        lScore.Text = GameContext.FormatNumber(member.playerClan?.score ?? 0);
        ClanRoles.ShowBadge(sIconMember, member);
    }
}

public sealed class ItemClanInfo : MemberRow;

/// <summary>The members of any clan.</summary>
public sealed class InfiniteListPopulatorClanInfo : ClanPlayerList<ItemClanInfo>
{
    protected override bool ProfileLeadsToClan => false;

    public void OnLoadedClanInfo(Message<List<Player>?> message)
    {
        Log.Info("=== receive players");
        ShowAgain(message.Data);
    }

    protected override void ListenForRecords() => Listen(ClanNews.LoadedClanInfo, OnLoadedClanInfo);
}

public sealed class ItemGloryChest : MemberRow
{
    /// <summary>
    /// Replaces the base version altogether: the tournament score instead of the overall one, and
    /// two other badge pictures.
    /// </summary>
    protected override void ShowStanding(Player member)
    {
        lScore.Text = GameContext.FormatNumber(member.playerClan?.scoreTournament ?? 0);
        ClanRoles.ShowBadge(sIconMember, member, "Clan_Master_laber", "Clan_Vice_laber");
    }
}

/// <summary>Who has brought how much glory this week.</summary>
public sealed class InfiniteListPopulatorGloryChest : ClanPlayerList<ItemGloryChest>
{
    /// <summary>
    /// A clan that comes without a member list gives an empty list.
    /// </summary>
    public void OnLoadedInfo(Message<ClanInfo?> message) => ShowSoon(message.Data, clan => clan.members ?? []);

    protected override void ListenForRecords() => Listen(PopupGloryChest.Opened, OnLoadedInfo);
}

/// <summary>The player whom a search by ID has found.</summary>
public sealed class ItemFindMemberClan : PlayerRow
{
    /// <summary>
    /// The profile opened from here also offers the way to the player's clan.
    /// </summary>
    public override void OnClick() => ClanUtil.ShowProfile(player, showClanButton: true);
}
