namespace Quorvel.Game.Sdk;

/// <summary>Signing in with the platform's own account, where it has such a thing.</summary>
public interface IPlatformSignIn
{
    /// <summary>Delivers the answers that have come.</summary>
    void Update();

    /// <summary>Asks for full name and e-mail; success brings the user's id.</summary>
    void SignIn(Action<string> success, Action<SignInError> failure);

    void GetCredentialState(string userId, Action<CredentialState> answer);
}

public enum CredentialState { Revoked, Authorized, NotFound }

public sealed record SignInError(string Kind, int Code, string Domain, string Description, string Reason, string Suggestion, IReadOnlyList<string> Options);

/// <summary>For the button that signs in with the platform's account. A desktop has none, so there it fails.</summary>
public sealed class LoginWithApple : Behaviour
{
    public const string AppleUserIdKey = "AppleUserIdKey";

    private IPlatformSignIn? appleAuthManager;

    protected override void OnStart() => appleAuthManager = Outside.Services.PlatformSignIn;

    protected override void OnUpdate() => appleAuthManager?.Update();

    public void SignIn()
    {
        if (appleAuthManager == null) Notifier.Tell("Login Failed!", clickSuccess: true);
        else appleAuthManager.SignIn(OnSignedIn, OnFailed);
    }

    private void OnSignedIn(string userId)
    {
        Prefs.SetSecureText(AppleUserIdKey, userId);
        Notifier.Tell("Login Successfully!", clickSuccess: true);
        appleAuthManager!.GetCredentialState(userId, state => Log.Error(state switch
        {
            CredentialState.Revoked => "User ID was revoked. Go to login screen.",
            CredentialState.Authorized => "User ID is still valid. Login the user.",
            _ => "User ID was not found. Go to login screen.",
        }));
    }

    private static void OnFailed(SignInError error)
    {
        string[] lines = [error.Kind, $"{error.Code}", error.Domain, error.Description, error.Reason, error.Suggestion];
        for (var i = 0; i < lines.Length; i++) Log.Error($"Error login Apple {i + 1}: {lines[i]}");
        foreach (var option in error.Options) Log.Error("Error login Apple 7: " + option);
        Notifier.Tell("Login Failed!", clickSuccess: true);
    }
}
