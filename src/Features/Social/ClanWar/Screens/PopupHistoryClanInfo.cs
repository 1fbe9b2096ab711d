/*
 * Shows one clan's week from the static detail, which has to be set before the screen is shown.
 * Fill draws the clan's head, and a frame later it ranks the members, sums their damage by day and
 * sends the list out through Opened. The screen below is remembered in _from, so that going back
 * can open the week's result again.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>One clan's part in one week: its damage day by day, and its members, the strongest first.</summary>
public sealed class PopupHistoryClanInfo : WarScreen
{
    public static readonly News<List<ClanWarHistoryMemberInfo>?> Opened = new(nameof(EventName.ClanWar.ClanwarLoadedClanInfo));

    public Picture avatarClanInfo = null!;
    public Label nameClanInfo = null!, memberClanInfo = null!, scoreValueClanInfo = null!, typeValueClanInfo = null!, levelRequiredValueClanInfo = null!;
    public Label damageTotal = null!, damageTotalDay1 = null!, damageTotalDay2 = null!, damageTotalDay3 = null!, damageTotalEndGame = null!;
    public Label lWarDay1 = null!, lWarDay2 = null!, lWarDay3 = null!;

    private SubPopupTeam? _from;

    /// <summary>What the next showing is about.</summary>
    public static SCClanWarHistoryDetail? detail { get; set; }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        base.OnClickBtnBack();
        // The result is opened only when the stack no longer holds it; otherwise it would be there
        // twice.
        if (_from is PopupClanWarResult && !PopupStack.Contains(_from)) Chain.Start().Play(ReturnToResult());
    }

    public override void Active(Type type, TeamPopupData? payload)
    {
        // Read before base.Active, while the top of the stack is still the screen the player came
        // from. A top that is not a SubPopupTeam leaves null, and then going back opens nothing
        // more.
        if (type == GetType() && !Object.ActiveInTree) _from = PopupStack.Peek() as SubPopupTeam;
        base.Active(type, payload);
    }

    protected override void OnShown()
    {
        (lWarDay1.Text, lWarDay2.Text, lWarDay3.Text) = (WarLooks.DayName(2), WarLooks.DayName(3), WarLooks.DayName(4));
        Run(Fill());
    }

    private static IEnumerator ReturnToResult()
    {
        while (PopupStageManager.isWaiting) yield return null;
        ClanScreens.Open<PopupClanWarResult>();
    }

    private IEnumerator Fill()
    {
        if (detail is not { } clan) yield break;

        (avatarClanInfo.Sprite, nameClanInfo.PlainText, scoreValueClanInfo.Text) = (ClanUtil.GetClanAvatar(clan.avatar), clan.clanName ?? "",
            GameContext.FormatNumber(clan.glory));
        typeValueClanInfo.Text = ClanUtil.TypeText(clan.type == ClanInfo.Closed);
        (levelRequiredValueClanInfo.Number, memberClanInfo.Text) = (clan.requiredLevel, $"{clan.totalMember}/{WarLooks.MostMembers}");
        yield return null;
        // Without members the head stays, but the sums are not written and Opened is not sent.
        if (clan.members == null) yield break;

        clan.members = [.. clan.members.OrderByDescending(member => member.TotalDamage())];
        // Members with equal damage still get different places, in the order in which they came,
        // for the sort is stable.
        foreach (var (place, member) in clan.members.Index()) member.rankLocate = $"{place + 1}/{clan.members.Count}";
        // A member's damages hold nine rounds, two for each war day and three for the end game, so
        // index 0 is round 4 of the week. Day 3 skips 4 and takes 2, which are rounds 8 and 9.
        ShowSum(damageTotal, 0, 9);
        ShowSum(damageTotalDay1, 0, 2);
        ShowSum(damageTotalDay2, 2, 2);
        ShowSum(damageTotalDay3, 4, 2);
        ShowSum(damageTotalEndGame, 6, 3);
        Messages.Send(Opened, clan.members);

        void ShowSum(Label label, int first, int rounds) =>
            label.Text = GameContext.FormatNumber(clan.members!.Sum(member => (member.damages ?? []).Skip(first).Take(rounds).Sum()));
    }
}
