using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The missions of the battle pass: draws each player's for the day and the season, and swaps daily ones.</summary>
public sealed class BattlePassRules : PassRules
{
    private const int DaysPerWeek = 7;

    private Settings _settings = null!;

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();

        // A mission of a mode is drawn once the game has that mode's screen.
        var screens = Directory.EnumerateFiles(Path.Combine(ContentFolder.Source, "ui"), "*.xml", SearchOption.AllDirectories)
            .Select(Path.GetFileNameWithoutExtension).ToHashSet();
        _settings.missions.RemoveAll(mission => mission.needs != null && !screens.Contains(mission.needs));
        return [On<CSChangeMission>(Events.HOME_BATTLE_PASS_CHANGE_MISSION, Swap)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var drawn = DrawnFor(entry);
        foreach (var (i, mission) in drawn.weekly.Index())
            mission.remain = EventRun.SecondsUntil(entry.Run.Start.AddDays(i / _settings.perWeek * DaysPerWeek), Server.Now);

        var number = Math.Max(0, Row.schedule.Period?.RunAt(entry.Run.Start) ?? 0);
        var (season, words) = (message[Row.definitionMember]!, Server.Get<Words>());
        season["seasonName"] = words.For(entry.Player, ScriptTerms.server_season, ("number", $"{number + 1}"));
        season["passName"] = words.For(entry.Player, _settings.names[number % _settings.names.Length]);
        season["dailyMission"] = JsonSerializer.SerializeToNode(drawn.daily, Wire.Options);
        season["weeklyMission"] = JsonSerializer.SerializeToNode(drawn.weekly, Wire.Options);
    }

    /// <summary>The season's name is put into words here.</summary>
    public override void OnLanguage(long player) => Push(player);

    private Answer Swap(EventEntry entry, CSChangeMission asked)
    {
        var drawn = DrawnFor(entry);
        var place = drawn.daily.FindIndex(mission => mission.key == asked.key);
        var unused = Draw(entry, isDaily: true).Where(mission => !drawn.swapped.Contains(mission.key) && !drawn.daily.Exists(used => used.key == mission.key));
        if (place < 0 || drawn.swapped.Count >= HomeBattlePass.SwapsPerDay || unused.FirstOrDefault() is not { } next)
            return new SCChangeMission { status = SCMessage.ERROR };

        drawn.swapped.Add(asked.key);
        drawn.daily[place] = next;
        entry.Keep(drawn);
        return new SCChangeMission { oldkey = asked.key, mission = next };
    }

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var (pass, season, rewards) = (entry.Record.Deserialize<HBPClient>(Wire.Options)!, Row.definition.Deserialize<HBPServer>(Wire.Options)!,
            new List<RewardInfo>());
        ClaimMissions(entry, pass, season);
        foreach (var (tier, claimed) in season.pass.Zip(pass.itemData ?? []).Take(pass.tier))
        {
            Take(tier.slotBasic, claimed.basic);
            if (pass.buyPremium) Take(tier.slotAdvance, claimed.advance);
        }

        foreach (var (member, value) in (ReadOnlySpan<(string, object?)>)[(nameof(pass.itemData), pass.itemData),
            (nameof(pass.weeklyMissionData), pass.weeklyMissionData), (nameof(pass.tier), pass.tier), (nameof(pass.battleCoin), pass.battleCoin)])
            entry.Record[member] = JsonSerializer.SerializeToNode(value, Wire.Options);
        return rewards;

        void Take(List<RewardSlot> slots, List<bool> isClaimed)
        {
            for (var place = 0; place < Math.Min(slots.Count, isClaimed.Count); place++)
            {
                if (!isClaimed[place]) rewards.AddRange(slots[place].reward);
                isClaimed[place] = true;
            }
        }
    }

    /// <summary>Missions of the season that were fulfilled and not claimed raise the tier first.</summary>
    private static void ClaimMissions(EventEntry entry, HBPClient pass, HBPServer season)
    {
        foreach (var mission in entry.State<Drawn>().weekly)
        {
            if (pass.weeklyMissionData?.Find(state => state.key == mission.key) is not { } state || !MissionManager.IsReady(mission, state)) continue;
            state.stage++;
            pass.battleCoin += mission.reward.AmountOf(ItemTypeEnum.BattleCoin);
        }

        var highest = pass.buyAdvance ? season.pass.Count : Math.Min(season.tierBasic, season.pass.Count);
        var tiers = Math.Clamp(pass.battleCoin / season.coinUpdateTier, 0, Math.Max(0, highest - pass.tier));
        (pass.tier, pass.battleCoin) = (pass.tier + tiers, pass.battleCoin - tiers * season.coinUpdateTier);
    }

    private Drawn DrawnFor(EventEntry entry)
    {
        var (drawn, today) = (entry.State<Drawn>(), Period.Daily.RunAt(Server.Now));
        if (!Period.Daily.IsOver(drawn.day, Server.Now)) return drawn;

        if (drawn.weekly.Count == 0) drawn.weekly = [.. Draw(entry, isDaily: false).Take(_settings.perWeek * Row.schedule.playDays / DaysPerWeek)];
        (drawn.day, drawn.daily, drawn.swapped) = (today, [.. Draw(entry, isDaily: true).Take(_settings.perDay)], []);
        entry.Keep(drawn);
        return drawn;
    }

    /// <summary>All that this player can fulfil, shuffled.</summary>
    private IEnumerable<HBPMissionReward> Draw(EventEntry entry, bool isDaily)
    {
        var level = Server.Get<EventCalendar>().LevelOf(entry.Player);
        var outOfReach = OutOfReach(entry.Player);
        var open = _settings.missions.Where(mission => MissionReach.GateOf(mission.key).IsOpenAt(level) && !outOfReach.Contains(mission.key)
            && (isDaily ? mission.daily : mission.weekly) > 0);
        return Server.Luck.Shuffle(open).Select(mission => new HBPMissionReward
        {
            key = mission.key, type = mission.type, num = [isDaily ? mission.daily : mission.weekly],
            reward = [new(ItemTypeEnum.BattleCoin, isDaily ? _settings.dailyCoins : _settings.weeklyCoins)],
        });
    }

    private HashSet<string> OutOfReach(long player)
    {
        using var state = JsonDocument.Parse(Account.Find(Server.Players, player)?.ReadState(Server.Players) ?? "{}");
        return state.RootElement.ValueKind == JsonValueKind.Object && state.RootElement.TryGetProperty(nameof(ClientData.missionsOutOfReach), out var keys)
            && keys.ValueKind == JsonValueKind.Array
            ? [.. keys.EnumerateArray().Select(key => key.ToString())]
            : [];
    }

    public sealed class Settings
    {
        public int perDay, perWeek, dailyCoins, weeklyCoins;
        public string[] names = [];
        public List<Mission> missions = [];
    }

    /// <summary>Its targets as a daily and as a weekly mission; without one it is not drawn for that list.</summary>
    public sealed class Mission
    {
        public string key = "";
        public int daily, weekly, type;
        public string? needs;
    }

    public sealed class Drawn
    {
        public long day;
        public List<HBPMissionReward> daily = [], weekly = [];
        public List<string> swapped = [];
    }
}
