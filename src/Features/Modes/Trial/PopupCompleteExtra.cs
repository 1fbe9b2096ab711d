/*
 * Fills the result screen of a trial once and keeps the back button shut while the rewards are
 * shown. OnStart reads mode, coins and difficulty from the shared trial state, writes the labels
 * and starts two routines: one renews the reset time, the other shows what TrialRules left in
 * Granted and then clears it. ButtonBack does nothing until that second routine ends.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>A trial's result. Its coins are in the save already: this only shows them.</summary>
public sealed class PopupCompleteExtra : Behaviour
{
    private const float SecondsToRewards = 0.75f, SecondsToBack = 0.15f;

    public Label lResetIn = null!, rewardLabelValue = null!, lProcessMode = null!, lTitleProcessMode = null!, lDescriptionReward = null!, lTitle = null!;
    public SceneObject[] listBannerModeSprite = [];
    public Picture sIconLevel = null!;
    public Button b_Reward = null!, buttonBack = null!;

    /// <summary>What the last run granted, until it has been shown.</summary>
    public static IReadOnlyList<IReward> Granted { get; set; } = [];

    public bool isClickButton { get => !buttonBack.Usable; private set => buttonBack.Usable = !value; }

    protected override void OnStart()
    {
        // Read before ShowRewards sets the counter back to 0; a negative count shows as 0.
        var (mode, coins) = (Trials.Mode, Math.Max(0, WexoCacheGame.numberResourceTrialModeCollect));
        IntertistialAdManager.Instance.ShowIntertistial(Trials.Kind == Type_Mode_Extra.Aircraft
            ? IntertistialAdManager.Localtion.TrialAircraft : IntertistialAdManager.Localtion.TrialDrone);
        ResultUIManager.Report(Trials.Reason);
        // The mode's number is the banner's index, so a mode without a banner turns them all off.
        foreach (var (index, banner) in listBannerModeSprite.Index()) banner.Active = index == (int)mode;
        (lTitle.Text, rewardLabelValue.Text) = (RuvoCacheGame.GetNameModeByType(mode), GameContext.FormatNumber(coins));
        b_Reward.Explains(new RewardInfo(ItemTypeEnum.ResourceTrialMode, coins));
        sIconLevel.Sprite = $"UI5_Trial_Difficulty_T{WexoCacheGame.selectDifficultExtraMode}";
        // Rescue is measured in pilots, the other modes in waves.
        var (caption, goal) = mode == Mode_Extra.Rescue ? (ScriptLocalization.title_rescued, Trials.Pilots) : (ScriptLocalization.wave, Trials.Waves);
        (lTitleProcessMode.Text, lProcessMode.Text, lDescriptionReward.Text) = (caption, $"{WexoCacheGame.GetProcessGameNewModeExtra()}/{goal}",
            Trials.RewardTextOf(mode));
        _ = Run(ModeScreens.EverySecond(() => lResetIn.Text = ModeScreens.ResetIn));
        _ = Run(ShowRewards());
    }

    public void ButtonBack()
    {
        // The flag is the reverse of the button's Usable, so a second press finds it set and goes
        // home only once.
        if (isClickButton) return;
        SoundManager.PlayClickButton();
        isClickButton = true;
        ResultUIManager.GoHome(ReloadPopupEnum.LevelExtraMode);
    }

    private IEnumerator ShowRewards()
    {
        isClickButton = true;
        yield return Wait.While(() => LoadingSceneManager.IsCovering);
        yield return Wait.Seconds(SecondsToRewards);
        // Shown before the next line empties the list and the counter, so the same rewards don't
        // appear again after a later run.
        ModeScreens.ShowGranted(Granted);
        (Granted, WexoCacheGame.numberResourceTrialModeCollect) = ([], 0);
        yield return Wait.Seconds(SecondsToBack);
        isClickButton = false;
    }
}
