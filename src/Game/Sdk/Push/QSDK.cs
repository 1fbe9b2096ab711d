/*
 * Subscribes this installation to two topics, one for its language and one for language and hour
 * offset, and passes tokens and messages on to the game. Initialize compares the wanted pair with
 * the pair saved in Prefs: if they agree or nothing is saved it subscribes at once, otherwise it
 * first leaves the old topics and CheckUnsubscribeOk goes on from there. Each service call runs
 * through Await, which reports its outcome by ActiveFinishEvent. State holds what lives in memory,
 * Prefs what must outlast it.
 */
using System.Globalization;

namespace QuorvelSDK;

/// <summary>The game's door to push messages.</summary>
public static partial class QSDK
{
    /// <summary>Keeps this installation subscribed to the messages of its language and its time zone.</summary>
    public static partial class Notification
    {
        private const string LanguageKey = "Notification.LanguageCode";
        private const string HoursKey = "Notification.TimeZoneHours";

        private static readonly PerRun<State> Current = new(() => new());

        public static IReadOnlyList<string> SupportedLanguages { get; } = ["en", "ru", "ko", "ja", "zh", "es", "th", "de", "pt", "it", "id", "tr", "vi", "fr"];

        public static bool IsDebug { get; set; } = true;

        public static string? Token => Current.Value.Token;

        public static string? LanguageCode => Current.Value.Language;

        public static int TimeZoneHours => Current.Value.Hours;

        public static Action<string>? OnTokenReceived { get => Current.Value.TokenReceived; set => Current.Value.TokenReceived = value; }

        public static Action<PushMessage>? OnMessageReceived { get => Current.Value.MessageReceived; set => Current.Value.MessageReceived = value; }

        public static string SubscribedLanguageCode { get => Prefs.GetText(LanguageKey); private set => Prefs.SetText(LanguageKey, value); }

        /// <summary>
        /// The default can equal no real offset, so a missing value never passes for a match.
        /// </summary>
        public static int SubscribedTimeZoneHours { get => Prefs.GetInt(HoursKey, int.MinValue); private set => Prefs.SetInt(HoursKey, value); }

        private static IPushService Service => Outside.Services.Push;

        /// <summary>No language and no zone mean those of this machine.</summary>
        public static void Initialize(CultureInfo? language = null, TimeZoneInfo? zone = null)
        {
            var state = Current.Value;
            // A second call would attach the handlers twice and deliver each message twice.
            if (state.IsInitialized) return;
            var spoken = (language ?? CultureInfo.CurrentUICulture).TwoLetterISOLanguageName;
            state.Language = SupportedLanguages.Contains(spoken) ? spoken : "en";
            // Only the whole hours count: UTC+5:30 gives 5. The offset is today's, so a zone with
            // summer time changes its topic twice a year, as from 1 to 2.
            state.Hours = (zone ?? TimeZoneInfo.Local).GetUtcOffset(WallClock.UtcNow).Hours;
            Debug($"Initialize Notification: languageCode = {LanguageCode}, timeZoneHours = {TimeZoneHours}, SubscribedLanguageCode "
                + $"= {SubscribedLanguageCode}, SubscribedTimeZoneHours = {SubscribedTimeZoneHours}");
            Service.TokenReceived += OnTokenReceivedHandler;
            Service.MessageReceived += OnMessageReceivedHandler;
            Await(Service.RequestPermissionAsync(), "RequestPermissionAsync", "Request IOS permission", null);
            // The saved pair is still the old one here, so SubscribedTopics names the topics to
            // leave. It must not be overwritten before both are gone.
            if (SubscribedLanguageCode.Length == 0 || (SubscribedLanguageCode, SubscribedTimeZoneHours) == (LanguageCode, TimeZoneHours)) SubscribeNew();
            else foreach (var topic in SubscribedTopics()) UnsubscribeAsync(topic, CheckUnsubscribeOk);
            (state.IsInitialized, state.InitTime) = (true, (float)Time.RealNow);
        }

        public static void SubscribeNew()
        {
            (SubscribedLanguageCode, SubscribedTimeZoneHours) = (LanguageCode ?? "en", TimeZoneHours);
            // The pair has just been saved because SubscribedTopics reads it from Prefs: "de" and
            // 2 give "all-de" and "all-de2".
            foreach (var topic in SubscribedTopics()) SubscribeAsync(topic, null);
        }

        /// <summary>The new topics follow when both old ones are gone; after a failure the next start tries again.</summary>
        public static void CheckUnsubscribeOk(bool completed, string? error)
        {
            // The first success makes the count 1 and returns; the second makes it 2 and goes on.
            // A failure is not counted, so the old pair stays saved and differs again at the next
            // start.
            if (!completed || ++Current.Value.unsubscribeOkCount < 2) return;
            Current.Value.unsubscribeOkCount = 0;
            Debug("Unsubscribe Ok");
            SubscribeNew();
        }

        public static void SubscribeAsync(string topic, Action<bool, string?>? onFinish) =>
            Await(Service.SubscribeAsync(topic), "SubscribeAsync", "Subscribe " + topic, onFinish);

        public static void UnsubscribeAsync(string topic, Action<bool, string?>? onFinish) =>
            Await(Service.UnsubscribeAsync(topic), "UnsubscribeAsync", "Unsubscribe " + topic, onFinish);

        public static void ActiveFinishEvent(Action<bool, string?>? onFinish, Task task, string operation)
        {
            // Cancellation is asked for first, since a canceled task has a null Exception and
            // would otherwise fall into the branch without faults.
            if (task.IsCanceled) onFinish?.Invoke(false, operation + " canceled");
            else if (task.Exception is not { } faults) onFinish?.Invoke(task.IsCompleted, null);
            else onFinish?.Invoke(false,
                operation + " encounted an error"
                    + string.Concat(faults.Flatten().InnerExceptions.Select(e => (e is PushException own ? $"Error.{own.Code}: " : "") + e.Message)));
        }

        public static void OnTokenReceivedHandler(object? sender, string token)
        {
            // The token addresses this installation, so the log shows only a mask.
            Debug("TokenReceived = ***");
            Current.Value.Token = token;
            OnTokenReceived?.Invoke(token);
        }

        /// <summary>
        /// The invariant culture keeps the minus sign the same on every machine: "pt" and -3 give
        /// "all-pt-3".
        /// </summary>
        private static string[] SubscribedTopics() =>
            ["all-" + SubscribedLanguageCode, "all-" + SubscribedLanguageCode + SubscribedTimeZoneHours.ToString(CultureInfo.InvariantCulture)];

        private static void Await(Task task, string operation, string told, Action<bool, string?>? onFinish)
        {
            // The parameter is extended, not the caller's delegate, so the log line follows the
            // caller's own callback and is written even when that is null.
            if (IsDebug) onFinish += (completed, error) => (completed ? Log.Info : (Action<string>)Log.Error)(error ?? told + " is completed");
            // The continuation runs after success, failure and cancellation alike. It may run on
            // whichever thread ended the task, so the outcome goes through World.Post instead of
            // calling back from there; unsubscribeOkCount is counted without a lock.
            task.ContinueWith(ended => World.Post(() => ActiveFinishEvent(onFinish, ended, operation)), CancellationToken.None,
                TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        }

        private static void Debug(string text)
        {
            if (IsDebug) Log.Info(text);
        }

        private sealed class State
        {
            public bool IsInitialized;
            public float InitTime;
            public string? Token, Language;
            public int Hours, unsubscribeOkCount;
            public Action<string>? TokenReceived;
            public Action<PushMessage>? MessageReceived;
        }
    }
}
