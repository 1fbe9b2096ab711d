/*
 * Draws one mission or achievement as a row, with its progress, state and reward, and holds the
 * popup that switches between a mission and an achievement panel. Set stores the state first and
 * derives background, bar, gift and button from it; a row with a second reward gets that through
 * SetReward2, which reads the same state and so has to come after Set. The popup keeps one current
 * type, and Turn is where both panels and both tab buttons change together.
 */
namespace Quorvel.Game.Events;

/// <summary>The row of an event's mission or achievement.</summary>
public class ILCollection_2020 : AQItem
{
    /// <summary>
    /// Width of a full progress bar; a ratio of 0.25 gives 100.
    /// </summary>
    private const int size = 400;

    public Label lMission = null!, lProgressBar = null!, lReward = null!;
    public Picture sMission = null!, sLevelMission = null!, sProgressBar = null!, sReward = null!;
    public Picture? sbg;
    public SceneObject sClaimed = null!, gift = null!;
    public Button btnReward = null!;

    private RewardInfo reward = new();

    /// <summary>
    /// Capped at 1 by Set, so a mission far beyond its target sorts level with one that has just
    /// reached it.
    /// </summary>
    public float ratio { get; private set; }

    public bool isClaimed { get; private set; }

    /// <summary>The row pays, wherever it is pressed.</summary>
    private bool IsReady => !isClaimed && ratio >= 1;

    public static string GetNameMission(string term) => LocalizationManager.GetTranslation(term, term);

    /// <summary>A level below 0 shows no badge; an index of -1 no roman number.</summary>
    public void Set(RewardInfo reward, string term, string icon, bool isClaimed, string progress, Action? onClick, int level, float ratio, int index)
    {
        (this.reward, this.isClaimed, this.ratio) = (reward, isClaimed, Math.Min(1, ratio));
        (sMission.Sprite, lProgressBar.Text) = (icon, progress);
        // Replaces the whole text, so whatever DoCustomNameMission filled in is lost and has to be
        // filled in again after each Set.
        lMission.Text = GetNameMission(term) + (index == -1 ? "" : " " + Texts.Roman(index));
        sbg?.Sprite = isClaimed ? "UI5_Target_BG_3" : IsReady ? "UI5_Target_BG_2" : "UI5_Target_BG_1";
        // A claimed row shows a full bar whatever its ratio; otherwise the fraction is cut off, so
        // a third gives 133.
        sProgressBar.SetWidth(isClaimed ? size : (int)(this.ratio * size));
        sClaimed.Active = isClaimed;
        ShowGift(reward, gift, sReward, lReward);

        // Rows are filled repeatedly; without this a press would also run the actions of earlier
        // fills.
        btnReward.Clicked.Clear();
        // Assigns and tests at once, so the button is switched off as well when the row is not
        // ready or has no action.
        if (btnReward.TakesTaps = IsReady && onClick != null) btnReward.Clicked.Add(onClick!);
        if (sLevelMission.Object.Active = level >= 0) sLevelMission.Sprite = $"UI5_Achievemnt_Count_{level}";
    }

    public void DoCustomNameMission(string old, string now) => lMission.Text = lMission.Text.Replace(old, now);

    public void OnClickIconReward() => ShowInfo(reward);

    /// <summary>A box to choose from tells how many cards it holds.</summary>
    protected static void ShowInfo(RewardInfo reward)
    {
        if (!PopupStageManager.isWaiting) UIItemReward.ShowInfo(reward, reward.data);
    }

    protected void ShowGift(RewardInfo? shown, SceneObject group, Picture icon, Label amount)
    {
        // A claimed row, a null reward or one with an empty rs hides the group and leaves the old
        // picture and amount untouched. Only past this test is shown known not to be null.
        if (group.Active = !isClaimed && shown is { rs.Length: > 0 })
            (icon.Sprite, amount.Text) = (RewardShelf.PictureOf(shown!), GameContext.FormatNumber(shown!.rewardAmount));
        // Its explanation makes way for the prize itself.
        group.Get<Button>()?.TakesTaps = !IsReady;
    }
}

/// <summary>The same with a second reward.</summary>
public sealed class ILCollection_2022 : ILCollection_2020
{
    public SceneObject gift2 = null!;
    public Picture sGift2 = null!;
    public Label lGift2 = null!;

    private RewardInfo? reward2;

    public ILCollection_2022 SetReward2(RewardInfo? reward)
    {
        // The reward is kept for the tap on its icon; null hides the second gift.
        ShowGift(reward2 = reward, gift2, sGift2, lGift2);
        return this;
    }

    public void OnClickIconReward2() => ShowInfo(reward2!);
}

/// <summary>
/// The value none is what currentType holds until the popup is first enabled.
/// </summary>
public enum DailyQuestType { none, mission, achievement }

/// <summary>An older event's missions and achievements, a tab each.</summary>
public sealed class PopupEventCollection2020 : BasePopup<PopupEventCollection2020>
{
    public SceneObject pEventMission = null!, pEventAchievement = null!;
    public Button missBgActive = null!, achBgActive = null!;

    public DailyQuestType currentType { get; private set; }

    /// <summary>
    /// Calls Turn directly, so opening lands on the missions with no check of the connection, even
    /// if the achievements were shown last.
    /// </summary>
    protected override void OnEnable() => Turn(DailyQuestType.mission);

    public void ShowEventMission() => Show(DailyQuestType.mission);

    public void ShowEventAchievement() => Show(DailyQuestType.achievement);

    public override void OnForceClosePopup()
    {
        fadeEffect.ResetFadeIn();
        base.OnForceClosePopup();
    }

    private void Show(DailyQuestType type)
    {
        // The connection is tested first, so pressing the tab that is already open still runs that
        // test.
        if (NetworkUtil.IsConnectionAvailable_OnlineMode(NetworkUtil.notify_type.connect2_perform_action) && type != currentType) Turn(type);
    }

    private void Turn(DailyQuestType type)
    {
        currentType = type;
        pEventMission.Active = missBgActive.Selected = type == DailyQuestType.mission;
        pEventAchievement.Active = achBgActive.Selected = type == DailyQuestType.achievement;
    }
}
