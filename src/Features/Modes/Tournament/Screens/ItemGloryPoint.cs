/*
 * Draws one milestone of the tournament's track with its top, bottom and premium lanes, and turns
 * a tap on a lane into a claim. TournamentLane keeps no state: Show sets a lane's veil, lock and
 * claimed mark from the cached tournament info, and Tap later decides by those same active flags,
 * so a lane must have been shown before its tap means anything. ItemGloryPoint holds the win count
 * and index of its row, redraws from them whenever data is set, and redraws again when the server
 * accepts a claim or opens a lane.
 */
namespace Quorvel.Game.Modes;

/// <summary>What both rows of the track do alike with one lane of a milestone.</summary>
internal static class TournamentLane
{
    private static MegaTournamentInfo? Info => CachePvp.megaTournamentInfo?.info;

    /// <summary>
    /// Goes by the record that Reached finds for this win count, not by comparing it with the
    /// player's wins. Without tournament info nothing is passed.
    /// </summary>
    public static bool IsPassed(int win) => Info?.Reached(win) != null;

    /// <summary>An open lane shows what was claimed; a closed one its lock.</summary>
    public static void Show(int win, bool isBonus, bool isPremium, SceneObject veil, SceneObject locked, SceneObject claimed)
    {
        // The premium lane depends on its purchase alone, the bonus lane on its unlocking, and the
        // lane that is neither stays open even while no info is known.
        var isOpen = isPremium ? Info?.unlockInApp == true : !isBonus || Info?.unlocked == true;
        (veil.Active, locked.Active) = (!IsPassed(win), !isOpen);
        // Asks for an open lane as well, so the lock and the claimed mark are never shown
        // together.
        claimed.Active = isOpen && Info?.Reached(win)?.IsClaimed(isBonus, isPremium) == true;
    }

    public static void Tap(int win, bool isBonus, bool isPremium, SceneObject veil, SceneObject locked, SceneObject claimed)
    {
        if (PopupStageManager.isWaiting) return;
        // The flags are tested in the order of the hurdles: not reached, lane closed, already
        // claimed. With 5 wins, a veiled milestone of 7 asks for 7 wins, even if its lane is
        // locked too. Only a lane with none of the three marks goes on to the checks for claiming.
        if (veil.Active)
        {
            if (Info == null) DuelScreens.Refuse(ScriptLocalization.msg_tourmanet_not_start_yet);
            else if (Info.win < win) DuelScreens.Refuse(ScriptLocalization.msg_win_battle_first.Replace("%{battle}", $"{win}"));
        }
        else if (locked.Active) DuelScreens.Refuse(ScriptLocalization.msg_unlock_bonus_reward_first);
        else if (claimed.Active) DuelScreens.Refuse(ScriptLocalization.notifi_claimed_reward);
        else if (CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_tournament_battle_win)
            && NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action)) TournamentDeals.Claim(win, isBonus, isPremium);
    }

    /// <summary>A box tells how many cards are in it only where there is room to say so.</summary>
    public static bool IsBox(Item item) => GetCardInBox.IsBox($"{(ItemTypeEnum)item.key}");
}

/// <summary>A milestone of the tournament's track.</summary>
public sealed class ItemGloryPoint : Behaviour
{
    private const string Ahead = "tournament_count_BG", Behind = "Glory_slide_filled";

    /// <summary>The first child of each is the line to the row before.</summary>
    public SceneObject sClaimed = null!, sPass = null!, sNotPass = null!;
    public Picture sBackground = null!;
    public Label lTextNumber = null!;
    public Label? lTextNumber_1;
    public Button buttonTop = null!, buttonBottom = null!, buttonInApp = null!;
    public Picture sRewardTop = null!, sRewardBottom = null!, sRewardInApp = null!;
    public Label lRewardTop = null!, lRewardBottom = null!, lRewardInApp = null!;
    public SceneObject gLockTop = null!, gLockBottom = null!, gLockInApp = null!;
    public SceneObject gConfirmTop = null!, gConfirmBottom = null!, gConfirmInApp = null!;
    public SceneObject gFadeTop = null!, gFadeBottom = null!, gFadeInApp = null!;

