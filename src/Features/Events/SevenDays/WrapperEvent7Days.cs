/*
 * Keeps the record of the first week: it takes in missions, purchases, gems and stars, and works
 * out what is ready to be claimed. SCEvent7Day receives the server's answer and offers or
 * withdraws the event, and OnInitComplete then sets the day, the countdown and the gem listener.
 * Most changes to the record run through Change, which notes, saves and sends them and then tells
 * the views and the dot at home. Stars go through Raise instead, which leaves the saving to its
 * caller. IsCounting shuts most gains once the time is up, while claims can go on.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>A newcomer's first week. Progress counts for seven days; what it has earned can be claimed a little longer.</summary>
[Highlight(HighlightContentType.Event7Day, "highlight_seven_days", "seven_days_score")]
public sealed partial class WrapperEvent7Days
    : WrapperBase<Event7DaysClient, ObscureEvent7DaysClient, PopupEvent7Days, UIE7Days, WrapperEvent7Days, CSEvent7Days>, IReConnect, IMissionReceiver,
        ILevelListener, IScoresPurchases
{
    public const string ScoreChanged = MessageID.ADD_SCORE_7DAY, Bought = MessageID.BUY_IAP_7DAY, GemsGained = MessageID.ADD_GEM_CHECKPOINT;

    /// <summary>Its icon at home.</summary>
    public const string Offer = "7Day";

    /// <summary>Whether something waits in it.</summary>
    public static readonly News<bool> Notice = MessageID.NOTICE_7DAY_BTN;

    private static readonly News<int> GemsChanged = MessageID.ON_CHANGE_RESOURCE_GEM;

    private static readonly PerAccount<int> Day = new(() => 0);

    /// <summary>
    /// Leads from a mission's name to its row. It is null until OnInitComplete, and AddMission
    /// drops reports until then.
    /// </summary>
    private Dictionary<string, int>? missionId;

    /// <summary>0 on the first day.</summary>
    public static int dayEventCurrent { get => Day.Value; private set => Day.Value = value; }

    /// <summary>
    /// The order matters: a mission's place here is its index in stageMission and progressMission.
    /// </summary>
    public IReadOnlyList<Mission7DaysSheetSource> sourceMission { get; } = [.. Mission7DaysSheetSource.GetDictionary().Values];

    public override bool isShowBubble => false;

    public bool MailsTheRest => true;

    /// <summary>
    /// The counts added here read client without a check of their own, so the test for null has to
    /// come first.
    /// </summary>
    public override int Notices => client == null ? 0 : OpenMissions + OpenChallengeBoxes + OpenSupplyBoxes + OpenCheckPoints + FreePacks;

    public int Order => 120;

    /// <summary>Missions, purchases, gems and stars still count.</summary>
    public bool IsCounting => client?.remainTimeEndReward >= 1;

    /// <summary>
    /// A mission counts once, however many of the days up to today have a stage ready.
    /// </summary>
    public int OpenMissions => Enumerable.Range(0, sourceMission.Count).Count(row => Enumerable.Range(0, Today + 1).Any(day => StageOf(row, day).IsReady));

    public int OpenChallengeBoxes => CHALLENGE_BOX.Where((box, i) => client.score >= box.Score && client.timeChallenge![i] < 1).Count();

    public int OpenSupplyBoxes => PACKAGE_POINT.Where((purchases, i) => client.purchase >= purchases && client.timeBox![i] < 1).Count();

    public int OpenCheckPoints => ReadyCheckPoints().Count;

    public int FreePacks => IsCounting ? EventSale.Calling(EventSale.Free, SUPPLY_LIMITED_TIME[0] - client.timeSupply![0]) : 0;

    public int OpenSupplies => OpenSupplyBoxes + FreePacks;

    /// <summary>The last day stands for all that follow.</summary>
    public static int Today => Math.Clamp(dayEventCurrent, 0, LastDay);

    protected override string prefix => "event 7 days";

    /// <summary>A mission as it stands on the page of one day. An open stage always asks for that day's target.</summary>
    public MissionStage StageOf(int row, int day)
    {
        // Take targets of 3, 0 and 5 with one stage claimed. Day 0 has one stage, so it is
        // completed. Day 1 has no target and does not run. Day 2 has two stages, so it asks for 5
        // and is marked as stage 2.
        var targets = sourceMission[row].list_Quantity;
        var (stages, claimed) = (targets.Take(day + 1).Count(target => target != 0), client.stageMission![row]);
        // Without the first test, a mission with no target up to this day would pass as completed,
        // since 0 claims reach 0 stages.
        var isCompleted = stages > 0 && claimed >= stages;
        return new(targets[day] != 0, isCompleted, isCompleted ? 0 : targets[day], client.progressMission![row], isCompleted ? stages : claimed + 1);
    }

    public void AddMission(MissionReport report)
    {
        if (!IsCounting || report.Value == 0 || missionId == null || !missionId.TryGetValue(report.Key, out var row)) return;
        var before = client.progressMission![row];
        // Progress stops once it has reached the largest target of any day, so later reports cause
        // no more saves.
        if (before >= sourceMission[row].list_Quantity.Max()) return;
        // Added up as long, so that a huge report ends at int.MaxValue instead of wrapping round
        // to a negative number.
        client.progressMission[row] = (int)Math.Min(int.MaxValue, (long)before + report.Value);
        Change($"[ progress mission <{report.Key}>: {before} => {client.progressMission[row]}");
    }

    /// <summary>
    /// Checks nothing itself: the caller must have made sure that the stage is ready.
    /// </summary>
    public void ClaimMission(int index, string nameID) =>
        Change($"[ stage mission <{nameID}:{index}>: {client.stageMission![index]} => {++client.stageMission[index]}");

    public void AddScore(int value)
    {
        // Does not ask IsCounting, unlike the purchases and gems below.
        if (client.score < MAX_SCORE) Change($"[ score : {client.score} => {client.score += value}", ScoreChanged);
    }

    public void OnPurchase(float price) => AddIAPBuy(price);

    public void AddIAPBuy(float value)
    {
        // A price of 0 passes and still counts as one purchase.
        if (value < 0 || !IsCounting) return;
        // Compares the day before it is clamped, so money adds up on the seventh day alone; the
        // number of purchases grows on the other days too.
        if (dayEventCurrent == LastDay) Change($"[ stage iap day <{dayEventCurrent}>: {client.iap} => {client.iap += value}");
        if (client.purchase < MAX_PACKAGE) Change($"[ stage iap day <{dayEventCurrent}>: {client.purchase} => {++client.purchase}", Bought);
    }

    public void AddCheckPointGem(Message<int> message)
    {
        // A change of zero or less is ignored, so spending gems does not lower what has been
        // gained.
        if (IsCounting && client.checkpointGem < MAX_CHECK_POINT && message.Data is var gain and > 0)
            Change($"[ check point gem: {client.checkpointGem} => {client.checkpointGem += gain}", GemsGained);
    }

    /// <summary>The caller saves, once for all its stars.</summary>
    public void AddScoreCampaign(int value)
    {
        if (IsCounting) Raise(ref client.scoreCampaign, ref client.scoreCampaignDay, value);
    }

    public void AddScoreLevelAircraft(int value)
    {
        if (!IsCounting) return;
        Raise(ref client.scoreLevelAircraft, ref client.scoreLevelAircraftDay, value);
        // Raise only notes the change, so this method has to save it itself.
        SaveAndSend(send: true);
    }

    /// <summary>The missions about what the squads hold measure anew.</summary>
    public void CheckMissionEquip()
    {
        QuibCacheGame.GetStarAircraftEquip();
        QuibCacheGame.GetNumberEngineEquip();
        QuibCacheGame.GetStarComboEngineEquip();
        QuibCacheGame.GetStarSquadEquip();
        QuibCacheGame.GetNumPilotEquip();
        QuibCacheGame.GetNumEngineRareEquip();
    }

    public void MissionMaxWord() => QuibCacheGame.GetMaxWord();

    public void OnLevelEnd(LevelNotice level)
    {
        if (!IsCounting || level is not { IsCampaign: true, Result: { IsWon: true } won }) return;
        // Three new stars make three calls but a single save, which follows the loop.
        for (var star = 0; star < won.NewStars; star++) AddScoreCampaign(1);
        SaveAndSend(send: true);
        MissionMaxWord();
    }

    public List<int> ReadyCheckPoints() =>
        [.. Enumerable.Range(0, ACCUMULATION_PACK.Count).Where(i => client.checkpointGem >= ACCUMULATION_PACK[i].Gems && client.checkPointReward![i] < 1)];

    /// <summary>Counts one take of a box, pack or checkpoint. Grant it in the same write.</summary>
    public void CountTake(int[] takes, int index, string what) => Change($"{what}{index} | {takes[index]} => {++takes[index]} ");

    public void OnReConnect()
    {
        if (client == null) return;
        client.sequence++;
        // A record that carries another code takes on the current one, and its sequence becomes -2
        // in place of the step just made.
        if (client.code != CachePvp.Code) (client.sequence, client.code) = (-2, CachePvp.Code);
        // An update without a record asks for the server's.
        new CSEvent7Days().Send(false);
    }

    protected override void GetNewDay()
    {
        // Packs 0 to 3 open again, while packs 4 and 5 keep their takes. The daily packs need no
        // reset, as each day has its own counter.
        Array.Clear(client.timeSupply!, 0, FirstLastingPack);
        (client.scoreCampaignDay, client.scoreLevelAircraftDay) = (0, 0);
        // Row 0 moves by one with each new day. It does not go through AddMission, so neither the
        // cap nor IsCounting applies.
        client.progressMission![0]++;
        SetMessage("[newDay]");
        SaveAndSend(send: true);
    }

    protected override void OnInitComplete()
    {
        // The time in the server's last message goes before the stored one, which serves only when
        // there is no such message.
        client.remainTimeEndReward = SCEvent7Day.sc?.client?.remainTimeEndReward ?? client.remainTimeEndReward;
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag("end_in_reward"), client.remainTimeEndReward, left => left < 1, CountDownProgress);
        // Has to be ready before the measuring calls below, because AddMission ignores reports
        // without it. Two missions with the same name_id would make ToDictionary throw.
        missionId = sourceMission.Index().ToDictionary(row => row.Item.name_id, row => row.Index);
        // 0 means that the week has not begun, so today becomes its start. With a start on day
        // 100, day 103 gives a dayEventCurrent of 3.
        if (client.dayStart == 0) client.dayStart = (int)TimeServer.ToDay;
        dayEventCurrent = (int)TimeServer.ToDay - client.dayStart;
        // Removing the handler first keeps a repeated start from counting each gain twice.
        Messages.Remove(GemsChanged, OnGemsChanged);
        Messages.Add(GemsChanged, OnGemsChanged);
        // What the player had before the week began counts too.
        CheckMissionEquip();
        MissionMaxWord();
        QuibCacheGame.GetAircraftLevelMax();
        Tell();
    }

    /// <summary>
    /// Being static, the handler is the same for every instance, so Remove also finds one added by
    /// an earlier wrapper. It looks up the running event at each call and skips changes made while
    /// a server copy takes over.
    /// </summary>
    private static void OnGemsChanged(Message<int> message)
    {
        if (!ServerCopy.IsTakingOver) Center.Instance.Get<WrapperEvent7Days>()?.AddCheckPointGem(message);
    }

    /// <summary>
    /// Only notes the two changes; the caller must follow with SaveAndSend or they stay unsaved.
    /// </summary>
    private void Raise(ref int total, ref int today, int value)
    {
        SetMessage($"[ score campaign: {total} => {total += value}");
        SetMessage($"[ score campaign: {today} => {today += value}");
    }

    /// <summary>
    /// Callers alter the record inside the text they pass. Its parts are worked out from left to
    /// right, so it shows the old value and then the new one, and the record has already changed
    /// when it is saved here. The news goes out after that, so listeners read the new value.
    /// </summary>
    private void Change(string what, string? news = null)
    {
        SetMessage(what);
        SaveAndSend(send: true);
        if (news != null) Messages.Send(news);
        Tell();
    }

    private void Tell()
    {
        Announce();
        HomeOffers.SetDot(Offer, Notices > 0);
    }

    /// <summary>
    /// Keeps the time in the record current without saving it. At the end it tells once more,
    /// because IsCounting has turned false and the free pack drops out of Notices.
    /// </summary>
    private void CountDownProgress(long left)
    {
        client.remainTimeEndReward = left;
        if (left < 1) Tell();
    }
}

/// <summary>One mission of the first week on one day.</summary>
/// <param name="Mark">The number of the stage.</param>
public readonly record struct MissionStage(bool Runs, bool IsCompleted, int Target, int Progress, int Mark)
{
    /// <summary>
    /// A completed stage has a target of 0, which counts as full and avoids a division by zero.
    /// </summary>
    public float Ratio => Target == 0 ? 1 : Math.Min(1, (float)Progress / Target);

    public bool IsReady => Runs && !IsCompleted && Progress >= Target;
}

public sealed class SCEvent7Day : SCEvent<Event7DaysClient, WrapperEvent7Days>
{
    private static readonly PerAccount<SCEvent7Day?> Last = new(() => null);
    private static readonly Action<Message> Forget = _ => sc = null;

    /// <summary>The last one that brought a record, until home takes the events away.</summary>
    public static SCEvent7Day? sc { get => Last.Value; set => Last.Value = value; }

    public override string GetEvent() => Net.Events.EVENT_7_DAY;

    public override void OnData()
    {
        // Set before base.OnData, so that OnInitComplete finds the new remaining time if it runs
        // from there.
        sc = status == SUCCESS && client != null ? this : null;
        Messages.Remove(EventName.DEACTIVE_EVENT_HOME, Forget);
        Messages.Add(EventName.DEACTIVE_EVENT_HOME, Forget);
        base.OnData();
        if (sc != null) HomeOffers.Offer(WrapperEvent7Days.Offer, client!.remainTimeEnd);
        else
        {
            HomeOffers.Withdraw(WrapperEvent7Days.Offer);
            Center.Instance.Remove<WrapperEvent7Days>();
        }
        Messenger.Send(this);
    }
}

public sealed class CSEvent7Days : CSEvent<Event7DaysClient>
{
    public override string GetEvent() => Net.Events.EVENT_7_DAY_UPDATE;
}
