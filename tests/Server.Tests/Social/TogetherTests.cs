using System.Text;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What players see of each other: views, mail, boards, and the computer pilots between them.</summary>
public sealed class TogetherTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Fact]
    public async Task Others_see_the_hangar_but_no_purse_and_no_ids()
    {
        var ann = await _meeting.Join("Ann");
        await ann.Ask(Events.FACEBOOK_CONNECT, new { facebookId = "0123456789abcdef0123456789abcdef" });
        await ann.Ask(Events.UPDATE_PLAYER, new
        {
            sequence = 2,
            player = new { name = "[cpu] [CPU]Ann", isComputer = true, gold = 777001, diamond = 777002, energy = 777003, medal = 777004,
                avatar = "https://pictures/777005", vip = 40 },
            clientData = new { profile = new { selectedShip = 3, facebookIdVip = "777006", spinTickets = 777007 },
                pilotClientData = new { listPilot = new[] { new { id = 6 } } } },
        });
        var view = (await _meeting.Get(server => server.Get<PublicView>().WithHangar(ann.Player)))!;
        Assert.Equal(("Ann", 40, 3, 6, false, false),
            (view.name, view.vip, view.profile!.selectedShip, view.Pilot!.listPilot[0].id, view.offline, view.isComputer));
        Assert.DoesNotMatch("77700|profile-|device", Encoding.UTF8.GetString(Wire.Write(view)));

        await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 3, clientData = new { profile = "nonsense" } });
        await ann.Leave();
        view = (await _meeting.Get(server => server.Get<PublicView>().WithHangar(ann.Player)))!;
        Assert.Equal((true, 1772625600000, 0), (view.offline, view.lastDisconnectedDate, view.profile!.selectedShip));
        foreach (var typed in (string?[])[null, "", "-1", "12x", "99999", "99999999999999999999"])
            Assert.Null(await _meeting.Get(server => server.Get<PublicView>().Of(typed)));
    }

    [Fact]
    public async Task A_mail_waits_for_its_player_and_pays_once()
    {
        var (ann, bob) = (await _meeting.Join("Ann"), await _meeting.Join("Bob"));
        await ann.Leave();
        var prize = new QuorvelMail { message = "First!", items = [new KeyValueItem(QuorvelMail.ITEM_GEM, 50)] };
        await _meeting.Server.Do(() =>
        {
            _meeting.Server.Get<MailBox>().Send(ann.Player, prize);
            for (var i = 0; i < 120; i++) _meeting.Server.Get<MailBox>().Send(ann.Player, new QuorvelMail { message = $"News {i}" });
        });
        Assert.Equal(1, (await bob.Ask(Events.QUORVEL_CLAIM_MAIL, new { prize.id })).GetProperty("status").GetInt32());

        await _meeting.Restart();
        ann = await _meeting.Join("Ann");
        Assert.Equal(101, (await ann.Hear(Events.NUM_MAIL)).GetProperty("numMail").GetInt32());
        var mails = (await ann.Ask(Events.QUORVEL_MAIL, new { })).GetProperty("listMailbox");
        var oldest = mails[100];
        Assert.Equal("News 119", mails[0].GetProperty("message").GetString());
        Assert.Equal((prize.id, 3, 50),
            (oldest.GetProperty("id").GetString(), oldest.GetProperty("action").GetInt32(), oldest.GetProperty("items")[0].GetProperty("v").GetInt32()));
        Assert.Equal(0, (await ann.Ask(Events.QUORVEL_MAIL, new { })).GetProperty("listMailbox").GetArrayLength());
        foreach (var status in (int[])[0, 1])
            Assert.Equal(status, (await ann.Ask(Events.QUORVEL_CLAIM_MAIL, new { prize.id })).GetProperty("status").GetInt32());
    }

    [Fact]
    public Task A_board_ranks_by_score_then_by_who_was_first() => _meeting.Server.Do(() =>
    {
        var (scores, board) = (_meeting.Server.Get<Scores>(), new Board("race", 7));
        scores.Set(board, 100003, 50);
        scores.Add(board, 100001, 20);
        scores.Add(board, 100001, 30);
        scores.Raise(board, 100002, 80);
        scores.Raise(board, 100002, 10);
        scores.Set(board, 100003, 50);
        scores.Set(board with { Run = 8 }, 100004, 999);
        Assert.Equal([new(1, 100002, 80), new(2, 100003, 50), new Standing(3, 100001, 50)], scores.Top(board, 10));
        Assert.Equal((new Standing(3, 100001, 50), null), (scores.StandingOf(board, 100001), scores.StandingOf(board, 100004)));
    });

    [Fact]
    public async Task Computer_pilots_play_through_a_run_and_give_way_to_people()
    {
        var board = new Board("week", 1, new Rivals(Seats: 10, Best: 1000, _meeting.Now, _meeting.Now.AddDays(7)));
        Task<List<Standing>> Top() => _meeting.Get(server => server.Get<Scores>().Top(board, 50));
        Assert.Empty(await Top());
        await _meeting.Pass(TimeSpan.FromDays(3));
        var early = await Top();
        await _meeting.Pass(TimeSpan.FromDays(4));
        var final = await Top();
        Assert.Equal(10, early.Count);
        Assert.InRange(early[0].Score, 1, 500);
        Assert.All(early, row => Assert.InRange(final.Single(later => later.Player == row.Player).Score, row.Score + 1, 1000));
        await _meeting.Restart(off: TimeSpan.FromDays(30));
        Assert.Equal(final, await Top());

        await _meeting.Server.Do(() => _meeting.Server.Get<Scores>().Set(board, 100001, final[4].Score));
        var mixed = await Top();
        Assert.Equal(10, mixed.Count);
        Assert.Equal(mixed.Single(row => !ComputerPilots.IsOne(row.Player)), await _meeting.Get(server => server.Get<Scores>().StandingOf(board, 100001)));
    }

    [Fact]
    public async Task Computer_pilots_come_near_their_best_flight_early()
    {
        var rivals = new Rivals(Seats: 10, Best: 90, _meeting.Now, _meeting.Now.AddDays(14), IsOneFlight: true);
        Task<List<Standing>> Top() => _meeting.Get(server => server.Get<Scores>().Top(new Board("flights", 1, rivals), 10));
        await _meeting.Pass(TimeSpan.FromDays(2));
        var early = await Top();
        await _meeting.Pass(TimeSpan.FromDays(12));
        var final = await Top();
        Assert.InRange(early[0].Score, final[0].Score / 2, final[0].Score - 1);
        Assert.All(early, row => Assert.True(final.Single(later => later.Player == row.Player).Score >= row.Score));
    }

    [Fact]
    public Task Every_computer_pilot_says_what_it_is_and_has_squads_that_it_owns() => _meeting.Server.Do(() =>
    {
        var pilots = _meeting.Server.Get<ComputerPilots>();
        var views = pilots.All.Select(pilot => _meeting.Server.Get<PublicView>().WithHangar(pilot.Id)!).ToList();
        Assert.Equal(240, views.DistinctBy(view => view.name).Count());
        foreach (var view in views)
        {
            Assert.True(view.isComputer && view.name!.StartsWith("[CPU] ", StringComparison.Ordinal)
                && CachePvp.dictionaryRank.ContainsKey(view.playerLevel!.code));
            Assert.Equal(PvpUtil.LevelValueDecodeData(view.levelValueData!), PvpUtil.LevelValueDecode(view.levelValue));
            Assert.Equal(6, view.profile!.squads.SelectMany(squad => new[] { squad.LeftDroneType, squad.RightDroneType }).Distinct().Count());
            Assert.All(view.profile.squads,
                squad => Assert.True(view.profile.listLevelPlane![squad.AircraftType - 1] > 0 && view.profile.listWing![squad.WingType - 1] == 1));
        }
        Assert.All(pilots.Near(1500, "a duel", 3), pilot => Assert.InRange(pilot.Rating(_meeting.Now), 1420, 1580));
        Assert.Equal(240, Enumerable.Range(0, 12).SelectMany(crew => pilots.Crew(crew, 12)).Distinct().Count());
    });
}
