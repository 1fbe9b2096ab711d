/*
 * Keeps pairs together after a team match for a limited time, until both want another or one goes.
 * `Expect` opens the wait with the seats of a finished team, and each ask adds a name to the
 * pair's `Willing` set. Once that set is as large as the team, the pair leaves `_pairs` and goes
 * to the matchmaker under new entrants. A refusal, a closed line, a new flight or the clock ends
 * the wait through `Part`.
 */
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>After a match of two against two a pair may stay together: when both have asked, they search as one. A computer pilot always wants to.</summary>
public sealed class Rematches : Feature
{
    private readonly List<Pair> _pairs = [];

    private Arena Arena => Server.Get<Arena>();

    public override IEnumerable<Handler> Handlers() => [new LineReply<MatchAsked>(Events.COOP_PVP_REMATCH, (line, asked) =>
    {
        if (asked.type == CSCoopPvPRematch.TYPE_REMATCH) Ask(line);
        else Part(line.PlayerId);
    })];

    public override void OnClosed(Session session, long player)
    {
        // Only the line that holds the seat counts: closing an older one leaves the pair waiting.
        if (PairOf(player)?.Seats.Any(seat => seat.Line == session) == true) Part(player);
    }

    public override void OnTick()
    {
        // `FindAll` gives a list of its own, so `Part` can remove from `_pairs` inside the loop.
        foreach (var late in _pairs.FindAll(pair => Server.Now >= pair.Ends)) Part(late.Seats[0].Id);
    }

    internal void Expect(Entrant[] team)
    {
        if (team.Any(seat => seat.IsOut) || team.All(seat => seat.IsComputer)) return;
        // People are sorted first, so `Seats[0]` is a person. Computer pilots are willing from the
        // start: beside one, a single ask makes two of two.
        _pairs.Add(new Pair([.. team.OrderBy(seat => seat.IsComputer)], Server.Now.AddSeconds(Arena.Settings.rematchSeconds),
            [.. team.Where(seat => seat.IsComputer).Select(seat => seat.Id)]));
    }

    internal void TakeScene(long player, int scene)
    {
        if (scene == CSSceneLoaded.SCENE_GAMEPLAY) Part(player);
    }

    private Pair? PairOf(long player) => _pairs.Find(pair => pair.Seats.Any(seat => seat.Id == player));

    private void Ask(Session line)
    {
        var (me, pair) = (line.PlayerId, PairOf(line.PlayerId));
        // Each ask checks all people of the pair again. A refusal goes to the asker alone and
        // leaves the pair waiting.
        var refusal = pair == null || pair.Seats.All(seat => seat.Line != line) ? ScriptTerms.server_partner_left
            : pair.Seats.Where(seat => !seat.IsComputer).Select(seat => Arena.Refusal(seat.Id, MatchKind.Teams, seat.Bet)).FirstOrDefault(why => why != null);
        if (refusal != null)
        {
            Server.Tell(line, new SCCoopPvPRematch { status = SCMessage.ERROR, message = refusal, code = $"{me}" });
            return;
        }
        pair!.Willing.Add(me);
        foreach (var seat in pair.Seats) Arena.Tell(seat, new SCCoopPvPRematch { code = $"{me}", type = CSCoopPvPRematch.TYPE_REMATCH });
        if (pair.Willing.Count < pair.Seats.Length) return;

        // With the pair gone, the refusal that each game sends as it leaves its result finds nothing to end.
        _pairs.Remove(pair);
        foreach (var seat in pair.Seats) Arena.Tell(seat, new SCCoopPvPMatching());
        Server.Get<Matchmaker>().Add([.. pair.Seats.Select(Again)]);
    }

    private Entrant Again(Entrant seat)
    {
        // Without a proposal the room draws other waves than last time.
        seat.Proposal.waveCacheData = null;
        return seat.Line is { } line ? Arena.Enter(line, seat.Kind, seat.Bet, seat.Proposal) : Arena.StandIn(seat.Id, seat.Kind, seat.Bet);
    }

    private void Part(long player)
    {
        // A second parting finds no pair and tells nobody.
        if (PairOf(player) is not { } pair) return;
        _pairs.Remove(pair);
        Arena.Tell(pair.Seats.First(seat => seat.Id != player), new SCCoopPvPRematch { code = $"{player}", type = CSCoopPvPRematch.TYPE_NOT_REMATCH });
    }

    private sealed record Pair(Entrant[] Seats, DateTime Ends, HashSet<long> Willing);
}
