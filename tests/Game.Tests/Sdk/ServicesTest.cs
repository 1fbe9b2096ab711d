/*
 * Gives service tests their own data folder, a wall clock that follows Now, and a record of what
 * is logged. A test usually calls StartServices, acts, and may call Restart to see what was kept,
 * as the folder stays the same until Dispose.
 */
using System.Text.Json.Nodes;

namespace Quorvel.Game.Tests;

/// <summary>A game with a data folder of its own, a date that stands still, and a way to start it again.</summary>
public abstract class ServicesTest : GameTest
{
    protected ServicesTest()
    {
        // The function reads Now at every call, so a test moves the clock just by setting the
        // property.
        WallClock.Set(() => Now.ToUniversalTime());
        Log.Written += Note;
        Prefs.Open(Folder);
    }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("quorvel-services-").FullName;

    /// <summary>A Wednesday.</summary>
    protected DateTime Now { get; set; } = new(2026, 3, 4, 10, 0, 0, DateTimeKind.Local);

    protected List<string> Logged { get; } = [];

    protected static JsonNode[] Records(string path) =>
        [.. Outside.Services.LocalWeb.Records.Select(line => JsonNode.Parse(line)!).Where(record => (string?)record["path"] == path)
            .Select(record => record["data"]!)];

    protected static void StartServices(double seconds = 7)
    {
        Templates.Spawn("Services");
        World.Run(seconds);
    }

    protected void Restart(bool crashes = false)
    {
        // A crash skips World.Quit, so whatever the game does on quitting does not happen.
        if (!crashes) World.Quit();
        World.Reset();
        Prefs.Open(Folder);
        Scenes.Open("Test");
    }

    public override void Dispose()
    {
        Log.Written -= Note;
        WallClock.Set(null);
        (RoyaltyCache.IsSubscribedRoyaltyFire, RoyaltyCache.IsSubscribedRoyaltyIce, NetSettings.Server) = (false, false, NetSettings.BuiltIn);
        base.Dispose();
        // The folder is deleted after the base class is done, so that it is still there while the
        // game is taken down.
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private void Note(LogKind kind, string text)
    {
        // A List does not bear adding from several threads at once, and log lines may come from
        // any.
        lock (Logged) Logged.Add(text);
    }
}
