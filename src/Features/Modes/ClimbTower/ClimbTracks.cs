using Simple;

namespace Quorvel.Game.Modes;

/// <summary>The tower's missions of the day.</summary>
public sealed class Climb_Mission_Generator : Event_Mission_Generator<ILCollection_2022, MissionSheetSource, WrapperClimbTower>
{
    /// <summary>The missions name places in this list. Place 0 is no reward.</summary>
    private static readonly (int Amount, string Name)[] RewardMission =
    [
        (0, ""), (2, "Gem"), (2000, "Gold"), (500, "Energy"), (2, "AircraftRandomCard"), (2, "DroneRandomCard"), (2, "WingRandomCard"),
        (3, "AircraftRandomCard"), (3, "DroneRandomCard"), (3, "WingRandomCard"), (3000, "Gold"),
    ];

    protected override string MessageString => WrapperClimbTower.MissionsChanged;

    protected override Why_SourceSink why => Why_SourceSink.EventClimbMission;

    public static List<MissionSheetSource> GetSourceFromSheet() => Climb_MissionSheetSource.GetDictionary().Values.Select(row => new MissionSheetSource
    {
        NAME_ID = row.NAME_ID, key_translation = row.key_translation, list_Quantity = row.list_Quantity,
        list_Reward_Amount = Array.ConvertAll(row.reward, place => RewardMission[place].Amount),
        list_Reward_String = Array.ConvertAll(row.reward, place => RewardMission[place].Name), sprite_key = row.sprite_key,
    }).ToList();
}

/// <summary>The achievements: a track for each difficulty, of which one is shown.</summary>
public sealed class UI_Climb_Achievement : Behaviour
{
    public TabAchievementClimb[] tabs = [];
    public Button[] buttons = [];
    public RedDot[] dots = [];

    private ClimbTowerServer? _shown;
    private int _open;

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperClimbTower>(OnChanged);
        Open(Math.Max(1, WrapperClimbTower.Running?.client.curLv ?? 0) - 1);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperClimbTower>(OnChanged);

    public void Open(int index)
    {
        if (WrapperClimbTower.Running is not { } tower) return;
        (_shown, _open) = (tower.server, index);
        foreach (var (tab, track) in tabs.Index())
        {
            (track.Object.Active, track.IndexTab) = (false, tab);
            track.SetListScore(tower.server.Thresholds).SetItemShops(tower.itemShopAchievement[tab]);
            track.Object.Active = buttons[tab].Selected = tab == index;
        }

        ShowDots(tower);
    }

    /// <summary>At midnight and with a new line the server tells the lanes anew: what is bought or claimed on the old ones would be forgotten.</summary>
    private void OnChanged(WrapperClimbTower tower)
    {
        if (tower.server == _shown) ShowDots(tower);
        else Open(_open);
    }

    private void ShowDots(WrapperClimbTower tower)
    {
        foreach (var (dot, count) in dots.Zip(tower.achievementNotify)) dot.Show(count > 0);
    }
}

/// <summary>One difficulty's track: its score is the highest floor that was won there.</summary>
public sealed class TabAchievementClimb : TabWithManyGroupElementRewardBaseUA<WrapperClimbTower>
{
    public static readonly News<(int Tab, int Pack, int Element)> Claimed = MessageID.ON_UPDATE_ACHIEVEMENT_CLIMB;

    protected override int ScoreCurrent => wrapper?.client.maxFloor[IndexTab] ?? 0;

    protected override News<(int Tab, int Pack, int Element)> MessageString => Claimed;

    // The server's answer has paid.
    protected override void Pay(RewardInfo reward, Why_SourceSink why)
    {
    }

    protected override void UpdateNotify()
    {
        wrapper?.AchievementNotify(IndexTab);
        wrapper?.Announce();
    }
}

/// <summary>One reward of such a track.</summary>
public sealed class ElementRewardAchievementClimb : ElementRewardBaseUA
{
    public override Why_SourceSink Why => Why_SourceSink.EventClimbAchievement;

    /// <summary>What is open at the tower's end comes by mail.</summary>
    public override void OnClick()
    {
        if (_stateReward != StateReward.Active || !EventScreens.TellsEnd(Center.Instance.Get<WrapperClimbTower>())) base.OnClick();
    }

    protected override void SendCS()
    {
        WrapperClimbTower.Running?.SendNow();
        new CSClaimRewardAchievementClimb
        {
            action = $"[achievement_climb] indexTab: {_indexTab} -indexPack: {_indexPack}-indexElement: {_indexElement}",
            indexTab = _indexTab, indexPack = _indexPack, indexElement = _indexElement,
        }.Ask();
    }
}

/// <summary>The tower's board. A score is twenty for each difficulty below, and the floor less one.</summary>
public sealed class ClimbTowerLeaderBoard : UI_LeaderboardBase<SCClimbTowerLeaderBoard>
{
    public const int Floors = 20;

    public ClimbTowerLeaderBoard() => leaderboardType = LeaderboardType.EVENT_CLIMBTOWER;

    public static string TextOf(int medal) =>
        $"{LevelTexts.NameOf((DifficultModeEnum)Math.Min(ModeScreens.Difficulties, medal / Floors + 1))} "
        + $"- {ScriptLocalization.tower_level.WithNumber(medal % Floors + 1)}";

    public void Reload(LeaderboardType type)
    {
        leaderboardType = type;
        ClearLeaderboard();
        list.ShowLoading();
        Ask();
    }

    public override void LoadDataLeaderBoard(ItemLeaderBoard row, SCClimbTowerLeaderBoard board)
    {
        base.LoadDataLeaderBoard(row, board);
        row.SetOverridePoint(row.rank > 0 ? TextOf(row.medal) : "-");
    }

    protected override void Open() => Reload(leaderboardType);
}
