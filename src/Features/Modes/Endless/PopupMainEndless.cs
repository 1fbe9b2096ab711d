/*
 * Runs the endless page: keeps the three quest slots up to date, and handles claims, replacements,
 * the chest and the start. While a slot's time lies ahead it waits; once due it gets a new quest,
 * which becomes claimable when its progress reaches the target, and a claim makes it wait again.
 * UpdateEverySecond drives these steps from saved data and then redraws the rows. Replacements and
 * early next quests are settled in popups, whose messages come back to OnReplaceQuest and
 * OnNextQuest.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The page of the endless mode: three quests, the chest that their points open, the record, and the start. All times are the server's.</summary>
public sealed partial class PopupMainEndless : Behaviour, ICastReward, IShowAds
{
    public const int maxPoint = 100;

    private const int HoursOfWait = 12, BonusPreview = 0, BonusDraw = -1;

    /// <summary>
    /// Weights for Roll, matched by position with engineKey, so both need the same length. A roll
    /// of 90 leaves 40, 5 and then -5, which is index 2 and pays 5 keys.
    /// </summary>
    private static readonly float[] listRandomItemKeyValue = [50, 35, 10, 5];
    private static readonly int[] engineKey = [3, 4, 5, 6];

    public Label lHighestWave = null!, lProgressBarValue = null!;
    public ProgressBar sProgressBarValue = null!;
    public Picture sBoxReward = null!;
    public Button b_KeyReward = null!;
    public EndlessQuestRow[] rows = [];

    public static int point => Math.Max(0, RuvoCacheGame.GetPointEndless());

    public static bool CanNextTimeFreeReplace => RuvoCacheGame.GetNextTimeReplace() <= CachePvp.dateTime;

    /// <summary>It doubles with every paid replacement of the day.</summary>
    public static int PriceOfReplacing => RuvoCacheGame.valueGemReplace << Math.Clamp(RuvoCacheGame.GetCountResetQuestEndLess(), 0, 20);

    public int indexQuestVideo { get; private set; }

    protected override void OnEnable() => SetData();

    public static Status_Quest_Endless StatusOf(int slot) => (Status_Quest_Endless)RuvoCacheGame.GetStatusQuest(slot);

    public static bool CanDoQuest(int slot) => RuvoCacheGame.GetNextTimeQuest(slot) <= CachePvp.dateTime;

    public void SetData()
    {
        b_KeyReward.Explains(new RewardInfo(ItemTypeEnum.KeyEngine, 1));
        Listen(PopupNextQuestEndless.Called, OnNextQuest);
        Listen(PopupReplaceQuestEndless.Replaced, OnReplaceQuest);
        _ = Run(CoUpdateEverySecond());
    }

    public void RefreshUI()
    {
        lHighestWave.Text = ScriptLocalization.highest_wave.Replace("%{wave_number}", $"[ffff00]{WexoCacheGame.GetHighestWaveEndless()}[-]");
        ShowPoints();
        var bonus = ModeScreens.BonusOf(define.@where.on_complete_endless_quest, BonusPreview);
        // Slots count from 1 and the array from 0, so rows has to hold an entry for each slot, in
        // slot order.
        foreach (var slot in Slots) rows[slot - 1].Show(slot, bonus);
    }

    public void UpdateEverySecond()
    {
        // An empty first slot is taken to mean that no quests exist yet, and all three are drawn.
        if (RuvoCacheGame.GetEndlessQuest1().Length == 0) CreateDataEndless();
        foreach (var slot in Slots)
        {
            var status = StatusOf(slot);
            // The order matters. A claimed quest keeps its finished progress while it waits, so
            // Wait has to be handled before progress is compared with the target, or the same
            // reward could be claimed again.
            if (!CanDoQuest(slot)) SetStatus(slot, Status_Quest_Endless.Wait);
            else if (status == Status_Quest_Endless.Wait) DoReplaceQuest(slot);
            else if (RuvoCacheGame.GetProcessQuest(slot) >= RuvoCacheGame.GetMaxLevel(slot)) SetStatus(slot, Status_Quest_Endless.Can_claim);
        }

        RefreshUI();
    }

    public void ReplaceQuest1() => ReplaceQuest(1);

    public void ReplaceQuest2() => ReplaceQuest(2);

    public void ReplaceQuest3() => ReplaceQuest(3);

    public void ClaimQuest1() => ClaimQuest(1);

    public void ClaimQuest2() => ClaimQuest(2);

    public void ClaimQuest3() => ClaimQuest(3);

    public void UnClaimQuest() => Notifier.Tell(ScriptLocalization.Notifi_DailyQuest_PleaseComplete, clickSuccess: false);

    public void ButtonShowInfoQuest1() => ShowEnemy(1);

    public void ButtonShowInfoQuest2() => ShowEnemy(2);

    public void ButtonShowInfoQuest3() => ShowEnemy(3);

    public void ButtonShowInfo() => ModeScreens.Popup<PopupQuestInfoEndless>()?.ShowPopup();

    public void ButtonStart()
    {
        if (PopupStageManager.isWaiting) return;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.EndLess));
        ModeScreens.Preparation?.ShowPopup(PopupLevelPrepareInfoType.EndLess);
    }

    public void ButtonChest()
    {
        if (PopupStageManager.isWaiting) return;
        if (point < maxPoint) Notifier.Tell(ScriptLocalization.msg_chest_warning_endless.WithNumber(maxPoint), clickSuccess: true, 1);
        else Prefs.Together(() =>
        {
            // Points above the price stay: 130 leaves 30. The saved total counts here, including
            // points that the trophies have not yet brought to the bar.
            RuvoCacheGame.SetPointEndless(point - maxPoint, sendResourceLog: true);
            this.ClaimOneReward(new RewardInfo(ItemTypeEnum.KeyEngine, engineKey[Roll(listRandomItemKeyValue)]), Why_SourceSink.Endless,
                Where_SourceSink.ExChangeKey);
        });
        RefreshUI();
    }

    public void CallBackFinishVideoAds()
    {
        // The page may be gone by the time the video ends. Watching does not replace the quest
        // yet; it opens the question, and the change is made in OnReplaceQuest.
        if (!Object.Alive()) return;
        CallBackClosedVideoAds();
        _ = Run(OfferReplacing(indexQuestVideo));
    }

    public void CallBackClosedVideoAds()
    {
        if (Object.Alive()) Array.ForEach(rows, row => row.btnReplace.TakesTaps = true);
    }

    public void OnReplaceQuest(Message<int> message)
    {
        if (message.Data is var slot and >= 1 and <= RuvoCacheGame.QuestSlots)
        {
            // The free replacement is used up until midnight. This comes before the draw, whose
            // refresh then shows the gem price.
            if (CanNextTimeFreeReplace) RuvoCacheGame.SetNextTimeReplace(ModeScreens.Midnight);
            DoReplaceQuest(slot);
        }

        PvpUtil.SendUpdatePlayer("OnReplaceQuest", "");
    }

    public void OnNextQuest(Message<int> message)
    {
        if (message.Data is var slot and >= 1 and <= RuvoCacheGame.QuestSlots) DoReplaceQuest(slot);
        PvpUtil.SendUpdatePlayer("OnNextQuest", "");
    }

    private IEnumerator CoUpdateEverySecond() => ModeScreens.EverySecond(UpdateEverySecond);

    private static void SetStatus(int slot, Status_Quest_Endless status)
    {
        // Called every second for a waiting or finished quest, so it writes only when the status
        // changes.
        if (StatusOf(slot) != status) RuvoCacheGame.SetStatusQuest(slot, (int)status);
    }

    private static void ShowEnemy(int slot) => ModeScreens.Popup<PopupInfoQuestEndless>()?.ShowInfo(RuvoCacheGame.GetEndlessQuest(slot)).ShowPopup();

    // The video's own screen may still be on its way out.
    private static IEnumerator OfferReplacing(int slot)
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        ModeScreens.Popup<PopupReplaceQuestEndless>()?.SetData(slot).ShowPopup();
    }

    /// <summary>
    /// Three ways by the slot's state: a waiting slot is offered its next quest, one without a free
    /// replacement goes straight to the question, and a free one plays a video first, for which the
    /// player has to be online.
    /// </summary>
    private void ReplaceQuest(int slot)
    {
        if (PopupStageManager.isWaiting) return;
        if (StatusOf(slot) == Status_Quest_Endless.Wait) ModeScreens.Popup<PopupNextQuestEndless>()?.SetData(slot).ShowPopup();
        else if (!CanNextTimeFreeReplace) _ = Run(OfferReplacing(slot));
        else if (HomeWays.IsOnline())
        {
            // The video's callback carries no slot, so the choice is kept here until
            // CallBackFinishVideoAds reads it.
            indexQuestVideo = slot;
            // The button is locked only when a video is about to play, together with the listener
            // that unlocks it on closing.
            if (!Clips.AreWaived && QvAdsManager.Instance.isRewardedVideoAvailable())
            {
                rows[slot - 1].btnReplace.TakesTaps = false;
                QvAdsManager.Instance.AddClosedListenner(CallBackClosedVideoAds);
            }

            this.ShowAds(CallBackFinishVideoAds, nameof(LocationClickVideo.Video_Endless_Quest));
        }
    }

    private void ClaimQuest(int slot)
    {
        // The saved status guards against a second claim, as it turns to Wait below.
        if (PopupStageManager.isWaiting || StatusOf(slot) != Status_Quest_Endless.Can_claim) return;
        Prefs.Together(() =>
        {
            var reward = new RewardInfo(CardOf((ItemTypeEnum)RuvoCacheGame.GetTypeEndlessReward(slot)), RuvoCacheGame.GetValueEndlessReward(slot));
            // Held back before the total is raised, so that the refresh below still shows the old
            // sum: 60 points plus a quest worth 30 are saved as 90 and shown as 60 until the
            // trophies land.
            _pointsInFlight += RuvoCacheGame.GetPointMissionQuestEndless(slot);
            RuvoCacheGame.SetPointEndless(point + RuvoCacheGame.GetPointMissionQuestEndless(slot), sendResourceLog: true);
            // Starts the wait of 12 hours. The time and the status are set together, since
            // UpdateEverySecond would draw a new quest for a waiting slot whose time has already
            // come.
            RuvoCacheGame.SetNextTimeQuest(slot, CachePvp.dateTime.AddHours(HoursOfWait));
            SetStatus(slot, Status_Quest_Endless.Wait);
            PelloGeneralExtension.GetPopupRewardItem((IReward[])[reward, .. ModeScreens.BonusOf(define.@where.on_complete_endless_quest, BonusDraw)],
                Why_SourceSink.Endless, Where_SourceSink.EndGame)
                ?.SetOnClosePopup(test).ShowPopup();
        });
        RefreshUI();
    }

    /// <summary>
    /// Turns a random card type into a certain card at the moment of the claim; until then the row
    /// shows the random type. Other types pass unchanged.
    /// </summary>
    private static ItemTypeEnum CardOf(ItemTypeEnum type) => type switch
    {
        ItemTypeEnum.AircraftRandomCard => CardManager.CardAirCraft.GetRandom(),
        ItemTypeEnum.DroneRandomCard => CardManager.CardDrone.GetRandom(),
        ItemTypeEnum.WingRandomCard => CardManager.CardWing.GetRandom(),
        _ => type,
    };
}
