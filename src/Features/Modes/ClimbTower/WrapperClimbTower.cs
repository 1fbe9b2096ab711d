using Simple;

namespace Quorvel.Game.Modes;

/// <summary>The tower while it runs, and the only writer of its record: tickets, tokens, health, effects and missions.</summary>
[Highlight(HighlightContentType.ClimbTower, "highlight_tower", "UI5_Home_ClimbTower")]
public sealed partial class WrapperClimbTower
    : WrapperBase<ClimbTowerClient, ObscuredClimbTowerClient, PopupClimbTower, UIEClimbTower, WrapperClimbTower, CSClimbTower>, IMission, IClimbTowerItems,
        IClimb
{
    public const string MissionsChanged = MessageID.ON_UPDATE_MISSION_CLIMB;
    public const int MaxHp = IClimb.MaxHp, GemToBuyTicket = 80;

    private const int TicketsADay = 2, Effects = 40;

    public static readonly int[] NumTokenToFountain = [50, 30], NumTicketShop = [1, 6], LimitTicketShop = [1, 2];

    private readonly MissionEventWrapper _missions;

    public WrapperClimbTower() => _missions = new()
    {
        SetMessage = SetMessage, SaveAndSend = Changed, MessageString = MissionsChanged, sourceMission = Climb_Mission_Generator.GetSourceFromSheet(),
        ActionWhenClaimMission = () => MissionWrapper.AddMission("complete_number_daily_quest", 1),
    };

    /// <summary>None before the server has told of a tower.</summary>
    public static WrapperClimbTower? Running => Center.Instance.Get<WrapperClimbTower>() is { client: not null } tower ? tower : null;

    public static int MaxLevel => DataEnemyEventClimbTowerSheetSource.GetDictionary().Count;

    public int? Health => client?.hp;

    public ClimbTowerServer server { get; set; } = new();

    public MissionEventWrapper MissionWrapper
    {
        get
        {
            (_missions.ProgressMission, _missions.StageMission) = (client?.progressMission ?? [], client?.stageMission ?? []);
            return _missions;
        }
    }

    /// <summary>The lanes of each difficulty.</summary>
    public IReadOnlyList<ItemShop[]> itemShopAchievement => server.Lanes;

    public int[] achievementNotify { get; } = new int[ModeScreens.Difficulties];

    public int OpenMissions => MissionWrapper.MissionNotify.Sum();

    public int OpenAchievements => achievementNotify.Sum();

    public int FreePacks => EventSale.Calling(EventSale.Free,
        Climb_SalePackSheetSource.GetDictionary().Count(pack => pack.Value.keyPrice == EventSale.Free && client?.saleTime[pack.Key] < pack.Value.limitBuy));

    public bool MailsTheRest => true;

    public override int Notices => OpenMissions + OpenAchievements + FreePacks;

    protected override string nameBubble => "UI5_Home_ClimbTower";

    protected override string prefix => "climb tower";

    public static float GetRateScalePowerEnemy(int level, int difficulty) =>
        DataEnemyEventClimbTowerSheetSource.Get(Math.Clamp(level, 0, MaxLevel - 1)).ratePower[Math.Clamp(difficulty, 1, ModeScreens.Difficulties) - 1];

    public static SalePackSource GetSource(int packIndex)
    {
        var row = Climb_SalePackSheetSource.Get(packIndex);
        return new(row.codeItem, row.amount, new string[row.codeItem.Length], row.keyPrice, row.limitBuy, Enum.Parse<Why_SourceSink>(row.why));
    }

    public void SetTicket(int value) => Changed($"[num ticket]: {client.ticket} => {client.ticket = value}");

    public void AddTicket(int value, Why_SourceSink why)
    {
        var before = client.ticket;
        Changed($"[{why}| ticket: {before} => {client.ticket += value}]");
        LogChange(Currency_SourceSink.TicketClimb, why, value, before, client.ticket);
    }

    /// <summary>What goes counts for the day's mission, be it spent or left over at the end of a climb.</summary>
    public void AddToken(int value, Why_SourceSink why)
    {
        var before = client.token;
        Changed($"[token]: {before} => {client.token = Math.Max(0, before + value)}");
        if (value != 0) LogChange(Currency_SourceSink.TokenClimb, why, value, before, client.token);
        if (value < 0) MissionWrapper.AddMission("exchange_times_by_token", 1);
    }

    public void SetHP(int value) => Changed($"[ check hp aircraft: {client.hp} => {client.hp = Math.Clamp(value, 0, MaxHp)}");

    public void AddHP(float percent)
    {
        client.hp = Math.Min(MaxHp, client.hp + (int)(MaxHp * percent));
        Changed();
    }

    public void AddNumRevive(int add) => Changed($"[numRevive]: {client.numRevive} => {client.numRevive += add}");

    public void SetCurLevel(int value) => Changed($"[current level]: {client.curLv} => {client.curLv = value}");

    public void AddMaxLevel() => Changed($"[max level]: {client.maxLv} => {++client.maxLv}");

    public void BuySalePack(int packIndex) => Changed($"packSale{packIndex} | {client.saleTime[packIndex]} => {++client.saleTime[packIndex]} ");

    public void UpdateTimeShopTurn(int indexShop)
    {
        if (client.timeBuyTicket[indexShop] >= LimitTicketShop[indexShop]) return;
        client.timeBuyTicket[indexShop]++;
        Changed($"buy ticket [{indexShop}]");
    }

    /// <summary>Counts what can be claimed at one difficulty.</summary>
    public void AchievementNotify(int tab) => achievementNotify[tab] = itemShopAchievement[tab].Where((lane, index) => index == 0 || lane.buyNum == 0)
        .Sum(lane => lane.rewards.Zip(server.Thresholds).Count(cell => client.maxFloor[tab] >= cell.Second && cell.First.data == "1"));

    /// <summary>The server judges a claim by its own copy, so that must not wait for the next window.</summary>
    public void SendNow() => new CSClimbTower { client = (ClimbTowerClient)client.ToCEvent() }.Send(false);

    void IMissionReceiver.AddMission(MissionReport report)
    {
        if (Available) MissionWrapper.AddMission(report.Key, report.Value);
    }

    protected override void GetNewDay()
    {
        FillUp();
        Array.Clear(client.stageMission);
        Array.Clear(client.progressMission);
        Array.Clear(client.timeBuyTicket);
        (client.progressMission[0], client.ticket) = (1, Math.Max(client.ticket, TicketsADay));
        Changed("[newDay]");
    }

    protected override void OnInitComplete()
    {
        FillUp();

        // In a room no health only means that a revival is being offered.
        if (client.hp < 1 && !IsInRoom) SetGameLoseOrGiveUp();
        for (var tab = 0; tab < achievementNotify.Length; tab++) AchievementNotify(tab);
        Messages.Send(MissionsChanged);
        Announce();
    }

    // The books of the tower know one flow; the sign tells what came and what went.
    private static void LogChange(Currency_SourceSink currency, Why_SourceSink why, int value, int before, int after) =>
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Event, currency, value, "", before, after);

    /// <summary>A record may lack arrays, or have them shorter than the tables.</summary>
    private void FillUp()
    {
        var missions = _missions.sourceMission.Count;
        (client.progressMission, client.stageMission) = (Sized(client.progressMission, missions), Sized(client.stageMission, missions));
        (client.timeBuyTicket, client.maxFloor) = (Sized(client.timeBuyTicket, LimitTicketShop.Length), Sized(client.maxFloor, ModeScreens.Difficulties));
        client.saleTime = Sized(client.saleTime, Climb_SalePackSheetSource.GetDictionary().Keys.Max() + 1);
        (client.effReceive, client.effAvail, client.lsRewardShopRoom) = (client.effReceive ?? [], client.effAvail ?? [], client.lsRewardShopRoom ?? []);
        (client.maxLv, client.curLv) = (Math.Clamp(client.maxLv, 1, ModeScreens.Difficulties), Math.Clamp(client.curLv, 0, ModeScreens.Difficulties));
        (client.floor, client.worldProcess) = (Math.Clamp(client.floor, 0, MAX_INDEX_FLOOR), Math.Clamp(client.worldProcess, 0, MAX_INDEX_WORLD_MODE));

        static int[] Sized(int[]? values, int length) => values?.Length >= length ? values : [.. values ?? [], .. new int[length - (values?.Length ?? 0)]];
    }

    private void Changed(string line)
    {
        SetMessage(line);
        Changed();
    }

    private void Changed() => SaveAndSend(send: true, Announce);
}
