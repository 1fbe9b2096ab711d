/*
 * Runs the game's download code in this process against a real host on a free local port. Offer
 * puts files into the host's content folder, and Check lets the game look for them and says how
 * that ended. The game moves on only when World is stepped, so whatever waits for a download goes
 * through RunUntil. World, Prefs, Assets and ContentStore are static, so Dispose sets most of that
 * back before the next test builds its own host and folder.
 */
using System.IO.Compression;
using System.Net;
using Quorvel.Engine;
using Quorvel.Game.Flow;
using Quorvel.Game.Net;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>The game's downloads against the real host.</summary>
public sealed class DownloadTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly GameServer _server;
    private readonly Microsoft.AspNetCore.Builder.WebApplication _host;

    /// <summary>
    /// The host has to be started before its address is read, since port 0 is replaced by a real
    /// one at the start. The game is then reset, given its own folder and the host's content
    /// address, and run for a while in its first scene.
    /// </summary>
    public DownloadTests()
    {
        _server = new GameServer(PlayerStore.Open(Path.Combine(_folder, "server.db")));
        _host = Program.Build(new HostSettings { Folder = _folder, Port = 0, ClientKey = "key" }, _server);
        _host.StartAsync().GetAwaiter().GetResult();
        World.Reset();
        Prefs.Open(Path.Combine(_folder, "player"));
        ContentStore.Address = ContentStore.FolderAt(_host.Urls.First() + "/content");
        _ = Scenes.Load("Home");
        World.Run(1.5);
    }

    /// <summary>
    /// The game lets go of its content first, then host and server are closed, and the folder goes
    /// last because the server's store lies in it.
    /// </summary>
    public void Dispose()
    {
        ContentStore.Address = null;
        World.Reset();
        Assets.UseRoot(null);
        _host.DisposeAsync().AsTask().GetAwaiter().GetResult();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Two templates are offered, but just FarArena.xml ends up in the store's folder: GoldButton
    /// is one the game has already. The second check finds nothing more to fetch.
    /// </summary>
    [Fact]
    public void What_the_game_lacks_is_fetched_once_and_nothing_of_its_own_is_replaced()
    {
        Offer("LevelPvP/FarArena.xml", "<Object name=\"far\"/>");
        Offer("LevelPvP/GoldButton.xml", "<Object/>");
        Assert.False(Templates.Has("FarArena"));

        Assert.Equal("fetched", Check());
        Assert.True(Templates.Has("FarArena"));
        Assert.Equal(["FarArena.xml"], Directory.GetFiles(ContentStore.Folder!).Select(Path.GetFileName));
        Assert.Equal("here", Check());
    }

    /// <summary>
    /// With no address set the game finds nothing to fetch, although the host offers a file. The
    /// address in the remote config then leads to it.
    /// </summary>
    [Fact]
    public void The_server_may_name_another_host_for_downloads()
    {
        Offer("LevelPvP/FarArena.xml", "<Object name=\"far\"/>");
        ContentStore.Address = null;
        Assert.Equal("here", Check());
        RemoteConfigManager.Config = new RemoteConfigData { remoteConfigAddress = 1, urlAddressableAndroid = _host.Urls.First() + "/content" };
        Assert.Equal("fetched", Check());
    }

    [Fact]
    public void A_file_that_is_not_the_one_in_the_catalogue_is_not_used_and_the_player_is_told()
    {
        Offer("LevelPvP/FarArena.xml", "<Object name=\"far\"/>");
        var catalogue = DownloadAddressableManager.Instance.Run(DownloadAddressableManager.Instance.UpdateCatalogs());
        RunUntil(() => catalogue.Finished);
        // The file changes after the catalogue was read. "far" and "bad" are equally long, so the
        // size alone would not give the change away.
        Offer("LevelPvP/FarArena.xml", "<Object name=\"bad\"/>");

        // The empty answer means that neither callback came and a notice was shown instead.
        Assert.Equal("", Check());
        Assert.False(Templates.Has("FarArena"));
    }

    /// <summary>
    /// The store server.db really lies beside the content folder, so a path that got out would find
    /// a file and not answer NotFound. The slashes and dots are encoded to keep them from being
    /// plain path steps in the address.
    /// </summary>
    [Theory]
    [InlineData("content/..%2Fserver.db")]
    [InlineData("content/%2E%2E/server.db")]
    [InlineData("content/LevelPvP/..%2F..%2Fserver.db")]
    public async Task The_host_hands_out_nothing_beside_its_content(string path)
    {
        using var client = new HttpClient();
        Assert.Equal(HttpStatusCode.NotFound, (await client.GetAsync(new Uri($"{_host.Urls.First()}/{path}"))).StatusCode);
    }

    /// <summary>
    /// Version 1 ends well with no waves, as it is not newer; 4000000 brings one. A version that is
    /// no number and an entry name that leads out of the folder end with an error.
    /// </summary>
    [Theory]
    [InlineData("1", "Wave1.xml", true, 0, "")]
    [InlineData("4000000", "Wave1.xml", true, 1, "")]
    [InlineData("12a", "Wave1.xml", false, 0, "Parse version error")]
    [InlineData("4000000", "../Wave1.xml", false, 0, "../Wave1.xml is no template of waves")]
    public void Waves_come_only_when_they_are_newer_and_sound(string version, string name, bool isDone, int feeders, string error)
    {
        Offer("pvpversion", version);
        // Offer has made the content folder by now. The entry's writer and then the archive must
        // be closed before the download, as a zip gets its directory when it is closed.
        using (var zip = ZipFile.Open(Path.Combine(_folder, "content", "pvpdata"), ZipArchiveMode.Create))
        using (var text = new StreamWriter(zip.CreateEntry(name).Open()))
            text.Write("<Object><WaveCacheManager/></Object>");
        var bundle = new DownloadAssetBundle();

        var download = DownloadAddressableManager.Instance.Run(bundle.Start());
        RunUntil(() => download.Finished);

        // A missing result counts as 0 waves. The running mark has to be gone after an error too,
        // or it would stand in the way of another download.
        Assert.Equal((isDone, feeders, error, false), (bundle.IsDone, bundle.Result?.Count ?? 0, bundle.Error, DownloadAssetBundle.isRunning));
        // The last case also offers 4000000, but its waves are refused, so that version must not
        // be remembered.
        Assert.Equal(feeders == 1, CachePvp.PvpVersion == 4000000);
    }

    /// <summary>
    /// Answers "fetched" or "here" by the callback that came, or "" if a notice popped up before
    /// either.
    /// </summary>
    private static string Check()
    {
        var answer = "";
        DownloadAddressableManager.Instance.CheckDownload(ContentLabels.PvP, () => answer = "fetched", () => answer = "here");
        RunUntil(() => answer.Length > 0 || PopupStageManager.isTop(typeof(PopupNotice)));
        return answer;
    }

    /// <summary>
    /// Steps the game until the condition holds, and fails the test after 60 seconds of real time.
    /// </summary>
    private static void RunUntil(Func<bool> isSo) => Assert.True(SpinWait.SpinUntil(() =>
    {
        World.Step();
        return isSo();
    }, TimeSpan.FromSeconds(60)));

    /// <summary>
    /// The name may hold folders, which are made as needed. A file of the same name is overwritten,
    /// which the test of the changed file relies on.
    /// </summary>
    private void Offer(string name, string text)
    {
        var path = Path.Combine(_folder, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
