/*
 * Lets computer pilots fight in the clan war without a timer of its own: CatchUp works out which
 * fights have fallen due since its last call and writes them to WarBook. PlansOf derives each
 * pilot's rounds and moments from Chance, and Fight turns a plan into damage. The time already
 * covered is kept in war_match.caught, in milliseconds since 1970.
 */
namespace Quorvel.Server;

/// <summary>The fights of computer pilots, in clans of their own and beside people. Each has its moment, and is fought once that has passed.</summary>
public sealed class ComputerWar : Feature
{
    private const double ChanceOfRune = 0.6;

    private WarBook Book => Server.Get<WarBook>();

    /// <summary>
    /// Takes the plans after caught and up to now, so that each falls into one window. This relies
    /// on Chance giving the same value for the same key and week.
    /// </summary>
    public void CatchUp(WarMatch match, DateTime? until = null)
    {
        var (now, before) = (Milliseconds(until ?? Server.Now), Store.Number("SELECT caught FROM war_match WHERE id = $0", match.Id) ?? 0);
        if (now <= before) return;

        Store.Run("UPDATE war_match SET caught = $1 WHERE id = $0", match.Id, now);
        var fights = new List<Plan>();
        foreach (var team in Book.TeamsOf(match.Id))
            foreach (var pilot in Book.RosterOf(match.Week, team.Clan).Select(seat => Server.Get<ComputerPilots>().Find(seat.Player)).OfType<ComputerPilot>())
                fights.AddRange(PlansOf(match, team, pilot).Where(plan => plan.Time > before && plan.Time <= now));
        // Each fight is capped by what earlier ones left of the boss, so the order decides who
        // gets the rest.
        foreach (var fight in fights.OrderBy(fight => fight.Time).ThenBy(fight => fight.Pilot.Id)) Fight(match, fight);
    }

    /// <summary>What they have fought on a date that was wrong they fight when its time comes.</summary>
    internal void TakeBack(long week, long now)
    {
        foreach (var pilot in Store.All("SELECT DISTINCT player FROM war_fight WHERE week >= $0 AND opened > $1", row => row.GetInt64(0), week, now)
            .Where(ComputerPilots.IsOne))
            Store.Run("DELETE FROM war_fight WHERE player = $0 AND week >= $1 AND opened > $2", pilot, week, now);
    }

    private IEnumerable<Plan> PlansOf(WarMatch match, WarTeam team, ComputerPilot pilot)
    {
        var rules = Book.Rules;
        for (var round = 4; round <= WarTime.Rounds; round++)
        {
            if (pilot.Chance($"war round {round}", match.Week) >= Between(rules.diligence, pilot.Skill)) continue;
            var start = Period.Weekly.StartOf(match.Week).AddDays(WarTime.DayOf(round) + pilot.Chance($"war hour {round}", match.Week));
            yield return new(team, pilot, round, Milliseconds(start));
        }
    }

    private void Fight(WarMatch match, Plan plan)
    {
        var (rules, boss) = (Book.Rules, WarTime.BossOf(plan.Round));
        var left = match.Pools[boss] - Book.DamageTo(match.Week, plan.Team.Clan, boss);
        if (left <= 0) return;

        var form = Between(rules.form, plan.Pilot.Chance($"war form {plan.Round}", match.Week));
        var level = Server.Get<Clans>().LevelOf(plan.Pilot.Id);
        // With a pool of 1,000,000 and 50 on the roster, a fight is worth 10,000 before form is
        // applied.
        var share = rules.pool > 0
            ? (double)rules.pool / Book.RosterOf(match.Week, plan.Team.Clan).Count / 2 : rules.DamageOf(level) * rules.secondsOfHits * plan.Team.Scale;
        // A chance of 0.3 becomes 0.5, which picks index 2 of 4 runes; from 0.6 on there is no
        // rune.
        var rune = plan.Pilot.Chance($"war rune {plan.Round}", match.Week) / ChanceOfRune;
        // Opened, started and closed at the same moment, so OpenFightOf does not find it.
        Book.Open(new(0, match.Week, plan.Team.Clan, plan.Pilot.Id, plan.Round, rune < 1 ? rules.runes[(int)(rune * rules.runes.Length)].name! : "", "",
            plan.Time, plan.Time,
            Math.Min(left, (long)(share * form)), plan.Time, plan.Time));
    }

    private static double Between(double[] pair, double share) => Maths.Lerp(pair[0], pair[^1], share);

    private static long Milliseconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    private sealed record Plan(WarTeam Team, ComputerPilot Pilot, int Round, long Time);
}
