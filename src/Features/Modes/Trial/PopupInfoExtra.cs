/*
 * Shows the page of the chosen trial and stores the difficulty that the player picks. Refresh runs
 * on opening, after a skip and on a new day: it reads how far the kind is open, pulls the shared
 * choice back within that, then rewrites marks, coins and texts. The level buttons go through
 * Choose, which stores the pick in Flight or tells what to clear first. ShowMarks comes after
 * either, as it reads the chosen difficulty back.
 */
namespace Quorvel.Game.Modes;

/// <summary>The page of one trial: what it asks, who may fly it, and the five difficulties with their coins.</summary>
public sealed class PopupInfoExtra : Behaviour
{
    public Label lTitle = null!, lDescriptionMode = null!, lDescriptionReward = null!, lObjective = null!, lObjectiveEachAttemp = null!,
        lNumberResourceTrial = null!;
    public SceneObject[] listRewardChoose = [], listRewardUnChoose = [], listLock = [];
    public Label[] listRewardValue = [];
    public Button[] listBtnRewardInfo = [];
    public Picture sIconBanner = null!;
    public HangarItemAcceptList listItem = null!;

    /// <summary>
    /// The highest open difficulty, counted from 1. Wings don't set it, so for them it keeps its
    /// last value, 1 on a new page.
    /// </summary>
    public int maxDifficult { get; private set; } = 1;

    protected override void OnEnable()
    {
        // A skip pays, and may choose another difficulty.
        Listen(SkipLevelController.Skipped, _ => Refresh());

        // With the day the ships' trial may change.
        Listen(SecondTicker.NewDay, _ => Delay(1, Refresh, Clock.Real));
        Refresh();
    }

    public void OnClickBtnLevel1() => Choose(1);

    public void OnClickBtnLevel2() => Choose(2);

    public void OnClickBtnLevel3() => Choose(3);

    public void OnClickBtnLevel4() => Choose(4);

    public void OnClickBtnLevel5() => Choose(5);

    public void OnClickButtonNext()
    {
        if (!PopupStageManager.isWaiting) ModeScreens.Preparation?.ShowPopup(PopupLevelPrepareInfoType.Extra);
    }

    private void Refresh()
    {
        if (Trials.Kind != Type_Mode_Extra.Wing) maxDifficult = WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Trials.Kind);

        // Both kinds share the choice, but each opens its own difficulties.
        Flight.Choose(Flight.Current with { TrialDifficulty = Math.Min(Flight.Current.TrialDifficulty, maxDifficult) });
        ShowMarks();
        // Index i stands for difficulty i + 1, and each value label needs an info button at the
        // same index.
        for (var i = 0; i < listRewardValue.Length; i++)
        {
            listRewardValue[i].Text = GameContext.FormatNumber(Trials.CoinsAt(i + 1));
            listBtnRewardInfo[i].Explains(new RewardInfo(ItemTypeEnum.ResourceTrialMode, Trials.CoinsAt(i + 1)));
        }

        Trials.Fill(listItem);
        (lObjective.Text, lObjectiveEachAttemp.Text, lNumberResourceTrial.Text) = (Trials.Objective, Trials.EachAttempt, Trials.Balance);
        // A mode still to come keeps the title, texts and banner already there; objective and
        // balance are written above.
        if (Trials.Mode == Mode_Extra.CommingSoon) return;
        (lTitle.Text, lDescriptionMode.Text, lDescriptionReward.Text) = (RuvoCacheGame.GetNameModeByType(Trials.Mode), Trials.DescriptionOf(Trials.Mode),
            Trials.RewardTextOf(Trials.Mode));
        sIconBanner.Sprite = Trials.IconOf(Trials.Mode) ?? sIconBanner.Sprite;
    }

    private void Choose(int difficulty)
    {
        // With maxDifficult 2, a tap on 3 only brings the message and the earlier choice stays.
        if (maxDifficult < difficulty) ModeScreens.Tell(LevelSkips.ClearFirst(ScriptLocalization.title_select_mode, maxDifficult));
        else Flight.Choose(Flight.Current with { TrialDifficulty = difficulty });
        ShowMarks();
    }

    private void ShowMarks()
    {
        for (var i = 0; i < listLock.Length; i++)
        {
            // With maxDifficult 3 and choice 2, indexes 0 to 2 are unlocked, 1 is marked as
            // chosen, and 3 and 4 are locked. Locked entries carry the unchosen mark too.
            var isChosen = i < maxDifficult && i + 1 == WexoCacheGame.selectDifficultExtraMode;
            (listLock[i].Active, listRewardChoose[i].Active, listRewardUnChoose[i].Active) = (i >= maxDifficult, isChosen, !isChosen);
            listLock[i].Parent!.Need<Button>().Selected = isChosen;
        }
    }
}
