using System.Globalization;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// A player's machines and the hosts on which he plays, all in one process. Its time, lines and disks do what a history says, and nothing in it waits.
/// </summary>
internal sealed class LedgerWorld : IDisposable
{
    /// <summary>Home, the game's own server, is the last of the hosts. It lies on his first machine.</summary>
    public const int Hosts = 3, Home = Hosts - 1, Machines = 2;

    private const double SecondsToSettle = 0.1, LongestLogin = 5;
    private const int RoundsToSettle = 3, SecondsAtMost = 3, TornOff = 100;

    /// <summary>Under these names the game writes its save, and keeps another one.</summary>
    private const string Saved = "prefs.json", Written = "prefs.json.new", Left = "prefs.json.left-", Replaced = "prefs.json.replaced-";

    /// <summary>A Saturday, on which clans have their chests.</summary>
    public static readonly DateOnly FirstDay = new(2027, 3, 6);

    private static readonly TimeOnly Morning = new(8, 0);
    private static readonly TimeSpan AroundMidnight = TimeSpan.FromMinutes(5), Night = TimeSpan.FromHours(9);

    private readonly string _folder;
    private readonly LedgerClock _clock = new(FirstDay.ToDateTime(Morning, DateTimeKind.Utc));
    private readonly LedgerHost[] _hosts;
    private readonly int[] _daysOff = new int[Machines];
    private readonly bool[] _isFull = new bool[Machines];
    private readonly LedgerBook _book = new();
    private LedgerLine? _line;
    private int _machine;
    private bool _hasProfile;

    /// <param name="folder">Its machines and hosts are there, or will be.</param>
    public LedgerWorld(string folder)
    {
        _folder = folder;
        _hosts = [.. Enumerable.Range(0, Hosts)
            .Select(host => new LedgerHost(Directory.CreateDirectory(Path.Combine(folder, $"host {host}")).FullName, _clock, isPersonal: host == Home))];
        Here = _hosts[0];
    }

    public static long Player => long.Parse(CachePvp.Code, CultureInfo.InvariantCulture);

    public IReadOnlyList<LedgerHost> AllHosts => _hosts;

    public LedgerHost Here { get; private set; }

    /// <summary>What he does alone on one of them the other never hears of.</summary>
    public bool HasTwoMachines => Directory.Exists(FolderOf(1));

    /// <summary>He never goes to another.</summary>
    public bool IsOnOneHost { get; set; }

    /// <summary>What the game draws by chance comes out otherwise with another number.</summary>
    public ulong Luck { get; set; } = 1;

    /// <summary>By starts alone: each makes a save look further than it is, and another machine's give way to it.</summary>
    public int ChangesByNobody { get; private set; }

    private string Save => FolderOf(_machine);

    /// <summary>With a full disk he would come to a host with yesterday's save, and nobody could tell that one what he has had at home since.</summary>
    private bool IsHeldAtHome => Here == _hosts[Home] && _isFull[_machine];

    /// <summary>A line that has died stays so until the next start. While the disk is full it holds: what nobody has heard would be lost for good.</summary>
    public void Lose(bool losesWhatIsSent, bool losesWhatIsTold)
    {
        if (_isFull[_machine]) return;
        _line!.LosesWhatIsSent |= losesWhatIsSent;
        _line.LosesWhatIsTold |= losesWhatIsTold;
    }

    public void RestoreHost()
    {
        if (_isFull.Contains(true)) return;
        Quit();
        Here.Restore();
        Start();
    }

    /// <summary>The game is started, and let in if the line holds.</summary>
    public void Start()
    {
        _clock.Pass(TimeSpan.FromMinutes(1));
        AsMachine(() =>
        {
            World.Reset();
            Rng.Play.Seed(Luck);
            Center.Instance.Clear();
            GameContext.isInGameCampaign = false;
            Prefs.Open(Save);
            if (DeviceIdentity.IsInNewPlace) DeviceIdentity.StayOneself();
            Outside.HasWindow = true;
            var number = CachePvp.sequence + CachePvp.UnheardChanges;
            OpenHome();
            ChangesByNobody += CachePvp.sequence + CachePvp.UnheardChanges - number;
            NetManager.Instance.Start(_line = new LedgerLine(Here));
            for (var waited = 0.0; waited < LongestLogin && !(NetManager.Instance.IsOnline && CachePvp.IsSentValidateId == 1); waited += SecondsToSettle)
                World.Run(SecondsToSettle);
            // As home does.
            new CSHomeOK().Send(false);
            new CSMegaTournamentInfo().Send(false);
        });
        Settle();
        AsMachine(Choose);
        Settle();
    }

