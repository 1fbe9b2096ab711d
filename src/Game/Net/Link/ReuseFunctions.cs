using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>Makes sure that the server is really there before it has to see something.</summary>
public static partial class ReuseFunctions
{
    private static Action? _onSuccessed;
    private static Routine? _waiting;
    private static StageLock? _lock;

    /// <summary>One check at a time; others are dropped without a word. Nothing else can be opened meanwhile.</summary>
    public static void VerifyInternet(Action OnSuccessed, Action? OnFailed = null, float time = 2)
    {
        if (_waiting is { Finished: false } || PopupStageManager.isWaiting || PopupRegistry.Current is not { } screen) return;
        _lock = PopupStageManager.Lock();
        _onSuccessed = OnSuccessed;
        new CSVerifyInternetConnection().Send(false);
        _waiting = screen.Run(CoVerifyInternet(OnFailed, time));
    }

    /// <summary>The answer came; too late it changes nothing.</summary>
    public static void OnVerifyInternetSuccessed()
    {
        if (_waiting is not { Finished: false } || _onSuccessed is not { } succeed) return;
        StopVerifyInternet();
        succeed();
    }

    public static void StopVerifyInternet()
    {
        _waiting?.Stop();
        _lock?.Dispose();
        (_waiting, _lock, _onSuccessed) = (null, null, null);
    }

    private static IEnumerator CoVerifyInternet(Action? OnFailed, float time)
    {
        yield return Wait.RealSeconds(time);
        OnFailed?.Invoke();
        Notifier.Tell(LocalizationManager.GetTranslation("notify_internet_connection_required"), clickSuccess: false, 2.5f);
        StopVerifyInternet();
    }
}

public sealed class CSVerifyInternetConnection : CSMessage
{
    public override string GetEvent() => Events.VERIFY_INTERNET_CONNECTION;
}

public sealed class SCVerifyInternetConnection : SCMessage
{
    public override string GetEvent() => Events.VERIFY_INTERNET_CONNECTION;

    public override void OnData()
    {
        if (status == SUCCESS) ReuseFunctions.OnVerifyInternetSuccessed();
    }
}
