using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>What passes between a player and the makers: a welcome, greetings in their seasons, and the player's feedback.</summary>
public sealed class Letters : Feature
{
    private const int LongestFeedback = 1000, MostADay = 5, MostKept = 50;

    private const string WelcomeMark = "welcome";

    private (string Name, Greeting Row)[]? _greetings;

    public override Tables Tables => new("letters", """
        CREATE TABLE welcomed (player INTEGER PRIMARY KEY);
        CREATE TABLE feedback (player INTEGER NOT NULL, at INTEGER NOT NULL, content TEXT NOT NULL);
        CREATE INDEX feedback_of_player ON feedback (player, at)
        """, "CREATE TABLE greeted (player INTEGER NOT NULL, name TEXT NOT NULL, UNIQUE (player, name))", $"""
        INSERT OR IGNORE INTO belonging (player, mark, day)
            SELECT player, '{Belongings.Letter} {WelcomeMark}', 1 FROM welcomed UNION ALL SELECT player, '{Belongings.Letter} ' || name, 1 FROM greeted
        """);

    public override IEnumerable<Handler> Handlers() => [new Reply<Asked>(Events.MAIL_TO_SERVER, (me, asked) => Keep(me, asked.content))];

    /// <summary>Once for each player, on whichever server he began.</summary>
    public void Welcome(long player)
    {
        if (!Server.Get<BelongingsBook>().Take(player, Belongings.Letter, WelcomeMark)) return;
        var mail = Server.Content.Read<QuorvelMail>("welcome_mail");
        mail.message = Server.Get<Words>().For(player, mail.message);
        Server.Get<MailBox>().Send(player, mail);
    }

    /// <summary>Each greeting once for each player, since its gifts are for good.</summary>
    public void Greet(long player)
    {
        var today = Server.Now.ToString("MM-dd", System.Globalization.CultureInfo.InvariantCulture);
        foreach (var (name, greeting) in _greetings ??= [.. Server.Content.ReadAll<Greeting>("server/greetings")])
        {
            if (string.CompareOrdinal(today, greeting.from) < 0 || string.CompareOrdinal(today, greeting.to) > 0) continue;
            if (Server.Get<BelongingsBook>().Take(player, Belongings.Letter, name))
                Server.Get<MailBox>().Send(player, new QuorvelMail { message = Server.Get<Words>().For(player, greeting.message), items = greeting.items });
        }
    }

    private SCMailToServer Keep(long player, string? content)
    {
        if (string.IsNullOrWhiteSpace(content) || content.Length > LongestFeedback)
            return new() { status = SCMessage.ERROR, message = ScriptTerms.server_bad_length };
        if (Store.Number("SELECT count(*) FROM feedback WHERE player = $0 AND at BETWEEN $1 AND $2", player,
            Server.Milliseconds - TimeSpan.MillisecondsPerDay, Server.Milliseconds) >= MostADay)
            return new() { status = SCMessage.ERROR, message = ScriptTerms.server_write_tomorrow };
        Store.Run("INSERT INTO feedback (player, at, content) VALUES ($0, $1, $2)", player, Server.Milliseconds, content);
        Store.Run("DELETE FROM feedback WHERE rowid IN (SELECT rowid FROM feedback WHERE player = $0 ORDER BY at DESC LIMIT -1 OFFSET $1)", player, MostKept);
        return new();
    }

    public sealed class Greeting
    {
        /// <summary>Month and day, as "10-31"; both days count.</summary>
        public string from = "", to = "";

        public string message = "";
        public List<KeyValueItem> items = [];
    }

    public sealed class Asked
    {
        public string? content;
    }
}
