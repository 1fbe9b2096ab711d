/*
 * Runs the exploration center's popup and those that explain its rules and levels. The rules are
 * written once each time their popup is enabled, from the game's constants and what the center
 * knows by then. The level view draws SCExplorationLevelInfo.Default when enabled and redraws
 * through the same method on each message it hears. It hands the two levels to
 * UIExploration_LevelDetail and the three demands to UIExploration_LevelRequirement, which keep no
 * state of their own between calls.
 */
namespace Exploration;

/// <summary>The exploration center: the map, and the ways to all else.</summary>
public sealed class Popup_Exploration_Center : SimplePopup<Popup_Exploration_Center>
{
    public UIExploration_MissionManager Map = null!;

    protected override void OnEnable()
    {
        // The class name is the key in both collections, so renaming the class changes what is
        // recorded.
        SeenToday.Add(GetType().Name);
        FoundPages.Add(GetType().Name);
    }

    /// <summary>An open mission closes first.</summary>
    public override void OnClickBtnBack()
    {
        // The mission closes only while this popup is on top; beneath another popup, or with no
        // mission selected, back does what the base class does.
        if (Map.selectedMission != null && PopupStageManager.isTop(GetType())) Map.DisposeManager();
        else base.OnClickBtnBack();
    }
}

/// <summary>The popup around the requirements of the next level.</summary>
public sealed class Popup_Exploration_LevelInfo : BasePopup<Popup_Exploration_LevelInfo>;

/// <summary>The rules.</summary>
public sealed class Popup_Exploration_CenterInfo : SimplePopup<Popup_Exploration_CenterInfo>
{
    public List<Label> rules = [];

    protected override void OnEnable()
    {
        // Each text belongs to the label at the same index in rules, so that list needs at least
        // seven labels in this order. The friend point rule is left empty while the center or its
        // points are unknown.
        string[] texts =
        [
            ScriptLocalization.msg_you_can_send_their_owner,
            ScriptLocalization.msg_quest_have_a_rank_higher_rank_higher_reward.Replace("%{number}", $"{ExplorationMission.HighestRank}"),
            ScriptLocalization.msg_you_can_unlock_new_exploration_level,
            ScriptLocalization.msg_beside_aircraft_require
                .Replace("%{num_1}", $"{ExplorationMission.LowestRank}").Replace("%{num_2}", $"{ExplorationMission.LeastStars}")
                .Replace("%{num_3}", $"{ExplorationMission.HighestRank}").Replace("%{num_4}", $"{ExplorationMission.MostStars}"),
            ScriptLocalization.msg_exploration_quest_change,
            ExplorationCenter.Known?.scFriendPoint is { } points ? TodayFriendPoint.RuleOf(points) : "",
            ScriptLocalization.msg_you_can_spend_co_op_point,
        ];
        // An empty text switches off the label's parent, so the whole line goes and not just its
        // words.
        foreach (var (i, text) in texts.Index()) (rules[i].Text, rules[i].Object.Parent!.Active) = (text, text.Length > 0);
    }
}

/// <summary>A level's badge and name.</summary>
public sealed class UIExploration_LevelDetail : Behaviour
{
    public Picture sIconLevel = null!;
    public Label lLevel = null!;

    public void Show(int level) => (sIconLevel.Sprite, lLevel.Text) = (ExplorationCenter.SpriteByLevel(level), $"{ScriptLocalization.level_upgrade} {level}");
}

/// <summary>One thing that the next level takes.</summary>
public sealed class UIExploration_LevelRequirement : Behaviour
{
    /// <summary>The width of the full bar.</summary>
    public int maxLength;

    public Label lRequire = null!, lProgress = null!;
    public Picture sProgress = null!;

    /// <param name="text">What it asks.</param>
    /// <param name="state">Progress, then goal.</param>
    /// <param name="isTop">There is no next level.</param>
    public void Show(string text, int[] state, bool isTop)
    {
        // The product is taken as a long so that a large progress cannot overflow, and the result
        // is capped at the full bar. With maxLength 200, 3 of 4 gives 150 and 7 of 4 gives 200. A
        // goal of 0 gives an empty bar instead of a division by zero.
        var width = isTop ? maxLength : state[1] == 0 ? 0 : (int)Math.Min((long)maxLength * state[0] / state[1], maxLength);
        (lRequire.Text, lProgress.Text) = (text, isTop ? ScriptLocalization.completed : $"{state[0]}/{state[1]}");
        // The cast keeps the fraction; maxLength must be above 0.
        sProgress.Amount = (float)width / maxLength;
    }
}

/// <summary>This level, the next, and what lies between them.</summary>
public sealed class UIExploration_LevelInfo : ExplorationWidget
{
    public UIExploration_LevelDetail current = null!, next = null!;
    public SceneObject arrow = null!;
    public Grid levelGrid = null!;
    public UIExploration_LevelRequirement[] requirements = [];

    protected override void OnEnable()
    {
        OnUpdateLevelInfo(SCExplorationLevelInfo.Default);
        Bus.Hear<SCExplorationLevelInfo>(OnUpdateLevelInfo);
    }

    private void OnUpdateLevelInfo(SCExplorationLevelInfo info)
    {
        // Two equal levels mean that there is no next one; the requirements then show as completed
        // whatever their numbers say.
        var isTop = info.level[0] == info.level[1];
        requirements[0].Show("1. " + ScriptLocalization.msg_unlock_world.Replace("%{world}", $"{info.world[1]}"), info.world, isTop);
        // This array has a third entry, the stars asked of each ship; Show reads just the first
        // two.
        requirements[1]
            .Show("2. "
                + ScriptLocalization.msg_collect_a_aircraft_b_star.Replace("%{number}", $"{info.aircraft[1]}").Replace("%{star}", $"{info.aircraft[2]}"),
                info.aircraft, isTop);
        requirements[2].Show("3. " + ScriptLocalization.msg_explored_a_time.Replace("%{number}", $"{info.time[1]}"), info.time, isTop);
        current.Show(info.level[0]);
        next.Show(info.level[1]);
        // Set before the grid is arranged, so that the layout follows what is visible.
        next.Object.Active = arrow.Active = !isTop;
        levelGrid.Arrange();
    }
}
