namespace Quorvel.Game.Net;

/// <summary>Something said between the game and its server, under the name of its event.</summary>
public interface IMessage
{
    string GetEvent();
}
