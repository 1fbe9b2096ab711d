using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Quorvel.Game.Modes;

namespace Quorvel.Server.Tests;

/// <summary>The relay has one thread and the loopback keeps the order: what a later datagram has overtaken was never sent.</summary>
public sealed class TeamMatchTests : MatchTest
{
    private readonly List<Socket> _sockets = [];

    public override void Dispose()
    {
        _sockets.ForEach(socket => socket.Dispose());
        base.Dispose();
    }

    [Fact]
    public void A_datagram_has_its_highest_bytes_first_and_only_its_exact_size_is_read()
    {
        var bytes = RelayDatagram.Position(123456, 1.5f, -2).Write(new byte[24]).ToArray();
        Assert.Equal("000000010001e2403fc00000c0000000", Convert.ToHexStringLower(bytes));
        Assert.Equal(RelayDatagram.Position(123456, 1.5f, -2), RelayDatagram.Read(bytes));
        Assert.All(new byte[][] { [], bytes[..15], [.. bytes, 0], [0, 0, 0, 8, .. bytes[4..]] }, wrong => Assert.Null(RelayDatagram.Read(wrong)));
    }

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 20)]
    public async Task Two_friends_wait_for_others_only_while_somebody_else_is_online(bool hasOther, int seconds)
    {
        TestLine[] friends = [await Join("Ann"), await Join("Bob")];
        if (hasOther) await Join("Cay");
        foreach (var line in friends) await Say(line, Events.COOP_PVP_MATCHING, new { goldBet = 300, power = 100, tier = 1 });
        await Pass(seconds - 1);
        Assert.False(HasRoom());
        await Pass(1);
        Assert.True(HasRoom());

        bool HasRoom() => Heard<SCCoopPvPRoomInfo>(friends[0]).Exists(news => news.data!.state == CoopPvPRoomData.WAIT_FOR_READY);
    }

    [Fact]
    public async Task Who_accepts_a_friends_invitation_is_in_a_match_with_him_soon_after()
    {
        TestLine[] friends = [await Join("Ann"), await Join("Bob")];
        await Befriend(friends[0], friends[1]);
        await Say(friends[0], Events.COOP_PVP_INVITE, new { code = $"{friends[1].Player}", goldBet = 500 });
        await Say(friends[1], Events.COOP_PVP_CONFIRM, new { confirm = MatchRequest.ACCEPT, code = $"{friends[0].Player}" });
        Assert.Equal(SCMessage.SUCCESS, (await Hear<SCCoopPvPConfirm>(friends[1])).status);
        await Pass(20);
        Assert.All(friends, line => Assert.Contains(Heard<SCCoopPvPRoomInfo>(line), news => news.data!.state == CoopPvPRoomData.WAIT_FOR_READY));
    }

    [Fact]
    public async Task A_position_reaches_the_teammate_only_and_the_count_of_squads_all_three()
    {
        var seats = await Match();
        var (move, squads) = (RelayDatagram.Position(seats[0].Code, 1.5f, -2), new RelayDatagram(CachePvp.PLAYER_SQUAD_ALIVE, seats[0].Code, 2));
        seats[0].Send(move, new(CachePvp.SCORE, seats[0].Code, 9999, 0), squads);

        Assert.Equal([move, squads], seats[1].Until(squads));
        Assert.All(seats[2..], rival => Assert.Equal([squads], rival.Until(squads)));
    }

    [Fact]
    public async Task A_kill_counts_once_a_team_however_often_it_is_reported_and_the_sums_are_the_result()
    {
        var seats = await Match();
        foreach (var seat in new[] { seats[0], seats[0], seats[1] }) seat.Send(Kill(seat, 7, 300));
        // The last is more than anybody can have by now.
        seats[2].Send(Kill(seats[2], 7, 100), Kill(seats[2], 8, -50), Kill(seats[2], 9, 1), Kill(seats[2], 10, 1_000_000));
        seats[3].Until(new(CachePvp.SCORE, 0, 300, 101));
        Assert.Equal(7, (await Hear<SCCoopPvPEnemyDie>(seats[1].Line)).id);

        await Pass(120);
        var teams = Heard<SCCoopPvPRoomInfo>(seats[3].Line).Single().data!.teams;
        Assert.Equal([(1, 300, 30), (-1, 101, 10)], teams.Select(team => (team.result, team.score, team.members[1].seasonScoreRewards)));
        Assert.Equal(30, (await RecordOf(seats[1].Line)).pvP2vs2SeasonData!.score);
    }

    [Fact]
    public async Task A_kill_that_nothing_led_up_to_counts_only_up_to_half_a_minute_s_worth()
    {
        var seats = await Match();
        for (var second = 0; second < 100; second++) await Pass(1);
        seats[0].Send(Kill(seats[0], 1, 40_000), Kill(seats[0], 2, 10_000), Kill(seats[0], 3, 10_000));
        seats[2].Until(new(CachePvp.SCORE, 0, 10_000, 0));
        await Pass(20);
        Assert.Equal(10_000, Heard<SCCoopPvPRoomInfo>(seats[2].Line).Single().data!.teams[0].score);
    }

    [Fact]
    public async Task A_pair_scores_while_one_of_them_flies_and_until_their_last_shots_have_hit()
    {
        var seats = await Match();
        await Pass(30);
        await Say(seats[0].Line, Events.COOP_PVP_DIED);
        await Pass(10);
        seats[0].Send(Kill(seats[0], 1, 300));
        seats[2].Until(new(CachePvp.SCORE, 0, 300, 0));
        await Say(seats[1].Line, Events.COOP_PVP_DIED);
        await Pass(1);
        seats[1].Send(Kill(seats[1], 2, 30));
        seats[2].Until(new(CachePvp.SCORE, 0, 330, 0));
        await Pass(1);
        seats[0].Send(Kill(seats[0], 3, 100), Kill(seats[0], 4, 100));
        seats[1].Send(Kill(seats[1], 5, 100));
        seats[2].Send(Kill(seats[2], 1, 200));
        seats[2].Until(new(CachePvp.SCORE, 0, 330, 200));
    }

    [Fact]
    public async Task A_stranger_with_a_member_s_code_changes_nothing_and_hears_nothing()
    {
        Seat? stranger = null;
        var seats =
            await Match(beforePins: first => (stranger = first with { Socket = Open() }).Send(RelayDatagram.Pin(first.Code, first.Token + 1),
                Kill(first, 1, 50)));
        stranger!.Send(RelayDatagram.Pin(stranger.Code, stranger.Token), Kill(stranger, 2, 50));
        var kill = Kill(seats[0], 3, 5);
        seats[0].Send(kill);

        Assert.Equal([kill], seats[1].Until(kill));
        seats[0].Until(new(CachePvp.SCORE, 0, 5, 0));
        Assert.Equal(0, stranger.Socket.Available);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_team_plays_on_without_one_and_has_lost_without_both(bool beginsWithBrokenLine)
    {
        var seats = await Match();
        seats[0].Send(Kill(seats[0], 1, 300));
        seats[2].Until(new(CachePvp.SCORE, 0, 300, 0));
        await Go(seats[0], beginsWithBrokenLine);
        Assert.Equal("Ann", (await Hear<SCCoopPvPOut>(seats[1].Line)).player!.name);
        Assert.Empty(Heard<SCCoopPvPRoomInfo>(seats[2].Line));

        await Go(seats[1], !beginsWithBrokenLine);
        Assert.Equal([-1, 1], (await Hear<SCCoopPvPRoomInfo>(seats[2].Line)).data!.teams.Select(team => team.result));

        static Task Go(Seat seat, bool breaks) => breaks ? seat.Line.Leave() : Say(seat.Line, Events.COOP_PVP_OUT);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0, 1)]
    [InlineData(true, 2)]
    public async Task A_broken_line_costs_nobody_the_victory_of_their_pair_nor_the_next_match(bool searchesAgain, int best, params int[] owed)
    {
        var seats = await Match();
        seats[best].Send(Kill(seats[best], 1, 300));
        seats[2 - best].Until(best == 0 ? new(CachePvp.SCORE, 0, 300, 0) : new(CachePvp.SCORE, 0, 0, 300));
        await seats[0].Line.Leave();
        var back = await Meeting.Join("Ann");
        Assert.Empty(Heard<SCMatchOwed>(back));
        if (searchesAgain)
        {
            await Say(back, Events.COOP_PVP_MATCHING, new { goldBet = 300 });
            Assert.Equal(SCMessage.SUCCESS, (await Hear<SCCoopPvPMatching>(back)).status);
            await Pass(120);
            var heard = back.TakeHeard();
            Assert.Equal(owed, heard.Where(news => news.Event == Events.MATCH_OWED).Select(news => news.Body.GetProperty("result").GetInt32()));
            Assert.DoesNotContain(heard,
                news => news.Event == Events.COOP_PVP_ROOM_INFO && news.Body.GetProperty("data").GetProperty("state").GetInt32() == CoopPvPRoomData.END);
            return;
        }

        await Pass(120);
        var team = Heard<SCCoopPvPRoomInfo>(back).Single().data!.teams[0];
        Assert.Equal((1, 30, 30), (team.result, team.members[0].seasonScoreRewards, team.members[1].seasonScoreRewards));
    }

    [Fact]
    public async Task A_host_that_ends_in_the_midst_of_it_owes_both_bets_to_whom_a_broken_line_has_led_from_one_match_into_the_next()
    {
        var seats = await Match();
        await seats[0].Line.Leave();
        var ann = await Meeting.Join("Ann");
        await Say(ann, Events.COOP_PVP_MATCHING, new { goldBet = 300, power = 100, tier = 1 });
        await Pass(20);
        await Say(ann, Events.COOP_PVP_READY);
        Assert.Equal(CoopPvPRoomData.START, Heard<SCCoopPvPRoomInfo>(ann).Last().data!.state);
        await Meeting.Restart();
        Assert.Equal([0, 0], Heard<SCMatchOwed>(await Meeting.Join("Ann")).Select(owed => owed.result));
    }

    [Fact]
    public async Task Who_closes_the_game_that_carries_the_server_has_left_the_match()
    {
        await Meeting.Restart(asBuiltIn: true);
        var ann = await Join("Ann");
        await Say(ann, Events.COOP_PVP_MATCHING, new { goldBet = 300, power = 100, tier = 1 });
        await Pass(3);
        await Say(ann, Events.COOP_PVP_READY);
        Assert.Equal(CoopPvPRoomData.START, Heard<SCCoopPvPRoomInfo>(ann).Last().data!.state);
        await ann.Leave();
        await Meeting.Restart(asBuiltIn: true);
        Assert.Empty(Heard<SCMatchOwed>(await Meeting.Join("Ann")));
    }

    [Fact]
    public async Task A_pair_that_both_want_a_rematch_searches_as_a_team_and_a_refusal_is_passed_on()
    {
        var lines = (await Match()).Select(seat => seat.Line).ToArray();
        await Pass(120);
        await Say(lines[2], Events.COOP_PVP_REMATCH, new { type = CSCoopPvPRematch.TYPE_NOT_REMATCH });
        Assert.Equal(CSCoopPvPRematch.TYPE_NOT_REMATCH, Heard<SCCoopPvPRematch>(lines[3]).Single().type);

        await Say(lines[2], Events.COOP_PVP_MATCHING, new { goldBet = 300 });
        foreach (var type in new[] { CSCoopPvPRematch.TYPE_REMATCH, CSCoopPvPRematch.TYPE_NOT_REMATCH })
            foreach (var line in lines[..2]) await Say(line, Events.COOP_PVP_REMATCH, new { type });
        await Say(lines[3], Events.COOP_PVP_MATCHING, new { goldBet = 300 });
        var room = Heard<SCCoopPvPRoomInfo>(lines[0]).Last().data!;
        Assert.Equal(CoopPvPRoomData.WAIT_FOR_READY, room.state);
        Assert.Equal(["Ann", "Bob"], room.teams[0].members.Select(member => member.player!.name));
    }

    private static RelayDatagram Kill(Seat seat, int enemy, int score) => new(CachePvp.ENEMY_DIE, seat.Code, enemy, score);

    private Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveTimeout = 60_000 };
        _sockets.Add(socket);
        return socket;
    }

    private async Task<Seat[]> Match(Action<Seat>? beforePins = null)
    {
        TestLine[] lines = [await Join("Ann"), await Join("Bob"), await Join("Cat"), await Join("Dan")];
        foreach (var line in lines) await Say(line, Events.COOP_PVP_MATCHING, new { goldBet = 300, power = 100, tier = 1 });
        var seats = Array.ConvertAll(lines, line =>
        {
            var told = Heard<SCCoopPvPRoomInfo>(line).Last();
            return new Seat(line, Open(), told.relayPort, ulong.Parse(told.relayToken!, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        });
        beforePins?.Invoke(seats[0]);
        foreach (var seat in seats) seat.Send(RelayDatagram.Pin(seat.Code, seat.Token));
        foreach (var line in lines) await Say(line, Events.COOP_PVP_READY);
        Assert.All(lines, line => Assert.Equal(CoopPvPRoomData.START, Heard<SCCoopPvPRoomInfo>(line).Single().data!.state));
        return seats;
    }

    private sealed record Seat(TestLine Line, Socket Socket, int Port, ulong Token)
    {
        public int Code => (int)Line.Player;

        public void Send(params RelayDatagram[] datagrams)
        {
            foreach (var datagram in datagrams) Socket.SendTo(datagram.Write(new byte[RelayDatagram.LongestSize]), new IPEndPoint(IPAddress.Loopback, Port));
        }

        /// <summary>All but scores of nothing, up to that one.</summary>
        public List<RelayDatagram> Until(RelayDatagram last)
        {
            var (heard, buffer) = (new List<RelayDatagram>(), new byte[64]);
            for (var count = 0; !heard.Contains(last); count++)
            {
                Assert.True(count < 100, $"{last} does not come, but {string.Join(", ", heard.Distinct())}");
                var datagram = RelayDatagram.Read(buffer.AsSpan(0, Socket.Receive(buffer)))!.Value;
                if (datagram != new RelayDatagram(CachePvp.SCORE, 0)) heard.Add(datagram);
            }
            return heard;
        }
    }
}
