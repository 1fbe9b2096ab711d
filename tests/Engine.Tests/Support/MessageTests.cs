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

    [Fact]
    public void News_bring_their_own_type_to_whoever_listens_until_he_leaves()
    {
        var news = new News<(int Place, string Name)>("N");
        void Hear(Message<(int Place, string Name)> told) => _heard.Add($"{told.Data.Name} {told.Data.Place + 1}");
        Messages.Add(news, Hear);
        Messages.Add(news.Name, told => _heard.Add($"plain {told.Sender}"));
        Messages.Send(news, (1, "Mira"), sender: "S");
        Messages.Remove(news, Hear);
        Messages.Send(news, (2, "Okko"));
        Assert.Equal(["Mira 2", "plain S", "plain "], _heard);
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
