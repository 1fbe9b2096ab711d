/*
 * Runs the home tab of the event. Season events refresh its labels, and the play button leads
 * through the preparation popup to LoadLevel, where the turn is paid. A tap on a pumpkin draws and
 * claims the rewards in one Prefs.Together, and only then does the Smash coroutine play the scene:
 * the chosen pumpkin bursts, the others show what they might have held, and the reward screen
 * follows. The animation therefore decides nothing about what the player gets.
 */
using System.Collections;
using OrrinLibs;

namespace Quorvel.Game.Events;

/// <summary>Halloween's home tab: the way into its level, the three pumpkins, and the doors to pass, missions and collection.</summary>
public sealed class UIEventHalloween_Home : SeasonView<WrapperHalloween>
{
    private const string SPRITE_PLAY_ACTIVE = "UI5_Event_HLW21_Btn_Play", SPRITE_PLAY_DE_ACTIVE = "UI5_Event_HLW21_Btn_Play_d", Level = "HalloweenLevel",
        BroomsOfLevel = "6";
    private const int MostAtOnce = 10;
    private const float SecondsAPiece = 0.15f, LongestCount = 1.5f, SecondsToTap = 0.65f, SecondsToRewards = 1.5f;

    public Rig anim = null!;
    public Pumpkin[] pumpkins = [];
    public UICheckBox uiCheckBox = null!;
    public Label lBroom = null!, lCheckBox = null!, lPlay = null!, lDes = null!, lPass = null!, lTime = null!;
    public Picture sPlay = null!;
    public SceneObject plus = null!;

    private readonly RunningNumber broomCurrent = new(), tierCurrent = new();

    /// <summary>Fills the page before the flight.</summary>
    public static void SetupLevel(PopupSelectLvEvent panel)
    {
        (panel.lLevel.Text, panel.lRule.Text, panel.lEventName.Text, panel.lNumGift.Text) = ("",
            $"{ScriptLocalization.collect_broom}\n{ScriptLocalization.msg_level_halloween_rules_2}", ScriptLocalization.event_name_halloween, BroomsOfLevel);
        panel.sIconRescue.Sprite = QuorvelMail.GetSpriteName((int)ItemTypeEnum.ItemBroom, 1);
    }

    public static void LoadLevel(PopupSelectLvEvent panel)
    {
        // The order matters: PayPlay spends a turn, so the check for the event's end has to stop
        // the method first. PayPlay checks the number of turns again, and without one the level
        // does not start.
        if (EventScreens.TellsEnd(wrapper) || !wrapper.PayPlay()) return;
        panel.isClickButton = true;
        // Has to name the same kind as HalloweenRules.WayHome and the ReopensAfter mark of the
        // main popup, which tie the return from the level to this event.
        PopupStackReload.HeadStackReload = ReloadPopupEnum.LevelEventHalloween;
        IEventLevels.Fly(TypeEvent.Halloween, Level);
    }

    protected override void OnEnable()
    {
        lDes.Text = ScriptLocalization.msg_event_collect_reward.Replace("%{ticket}", $"[c][E09A3A]{ScriptLocalization.name_item_broom}[-][FFFFFF]");
        broomCurrent.Reset(lBroom);
        tierCurrent.Reset(lPass);
        base.OnEnable();
        Run(Rest());
    }

    public override void OnEvent(WrapperHalloween season) => OnEventCallback(season);

    public void OnEventCallback(WrapperHalloween season)
    {
        broomCurrent.CountTo(season.client.brooms, lBroom, SecondsAPiece, LongestCount, shown => GameContext.FormatNumber(shown));
        tierCurrent.CountTo(season.Tier, lPass, SecondsAPiece, LongestCount, shown => GameContext.FormatNumber(shown));
        var smashes = season.Broom;
        // Shows how many pumpkins one tap opens with the box ticked: 7 gives x7 and 25 gives x10.
        // With none it shows x10 too, as the full offer, though a tap is then refused.
        lCheckBox.Text = smashes is >= MostAtOnce or < 1 ? $"{ScriptLocalization.open} x{MostAtOnce}" : $"{ScriptLocalization.open} x{smashes}";
        var hasTurn = season.client.timePlay > 0;
        (lTime.Text, sPlay.Sprite, plus.Active) = (hasTurn ? ScriptLocalization.ready : ScriptLocalization.halloween_over_turn,
            hasTurn ? SPRITE_PLAY_ACTIVE : SPRITE_PLAY_DE_ACTIVE, !hasTurn);
        lPlay.Text = AmountText.OutOf(season.client.timePlay, season.server.maxTimePlay);
    }

