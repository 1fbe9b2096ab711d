using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Damage to the store costs what is damaged and no more, and nobody whom it concerns is told nothing.</summary>
public sealed class DamagedStoreTests(Xunit.Abstractions.ITestOutputHelper output) : IDisposable
{
    private const int Players = 60, Places = 100, BadBytes = 100;

    // Nobody misses these, or the game says them again.
    private static readonly string[] _unnoticed = ["chore", "language", "latest_line", "log", "offer_shown", "player_state", "step", "store_loss",
        "sqlite_sequence"];

    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Bad_bytes_at_a_hundred_places_make_no_player_unknown_and_leave_nobody_untold(bool hasLateCopy)
    {
        // A new store has a copy before it has players.
        Installation.WaitUntil(() => File.Exists(StoreCopies.CopyOf(_meeting.StorePath)));
        var tokens = await Grow(Players);
        if (hasLateCopy) await _meeting.Server.Get<StoreCopies>().Take();
        _meeting.Server.Dispose();
        var (whole, before, random) = (File.ReadAllBytes(_meeting.StorePath), Read(_meeting.StorePath), new Random(90));
        var (found, unknown, untold) = (0, 0, 0);
        for (var place = 0; place < Places; place++)
        {
            var bytes = (byte[])whole.Clone();
            random.NextBytes(bytes.AsSpan(place == 0 ? 0 : random.Next(bytes.Length - BadBytes), BadBytes));
            File.WriteAllBytes(_meeting.StorePath, bytes);
            found += Check(tokens, before, ref unknown, ref untold);
        }
        output.WriteLine($"{Places} places in {whole.Length >> 10} KB: {found} new stores, {unknown} players unknown, {untold} rows lost without a word");
        Assert.Equal((true, 0, 0), (found > 0, unknown, untold));
    }

    /// <summary>As a host leaves it that did not end by itself: what was written last is only in the log beside the store.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(Players)] // the log has begun anew, and what follows its end is in the store already
    public async Task Bad_bytes_in_the_log_that_a_killed_host_leaves_cost_no_more_than_in_the_store(int players)
    {
        Installation.WaitUntil(() => File.Exists(StoreCopies.CopyOf(_meeting.StorePath)));
        var tokens = await Grow(players);
        var (store, log) = (ReadShared(_meeting.StorePath), ReadShared(_meeting.StorePath + "-wal"));
        _meeting.Server.Dispose();
        var (before, random) = (Read(_meeting.StorePath), new Random(90));
        var (unknown, untold, damaged) = (0, 0, 0);
        for (var place = -1; place < Places / 2; place++)
        {
            var bytes = (byte[])log.Clone();
            if (place >= 0) random.NextBytes(bytes.AsSpan(place == 0 ? 0 : random.Next(bytes.Length - BadBytes), BadBytes));
            File.WriteAllBytes(_meeting.StorePath, store);
            File.WriteAllBytes(_meeting.StorePath + "-wal", bytes);
            damaged += Check(tokens, before, ref unknown, ref untold);
            if (place < 0) Assert.Equal(0, damaged);
        }
        output.WriteLine(
            $"{Places / 2} places in {log.Length >> 10} KB: {damaged} files put aside, {unknown} players unknown, {untold} rows lost without a word");
        Assert.Equal((0, 0), (unknown, untold));

        static byte[] ReadShared(string path)
        {
            using var file = File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes;
        }
    }

