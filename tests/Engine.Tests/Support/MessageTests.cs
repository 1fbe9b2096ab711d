namespace Quorvel.Engine.Tests;

public class MessageTests : WorldTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Reaches_listeners_in_order_inside_the_call_while_they_come_and_go()
    {
        Messages.Add("M", First);
        Messages.Add("M", Second);
        Messages.Send("M", 5);
        Assert.Equal(["first 5"], _heard);
        Messages.Send("M", 6);
        Assert.Equal(["first 5", "third"], _heard);
    }

    [Fact]
    public void A_delayed_one_comes_later_and_an_ended_stage_hears_nothing()
    {
        var ear = Place<Ear>();
        Messages.Send("M", delay: 0.05f);
        Assert.Equal(0, ear.Heard);
        World.Run(0.1);
        Assert.Equal(1, ear.Heard);
        ear.Object.Active = false;
        Messages.Send("M");
        ear.Object.Active = true;
        Messages.Send("M");
        Assert.Equal(2, ear.Heard);
    }

    private void First(Message m)
    {
        _heard.Add($"first {m.Data}");
        Messages.Remove("M", First);
        Messages.Remove("M", Second);
        Messages.Add("M", _ => _heard.Add("third"));
    }

    private void Second(Message m) => _heard.Add("second");

    private sealed class Ear : Behaviour
    {
        public int Heard { get; private set; }

        protected override void OnEnable() => Listen("M", _ => Heard++);
    }
}
