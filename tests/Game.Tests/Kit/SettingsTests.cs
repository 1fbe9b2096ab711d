/*
 * Checks settings that reach the game as text: fields and events a turn writes into its enemies,
 * and the conversion between text and values. Value and Call shorten the descriptions of a field
 * and of an action. The first test follows one enemy from spawn to death, the second sends single
 * values through ReflectionUtils and back.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class SettingsTests : BattleTest
{
    /// <summary>
    /// Grow adds by times factor, and factor is 2 when not given: 1.5 + 3 * 2 = 7.5, then 7.5 + 1 *
    /// 0.5 = 8. The unknown field and the unknown method cost one error each and do not stop the
    /// others.
    /// </summary>
    [Fact]
    public void A_turn_writes_values_and_binds_events_for_one_life()
    {
        var turn = new SpawnByNumber
        {
            enemy = Template<Dummy>(),
            enemyFields = [Value("newSpeed", "1.5"), Value("noSuchField", "1")],
            enemyEvents =
            [
                new() { name = "Poked", listAction = [Call("Grow", Value("by", "3")), Call("NoSuchMethod")] },
                new()
                {
                    name = "reachingWaypoint", hasParameter = true, parameter = Value("", "2"),
                    listAction = [Call("Grow", Value("by", "1"), Value("factor", "0.5"))]
                },
            ],
        };
        var level = NewLevel((0, [turn]));
        World.Run(0.5);
        var one = (Dummy)level.AliveEnemy[0];
        one.Poked!();
        Assert.Equal(7.5f, one.newSpeed);
        Assert.Equal(2, one.reachingWaypoint.events.Single().param);
        one.reachingWaypoint.events[0].Invoke();
        Assert.Equal(8, one.newSpeed);
        Assert.Equal(2, Errors.Count);

        // Enemies are used again, so what the turn wrote and bound must be gone after the death.
        one.Die(EnemyKilledBy.Player);
        Assert.Null(one.Poked);
        Assert.Equal(0, one.newSpeed); // the next turn gets it as its template says
        Assert.Empty(one.reachingWaypoint);
    }

    /// <summary>
    /// Empty entries in a list are skipped, and each entry is written with a ~ behind it. An
    /// unknown name falls back to Linear.
    /// </summary>
    [Theory]
    [InlineData(typeof(Vector2), "1.5;-2", "1.5;-2")]
    [InlineData(typeof(List<int>), "3~~4~", "3~4~")]
    [InlineData(typeof(Vector2[]), "1;2~3;4", "1;2~3;4~")]
    [InlineData(typeof(float), "1,5", "15")]
    [InlineData(typeof(Ease), "OutBack", "OutBack")]
    [InlineData(typeof(Vector3), "2", "0;0;0")] // too few numbers
    [InlineData(typeof(Ease), "Nonsense", "Linear")]
    public void Values_are_read_and_written_alike_on_every_system(Type type, string text, string again)
    {
        var before = System.Globalization.CultureInfo.CurrentCulture;
        // German writes decimals with a comma, so reading by the system's culture would make 1.5
        // of "1,5"; the expected 15 shows that the comma is not taken as a decimal point.
        System.Globalization.CultureInfo.CurrentCulture = new("de-DE");
        Assert.Equal(again, ReflectionUtils.Encode(ReflectionUtils.Decode(type, text)));
        System.Globalization.CultureInfo.CurrentCulture = before;
    }

    private static EnemyFieldInfo Value(string name, string text) => new() { name = name, stringValue = text };

    private static EnemyActionInfo Call(string name, params EnemyFieldInfo[] values) => new() { name = name, parameters = [.. values] };
}