    [Theory]
    [InlineData("bad bytes", true)]
    [InlineData("empty", true)]
    [InlineData("gone", true)]
    [InlineData("empty", false)]
    public async Task A_store_that_is_lost_comes_back_from_its_copy_or_says_so_and_gives_no_code_twice(string damage, bool hasCopy)
    {
        var ann = await _meeting.Join("Ann");
        if (hasCopy) await _meeting.Server.Get<StoreCopies>().Take();
        var bob = await _meeting.Join("Bob");
        var log = File.ReadAllBytes(_meeting.StorePath + "-wal");
        await _meeting.Restart(meanwhile: () =>
        {
            // As a host leaves it that did not end by itself; all but an empty store would still be mended by it.
            if (damage != "bad bytes") File.WriteAllBytes(_meeting.StorePath + "-wal", log);
            if (damage == "gone") File.Delete(_meeting.StorePath);
            else File.WriteAllBytes(_meeting.StorePath, damage == "empty" ? [] : new byte[5000]);
            if (!hasCopy) File.Delete(StoreCopies.CopyOf(_meeting.StorePath));
        });
        Assert.Contains("damaged", _meeting.Logged.First());

        var annNow = new TestLine(_meeting.Server);
        await annNow.Ask(Events.GET_TOKEN, new { deviceId = "the-device-of-Ann     ", uniqueId = "the-device-of-Ann     ", code = $"{ann.Player}" });
        Assert.Equal(hasCopy, annNow.Player == ann.Player);
        var (bobNow, _) = await TestLine.Register(_meeting.Server, "the-device-of-Bob     ");
        Assert.True(bobNow.Player > bob.Player);

        // One mail, in the player's language; who comes again hears nothing more.
        var mails = await _meeting.Get(server => server.Get<MailBox>().Fetch(annNow.Player));
        Assert.Contains(hasCopy ? "last hours"
            : $"{annNow.Player}", Assert.Single(mails, mail => mail.message?.Contains("memory", StringComparison.Ordinal) == true).message);
        await annNow.Leave();
        await _meeting.Join("Ann");
        Assert.DoesNotContain(await _meeting.Get(server => server.Get<MailBox>().Fetch(annNow.Player)), mail =>
            mail.message?.Contains("memory", StringComparison.Ordinal) == true);
    }

    [Theory]
    [InlineData(true)] // the note of given codes lies beside it still
    [InlineData(false)] // it has come to another machine
    public async Task A_backup_that_is_put_back_gives_no_code_twice(bool isSameFolder)
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Server.Get<StoreCopies>().Take();
        var (backup, bob) = (File.ReadAllBytes(StoreCopies.CopyOf(_meeting.StorePath)), await _meeting.Join("Bob"));
        await _meeting.Restart(meanwhile: () =>
        {
            foreach (var file in Directory.GetFiles(_meeting.Folder, isSameFolder ? "server.db-*" : "server.db*")) File.Delete(file);
            File.WriteAllBytes(_meeting.StorePath, backup);
        });
        Assert.Equal(ann.Player, (await _meeting.Join("Ann")).Player);
        Assert.True((await _meeting.Join("Cid")).Player > bob.Player);
        Assert.Empty(_meeting.Logged);

