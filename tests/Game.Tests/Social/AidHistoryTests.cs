/*
 * Checks that the list of donors in PopupDonateInfo follows the clan's members: a code found among
 * them is shown with its name, any other with the code repeated.
 */
using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class AidHistoryTests : GameTest
{
    [Fact]
    public void Who_joined_after_the_start_is_named_too_and_who_has_left_by_id()
    {
        CachePvp.clanInfo = new() { members = [Member("1", "Ann")] };
        var history = Templates.Spawn(nameof(PopupDonateInfo), PopupRoom.Open().Object).Need<PopupDonateInfo>();
        history.Object.Active = true;
        World.Run(0.1);
        // Only Ann is known yet, so donor 2 reads "2.2" until the member list brings Bob; 3 is in
        // neither list.
        new SCDonateLog { logs = [new() { cardType = 10, received = 3, maxCanReceive = 5, donaters = ["1", "2", "3"] }] }.OnData();
        Assert.Equal(["1.Ann", "2.2", "3.3"], Donors());
        new SCClanMember { members = [Member("1", "Ann"), Member("2", "Bob")] }.OnData();
        Assert.Equal(["1.Ann", "2.Bob", "3.3"], Donors());

        IEnumerable<string> Donors() => history.listWrapperDonate[0].donors.names.Take(3).Select(label => label.Text);
    }

    private static Quorvel.Game.Net.Player Member(string code, string name) => new() { code = code, name = name };
}
