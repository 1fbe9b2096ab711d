namespace Quorvel.Game.Tests.Core;

public class ListenerTests : GameTest
{
    [Fact]
    public void Marked_methods_hear_their_messages_while_enabled()
    {
        var thing = new SceneObject("screen");
        var screen = thing.Add<Screen>();

        Quorvel.Engine.Messages.Send("gold", 1);
        thing.Active = false;
        Quorvel.Engine.Messages.Send("gold", 2);
        thing.Active = true;
        Quorvel.Engine.Messages.Send("gem", 3);
        thing.DestroyNow();
        Quorvel.Engine.Messages.Send("gem", 4);

        Assert.Equal([1, 3], screen.Heard);
    }

    [Fact]
    public void A_keyed_call_reaches_every_living_object_that_can_take_it()
    {
        var (first, second) = (new Chat(), new Chat());

        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, "ann");
        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, 5);
        first.Dispose();
        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, "bob");
        second.Dispose();

        Assert.Equal(("ann", "ann,bob"), (string.Join(',', first.Chosen), string.Join(',', second.Chosen)));
    }

    private sealed class Screen : SimpleEventBehaviour<string>
    {
        public List<int> Heard { get; } = [];

        [EventBind("gold")]
        [EventBind("gem")]
        private void Hear(Message message) => Heard.Add((int)message.Data!);
    }

    private sealed class Chat : EventClass
    {
        public List<string> Chosen { get; } = [];

        [Event(EventAttribute.Key.OnSelectConversation)]
        public void Choose(string player) => Chosen.Add(player);
    }
}
