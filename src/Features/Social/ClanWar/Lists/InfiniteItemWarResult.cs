/*
 * Fills one row of a war's result list from a member's record. SetData writes the texts and
 * pictures, and the list then hands the same member to Week.
 */
namespace Quorvel.Game.Ui;

/// <summary>One member's war: the damage and the rune of each day, and the sum.</summary>
public sealed class InfiniteItemWarResult : RecordRow
{
    public WarWeek Week = null!;
    public InfiniteItemGeneralInfo generalInfo = null!;
    public Picture sIconMember = null!;
    public Label lRound1 = null!, lRound2 = null!, lRound3 = null!;
    public Label totalDamage = null!;
    public List<Label> lDamages = [];
    public List<Picture> sRunes = [];

    public ClanWarHistoryMemberInfo? m_Player { get; private set; }

    protected override void OnEnable() => (lRound1.Text, lRound2.Text, lRound3.Text) = (Day(1), Day(2), Day(3));

    public static string getRunSprite(string? rune) => WarRune.SpriteOf(rune);

    public void SetData(ClanWarHistoryMemberInfo member)
    {
        Object.Active = true;
        m_Player = member;
        totalDamage.Text = GameContext.FormatNumber(member.TotalDamage());
        // The labels set the count, not the data: with three labels and damages of 500 and 700 the
        // third reads 0, and all three do when damages is null.
        for (var day = 0; day < lDamages.Count; day++) lDamages[day].Text = GameContext.FormatNumber(member.damages?.ElementAtOrDefault(day) ?? 0);
        for (var i = 0; i < sRunes.Count; i++) sRunes[i].Sprite = getRunSprite(member.runeUsed?.ElementAtOrDefault(i));
        sIconMember.Object.Active = member.clanMemberType is ClanWarMemberInfo.VICE_MASTER or ClanWarMemberInfo.MASTER;
        sIconMember.Sprite = member.clanMemberType == ClanWarMemberInfo.MASTER ? "Clan_Master_laber" : "Clan_Vice_laber";
        // This follows the change of sprite, since the size is taken from the picture.
        sIconMember.TakeNaturalSize();
        generalInfo.SetInfo(member);
    }

    private static string Day(int number) => ScriptLocalization.title_war_day_number.Replace("%{number}", $"{number}");
}
