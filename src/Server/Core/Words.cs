using System.Collections.Concurrent;
using Quorvel.Game.Core;
using Quorvel.Game.Data;

namespace Quorvel.Server;

/// <summary>
/// What the server itself says stands in the texts of the game, as terms that begin with <c>server_</c>. An <see cref="SCMessage.message"/>
/// that is such a term reaches every line in its own language; texts that are kept are put into words by <see cref="For"/>.
/// </summary>
public sealed class Words : Feature
{
    /// <summary>Under this name a game says which language it shows when it opens a line.</summary>
    internal const string HandshakeEntry = "language_alpha2";

    /// <summary>The texts of the game itself that a server says.</summary>
    internal const string OtherDevice = "msg_you_have_switch_device", NewVersion = "msg_force_update_version";

    private const string Prefix = "server_";

    private static readonly ConcurrentDictionary<Language, Dictionary<string, string>> Texts = [];

    public override Tables Tables => new("language", "CREATE TABLE language (player INTEGER PRIMARY KEY, name TEXT NOT NULL)");

    /// <summary>Anything but a term of the server is left as it is.</summary>
    public static string? Of(Language language, string? text) =>
        text != null && IsTerm(text) && In(language).TryGetValue(text, out var words) ? words : text;

    /// <summary>A term in the language that the player used last, with its placeholders filled; their values may be terms as well.</summary>
    public string For(long player, string term, params ReadOnlySpan<(string Name, string Value)> values)
    {
        var language = Server.Online.LinesOf(player).FirstOrDefault()?.Language
            ?? Language.Find(Store.First("SELECT name FROM language WHERE player = $0", row => row.GetString(0), player)) ?? Language.English;
        var text = Of(language, term)!;
        foreach (var (name, value) in values) text = text.Replace($"%{{{name}}}", Of(language, value));
        return text;
    }

    public override void OnLogin(Session session) => Keep(session);

    internal void Keep(Session session) =>
        Store.Run("INSERT INTO language (player, name) VALUES ($0, $1) ON CONFLICT (player) DO UPDATE SET name = $1 WHERE name <> $1", session.PlayerId,
            session.Language.Name);

    private static Dictionary<string, string> In(Language language) =>
        Texts.GetOrAdd(language, static language => TextFile.ReadAll(language).Where(text => IsTerm(text.Key)).ToDictionary());

    private static bool IsTerm(string text) => text is OtherDevice or NewVersion || text.StartsWith(Prefix, StringComparison.Ordinal);
}

/// <summary>The player has chosen another language.</summary>
public sealed class ChangeLanguage : Handler<ChangeLanguage.Asked>
{
    public override string Event => Events.CHANGE_LANGUAGE;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        session.Language = SpriteNameConst.LanguageWithFlag(asked.language);
        server.Get<Words>().Keep(session);
        server.Get<EventCalendar>().OnLanguage(session.PlayerId);
        return null;
    }

    public sealed class Asked
    {
        public string? language;
    }
}
