namespace Quorvel.Game.Modes;

/// <summary>Two against two talk over the relay, which needs no login of its own.</summary>
public sealed class RelayLine : ISideLine
{
    public void Open() => ConnectManager.Instance.HandShake();

    public void Close() => ConnectManager.Instance.DisconnectToServer();
}
