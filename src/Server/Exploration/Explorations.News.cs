namespace Quorvel.Server;

/// <summary>An answer leaves before the news that follow from it: a game that saw its mission end first would pay nothing.</summary>
public sealed partial class Explorations
{
    private readonly List<(long Player, SCMessage Message)> _news = [];

    private Request<T> On<T>(string eventName, Func<Explorer, T, SCMessage> answer) where T : class => new(this, eventName, answer);

    private void News(Explorer player, params SCMessage[] messages) => _news.AddRange(messages.Select(message => (player.player, message)));

    private void SendNews()
    {
        foreach (var (player, message) in _news) Server.Push(player, message);
        _news.Clear();
    }

    private sealed class Request<T>(Explorations owner, string eventName, Func<Explorer, T, SCMessage> answer) : Handler<T> where T : class
    {
        public override string Event => eventName;

        protected override Answer? Handle(GameServer server, Session session, T asked)
        {
            if (!owner.IsOpenTo(session.PlayerId)) return new Answer(eventName, SCMessage.ERROR);

            try
            {
                owner.With(session.PlayerId, me => server.Tell(session, answer(me, asked)));
                owner.SendNews();
                return null;
            }
            finally { owner._news.Clear(); }
        }
    }
}