    /// <summary>The game is closed in good order.</summary>
    public void Quit() => AsMachine(() =>
    {
        NetManager.Instance.Stop();
        World.Reset();
    });

    public void Restart()
    {
        Quit();
        Start();
    }

    /// <summary>The game is gone in the midst of it, and what was not on the disk with it.</summary>
    public void Kill()
    {
        Vanish(Keep());
        Start();
    }

    /// <summary>It is killed while it writes down what he does: from then on nothing is said or heard, and the disk has what was there.</summary>
    /// <param name="writes">So many before that.</param>
    public void KillWriting(int writes, Action act)
    {
        // What he has had before he could no more write it down nobody has.
        if (_isFull[_machine])
        {
            act();
            return;
        }
        Dictionary<string, byte[]>? left = null;
        Prefs.Flush();
        Prefs.Watched += Notice;
        try { act(); }
        finally { Prefs.Watched -= Notice; }
        if (left == null) Kill();
        else
        {
            Vanish(left);
            // What was being written is there, but for its end.
            File.WriteAllBytes(Path.Combine(Save, Written), left[Path.Combine(Save, Saved)][..^TornOff]);
            Start();
        }

        void Notice(string key)
        {
            if (key.Length > 0 || left != null || writes-- > 0) return;
            Lose(losesWhatIsSent: true, losesWhatIsTold: true);
            left = Keep();
        }
    }

    public void GoTo(int host)
    {
        Quit();
        // With a full disk he would come there with yesterday's save, and nobody could tell that host what he has had since.
        if (!IsOnOneHost && !_isFull[_machine]) Here = _hosts[host];
        Start();
    }