    public int m_win { get; private set; }

    public int m_index { get; private set; }

    protected override void OnEnable()
    {
        // A claim concerns the one row whose win count it names. An opened lane changes every row,
        // so the two listeners below pass the row's own win count, which lets the comparison in
        // OnReply succeed.
        Listen(SCMegaTournamentClaim.News, message => OnReply(message.Data, message.Data.key));
        Listen(SCMegaTournamentUnlockBonus.BonusNews, message => OnReply(message.Data, m_win));
        Listen(SCMegaTournamentUnlockBonus.InAppNews, message => OnReply(message.Data, m_win));
    }

    public void SetDataTop(int index, int win, Item? reward)
    {
        (m_index, m_win) = (index, win);
        // Reaching the number is enough: with 5 wins the row of 5 is behind the player and the row
        // of 6 still ahead. Unknown info counts as 0 wins.
        sBackground.Sprite = (CachePvp.megaTournamentInfo?.info?.win ?? 0) < win ? Ahead : Behind;
        lTextNumber.Number = win;
        lTextNumber_1?.Number = win;
        Show(buttonTop, sRewardTop, lRewardTop, reward);
    }

    public void SetDataBottom(int index, int win, Item? reward)
    {
        m_index = index;
        Show(buttonBottom, sRewardBottom, lRewardBottom, reward);
    }

    public void SetDataInApp(int index, int win, Item? reward)
    {
        (m_index, m_win) = (index, win);
        Show(buttonInApp, sRewardInApp, lRewardInApp, reward);
    }

    public void ButtonTop() => TournamentLane.Tap(m_win, isBonus: true, isPremium: false, gFadeTop, gLockTop, gConfirmTop);

    public void ButtonBottom() => TournamentLane.Tap(m_win, isBonus: false, isPremium: false, gFadeBottom, gLockBottom, gConfirmBottom);

    public void ButtonInApp() => TournamentLane.Tap(m_win, isBonus: false, isPremium: true, gFadeInApp, gLockInApp, gConfirmInApp);

    private void OnReply(SCMessage reply, int? key)
    {
        if (key == m_win && reply.status == SCMessage.SUCCESS) Refresh();
    }

    private void Show(Button button, Picture picture, Label amount, Item? reward)
    {
        // Comes before the test for a reward, because the marks of the row must be right even when
        // this lane pays nothing and its button is hidden.
        Refresh();
        button.Object.Active = reward != null;
        if (reward == null) return;
        (picture.Sprite, amount.Text) = (QuorvelMail.GetSpriteName(reward.key, reward.value),
            TournamentLane.IsBox(reward) ? "" : GameContext.FormatNumber(reward.value));
    }

    private void Refresh()
    {
        TournamentLane.Show(m_win, isBonus: true, isPremium: false, gFadeTop, gLockTop, gConfirmTop);
        TournamentLane.Show(m_win, isBonus: false, isPremium: false, gFadeBottom, gLockBottom, gConfirmBottom);
        TournamentLane.Show(m_win, isBonus: false, isPremium: true, gFadeInApp, gLockInApp, gConfirmInApp);
        // Exactly one of the three marks ends up active: claimed whole goes before passed, and
        // passed before not passed.
        var (isPassed, isClaimed) = (TournamentLane.IsPassed(m_win), CachePvp.megaTournamentInfo?.info?.Reached(m_win)?.IsClaimedWhole == true);
        (sClaimed.Active, sPass.Active, sNotPass.Active) = (isClaimed, !isClaimed && isPassed, !isClaimed && !isPassed);
        // The row with index 0 has no row before it, so its line is hidden. Each mark needs at
        // least one child.
        foreach (var mark in (SceneObject[])[sClaimed, sPass, sNotPass]) mark.Children[0].Active = m_index > 0;
    }
}
