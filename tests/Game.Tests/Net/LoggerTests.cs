/*
 * Follows lines from FLogger into numbered files under the save's logs folder and from there to
 * the fake server. The constructor opens a save in a temporary folder before the server starts,
 * and the tests then write, send and look at the files and at what the server heard. Dispose
 * disables the log before its folder is deleted.
 */
namespace Quorvel.Game.Tests;

public sealed class LoggerTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-log-").FullName;
    private readonly FakeServer _server;

    public LoggerTests()
    {
        Prefs.Open(_folder);
        _server = FakeServer.Start();
        CachePvp.isConnectServer = true;
        Log.On = false;
    }

    private string[] Files => [.. Directory.GetFiles(Path.Combine(_folder, "logs")).Select(Path.GetFileName).Order(StringComparer.Ordinal)!];

    public override void Dispose()
    {
        FLogger.Instance.DisableLog();
        Log.On = true;
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task Support_switches_the_log_on_and_gets_what_was_written()
    {
        FLogger.Log("something happened to the save");
        // With showLog at 2 the error reaches the server and the warning does not; showLog 0 later
        // disables the logger.
        _server.Say(Net.Events.LOG_BUG_EVENT, """{"showLog":2}""");
        Log.Warn("not asked for");
        Log.Error("a fault");
        World.Step();
        Assert.Contains("quorvel_log_1.log", Files);

        await FLogger.SendAllInOtherThread();
        World.Step();
        Assert.Contains("a fault", _server.Heard.Select(message => message.Body.GetProperty("content").GetString()));
        Assert.Contains("something happened to the save", _server.Heard.Select(message => message.Body.GetProperty("content").GetString()));
        Assert.DoesNotContain("not asked for", _server.Heard.Select(message => message.Body.GetProperty("content").GetString()));

        _server.Say(Net.Events.LOG_BUG_EVENT, """{"showLog":0}""");
        Assert.False(FLogger.Instance.enable);
    }

    [Fact]
    public async Task Lines_wait_for_the_line()
    {
        for (var i = 0; i < 120; i++) FLogger.Log($"{i}");
        Assert.Equal(["log_debug_1.log", "log_debug_2.log", "log_debug_3.log"], Files);
        // With the line broken the send delivers nothing, so the three files must stay for a later
        // try.
        _server.Break();
        await FLogger.SendAllInOtherThread();
        Assert.Equal(3, Files.Length);
        Assert.Empty(_server.Heard);
    }
}
