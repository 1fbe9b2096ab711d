using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanScreenTests : GameTest
{
    [Fact]
    public void A_double_tap_chooses_a_reader_of_team_mail_and_sends_it_once()
    {
        CachePvp.clanInfo = new() { members = [new() { code = "1", name = "Ann" }, new() { code = "2", name = "Bob" }], totalMember = 3 };
        var mail = Open<PopupTeamMail>();
        (mail.part1.Active, mail.part2.Active) = (false, true);
        Messages.Send(nameof(EventName.Clan.LoadedMyClan), CachePvp.clanInfo, mail.Object);
        World.Run(0.5);
        TapTwice(mail.listTeamMail.GetItemByDataIndex(1)!.Object.Need<Button>());
        Assert.Equal(["2"], mail.listTeamMail.Ticked);
        TapTwice(mail.sSelectAll.Object.Parent!.Need<Button>());
        Assert.Equal(["1", "2"], mail.listTeamMail.Ticked);

        var sent = 0;
        mail.btnSend.Clicked.Add(() => sent++);
        TapTwice(mail.btnSend);
        Assert.Equal(1, sent);
    }

    [Fact]
    public void A_double_tap_on_a_glory_chest_leaves_its_contents_open()
    {
        var week = Open<PopupGloryChest>();
        week.OnTournamentInfo(new Message { Name = "", Data = new SCTournamentInfo { remainTime = 100, clanInfo = new() } });
        var chest = week.listSpriteButtonBox[1].Object.Need<Button>();
        TapTwice(chest);
        Assert.Equal((true, 1), (week.claim.Active, week.showInfoReward));
        TapTwice(chest);
        Assert.False(week.claim.Active);
    }

    [Fact]
    public void Throwaway()
    {
        var missing = GameContext.AIR_CRAFT_TIER_1.Select(t => (ElementSelectCardType.Type.Aircraft, (int)t))
            .Concat(GameContext.DRONES_TIER_1.Select(t => (ElementSelectCardType.Type.Wingman, (int)t))).Concat(GameContext.WINGS_TIER_1.Select(t => (ElementSelectCardType.Type.Wing, (int)t)))
            .Select(one =>
            {
                var tile = Templates.Spawn("CardTypeTile", PopupRoom.Open().Object).Need<ElementSelectCardType>();
                tile.CreateItem(one.Item1, one.Item2);
                return (one, tile.Card, AidCard.Of((int)tile.Card));
            }).Where(x => x.Item3 == null || x.Item3.Number != x.one.Item2).Select(x => $"{x}");
        Assert.Equal("", string.Join("\n", missing));
    }

    public override void Dispose()
    {
        base.Dispose();
        CachePvp.clanInfo = null;
    }

    private static T Open<T>() where T : Behaviour
    {
        var screen = Templates.Spawn(typeof(T).Name, PopupRoom.Open().Object).Need<T>();
        screen.Object.Active = true;
        World.Run(0.1);
        return screen;
    }

    private static void TapTwice(Widget widget)
    {
        World.Run(1);
        for (var tap = 0; tap < 2; tap++) Tap(widget);
    }
}
