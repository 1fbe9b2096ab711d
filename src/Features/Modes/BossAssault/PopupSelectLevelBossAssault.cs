/*
 * Prepares and starts one attempt at the boss assault. Refresh reads the day's count and hands
 * CheckCanPlay to the squad view, which decides whether the start button shows. ButtonStart then
 * records the attempt in the save and launches the level.
 */
namespace Quorvel.Game.Modes;

/// <summary>The page before a boss assault: the squad, the attempts left today, and the start.</summary>
public sealed class PopupSelectLevelBossAssault : Behaviour
{
    public const int timePlayMax = AssaultRun.AttemptsADay;

    public SquadUI squadUI = null!;
    public HangarItemAcceptList listItem = null!;
    public Label labelTimePlay = null!;
    public SceneObject gButtonNext = null!, panelPowerup = null!;

    /// <summary>The three things that can be taken along.</summary>
    public PopupPowerUp launchItems = null!;

    public int timePlayAssault { get; private set; }

    public bool isClickButton { get; private set; }

    protected override void OnEnable()
    {
        Listen(SkipLevelController.Skipped, UpdateAfterSkip);
        Listen(SecondTicker.NewDay, _ => Delay(1, () =>
        {
            // Refresh clears isClickButton, so running it after a start would let the same page
            // start twice.
            if (!isClickButton) Refresh();
        }, Clock.Real));
        panelPowerup.Active = ModeScreens.OffersPowerups;
        launchItems.Object.Active = CacheGame.GetTotalItemPowerUp() + CacheGame.GetTotalItemActiveSkill() + CacheGame.GetTotalItemLife() > 0;
        Refresh();
    }

    public void UpdateAfterSkip(Message message) => Refresh();

    public void CheckCanPlay(SquadData squad)
    {
        // The squad check stands left of the && so that it runs even without attempts left; the
        // message below then has the last word.
        gButtonNext.Active = squadUI.TellIfShipIsMissing() && timePlayAssault < timePlayMax;
        if (timePlayAssault >= timePlayMax) squadUI.SetMessage(ScriptLocalization.msg_error_wait_for_next_round);
    }

    /// <summary>
    /// Clearing isHaveData marks the run as used. Run, difficulty and count are saved together
    /// before the launch, so the attempt counts even if the flight is broken off.
    /// </summary>
    public void ButtonStart()
    {
        if (isClickButton || HomeWays.IsBusy || timePlayAssault >= timePlayMax) return;
        (isClickButton, PopupMainBossAssault.isHaveData) = (true, false);
        Prefs.Together(() =>
        {
            // Midnight may have cleared the run since its page was shown.
            AssaultRun.Build();
            WexoCacheGame.DifficultBossAssault = WexoCacheGame.CurrentDifficultBossAssaultSelected;
            WexoCacheGame.SetTimePlayBossAssaultInDay(WexoCacheGame.GetTimePlayBossAssaultInDay() + 1);
        });
        ModeScreens.Launch(AssaultRun.Level, AssaultRun.Offered, ReloadPopupEnum.SelectLevelHome);
    }

    /// <summary>
    /// The count must be read before SetBossAssaultUI, since CheckCanPlay compares against it.
    /// </summary>
    private void Refresh()
    {
        (isClickButton, timePlayAssault) = (false, WexoCacheGame.GetTimePlayBossAssaultInDay());
        labelTimePlay.Text = ModeScreens.StartText(timePlayMax - timePlayAssault);
        listItem.SetBossAssaultList();
        squadUI.SetBossAssaultUI(CheckCanPlay);
    }
}
