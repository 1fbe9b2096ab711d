/*
 * Runs the boss ladder's screen, from choosing a fowl to fighting or skipping it. Choose checks
 * that the level is open, moves the strip, stores the level as the flight's difficulty and draws
 * the cards; the other methods read it back through Chosen. The start button opens the preparation
 * page and leaves it to Play to pay the ticket and fly, while a skip asks first and then pays and
 * rewards in Skip. Tickets are checked on the click and again before they are spent, because a
 * page or a question stands between.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>The ladder of five fowls: choose one, look at its cards, and fight or skip it.</summary>
public sealed class UILobbyBossFight : SeasonView<WrapperThanksgiving2023>
{
    private const int StepOfStrip = 600, LastSmallPrize = 3, PercentOfEgg = 10, FreeCards = 3;
    private const float SecondsToFocus = 0.4f, SecondsToLobby = 0.15f;

    /// <summary>
    /// By level, compared with the same throw as the egg. At level 3 a throw of 2 pays piece, egg
    /// and chicken, a 7 pays piece and egg, and a 50 only the piece. The rates all lie below
    /// PercentOfEgg, so a chicken never comes without an egg.
    /// </summary>
    private static readonly float[] ratesChicken = [1, 1.5f, 2, 2.5f, 3];

    private static readonly RewardInfo[]
        vipProReward1 = [new(Random4StarPilot, 1), new(ItemTypeEnum.Wing, 19, "300"), new(ItemTypeEnum.Drone, 20, "300")],
        vipProReward2 = [new(Random5StarPilot, 1), new(ItemTypeEnum.Wing, 19, "300"), new(ItemTypeEnum.Drone, 20, "300")];

    public UIItemAdapter[] uIItemAdapters = [];
    public Label lStartRequired = null!, lSkipRequired = null!, lNameBoss = null!, lTickets = null!;

    /// <summary>By level; the first lock is never shown.</summary>
    public SceneObject[] sLock = [], sSelected = [];
    public SceneObject focusBoss = null!;
    public PopupThanksgiving2023 popupThanksgiving2023 = null!;
    public Picture iconTicketStart = null!, iconTicketHeld = null!, iconTicketSkip = null!;

    /// <summary>Covers the button while the fowl is unbeaten, or no skip ticket is left.</summary>
    public SceneObject sBtnSkip = null!;

    /// <summary>
    /// Kept in GameContext and not in this view, so it may hold a value chosen elsewhere. Lookups
    /// with Chosen - 1 need 1 to 5, which is why OnEnable clamps before it chooses.
    /// </summary>
    private static int Chosen => (int)GameContext.difficultModeEnum;

    /// <summary>One of them stands before the cards. The last group of the level's cards holds them.</summary>
    public static RewardInfo[] TopPrizes(int level) => level > LastSmallPrize ? vipProReward2 : vipProReward1;

    /// <summary>What a skipped fight pays beside its cards. One throw decides on egg and chicken.</summary>
    public static List<RewardInfo> KillRewards(int level, int thrown)
    {
        List<RewardInfo> rewards = [new(PieceTGVRandom, 1)];
        if (thrown <= PercentOfEgg) rewards.Add(new(Egg, 1, $"{level}"));
        if (ratesChicken[Math.Clamp(level - 1, 0, ratesChicken.Length - 1)] >= thrown) rewards.Add(new(Chicken, 1));
        return rewards;
    }

    protected override void OnWake() => (lStartRequired.Text, lSkipRequired.Text) = ("1", $"{WrapperThanksgiving2023.TicketsToSkip}");

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        // Entry i belongs to level i + 1: with two fowls beaten, entries 3 and 4 are locked and
        // levels 1 to 3 are open.
        for (var i = 0; i < sLock.Length; i++) sLock[i].Active = wrapper.client.maxLvBossFight < i;
        // The page of a fight that was chosen may have waited behind the map, and comes back over this one.
        var waits = PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>() is { } page && PopupStackNext.Contains(page);
        // A waiting page keeps its own level; otherwise the view moves up to the highest beaten
        // one. With Chosen at 1 and two fowls beaten, it opens at level 2.
        var level = Math.Clamp(waits ? Chosen : Math.Max(Chosen, wrapper.client.maxLvBossFight), 1, WrapperThanksgiving2023.Levels);
        // A level that is still locked falls back to 1, as when Chosen is 5 and only two fowls are
        // beaten. So Choose does not refuse here, and the view is always filled.
        Choose(wrapper.client.maxLvBossFight < level - 1 ? 1 : level, moves: false);
        base.OnEnable();
    }

    /// <summary>Only what the player holds: the cards stay as they were drawn.</summary>
    public override void OnEvent(WrapperThanksgiving2023 season)
    {
        // With one to four skip tickets the cover is off although a skip costs five; the click
        // then says what is lacking.
        sBtnSkip.Active = Chosen > season.client.maxLvBossFight || season.client.ticketSkipBossFight < 1;
        lTickets.Text = $"x{season.client.ticketBossFight![Chosen - 1]:N0}";
    }

    public void OnClickBtnModeNormal() => Choose(1, moves: true);

    public void OnClickBtnModeHard() => Choose(2, moves: true);

    public void OnClickBtnModeHell() => Choose(3, moves: true);

    public void OnClickBtnModeInsane() => Choose(4, moves: true);

    public void OnClickBtnModeNightmare() => Choose(5, moves: true);

    public void OnBuySkip() => Open(typeof(Popup_Thanksgiving_SkipShop));

    public void OnBuyTicket() => Open(typeof(Popup_Thanksgiving_TicketShop));

    public void OnClickBtnStart()
    {
        if (EventScreens.TellsEnd(wrapper)) return;
        if (wrapper.client.ticketBossFight![Chosen - 1] < 1)
        {
            EventScreens.Refuse(ScriptLocalization.msg_not_enough_ticket);
            return;
        }

        if (PopupStageManager.isWaiting || PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>() is not { } prepare) return;
        // No ticket is taken yet. Play does that when it is called from the page, so closing the
        // page costs nothing.
        PopupSelectLvEvent.loadLevel = Play;
        Flight.Choose(Flight.In(TypeEvent.Thanksgiving));

        // The popup itself is still hidden then, and would not wait.
        prepare.SetCloseCompleteAction(() => Chain.Start().Wait(SecondsToLobby).Call(popupThanksgiving2023.OnClickBossFight));
        prepare.ShowPopup(PopupLevelPrepareInfoType.Event, canBack: true);
    }

    public void OnClickBtnSkip()
    {
        // The question may wait behind the map, and another fight is chosen here when it comes back.
        var level = Chosen;
        if (PopupStageManager.isWaiting) return;
        if (!wrapper.CanSkip(level)) TellWhatIsLacking();
        else PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_notice_skip_level)
            .SetBtnOK(() => Skip(level), autoClose: true).SetBtnCancel(null, autoClose: true);
    }

    /// <summary>The panel's button has made sure of a ship and the server.</summary>
    private static void Play(PopupSelectLvEvent panel)
    {
        var level = Chosen;
        if (EventScreens.TellsEnd(wrapper) || wrapper.client.ticketBossFight![level - 1] < 1) return;
        panel.isClickButton = true;
        wrapper.StartFight(level);
        IEventLevels.Fly(TypeEvent.Thanksgiving, $"LevelThanksGivingBoss{level}");
    }

    private void Skip(int level)
    {
        // The card table is looked up before anything is spent, so a missing popup costs no
        // tickets.
        if (EventScreens.TellsEnd(wrapper) || !wrapper.CanSkip(level)
            || PopupRegistry.Current?.GetPopup<PopupThanksgivingOpenCard>() is not { } table) return;
        Prefs.Together(() =>
        {
            wrapper.UpdateUserRewardRequired(level);
            wrapper.SubtractTicketSkipBossFight(WrapperThanksgiving2023.TicketsToSkip);
            wrapper.SubtractTicketBossFight(level, 1);
            // Three free cards, as many as a beaten boss gives in a real fight.
            table.SetData(FreeCards, PopupThanksgivingOpenCard.CardsForSale, level);
            this.ClaimManyRewardReplace(KillRewards(level, Rng.Play.Range(0, 100)), Why_SourceSink.Thanksgiving2023, Where_SourceSink.EndGame,
                () => SeasonPopups.WhenFree(table.ShowPopup));
        });
    }

    /// <summary>
    /// Goes through the conditions of CanSkip in the same order, so the last message is left for a
    /// missing fight ticket.
    /// </summary>
    private void TellWhatIsLacking() => EventScreens.Refuse(Chosen > wrapper.client.maxLvBossFight ? ScriptLocalization.kill_boss_to_open
        : wrapper.client.ticketSkipBossFight < WrapperThanksgiving2023.TicketsToSkip
        ? ScriptLocalization.feast_few_skip_tickets : ScriptLocalization.msg_not_enough_ticket);

    private void Choose(int level, bool moves)
    {
        // Refused before anything moves, so the former choice stays whole. With one fowl beaten,
        // level 2 is open and level 3 is not.
        if (wrapper.client.maxLvBossFight < level - 1)
        {
            EventScreens.Refuse(ScriptLocalization.feast_earlier_boss);
            return;
        }

        var place = new Vector2(-StepOfStrip * (level - 1), 0);
        // A slide that is still running would go on pulling the strip away from its new place,
        // which for level 3 is -1200.
        Tweens.KillAll(focusBoss);
        if (moves) focusBoss.MoveLocalTo(place, SecondsToFocus).Ease(Ease.OutCubic).Real().For(focusBoss);
        else focusBoss.LocalPosition = place;
        iconTicketStart.Sprite = iconTicketHeld.Sprite = iconTicketSkip.Sprite = $"UI5_ThanksGiving_Icon_BossTicket_{level}";
        // Level 1 reads name_avt_21, the number of the avatar that its first victory gives.
        lNameBoss.Text = LocalizationManager.GetTranslation($"name_avt_{level + 20}");
        // A click on the fowl already chosen only slides the strip, since going on would draw new
        // cards. OnEnable passes false and so gets past this line even when the level is
        // unchanged.
        if (moves && Chosen == level) return;

        Flight.Choose(Flight.Current with { Difficulty = (DifficultModeEnum)level });
        for (var i = 0; i < sSelected.Length; i++) sSelected[i].Parent!.Need<Button>().Selected = sSelected[i].Active = i + 1 == level;
        // Has to follow Flight.Choose, because it reads the tickets of Chosen.
        OnEvent(wrapper);
        ShowCards(level);
    }

    private void ShowCards(int level)
    {
        var best = TopPrizes(level).GetRandom()!;
        // One top prize goes first, and the drawn cards follow as far as there are adapters. The
        // draw also replaces the season's rewardOpenCards.
        List<RewardInfo> shown = [best, .. wrapper.GetDataReward(level, DataConfigThanksgiving2023.Own)];
        uIItemAdapters.Show([.. shown.Take(uIItemAdapters.Length)]);
    }
}
