namespace Quorvel.Game.Sdk;

/// <summary>What the game asks of a store. All events come on the main thread.</summary>
public interface IAppStore
{
    event Action? Initialised;

    /// <summary>The product, and a name for this one purchase.</summary>
    event Action<string, string>? Completed;

    /// <summary>The product and the reason.</summary>
    event Action<string, string>? Failed;

    /// <summary>A purchase has begun and has neither completed nor failed.</summary>
    bool IsBusy { get; }

    void Initialise();

    void Buy(string productId);

    /// <summary>The product has been handed over. It is called inside the write that grants it, with the purchase's name: only now the player pays.</summary>
    void Finish(string transactionId);

    StoreProduct? Describe(string productId);
}
