/*
 * Tests the saved settings against real files: plain and protected values, backups, keys, locks,
 * late writes and changes that are taken back. Prefs is static, so a test plays a restart by
 * calling Prefs.Open again, either on its own folder or on a copy made by Copy. SavedTwice
 * prepares a save with a backup, and Contents fingerprints a folder to show whether anything in it
 * was touched. Many tests turn the log off first, because they provoke trouble on purpose.
 */
namespace Quorvel.Engine.Tests;

public sealed class PrefsTests : WorldTest, IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no two cases share a folder.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-prefs-").FullName;

    /// <summary>
    /// The class names IDisposable again so that a call through the interface lands here. The
    /// inherited Dispose runs first and the folder goes last.
    /// </summary>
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

        // A stored 0 must win over the default 5; only the absent key gives its default.
        Assert.Equal((0, 7), (Prefs.GetInt("gold", 5), Prefs.GetInt("absent", 7)));
        Assert.Equal((0.2f, "läuft"), (Prefs.GetFloat("speed"), Prefs.GetText("Größe\n\"x\"")));
        // The null stored for squad comes back as an empty text and not as the default x, so the
        // key does exist.
        Assert.Equal((int.MinValue, long.MaxValue, "", true),
            (Prefs.GetSecureInt("gold"), Prefs.GetSecureLong("power"), Prefs.GetSecureText("squad", "x"), Prefs.GetSecureBool("vip")));
        Prefs.Delete("gold");
        Assert.Equal(int.MinValue, Prefs.GetSecureInt("gold"));
        // Protected keys are hidden too: not even their names may stand readable in the file.
        Assert.DoesNotContain("squad", File.ReadAllText(Path.Combine(_folder, "prefs.json")));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, "prefs.key")));
    }

    [Fact]
    public void A_plain_value_of_an_earlier_version_moves_over_when_read_protected()
    {
        Prefs.SetInt("coins", 12);
        Prefs.SetText("name", "Ann");
        Prefs.SetInt("flag", 1);
        // HasSecure already finds the plain value, but only reading it protected moves it over and
        // removes the plain one.
        Assert.True(Prefs.HasSecure("coins"));
        Assert.Equal((12, "Ann"), (Prefs.GetSecureInt("coins"), Prefs.GetSecureText("name")));
        Assert.False(Prefs.Has("coins"));
        // The kind must match. The flag was stored as an int, so reading it as a bool gives false
        // and leaves it where it was.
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
        // The second flush turns the first save into the backup. So gold is 2 in the main file and
        // 1 in the .bak, while sound is 2 in both, which explains the expected values of the rows.
        Prefs.SetSecureInt("gold", 2);
        Prefs.Flush();
        var path = Path.Combine(_folder, "prefs.json");
        // The pattern takes in the key's backup as well, as a good copy of the key would otherwise
        // rescue the values.
        if (main == "wrong key") foreach (var key in Directory.GetFiles(_folder, "prefs.key*")) File.WriteAllBytes(key, new byte[32]);
        else File.WriteAllText(path, main);
        if (backup.Length > 0) File.WriteAllText(path + ".bak", backup);

        // The next start of the program, which knows nothing of this one.
        var restarted = Copy();
        var told = new List<string>();
        void Hear(LogKind kind, string line) => told.Add(line);
        // Listens only while the copy is opened, so that messages from elsewhere are not counted.
        // Written is raised even though Log.On is false.
        Log.Written += Hear;
        Prefs.Open(restarted);
        Log.Written -= Hear;

        Assert.Equal(gold, Prefs.GetSecureInt("gold"));
        Assert.Equal(main == "other" ? 0 : 2, Prefs.GetInt("sound"));
        Assert.Single(told, line => line.Contains("damaged"));
        Assert.Equal(gold == 1 ? PrefsTrouble.FromBackup : PrefsTrouble.BegunAnew, Prefs.Trouble);
        Assert.NotEmpty(Directory.GetFiles(restarted, "*.damaged-*"));
    }

    [Fact]
    public void A_save_whose_key_is_cut_is_kept_whole_beside_the_new_one()
    {
        Log.On = false;
        var copy = SavedTwice();
        foreach (var key in Directory.GetFiles(copy, "prefs.key*")) File.WriteAllBytes(key, [1, 2, 3]);
        var before = Contents(copy);
        Prefs.Open(copy);
        // Three saves, so that both the main file and its backup are replaced at least once. The
        // files set aside must still hold everything that was there before, byte for byte.
        for (var gold = 5; gold < 8; gold++) Prefs.Together(() => Prefs.SetSecureInt("gold", gold));
        Assert.Equal(before, Contents(copy, "*.damaged-*"));
    }

    [Theory]
    [InlineData("prefs.key", 32)]
    [InlineData("prefs.key", 3)]
    [InlineData("prefs.key", 0)]
    [InlineData("prefs.key.bak", 32)]
    [InlineData("prefs.key.bak", 0)] // as in saves that have no copy yet
    public void One_damaged_key_costs_nothing_and_is_made_good(string damaged, int bytesLeft)
    {
        Log.On = false;
        var copy = SavedTwice();
        var key = File.ReadAllBytes(Path.Combine(copy, "prefs.key"));
        // The range makes a new array, so flipping a bit in bad leaves key whole for the
        // comparison at the end. A length of 0 stands for a missing file.
        var bad = key[..bytesLeft];
        if (bytesLeft > 0) bad[^1] ^= 1;
        if (bytesLeft > 0) File.WriteAllBytes(Path.Combine(copy, damaged), bad);
        else File.Delete(Path.Combine(copy, damaged));
        Prefs.Open(copy);
        Assert.Equal((2, PrefsTrouble.None), (Prefs.GetSecureInt("gold"), Prefs.Trouble));
        Assert.All(["prefs.key", "prefs.key.bak"], name => Assert.Equal(key, File.ReadAllBytes(Path.Combine(copy, name))));
    }

    [Fact]
    public void The_latest_five_copies_stay_and_one_takes_the_saves_place_when_it_gets_its_name()
    {
        Prefs.Open(_folder);
        for (var gold = 1; gold <= 7; gold++)
        {
            // Before the last one the clock was set back.
            var minutes = gold % 7;
            // Gives minutes 1 to 6 and then 0, so the seventh copy has the earliest clock time and
            // must still count as the newest.
            WallClock.Set(() => DateTime.UnixEpoch.AddMinutes(minutes));
            Prefs.SetSecureInt("gold", gold);
            Prefs.KeepCopy("replaced", most: 5);
        }
        WallClock.Set(null);
        Assert.Equal(7, Prefs.Within(Prefs.CopiesOf("replaced")[0], () => Prefs.GetSecureInt("gold")));
        World.Reset();
        var copies = Directory.GetFiles(_folder, "prefs.json.replaced-*").Order(StringComparer.Ordinal).ToArray();
        Assert.Equal(5, copies.Length);
        File.Move(copies[0], Path.Combine(_folder, "prefs.json"), overwrite: true);
        Prefs.Open(_folder);
        // Of seven copies the last five stay, gold 3 to 7. The first name in ordinal order is
        // therefore the oldest, gold 3, and it opens as a normal save once it is renamed.
        Assert.Equal((3, PrefsTrouble.None), (Prefs.GetSecureInt("gold"), Prefs.Trouble));
    }

    [Theory]
    [InlineData("prefs.lock", PrefsTrouble.InUse)]
    [InlineData("prefs.json", PrefsTrouble.Unreadable)]
    [InlineData("prefs.key", PrefsTrouble.Unreadable)]
    public void A_save_that_is_held_by_another_is_never_written(string held, PrefsTrouble trouble)
    {
        Log.On = false;
        var copy = SavedTwice();
        var before = Contents(copy);
        // OpenOrCreate is needed because Copy leaves the lock file out. The file is held only
        // during Open; the trouble lasts until the next Open, so the change below is not written
        // although the file is free again.
        using (File.Open(Path.Combine(copy, held), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None)) Prefs.Open(copy);
        Prefs.Together(() => Prefs.SetSecureInt("gold", 9));
        Assert.Equal((trouble, true), (Prefs.Trouble, Prefs.IsFailing));
        Assert.Equal(before, Contents(copy));
        Prefs.Open(copy);
        Assert.Equal((PrefsTrouble.None, 2), (Prefs.Trouble, Prefs.GetSecureInt("gold")));
    }

    [Fact]
    public void A_home_folder_that_takes_nothing_is_a_trouble_to_tell_of()
    {
        if (OperatingSystem.IsWindows()) return;
        Log.On = false;
        var (data, home) = (Environment.GetEnvironmentVariable("QUORVEL_DATA"), Environment.GetEnvironmentVariable("XDG_DATA_HOME"));
        var inTheWay = Path.Combine(_folder, "file");
        File.WriteAllText(inTheWay, "");
        try
        {
            Environment.SetEnvironmentVariable("QUORVEL_DATA", null);
            // The path leads through an ordinary file, so no folder can be made there.
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", Path.Combine(inTheWay, "share"));
            Prefs.Open();
            Assert.True(Prefs.IsFailing);
        }
        finally
        {
            // Environment variables belong to the whole process, so they are put back even if the
            // test fails.
            Environment.SetEnvironmentVariable("QUORVEL_DATA", data);
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", home);
        }
    }

    [Fact]
    public void A_write_that_fails_is_known_and_made_up_for()
    {
        Log.On = false;
        Prefs.Open(_folder);
        // A folder with the name of the file that is written first makes the save fail. Once it is
        // gone, Flush writes the kept change without any new one being made.
        var inTheWay = Directory.CreateDirectory(Path.Combine(_folder, "prefs.json.new"));
        Prefs.Together(() => Prefs.SetSecureInt("gold", 9));
        Assert.True(Prefs.IsFailing);
        inTheWay.Delete();
        Prefs.Flush();
        Assert.False(Prefs.IsFailing);
        Prefs.Open(Copy());
        Assert.Equal(9, Prefs.GetSecureInt("gold"));
    }

    [Fact]
    public void An_export_replaces_the_picked_keys_and_no_others()
    {
        static bool Picks(string key) => key != "music";
        Prefs.SetFloat("speed", 0.2f);
        Prefs.SetSecureLong("power", long.MinValue);
        Prefs.SetInt("music", 1);
        Assert.Equal(2, Prefs.Export(Picks).Count);
        var all = Prefs.Export(_ => true);

        Prefs.DeleteAll();
        Prefs.SetInt("music", 2);
        Prefs.SetInt("later", 3);
        // One entry that is not a number refuses the whole import before anything changes, so
        // later is still there.
        Assert.Throws<FormatException>(() => Prefs.Import(all.Append(new("si gold", "much")), Picks));
        Assert.True(Prefs.Has("later"));
        Prefs.Import(all, Picks);
        // For picked keys the import is the whole truth: later is picked but not in it, and
        // disappears. The key music is not picked, so it keeps its 2 although the export holds 1.
        Assert.Equal((0.2f, long.MinValue, 2, false), (Prefs.GetFloat("speed"), Prefs.GetSecureLong("power"), Prefs.GetInt("music"), Prefs.Has("later")));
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
        // Save only asks for a write; a thousand of them leave no file until the world steps. The
        // change made after that step is written by Quit.
        Assert.False(File.Exists(Path.Combine(_folder, "prefs.json")));
        World.Step();
        Prefs.SetSecureInt("late", 1);
        World.Quit();
        Prefs.Open(_folder);
        Assert.Equal((999, 1), (Prefs.GetSecureInt("key999"), Prefs.GetSecureInt("late")));
    }

    [Fact]
    public void A_late_write_holds_what_was_there_when_it_was_due()
    {
        Prefs.Open(_folder);
        Prefs.WritesLate = true;
        try
        {
            Prefs.SetInt("gold", 1);
            Prefs.SetSecureText("ship", "old");
            // Fixes what is to be written, gold 1 and the old ship, but puts nothing on disk until
            // WriteLate. The changes that follow must not slip into it.
            Prefs.Flush();
            Assert.False(File.Exists(Path.Combine(_folder, "prefs.json")));
            Prefs.SetInt("gold", 2);
            Prefs.SetInt("gems", 3);
            Prefs.DeleteSecure("ship");
            Prefs.WriteLate();
            var killed = Copy();
            Prefs.Open(killed);
            Assert.Equal((1, false, "old"), (Prefs.GetInt("gold"), Prefs.Has("gems"), Prefs.GetSecureText("ship")));
            Prefs.Open(_folder);
            // The later changes were not in that write, yet opening another folder does not lose
            // them.
            Assert.Equal((2, 3, false), (Prefs.GetInt("gold"), Prefs.GetInt("gems"), Prefs.HasSecure("ship")));
        }
        finally { Prefs.WritesLate = false; }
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
            // Inside the change its own deletions are visible at once; only the exception brings
            // gold back to 70 and drops gems.
            Assert.Equal((1, 0), (Prefs.GetInt("music"), Prefs.GetSecureInt("gold")));
            throw new InvalidOperationException();
        }));
        Assert.Equal((1, 70, 0), (Prefs.GetInt("music"), Prefs.GetSecureInt("gold"), Prefs.GetSecureInt("gems")));
    }

    [Fact]
    public void Others_hear_of_a_change_once_it_is_kept_and_never_of_one_that_is_taken_back()
    {
        var told = new List<string>();
        Prefs.Together(() =>
        {
            Prefs.WhenKept(() => told.Add("ship"));
            // The inner change fails on its own and takes only drone with it. The outer one goes
            // on, and ship is told when it ends, not before.
            Assert.Throws<InvalidOperationException>(() => Prefs.Together(() =>
            {
                Prefs.WhenKept(() => told.Add("drone"));
                throw new InvalidOperationException();
            }));
            Assert.Empty(told);
        });
        Assert.Throws<InvalidOperationException>(() => Prefs.Together(() =>
        {
            Prefs.WhenKept(() => told.Add("wing"));
            throw new InvalidOperationException();
        }));
        // A later change that succeeds shows that wing was dropped and not merely put off.
        Prefs.Together(() => Prefs.WhenKept(() => told.Add("pilot")));
        Assert.Equal(["ship", "pilot"], told);
    }

    /// <summary>
    /// The lock file is left out, so a copy starts unlocked and comparisons do not depend on it.
    /// </summary>
    private static string[] Files(string folder, string pattern = "*") =>
        [.. Directory.GetFiles(folder, pattern).Where(file => !file.EndsWith(".lock", StringComparison.Ordinal))];

    /// <summary>
    /// Compares by bytes alone: the names are dropped and the hex texts sorted, so a file that was
    /// only renamed still matches.
    /// </summary>
    private static string[] Contents(string folder, string pattern = "*") =>
        [.. Files(folder, pattern).Select(file => Convert.ToHexString(File.ReadAllBytes(file))).Order()];

    /// <summary>
    /// Leaves gold 2 in the save and gold 1 in its backup, and returns the copy, not the folder
    /// that is open.
    /// </summary>
    private string SavedTwice()
    {
        Prefs.Open(_folder);
        for (var gold = 1; gold <= 2; gold++) Prefs.Together(() => Prefs.SetSecureInt("gold", gold));
        return Copy();
    }

    private string Copy()
    {
        // Lies inside the test's folder and is deleted with it. GetFiles does not look into
        // subfolders, so the copy never contains itself. File.Copy does not overwrite, which
        // allows one call in a test.
        var copy = Directory.CreateDirectory(Path.Combine(_folder, "restarted")).FullName;
        foreach (var file in Files(_folder)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }
}
