namespace Quorvel.Game.Social;

/// <summary>One more mail waits on the server.</summary>
public sealed class SCNewMailNotify : SCMessage
{
    public override string GetEvent() => Net.Events.NEW_MAIL_NOTIFY;

    public override void OnData() => CachePvp.NewMailNumber++;
}

/// <summary>So many mails wait on the server.</summary>
public sealed class SCNewMailNumber : SCMessage
{
    public int numMail;

    public override string GetEvent() => Net.Events.NUM_MAIL;

    public override void OnData() => CachePvp.NewMailNumber = numMail;
}
