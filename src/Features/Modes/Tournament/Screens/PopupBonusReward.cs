/*
 * Lists the milestones that pay something in one lane of the track, free, bonus or premium, and
 * offers to open the bonus lane for gems or the premium lane through the store. SetData and
 * SetDataInapp choose the lane; Fill remembers it, reuses the rows and gives each the index of its
 * milestone, from which ItemBonusReward draws itself through TournamentLane. Everything is read
 * from the cached tournament info, and without it the list stays as it is. News of an opened lane
 * refreshes the controls and the rows, while new tournament info fills the list again for the
 * remembered lane.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>One lane of the tournament's track, and what opens it.</summary>
public sealed class PopupBonusReward : SocialPopup<PopupBonusReward>
{
    private const string Taken = "radio_btn_red", Left = "radio_btn_black", Place = "Tournament";

    public Label lTitle = null!, lCurrentWin = null!, lButtonUnlock = null!, lprice = null!;
    public SceneObject itemBonusRewardPrefab = null!, gWrapperGloryPoint = null!;
    public Grid grid = null!;
    public List<Picture> listSpriteLosses = [];
    public SceneObject gBonus = null!, gButtonUnlock = null!, gLabelRewardUnlock = null!;
    public SceneObject gInApp = null!, gButtonInApp = null!, gLabelRewardBuyed = null!, gFree = null!;
    public ScrollView? view;

    /// <summary>
    /// The first holds back repeated presses of the unlock button. The second, together with
    /// m_bonus, names the lane on show; both false means the free lane.
    /// </summary>
    private bool onClickBonus, m_inApp;

    public bool m_bonus { get; private set; }

    private static SCMegaTournamentInfo? Told => CachePvp.megaTournamentInfo;

    protected override void OnShown()
    {
        onClickBonus = false;
        lprice.Text = YarroUtils.GetIapLocalizedPrice(PopupTournamentReward.productID);
        Listen(SCMegaTournamentUnlockBonus.BonusNews, _ => ShowControls());
        Listen(SCMegaTournamentUnlockBonus.InAppNews, _ => ShowControls());
        // Fills without resetting the scroll position, so the player keeps their place when the
        // info arrives again.
        Listen(SCMegaTournamentInfo.News, _ => Fill(m_bonus, m_inApp));
    }

    public void SetData(bool bonus) => Show(bonus, isPremium: false);

    public void SetDataInapp() => Show(isBonus: false, isPremium: true);

    public void UnlockBonus()
    {
        // The pattern turns away missing info as well as a bonus lane that is open already.
        if (onClickBonus || PopupStageManager.isWaiting || Told?.info is not { unlocked: false } info) return;
        if (CachePvp.GetGem() < info.unlockBonusGem)
        {
            ReuseFunctions.NotEnoughGem();
            return;
        }
        // Set before the request, and released after one second of real time, so quick presses
        // send only one request.
        onClickBonus = true;
        TournamentDeals.OpenBonusLane();
        Delay(1, () => onClickBonus = false, Clock.Real);
    }

    public void BuyInApp()
    {
        SoundManager.PlayClickButton();
        // The tournament must be running: a start still 30 seconds away, an end at 0 and missing
        // info are all refused before the store is reached.
        if (Told?.info is not { startTimeRemain: 0, endTimeRemain: > 0 }) DuelScreens.Refuse(ScriptLocalization.msg_tourmanet_not_start_yet);
        else if (TournamentDeals.OwesPremium) TournamentDeals.SendOwedPremium();
        else if (!PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) Buy();
    }

    /// <summary>The lane is owed from the moment it is paid. The server opens it only for a purchase that it knows by this name.</summary>
    private void Buy() => StoreOrder.Place(this, (_, _) =>
    {
        // Noted before the wait for a connection. If that wait is cut short, the next successful
        // SCMegaTournamentInfo sends the owed lane too, and the debt is cleared when the server
        // confirms the lane.
        TournamentDeals.OwePremium();
        // Runs on the IAPCallbackManager, not on this popup, because the player may close the
        // popup while the connection is still missing.
        _ = IAPCallbackManager.Instance.Run(SendWhenOnline());
    }, PopupTournamentReward.productID, Place, PopupTournamentReward.productID, "");

    /// <summary>After the purchase's own report.</summary>
    private static IEnumerator SendWhenOnline()
    {
        // Lets at least one frame pass, even when online, and then asks again each frame,
        // silently, until there is a connection.
        do yield return null;
        while (!NetworkUtil.IsConnectionAvailable_OnlineMode(showText: false));
        TournamentDeals.SendOwedPremium();
    }

    private void Show(bool isBonus, bool isPremium)
    {
        Fill(isBonus, isPremium);
        view?.ResetPosition();
    }

    private void Fill(bool isBonus, bool isPremium)
    {
        if (Told is not { info: { } info } told) return;
        (m_bonus, m_inApp) = (isBonus, isPremium);
        lTitle.Text = isBonus || isPremium ? ScriptLocalization.title_bonus_reward : ScriptLocalization.title_free_reward;
        (gBonus.Active, gInApp.Active, gFree.Active) = (isBonus, isPremium, !isBonus && !isPremium);
        ShowControls();
        lCurrentWin.Text = $"{ScriptLocalization.current_win.Caption()}{info.win}";
        // With 2 losses the marks at places 0 and 1 are taken and the rest are left.
        foreach (var (place, mark) in listSpriteLosses.Index()) mark.Sprite = place < info.lose ? Taken : Left;
        // All rows are freed first, so that the loop below can take them again and adds a new one
        // only when none is free. Each row taken must be made active before the next search, or
        // that search would find it again.
        foreach (var row in gWrapperGloryPoint.Children) row.Active = false;
        foreach (var (id, milestone) in told.configRewards.Index())
        {
            if (milestone.In(isBonus, isPremium) == null) continue;
            var row = gWrapperGloryPoint.Children.FirstOrDefault(free => !free.Active) ?? gWrapperGloryPoint.AddChildKeepState(itemBonusRewardPrefab);
            (row.Active, row.LocalScale) = (true, Vector2.One);
            // The id is the milestone's place in configRewards, not the number of the row. If only
            // the milestones 0 and 2 pay in this lane, two rows appear, with the ids 0 and 2.
            row.Need<ItemBonusReward>().SetData(id, isBonus, isPremium);
        }
        grid.Arrange();
    }

    private void ShowControls()
    {
        // Both lanes are updated, whichever is on show. A button and its label are opposites, so
        // one of the two is always visible.
        if (Told?.info is not { } info) return;
        (gButtonUnlock.Active, gLabelRewardUnlock.Active) = (!info.unlocked, info.unlocked);
        (gButtonInApp.Active, gLabelRewardBuyed.Active) = (!info.unlockInApp, info.unlockInApp);
        lButtonUnlock.Text = GameContext.FormatNumber(info.unlockBonusGem);
    }
}

/// <summary>A milestone in the list of one lane.</summary>
public sealed class ItemBonusReward : Behaviour
{
    public Label lStatus = null!, lValue = null!;
    public Picture sprite = null!;
    public SceneObject gLock = null!, gConfirm = null!, gFade = null!;

    private bool m_bonus, m_inApp;
    /// <summary>
    /// Null until SetData finds a milestone; until then taps and redraws do nothing.
    /// </summary>
    private MegaTournamentReward? m_megaTournamentRewardConfig;

    protected override void OnEnable()
    {
        // Unlike the rows of the track, a row here redraws after any accepted claim, without
        // comparing win counts.
        Listen(SCMegaTournamentClaim.News, message => OnAnswer(message.Data));
        Listen(SCMegaTournamentUnlockBonus.BonusNews, message => OnAnswer(message.Data));
        Listen(SCMegaTournamentUnlockBonus.InAppNews, message => OnAnswer(message.Data));
    }

    public void SetData(int id, bool bonus, bool isInApp)
    {
        (m_bonus, m_inApp) = (bonus, isInApp);
        // An index outside the list gives null, and the row then keeps its former texts.
        m_megaTournamentRewardConfig = CachePvp.megaTournamentInfo?.configRewards.ElementAtOrDefault(id);
        if (m_megaTournamentRewardConfig?.In(bonus, isInApp) is not { } reward) return;
        lStatus.Text = ScriptLocalization.count_wins.WithNumber(m_megaTournamentRewardConfig.win);
        (lValue.Text, sprite.Sprite) = (GameContext.FormatNumber(reward.value), QuorvelMail.GetSpriteName(reward.key, reward.value));
        Refresh();
    }

    public void ClickButton()
    {
        if (m_megaTournamentRewardConfig is { win: var win }) TournamentLane.Tap(win, m_bonus, m_inApp, gFade, gLock, gConfirm);
    }

    private void OnAnswer(SCMessage answer)
    {
        if (answer.status == SCMessage.SUCCESS) Refresh();
    }

    private void Refresh()
    {
        if (m_megaTournamentRewardConfig is { win: var win }) TournamentLane.Show(win, m_bonus, m_inApp, gFade, gLock, gConfirm);
    }
}
