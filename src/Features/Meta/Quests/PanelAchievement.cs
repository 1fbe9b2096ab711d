/*
 * Fills the achievement rows from AchievementManager, orders them by progress and claims their
 * rewards. Load refreshes each row first and then hands the rows to DailyQuests.Stack with
 * valueSapXepItem as their key. That one number also tells whether a reward waits and whether a
 * tap may claim, so a row has to be refreshed by GetData before it is judged.
 */
namespace Quorvel.Game.Meta;

/// <summary>The tab with one row for each achievement.</summary>
public sealed class PanelAchievement : Behaviour
{
    private const int RowHeight = 135;

    public ItemAchievements[] listItem_Obj = [];

    /// <summary>True when a reward waits.</summary>
    public bool Load()
    {
        foreach (var row in listItem_Obj) row.GetData();
        DailyQuests.Stack(listItem_Obj, row => row.valueSapXepItem, RowHeight);
        // A finished achievement has -1 and so does not count as waiting; without a server none
        // does.
        return NetworkUtil.HasServer && listItem_Obj.Any(row => row.valueSapXepItem >= 1);
    }
}

/// <summary>An achievement with its level, its bar and its claim.</summary>
public sealed class ItemAchievements : Behaviour
{
    private const int HighestBadge = 8;

    private static readonly Colour colorComplete = Colour.Parse("A25E2B"), colorUnComplete = Colour.Parse("1C3D88");

    public GameContext.TypeItemAchievements typeItemAchievements;
    public Label lFillBar = null!, lNumGilfInButton = null!, lNotifi = null!;
    public ProgressBar sFillBar = null!;
    public Picture Icon = null!, sLevelAchi = null!, sGilfInButton = null!;
    public SceneObject sGlowInButton = null!, btnReward_Obj = null!, sBgButtonFinish = null!;

    /// <summary>Its place in the list: how far it is, and -1 after the last level.</summary>
    public float valueSapXepItem { get; private set; }

    public void GetData()
    {
        var (manager, kind) = (AchievementManager.Instance, typeItemAchievements);
        var (level, total, isComplete) = (manager.GetShownLevel(kind), manager.GetProgress(kind), manager.IsComplete(kind));
        var (target, reward) = (manager.GetValue(kind, level), manager.GetReward(kind, level));
        // The cast keeps the fraction: 30 of 40 gives 0.75, where whole numbers would give 0.
        // Progress beyond the target, such as 50 of 40, gives 1.25 and still counts as reached.
        valueSapXepItem = isComplete ? -1 : (float)total / target;

        (lNotifi.Text, Icon.Sprite) = (MissionLooks.TextOf($"{kind}", target).Replace("%{number}", GameContext.FormatNumber(target)),
            MissionLooks.IconOf($"{kind}"));
        // The finished case is tested first, because its total may have reached the target too;
        // its text differs by the exclamation mark.
        lFillBar.Text = isComplete ? $"{ScriptLocalization.completed}!" : total >= target ? ScriptLocalization.completed : AmountText.OutOf(total, target);
        (sFillBar.Value, sFillBar.FillTint) = (isComplete ? 1 : valueSapXepItem, manager.IsClaimable(kind) ? colorComplete : colorUnComplete);
        (sGilfInButton.Sprite, lNumGilfInButton.Text) = (DailyQuests.PictureOf(reward, "icon_life"), GameContext.FormatNumber(reward.rewardAmount));
        // The badge is one above the level and stays within the pictures 1 to 8: level 2 shows
        // badge 3, and level 9 shows badge 8.
        sLevelAchi.Sprite = $"UI5_Achievemnt_Count_{Math.Clamp(manager.GetLevel(kind) + 1, 1, HighestBadge)}";
        // Called after the picture is set, so that the size is the new badge's.
        sLevelAchi.TakeNaturalSize();
        (sGlowInButton.Active, btnReward_Obj.Active, sBgButtonFinish.Active) = (manager.IsClaimable(kind) && NetworkUtil.HasServer, !isComplete, isComplete);
    }

    public void OnClickClaim()
    {
        if (!Presses.MayAct() || !CachePvp.rewardConfigManager.isClaimEnable(RewardConfigManager.Where.reward_item_achievement)) return;

        // This goes by the progress of the last GetData and does not ask the manager afresh. The
        // row is not redrawn here after a claim.
        if (valueSapXepItem >= 1) AchievementManager.Instance.Claim(typeItemAchievements, Why_SourceSink.Achievement, Where_SourceSink.Home);
        else Notifier.Tell(ScriptLocalization.Notifi_Achi_PleaseComplete, clickSuccess: false);
    }
}
