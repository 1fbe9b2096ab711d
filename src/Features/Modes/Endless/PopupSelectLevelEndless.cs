/*
 * Prepares an endless run and starts it. Refresh fills the page when it is enabled, after a
 * skipped level and on a new day, and hands its callbacks to the ship list and the squad panel, so
 * that the buttons follow the squad. ButtonStart sets isClickButton, which bars a second start
 * until Refresh clears it.
 */
namespace Quorvel.Game.Modes;

/// <summary>The page before an endless run: the ships and their rests, the squad, the runs that still pay gold, and the start.</summary>
public sealed partial class PopupSelectLevelEndless : Behaviour
{
    public SquadUI squadUI = null!;
    public HangarItemAcceptList listItem = null!;
    public SceneObject gButtonNext = null!, gButtonReduce = null!, panelPowerup = null!;
    public Label labelNumPlay = null!, labelMsgCollectGold = null!;

    public int timePlayEndless { get; private set; }

    public bool isClickButton { get; private set; }

    protected override void OnEnable()
    {
        Listen(SkipLevelController.Skipped, UpdateAfterSkip);
        // Once a start is under way the new day is ignored, because Refresh would clear
        // isClickButton and let the start button come back.
        Listen(SecondTicker.NewDay, _ => Delay(1, () =>
        {
            if (!isClickButton) Refresh();
        }, Clock.Real));
        Listen(nameof(EventName.Endless.RechargeQuest), OnRechargeQuest);
        Listen(nameof(EventName.Endless.ChangeSquad), OnUpdateSquad);
        Refresh();
    }

    public void UpdateAfterSkip(Message message) => Refresh();

    public void CheckCanPlay(SquadData squad)
    {
        gButtonNext.Active = squadUI.TellIfShipIsMissing() && !isClickButton;
        // Shown only for a chosen ship whose next time still lies ahead of CachePvp.dateTime.
        gButtonReduce.Active = squad.AircraftType > 0 && RuvoCacheGame.GetNextTimeAircraft(squad.AircraftType) > CachePvp.dateTime;
    }

    public void OnUpdateSquad(Message message) => listItem.UpdateIndexSquadItem();

    public void OnChangeListCanUse() => CheckCanPlay(squadUI.Data);

    /// <summary>A run is never refused: the counter only says whether it pays gold.</summary>
    public void ButtonStart()
    {
        if (isClickButton || HomeWays.IsBusy) return;
        (isClickButton, gButtonNext.Active) = (true, false);
        // The count in memory may fall below zero while the saved one stops there: with 1 run left
        // both become 0, with 0 left this becomes -1 and 0 is saved.
        PelloCacheGame.NumRemainEndless = WexoCacheGame.GetTimeCollectEndless() - 1;
        WexoCacheGame.SetTimeCollectEndless(Math.Max(0, PelloCacheGame.NumRemainEndless));
        PvpUtil.SendUpdatePlayer("", "");
        GameContext.isInGameCampaign = true;
        ModeScreens.Launch("Endless", Flight.In(GameContext.ModeGamePlay.EndLess), ReloadPopupEnum.SelectLevelHome);
    }

    private void Refresh()
    {
        (isClickButton, panelPowerup.Active) = (false, ModeScreens.OffersPowerups);
        PelloCacheGame.NumRemainEndless = timePlayEndless = WexoCacheGame.GetTimeCollectEndless();
        labelNumPlay.Text = ScriptLocalization.msg_time_collect_gold_endless.Replace("%{num_1}", $"{timePlayEndless}");
        labelMsgCollectGold.Text = ScriptLocalization.msg_time_collect_gold_endless_each_day.Replace("%{num_1}", $"{WexoCacheGame.EndlessRunsWithGold}");
        if (!CacheGameStatic.unlimitedGold) labelMsgCollectGold.Text += $"\n{ScriptLocalization.label_enemy_gold_limit} {LevelTexts.GoldLimit}";
        // The list reports without a squad, so OnChangeListCanUse reads it from squadUI; the squad
        // panel passes its own.
        listItem.SetEndlessList(OnChangeListCanUse);
        squadUI.SetEndlessUI(CheckCanPlay);
    }
}
