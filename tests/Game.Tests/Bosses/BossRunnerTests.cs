/*
 * Drives a boss whose actions come from a table of phases and checks how the rules choose the
 * phase, repeat or shuffle its list, and begin and end a set piece. Make builds the boss without
 * its entrance or own start, so the tests decide when it begins. Actions made by Entry and
 * WithOverride write their name and the second they ran into a shared list, and World.Run moves
 * the clock; "B5" thus means that B ran at second 5.
 */
using System.Collections;
using Quorvel.Game.Bosses;

namespace Quorvel.Game.Tests;

public class BossRunnerTests : GameTest
{
    private readonly List<string> _done = [];
    private readonly double _began = Time.Now;

    /// <summary>
    /// The phases begin at 70 and 40 percent of 1000, so 700 is exactly on a threshold. The first
    /// GetNumberPhase moves the boss to the low phase, and only the answer after healing is
    /// compared: 500 gives phase 1 when the boss may go back, and stays 2 when it may not.
    /// </summary>
    [Theory]
    [InlineData(false, true, true, 700, 700, 0)]
    [InlineData(true, true, true, 700, 700, 1)]
    [InlineData(false, true, true, 390, 800, 0)]
    [InlineData(false, false, true, 390, 800, 2)] // the first row is never tested
    [InlineData(false, false, true, 390, 500, 1)]
    [InlineData(false, true, false, 390, 500, 2)]
    public void Health_picks_the_phase(bool atThreshold, bool testsFirst, bool goesBack, int low, int healed, int phase)
    {
        var boss = Make(new() { EntersAtThreshold = atThreshold, TestsFirstPhase = testsFirst, GoesBack = goesBack }, new(), new() { hpPercent = 70 },
            new() { hpPercent = 40 });
        boss.currentHP = low;
        boss.GetNumberPhase();
        boss.currentHP = healed;
        Assert.Equal(phase, boss.GetNumberPhase());
    }

    [Fact]
    public void Who_has_healed_back_a_phase_meets_the_next_one_anew()
    {
        var boss = Make(new() { TestsFirstPhase = true, GoesBack = true }, new() { listActionInPhase = [Entry("A", 1)] },
            new() { hpPercent = 40, listActionInPhase = [Entry("B", 1)] });
        boss.currentHP = 390;
        boss.StartBossAction();
        boss.currentHP = 800;
        // One MoveNext runs the routine by hand to its first yield, which is enough to take the
        // boss back to the first phase; without that, the drop to 390 would be no change.
        Assert.True(boss.StartNormalAction().MoveNext());
        boss.currentHP = 390;
        Assert.True(boss.CheckChangePhase());
    }

    /// <summary>
    /// A waits 2 seconds and B waits 1, so C runs at 3, while B repeats at 5 and 8. The old loop
    /// would be due again at 11, just when the new pass reaches B, so the single "B11" shows that
    /// the second start ended it.
    /// </summary>
    [Fact]
    public void A_list_runs_once_and_its_looped_entries_go_on_until_the_next_start()
    {
        var boss = Make(new(), new PhaseData { listActionInPhase = [Entry("A", 2), Entry("B", 1, loop: 3), Entry("C", 0)] });
        boss.StartBossAction();
        World.Run(9);
        boss.StartBossAction();
        World.Run(2.5);
        Assert.Equal(["A0", "B2", "C3", "B5", "B8", "A9", "B11"], _done);
    }

    /// <summary>
    /// A pass lasts three seconds, so 35.5 seconds give 36 entries, or 12 passes. The first two
    /// keep the list's order; later ones start at a drawn entry and go round, so an order such as
    /// "ACB" must not appear. The seed makes the draw repeatable.
    /// </summary>
    [Fact]
    public void Random_passes_begin_in_order_and_always_go_round_whole()
    {
        Rng.Play.Seed(3);
        Make(new() { HonoursRandom = true },
            new PhaseData { isRandomAction = true, numberStartRandom = 2, listActionInPhase = [Entry("A", 1), Entry("B", 1), Entry("C", 1)] })
            .StartBossAction();
        World.Run(35.5);
        var passes = _done.Chunk(3).Select(pass => string.Concat(pass.Select(one => one[0]))).ToList();
        Assert.Equal(["ABC", "ABC"], passes[..2]);
        Assert.Equal(["ABC", "BCA", "CAB"], passes.Distinct().Order());
    }