    public void OnClickPlay()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        // Only looks at the turns and spends none, so closing the preparation popup costs nothing.
        if (wrapper.client.timePlay < 1)
        {
            PopupRegistry.Current?.GetPopup<Popup_EventHalloween_BuyTurn>()?.ShowPopup();
            return;
        }

        Flight.Choose(Flight.In(TypeEvent.Halloween));
        // loadLevel is static and not tied to one popup, so it is set here before the page opens,
        // for its start to lead to Halloween's level.
        PopupSelectLvEvent.loadLevel = LoadLevel;
        PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>()?.SetPopup(PopupLevelPrepareInfoType.Event).SetUpPrepareEvent(SetupLevel).ShowPopup();
    }

    public void OnClickPass() => Open(typeof(Popup_EventHalloween_BattlePass));

    public void OnClickMission() => Open(typeof(Popup_EventHalloween_MissionAchievement));

    public void OnClickBuyTurn() => Open(typeof(Popup_EventHalloween_BuyTurn));

    public void OnClickCollection() => Open(typeof(Popup_EventHalloween_Collection));

    public void OnClickPumpkin_0() => OnClickPumpkin(0);

    public void OnClickPumpkin_1() => OnClickPumpkin(1);

    public void OnClickPumpkin_2() => OnClickPumpkin(2);

    /// <summary>Everything is the player's before the first pumpkin moves.</summary>
    public void OnClickPumpkin(int index)
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        if (wrapper.Broom < 1)
        {
            EventScreens.Refuse(ScriptLocalization.not_enough_currency);
            return;
        }

        // Without the tick one pumpkin is smashed, however many the player could open; with it, up
        // to ten at once.
        var smashes = uiCheckBox.Enable ? Math.Min(wrapper.Broom, MostAtOnce) : 1;
        // The draw spends the brooms and the inner call claims the rewards. Both sit in one
        // Together so that the price and the gain are kept as one write.
        Prefs.Together(() => OnClickPumpkin(index, wrapper.GetRewardPumpkin(smashes)));
    }

    /// <summary>Grants what was drawn, and shows the last pumpkin's.</summary>
    public void OnClickPumpkin(int index, List<RewardInfo> rewards)
    {
        var got = new BaseCollector().Claim(rewards, GetType(), Where_SourceSink.Event, Why_SourceSink.HalloweenPumpkin);
        // Each smash adds three rewards, so seven smashes give 21 and the range takes the last
        // three, which fit the pumpkin's three slots. The full claim goes along in got for the
        // reward screen.
        Run(Smash(pumpkins[index], rewards[^3..], got));
    }

    /// <summary>A step later its rig is awake too.</summary>
    private IEnumerator Rest()
    {
        yield return null;
        anim.Play("idle", loops: true);
    }

    private IEnumerator Smash(Pumpkin chosen, List<RewardInfo> last, IReadOnlyList<IReward> got)
    {
        var others = pumpkins.Where(pumpkin => pumpkin != chosen).ToArray();
        // The lock covers the burst and the pause after it, and is released before the reward
        // screen opens.
        using (PopupStageManager.Lock())
        {
            foreach (var other in others) other.ActivePrice(false);
            // Not waited for: the tap animation runs beside the burst, after a delay of its own.
            _ = Run(Tap());
            chosen.ShowRewardAndSmash(last, () =>
            {
                // Each of the others gets its own pretended draw, which touches neither brooms nor
                // the counters of the rare groups.
                foreach (var other in others) other.ShowReward(wrapper.GetRewardPumpkinFake());
            });
            yield return Wait.Until(() => !chosen.OnSmash);
            yield return Wait.RealSeconds(SecondsToRewards);
        }

        // The rewards were already claimed before the scene began, hence isAutoClaim: false.
        this.ClaimManyReward(got, Why_SourceSink.HalloweenPumpkin, Where_SourceSink.Event, isAutoClaim: false);
        foreach (var pumpkin in pumpkins) pumpkin.Refresh();
    }

    private IEnumerator Tap()
    {
        yield return Wait.RealSeconds(SecondsToTap);
        yield return anim.Play("tap");
        anim.Play("idle", loops: true);
    }
}
