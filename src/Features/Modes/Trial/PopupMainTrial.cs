/*
 * Shows the modes of the three trial kinds with the time until they begin anew and the coin
 * balance, and leads on to a trial's page or the shop. Opening mends the modes first and then
 * starts a routine that reads them again each second; the balance changes only on opening and on
 * the shop's purchase message. The kind buttons meet in Enter, which checks the gate and the mode,
 * stores the kind in Flight and opens the level popup.
 */
namespace Quorvel.Game.Modes;

/// <summary>The way into the trials: today's mode of ships, drones and wings, the coins, and their shop.</summary>
[ReopensAfter(ReloadPopupEnum.LevelExtraMode, typeof(PopupSelectLevelHome))]
public sealed class PopupMainTrial : BasePopup<PopupMainTrial>
{
    /// <summary>
    /// Sent by Enter for drones and wings, not for ships.
    /// </summary>
    public static readonly News<Type_Mode_Extra> Entered = MessageID.ON_ENTER_TRIAL_MODE;

    public Label lNameModeAircraft = null!, lNameModeDrone = null!, lNameModeWing = null!;
    public Picture sImageModeAircraft = null!, sImageModeDrone = null!;
    public Label lTimeRestartAircrart = null!, lTimeRestartDrone = null!, lTimeRestartWing = null!, lNumberResource = null!;

    protected override void OnWake()
    {
        base.OnWake();
        Listen(EventName.EVENT_BUY_SHOP_TRIAL, OnRefreshTextResource);
    }

    protected override void OnEnable()
    {
        Trials.MendModes();
        Log.Info(RuvoCacheGame.GetNameModeByType(Trials.ModeOf(Type_Mode_Extra.Drone)));
        // The handler doesn't read its message, so an empty one will do for the first filling.
        OnRefreshTextResource(default!);
        _ = Run(ModeScreens.EverySecond(UpdateEverySecond));
    }

    /// <summary>At midnight the ships' mode may change.</summary>
    public void UpdateEverySecond()
    {
        var (ships, drones) = (Trials.ModeOf(Type_Mode_Extra.Aircraft), Trials.ModeOf(Type_Mode_Extra.Drone));
        (lNameModeAircraft.Text, sImageModeAircraft.Sprite) = (RuvoCacheGame.GetNameModeByType(ships), RuvoCacheGame.GetImageModeByType(ships));
        (lNameModeDrone.Text, sImageModeDrone.Sprite) = (RuvoCacheGame.GetNameModeByType(drones), RuvoCacheGame.GetImageModeByType(drones));
        lNameModeWing.Text = RuvoCacheGame.GetNameModeByType(Trials.ModeOf(Type_Mode_Extra.Wing));
        lTimeRestartAircrart.Text = TimeOf(ships);
        lTimeRestartDrone.Text = TimeOf(drones);
        lTimeRestartWing.Text = TimeOf(Trials.ModeOf(Type_Mode_Extra.Wing));
    }

    public void OnRefreshTextResource(Message message)
    {
        lNumberResource.Text = Trials.Balance;
        lNumberResource.Object.ReActive();
    }

    public void ButtonModeAircraft() => Enter(Type_Mode_Extra.Aircraft, RewardConfigManager.Where.reward_campaign_trial_aircraft);

    public void ButtonModeDrone() => Enter(Type_Mode_Extra.Drone, RewardConfigManager.Where.reward_campaign_trial_drone);

    public void ButtonModeWing() => Enter(Type_Mode_Extra.Wing, RewardConfigManager.Where.reward_campaign_trial_wing);

    public void ButtonShopTrial()
    {
        // The shop needs the gate of the drone trials as well as its own. The checks run from left
        // to right, so the connection is asked about only once the first gate is open.
        if (IsOpen(RewardConfigManager.Where.reward_campaign_trial_drone) && HomeWays.IsOnline() && IsOpen(RewardConfigManager.Where.reward_shop_trial))
            HomeWays.Show("PopupShopTrial");
    }

    /// <summary>What is still to come doesn't begin anew either.</summary>
    private static string TimeOf(Mode_Extra mode) => mode == Mode_Extra.CommingSoon ? "" : ModeScreens.ResetIn;

    /// <summary>
    /// Closed while the stage manager is waiting, whatever the reward config says.
    /// </summary>
    private static bool IsOpen(RewardConfigManager.Where place) => !PopupStageManager.isWaiting && CachePvp.rewardConfigManager.isClaimEnable(place);

    private void Enter(Type_Mode_Extra kind, RewardConfigManager.Where place)
    {
        // The gate comes before the mode, so behind a closed gate the message about a coming mode
        // isn't shown.
        if (!IsOpen(place)) return;
        if (Trials.ModeOf(kind) == Mode_Extra.CommingSoon)
        {
            ModeScreens.TellComingSoon();
            return;
        }

        // Stored before the popup opens, because the trial pages read the kind when they are
        // enabled.
        Flight.Choose(Flight.Current with { TrialKind = kind });
        ModeScreens.Popup<PopupLevelInfo>()?.ShowPopup(PopupLevelInfoType.Extra, canBack: true);
        if (kind != Type_Mode_Extra.Aircraft) Messages.Send(Entered, kind, this);
    }
}
