/*
 * Draws the missions on their planets and keeps the panel of the chosen one in step with them.
 * OnUpdateMission is the one way in for a new, changed or removed mission: OnEnable runs it for
 * those already known, and the bus for later ones. It keeps one view for each mission id and puts
 * the view of a removed mission into a pool. A view follows its mission's clock by itself, and a
 * tap on it leads through its onClick to UIDetailOnClick, which hands the mission to the panel.
 */
namespace Exploration;

/// <summary>A planet's spot on the map.</summary>
public sealed class UIPlanet : Behaviour
{
    /// <summary>Of the frame that marks it as chosen.</summary>
    public int width = 160, height = 160;

    public Vector2 localPosition => Object.LocalPosition;
}

/// <summary>The planets, by the id of their mission.</summary>
public sealed class UIPlanetManager : Behaviour
{
    /// <summary>
    /// The place in this list is the mission's id, so the order matters. A mission whose id has no
    /// planet here is not drawn.
    /// </summary>
    public List<UIPlanet> uiPlanets = [];
}

/// <summary>A mission's rank: one badge, or two for the highest.</summary>
public sealed class UIExploration_MissionRank : Behaviour
{
    private const float Apart = 18;

    public UISpriteAnimation2 ar1 = null!, ar2 = null!;

    /// <summary>
    /// Moves the first badge back to the middle, since ActiveTwo may have pushed it aside on a
    /// reused view.
    /// </summary>
    public void ActiveOne(string prefix)
    {
        (ar1.Object.LocalPosition, ar2.Object.Active) = (Vector2.Zero, false);
        ar1.Play(prefix);
    }

    public void ActiveTwo(string prefix)
    {
        (ar1.Object.LocalPosition, ar2.Object.LocalPosition, ar2.Object.Active) = (new(-Apart, 0), new(Apart, 0), true);
        ar1.Play(prefix);
        ar2.Play(prefix);
    }
}

/// <summary>A mission on its planet: rank, state and time left.</summary>
public sealed class UIExploration_MissionDetail : Behaviour
{
    private const string Badge = "UI5_Exp_Target_";

    public UIExploration_MissionRank uiRank = null!;
    public SceneObject sTick = null!;
    public Label text = null!, lCountDown = null!;

    /// <summary>
    /// Kept so that Follow can take its handler off the same clock again.
    /// </summary>
    private Schedule? _clock;

    public UIPlanet planet { get; set; } = null!;

    /// <summary>The map's one frame.</summary>
    public Picture sSelect { get; set; } = null!;

    public Action? onClick { get; set; }

    /// <summary>
    /// The clock comes from the center and is not the view's own, so a hidden view must let go of
    /// it or it would go on being called.
    /// </summary>
    protected override void OnDisable() => Follow(null);

    public void Show(ExplorationMission mission)
    {
        // The letters stand in order of level: level 1 takes C, level 3 takes A, level 4 a single
        // S and level 5 two of them. Another level leaves the badge as it was.
        if (mission.level is >= 1 and <= 4) uiRank.ActiveOne($"{Badge}{"CBAS"[mission.level - 1]}_");
        else if (mission.level == 5) uiRank.ActiveTwo(Badge + "S_");

        var (colour, state) = mission.IsReady() ? ("00DB62", ScriptLocalization.ready) : mission.IsUnderWay() ? ("00A1FF", ScriptLocalization.label_exploring)
            : mission.IsClaimable() ? ("EFB000", ScriptLocalization.claim) : ("C7C7C7", ScriptLocalization.completed);
        (text.Text, lCountDown.Object.Active, Object.LocalPosition) = ($"[c][{colour}]{state}[-]", mission.IsUnderWay(), planet.localPosition);
        // The tick takes the place of the rank once the mission has ended.
        uiRank.Object.Active = !(sTick.Active = mission.status == ExplorationMission.END);
        Follow(ExplorationCenter.ClockOf(mission.id));
        // Writes the time at once, so that a reused view does not show another mission's time
        // until the next tick.
        OnCountDown(mission.remain);
    }

