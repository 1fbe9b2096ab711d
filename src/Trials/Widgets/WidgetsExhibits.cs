/*
 * Spawns the page of shared pieces in a popup room, fills it with sample data, and only then opens
 * the wanted tab.
 */
using Lindro;

namespace Quorvel.Game.Ui;

/// <summary>Every shared piece in its states, a kind a tab: "gallery Widgets", or "Widgets-looks" (players, basics) for one tab.</summary>
public sealed class WidgetsExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // "Widgets-looks" leaves tab as ["looks"]; another first word returns false before
        // anything is spawned.
        if (name.Split('-') is not ["Widgets", .. var tab]) return false;
        var page = Templates.Spawn("PiecesShow", PopupRoom.Open().Object);
        page.Find("countdown")!.Need<TimeLeft>().Count(2 * TimeServer.SecondsPerDay + 15_000);
        page.Find("playersTab")!.GetInChildren<RedDot>(alsoInactive: true)!.Count(2);
        page.Find("looksTab")!.GetInChildren<RedDot>(alsoInactive: true)!.Show(true);
        page.Find("players")!.GetInChildren<InfiniteList>(alsoInactive: true)!.Show(SamplePlayers.Take(40),
            (PlayerRow row, Player player) => row.SetData(player));
        FillLooks(page.Find("states")!.GetAll<ListStatus>(alsoInactive: true));
        // Only one word after the dash opens a tab; "Widgets" alone, or an unknown tab, leaves the
        // page as spawned.
        if (tab is [var wanted] && page.Find(wanted + "Tab")?.Get<TabHandle>()?.Tab is { } open) page.Need<TabSelector>().Open(open);
        return true;
    }

    private static void FillLooks(List<ListStatus> lists)
    {
        lists[2].Retried.Add(() => lists[2].Delay(1, () => lists[2].Show(ListLook.NoConnection)));
        // List i gets the look i places after Empty, so the page's order must follow the enum's.
        for (var i = 0; i < lists.Count; i++) lists[i].Show(ListLook.Empty + i);
    }
}
