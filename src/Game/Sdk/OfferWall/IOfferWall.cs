namespace Quorvel.Game.Sdk;

/// <summary>A service that pays gems for offers, and keeps them until the game fetches them. Its answers come on the game's own thread.</summary>
public interface IOfferWall
{
    event Action<OfferWallEvent>? Happened;

    /// <summary>The currency's name, and how much of it waits.</summary>
    event Action<string, int>? BalanceAnswered;

    bool IsConnected { get; }

    bool IsContentReady { get; }

    void Connect(string key);

    void SetUserId(string id);

    void RequestContent(string placement);

    void ShowContent(string placement);

    void AskBalance();

    /// <summary>False when so much is not there.</summary>
    bool Spend(int amount);
}

public enum OfferWallEvent { Connected, ConnectFailed, RequestSucceeded, RequestFailed, ContentReady, ContentShown, ContentDismissed, Earned, Spent,
    BalanceFailed }
