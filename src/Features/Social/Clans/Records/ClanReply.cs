namespace Quorvel.Game.Social;

/// <summary>An answer about clans. It changes what the game keeps, whatever is on screen, and then tells the screens.</summary>
public abstract class ClanReply : SCMessage
{
    protected void Raise<T>(News<T> news, T data, int recipient = 0) => Messages.Send(news, data, this, recipient: recipient);

    protected void RaiseIfFine<T>(News<T> news, T data)
    {
        if (status == SUCCESS) Raise(news, data);
        else if (NetManager.LogsMessages) Notifier.Tell($"{GetType().Name} ----- status : {status} - {TextLayout.Bare(message)}", clickSuccess: false);
    }
}

/// <summary>An answer with a list of clans.</summary>
public abstract class ClansReply : ClanReply
{
    public List<ClanInfo>? clans;
}

/// <summary>Whatever came of a change of roles, the clan is fetched anew.</summary>
public abstract class MemberActionReply : ClanReply
{
    public string? member;

    public override void OnData() => new CSMyClan().Send(false);
}
