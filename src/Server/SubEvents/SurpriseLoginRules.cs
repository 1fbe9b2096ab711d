using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Ui;
using static Quorvel.Game.Events.WrapperSurpriseLogin;

namespace Quorvel.Server;

/// <summary>Counts the days on which a player comes and those in a row, and pays each once.</summary>
public sealed class SurpriseLoginRules : RowRules
{
    private Settings _settings = null!;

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
            dayLogin = days.logins, dayStreak = days.streak, dayLoginReward = days.paidLogins, dayStreakReward = days.paidStreak,
        }, Wire.Options);
    }

    private RewardInfo StreakGift(int streak) =>
        new(ItemTypeEnum.Gem, _settings.gemsPerStreakDay * (Math.Clamp(streak, MIN_STREAK, MAX_STREAK) - MIN_STREAK + 1));

    /// <summary>Goes on from where he stood on the server on which he came last.</summary>
    private LoginDays Counted(EventEntry entry)
    {
        var today = Period.Daily.RunAt(Server.Now);
        var days = Server.Get<BroughtAlong>().Join(entry.Player, Row.Name, Period.Daily.RunAt(entry.Run.Start), entry.State<LoginDays>());
        if (Period.Daily.IsOver(days.last, Server.Now))
        {
            if (days.last + 1 != today) (days.streak, days.paidStreak) = (0, 0);
            (days.last, days.logins, days.streak) = (today, Math.Min(days.logins + 1, _settings.rewards.Count), Math.Min(days.streak + 1, MAX_STREAK));
        }
        entry.Keep(days);
        return days;
    }

    private Answer Claim(EventEntry entry, CSClaimSurpriseLoginEvent asked)
    {
        var days = Counted(entry);
        List<RewardInfo> rewards = [];
        if (asked.type == (int)DataType.login) (rewards, days.paidLogins) = ([.. _settings.rewards.Take(days.paidLogins..days.logins)], days.logins);
        else if (asked.type == (int)DataType.streak && days.streak >= MIN_STREAK && days.streak > days.paidStreak)
            (rewards, days.paidStreak) = ([StreakGift(days.streak)], days.streak);
        entry.Keep(days);
        if (rewards.Count > 0) Push(entry.Player);
        return new SCClaimSurpriseLoginEvent { status = rewards.Count > 0 ? SCMessage.SUCCESS : SCMessage.ERROR, type = asked.type, rewards = rewards };
    }

    public sealed class Settings
    {
        public List<RewardInfo> rewards = [];
        public int gemsPerStreakDay;
    }
}