    public void OnClick()
    {
        if (!Presses.MayAct()) return;

        (sSelect.Object.LocalPosition, sSelect.Size, sSelect.Object.Active) = (planet.localPosition, new(planet.width, planet.height), true);
        onClick?.Invoke();
    }

    private void Follow(Schedule? clock)
    {
        // Leaves the old clock before joining the new one. Show runs on every update, and without
        // this the handler would be added again each time. Null only leaves.
        _clock?.action -= OnCountDown;
        (_clock = clock)?.action += OnCountDown;
    }

    private void OnCountDown(long left) => lCountDown.Text = left.ToTime("DD:", "hh:mm:ss");
}

/// <summary>The map of the nine missions; a tap on one opens its panel.</summary>
public sealed class UIExploration_MissionManager : ExplorationWidget
{
    public SceneObject missionPrefabs = null!;
    public UIPlanetManager plManager = null!;
    public UIExploration_PanelMissionDetail panelMission = null!;
    public SceneObject backgroundMission = null!;
    public Picture gSelect = null!;

    /// <summary>
    /// Views taken off the map, inactive and ready for Spawn.
    /// </summary>
    private readonly Stack<UIExploration_MissionDetail> pool = [];

    public Dictionary<int, UIExploration_MissionDetail> mObjects { get; } = [];

    /// <summary>
    /// Null while the panel is closed. Its id decides whether an update also redraws or closes the
    /// panel.
    /// </summary>
    public ExplorationMission? selectedMission { get; private set; }

    protected override void OnEnable()
    {
        DisposeManager();
        gSelect.Object.Active = false;
        foreach (var (id, mission) in center?.mission ?? []) OnUpdateMission(mission, id);
        Bus.HearMissions(OnUpdateMission);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        DisposeManager();
        // The keys are copied first, because each call removes its entry from the dictionary.
        foreach (var id in mObjects.Keys.ToArray()) OnUpdateMission(null, id);
    }

    /// <summary>
    /// Null means that the mission is gone.
    /// </summary>
    public void OnUpdateMission(ExplorationMission? mission, int id)
    {
        if (mission == null)
        {
            if (selectedMission?.id == id) DisposeManager();
            if (!mObjects.Remove(id, out var gone)) return;

            gone.Object.Active = gSelect.Object.Active = false;
            pool.Push(gone);
        }
        else if (plManager.uiPlanets.ElementAtOrDefault(id) is { } planet)
        {
            // Takes the view already on the planet, or a spare or new one. Its onClick is set anew
            // on each update, so that a tap opens the mission object that came last.
            var view = mObjects[id] = mObjects.GetValueOrDefault(id) ?? Spawn();
            (view.planet, view.sSelect, view.onClick, view.Object.Active) = (planet, gSelect, () => UIDetailOnClick(mission, view), true);
            view.Show(mission);
            // The open panel still holds the earlier object, so it is opened again with the new
            // one.
            if (selectedMission?.id == id) UIDetailOnClick(mission, view);
        }
    }

    public void UIDetailOnClick(ExplorationMission mission, UIExploration_MissionDetail view)
    {
        // Must come before the mission is replaced and tracked: Track joins a clock without
        // leaving the former, and two clocks would then write to one label.
        panelMission.Clear();
        (panelMission.Object.Active, backgroundMission.Active) = (true, true);
        (panelMission.mission, panelMission.uiDetail) = (selectedMission = mission, view);
        // Comes last, as it reads both the mission and its view.
        panelMission.Track();
    }

    /// <summary>Closes the panel; the planet stays marked.</summary>
    public void DisposeManager()
    {
        panelMission.Clear();
        (selectedMission, panelMission.Object.Active, backgroundMission.Active) = (null, false, false);
    }

    private UIExploration_MissionDetail Spawn() =>
        pool.TryPop(out var spare) ? spare : plManager.Object.AddChildKeepState(missionPrefabs).Need<UIExploration_MissionDetail>();
}
