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

    private BelongingsBook Book => Server.Get<BelongingsBook>();

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        return [On<CSClaimSurpriseLoginEvent>(Events.CLAIM_SURPRISE_LOGIN_EVENT, Claim)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var (days, end) = (Counted(entry), EventRun.SecondsUntil(entry.Run.PlayEnd, DateTime.UnixEpoch));
        var (gifts, streaks) = (Book.Of(entry, Belongings.Login), Book.Of(entry.Player, Belongings.Streak, StartOfStreak(days)));
        var paidStreak = Enumerable.Range(1, days.streak).LastOrDefault(day => streaks.Contains(GiftOf(day)));
        message[Row.member] = JsonSerializer.SerializeToNode(new EventSurpriseLogin
        {
            rewards = _settings.rewards, rewardStreak = StreakGift(days.streak > paidStreak ? days.streak : days.streak + 1),
            remainTime = EventRun.SecondsUntil(entry.Run.PlayEnd, Server.Now), timeStart = EventRun.SecondsUntil(entry.Run.Start, DateTime.UnixEpoch),
            timeEnd = end, timeEndReward = end,
            dayLogin = days.logins, dayStreak = days.streak, dayStreakReward = paidStreak,
            dayLoginReward = Enumerable.Range(1, days.logins).TakeWhile(day => gifts.Contains(GiftOf(day))).Count(),
        }, Wire.Options);
    }

    /// <summary>As the player's <see cref="Belongings"/> call it.</summary>
    private static string GiftOf(int day) => $"{day}";

    /// <summary>Each new one pays its gifts again.</summary>
    private static DateTime StartOfStreak(LoginDays days) => Period.Daily.StartOf(days.last - days.streak + 1);

    private RewardInfo StreakGift(int streak) =>
        new(ItemTypeEnum.Gem, _settings.gemsPerStreakDay * (Math.Clamp(streak, MIN_STREAK, MAX_STREAK) - MIN_STREAK + 1));

    /// <summary>Goes on from where he stood on the server on which he came last.</summary>
    private Kept Counted(EventEntry entry)
    {
        var (here, today) = (entry.State<Kept>(), Period.Daily.RunAt(Server.Now));
        // From before each gift had its own mark.
        for (var day = 1; day <= here.paidLogins; day++) _ = Book.Take(entry, Belongings.Login, GiftOf(day));
        if (here.paidStreak > 0) Book.Write(entry.Player, $"{Belongings.Streak} {GiftOf(here.paidStreak)}", here.last);
        (here.paidLogins, here.paidStreak) = (0, 0);

        var days = Book.Join(entry.Player, Row.Name, Period.Daily.RunAt(entry.Run.Start), here);
        var isNewDay = Period.Daily.IsOver(days.last, Server.Now);
        if (isNewDay) (days.last, days.logins, days.streak) = (today, days.logins + 1, days.last + 1 == today ? days.streak + 1 : 1);
        (days.logins, days.streak) = (Math.Clamp(days.logins, 0, _settings.rewards.Count), Math.Clamp(days.streak, 0, MAX_STREAK));
        entry.Keep(days);
        return days;
    }

    private Answer Claim(EventEntry entry, CSClaimSurpriseLoginEvent asked)
    {
        var days = Counted(entry);
        List<RewardInfo> rewards = [];
        if (asked.type == (int)DataType.login)
            rewards = [.. _settings.rewards.Take(days.logins).Where((_, place) => Book.Take(entry, Belongings.Login, GiftOf(place + 1)))];
        else if (asked.type == (int)DataType.streak)
        {
            // One that was asked for on an earlier day is owed as well.
            var streak = asked.streak >= MIN_STREAK ? Math.Min(asked.streak, days.streak) : days.streak;
            if (streak >= MIN_STREAK && Book.Take(entry.Player, Belongings.Streak, GiftOf(streak), StartOfStreak(days))) rewards = [StreakGift(streak)];
        }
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
        /// <summary>What the two counts were at their last claims, in older stores.</summary>
        public int paidLogins, paidStreak;
    }
}
