/*
 * Follows a match live by asking for the full log every few seconds and redrawing from each
 * answer. OnShown registers OnClanwarLiveInfo before it starts LookOn, so the first answer already
 * finds its handler. A WarLogClan draws each clan, and the boss's health is drawn from the totals
 * of the same answer.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Follows the war day: the three clans, what the boss has left, and every fight as it ends.</summary>
public sealed partial class PopupLogClanWar : WarScreen
{
    private const float SecondsBetweenLooks = 5;

    public WarLogClan[] clans = [];
    public Label[] lRounds = [];
    public Label lBossHealth = null!;
    public Picture sBossHealth = null!;
    public InfiniteListLogClanWar logClanWar = null!;
    public SceneObject match = null!, noMatch = null!;

    protected override void OnShown()
    {
        logClanWar.isInPopup = true;
        Hear(SCClanWarGetLiveInfo.News, OnClanwarLiveInfo);
        IsLoading = true;
        for (var i = 0; i < lRounds.Length; i++) lRounds[i].Text = $"{ScriptLocalization.title_round} {i + 1}";
        Run(LookOn());
    }

    private static IEnumerator LookOn()
    {
        // Asks at once and then after each pause; the loop has no end of its own and lasts until
        // the routine is stopped.
        while (true)
        {
            new CSClanWarGetLiveInfo(CSClanWarGetLiveInfo.FULL_LOG).Send(false);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    private void OnClanwarLiveInfo(SCClanWarGetLiveInfo live)
    {
        IsLoading = false;
        // An answer without a team list leaves the last picture standing, whereas an empty list
        // switches to noMatch.
        if (live.clanWarTeamInfos is not { } teams) return;
        (match.Active, noMatch.Active) = (teams.Count > 0, teams.Count == 0);
        for (var i = 0; i < clans.Length; i++) clans[i].Show(teams.ElementAtOrDefault(i));
        // Damage beyond the total counts as 0 left, and a total of 0 leaves the label empty.
        var left = Math.Max(0, live.totalBossHp - live.totalBossDamage);
        (lBossHealth.Text, sBossHealth.Amount) = (live.totalBossHp > 0 ? AmountText.OutOf(left, live.totalBossHp) : "", live.ShareLeft);
    }
}

/// <summary>A clan of the match with its points for each boss, and their sum.</summary>
public sealed class WarLogClan : Behaviour
{
    public Picture avatar = null!;
    public Label lName = null!, lGlory = null!;

    /// <summary>One for each boss, and the total.</summary>
    public Label[] points = [];

    public void Show(ClanWarTeamInfo? clan)
    {
        Object.Active = clan != null;
        if (clan == null) return;
        (avatar.Sprite, lName.PlainText, lGlory.Text) = (ClanUtil.GetClanAvatar(clan.avatar), clan.clanName ?? "", GameContext.FormatNumber(clan.glory));
        // The last label is kept for the total: with four labels, indexes 0 to 2 show bosses and
        // index 3 the sum. A boss without points yet shows 0.
        for (var i = 0; i < points.Length - 1; i++) points[i].Number = clan.points.ElementAtOrDefault(i);
        // Adds up every entry of the clan's points, also any that have no label; there must be at
        // least one label, or this throws.
        points[^1].Number = clan.points.Sum();
    }
}
