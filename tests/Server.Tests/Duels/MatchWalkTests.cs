/*
 * Walks five befriended players through hundreds of seeded random steps and checks the gold booked
 * for each room. In a step one pilot acts, messages are handled, up to four seconds pass, and
 * messages are handled again. Act chooses by whether the pilot has a room, and Hear answers the
 * server, moves pilots in and out of rooms and passes bets and results to Pilot. The sums over all
 * pilots are judged at the end.
 */
using System.Text.Json;
using Quorvel.Game.Modes;

namespace Quorvel.Server.Tests;

/// <summary>Friends who search, invite, fly, leave and lose their lines in any order.</summary>
public sealed class MatchWalkTests : MatchTest
{
    private const int Steps = 800, Home = 0;

    private readonly List<Pilot> _pilots = [];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task No_match_pays_more_than_its_bets_and_in_the_end_nobody_is_kept_in_one(int seed)
    {
        // The setting is written during the restart, before anyone joins. Its 1000000 seconds far
        // exceed the 3200 the walk can pass at most.
        await Meeting.Restart(meanwhile: () => File.WriteAllText(Path.Combine(Meeting.Folder, "duels.json"), """{ "standInHostedSeconds": 1000000 }"""));
        var random = new Random(seed);
        foreach (var name in (string[])["Ann", "Bob", "Cay", "Dan", "Eve"])
        {
            var pilot = new Pilot(name, await Join(name, 100_000));
            foreach (var other in _pilots) await Befriend(pilot.Line, other.Line);
            _pilots.Add(pilot);
        }
        for (var step = 0; step < Steps; step++)
        {
            // Both picks are independent, so a player may name himself as the friend. Adding or
            // reordering random calls changes the whole walk of a seed.
            await Act(random, _pilots[random.Next(_pilots.Count)], $"{_pilots[random.Next(_pilots.Count)].Line.Player}");
            await Listen(random);
            await Pass(random.Next(5));
            await Listen(random);
        }

        var rooms = _pilots.SelectMany(pilot => pilot.Gains).GroupBy(room => room.Key, room => room.Value).ToList();
        // At least ten rooms must have been booked, or the check on sums would prove little.
        Assert.InRange(rooms.Count, 10, Steps);
        // Two bets of 300 start a room at -600; a winner's 600 brings it to 0, and anything above
        // means gold from nowhere.
        Assert.All(rooms, room => Assert.InRange(room.Sum(), int.MinValue, 0));

        // All lay their games aside; who still searches may go on.
        for (var i = 0; i < 4; i++) await Pass(60);
        foreach (var pilot in _pilots) await Say(pilot.Line, pilot.IsTeam ? Events.COOP_PVP_STOP_MATCHING : Events.CANCEL_FIND_OPPONENT);
        Assert.All(_pilots, pilot => Assert.False(Meeting.Server.Get<Arena>().IsTaken(pilot.Line.Player)));
    }

    private async Task Act(Random random, Pilot me, string friend)
    {
        var asked = new { code = friend, goldBet = random.Next(2) == 0 ? 300 : 500, score = random.Next(5000), type = CSCoopPvPRematch.TYPE_REMATCH,
            sceneIndex = Home, power = 100, tier = 1 };
        // Repeated entries weigh the choice: in a room, scoring has three chances in six and
        // losing the line, the empty name, one.
        string[] actions = me.Room == null
            ? [Events.FIND_OPPONENT, Events.PVP_INVITE, Events.COOP_PVP_INVITE, Events.COOP_PVP_MATCHING, Events.COOP_PVP_MATCHING, Events.COOP_PVP_REMATCH,
                Events.CANCEL_FIND_OPPONENT, Events.COOP_PVP_STOP_MATCHING, ""]
            : [Events.SCORE, Events.SCORE, Events.SCORE, me.IsTeam ? Events.COOP_PVP_DIED : Events.PLAYER_DIED,
                me.IsTeam ? Events.COOP_PVP_OUT : Events.PLAYER_OUT, ""];
        var action = actions[random.Next(actions.Length)];
        if (action.Length > 0) await Say(me.Line, action, asked);
        else
        {
            await me.Line.Leave();
            // Joins through Meeting, since the inherited Join would set the gold anew. The pilot
            // keeps his bets and gains across lines.
            me.Line = await Meeting.Join(me.Name);
        }
        if (action is "" or Events.COOP_PVP_OUT or Events.PLAYER_OUT) await GoHome(me);
    }

