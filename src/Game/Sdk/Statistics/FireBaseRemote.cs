/*
 * Counts days and seconds of play at wake-up, then asks whether the analytics service can run.
 * Only the answer Available leads to Initialize, which hooks up the push tokens and lets
 * QuorvelFirebaseLogger send, since that asks IsReady before each event. The counters lie in the
 * logger's store and outlast a run; a negative day count means that counting is over. CountDay has
 * to come before CountPlayTime, which starts from the seconds that a new day has just set to zero.
 */
using System.Collections;
using System.Globalization;
using MorvaneGame.Tools;
using QuorvelSDK;

namespace Quorvel.Game.Sdk;

/// <summary>Starts event statistics and push messages, and counts the first days of play and the minutes of each.</summary>
public sealed class FireBaseRemote : PersistentSingleton<FireBaseRemote>
{
    private const string Days = "CountDay";
    private const string Seconds = "timePlayLevel";
    private const string LastDate = "LastDate";
    private const int LastCountedDay = 14;
    private const int MostSeconds = 1800;

    private static FireBaseRemote? _awake;

    private FirebaseLogSubType? _dayToTell;

    public DependencyStatus dependencyStatus { get; private set; } = DependencyStatus.UnavailableOther;

    public bool isFirebaseInitialized { get; private set; }

    /// <summary>Seconds played today.</summary>
    public float timePlayLevel { get; private set; }

    /// <summary>Asking starts nothing.</summary>
    internal static bool IsReady => _awake.OrNull()?.isFirebaseInitialized == true;

    protected override void OnWake()
    {
        base.OnWake();
        if (!_enabled) return;
        _awake = this;
        CountDay();
        if (QuorvelFirebaseLogger.Load(Days) >= 0) Run(CountPlayTime());
        Outside.Try(() => Outside.Services.Analytics.CheckDependencies(OnDependencies));
    }

    protected override void OnDestroy() => World.Quitting -= SavePlayTime;

    private void CountDay()
    {
        var today = QuorvelTimeUtils.DateToString(CachePvp.dateTime);
        // A second start on the same date leaves here, so the count moves at most once per date
        // and _dayToTell stays null.
        if (QuorvelFirebaseLogger.LoadString(LastDate) == today) return;
        QuorvelFirebaseLogger.Save(LastDate, today);
        QuorvelFirebaseLogger.Save("Watch20AdsPerDay", 0);
        if (QuorvelFirebaseLogger.Load(Seconds) < 0) QuorvelFirebaseLogger.Save(Days, -1);
        var counted = QuorvelFirebaseLogger.Load(Days);
        if (counted < 0) return;
        // A stored 3 becomes 4 and Day3 is noted; a stored 14 becomes -1 and Day14 is noted, and
        // from then on the check above ends the method. Dates without a start do not count.
        QuorvelFirebaseLogger.Save(Days, counted == LastCountedDay ? -1 : counted + 1);
        QuorvelFirebaseLogger.Save(Seconds, 0);
        _dayToTell = counted switch { 3 => FirebaseLogSubType.Day3, 7 => FirebaseLogSubType.Day7, LastCountedDay => FirebaseLogSubType.Day14, _ => null };
    }

    private IEnumerator CountPlayTime()
    {
        World.Quitting += SavePlayTime;
        var second = Wait.RealSeconds(1);
        // It goes on from the stored seconds, so several runs on one date add up. With 1800 stored
        // the loop ends at once.
        for (timePlayLevel = QuorvelFirebaseLogger.Load(Seconds); timePlayLevel < MostSeconds; timePlayLevel++) yield return second;
        SavePlayTime();
    }

    private void SavePlayTime() => QuorvelFirebaseLogger.Save(Seconds, (int)timePlayLevel);

    private void OnDependencies(DependencyStatus status)
    {
        dependencyStatus = status;
        Log.Info($"Event statistics: {status}");
        if (status == DependencyStatus.Available) Initialize();
        else Log.Error($"Event statistics cannot start: {status}");
    }

    private void Initialize()
    {
        QSDK.Notification.OnTokenReceived = token => Run(UpdateServer(token));
        QSDK.Notification.OnMessageReceived = null;
        Outside.Try(() => QSDK.Notification.Initialize(CultureInfo.CurrentUICulture, TimeZoneInfo.Local));
        if (!isFirebaseInitialized) Outside.Try(() => Run(SendToken(Outside.Services.Push.GetTokenAsync())));
        // This must be true before the day is told, or the logger would find IsReady false and
        // drop the event.
        isFirebaseInitialized = true;
        if (_dayToTell is { } day) QuorvelFirebaseLogger.ThirtyMinutesPerDay(day);
        _dayToTell = null;
    }

    private static IEnumerator SendToken(Task<string?> request)
    {
        while (!request.IsCompleted) yield return Wait.EndOfFrame;
        // A task that failed or was cancelled, or a null token, sends nothing.
        if (request is { IsCompletedSuccessfully: true, Result: { } token }) new CSUpdateFirebaseToken { token = token }.Send(false);
    }

    private static IEnumerator UpdateServer(string token)
    {
        // The code is read only after this wait, so the user property below does not get an empty
        // one.
        yield return Wait.Until(() => CachePvp.isConnectServer && CachePvp.Code.Length > 0);
        new CSUpdateFirebaseToken { token = token }.Send(false);
        Outside.Try(() => Outside.Services.Analytics.SetUserProperty("code", CachePvp.Code));
        Log.Info($"The server knows where to send the messages of {CachePvp.Code}");
    }
}
