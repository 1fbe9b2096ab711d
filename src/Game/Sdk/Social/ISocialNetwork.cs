namespace Quorvel.Game.Sdk;

/// <summary>A network in which players have profiles and friends. Its answers come later, on the game's own thread.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>None while nobody is logged in.</summary>
    SocialLogin? Login { get; }

    /// <param name="done">Told when it is ready, or has failed.</param>
    /// <param name="gameShown">Told false when the network covers the game, true when it is gone again.</param>
    void Init(Action done, Action<bool> gameShown);

    void LogIn(IReadOnlyList<string> permissions, Action<SocialResult> answer);

    void LogOut();

    void Ask(string graphQuery, Action<SocialResult> answer);

    void Share(string link, Action<SocialResult> answer);

    void ActivateApp();

    void LogEvent(string name, float? value, IReadOnlyDictionary<string, object>? parameters);

    void LogPurchase(float price, string currency, IReadOnlyDictionary<string, object> parameters);
}

public sealed record SocialLogin(string UserId, string Token)
{
    /// <summary>Either of the two opens an account.</summary>
    public override string ToString() => nameof(SocialLogin);
}

public sealed record SocialResult(string? Error = null, bool Cancelled = false, string Json = "", string? PostId = null);
