/*
 * Lists people at war and opens a person's profile on a tap. WarPeopleList sends the request for
 * the tapped row, remembers it in _asked, and shows the profile when the player's data arrives.
 * The derived lists supply a person's code and the filling of a row, and add a listener of their
 * own for the records. The rows write missing damages and runes too, so nothing from an earlier
 * SetData stays in those places.
 */
namespace Quorvel.Game.Social;

/// <summary>People at war; a tap opens one's profile.</summary>
public abstract class WarPeopleList<T, TRow> : ClanList<T, TRow> where T : class where TRow : RecordRow
{
    /// <summary>
    /// The code of the person whose profile is awaited, or null when none is. A new tap replaces
    /// it.
    /// </summary>
    private string? _asked;

    /// <summary>Whose rounds lie open.</summary>
    protected HashSet<T> Unfolded { get; } = [];

    protected override bool GuardsClicks => false;

    protected abstract string? CodeOf(T person);

    /// <summary>
    /// Overrides must call the base, or a tap would send its request and no profile would open.
    /// </summary>
    protected override void ListenForRecords() => Listen(SCPlayerInfo.Heard, OnLoadPlayerInfo);

    protected override void OnItemClicked(int index)
    {
        // An index outside the list, or a person without a code, clears _asked and sends nothing.
        if ((_asked = originalData.ElementAtOrDefault(index) is { } person ? CodeOf(person) : null) is { } code) new CSPlayerInfo { code = code }.Send(false);
    }

    private void OnLoadPlayerInfo(Message<Player?> message)
    {
        // Player news are ignored while this list awaits none. A failed or empty answer is passed
        // over too and leaves _asked as it is.
        if (_asked == null || message.Recipient != SCMessage.SUCCESS || message.Data is not { } player) return;
        // Cleared before the check for a moving popup, so an answer that comes during the move is
        // dropped and not shown later.
        _asked = null;
        if (PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        ClanUtil.ShowProfile(player, showClanButton: false);
    }
}

/// <summary>Who has gathered runes for the clan this week.</summary>
public sealed partial class InfiniteListContributorClanWar : WarPeopleList<ClanWarContributorMemberInfo, InfiniteItemContributorClanWar>
{
    protected override string? CodeOf(ClanWarContributorMemberInfo person) => person.code;

    protected override void ListenForRecords()
    {
        base.ListenForRecords();
        Listen(SCClanWarGetContributor.News, OnClanwarGetContributor);
    }

    protected override void Fill(InfiniteItemContributorClanWar row, ClanWarContributorMemberInfo member, int index) => row.SetData(member);

    private void OnClanwarGetContributor(Message<SCClanWarGetContributor> message)
    {
        // A failed answer, or one without members, leaves the list as it stands.
        if (message.Data is { status: SCMessage.SUCCESS, members: { } members }) InitTableView(members);
    }
}

/// <summary>A member and the runes that they hold.</summary>
public sealed class InfiniteItemContributorClanWar : RecordRow
{
    public InfiniteItemGeneralInfo generalInfo = null!;
    public Picture[] listSpriteRunes = [];
    public Label[] listLabelRunes = [];

    public void SetData(ClanWarContributorMemberInfo member)
    {
        // Runes go by position, and a place without one gets an empty text. listLabelRunes must be
        // at least as long as listSpriteRunes.
        for (var i = 0; i < listSpriteRunes.Length; i++)
        {
            var rune = member.runeInfos?.ElementAtOrDefault(i);
            (listSpriteRunes[i].Sprite, listLabelRunes[i].Text) = (WarRune.SpriteOf(rune?.name), rune == null ? "" : $"{rune.amount}");
        }
        generalInfo.SetInfo(member);
    }
}

public sealed class InfiniteSectionContributorClanWar : RecordSection;

/// <summary>A clan's line-up in one week.</summary>
public sealed partial class InfiniteListPopulatorClanInfoClanWar : WarPeopleList<ClanWarHistoryMemberInfo, ItemClanInfoClanWar>
{
    protected override string? CodeOf(ClanWarHistoryMemberInfo person) => person.code;

    protected override void ListenForRecords()
    {
        base.ListenForRecords();
        Listen(PopupHistoryClanInfo.Opened, OnLoadedClanInfo);
    }

    protected override void Fill(ItemClanInfoClanWar row, ClanWarHistoryMemberInfo member, int index)
    {
        row.SetData(member);
        // The first member's total is passed along with the row's own member, so the order of the
        // list matters here. Entry 0 exists whenever there is a row to fill.
        row.Week.Show(member, originalData[0].TotalDamage(), Unfolded);
    }

    private void OnLoadedClanInfo(Message<List<ClanWarHistoryMemberInfo>?> message) => ShowAgain(message.Data);
}

/// <summary>A member's week: damage of each round, runes, and the place in the clan.</summary>
public sealed class ItemClanInfoClanWar : RecordRow
{
    public WarWeek Week = null!;
    public InfiniteItemGeneralInfo generalInfo = null!;
    public Picture sIconMember = null!;

    /// <summary>One for each round against a boss.</summary>
    public Label[] lDamages = [];
    public Picture[] sRunes = [];
    public Label lRound1 = null!, lRound2 = null!, lRound3 = null!, totalDamage = null!, rankLocate = null!;

    public ClanWarHistoryMemberInfo? m_Player { get; private set; }

    public void SetData(ClanWarHistoryMemberInfo member)
    {
        m_Player = member;
        (totalDamage.Text, rankLocate.Text) = (GameContext.FormatNumber(member.TotalDamage()), member.rankLocate ?? "");
        for (var i = 0; i < lDamages.Length; i++) lDamages[i].Text = GameContext.FormatNumber(member.damages?.ElementAtOrDefault(i) ?? 0);
        for (var i = 0; i < sRunes.Length; i++) sRunes[i].Sprite = WarRune.SpriteOf(member.runeUsed?.ElementAtOrDefault(i));
        sIconMember.Object.Active = member.clanMemberType is ClanWarMemberInfo.VICE_MASTER or ClanWarMemberInfo.MASTER;
        sIconMember.Sprite = member.clanMemberType == ClanWarMemberInfo.MASTER ? "Clan_Master_laber" : "Clan_Vice_laber";
        generalInfo.SetInfo(member);
    }

    /// <summary>
    /// DayName expects a day of the week's run, which is one more than the number it prints: 2
    /// gives war day 1, and 4 gives war day 3.
    /// </summary>
    protected override void OnEnable() => (lRound1.Text, lRound2.Text, lRound3.Text) = (WarLooks.DayName(2), WarLooks.DayName(3), WarLooks.DayName(4));
}

public sealed class SectionClanInfoClanWar : RecordSection;
