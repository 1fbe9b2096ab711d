namespace Quorvel.Game.Sdk;

/// <summary>
/// A service that knows whether the player has to be asked before statistics leave the machine, and asks. Answers carry an error text, or none.
/// </summary>
public interface IConsentService
{
    ConsentStatus Status { get; }

    /// <summary>What the player answered; false until then.</summary>
    bool IsGranted { get; }

    bool IsFormAvailable { get; }

    void Reset();

    void Update(bool isUnderAge, Action<string?> answer);

    void LoadForm(Action<IConsentForm?, string?> answer);
}

public interface IConsentForm
{
    void Show(Action<string?> dismissed);
}

public enum ConsentStatus { Unknown = 0, NotRequired = 1, Required = 2, Obtained = 3 }