        // Whoever came after the backup hears why the code is another.
        var bobNow = new TestLine(_meeting.Server);
        await bobNow.Ask(Events.GET_TOKEN, new { code = $"{bob.Player}", installation = "the-installation-of-Bob" });
        Assert.Contains(await _meeting.Get(server => server.Get<MailBox>().Fetch(bobNow.Player)), mail =>
            mail.message?.Contains($"{bobNow.Player}", StringComparison.Ordinal) == true);
    }

    [Fact]
    public async Task A_folder_that_is_put_back_whole_gives_no_code_twice()
    {
        await _meeting.Join("Ann");
        var backup = new Dictionary<string, byte[]>();
        await _meeting.Restart(meanwhile: () =>
        {
            foreach (var file in Directory.GetFiles(_meeting.Folder)) backup[file] = File.ReadAllBytes(file);
        });
        var bob = await _meeting.Join("Bob");
        await _meeting.Restart(TimeSpan.FromDays(1), () =>
        {
            foreach (var file in Directory.GetFiles(_meeting.Folder)) File.Delete(file);
            foreach (var (file, bytes) in backup) File.WriteAllBytes(file, bytes);
        });
        // Bob need not have been the only one.
        Assert.True((await _meeting.Join("Cid")).Player > bob.Player + 5000);
    }

    [Fact]
    public async Task Nobody_gets_a_code_that_could_not_be_noted()
    {
        // As on a full disk: the note cannot be written.
        var note = Directory.CreateDirectory(_meeting.StorePath + ".codes.new");
        for (var i = 0; i < 2; i++)
        {
            var line = new TestLine(_meeting.Server);
            await line.Say(Events.GET_TOKEN, "{}");
            Assert.Equal((true, 0), (line.IsClosed, line.Player));
        }
        note.Delete();
        Assert.True((await _meeting.Join("Ann")).Player > 0);
        _meeting.Logged.Clear();
    }

    [Fact]
    public async Task A_copy_for_which_there_is_no_room_is_not_begun_and_leaves_nothing()
    {
        var (copies, half) = (_meeting.Server.Get<StoreCopies>(), StoreCopies.CopyOf(_meeting.StorePath) + ".new");
        // The first tick takes the first one.
        await _meeting.Server.Tick();
        await copies.Take();
        var last = File.GetLastWriteTimeUtc(StoreCopies.CopyOf(_meeting.StorePath));
        File.WriteAllText(half, "of a host that was killed");
        copies.BytesLeftFree = long.MaxValue / 2;
        await copies.Take();
        Assert.Contains("MB are free", Assert.Single(_meeting.Logged));
        Assert.Equal((false, last), (File.Exists(half), File.GetLastWriteTimeUtc(StoreCopies.CopyOf(_meeting.StorePath))));
    }

    [Fact]
    public void A_first_start_that_was_broken_off_is_no_damage()
    {
        var path = Path.Combine(_meeting.Folder, "new.db");
        File.WriteAllBytes(path, []);
        using var store = PlayerStore.Open(path);
        Assert.Null(store.Number("SELECT 1 FROM sqlite_master WHERE name = 'store_loss'"));
    }

    [Fact]
    public async Task Each_damaged_store_is_kept_and_gifts_that_can_be_read_are_still_there()
    {
        var ann = await _meeting.Join("Ann");
        for (var gift = 0; gift < 8; gift++)
            await _meeting.Server.Do(() => _meeting.Server.Get<MailBox>().Send(ann.Player, new QuorvelMail { items = [new(QuorvelMail.ITEM_GEM, 5)] }));
        for (var time = 1; time <= 2; time++)
        {
            // What the stranger said there may be lost with it.
            await _meeting.Restart(off: TimeSpan.FromHours(1), asBuiltIn: true,
                meanwhile: () => Break("language", at: 0, [.. Enumerable.Repeat((byte)0xEE, BadBytes)]));
            Assert.Equal(time, Directory.GetFiles(_meeting.Folder, "server.db.damaged-*").Length);
            Assert.Equal(8, await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM mail WHERE owes AND player = $0", ann.Player)));
        }
    }

    [Fact]
    public async Task Rows_that_a_page_has_forgotten_are_told_to_all_when_nothing_else_knows_them()
    {
        var players = (await Grow(5)).Keys;
        await _meeting.Server.Do(() =>
        {
            foreach (var player in players) _meeting.Server.Players.Run("INSERT INTO duel_trophy VALUES ($0)", player);
        });
        // The number of rows on the page.
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () => Break("duel_trophy", at: 3, [0, 1]));
        Assert.Contains("duel_trophy", _meeting.Logged.First());
        Assert.Equal(players, await _meeting.Get(server => server.Players.All("SELECT player FROM store_loss WHERE player > 100000", row => row.GetInt64(0))));
    }

    [Fact]
    public async Task One_bad_byte_in_a_token_or_in_its_index_makes_nobody_unknown()
    {
        var (player, token) = (await Grow(1)).Single();
        await _meeting.Server.Get<StoreCopies>().Take();
        _meeting.Server.Dispose();
        var whole = File.ReadAllBytes(_meeting.StorePath);
        var places = Enumerable.Range(0, whole.Length - token.Length).Where(at => whole.AsSpan(at, token.Length).SequenceEqual(token)).ToList();
        Assert.True(places.Count > 1);
        foreach (var place in places)
        {
            var bytes = (byte[])whole.Clone();
            bytes[place] ^= 1;
            File.WriteAllBytes(_meeting.StorePath, bytes);
            using var store = PlayerStore.Open(_meeting.StorePath);
            Assert.Equal(player, Account.WithToken(store, token)?.Id);
        }
    }

    [Fact]
    public async Task A_lost_row_gets_the_token_that_its_index_knows_not_the_older_one_of_the_copy()
    {
        var player = (await Grow(1)).Keys.Single();
        await _meeting.Server.Get<StoreCopies>().Take();
        var token = SHA256.HashData([7]);
        await _meeting.Server.Do(() => _meeting.Server.Players.Run("UPDATE player SET token = $1 WHERE id = $0", player, token));
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () => Break("player", at: 0, [.. Enumerable.Repeat((byte)0xEE, BadBytes)]));
        Assert.Equal(player, await _meeting.Get(server => Account.WithToken(server.Players, token)?.Id));
    }

    [Fact]
    public async Task A_store_that_has_forgotten_which_tables_it_has_still_starts()
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () =>
        {
            Break("step", at: 0, [.. Enumerable.Repeat((byte)0xEE, BadBytes)]);
            File.Delete(StoreCopies.CopyOf(_meeting.StorePath));
        });
        Assert.Equal(ann.Player, (await _meeting.Join("Ann")).Player);
    }

    [Fact]
    public async Task What_lies_between_two_damaged_pages_is_kept()
    {
        var ann = await _meeting.Join("Ann");
        var filler = new string('x', 1000);
        await _meeting.Server.Do(() =>
        {
            for (var i = 0; i < 200; i++)
                _meeting.Server.Players.Run("INSERT INTO mail (player, waits, owes, body) VALUES ($0, 0, 0, $1)", ann.Player, $"\"{i:000} {filler}\"");
        });
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () =>
        {
            var bytes = File.ReadAllBytes(_meeting.StorePath);
            foreach (var text in (string[])["040 xx", "160 xx"])
                bytes.AsSpan(bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) / 4096 * 4096, BadBytes).Fill(0xEE);
            File.WriteAllBytes(_meeting.StorePath, bytes);
        });
        Assert.InRange((int)(await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM mail WHERE body LIKE '%xx%'")))!, 190, 199);
    }

    /// <summary>A new clan with the number of an old one would have its members, and a new mail would be one that was read.</summary>
    [Theory]
    [InlineData("language")]
    [InlineData("sqlite_sequence")] // which knows the last ones
    public async Task A_number_whose_row_has_gone_is_not_given_again(string damaged)
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Server.Get<StoreCopies>().Take();
        await Send();
        var last = await Send();
        await _meeting.Server.Do(() => _meeting.Server.Players.Run("DELETE FROM mail WHERE id = $0", last));
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () => Break(damaged, at: 0, [.. Enumerable.Repeat((byte)0xEE, BadBytes)]));
        Assert.True(await Send() > last);

        Task<long?> Send() => _meeting.Get(server =>
        {
            server.Get<MailBox>().Send(ann.Player, new QuorvelMail());
            return server.Players.Number("SELECT max(id) FROM mail");
        });
    }

    /// <summary>Or the game with the newer one would take it for old, and give way.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public async Task A_save_that_was_lost_counts_as_old_as_its_copy(bool hasCopy, int sequence)
    {
        var ann = await _meeting.Join("Ann");
        await _meeting.Server.Get<StoreCopies>().Take();
        await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 7, player = new { name = "Ann" }, clientData = new { } });
        await _meeting.Restart(off: TimeSpan.FromHours(1), meanwhile: () =>
        {
            Break("player_state", at: 3, [0, 0]);
            if (!hasCopy) File.Delete(StoreCopies.CopyOf(_meeting.StorePath));
        });
        Assert.Equal(sequence, await _meeting.Get(server => Account.Find(server.Players, ann.Player)!.Sequence));
        Assert.Equal(1, await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM store_loss WHERE player = $0", ann.Player)));
    }

    [Fact]
    public async Task A_host_that_runs_on_takes_one_copy_after_the_other()
    {
        var (copies, copy) = (_meeting.Server.Get<StoreCopies>(), StoreCopies.CopyOf(_meeting.StorePath));
        await copies.Take();
        copies.Every = TimeSpan.FromMilliseconds(10);
        for (var times = 0; times < 2; times++)
        {
            var last = File.GetLastWriteTimeUtc(copy);
            await _meeting.Server.Tick();
            Installation.WaitUntil(() => File.GetLastWriteTimeUtc(copy) > last);
        }
    }

    [Fact]
    public async Task What_is_damaged_at_rest_does_not_take_the_place_of_its_sound_copy()
    {
        var player = (await Grow(1)).Keys.Single();
        var copies = _meeting.Server.Get<StoreCopies>();
        await copies.Take();
        var first = LastCopy();
        await _meeting.Server.Do(() => _meeting.Server.Players.Run(
            "UPDATE player_state SET state = replace(state, '{', '[') WHERE player > 100000; UPDATE player SET sequence = 9 WHERE id > 100000"));
        await copies.Take();
        // Nobody need come for that: until it is mended there is no newer copy for anybody.
        await _meeting.Server.Tick();
        Installation.WaitUntil(() => LastCopy() > first);
        Assert.Equal("{}", await _meeting.Get(server =>
            server.Players.First("SELECT state FROM player_state WHERE player = $0", row => row.GetString(0), player)));
        // As old as it is, or the game would give way to it; and he is told.
        Assert.Equal((5, 1), await _meeting.Get(server => (Account.Find(server.Players, player)!.Sequence,
            server.Players.Number("SELECT count(*) FROM store_loss WHERE player = $0", player))));

        await _meeting.Server.Do(() => _meeting.Server.Players.Run("UPDATE mail SET body = replace(body, '{', '[')"));
        await copies.Take();
        await _meeting.Restart();
        Assert.Equal(1, await _meeting.Get(server => server.Get<MailBox>().Fetch(player).Count(mail => mail.message == "For 0")));

        DateTime LastCopy() => File.GetLastWriteTimeUtc(StoreCopies.CopyOf(_meeting.StorePath));
    }

    [Fact]
    public async Task Texts_that_are_no_records_are_no_damage()
    {
        await _meeting.Server.Do(() => _meeting.Server.Players.Run("INSERT INTO war_match (week, bosses, pools, caught) VALUES (1, '3 7 9', '100 200', 0)"));
        await _meeting.Restart();
        Assert.Equal(1, await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM war_match")));
        Assert.Empty(_meeting.Logged);
    }

    /// <returns>Whether the store was made anew.</returns>
    private int Check(Dictionary<long, byte[]> tokens, Dictionary<string, long> before, ref int unknown, ref int untold)
    {
        using var store = PlayerStore.Open(_meeting.StorePath);
        unknown += tokens.Count(token => store.Number("SELECT id FROM player WHERE $0 IN (token, next_token)", token.Value) != token.Key);
        var (after, told) = (Read(_meeting.StorePath), store.All("SELECT player FROM store_loss", row => row.GetInt64(0)).ToHashSet());
        untold += before.Count(row => !after.ContainsKey(row.Key) && !told.Contains(row.Value));
        var aside = Directory.GetFiles(_meeting.Folder, "*.damaged-*");
        Array.ForEach(aside, File.Delete);
        return aside.Length;
    }

    /// <summary>On the first page of the table.</summary>
    private void Break(string table, int at, byte[] bytes)
    {
        using var store = new SqliteConnection($"Data Source={_meeting.StorePath};Pooling=False");
        store.Open();
        using var command = store.CreateCommand();
        command.CommandText = $"SELECT rootpage FROM sqlite_master WHERE name = '{table}'";
        var page = (long)command.ExecuteScalar()!;
        store.Close();
        using var file = File.OpenWrite(_meeting.StorePath);
        file.Position = (page - 1) * 4096 + at;
        file.Write(bytes);
    }

    /// <returns>The digests of the players' tokens.</returns>
    private async Task<Dictionary<long, byte[]>> Grow(int players)
    {
        var tokens = new Dictionary<long, byte[]>();
        for (var i = 0; i < players; i++)
        {
            var (line, account) = await TestLine.Register(_meeting.Server, $"the-device-of-{i,-8}");
            tokens[line.Player] = SHA256.HashData(Encoding.UTF8.GetBytes(account.GetProperty("token").GetString()!));
            await line.Ask(Events.UPDATE_PLAYER, new { sequence = 5, player = new { name = $"Player {i}", gold = i }, clientData = new { } });
            await _meeting.Server.Do(() =>
                _meeting.Server.Get<MailBox>().Send(line.Player, new QuorvelMail { message = $"For {i}", items = [new(QuorvelMail.ITEM_GEM, i + 1)] }));
            await line.Leave();
        }
        return tokens;
    }

    /// <summary>Every row that a player has, and whose it is.</summary>
    private static Dictionary<string, long> Read(string path)
    {
        using var store = new SqliteConnection($"Data Source={path};Pooling=False");
        store.Open();
        var rows = new Dictionary<string, long>();
        foreach (var table in Ask("SELECT name FROM sqlite_master WHERE type = 'table'", row => row.GetString(0)).Except(_unnoticed))
        {
            var owner = table == "player" ? "id"
                : Ask($"SELECT name FROM pragma_table_info('{table}')", row => row.GetString(0)).Find(name => name is "player" or "owner" or "donor");
            if (owner == null) continue;
            Ask($"SELECT {owner}, * FROM {table}", row =>
            {
                var values = Enumerable.Range(1, row.FieldCount - 1).Select(at => row[at] is byte[] bytes ? Convert.ToHexString(bytes) : $"{row[at]}");
                return rows[$"{table} {string.Join('|', values)}"] = row.GetInt64(0);
            });
        }
        return rows;

        List<T> Ask<T>(string sql, Func<SqliteDataReader, T> read)
        {
            using var command = store.CreateCommand();
            command.CommandText = sql;
            using var row = command.ExecuteReader();
            var all = new List<T>();
            while (row.Read()) all.Add(read(row));
            return all;
        }
    }
}