    /// <summary>The first time he copies his data folder.</summary>
    /// <param name="isFull">The disk there has room only when he is let in.</param>
    public void SitDownAt(int machine, bool isFull = false)
    {
        Quit();
        if (IsHeldAtHome) machine = _machine;
        if (!Directory.Exists(FolderOf(machine)))
        {
            var copy = Directory.CreateDirectory(FolderOf(machine)).FullName;
            foreach (var file in FilesIn(Save)) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        Take(machine);
        _isFull[machine] |= isFull;
        Start();
        if (!isFull) return;
        Fill(false);
        Settle();
        Restart();
    }

    /// <summary>He makes a profile, tells all hosts of it, and types its code on his other machine. A new one is a newcomer's until then.</summary>
    public void TakeProfile()
    {
        const string Code = "0123456789abcdef0123456789abcdef";
        if (_isFull.Contains(true)) return;
        _hasProfile = true;
        var here = Here == _hosts[Home] ? 0 : Array.IndexOf(_hosts, Here);
        foreach (var host in Enumerable.Range(0, Home).Where(host => host != here).Append(here))
        {
            GoTo(host);
            Do(Type);
        }
        Quit();
        Directory.CreateDirectory(FolderOf(1));
        Take(1);
        Start();
        Do(Type);
        AsMachine(Choose);
        Restart();
        // One that had never heard of his profile would make two players of him.
        foreach (var host in _hosts[..Home]) host.KeepBackup();

        static void Type()
        {
            SocialManager.FBSetUserID(Code);
            new CSValidateFacebookId(Code).Send(false);
        }
    }

    /// <summary>This machine's clock is wrong from now on, or right again.</summary>
    public void SetClock(int daysOff)
    {
        Quit();
        _daysOff[_machine] = daysOff;
        Start();
    }

    /// <summary>
    /// The date is wrong from the next start on, and right again later: that of a host while he plays there, and at home his machine's, which is the server's
    /// too, while the game is closed.
    /// </summary>
    public void SetDate(int daysOff)
    {
        var isHome = Here == _hosts[Home];
        if (daysOff != 0 || isHome) Quit();
        if (daysOff != 0) Here.Dispose();
        Here.DaysOff = daysOff;
        if (isHome) _daysOff[_machine] = daysOff;
        if (daysOff != 0 || isHome) Start();
        else Settle();
    }

    /// <summary>
    /// Against a computer pilot who is no match for him, if he flies to the end. No level is opened for it: he says what his game would say of it.
    /// </summary>
    /// <param name="sleeps">His machine, and the server in his game with it. Elsewhere the others would not wait.</param>
    public void Duel(bool sleeps)
    {
        const int Bet = 500, SecondsToMatch = 6, HalfOfIt = 60, SecondsToWake = 5, Scores = 15;
        Here.Do(server => server.Players.Run("INSERT OR REPLACE INTO duel_pace VALUES ($0, $1, 0.01)", Player, MatchKind.Duel));
        sleeps &= Here == _hosts[Home];
        CachePvp.MyResult = null;
        Say(() => new CSFindOpponent(Bet, MatchKind.Duel), SecondsToMatch);
        Say(() => new CSPlayerReady(), HalfOfIt);
        if (sleeps) _clock.Pass(Night);
        Say(() => new CSGetTime(), SecondsToWake);
        // What is more than he can have by now does not count.
        for (var score = 0; score < Scores; score++) Say(() => new CSScore(1 << (2 * score), wave: 0, squads: 1), seconds: 0);
        Say(() => new CSGetTime(), HalfOfIt);
        if (!sleeps) _clock.Pass(Night);
        Do(() =>
        {
            if (CachePvp.MyResult?.result == PlayerResult.WIN) Prefs.Together(() => LedgerBook.Note("won duels", Bet));
        });

        void Say(Func<CSMessage> message, int seconds)
        {
            Do(() => message().Send(false));
            for (var second = 0; second < seconds; second++)
            {
                _clock.Pass(TimeSpan.FromSeconds(1));
                Here.Tick();
            }
            Settle();
        }
    }

    /// <summary>The game is closed meanwhile.</summary>
    /// <param name="less">So much earlier.</param>
    public void Pass(int days, TimeSpan less = default)
    {
        Quit();
        _clock.Pass(TimeSpan.FromDays(days) - less);
        foreach (var host in _hosts) host.Tick();
        Start();
    }

    /// <summary>The last midnight finds him at home.</summary>
    public void PlayInto(int days)
    {
        Pass(days, WallClock.UtcNow.TimeOfDay + AroundMidnight);
        _clock.Pass(2 * AroundMidnight);
        foreach (var host in _hosts) host.Tick();
        Settle();
    }

    /// <summary>This machine's disk takes nothing more, or has room again.</summary>
    public void Fill(bool isFull)
    {
        // What neither the disk nor a host has heard is lost, and nobody can help that.
        if (isFull)
        {
            Restart();
            Prefs.WriteLate();
        }
        _isFull[_machine] = isFull;
        if (isFull) return;
        foreach (var blocked in Directory.GetDirectories(Save, "prefs.json.*")) Directory.Delete(blocked);
    }

    /// <summary>
    /// From now on nothing happens to him, and he plays on each of his machines once more, on the first one last. What one of them has asked a host
    /// only it is answered there, and wherever the two saves have parted he chooses before anything more is paid.
    /// </summary>
    public void PutRight()
    {
        Quit();
        foreach (var host in _hosts) host.DaysOff = 0;
        if (IsHeldAtHome)
        {
            Fill(false);
            Start();
            Quit();
        }
        for (var machine = Machines - 1; machine >= 0; machine--)
        {
            if (!Directory.Exists(FolderOf(machine))) continue;
            Take(machine);
            _daysOff[machine] = 0;
            Fill(false);
            Start();
            if (!HasTwoMachines) continue;
            var here = Here;
            foreach (var host in _hosts[..Home].Where(host => host != here).Append(here).ToArray()) GoTo(Array.IndexOf(_hosts, host));
            if (machine > 0) Quit();
        }
    }

    /// <summary>What was paid into saves that have made way for another. Each machine can read only its own, and the game is closed for that.</summary>
    public HashSet<string> FindLeft()
    {
        Quit();
        HashSet<string> left = [];
        for (var machine = Machines - 1; machine >= 0; machine--)
        {
            _machine = machine;
            if (!Directory.Exists(Save)) continue;
            AsMachine(() =>
            {
                Prefs.Open(Save);
                foreach (var file in ((string[])[Left, Replaced]).SelectMany(kind => Directory.GetFiles(Save, $"{kind}*")))
                    left.UnionWith(Prefs.Within(file, () => LedgerBook.Paid.Keys.ToArray()) ?? []);
            });
        }
        return left;
    }

    /// <summary>The player asks for it, or takes it. What he would have to buy before that he is not offered.</summary>
    /// <param name="losesWhatIsSent">The line is dead by then.</param>
    public void Ask(LedgerClaim claim, bool losesWhatIsSent = false, bool losesWhatIsTold = false)
    {
        if (claim.Needs is { IsOnSale: true }) return;
        if (claim.Prepare != null) Do(claim.Prepare);
        if (claim.IsTakenAlone)
        {
            Quit();
            AsMachine(() =>
            {
                // Events' classes would write over their records.
                Center.Instance.Clear();
                Prefs.Open(Save);
                claim.Ask();
                World.Reset();
            });
            Start();
            return;
        }
        Lose(losesWhatIsSent, losesWhatIsTold);
        Do(() => claim.TryAsk());
    }

    /// <summary>A save that he has left. Home opens anew with it.</summary>
    public void GoOnWith(string file)
    {
        if (KeptSaves.GoOnWith(file)) OpenHome();
    }

    public void Do(Action act)
    {
        AsMachine(act);
        Settle();
    }

    /// <summary>What was said is answered, and the answers are taken in.</summary>
    public void Settle()
    {
        for (var round = 0; round < RoundsToSettle; round++)
        {
            AsMachine(() => World.Run(SecondsToSettle));
            Here.Tick();
        }
        AsMachine(World.Step);
    }

    public void AsMachine(Action work) => _clock.At(_daysOff[_machine], () =>
    {
        Prefs.WritesLate = !_isFull[_machine];
        // Wherever the folder lies, the same history has one end.
        DeviceIdentity.Elsewhere = new("ledger", "ledger", "player", $"machine {_machine}");
        if (_isFull[_machine]) Block();
        work();
    });

    public void Dispose()
    {
        NetManager.Instance.Stop();
        World.Reset();
        Center.Instance.Clear();
        foreach (var host in _hosts) host.Dispose();
        _book.Dispose();
        _clock.Dispose();
        (Prefs.WritesLate, DeviceIdentity.Elsewhere) = (false, null);
    }

    /// <summary>There he is asked about the saves of a profile.</summary>
    private void OpenHome() => Scenes.Open(_hasProfile ? "Home" : "Ledger", () =>
    {
        QuorvelThreadUtils.StayInline();
        var home = new SceneObject("home");
        home.Add<HomeScene>();
        if (_hasProfile) home.Add<HomeSceneRuvoQB>();
    });

    private Dictionary<string, byte[]> Keep()
    {
        Prefs.WriteLate();
        return FilesIn(Save).ToDictionary(file => file, File.ReadAllBytes);
    }

    /// <summary>The game is gone, and its folder as it was.</summary>
    private void Vanish(Dictionary<string, byte[]> left)
    {
        Quit();
        foreach (var file in FilesIn(Save)) File.Delete(file);
        foreach (var (file, bytes) in left) File.WriteAllBytes(file, bytes);
    }

    private void Take(int machine)
    {
        _machine = machine;
        if (machine > 0 && Here == _hosts[Home]) Here = _hosts[0];
    }

    /// <summary>Where both saves have gone on he sees them, and takes the one that holds more.</summary>
    private void Choose()
    {
        const string Question = "save_question";
        var choice = ServiceWindow.Asking as SaveChoice;
        if (AntiCheat.GetString(Question).Split(' ', 2) is not [_, var name])
        {
            choice?.There.Choose();
            return;
        }
        choice?.Close();
        AntiCheat.SetString(Question, "");
        var left = Path.Combine(Prefs.Folder!, name);
        if (Prefs.Within(left, () => LedgerBook.Worth) > LedgerBook.Worth) GoOnWith(left);
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.GetFiles(folder).Where(file => !file.EndsWith(".lock", StringComparison.Ordinal));

    private string FolderOf(int machine) => Path.Combine(_folder, $"machine {machine}");

    /// <summary>No file can be written where a folder has its name.</summary>
    private void Block()
    {
        var names = from second in Enumerable.Range(0, SecondsAtMost)
                    let time = WallClock.UtcNow.AddSeconds(second).ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)
                    from kind in (string[])[Left, Replaced]
                    select kind + time;
        foreach (var name in names.Append(Written))
            if (!File.Exists(Path.Combine(Save, name))) Directory.CreateDirectory(Path.Combine(Save, name));
    }
}
