namespace DuckRace;

/// <summary>The duck race: turns, boosters, the bests of day and season, milestones and missions.</summary>
[Highlight(HighlightContentType.DuckRace, "duck_race", "duck")]
public sealed class WrapperDuckRace
    : WrapperBase<DuckRaceClient, ObscuredDuckRaceClient, Popup_Event_DuckRace, UIEDuckRace, WrapperDuckRace, CSUpdateDuckRace>, IMission, IDuckRaceItems
{
    public const int LIMITED_SHOP_DUCK = 3, GEM_BUY_TURN = 50, MAX_TIME_REVIVAL = 2, TurnsPerDay = 3;
    public const int Star = 0, Oxy = 1, Heart = 2;

    private const string Playing = "DuckRace_Play";

    public static readonly int[] NUM_GEM_REVIVAL = [10, 20], NUM_TURN_SHOP = [1, 3, 10];

    private static readonly string[] stringQuest = ["reach_easy_score", "reach_medium_score", "reach_hard_score"];
    private static readonly Currency_SourceSink[] itemBuff = [Currency_SourceSink.Star, Currency_SourceSink.Oxy, Currency_SourceSink.Heart];

    private MissionEventWrapper? missionWrapper;

    public static WrapperDuckRace? Running => Simple.Center.Instance.Get<WrapperDuckRace>();

    public override int Notices => MissionWrapper.MissionNotify.Sum() + Enum.GetValues<ModeDifficult>().Sum(OpenMilestones);

    /// <summary>The milestones' claims, by difficulty.</summary>
    public int[][] StageScore => [client.stageRwEasy, client.stageRwNormal, client.stageRwHard];

    public MissionEventWrapper MissionWrapper
    {
        get
        {
            missionWrapper ??= new()
            {
                SetMessage = SetMessage, SaveAndSend = () => SaveAndSend(send: true),
                MessageString = MessageID.ON_UPDATE_MISSION_DUCK_RACE, sourceMission = DuckRace_Mission_Generator.GetSourceFromSheet(),
            };
            (missionWrapper.ProgressMission, missionWrapper.StageMission) = (client.progressMission, client.stageMission);
            return missionWrapper;
        }
    }

    protected override string prefix => "duck race";

    protected override string nameBubble => "UI5_Home_DuckRace";

    public int OpenMilestones(ModeDifficult difficult) => ScoreDuckRaceSheetSource.GetDictionary().Values.Zip(StageScore[(int)difficult])
        .Count(milestone => milestone.Second != 1 && client.scoreDay[(int)difficult] >= milestone.First.score[(int)difficult]);

    /// <summary>Spends a turn; false when none is left.</summary>
    public bool ClickPlay()
    {
        if (client.turnRemain < 1) return false;

        client.turnRemain--;
        MissionWrapper.AddMission("race_times", 1);
        Spent("play", Currency_SourceSink.Duck, client.turnRemain);
        SaveAndSend(send: true, OnChangeResource);
        return true;
    }

    /// <summary>Uses up one booster of each kind that is held, and says which.</summary>
    public bool[] UseItemBuffOutGame()
    {
        var used = Array.ConvertAll(client.numberItem, held => held > 0);
        for (var kind = 0; kind < used.Length; kind++)
            if (used[kind]) Spent($"use buff [{kind}]: {client.numberItem[kind]} -> {--client.numberItem[kind]}", itemBuff[kind], client.numberItem[kind]);
        if (used.Contains(true)) SaveAndSend(send: true, OnChangeResource);
        return used;
    }

    public void UpdateScoreDay(int score, int difficult)
    {
        if (score <= client.scoreDay[difficult]) return;

        MissionWrapper.AddMission(stringQuest[difficult], score - client.scoreDay[difficult]);
        Changed($"update best score day [{difficult}]: {client.scoreDay[difficult]} -> {client.scoreDay[difficult] = score}");
    }

    public void UpdateScoreSeason(int score, int difficult)
    {
        if (score > client.score[difficult])
            Changed($"update best score season [{difficult}]: {client.score[difficult]} -> {client.score[difficult] = score}");
    }

    /// <summary>The caller grants the reward.</summary>
    public void UpdateChestRace(int difficult, int index)
    {
        QuorvelFirebaseLogger.LogCompleteProgressEvent(nameof(TypeEvent.DuckRace));
        StageScore.ElementAtOrDefault(difficult)?[index] = 1;
        Changed($"claim chest[{(ModeDifficult)difficult}][{index}]");
    }

    public void UpdateTimeAdsShop()
    {
        if (client.timeShopDuckAds < LIMITED_SHOP_DUCK) Changed($"update time ads shop: {client.timeShopDuckAds} -> {++client.timeShopDuckAds}");
    }

    public void UpdateTimeGemShop()
    {
        if (client.timeShopDuckGem < LIMITED_SHOP_DUCK) Changed($"update time gem shop: {client.timeShopDuckGem} -> {++client.timeShopDuckGem}");
    }

    public void AddTurn(int amount, string why) => Credit(ref client.turnRemain, "turn", Currency_SourceSink.Duck, amount, why);

    public void AddOxy(int amount, string why) => Credit(ref client.numberItem[Oxy], "oxy", itemBuff[Oxy], amount, why);

    public void AddHeart(int amount, string why) => Credit(ref client.numberItem[Heart], "heart", itemBuff[Heart], amount, why);

    public void AddStar(int amount, string why) => Credit(ref client.numberItem[Star], "star", itemBuff[Star], amount, why);

    public void OnChangeResource() => Messages.Send(MessageID.ON_CHANGE_RESOURCE_DUCK_RACE);

    protected override void GetNewDay()
    {
        SetMessage("[newDay]");
        foreach (var daily in (int[][])[client.stageMission, client.progressMission, .. StageScore, client.scoreDay]) Array.Clear(daily);

        // The first mission is the day's login.
        if (client.progressMission.Length > 0) client.progressMission[0] = 1;
        (client.timeShopDuckAds, client.timeShopDuckGem, client.turnRemain) = (0, 0, Math.Max(client.turnRemain, TurnsPerDay));
        SaveAndSend(send: true);
    }

    /// <summary>A record may come while the player is at the river, as at midnight.</summary>
    protected override void OpenFromHighlight() => LoadingSceneManager.Instance.LoadSceneHomeUI(MainSceneDuckRace.SceneName);

    protected override void OnInitComplete()
    {
        Messages.Send(MessageID.ON_UPDATE_MISSION_DUCK_RACE);
        OnChangeResource();
    }

    private void Changed(string line)
    {
        SetMessage(line);
        SaveAndSend(send: true);
    }

    private void Spent(string line, Currency_SourceSink currency, int left)
    {
        SetMessage(line);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, Playing, Where_SourceSink.Event, currency, 1, "", left + 1, left);
    }

    private void Credit(ref int held, string word, Currency_SourceSink currency, int amount, string why)
    {
        SetMessage($"[{why} {word}: {held} -> {held += amount}]");
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Event, currency, amount, "", held - amount, held);
        SaveAndSend(send: true, OnChangeResource);
    }
}
