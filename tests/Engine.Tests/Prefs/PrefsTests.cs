namespace Quorvel.Engine.Tests;

public sealed class PrefsTests : WorldTest, IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-prefs-").FullName;

    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Both_spaces_survive_a_restart_apart_from_each_other()
    {
        Prefs.Open(_folder);
        Prefs.SetInt("gold", 0);
        Prefs.SetFloat("speed", 0.2f);
        Prefs.SetText("Größe\n\"x\"", "läuft");
        Prefs.SetSecureInt("gold", int.MinValue);
        Prefs.SetSecureLong("power", long.MaxValue);
        Prefs.SetSecureText("squad", null);
        Prefs.SetSecureBool("vip", true);
        Prefs.Open(_folder);

        Assert.Equal((0, 7), (Prefs.GetInt("gold", 5), Prefs.GetInt("absent", 7)));
        Assert.Equal((0.2f, "läuft"), (Prefs.GetFloat("speed"), Prefs.GetText("Größe\n\"x\"")));
        Assert.Equal((int.MinValue, long.MaxValue, "", true), (Prefs.GetSecureInt("gold"), Prefs.GetSecureLong("power"), Prefs.GetSecureText("squad", "x"), Prefs.GetSecureBool("vip")));
        Prefs.Delete("gold");
        Assert.Equal(int.MinValue, Prefs.GetSecureInt("gold"));
        Assert.DoesNotContain("squad", File.ReadAllText(Path.Combine(_folder, "prefs.json")));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, "prefs.key")));
    }

    [Fact]
    public void A_plain_value_of_an_earlier_version_moves_over_when_read_protected()
    {
        Prefs.SetInt("coins", 12);
        Prefs.SetText("name", "Ann");
        Prefs.SetInt("flag", 1);
        Assert.True(Prefs.HasSecure("coins"));
        Assert.Equal((12, "Ann"), (Prefs.GetSecureInt("coins"), Prefs.GetSecureText("name")));
        Assert.False(Prefs.Has("coins"));
        Assert.False(Prefs.GetSecureBool("flag"));
        Assert.Equal(9, Prefs.GetSecureInt("name", 9));
        Assert.True(Prefs.Has("flag"));
        Prefs.DeleteAll();
        Assert.False(Prefs.HasSecure("coins") || Prefs.Has("flag"));
    }

    [Theory]
    [InlineData("", "", 1)]                              // an empty file: the save before it
    [InlineData("{\"plain\":{\"i gold\":", "", 1)]       // cut off in the middle
    [InlineData("other", "other", 0)]                    // both damaged: defaults
    [InlineData("wrong key", "", 0)]                     // protected values are lost, the settings stay
    public void Damaged_files_never_stop_the_game(string main, string backup, int gold)
    {
        Log.On = false;
        Prefs.Open(_folder);
        Prefs.SetSecureInt("gold", 1);
        Prefs.SetInt("sound", 2);
        Prefs.Flush();
        Prefs.SetSecureInt("gold", 2);
        Prefs.Flush();
        var path = Path.Combine(_folder, "prefs.json");
        if (main == "wrong key") File.WriteAllBytes(Path.Combine(_folder, "prefs.key"), new byte[32]);
        else File.WriteAllText(path, main);
        if (backup.Length > 0) File.WriteAllText(path + ".bak", backup);

        // The next start of the program, which knows nothing of this one.
        var restarted = Path.Combine(_folder, "restarted");
        Directory.CreateDirectory(restarted);
        foreach (var file in Directory.GetFiles(_folder)) File.Copy(file, Path.Combine(restarted, Path.GetFileName(file)));
        var told = new List<string>();
        void Hear(LogKind kind, string line) => told.Add(line);
        Log.Written += Hear;
        Prefs.Open(restarted);
        Log.Written -= Hear;

        Assert.Equal(gold, Prefs.GetSecureInt("gold"));
        Assert.Equal(main == "other" ? 0 : 2, Prefs.GetInt("sound"));
        Assert.Single(told, line => line.Contains("damaged"));
        Assert.NotEmpty(Directory.GetFiles(restarted, "*.damaged-*"));
    }

    [Fact]
    public void A_burst_of_changes_becomes_one_write_in_the_background()
    {
        Prefs.Open(_folder);
        for (var i = 0; i < 1000; i++)
        {
            Prefs.SetSecureInt($"key{i}", i);
            Prefs.Save();
        }
        Assert.False(File.Exists(Path.Combine(_folder, "prefs.json")));
        World.Step();
        Prefs.SetSecureInt("late", 1);
        World.Quit();
        Prefs.Open(_folder);
        Assert.Equal((999, 1), (Prefs.GetSecureInt("key999"), Prefs.GetSecureInt("late")));
    }

    [Fact]
    public void A_change_that_fails_half_way_leaves_everything_as_it_was()
    {
        Prefs.SetInt("music", 1);
        Prefs.SetSecureInt("gold", 70);
        Assert.Throws<InvalidOperationException>(() => Prefs.Together(() =>
        {
            Prefs.DeleteAll(key => key != "music");
            Prefs.SetSecureInt("gems", 5);
            Assert.Equal((1, 0), (Prefs.GetInt("music"), Prefs.GetSecureInt("gold")));
            throw new InvalidOperationException();
        }));
        Assert.Equal((1, 70, 0), (Prefs.GetInt("music"), Prefs.GetSecureInt("gold"), Prefs.GetSecureInt("gems")));
    }
}
