using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class LanguageTests
{
    [Fact]
    public async Task The_server_speaks_the_language_that_was_chosen_last_also_in_mails()
    {
        using var meeting = new Meeting();
        var (ann, bob) = (await meeting.Join("Ann"), await meeting.Join("Bob"));
        await ann.Say(Events.CHANGE_LANGUAGE, """{ "language": "DE" }""");

        Assert.Equal("Diese ID hat niemand.", (await ann.Ask(Events.REQUEST_FRIEND, new { code = "0", type = 1 })).GetProperty("message").GetString());
        Assert.Equal("No player has this ID.", (await bob.Ask(Events.REQUEST_FRIEND, new { code = "0", type = 1 })).GetProperty("message").GetString());

        // One message for both.
        Answer answer = new SCPong { message = "server_no_such_id" };
        await meeting.Server.Do(() => Array.ForEach((TestLine[])[ann, bob], line => meeting.Server.Push(line.Player, answer)));
        Assert.Equal(("Diese ID hat niemand.", "No player has this ID."),
            ($"{(await ann.Hear(Events.PONG)).GetProperty("message")}", $"{(await bob.Hear(Events.PONG)).GetProperty("message")}"));

        await ann.Leave();
        var prize = "";
        await meeting.Server.Do(() => prize = meeting.Server.Get<Words>()
            .For(ann.Player, "server_mail_prize", ("event", "server_board_weekly"), ("place", "3")));
        Assert.Equal("Platz 3: Medaillenwoche. Gut geflogen! Hier ist dein Preis.", prize);
    }
}
