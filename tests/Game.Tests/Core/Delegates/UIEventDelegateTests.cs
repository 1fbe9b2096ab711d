/*
 * Tests delegates that find a method or field of an object by its name, fill in stored or
 * referenced arguments and call it, alone or in a list. Boss is the target: its methods write into
 * Calls, so a test can compare what was called, with which values and in what order.
 */
using static Quorvel.Game.Core.UIEventDelegate;

namespace Quorvel.Game.Tests.Core;

public class UIEventDelegateTests : GameTest
{
    private readonly Boss _boss = new SceneObject("boss").Add<Boss>();

    [Fact]
    public void A_method_gets_its_stored_constants()
    {
        var call = new EventDelegateCustom(_boss, "Shoot") { mParameters = [new() { argIntValue = 7 }, new() { argStringValue = "fan" }] };

        Assert.True(call.Execute());

        Assert.Equal(["Shoot 7 fan"], _boss.Calls);
    }

    [Fact]
    public void A_reference_is_read_at_each_call()
    {
        // Speed is a field, so here a call means setting it. The parameter names a property of
        // another object, and its value is fetched at each Execute: first 30, then 60.
        var call = new EventDelegateCustom(_boss, "Speed") { mParameters = [new(_boss.Object, "Rotation")] };
        _boss.Object.Rotation = 30;
        call.Execute();
        Assert.Equal(30, _boss.Speed);

        _boss.Object.Rotation = 60;
        call.Execute();

        Assert.Equal(60, _boss.Speed);
    }

    [Fact]
    public void An_unknown_name_calls_nothing() => Assert.False(new EventDelegateCustom(_boss, "Dance").Execute());

    [Fact]
    public void A_misspelt_name_is_told_to_whoever_asks_whether_there_is_anything_to_call()
    {
        var told = "";
        // The handler is removed in the finally block, or it would go on listening after a failed
        // assertion.
        Log.Written += Hear;
        try { Assert.False(new EventDelegateCustom(_boss, "Shoott").isValid); }
        finally { Log.Written -= Hear; }
        Assert.Equal("Could not find method or field 'Shoott' on Boss", told);

        void Hear(LogKind kind, string text)
        {
            if (text.Contains("Shoott")) told = text;
        }
    }

    [Fact]
    public void A_name_that_several_methods_have_calls_none_of_them()
    {
        var call = new EventDelegateCustom(_boss, "Turn");

        // Both must be false: Execute is only reached when isValid has already said no.
        Assert.False(call.isValid || call.Execute());
        Assert.Empty(_boss.Calls);
    }

    [Fact]
    public void What_fails_inside_reaches_the_caller_and_an_argument_of_another_kind_is_only_reported()
    {
        // RemoveAt(3) on the empty list throws. Assert.Throws wants exactly this type, so the
        // exception must not arrive wrapped in one of reflection's own.
        Assert.Throws<ArgumentOutOfRangeException>(() => new EventDelegateCustom(_boss, "Undo") { mParameters = [new() { argIntValue = 3 }] }.Execute());

        // Calls is a list where Undo wants an int, yet Execute returns true and throws nothing.
        Assert.True(new EventDelegateCustom(_boss, "Undo") { mParameters = [new(_boss, "Calls")] }.Execute());
    }

    [Fact]
    public void A_list_calls_all_once_and_keeps_the_lasting_ones()
    {
        // Rest is added twice but runs once per round, the one-shot is gone after the first round,
        // and the failing entry does not keep Rage behind it from running.
        var list = new List<EventDelegateCustom>();
        Add(list, _boss.Rest);
        Add(list, _boss.Rest);
        Add(list, () => _boss.Calls.Add("once"), oneShot: true);
        Add(list, () => throw new InvalidOperationException("on purpose"));
        Add(list, _boss.Rage);

        Execute(list);
        Execute(list);

        Assert.Equal(["Rest", "once", "Rage", "Rest", "Rage"], _boss.Calls);
        // Each mention of _boss.Rage makes a new delegate, so Remove has to match by target and
        // method, not by reference.
        Assert.True(Remove(list, _boss.Rage));
        Assert.False(Remove(list, _boss.Rage));
        Errors.Clear();
    }

    private sealed class Boss : Behaviour
    {
        public float Speed;

        public List<string> Calls { get; } = [];

        public void Shoot(int count, string shape) => Calls.Add($"Shoot {count} {shape}");

        public void Rest() => Calls.Add("Rest");

        public void Rage() => Calls.Add("Rage");

        public void Undo(int place) => Calls.RemoveAt(place);

        /// <summary>
        /// Shares its name with the overload below, which makes a lookup by name alone ambiguous.
        /// </summary>
        public void Turn() => Calls.Add("Turn");

        public void Turn(int degrees) => Calls.Add($"Turn {degrees}");
    }
}
