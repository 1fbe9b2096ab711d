using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>Lives while the server's time is awaited: shows the wheel when it takes long, and gives up in the end.</summary>
public sealed class TimeWait : Behaviour
{
    private const float SecondsUnseen = 1;
    private const float SecondsWithWheel = 7;

    private PopupLoading? _wheel;

    internal static TimeWait Begin()
    {
        var waiting = new SceneObject("TimeWait");
        waiting.KeepAcrossScenes();
        var wait = waiting.Add<TimeWait>();
        wait.Run(wait.Await());
        return wait;
    }

    internal void End()
    {
        if (_wheel.OrNull() is { } wheel && PopupRegistry.Current is { } screen) screen.Run(Close(wheel));
        Object.Destroy();
    }

    // It may still be opening, and the player may have closed it.
    private static IEnumerator Close(PopupLoading wheel)
    {
        yield return Wait.While(() => PopupStageManager.isWaiting);
        if (PopupStack.IsTopType(typeof(PopupLoading))) wheel.OnClickBtnBack();
    }

    private IEnumerator Await()
    {
        yield return Wait.RealSeconds(SecondsUnseen);
        _wheel = HomeUIManager.Instance?.GetPopup<PopupLoading>()?.ShowPopup2();
        yield return Wait.RealSeconds(SecondsWithWheel);
        // What the waiting screen has to say of it comes first: one toast at a time is shown.
        TimeServer.Excute(TimeServer.totalSeconds);
        Notifier.Tell(LocalizationManager.GetTranslation("error") + " 0x00A", clickSuccess: false);
    }
}
