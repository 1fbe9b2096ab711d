/*
 * Tests which listeners Messenger calls, and in what order, when listeners leave, join or fail
 * during a message. Messenger is static, so each test must unsubscribe what it subscribed, or its
 * listeners would stay for later tests.
 */
using Simple;

namespace Quorvel.Game.Tests.Core;

public class MessengerTests
{
    private readonly List<string> _heard = [];

    private sealed record Ping(string Text);

    private sealed record Pong(int Number);

    [Fact]
    public void Only_listeners_of_exactly_these_types_hear_a_message()
    {
        Action<Ping> one = ping => _heard.Add(ping.Text);
        Action<Ping, Pong> two = (ping, pong) => _heard.Add(ping.Text + pong.Number);
        Messenger.Subscribe(one);
        Messenger.Subscribe(two);

        Messenger.Send(new Ping("a"));
        Messenger.Send(new Ping("b"), new Pong(1));
        // The order of the types counts: nobody listens for Pong and Ping, so nothing is heard.
        Messenger.Send(new Pong(1), new Ping("c"));

        Messenger.UnSubscribe(one);
        Messenger.UnSubscribe(two);
        Messenger.Send(new Ping("d"));
        Assert.Equal(["a", "b1"], _heard);
    }

    [Fact]
    public void Leaving_and_joining_during_a_message_disturbs_nobody()
    {
        Action<Pong> late = _ => _heard.Add("late");
        Action<Pong> last = _ => _heard.Add("last");
        // Declared before it is assigned, because the listener needs its own reference to
        // unsubscribe itself.
        Action<Pong> first = null!;
        first = _ =>
        {
            _heard.Add("first");
            Messenger.UnSubscribe(first);
            Messenger.Subscribe(late);
        };
        Messenger.Subscribe(first);
        Messenger.Subscribe(last);

        Messenger.Send(new Pong(1));
        Messenger.UnSubscribe(last);
        Messenger.UnSubscribe(late);

        // "last" is not skipped although "first" has left before it, and "late" hears the very
        // message during which it joined.
        Assert.Equal(["first", "last", "late"], _heard);
    }

    [Fact]
    public void A_failure_ends_the_message_but_not_the_sender()
    {
        Action<string> fails = _ => throw new InvalidOperationException("on purpose");
        Action<string> after = text => _heard.Add(text);
        Messenger.Subscribe(fails);
        Messenger.Subscribe(after);

        // Send returns normally, but "after", which stands behind the failing listener, does not
        // get this message.
        Messenger.Send("skipped");
        Messenger.UnSubscribe(fails);
        Messenger.Send("heard");
        Messenger.UnSubscribe(after);

        Assert.Equal(["heard"], _heard);
    }
}
