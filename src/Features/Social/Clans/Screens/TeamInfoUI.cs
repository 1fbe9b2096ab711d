/*
 * Fills labels and pictures from one ClanInfo, in a short form and in a detailed one that builds
 * on it. Setup is the only way in: it overwrites what was shown, so the same object can serve one
 * clan after another. The detailed form runs the short one first, then adds its own fields.
 */
namespace Quorvel.Game.Social;

/// <summary>A clan in short: emblem, name, glory and members.</summary>
public class TeamInfoUI : Behaviour
{
    public Label lName = null!, lScore = null!, lMember = null!;
    public Picture sAvatar = null!;
    public bool hasGloryText = true, hasMemberText = true;

    public ClanInfo? ci { get; private set; }

    public virtual void Setup(ClanInfo clan)
    {
        (ci, lName.PlainText, sAvatar.Sprite) = (clan, clan.name, ClanUtil.GetClanAvatar(clan.avatar));
        lScore.Text = $"{(hasGloryText ? ScriptLocalization.glory.Caption() : "")}{GameContext.FormatNumber(clan.score)}";
        // With the caption off, 12 members of 30 places read "12/30".
        lMember.Text = $"{(hasMemberText ? ScriptLocalization.title_member.Caption() : "")}{clan.totalMember}/{clan.size}";
    }
}

/// <summary>The same with who may join, the league and the introduction.</summary>
public sealed class TeamDetailInfoUI : TeamInfoUI
{
    public Label lType = null!, lLevel = null!, lRank = null!, lTrophy = null!, lIntro = null!;
    public Picture sRank = null!;
    public SceneObject[] listStars = [];

    public override void Setup(ClanInfo clan)
    {
        base.Setup(clan);
        (lType.Text, lLevel.Number) = (ClanUtil.TypeText(clan.type == ClanInfo.Closed), clan.requiredLevel);
        if (string.IsNullOrWhiteSpace(clan.introduction)) lIntro.Text = ScriptLocalization.title_team_master_need_to_write_team_introduction;
        else lIntro.PlainText = clan.introduction;

        // A clan without league data gets an empty record, so the badge, title, trophies and stars
        // are still set and none stay from the clan shown before.
        var league = clan.clanWarLevelInfo ?? new ClanWarLevelInfo();
        ClanLeague.ShowBadge(sRank, league.code);
        (lRank.Text, lTrophy.Text) = (ClanLeague.TitleOf(league.code, league.name),
            $"{ScriptLocalization.title_clan_trophy.Caption()}{GameContext.FormatNumber(league.trophy)}");
        ClanLeague.ShowStars(listStars, league.name);
    }
}
