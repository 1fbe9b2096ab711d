/*
 * Starts the host with wrong settings and checks the one line the operator gets, and checks the
 * key that the host keeps in its folder. Settings are passed as environment variables, which
 * belong to the whole process, so each test removes them in a finally block. Log is static too:
 * the constructor listens to it, and Dispose puts it back before the folder is deleted.
 */
using System.Net;
using System.Net.Sockets;

namespace Quorvel.Server.Tests;

/// <summary>What an operator gets wrong ends the start in one line that says what to do.</summary>
public sealed class HostStartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-start-").FullName;
    private readonly List<string> _logged = [];

    public HostStartTests()
    {
        Log.On = false;
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Log.On = true;
        Log.Shape = (_, line) => line;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Each case has one wrong setting, and the others are sound. {taken} and {folder} stand for
    /// values that are known only when the test runs.
    /// </summary>
    [Theory]
    [InlineData("QUORVEL_PORT", "99999", "up to 65535")]
    [InlineData("QUORVEL_PORT", "{taken}", "is taken")]
    [InlineData("QUORVEL_SERVER_DATA", "{folder}/file/players", "There can be no folder")]
    [InlineData("QUORVEL_SERVER_DATA", "{folder}/used", "Another host is running on")]
    [InlineData("QUORVEL_CERTIFICATE", "{folder}/none.pfx", "cannot be read")]
    [InlineData("QUORVEL_CERTIFICATE", "{folder}/file", "is a PEM file")]
    public void A_mistake_ends_the_start_in_one_plain_line(string setting, string value, string says)
    {
        // Port 0 lets the system choose a free port, which stays taken until the test ends.
        using var taken = new TcpListener(IPAddress.Loopback, 0);
        taken.Start();
        // Serves two cases: no folder can be made below a file, and its text begins like a PEM
        // certificate.
        File.WriteAllText(Path.Combine(_folder, "file"), "-----BEGIN CERTIFICATE-----");
        // Holds the lock that a running host would have on this folder.
        using var held = FileLock.Take(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "used")).FullName, "server.lock"));
        value = value.Replace("{folder}", _folder, StringComparison.Ordinal)
            .Replace("{taken}", $"{((IPEndPoint)taken.LocalEndpoint).Port}", StringComparison.Ordinal);

        // The setting under test comes last and replaces a default of the same name, where Add
        // would throw. The defaults give a fresh folder and any free port, so that nothing else
        // can go wrong.
        Dictionary<string, string> settings = new() { ["QUORVEL_SERVER_DATA"] = Path.Combine(_folder, "players"), ["QUORVEL_PORT"] = "0", [setting] = value };
        foreach (var (name, text) in settings) Environment.SetEnvironmentVariable(name, text);
        try { Assert.Equal(1, Program.Main([])); }
        finally
        {
            foreach (var name in settings.Keys) Environment.SetEnvironmentVariable(name, null);
        }
        var line = Assert.Single(_logged);
        Assert.Contains(says, line);
        Assert.DoesNotContain('\n', line);
    }

    /// <summary>
    /// With no file or an empty one the host has to make a key; one that is there is read without
    /// its line break. The second reading must give the same key, and the file must hold it.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")] // a first start that was broken off
    [InlineData("_keyOfTheHost\n")]
    public void The_host_s_key_is_never_empty_stays_and_is_read_by_nobody_else(string? before)
    {
        var path = Path.Combine(_folder, NetSettings.ClientKeyFile);
        if (before != null) File.WriteAllText(path, before);
        Environment.SetEnvironmentVariable("QUORVEL_SERVER_DATA", _folder);
        try
        {
            var key = HostSettings.Read().ClientKey;
            Assert.InRange(key.Length, 10, 20);
            Assert.Equal((key, File.ReadAllText(path).Trim()), (HostSettings.Read().ClientKey, key));
            // The rights are checked where the host wrote the key itself, also into an empty file
            // that was there with ordinary rights. Windows has no such file mode.
            if (string.IsNullOrEmpty(before) && !OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        }
        finally { Environment.SetEnvironmentVariable("QUORVEL_SERVER_DATA", null); }
    }

    private void Note(LogKind kind, string text)
    {
        // Plain information is left out, so that Assert.Single counts warnings and errors.
        if (kind != LogKind.Info) _logged.Add(text);
    }
}
