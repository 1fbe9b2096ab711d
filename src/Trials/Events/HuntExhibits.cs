/*
 * Fills the hunting event's wrapper with a sample state and then opens its popup, on the tab named
 * after the dash if there is one. The wrapper comes first because the popup is to show what it
 * holds.
 */
using HuntingSeason;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>PopupHuntingSeason (and -missions, -sale, -exchange).</summary>
public sealed class HuntExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        switch (name.Split('-'))
        {
            case [nameof(PopupHuntingSeason), .. var tab]:
                Center.Instance.GetOrCreate<WrapperHuntingSeason>()!.Initialize(new()
                {
                    forceUpdate = true, remainTimeEnd = 9 * TimeServer.SecondsPerDay, bullets = 24, chickenThighs = 640, chickens = 16,
                    bulletTime = [20, 5], progressMission = [2, 4, 380], stageMission = [1, 1, 0],
                });
                var popup = PopupRoom.Open().GetPopup<PopupHuntingSeason>()!.ShowPopup2();
                // "-sale" opens the child "salePage", 0.3 seconds after the popup. Two tabs don't
                // fit the pattern, so the popup then stays as it opened.
                if (tab is [var page]) popup.Delay(0.3f, () => popup.Object.Need<TabSelector>().Open(popup.Object.Find(page + "Page")!.Need<ITab>()));
                return true;
            default:
                return false;
        }
    }
}
