/*
 * Wraps each exploration request so that it works on the player's loaded state and can queue
 * messages for anyone on the way. The answer function runs inside With, which stores the state,
 * and SendNews pushes the queue once the answer is out. Chores have no answer and call SendNews
 * themselves.
 */
namespace Quorvel.Server;

/// <summary>An answer leaves before the news that follow from it: the game books it against what it knew until then.</summary>
public sealed partial class Explorations
{
    /// <summary>
    /// Shared by all requests, so each must leave it empty; a leftover would go out with the next
    /// player's answer.
    /// </summary>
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
                SCMessage told = null!;
                owner.With(session.PlayerId, me => told = answer(me, asked));
                return told;
            }
            catch
            {
                // News of work that failed must not be told.
                owner._news.Clear();
                throw;
            }
        }

        internal override void OnAnswered() => owner.SendNews();
    }
}
