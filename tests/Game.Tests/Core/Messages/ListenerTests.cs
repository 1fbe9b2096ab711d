namespace Quorvel.Game.Tests.Core;

public class ListenerTests : GameTest
{
    [Fact]
    public void Marked_methods_hear_their_messages_while_enabled()
    {
        var thing = new SceneObject("screen");
        var screen = thing.Add<Screen>();

        Quorvel.Engine.Messages.Send("gold");
        thing.Active = false;
        Quorvel.Engine.Messages.Send("gold");
        thing.Active = true;
        Quorvel.Engine.Messages.Send("gem");
        thing.DestroyNow();
        Quorvel.Engine.Messages.Send("gem");

        Assert.Equal(["gold", "gem"], screen.Heard);
    }

    [Fact]
    public void A_keyed_call_reaches_every_living_object_that_can_take_it()
    {
        var (first, second) = (new Chat(), new Chat());

        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, "ann");
        using (var errors = new LoggedErrors())
        {
            EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, 5);
            Assert.Equal(2, errors.Lines.Count);
        }
        first.Dispose();
        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, "bob");
        second.Dispose();

        Assert.Equal(("ann", "ann,bob"), (string.Join(',', first.Chosen), string.Join(',', second.Chosen)));
    }

    private sealed class Screen : SimpleEventBehaviour<string>
    {
        public List<string> Heard { get; } = [];

        [EventBind("gold")]
        [EventBind("gem")]
        private void Hear(Message message) => Heard.Add(message.Name);
    }

    private sealed class Chat : EventClass
    {
        public List<string> Chosen { get; } = [];

        [Event(EventAttribute.Key.OnSelectConversation)]
        public void Choose(string player) => Chosen.Add(player);
    }
}
