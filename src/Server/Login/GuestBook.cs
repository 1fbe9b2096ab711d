namespace Quorvel.Server;

/// <summary>Tells whoever runs a host who comes and who goes. Who is back within a minute has not been away, or a broken line would fill the log.</summary>
public sealed class GuestBook : Feature
{
    private static readonly TimeSpan Break = TimeSpan.FromMinutes(1);

    private readonly Dictionary<long, DateTime> _left = [];

    public override void OnLogin(Session session)
    {
        if (!_left.Remove(session.PlayerId)) Note(session.PlayerId, $"from {Networks.NameOf(Networks.Of(session.Address, 0)!)} is here");
    }

    public override void OnClosed(Session session, long player)
    {
        if (!Server.Online.Has(player)) _left[player] = Server.Now;
    }

    public override void OnTick()
    {
        foreach (var (player, at) in _left)
            if ((Server.Now - at).Duration() >= Break && _left.Remove(player)) Note(player, "has left");
    }

    private void Note(long player, string what)
    {
        // The built-in server's only guest knows that he is there.
        if (Server.IsPersonal || Account.Find(Store, player) is not { } account) return;
        Log.Info($"{(string.IsNullOrEmpty(account.Record.name) ? "A new pilot" : account.Record.name)} ({account.Code}) {what}");
    }
}
