using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;
using static Quorvel.Game.Events.WrapperSurpriseLogin;

namespace Quorvel.Server;

/// <summary>Counts the days on which a player comes and those in a row, and pays each once.</summary>
public sealed class SurpriseLoginRules : RowRules
{
    private Settings _settings = null!;

    /// <summary>All that there is: a game may name anything.</summary>
    private HashSet<string> Gifts => field ??= [.. GiftsUntil(_settings.rewards.Count)];

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        return [On<CSClaimSurpriseLoginEvent>(Events.CLAIM_SURPRISE_LOGIN_EVENT, Claim)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var (days, end) = (Counted(entry), EventRun.SecondsUntil(entry.Run.PlayEnd, DateTime.UnixEpoch));
        message[Row.member] = JsonSerializer.SerializeToNode(new EventSurpriseLogin
        {
            rewards = _settings.rewards, rewardStreak = StreakGift(days.streak > days.paidStreak ? days.streak : days.streak + 1),
            remainTime = EventRun.SecondsUntil(entry.Run.PlayEnd, Server.Now), timeStart = EventRun.SecondsUntil(entry.Run.Start, DateTime.UnixEpoch),
            timeEnd = end, timeEndReward = end,
            dayLogin = days.logins, dayStreak = days.streak, dayLoginReward = GiftsUntil(days.logins).TakeWhile(days.claimed.Contains).Count(),
            dayStreakReward = days.paidStreak,
        }, Wire.Options);
    }

    /// <summary>As the player's <see cref="Belongings"/> call it.</summary>
    private static string GiftOf(int day) => $"{day}";

    private static IEnumerable<string> GiftsUntil(int day) => Enumerable.Range(1, day).Select(GiftOf);

    private RewardInfo StreakGift(int streak) =>
        new(ItemTypeEnum.Gem, _settings.gemsPerStreakDay * (Math.Clamp(streak, MIN_STREAK, MAX_STREAK) - MIN_STREAK + 1));

    /// <summary>Goes on from where he stood on the server on which he came last.</summary>
    private Kept Counted(EventEntry entry)
    {
        var (here, today) = (entry.State<Kept>(), Period.Daily.RunAt(Server.Now));
        var days = Server.Get<BroughtAlong>().Join(entry.Player, Row.Name, Period.Daily.RunAt(entry.Run.Start), here);
        // The streak that was paid here has ended elsewhere.
        if (days.last - days.streak >= here.last) days.EndStreak();
        if (Period.Daily.IsOver(days.last, Server.Now))
        {
            if (days.last + 1 != today)
            {
                days.streak = 0;
                days.EndStreak();
            }
            (days.last, days.logins, days.streak) = (today, Math.Min(days.logins + 1, _settings.rewards.Count), Math.Min(days.streak + 1, MAX_STREAK));
        }
        TakeClaimed(entry, days, Period.Daily.StartOf(today - days.streak + 1));
        entry.Keep(days);
        return days;
    }

    /// <summary>What he has claimed on other servers counts here too.</summary>
    private void TakeClaimed(EventEntry entry, Kept days, DateTime streakBegan)
    {
        var along = Server.Get<BroughtAlong>();
        days.claimed.UnionWith(GiftsUntil(days.paidLogins));
        _ = along.TakeIn(entry, Belongings.Login, days.claimed, Gifts);
        if (days.paidStreak > 0) days.streaks.Add(GiftOf(days.paidStreak));
        days.streaks.UnionWith(along.Join(entry.Player, Belongings.Streak, days.streaks, streakBegan).Intersect(GiftsUntil(days.streak)));
        if (days.streaks.Contains(GiftOf(days.streak))) days.paidStreak = days.streak;
    }

    private Answer Claim(EventEntry entry, CSClaimSurpriseLoginEvent asked)
    {
        var days = Counted(entry);
        List<RewardInfo> rewards = [];
        if (asked.type == (int)DataType.login) rewards = [.. _settings.rewards.Take(days.logins).Where((_, place) => days.claimed.Add(GiftOf(place + 1)))];
        else if (asked.type == (int)DataType.streak)
        {
            // One that was asked for on an earlier day is owed as well.
            var streak = asked.streak >= MIN_STREAK ? Math.Min(asked.streak, days.streak) : days.streak;
            if (streak >= MIN_STREAK && days.streaks.Add(GiftOf(streak)))
                (rewards, days.paidStreak) = ([StreakGift(streak)], Math.Max(streak, days.paidStreak));
        }
        entry.Keep(days);
        if (rewards.Count > 0) Push(entry.Player);
        return new SCClaimSurpriseLoginEvent { status = rewards.Count > 0 ? SCMessage.SUCCESS : SCMessage.ERROR, type = asked.type, rewards = rewards };
    }

    public sealed class Settings
    {
        public List<RewardInfo> rewards = [];
        public int gemsPerStreakDay;
    }

    public sealed class Kept : LoginDays
    {
        /// <summary>The days whose gifts he has.</summary>
        public HashSet<string> claimed = [];

        /// <summary>So many days' gifts were claimed before each had its own mark.</summary>
        public int paidLogins;

        /// <summary>What the streak was at its last claim.</summary>
        public int paidStreak;

        /// <summary>What it was at each of them.</summary>
        public HashSet<string> streaks = [];

        public void EndStreak()
        {
            paidStreak = 0;
            streaks.Clear();
        }
    }
}
