namespace Quorvel.Server;

/// <summary>Tells whoever runs a host who comes and who goes.</summary>
public sealed class GuestBook : Feature
{
    public override void OnLogin(Session session) => Note(session.PlayerId, "is here");

    public override void OnClosed(Session session, long player)
    {
        if (!Server.Online.Has(player)) Note(player, "has left");
    }

    private void Note(long player, string what)
    {
        // The built-in server's only guest knows that he is there.
        if (Server.IsPersonal || Account.Find(Store, player) is not { } account) return;
        Log.Info($"{(string.IsNullOrEmpty(account.Record.name) ? "A new pilot" : account.Record.name)} ({account.Code}) {what}");
    }
}
