/*
 * Checks that NetManager introduces the player to a built-in link before it opens it. Line keeps
 * the language from the handshake and hands it over when opened, so the wrong order would yield
 * null instead of DE.
 */
namespace Quorvel.Game.Tests;

public sealed class BuiltInServerTests : GameTest
{
    [Fact]
    public async Task The_built_in_server_knows_the_players_language_before_its_line_opens()
    {
        var line = new Line();
        LocalizationManager.CurrentLanguage = "German";
        NetManager.BuiltIn = () => line;
        try
        {
            NetManager.Instance.Start(NetSettings.BuiltIn);
            // Waits for the opening, which may come after Start has returned; a link that never
            // opens fails after 30 seconds.
            Assert.Equal("DE", await line.LanguageAtOpening.Task.WaitAsync(TimeSpan.FromSeconds(30)));
        }
        finally
        {
            NetManager.Instance.Stop();
            NetManager.BuiltIn = null;
            LocalizationManager.CurrentLanguage = "English";
        }
    }

    private sealed class Line : IServerLink
    {
        private string? _language;

        public TaskCompletionSource<string?> LanguageAtOpening { get; } = new();

        public bool IsOpen => false;

        public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) =>
            _language = handshake().First(entry => entry.Key == "language_alpha2").Value;

        public void Open(ILinkListener listener) => LanguageAtOpening.SetResult(_language);

        public void Send(string eventName, byte[] body) { }
    }
}
