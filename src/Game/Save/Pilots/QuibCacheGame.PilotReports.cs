namespace Quorvel.Game.Save;

/// <summary>Changes of the pilots that the server hears of: experience, levels and rest.</summary>
public static partial class QuibCacheGame
{
    /// <summary>The server's profile has come and its pilots have not: until they do, it is told nothing of those here.</summary>
    public static bool isForceUpdatePilot { get; set; }

    /// <summary>The roster as it is saved.</summary>
    public static ClientPilotData GetClientPilotData() => new ObscuredClientPilotData
    {
        listPilot = [.. ReadRoster().Values.OfType<PilotData>().Select(pilot => (ObscuredPilotData)pilot)],
        expPilot = GetTotalExp(),
    };

    /// <summary>Save the roster first: what is sent is what is saved.</summary>
    public static void SendUpdatePilot(string action, string why, Where_SourceSink where, PilotData? pilot = null, PilotData[]? pilotSacrificed = null)
    {
        if (isForceUpdatePilot) return;
        Prefs.Flush();
        new CSUpdatePilot(pilot, action, why, $"{where}").Set(pilotSacrificed).Send(false);
    }

    public static void SetTotalExp(int total, string why, Where_SourceSink where, bool isSendLog = true)
    {
        var before = GetTotalExp();
        if (total == before) return;
        SetTotalExp(total);
        if (total > before) SendUpdatePilot("buy_exp", why, Where_SourceSink.Pilot);
        if (!isSendLog || CachePvp.isForceUpdate) return;
        LogServerManager.LogResource(total < before ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, Currency_SourceSink.Exp,
            Math.Abs(total - before), "ChangeExp", before, total);
    }

    /// <summary>One game's experience: at most one level, and only while the pilot has hours left.</summary>
    public static void UpdateExpAndHourPilotFinishGame(int index, int tier, long exp, string where)
    {
        if (exp < 1 || tier is not (1 or 2) || GetOnePilotFromList(index) is not { } pilot
            || (tier == 1 ? pilot.lv1 : pilot.lv2) >= pilot.star.max_level_pilot()) return;
        var hours = EvolvePilotSheetSource.Get(pilot.star).requiredHours;
        if (pilot.flHour < hours) return;

        var why = tier == 1 ? Why_SourceSink.GainEXPPilotInGameTier1 : Why_SourceSink.GainEXPPilotInGameTier2;
        var rise = exp >= GetExpNeedToUpLevel(pilot, tier) ? 1 : 0;
        LogExpOfGame(FlowType_SourceSink.Source, why, exp, pilot, where);
        pilot.flHour -= hours;
        if (tier == 1) (pilot.exp1, pilot.lv1) = (pilot.exp1 + exp, pilot.lv1 + rise);
        else (pilot.exp2, pilot.lv2) = (pilot.exp2 + exp, pilot.lv2 + rise);
        SetStringListPilot();
        if (rise > 0 && tier == 1) LogResourceLevelPilotTier1(why, rise, $"pilotID : {pilot.id}");
        if (rise > 0 && tier == 2) LogResourceLevelPilotTier2(why, rise, $"PilotID : {pilot.id}");
        SendUpdatePilot("gain_exp", $"{why}", Where_SourceSink.Pilot);
        LogExpOfGame(FlowType_SourceSink.Sink, why, exp, pilot, where);
    }

    /// <summary>A new day, rested pilots.</summary>
    public static void ResetFlightHour()
    {
        if (GetPilotQuantity() == 0) return;
        foreach (var pilot in Roster.Values.OfType<PilotData>()) pilot.flHour = MathF.Truncate(EvolvePilotSheetSource.Get(pilot.star).flightHours);
        SetStringListPilot();
        SendUpdatePilot("reset_flight_hour", "", Where_SourceSink.Pilot);
    }

    public static void LogResourceLevelPilotTier1(Why_SourceSink why, int amount, string? detail = "") =>
        LogLevels(why, Currency_SourceSink.LevelPilotTier1, amount, detail, GetTotalLevelPilot1());

    public static void LogResourceLevelPilotTier2(Why_SourceSink why, int amount, string? detail = "") =>
        LogLevels(why, Currency_SourceSink.LevelPilotTier2, amount, detail, GetTotalLevelPilot2());

    private static void LogLevels(Why_SourceSink why, Currency_SourceSink currency, int amount, string? detail, int levels)
    {
        if (levels > 0)
            LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Pilot, currency, amount, detail ?? "", levels - amount, levels);
    }

    // The books show it as coming into the pool and leaving it again.
    private static void LogExpOfGame(FlowType_SourceSink flow, Why_SourceSink why, long exp, PilotData pilot, string where)
    {
        var (pool, filled) = (GetTotalExp(), int.CreateSaturating(GetTotalExp() + exp));
        var detail = StoredJson.Write(new { pilot.star, pilot.uniqueID, pilot.lv1, pilot.lv2, pilot.exp1, pilot.exp2, pilot.flHour, where });
        var (before, after) = flow == FlowType_SourceSink.Source ? (pool, filled) : (filled, pool);
        LogServerManager.LogResource(flow, why, Where_SourceSink.Pilot, Currency_SourceSink.Exp, int.CreateSaturating(exp), detail, before, after);
    }
}