    /// <summary>
    /// The set piece starts at 2 and its one action lasts 3 seconds. A limit of 10 ends it at 12
    /// and heals a quarter of maxHP, even above the full 1000; ending with the list gives 2 + 3 =
    /// 5. The boss is immune from the start, already during the two seconds of waiting.
    /// </summary>
    [Theory]
    [InlineData(10, false, "O2 N12", 1250)] // by time, and it heals
    [InlineData(0, true, "O2 N5", 1000)]
    [InlineData(0, false, "O2", 1000)]      // it waits for the boss's own call
    public void A_set_piece_ends_by_its_rules(int limit, bool withList, string done, int health)
    {
        var boss = Make(new() { SecondsBeforeOverride = 2, HonoursTimeLimit = true, OverrideEndsWithList = withList, IsImmuneInOverride = true },
            WithOverride(limit));
        boss.StartBossAction();
        Assert.False(boss.isTakeDamage);
        World.Run(20);
        Assert.Equal((done, health, done.Contains('N')), (string.Join(' ', _done), (int)boss.currentHP, boss.isTakeDamage));
    }

    /// <summary>
    /// The starts fall at 0, 3, 6 and 11. What counts is the time since the latest start: at 6 it
    /// is only 3 seconds, at 11 it is 5, so only the last one begins the set piece.
    /// </summary>
    [Fact]
    public void In_the_boss_assault_no_set_piece_begins_until_four_seconds_after_a_start()
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        var boss = Make(new(), WithOverride(0));
        foreach (var seconds in (int[])[3, 3, 5, 1])
        {
            boss.StartBossAction();
            World.Run(seconds);
        }
        Assert.Equal(["N0", "N3", "N6", "O11"], _done);
    }

    /// <summary>
    /// The action names another entry of the list by its actionName. "fan" is found and "rnig" is
    /// not, so exactly one mistake is reported.
    /// </summary>
    [Fact]
    public void A_misspelt_action_name_is_a_mistake_of_the_content()
    {
        var boss = Templates.Read("Misspelt", """
            <Object><KitBoss><phaseData><PhaseData><listActionInPhase>
              <ActionInPhase actionName="fan" action="ShootGunInAction(fan)"/><ActionInPhase actionName="ring" action="ShootGunInAction(rnig)"/>
            </listActionInPhase></PhaseData></phaseData></KitBoss></Object>
            """).Need<IChecksSettings>();
        Assert.Contains("rnig", Assert.Single(boss.Mistakes()), StringComparison.Ordinal);
    }

    private static TableBoss Make(RunnerRules rules, params PhaseData[] phases)
    {
        var boss =
            (TableBoss)new SceneObject("boss").Add(new TableBoss
            {
                Given = rules, phaseData = [.. phases], maxHP = 1000, currentHP = 1000, Enters = false, StartsByItself = false
            });
        boss.Restart();
        return boss;
    }

    private PhaseData WithOverride(int limit) =>
        new()
        {
            listActionInPhase = [Entry("N", 1)],
            listactionOverride = { timeValueOverride = limit, actionInOverride = [new() { timeNextAction = 3, action = Note("O") }] }
        };

    private ActionInPhase Entry(string name, float wait, float loop = 0) =>
        new() { actionName = name, action = Note(name), timeNextAction = wait, isLoop = loop > 0, timeLoop = loop };

    /// <summary>
    /// Rounds to whole seconds, so the few steps by which an action runs late do not show.
    /// </summary>
    private EventCalls Note(string name)
    {
        var calls = new EventCalls();
        calls.Add(() => _done.Add(name + Math.Round(Time.Now - _began)));
        return calls;
    }

    private sealed class TableBoss : PhaseTableBoss
    {
        public RunnerRules Given { get; init; } = new();

        protected override RunnerRules Rules => Given;

        /// <summary>
        /// Only an end by time heals. The healing is started as a routine of its own, so leaving
        /// the set piece does not wait for it.
        /// </summary>
        protected override IEnumerator LeaveOverride(bool isByTime)
        {
            if (isByTime) _ = Run(Heal(maxHP / 4, maxHP / 100));
            yield break;
        }
    }
}
