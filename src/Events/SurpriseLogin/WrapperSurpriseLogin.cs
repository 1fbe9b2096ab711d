namespace Quorvel.Game.Events;

/// <summary>The days on which the player came, as the server has counted them.</summary>
public sealed class EventSurpriseLogin
{
    public List<RewardInfo> rewards = [];
    public long remainTime, timeStart, timeEnd, timeEndReward;
    public RewardInfo? rewardStreak;
    public int dayLogin, dayStreak;

    /// <summary>What the two counts were at their last claims.</summary>
    public int dayLoginReward, dayStreakReward;
}

/// <summary>A gift for each day on which the player comes, and another for days in a row.</summary>
public sealed class WrapperSurpriseLogin(EventSurpriseLogin record) : SubEventWrapper<EventSurpriseLogin, EventLoginHightLightContent>(record)
{
    public const int MIN_STREAK = 3, MAX_STREAK = 15;

    /// <summary>What is being asked for, among the player's <see cref="Belongings"/>.</summary>
    private string[] _claimed = [];

    public enum DataType { login = 1, streak = 2 }

    public override EData.Type Type => EData.Type.login;

    public override long RemainTime { get => info.remainTime; protected set => info.remainTime = value; }

    public override bool IsAllNotice => Available && (HasOpenDays || (info.dayStreakReward < info.dayStreak && info.dayStreak >= MIN_STREAK));

    public bool HasOpenDays => info.dayLoginReward < info.dayLogin;

    public bool canClaimStreak => info.dayStreak > info.dayStreakReward && info.dayStreak is >= MIN_STREAK and <= MAX_STREAK;

    /// <summary>The streak that the next gift asks for.</summary>
    public int StreakTarget => Math.Clamp(info.dayStreakReward >= info.dayStreak ? info.dayStreak + 1 : info.dayStreak, MIN_STREAK, MAX_STREAK);

    protected override CountDownType Countdown => CountDownType.LoginEvent;

    public override void Send() => OpenClaims.Ask(new CSClaimSurpriseLoginEvent { type = dataType, streak = info.dayStreak }, $"{dataType}", _claimed);

    public void ClaimDays()
    {
        _claimed = [.. Enumerable.Range(1, info.dayLogin).Skip(info.dayLoginReward).Select(day => $"{Belongings.Login} {day}")];
        Ask((int)DataType.login, days => days.dayLoginReward = days.dayLogin);
    }

    public void ClaimStreak()
    {
        _claimed = [$"{Belongings.Streak} {info.dayStreak}"];
        Ask((int)DataType.streak, days => days.dayStreakReward = days.dayStreak);
    }

    public void OnAnswer(SCClaimSurpriseLoginEvent answer) => TakeAnswer(answer);

    /// <summary>For the next server.</summary>
    internal void Keep() => AntiCheat.SetString(nameof(LoginDays), StoredJson.Write(new LoginDays
    {
        start = info.timeStart / TimeServer.SecondsPerDay, last = TimeServer.ToDay,
        logins = info.dayLogin, streak = info.dayStreak,
    }));
}

public sealed class SCEventSurpriseLogin : SCMessage
{
    public EventSurpriseLogin? info;

    public override string GetEvent() => Net.Events.EVENT_SURPRISE_LOGIN;

    public override void OnData()
    {
        if (status != SUCCESS || info == null) return;
        SetClock();
        var days = new WrapperSurpriseLogin(info);
        days.Register();
        days.Keep();
    }
}

public sealed class CSClaimSurpriseLoginEvent : CSMessage
{
    public int type;

    /// <summary>As it is now: the server may hear of it on a later day.</summary>
    public int streak;

    public override string GetEvent() => Net.Events.CLAIM_SURPRISE_LOGIN_EVENT;
}

public sealed class SCClaimSurpriseLoginEvent : SCMessage
{
    public List<RewardInfo>? rewards;
    public int type;

    public override string GetEvent() => Net.Events.CLAIM_SURPRISE_LOGIN_EVENT;

    /// <summary>Boxes are opened and random cards drawn as they are granted.</summary>
    public override void OnData()
    {
        EventCenter.Get<WrapperSurpriseLogin>(EData.Type.login)?.OnAnswer(this);
        OpenClaims.Settle(this, $"{type}", () => RewardDesk.Claim(rewards ?? [], Why_SourceSink.Event, Where_SourceSink.Event));
    }
}
