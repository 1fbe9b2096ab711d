/*
 * Logs a player in with a code from LoginDialog and answers profile questions from local data.
 * LogIn keeps the result in _fresh, which Login prefers to the ids that SocialManager holds, and
 * Ask builds its answer from Login. Most answers are posted; that of LogIn comes when the dialog
 * closes.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for a social network: a profile is a secret code and nothing else. It has the player's name, no picture and no friends.</summary>
public sealed partial class LocalSocial(EventJournal journal) : ISocialNetwork
{
    private const int CodeLength = 32;

    private Action<bool>? _gameShown;
    private SocialLogin? _fresh;

    public bool IsInitialized { get; private set; }

    /// <summary>Whom the save remembers is still logged in.</summary>
    public SocialLogin? Login => _fresh ?? (IsCode(SocialManager.FBGetUserID()) ? new(SocialManager.FBGetUserID(), SocialManager.FBGetUserToken()) : null);

    /// <summary>128 bits.</summary>
    public static string NewCode() => RandomNumberGenerator.GetHexString(CodeLength, lowercase: true);

    /// <summary>
    /// Capitals are refused, so typed text has to be lowered first, as LoginDialog does.
    /// </summary>
    public static bool IsCode(string? text) => text is { Length: CodeLength } && text.All(char.IsAsciiHexDigitLower);

    public void Init(Action done, Action<bool> gameShown) => World.Post(() =>
    {
        (IsInitialized, _gameShown) = (true, gameShown);
        done();
    });

    public void LogIn(IReadOnlyList<string> permissions, Action<SocialResult> answer)
    {
        if (!Outside.HasWindow)
        {
            // With no window to ask in, the caller still gets an answer: cancelled.
            World.Post(() => answer(new SocialResult(Cancelled: true)));
            return;
        }
        // The game is told that it is hidden while the dialog is open, and that it is back before
        // the answer arrives.
        _gameShown?.Invoke(false);
        var dialog = ServiceWindow.Show<LoginDialog>();
        dialog.Closed += () =>
        {
            _gameShown?.Invoke(true);
            // Only the code comes from the dialog; the token is made anew at each login. No code
            // means cancelled, and also drops an earlier login of this session.
            _fresh = dialog.Code is { } code ? new SocialLogin(code, NewCode()) : null;
            answer(new SocialResult(Cancelled: _fresh == null));
        };
    }

    public void LogOut() => _fresh = null;

    /// <summary>
    /// Login is read when the posted action runs, so a logout in between leads to the error.
    /// </summary>
    public void Ask(string graphQuery, Action<SocialResult> answer) => World.Post(() => answer(Login is { } login
        ? new SocialResult(Json: JsonSerializer.Serialize(new FBUser { id = login.UserId, name = CachePvp.Name }, DataSaveLoad.Json))
        : new SocialResult("Nobody is logged in")));

    public void Share(string link, Action<SocialResult> answer)
    {
        Outside.Services.Copy($"{ScriptLocalization.share_text} {link}".TrimEnd());
        Notifier.Tell(ScriptLocalization.share_copied, clickSuccess: true);
        World.Post(() => answer(new SocialResult()));
    }

    public void ActivateApp() => journal.Write("social", "activate");
}
