using static Quorvel.Game.Flow.GameContext;

namespace Quorvel.Game.Modes;

/// <summary>A room takes its bet once and settles it once, each in one write, however often the server says so.</summary>
public static class MatchStake
{
    private const int Settled = -1;
    private const string AnnouncedKey = "match_room_announced";

    /// <summary>
    /// The latest match, and those that go on without the player, whose line broke, while the next ones begin. A match that was left never hears its result
    /// and takes a place too.
    /// </summary>
    private static readonly (string Room, string Stake)[] Places = [("match_room", "match_stake"), ("match_room_earlier", "match_stake_earlier"),
        ("match_room_earliest", "match_stake_earliest")];

    private static readonly string[] Streaks = ["pvp_winning_streak_fastest", "pvp_most_winning_streak"];

    /// <summary>The bet of the latest match, while it is out.</summary>
    public static int AtRisk => Math.Max(0, StakeIn(Places[0]));

    /// <summary>Both players are found, and the match may begin without the one whose line breaks now.</summary>
    public static void Announce(string? room) => AntiCheat.SetString(AnnouncedKey, room ?? "");

    /// <summary>It was announced and has never begun here. True once.</summary>
    public static bool HasMissed(string? room)
    {
        if (string.IsNullOrEmpty(room) || room != AntiCheat.GetString(AnnouncedKey)) return false;
        Announce(null);
        return true;
    }

    /// <summary>False when that room has begun before.</summary>
    public static bool Take(string? room, int bet, Why_SourceSink why)
    {
        if (string.IsNullOrEmpty(room) || room == AntiCheat.GetString(Places[0].Room)) return false;
        Prefs.Together(() =>
        {
            Announce(null);
            MakeRoom();
            Keep(Places[0], room, Math.Max(0, bet));
            if (bet > 0) Purse.Gold.PayUpTo(bet, why, Where_SourceSink.StartGame);
        });
        return true;
    }

    /// <summary>False when the room is not the one whose bet is out. Without a result of the player's own it is a draw that counts for nothing.</summary>
    public static bool SettleDuel(string? room, int kind, PlayerResult? own) => Settle(room, own?.result ?? PlayerResult.DRAWN, Why_SourceSink.Pvp, stake =>
    {
        if (own == null) return;
        var (isWon, isRated) = (own.result == PlayerResult.WIN, kind == MatchKind.Duel && stake > 0);
        LevelCounters.CountDaily(1, TypeItemDailyQuest.PlayPvpEasy, TypeItemDailyQuest.PlayPvpHard);
        if (isWon) LevelCounters.CountDaily(1, TypeItemDailyQuest.WinPvpEasy, TypeItemDailyQuest.WinPvpHard);
        if (isWon && isRated) LevelCounters.Tell(1, ["defeat_a_opponent_in_pvp", "win_most_pvp_matches", "win_pvp_matches_fastest", .. Streaks]);
        if (isWon && kind == MatchKind.Tournament) LevelCounters.Tell(1, "defeat_a_opponent_in_tournament");
        if (own.result == PlayerResult.LOSE && isRated) EndStreak();
        UpdateWeeklyEventCompleteMode(kind == MatchKind.Duel ? ModeGamePlay.pvp : ModeGamePlay.Tournament);
    });

    public static bool SettleTeams(CoopPvPRoomData room) =>
        room.TeamOf(CachePvp.Code) is { result: >= CoopPvPTeamData.LOSE and <= CoopPvPTeamData.WIN } team
            && Settle(room.id, team.result, Why_SourceSink.Pvp2v2, _ =>
            {
                LevelCounters.Tell(1, "complete_a_2vs2_matches");
                UpdateWeeklyEventCompleteMode(ModeGamePlay.PVP2vs2);
            });

    /// <summary>Only the gold, of a match whose end the game has not seen: answers what was at stake, or none when that is settled.</summary>
    public static int? SettleLate(string? room, int kind, int result)
    {
        int? staked = null;
        Settle(room, result, kind == MatchKind.Teams ? Why_SourceSink.Pvp2v2 : Why_SourceSink.Pvp, stake => staked = stake);
        return staked;
    }

    public static void EndStreak()
    {
        foreach (var streak in Streaks) Simple.Center.Instance.GetOrCreate<Quest>()!.Add(streak, 0, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }

    private static void UpdateWeeklyEventCompleteMode(ModeGamePlay mode)
    {
        var (key, why, detail) = mode switch
        {
            ModeGamePlay.PVP2vs2 => ("complete_2v2", Why_SourceSink.Pvp2v2, "Pvp2vs2"),
            ModeGamePlay.Tournament => ("complete_tournament", Why_SourceSink.MegaTournament, "Tournament"),
            _ => ("complete_pvp", Why_SourceSink.Pvp, "Pvp"),
        };
        if (IWeeklyMedals.Running is not { } week) return;
        week.Add(week.GetAmountMedal(key), why, Where_SourceSink.EndGame, detail);
        week.UpdateTime(key, 1);
    }

    private static int StakeIn((string Room, string Stake) place) => AntiCheat.GetInt(place.Stake, Settled);

    private static void Keep((string Room, string Stake) place, string room, int stake)
    {
        AntiCheat.SetString(place.Room, room);
        AntiCheat.SetInt(place.Stake, stake);
    }

    /// <summary>Open stakes move on by one, up to the first settled one; when all are open, the oldest goes.</summary>
    private static void MakeRoom()
    {
        var free = Array.FindIndex(Places, place => StakeIn(place) == Settled);
        for (var i = free < 0 ? Places.Length - 1 : free; i > 0; i--) Keep(Places[i], AntiCheat.GetString(Places[i - 1].Room), StakeIn(Places[i - 1]));
    }

    private static bool Settle(string? room, int result, Why_SourceSink why, Action<int> count)
    {
        var place = Array.Find(Places, place => room == AntiCheat.GetString(place.Room));
        if (place.Room == null || StakeIn(place) is Settled) return false;
        var stake = StakeIn(place);
        var paid = result switch { PlayerResult.WIN => 2L * stake, PlayerResult.DRAWN => stake, _ => 0 };
        Prefs.Together(() =>
        {
            AntiCheat.SetInt(place.Stake, Settled);
            if (paid > 0) Purse.Gold.Add(paid, why, Where_SourceSink.EndGame, result == PlayerResult.WIN ? "Win" : "Drawn");
            count(stake);
        });
        return true;
    }
}
