/*
 * Shows the boss assault page and keeps its run ready to fly. SetData is the centre: opening the
 * page, a new day and a level skip all lead to it, and it limits the difficulty, builds the run,
 * then redraws. Picking a difficulty rescales the run through AssaultRun and redraws only the
 * buttons and boxes. The run and the chosen difficulty live in the save, so the preparation page
 * reads the same values when a flight starts.
 */
namespace Quorvel.Game.Modes;

/// <summary>The page of the boss assault: the bosses of the next run, its difficulty, and what its boxes may hold.</summary>
public sealed partial class PopupMainBossAssault : AssaultPages
{
    private const int timePlayeMax = 4;

    private static readonly PerAccount<bool> HasRun = new(() => false);

    public Button[] lsDifButtons = [];
    public Picture[] lsDiffNormalSprites = [];
    public SceneObject[] lsDifActiveSprites = [], lsDiffLock = [];

    /// <summary>A run has been drawn that no attempt has used yet.</summary>
    public static bool isHaveData { get => HasRun.Value; set => HasRun.Value = value; }

    public static int maxDifficult => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, Type_Mode_Extra.Aircraft);

    /// <summary>
    /// Starting an attempt stores its difficulty, 1 or higher, and from then on the choice is
    /// closed.
    /// </summary>
    public static bool canChangeDifficult => WexoCacheGame.DifficultBossAssault < 1;

    protected override int Difficulty => WexoCacheGame.CurrentDifficultBossAssaultSelected;

    protected override void OnEnable()
    {
        Listen(SecondTicker.NewDay, _ => Delay(1, SetData, Clock.Real));
        // A skip ends the run, and may choose another difficulty.
        Listen(SkipLevelController.Skipped, _ => SetData());
        SetData();
    }

    /// <summary>
    /// The difficulty is limited first because what follows is built for it. StopAll precedes Run
    /// so that repeated calls do not leave several countdowns ticking.
    /// </summary>
    public void SetData()
    {
        if (!Gates.BossAssault.IsOpen) return;
        WexoCacheGame.CurrentDifficultBossAssaultSelected = Math.Min(WexoCacheGame.CurrentDifficultBossAssaultSelected,
            Math.Min(maxDifficult, ModeScreens.Difficulties));
        // The && binds first: a missing run is always begun anew, while an existing one is
        // replaced only if an attempt has used it and the day's count is below the limit.
        if (!isHaveData && WexoCacheGame.GetTimePlayBossAssaultInDay() < timePlayeMax || AssaultRun.Load() == null) BeginAnew();
        InitDataBossAssault();
        isHaveData = true;
        LoadRun();
        StopAll();
        _ = Run(CoUpdateEverySecond());
        RefreshUI();
        InitDif();
    }

    public static void InitDataBossAssault() => AssaultRun.Build();

    public void InitDif()
    {
        foreach (var (i, button) in lsDifButtons.Index())
        {
            button.Does(canChangeDifficult
                ? () => OnClickDifficult(i + 1) : () => Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: false, 1));
            lsDiffNormalSprites[i].Sprite = canChangeDifficult ? "UI5_Trial_Difficulty_Mark_Off" : "UI5_Trial_Difficulty_Mark_Dis";
        }

        LoadUIDif();
    }

    public void LoadUIDif()
    {
        for (var i = 0; i < lsDifButtons.Length; i++)
        {
            // Buttons count from 0 and difficulties from 1. With maxDifficult 2 and difficulty 2
            // chosen, index 1 is lit and index 2 is locked.
            var isChosen = lsDifButtons[i].Selected = i < maxDifficult && i + 1 == WexoCacheGame.CurrentDifficultBossAssaultSelected;
            (lsDifActiveSprites[i].Active, lsDiffNormalSprites[i].Object.Active, lsDiffLock[i].Active) = (isChosen, !isChosen, i >= maxDifficult);
        }

        ShowBoxes(listRewardResult.Count);
    }

    public void OnClickDifficult(int difficult)
    {
        if (difficult == WexoCacheGame.CurrentDifficultBossAssaultSelected) return;
        if (difficult > maxDifficult)
        {
            NoticeUnlockMode(maxDifficult);
            return;
        }

        WexoCacheGame.CurrentDifficultBossAssaultSelected = difficult;
        AssaultRun.Scale();
        LoadUIDif();
    }

    public static void NoticeUnlockMode(int level) => SkipLevelController.NoticeUnlockMode(level);

    public void ButtonNext()
    {
        if (PopupStageManager.isWaiting) return;
        Flight.Choose(AssaultRun.Offered);
        ModeScreens.Preparation?.ShowPopup(PopupLevelPrepareInfoType.BossAssault);
    }

    // A game that was killed in mid-run still owes the boxes of its beaten bosses.
    private static void BeginAnew() => Prefs.Together(() =>
    {
        _ = new AssaultDebt().PayOwed();
        WexoCacheGame.ClearDataBossAssaultInDay();
    });
}
