/*
 * Turns lists of clans into ranking rows. The world list takes its clans from the ranking
 * announcement, while the local one listens to none. Both hand each clan and its index through
 * Fill to SetData, which draws the row and keeps the clan, so that a later tap can ask for its
 * details by id.
 */
namespace Quorvel.Game.Social;

/// <summary>A ranking of clans at war; a tap asks for all about one.</summary>
public abstract partial class WarClanList<TRow> : ClanList<ClanInfo, TRow> where TRow : WarClanRow
{
    protected override void Fill(TRow row, ClanInfo clan, int index) => row.SetData(clan, index);
}

public sealed class InfiniteListWorldClanWar : WarClanList<InfiniteItemWorldClanWar>
{
    /// <summary>Whether the ranking that was just announced is the one to show.</summary>
    public Func<bool> IsAsked { get; set; } = () => true;

    protected override void ListenForRecords() => Listen(SCClanWarRanking.News, message =>
    {
        // Asked when the answer arrives, not when the list starts to listen: world and local
        // rankings come through the same announcement.
        if (IsAsked()) Show(message.Data);
    });
}

/// <summary>The older ranking of the player's country, which its owner fills.</summary>
public sealed partial class InfiniteListLocalClanWar : WarClanList<InfiniteItemLocalClanWar>
{
    public string loadRank { get; private set; } = "";

    protected override void ListenForRecords() { }
}

/// <summary>A clan at war: its place, trophies, glory and league. The first three stand in frames.</summary>
public abstract class WarClanRow : RecordRow
{
    public const string PVP_TOP1_SPRITE_NAME = "UI5_Leaderframe_1", PVP_TOP2_SPRITE_NAME = "UI5_Leaderframe_2", PVP_TOP3_SPRITE_NAME = "UI5_Leaderframe_3";
    public const string ICON_TOP1_SPRITE_NAME = "clanwar_1st_place_icon", ICON_TOP2_SPRITE_NAME = "clanwar_2nd_place_icon",
        ICON_TOP3_SPRITE_NAME = "clanwar_3d_place_icon";

    /// <summary>
    /// Indexed by the place counted from 0, so the order of the pairs is the order of the ranks.
    /// </summary>
    private static readonly (string Frame, string Icon)[] Top =
        [(PVP_TOP1_SPRITE_NAME, ICON_TOP1_SPRITE_NAME), (PVP_TOP2_SPRITE_NAME, ICON_TOP2_SPRITE_NAME), (PVP_TOP3_SPRITE_NAME, ICON_TOP3_SPRITE_NAME)];

    public Picture sBigFrame = null!, sOrdinal = null!, sAvatar = null!, sRank = null!;
    public Label lId = null!, lName = null!, lTrophy = null!, lGloryPoint = null!;
    /// <summary>
    /// ClanLeague.ShowStars reads indexes 0 to 2, so at least three stars must be set before
    /// SetData runs.
    /// </summary>
    public SceneObject[] listStars = [];

    public ClanInfo? m_Clan { get; private set; }

    /// <summary>
    /// The place counts from 0: place 2 gets the third frame and icon, place 3 hides both and shows
    /// the number 4.
    /// </summary>
    public void SetData(ClanInfo clan, int place)
    {
        m_Clan = clan;
        var isTop = place < Top.Length;
        (sBigFrame.Object.Active, sOrdinal.Object.Active, lId.Object.Active) = (isTop, isTop, !isTop);
        if (isTop) (sBigFrame.Sprite, sOrdinal.Sprite) = Top[place];
        (lId.Number, sAvatar.Sprite, lName.PlainText) = (place + 1, ClanUtil.GetClanAvatar(clan.avatar), clan.name);
        var league = clan.clanWarLevelInfo ?? new();
        (lTrophy.Text, lGloryPoint.Text) = (GameContext.FormatNumber(league.trophy), GameContext.FormatNumber(clan.score));
        // The league's name holds the step, such as "II", and its code the league itself, such as
        // "GOLD".
        ClanLeague.ShowStars(listStars, league.name);
        ClanLeague.ShowBadge(sRank, league.code);
    }

    public override void OnClick()
    {
        // Until SetData has run there is no clan to ask about.
        if (m_Clan != null && !PopupStageManager.isWaiting) new CSClanInfo(m_Clan.id).Send(false);
    }
}

public sealed class InfiniteItemWorldClanWar : WarClanRow;

public sealed class InfiniteItemLocalClanWar : WarClanRow;

public sealed class InfiniteSectionClanWar : RecordSection;
