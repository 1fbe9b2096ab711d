using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>A server, and short ways to players who are far enough for clans.</summary>
public abstract class ClanTest : IDisposable
{
    protected Meeting Host { get; } = new();

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static async Task<T> Ask<T>(TestLine line, string name, object? message = null)
    {
        line.TakeHeard();
        return (await line.Ask(name, message ?? new { })).Deserialize<T>(Wire.Options)!;
    }

    protected static async Task<int> StatusOf(TestLine line, string name, object? message = null) =>
        (await Ask<JsonElement>(line, name, message)).GetProperty("status").GetInt32();

    protected static List<T> Heard<T>(TestLine line, string name) =>
        [.. line.TakeHeard().Where(heard => heard.Event == name).Select(heard => heard.Body.Deserialize<T>(Wire.Options)!)];

    protected static async Task<ClanInfo?> ClanOf(TestLine line) => (await Ask<SCMyClan>(line, Events.MY_CLAN)).info;

    protected static async Task<long> Found(TestLine master, string name = "Night Owls", int type = ClanInfo.Open, int requiredLevel = 0) =>
        (await Ask<SCClanCreate>(master, Events.CLAN_CREATE, new { name, type, requiredLevel })).info!.id;

    protected static async Task<string> AskForCards(TestLine line, int planeId = 25)
    {
        Assert.Equal(0, await StatusOf(line, Events.CLAN_DONATE_REQUEST, new { planeId }));
        return (await Room(line)).Last(request => request.code == $"{line.Player}").id!;
    }

    protected static async Task<List<Chat>> Room(TestLine line) =>
        (await Ask<SCClanJoinChat>(line, Events.CLAN_JOIN_CHAT, new { type = Chat.Clan })).histories!;

    protected async Task<TestLine> Pilot(string name, int level = 40, int gems = 100, long? clan = null)
    {
        var line = await Host.Join(name);
        await line.Ask(Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name, diamond = gems, gold = 77, levelValueData = $"{level:D5}{0:D25}" }, clientData = new { } });
        if (clan is { } id) Assert.Equal(0, await StatusOf(line, Events.CLAN_JOIN_REQUEST, new { id }));
        return line;
    }

    /// <summary>The host's own changes to a file of the server's content.</summary>
    protected Task Tune(string file, string json) => Host.Restart(meanwhile: () => File.WriteAllText(Path.Combine(Host.Folder, file + ".json"), json));

    protected async Task EarnGlory(TestLine line, params ClanDeed[] deeds)
    {
        foreach (var deed in deeds) await Host.Server.Do(() => Host.Server.Get<ClanGlory>().Count(line.Player, deed, 10));
    }
}
