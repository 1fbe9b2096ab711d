/*
 * Prepares a trial run and starts it. Refresh puts the flight into the trial mode, reads today's
 * plays, fills the page and hands squadUI the check that suits the kind. That check goes through
 * Allow, which sets the message and shows or hides the start button. ButtonStart then counts the
 * play and launches the level; isClickButton stays set from there until the next Refresh.
 */
namespace Quorvel.Game.Modes;

/// <summary>The page before a trial: the squad that its kind needs, the plays left today, and the start.</summary>
public sealed class PopupSelectLevelExtra : Behaviour
{
    private static readonly Vector2 TimeAbovePowerups = new(0, -81), TimeAlone = new(0, 185);

    public SquadUI squadUI = null!;
    public HangarItemAcceptList listItem = null!;
    public Label lTitle = null!, lStart = null!, lObjective = null!, lObjectiveEachAttemp = null!;
    public Picture sBanner = null!;
    public SceneObject gButtonNext = null!, panelPowerup = null!, panelTime = null!;

    public int timePlay { get; private set; }

    public bool isClickButton { get; private set; }

    private bool IsDayFull => timePlay >= Trials.PlaysADay;

    protected override void OnEnable()
    {
        Listen(SkipLevelController.Skipped, UpdateAfterSkip);
        // Refresh clears isClickButton, so once a start is under way the new day must not run it,
        // or the button could start a second time.
        Listen(SecondTicker.NewDay, _ => Delay(1, () =>
        {
            if (!isClickButton) Refresh();
        }, Clock.Real));
        // Set before Refresh, which shows the banner only while this panel is off.
        panelPowerup.Active = Trials.Kind == Type_Mode_Extra.Aircraft && ModeScreens.OffersPowerups;
        Refresh();
    }

    public void UpdateAfterSkip(Message message) => Refresh();

    /// <summary>
    /// A ship type of 0 or less counts as no ship.
    /// </summary>
    public void CheckCanPlayModeAircraft(SquadData squad) => Allow(squad.AircraftType > 0, ScriptLocalization.msg_you_have_use_one_aircraft);

    public void CheckCanPlayModeDrone(SquadData squad)
    {
        var hasBoth = squad.LeftDroneType > 0 && squad.RightDroneType > 0;
        Allow(hasBoth, ScriptLocalization.msg_you_have_use_two_drone);
        // The squad tells this page of each change also while another mode's lies in its place, with the same skip button.
        if (!IsDayFull && InPlay) Object.GetInParent<PopupLevelPrepareInfo>()?.skipLevelController.Offer(hasBoth);
    }

    public void ButtonStart()
    {
        if (isClickButton || HomeWays.IsBusy || IsDayFull) return;
        // Checked before the play is counted, so a mode without a level costs none.
        if (Trials.LevelOf(Trials.Mode) is not { } level)
        {
            ModeScreens.TellComingSoon();
            return;
        }

        isClickButton = true;
        // The play is counted at the start, so a run that is quit has still used one. Wings have
        // no daily count.
        Prefs.Together(() =>
        {
            if (Trials.Kind != Type_Mode_Extra.Wing) WexoCacheGame.SetTimePlayTrialInDay(Trials.Kind, WexoCacheGame.GetTimePlayTrialInDay(Trials.Kind) + 1);
            Trials.Earn(0);
        });
        ModeScreens.Launch(level, Flight.In(GameContext.ModeGamePlay.Extra), ReloadPopupEnum.LevelExtraMode);
    }

    private void Refresh()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Extra));
        (isClickButton, timePlay) = (false, WexoCacheGame.GetTimePlayTrialInDay(Trials.Kind));
        // This assigns and tests at once: the banner is on only without the powerup panel and with
        // a level to play, and only then gets its picture.
        if (sBanner.Object.Active = !panelPowerup.Active && Trials.LevelOf(Trials.Mode) != null)
            sBanner.Sprite = RuvoCacheGame.GetImageModeByType(Trials.Mode);
        panelTime.LocalPosition = Trials.Kind == Type_Mode_Extra.Aircraft ? TimeAbovePowerups : TimeAlone;
        Trials.Fill(listItem);
        (lStart.Text, lObjective.Text, lObjectiveEachAttemp.Text) = (ModeScreens.StartText(Trials.PlaysADay - timePlay), Trials.Objective, Trials.EachAttempt);
        // Wings get null, so no squad check of this page runs for them.
        squadUI.SetTrialModeUI(Trials.Kind switch { Type_Mode_Extra.Aircraft => CheckCanPlayModeAircraft, Type_Mode_Extra.Drone => CheckCanPlayModeDrone,
            _ => null });
        var title = Trials.Mode == Mode_Extra.Survive ? ScriptLocalization.title_mode_extra_survive : RuvoCacheGame.GetNameModeByType(Trials.Mode);
        lTitle.Text = $"{title} {ScriptLocalization.level_upgrade} {WexoCacheGame.selectDifficultExtraMode}";
    }

    private void Allow(bool isComplete, string whatIsMissing)
    {
        // A full day outranks a missing ship or drone: its message is shown even when the squad is
        // complete.
        squadUI.SetMessage(IsDayFull ? ScriptLocalization.msg_error_wait_for_next_round : isComplete ? "" : whatIsMissing);
        gButtonNext.Active = isComplete && !IsDayFull;
    }
}