    private static Task GoHome(Pilot me)
    {
        // Without a room, the next Act draws from the searches and invitations again.
        me.Room = null;
        return Say(me.Line, Events.SCENE_LOADED, new { sceneIndex = Home });
    }

    private async Task Listen(Random random)
    {
        foreach (var me in _pilots)
            foreach (var (name, body) in me.Line.TakeHeard())
                await Hear(random, me, name, body);
    }

    private static async Task Hear(Random random, Pilot me, string name, JsonElement body)
    {
        T Read<T>() => body.Deserialize<T>(Wire.Options)!;
        switch (name)
        {
            case Events.PVP_INVITE or Events.COOP_PVP_INVITE when Read<SCPvPInvite>() is { status: InviteNews.INVITED } invitation:
                // One in four answers is a denial, and one in four is never sent, so 9 of 16
                // invitations are accepted.
                var answer = new { invitation.player!.code, confirm = random.Next(4) == 0 ? MatchRequest.DENIED : MatchRequest.ACCEPT, power = 100, tier = 1 };
                if (random.Next(4) > 0) await Say(me.Line, name == Events.PVP_INVITE ? Events.PVP_INVITE_CONFIRM : Events.COOP_PVP_CONFIRM, answer);
                break;
            case Events.WAIT_FOR_READY: await Fly(Read<SCWaitForReady>().roomId, isTeam: false); break;
            case Events.START_GAME when Read<SCStartGame>() is var start:
                // Books the bet the server names at the start, which may differ from the one asked
                // for.
                me.Bet(start.roomId!, start.info!.playerResults.Find(one => one.code == me.Code)!.goldBet); break;
            case Events.END_GAME when Read<SCEndGame>() is var end:
                me.Settle(end.roomId!, end.infos.Find(one => one.code == me.Code)!.result);
                await GoHome(me);
                break;
            case Events.MATCH_OWED when Read<SCMatchOwed>() is var owed: me.Settle(owed.roomId!, owed.result); break;
            case Events.ROOM_DESTROY: await GoHome(me); break;
            case Events.COOP_PVP_ROOM_INFO when Read<SCCoopPvPRoomInfo>().data is { } room:
                if (room.state == CoopPvPRoomData.WAIT_FOR_READY) await Fly(room.id, isTeam: true);
                else if (room.state == CoopPvPRoomData.START) me.Bet(room.id!, room.MemberOf(me.Code)!.goldBet);
                else if (room.state == CoopPvPRoomData.END) me.Settle(room.id!, room.TeamOf(me.Code)!.result);
                // News of an earlier room must not send home a pilot who is already in another.
                if (room.state is CoopPvPRoomData.END or CoopPvPRoomData.DESTROY && me.Room == room.id) await GoHome(me);
                break;
        }

        // Some never get through the loading.
        async Task Fly(string? room, bool isTeam)
        {
            (me.Room, me.IsTeam) = (room, isTeam);
            await Say(me.Line, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_GAMEPLAY });
            if (random.Next(9) > 0) await Say(me.Line, isTeam ? Events.COOP_PVP_READY : Events.PLAYER_READY);
        }
    }

    /// <summary>A player who books bets and prizes as the game does: those of the last room and of an open one before it, once each.</summary>
    private sealed class Pilot(string name, TestLine line)
    {
        private readonly List<(string Room, int Gold)> _bets = [];

        public string Name => name;
        public TestLine Line { get; set; } = line;
        public string Code => $"{Line.Player}";
        public string? Room { get; set; }
        public bool IsTeam { get; set; }
        /// <summary>
        /// Net gold by room; entries stay after settling, so a repeated start is recognised.
        /// </summary>
        public Dictionary<string, int> Gains { get; } = [];

        public void Bet(string room, int gold)
        {
            if (!Gains.TryAdd(room, -gold)) return;
            _bets.Add((room, gold));
            // With a third open bet the oldest is dropped, and a later result for that room adds
            // nothing.
            if (_bets.Count > 2) _bets.RemoveAt(0);
        }

        public void Settle(string room, int result)
        {
            // The bet was already deducted, so for 500 a result of 1 adds 1000 and nets 500, 0
            // gives the 500 back, and -1 adds nothing. Removing the bet afterwards keeps a second
            // result from paying again.
            foreach (var bet in _bets.FindAll(bet => bet.Room == room)) Gains[room] += (result + 1) * bet.Gold;
            _bets.RemoveAll(bet => bet.Room == room);
        }
    }
}
