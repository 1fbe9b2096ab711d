using Exploration;
using Quorvel.Game.Tests.Modes;

namespace Quorvel.Game.Tests.Meta;

public sealed class ExplorationCallTests : OnlineTest
{
    [Fact]
    public void Each_refresh_asks_for_the_next_page_of_friends()
    {
        Online();
        var page = PopupRegistry.Current!.GetPopup<Popup_Exploration_SendRequest>()!;
        page.mission = new ExplorationMission { id = 3 };
        page.ShowPopup();
        World.Run(1);
        for (var turn = 0; turn < 2; turn++)
        {
            Say(new SCExplorationGetHelp { resetIndex = turn, missionId = 3 });
            World.Run(1);
            page.Refresh();
            World.Run(1);
        }
        Assert.Equal([0, 1, 2], Server.Heard.Where(said => said.Event == new CSExplorationGetHelp().GetEvent())
            .Select(said => said.Body.TryGetProperty("resetIndex", out var asked) ? asked.GetInt32() : 0));
    }
}
