/*
 * Fills list screens with made-up players or numbers, and tells by its result whether the name was
 * one of its own. ShowLocal hands its data straight to the list, while Announce sends a message
 * for the spawned list to hear. Both put their list on the titled page from OnPage.
 */
namespace Quorvel.Game.Ui;

/// <summary>The lists: "gallery LongList", "Board-home" (pvp, _2v2, tournament), "BoardLocal", "WarResult".</summary>
public sealed class ListExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        // "Board-pvp" splits into "Board" and "pvp", which must match a LeaderboardMode in case
        // too. A bare "Board" has one part and ends in false.
        if (name == "LongList") NumberedList.Open(PopupRoom.Open().Object);
        else if (name == "BoardLocal") ShowLocal();
        else if (name == "WarResult")
            Announce("WarResultList", SCClanWarHistoryDetail.News, new SCClanWarHistoryDetail { members = SamplePlayers.Members(30) });
        else if (name.Split('-') is ["Board", var kind] && Enum.TryParse<LeaderboardMode>(kind, out var mode))
        {
            SCLeaderboard.leaderboardMode = mode;
            Announce("BoardList", SCLeaderboard.Heard, SamplePlayers.Take(200));
        }
        else return false;
        return true;
    }

    private static void ShowLocal()
    {
        var list = OnPage("LocalBoardList").Need<InfiniteListPopulatorLocal>();
        list.listLocalPlayer = SamplePlayers.Take(200);
        list.SetOriginalData(list.listLocalPlayer);
        list.ThreeSections();
    }

    private static void Announce<T>(string list, News<T> news, T data)
    {
        // The page has to stand before the message goes out, or its list would not be there to
        // hear it.
        OnPage(list);
        Messages.Send(news, data);
    }

    private static SceneObject OnPage(string list)
    {
        var page = Templates.Spawn("FullPage", PopupRoom.Open().Object);
        page.Child("title")!.Need<Label>().Term = "leaderboard";
        page.Child("body")!.Need<Widget>().Top = 200;
        return Templates.Spawn(list, page.Child("body"));
    }
}
