/*
 * Checks how Messages passes on plain texts, delayed texts and typed News. What was heard is
 * collected in _heard, or counted by an Ear. The lists can be compared right after a send, because
 * the listeners run inside the call.
 */
namespace Quorvel.Engine.Tests;

public class MessageTests : WorldTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Reaches_listeners_in_order_inside_the_call_while_they_come_and_go()
    {
        Messages.Add("M", First);
        Messages.Add("M", Second);
        // First removes Second before its turn and adds a third listener, so this send yields just
        // "first"; the newcomer hears from the next one on.
        Messages.Send("M");
        Assert.Equal(["first"], _heard);
        Messages.Send("M");
        Assert.Equal(["first", "third"], _heard);
    }

    [Fact]
    public void A_delayed_one_comes_later_and_an_ended_stage_hears_nothing()
    {
        var ear = Place<Ear>();
        Messages.SendAfter(0.05f, "M");
        Assert.Equal(0, ear.Heard);
        World.Run(0.1);
        Assert.Equal(1, ear.Heard);
        // Going inactive ends the listening that OnEnable began. Switching on again runs OnEnable
        // anew, and a count of 2 rather than 3 shows that the old listener did not stay.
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
        // Hear has left, so just the plain listener answers; without a sender its line ends after
        // the space.
        Messages.Send(news, (2, "Okko"));
        Assert.Equal(["Mira 2", "plain S", "plain "], _heard);
    }

    [Fact]
    public void Two_kinds_of_news_with_one_text_reach_their_own_listeners_and_who_hears_the_text_hears_both()
    {
        var (number, word) = (new News<int>("N") { IsAlsoPlain = true }, new News<string>("N") { IsAlsoPlain = true });
        Messages.Add(number, told => _heard.Add($"number {told.Data}"));
        Messages.Add(word, told => _heard.Add($"word {told.Data}"));
        Messages.Add("N", _ => _heard.Add("text"));
        Messages.Send(number, 5);
        Messages.Send(word, "five");
        // Reaches the text listener alone, as there is no number or word to hand on; IsAlsoPlain
        // is what allows this.
        Messages.Send("N");
        Assert.Equal(["number 5", "text", "word five", "text", "text"], _heard);
    }

    /// <summary>Those who wait for what it carries would stay silent, and nobody would know why.</summary>
    [Fact]
    public void News_sent_by_their_text_alone_are_a_mistake_that_names_them()
    {
        void Note(LogKind kind, string line) => _heard.Add($"{kind}: {line}");
        Messages.Add(new News<int>("N"), _ => _heard.Add("number"));
        Log.Written += Note;
        // IsAlsoPlain is not set here, so the typed listener stays silent and the log names the
        // missing type.
        Messages.Send("N");
        Log.Written -= Note;
        Assert.Equal(["Error: N was sent without its Int32"], _heard);
    }

    private void First(Message m)
    {
        _heard.Add("first");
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
