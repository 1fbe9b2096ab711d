using static Quorvel.Game.Meta.HBP_UI_Mission_Filter;

namespace Quorvel.Game.Events;

/// <summary>A daily mission of the lucky draw. One that needs a screen is drawn only in a game that has it.</summary>
public sealed record DrawMission(int Tier, string Key, int Target, int Hats, int Kind = type_0, string? Needs = null)
{
    public RewardInfo Reward => new(ItemTypeEnum.ChristmasHat, Hats);
}

public sealed partial class WrapperChristmasGaCha
{
    public const int MISSION_SIZE = 3;

    private const string LogIn = "daily_login", Videos = "watch_a_ads_event", Duels = "PopupMainPvP1v1", Trials = "PopupMainTrial",
        SideModes = "PopupLevelInfo";
    private const float RatioOfWholeTrack = 30;

    public static readonly ILookup<int, DrawMission> missionTier = ((DrawMission[])
    [
        new(0, LogIn, 1, 5),
        new(1, "play_a_campain_levels", 5, 5), new(1, "use_bata_fd_01_to_kill_a_boss", 3, 5), new(1, "kill_a_boss_campain", 2, 5),
        new(1, "play_aircraft_trial_a_times", 2, 5, Needs: Trials), new(1, "play_drone_trial_a_times", 2, 5, Needs: Trials),
        new(1, "play_boss_assault_a_times", 2, 5, Needs: SideModes), new(1, "spin_lucky_a_times", 5, 5),
        new(2, "defeat_a_opponent_in_pvp", 5, 10, Needs: Duels), new(2, Videos, 5, 10), new(2, "open_a_mystic_chest", 5, 10),
        new(2, "open_a_golden_chest", 5, 10),
        new(2, "play_pvp_match", 5, 10, Needs: Duels), new(2, "reach_a_waves_in_endless_mode", 10, 10, type_2, SideModes),
    ]).ToLookup(one => one.Tier);

    public static readonly Dictionary<string, DrawMission> mission = missionTier.SelectMany(tier => tier).ToDictionary(one => one.Key);

    public static readonly (int Hats, RewardInfo Reward)[] achievement = [(20, Lollipop), (40, Lollipop), (80, new(ItemTypeEnum.Gem, 150)), (150, Lollipop),
        (240, Lollipop)];

    public int Order => 70;

    /// <summary>For each of today's missions 1 when it can be claimed.</summary>
    public int[] MissionNotify => [.. Enumerable.Range(0, MISSION_SIZE).Select(MissionState)];

    /// <summary>How far the hats have come along the track: 1 at its first mark, 2 at the second.</summary>
    public float ratio
    {
        get
        {
            var next = Array.FindIndex(achievement, 1, mark => client.hat < mark.Hats);
            return next < 0
                ? RatioOfWholeTrack : next + (float)(client.hat - achievement[next - 1].Hats) / (achievement[next].Hats - achievement[next - 1].Hats);
        }
    }

    private static RewardInfo Lollipop => new(ItemTypeEnum.LollipopGaChaChristmas, 1);

    public void AddMission(MissionReport report) => CompleteMission(report.Key, report.Value);

    public void Complete(string key, int highestValue) => CompleteMission(key, highestValue);

    /// <summary>Not after the end: the server still takes a late record, and would pay for the marks that hats reach.</summary>
    public void CompleteMission(string key, int value)
    {
        if (!Available || client.missionKey?.Contains(key) != true || mission.GetValueOrDefault(key) is not { } today) return;

        var before = client.missionProgress![today.Tier];
        var now = today.Kind == type_2 ? Math.Max(before, value) : before + value;
        if (before >= today.Target || now == before) return;
        SetMessage($"{key}:{today.Tier}: {before}->{client.missionProgress[today.Tier] = now}");
        Changed();
    }

    /// <summary>None before the first day has begun.</summary>
    public DrawMission? MissionOf(int tier) => mission.GetValueOrDefault(client.missionKey![tier] ?? "");

    public int MissionState(int tier) => client.missionClaim![tier] < 1 && client.missionProgress![tier] >= MissionOf(tier)?.Target ? 1 : 0;

    /// <summary>How many marks of the track can be claimed.</summary>
    public int AchievementState() => achievement.Where((mark, i) => client.hat >= mark.Hats && client.achievementStage![i] == 0).Count();

    private static bool IsInReach(DrawMission one) =>
        MissionReach.IsOpen(one.Key == Videos ? "watch_a_ads" : one.Key) && (one.Needs == null || HomeWays.Has(one.Needs));

    private void BeginDay()
    {
        SetMessage($"day: {client.day} -> {client.day = (int)TimeServer.ToDay}");
        foreach (var tier in missionTier)
        {
            var key = tier.Where(IsInReach).ToList().GetRandom()!.Key;
            (client.missionKey![tier.Key], client.missionProgress![tier.Key], client.missionClaim![tier.Key]) = (key, key == LogIn ? 1 : 0, 0);
        }

        (client.resetTime, client.starLeaderBoardDay) = (0, 0);
        Commit();
    }
}
