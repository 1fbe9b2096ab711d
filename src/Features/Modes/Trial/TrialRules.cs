/*
 * Tells the game how a trial run differs from other modes: its limits, drops, waves, hazards,
 * names and ways out. Nearly all answers depend on Kind and Difficulty, read from Flight at each
 * call, or on the mode that Trials gives. PlanWaves and OnStart shape the run; at its end
 * TakeResult opens the next difficulty and leaves the rewards in PopupCompleteExtra.Granted, a
 * static list that the result scene shows. Wings stand apart in many rules: they use no daily
 * plays and open no difficulties.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The trials of ships, drones and wings: a victory opens the next difficulty, and the result is shown at home.</summary>
[RulesOf(GameContext.ModeGamePlay.Extra)]
public sealed class TrialRules : ModeRules
{
    private const string ResultScene = "ModeExtraEndGame";

    private Type_Mode_Extra Kind => Flight.TrialKind;

    private int Difficulty => Flight.TrialDifficulty;

    /// <summary>
    /// The highest difficulty open for the current kind, read from the save at each call, so it
    /// follows a victory at once.
    /// </summary>
    private int HighestOpen => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Kind);

    public override SideMode SideMode =>
        new(Flight.Mode, Gates.Trials, PopupSelectLevelHome.OnHidePopupCase.Extra, WayHome, Popup: "PopupMainTrial")
        {
            Page = PopupLevelInfoType.Extra,
        };

    public override PopupLevelPrepareInfoType? SkipsFrom => PopupLevelPrepareInfoType.Extra;

    public override string ShortTitle => ScriptLocalization.title_select_mode;

    /// <summary>
    /// Wings are never full, in keeping with TakesTry, which is false for them.
    /// </summary>
    public override bool IsDayFull => Kind != Type_Mode_Extra.Wing && WexoCacheGame.GetTimePlayTrialInDay(Kind) >= Trials.PlaysADay;

    protected override bool TakesTry => Kind != Type_Mode_Extra.Wing;

    public override bool MayWithholdSkip => Kind == Type_Mode_Extra.Drone;

    /// <summary>
    /// Only difficulties below the highest open one may be skipped: with 4 open, 1 to 3 pass and 4
    /// is refused with a message.
    /// </summary>
    public override string? SkipRefusal => Difficulty >= HighestOpen ? LevelSkips.ClearFirst(ShortTitle, HighestOpen) : null;

    /// <summary>
    /// The general mission counts for each kind; ships and drones add one of their own.
    /// </summary>
    public override string[] PlayMissions => Kind switch
    {
        Type_Mode_Extra.Aircraft => ["play_trial_mode_a_match", "play_aircraft_trial_a_times"],
        Type_Mode_Extra.Drone => ["play_trial_mode_a_match", "play_drone_trial_a_times"],
        _ => ["play_trial_mode_a_match"],
    };

    public override Type_Mode_Extra[] KindsWithDifficulty => [Type_Mode_Extra.Aircraft, Type_Mode_Extra.Drone];

    public override string Title =>
        $"{RuvoCacheGame.GetNameModeByType(WexoCacheGame.GetTypeNewModeExtraForWexo())} {ScriptLocalization.level_upgrade} {Difficulty}";

    public override string Mascot => "menu_trial";

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelExtraMode;

    /// <summary>
    /// Wings are booked under the aircraft reason, and Detail and Name, built from it, follow.
    /// </summary>
    public override Why_SourceSink Reason => Kind == Type_Mode_Extra.Drone ? Why_SourceSink.Trial_Drone : Why_SourceSink.Trial_Aircraft;

    public override string Detail => $"{Reason} Level {Difficulty}";

    public override string Name => $"{Reason}";

    public override string? MedalFinishKey =>
        Kind switch { Type_Mode_Extra.Aircraft => "complete_aircraft_trail", Type_Mode_Extra.Drone => "complete_drone_trail", _ => null };

    public override bool CanBeLost => false;

    /// <summary>
    /// Enemies drop items in each mode; Timer adds timers where the others add bullets.
    /// </summary>
    public override EnemyDrops Drops => EnemyDrops.Items | (Trials.Mode == Mode_Extra.Timer ? EnemyDrops.Timers : EnemyDrops.Bullets);

    /// <summary>
    /// Goes with Drops: in Timer mode bullets are held back as well as left out there.
    /// </summary>
    public override EnemyDrops Withholds => Trials.Mode == Mode_Extra.Timer ? EnemyDrops.Bullets : EnemyDrops.None;

    public override bool SoundsSkills => false;

    /// <summary>A trial of drones needs none of one's own.</summary>
    public override bool FliesWithoutShip => Kind == Type_Mode_Extra.Drone;

    public override HangarPage.OpenFrom? HangarFrom => HangarPage.OpenFrom.Trial;

    /// <summary>Only those who are on trial may be chosen.</summary>
    public override SlotLook LookOf(HangarType slot) => (Kind, slot) switch
    {
        (Type_Mode_Extra.Aircraft, not HangarType.Aircraft) or (Type_Mode_Extra.Drone, HangarType.Aircraft or HangarType.Wing) => SlotLook.Closed,
        _ => SlotLook.Usual,
    };

    public override void Skip(SkipRewards rewards) => rewards.GetRewardTrail(Kind, HighestOpen);

    public override void PlanWaves(WaveCacheManager feeder)
    {
        // The number of waves is set for all kinds, but only ships and drones get a level for each
        // wave, each with its own coefficient column. A new kind needs a branch here to get one.
        feeder.MAX_INIT_WAVE = Trials.Waves;
        if (Kind == Type_Mode_Extra.Aircraft) feeder.OneLevelAWave(Trials.Waves, wave => WaveCacheManager.RowOf(wave).coeff_aircraftTrial);
        else if (Kind == Type_Mode_Extra.Drone) feeder.OneLevelAWave(Trials.Waves, wave => WaveCacheManager.RowOf(wave).coeff_DroneTrial);
    }

    public override float StrengthOf(WaveCacheManager feeder) => WexoCacheGame.CoeffTrialByDifficult();

    public override void OnStart()
    {
        // Only two modes bring a hazard: walls for Timer, a black hole for Survive.
        if (Trials.Mode is Mode_Extra.Timer or Mode_Extra.Survive) _ = Templates.Spawn(Trials.Mode == Mode_Extra.Timer ? "RushWalls" : "BlackHole");
    }

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.panelReSourceNewModeExtra.Active = true;
        top.ShowMedals();
        // The counters are spawned inside the panel switched on above and then told which mode
        // they count for.
        Templates.Spawn("TrialCounters", top.panelReSourceNewModeExtra).Need<PanelReSourceNewModeExtra>().SetUiNewModeExtra(Trials.Mode);
    }

    public override int MostMedals(IWeeklyMedals week) => BossAssaultRules.Medals;

    /// <summary>
    /// Quitting shows the result scene too, but leads to the level selection instead of the trials'
    /// popup.
    /// </summary>
    public override void Quit() => Session.LeaveFor(ResultScene, ReloadPopupEnum.SelectLevelHome);

    /// <summary>
    /// Must run before the result scene starts, as that scene shows Granted and then empties it. A
    /// defeat still goes through Pay, only without opening a difficulty.
    /// </summary>
    public override void TakeResult(LevelResult result)
    {
        // Winning difficulty 2 passes 3 as the next one.
        if (result.IsWon && Kind != Type_Mode_Extra.Wing) WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Difficulty + 1, Kind);

        // Events count what a day may give as soon as they are asked, so a run that earned nothing doesn't ask.
        PopupCompleteExtra.Granted = Trials.Pay(Trials.Due < 1 ? [] : ModeScreens.BonusOf(define.@where.on_complete_trial, -1));
    }

    public override IEnumerator Victory()
    {
        // The ship leaves before the message, which then comes without a further wait. Defeat has
        // no flight off and keeps the message's usual wait.
        yield return FlyOff();
        yield return SayOver(after: 0);
        Session.LeaveFor(ResultScene, WayHome);
    }

    public override IEnumerator Defeat()
    {
        yield return SayOver();
        Session.LeaveFor(ResultScene, WayHome);
    }
}
