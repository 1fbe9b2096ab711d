using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;

namespace Quorvel.Server.Tests;

/// <summary>A copy of the game with its own save. Only one runs at a time, since a process has one world.</summary>
public sealed class Installation : IDisposable
{
    /// <summary>A busy machine needs longer than any player would wait.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-copy-").FullName;

    [ModuleInitializer]
    internal static void WaitForEachServersEnd() => DirectLink.LongestGoodbye = Patience;

    /// <summary>Starts the game and waits until the server has let it in. Without a scene no behaviour wakes, so none hears the login.</summary>
    public void Start(IServerLink link, Action? scene = null)
    {
        StartAlone();
        if (scene != null) Scenes.Open("Test", scene);
        NetManager.Instance.Start(link);
        WaitUntil(() => NetManager.Instance.IsOnline && CachePvp.IsSentValidateId == 1);
    }

    /// <summary>No server can be reached.</summary>
    public void StartAlone()
    {
        World.Reset();
        GameContext.isInGameCampaign = false;
        Prefs.Open(_folder);
    }

    public void Quit()
    {
        NetManager.Instance.Stop();
        Prefs.Flush();
    }

    /// <summary>The save is gone; the machine is the same.</summary>
    public void LoseSave()
    {
        foreach (var file in Directory.GetFiles(_folder)) File.Delete(file);
    }

    /// <summary>The folder as it is now, elsewhere.</summary>
    public Installation Copy()
    {
        var copy = new Installation();
        foreach (var file in Directory.GetFiles(_folder, "prefs.json*").Concat(Directory.GetFiles(_folder, "prefs.key*")))
            File.Copy(file, Path.Combine(copy._folder, Path.GetFileName(file)));
        return copy;
    }

    /// <summary>The last save that a server's copy has replaced takes its old place, as the guide says.</summary>
    public void PutBack() =>
        File.Move(Directory.GetFiles(_folder, "prefs.json.replaced-*").Max(StringComparer.Ordinal)!, Path.Combine(_folder, "prefs.json"), overwrite: true);

    /// <summary>Takes over files of a save in tests/Saves, and opens it.</summary>
    public void Inherit(string save, params string[] files)
    {
        foreach (var file in files) File.Copy(Path.Combine(AppContext.BaseDirectory, "Saves", save, file), Path.Combine(_folder, file));
        Prefs.Open(_folder);
    }

    /// <summary>The same for what "heirloom" has left; it lies where it lay.</summary>
    public void InheritHeirloom(string version)
    {
        System.IO.Compression.ZipFile.ExtractToDirectory(Path.Combine(AppContext.BaseDirectory, "Saves", version + ".zip"), _folder);
        DeviceIdentity.Elsewhere = Heirloom.Place;
        Prefs.Open(_folder);
    }

    public DirectLink LinkToOwnServer() => DirectLink.To(_folder);

    /// <summary>Wins any daily race, and can be flown in its first 25 minutes.</summary>
    public static int WinningScoreOf(string mission) => mission.Contains("enemies", StringComparison.Ordinal) ? 9000
        : mission.Contains("gold", StringComparison.Ordinal) ? ControllResourceCollectSheetSource.Get(GameContext.MAXWORLD).gold / 2 : 50;

    /// <summary>Fails with what was waited for, and with the errors that were logged meanwhile.</summary>
    public static void WaitUntil(Func<bool> isSo, [CallerArgumentExpression(nameof(isSo))] string wish = "")
    {
        var errors = new ConcurrentQueue<string>();
        Log.Written += Keep;
        var happened = SpinWait.SpinUntil(() =>
        {
            World.Step();
            return isSo();
        }, Patience);
        Log.Written -= Keep;
        Assert.True(happened, string.Join('\n', errors.Prepend($"It never came so far: {wish}")));

        void Keep(LogKind kind, string line)
        {
            if (kind == LogKind.Error) errors.Enqueue(line);
        }
    }

    public void Dispose()
    {
        NetManager.Instance.Stop();
        World.Reset();
        DeviceIdentity.Elsewhere = null;
        Directory.Delete(_folder, recursive: true);
    }
}
