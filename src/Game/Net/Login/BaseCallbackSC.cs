namespace Quorvel.Game.Net;

/// <summary>Asks the server for one thing at the login or when the home screen starts, and takes the answer.</summary>
public abstract class BaseCallbackSC : Behaviour
{
    public enum SourceSend { NONE, HOME_START, VALIDATE_TOKEN }

    /// <summary>Who asked last.</summary>
    public SourceSend source;

    public abstract void Send();

    public abstract void OnReceiveCallback(Message<SCMessage> answer);

    protected override void OnWake()
    {
        Listen(MessageID.ON_RECEIVE_SC_CALLBACK, OnReceiveCallback);
        Listen(MessageID.ON_HOME_START, _ => OnHomeStart());
    }

    // The login has asked for the first home screen already.
    private void OnHomeStart()
    {
        if (source != SourceSend.VALIDATE_TOKEN) Send();
        source = SourceSend.HOME_START;
    }
}

/// <summary>Takes over what the server pushes.</summary>
public sealed class CallBackSCGetClientData : BaseCallbackSC
{
    public override void Send()
    {
    }

    public override void OnReceiveCallback(Message<SCMessage> answer)
    {
    }

    protected override void OnWake() => Listen(MessageID.ON_RECEIVE_CLIENT_DATA, m => CacheGame.SetClientData(m.Data));
}
