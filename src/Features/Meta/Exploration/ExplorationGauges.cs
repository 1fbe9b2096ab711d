namespace Exploration;

/// <summary>Exploration at home. The center hears the server for as long as this lives, also while a popup has taken home's place.</summary>
public sealed class UIExplorationCenterActivation : Behaviour, IStripButton
{
    private ExplorationCenter? _center;

    protected override void OnEnable() => _center?.MessengerSubscrible();

    protected override void OnDestroy() => _center?.MessengerUnSubscrible();

    /// <summary>Shown anew, it asks for the missions anew: a line that broke has missed the server's news.</summary>
    public void OnInitialize(Message? message)
    {
        _center = ExplorationCenter.Known;
        Object.Active = false;
        Object.Active = _center is { available: true };
    }
}

/// <summary>The red dot for a mission that can be claimed.</summary>
public sealed class ExplorationNotify : ExplorationWidget
{
    public SceneObject notice = null!;

    private Dictionary<int, int> notify = [];

    protected override void OnEnable()
    {
        if (center == null) return;

        notify = center.mission.ToDictionary(known => known.Key, known => Calculate(known.Value));
        SetNotify();
        Bus.HearMissions(OnMission);
    }

    private static int Calculate(ExplorationMission? mission) => mission?.IsClaimable() == true ? 1 : 0;

    private void OnMission(ExplorationMission? mission, int id)
    {
        notify[id] = Calculate(mission);
        SetNotify();
    }

    private void SetNotify() => notice.Active = notify.Values.Sum() > 0;
}

/// <summary>The red dot for a mission that can be begun, once a day until the map was seen, and for a friend's call until that was seen.</summary>
public sealed class ExplorationCall : ExplorationWidget
{
    public SceneObject notice = null!;

    protected override void OnEnable()
    {
        Show();
        Bus.HearMissions((_, _) => Show()).Hear<SCExplorationEnergy>(_ => Show()).Hear<SCExplorationAircraftInfo>(_ => Show())
            .Hear<SCExplorationFriendPoint>(_ => Show()).Hear<SCExplorationMyInvitation>(_ => Show()).Hear<ExplorationInvitation>(_ => Show())
            .Hear<SCExplorationDeleteInvitation>(_ => Show());
    }

    private void Show() => notice.Active = center is { } known
        && ((!SeenToday.Has(nameof(Popup_Exploration_Center)) && known.CanBegin()) || known.CanHelp());
}

/// <summary>The starts that the day has left.</summary>
public sealed class UIExploration_Energy : ExplorationWidget
{
    public Label label = null!;

    protected override void OnEnable()
    {
        OnUpdateEnergy(center?.scEnergy);
        Bus.Hear<SCExplorationEnergy>(OnUpdateEnergy);
    }

    private void OnUpdateEnergy(SCExplorationEnergy? starts) => label.Text = starts == null ? "" : $"{starts.energy}/{starts.maxEnergy}";
}

/// <summary>The friend points.</summary>
public sealed class UIExploration_FriendPoint : ExplorationWidget
{
    public Label label = null!;

    protected override void OnEnable()
    {
        OnUpdateFriendPoint(center?.scFriendPoint);
        Bus.Hear<SCExplorationFriendPoint>(OnUpdateFriendPoint);
    }

    private void OnUpdateFriendPoint(SCExplorationFriendPoint? points) => label.Number = points?.totalPoint ?? 0;
}

/// <summary>What helping has earned today, and the rule for it.</summary>
public sealed class TodayFriendPoint : ExplorationWidget
{
    public Label lMessage = null!, lPointToday = null!;

    /// <summary>Some players may earn more a day than others: the server knows.</summary>
    public static string RuleOf(SCExplorationFriendPoint points) => ScriptLocalization.msg_you_can_help_your_friend_complete_quest
        .Replace("%{num_1}", $"{points.todayMaxPoint}").Replace("%{num_2}", $"{points.oneHelpPoint}");

    protected override void OnEnable()
    {
        if (center?.scFriendPoint is { } points) OnFriendPoint(points);
        Bus.Hear<SCExplorationFriendPoint>(OnFriendPoint);
    }

    private void OnFriendPoint(SCExplorationFriendPoint points) =>
        (lPointToday.Text, lMessage.Text) = ($"{points.todayPoint}/{points.todayMaxPoint}", RuleOf(points));
}

/// <summary>The badge of the exploration level.</summary>
public sealed class UIExploration_Level : ExplorationWidget
{
    public Picture sprite = null!;
    public Label Number = null!;

    protected override void OnEnable()
    {
        OnUpdateLevel(center?.scLevel);
        Bus.Hear<SCExplorationLevel>(OnUpdateLevel);
    }

    private void OnUpdateLevel(SCExplorationLevel? known)
    {
        (sprite.Sprite, Number.Text) = (ExplorationCenter.SpriteByLevel(known?.level ?? 0), $"{ScriptLocalization.level_upgrade} {known?.level ?? 1}");
        sprite.TakeNaturalSize();
    }
}

/// <summary>Counts the player's own calls; whoever sends more asks it for the limit.</summary>
public sealed class UIExploration_MyRequest_Notify : ExplorationWidget
{
    public SceneObject notify = null!;
    public Label lCount = null!;

    public int maxValue { get; private set; }

    /// <summary>Mission and friend of each call.</summary>
    public List<string> value { get; private set; } = [];

    protected override void OnEnable()
    {
        Context.Add(this);
        Bus.Hear<SCExplorationMyRequested>(OnMyRequest).Hear<SCExplorationSendMyRequest>(OnMyRequest);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Context.Remove<UIExploration_MyRequest_Notify>();
    }

    private void OnMyRequest(SCExplorationMyRequested list)
    {
        (maxValue, value) = (list.maxRequest, list.request.ConvertAll(call => $"{call.id}_{call.player.code}"));
        UpdateNotify();
    }

    private void OnMyRequest(SCExplorationSendMyRequest sent)
    {
        value = [.. value.Union(sent.code.Select(code => $"{sent.missionId}_{code}"))];
        UpdateNotify();
    }

    private void UpdateNotify() => (notify.Active, lCount.Number) = (value.Count > 0, value.Count);
}

/// <summary>Counts the friends' calls.</summary>
public sealed class UIExploration_MyInvitation_Notify : ExplorationWidget
{
    public SceneObject notify = null!;
    public Label lCount = null!;

    protected override void OnEnable()
    {
        Bus.Hear<SCExplorationMyInvitation>(OnMyInvitation).Hear<ExplorationInvitation>(OnMyInvitation).Hear<SCExplorationHelpInvitation>(OnMyInvitation);
        UpdateNotify();
    }

    private void OnMyInvitation(object news) => UpdateNotify();

    private void UpdateNotify() => (notify.Active, lCount.Number) = (center?.myInvitations.Count > 0, center?.myInvitations.Count ?? 0);
}
