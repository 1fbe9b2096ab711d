/*
 * Answers a tap on an event's icon: the click sounds first, then a row of gates must pass before
 * the event's state picks popup or notice.
 */
using Quorvel.Game.Events;
using Quorvel.Game.Flow;
using Quorvel.Game.Net;

namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>A tap on an event's icon: opens its popup, or tells why it stays closed.</summary>
    public static void OpenPopupEvent<T>(this ILiveEvent wrapper)
        where T : BasePopup<T>
    {
        SoundManager.PlayClickButton();
        // While a popup is awaited the tap ends here, before the connection is even asked about.
        if (PopupStageManager.isWaiting || !NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) return;
        if (!SCVersionConfig.isFeatureEnable(CachePvp.sCVersionConfig.btnEvent)) return;
        if (!Gates.Events.Asks()) return;
        switch (wrapper.State)
        {
            // Without a home screen or such a popup nothing happens, as in states not listed.
            case EventState.InEvent or EventState.InReward: HomeUIManager.Instance?.GetPopup<T>()?.ShowPopup(); break;
            case EventState.Ended: Notifier.Tell(ScriptLocalization.msg_event_ended, clickSuccess: true); break;
            case EventState.ComingSoon: Notifier.Tell(ScriptLocalization.msg_event_coming_soon, clickSuccess: true); break;
        }
    }
}
