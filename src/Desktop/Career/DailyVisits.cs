using System.CommandLine;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// A command whose player comes back every morning: he has a new save, the built-in server and a clock that moves on. In the end he loses the save, and the
/// server has to bring all of it back. Who is kept in a folder loses nothing.
/// </summary>
public abstract class DailyVisits
{
    protected static readonly Option<int> Flights = CommandLine.Number<int>("--flights", "How many levels he flies a day").Between(0),
        Days = CommandLine.Number<int>("--days", "On how many days he comes").Between(1);

    protected static readonly Option<bool> Clips = CommandLine.Flag("--clips", "Watches every clip that he is offered"),
        Neglect = CommandLine.Flag("--neglect", "Upgrades his ship and nothing else");

    private static readonly Option<double> Every = CommandLine.Number<double>("--every", "With --shots: also a picture every so many seconds");

    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(20);

    private readonly Dictionary<string, byte[]> _backup = [];

    private PlayerHand _hand = null!;
    private DirectLink? _link;
    private Action<string>? _photograph;
    private Rng _dice = null!;
    private DateTime _began;
    private TimeSpan _hour;
    private double _secondsBetween, _nextPicture;
    private bool _neglectsHangar, _watchesClips;
    private string _folder = "";

    protected Career Player { get; private set; } = null!;

    /// <summary>What all of them take.</summary>
    protected static Command Taking(Command own)
    {
        foreach (var option in (Option[])[PlayOptions.Seed, PlayOptions.Save, WindowOptions.ShotsFolder, Every, Neglect, Clips, SaveMark.ValuesFile])
            own.Add(option);
        return own;
    }

    public virtual int Run(ParseResult asked)
    {
        var save = asked.GetValue(PlayOptions.Save);
        (_neglectsHangar, _watchesClips) = (asked.GetValue(Neglect), asked.GetValue(Clips));
        using var ownFolder = save == null ? new WorkFolder("days") : null;
        var shots = asked.Said(WindowOptions.ShotsFolder);
        using var window = shots.Length > 0 ? GameWindow.Open(new WindowOptions { Shots = shots }) : null;
        if (window != null)
        {
            _secondsBetween = asked.GetValue(Every);
            _photograph = name => window.SavePicture(Path.Combine(Directory.CreateDirectory(shots).FullName, name + ".png"));
        }
        try
        {
            if (!Begin(_folder = save ?? ownFolder!.FullName, asked)) return 1;
            var isWhole = Play(asked);
            Console.WriteLine($"The save: {SaveMark.Now}");
            SaveMark.WriteValues(asked);
            return isWhole & (save != null || ComesBack()) ? 0 : 1;
        }
        finally
        {
            NetManager.Instance.Stop();
            World.Quit();
        }
    }

    protected abstract DateTime FirstMorning(ParseResult asked);

    /// <summary>Who only comes for an event's screens needs no weaknesses.</summary>
    protected virtual bool FliesLikeAPerson => false;

    /// <summary>Writes who he is into the new save.</summary>
    protected virtual void Grow()
    {
    }

    /// <summary>False when something was not as it should be, which it has told.</summary>
    protected abstract bool Play(ParseResult asked);

    /// <summary>Whether it is so; else the fault is told.</summary>
    protected static bool Expect(bool isSo, string fault)
    {
        if (!isSo) Console.Error.WriteLine($"FAULT {fault}");
        return isSo;
    }

    /// <summary>The board with that title, a term, has paid him.</summary>
    protected static bool HasPrizeOf(string board, List<string> mails)
    {
        var title = LocalizationManager.GetTranslation(board);
        var afterPlace = ScriptLocalization.server_mail_prize.Split("%{place}")[^1].Replace("%{event}", title);
        return Expect(mails.Exists(mail => mail.EndsWith(afterPlace, StringComparison.Ordinal)), $"No letter has the prize of \"{title}\"");
    }

    protected void Photograph(string name) => _photograph?.Invoke(name);

    protected void ComeBackTomorrow()
    {
        NetManager.Instance.Stop();
        World.TellPaused(true);
        _began = WallClock.UtcNow.Date.AddDays(1).Add(_hour).AddSeconds(-Time.RealNow);
        World.TellPaused(false);
        NetManager.Instance.Start(NetManager.BuiltIn!());
        if (!_hand.WaitUntil(() => NetManager.Instance.IsOnline, LongestAnswer.TotalSeconds)) throw new TimeoutException("The server never let him in");
        Pass(TimeSpan.Zero);
        HomeScene.ChangeDataByDate();
    }

    /// <summary>Home shows some things only after a start of the game. Meanwhile he may copy his save, as careful people do.</summary>
    protected void StartTomorrow(bool backsUp = false) => Restart(WallClock.UtcNow.Date.AddDays(1).Add(_hour), () =>
    {
        foreach (var file in backsUp ? SaveFiles : []) _backup[file] = File.ReadAllBytes(file);
    });

    /// <summary>He was away until that day.</summary>
    protected void StartOn(DateTime day) => Restart(day.Date.Add(_hour), () => { });

    /// <summary>The server is further than the copy, and has to bring the rest.</summary>
    protected void GoOnFromBackup() => Restart(WallClock.UtcNow, () =>
    {
        LoseSave();
        foreach (var (file, bytes) in _backup) File.WriteAllBytes(file, bytes);
    });

    protected void Pass(TimeSpan time)
    {
        _began += time;
        _link!.Tick();
        _hand.Wait(1);
    }

    /// <summary>False where no player can be kept.</summary>
    private bool Begin(string folder, ParseResult asked)
    {
        Log.Least = LogKind.Warning;
        Fonts.Current = new SkiaFont();
        StartAnew();
        _dice = SamePlay.Begin(asked);
        _began = FirstMorning(asked);
        _hour = _began.TimeOfDay;
        WallClock.Set(() => _began.AddSeconds(Time.RealNow));
        Prefs.Open(folder);
        if (Prefs.IsFailing)
        {
            Console.Error.WriteLine($"No player can be kept in {folder}.");
            return false;
        }
        Grow();
        Enter();
        return true;
    }

    /// <summary>What was played before in this program is forgotten.</summary>
    private static void StartAnew()
    {
        World.Reset();
        Simple.Center.Instance.Clear();
        (CachePvp.isHomeOK, CachePvp.sCUpdatePlayer, GameContext.isInGameCampaign) = (false, null, false);
    }

    private void Enter()
    {
        // Who starts the game anew is still the same player.
        Player ??= new Career(_hand = new PlayerHand())
        {
            UsesSkill = true, IsHuman = FliesLikeAPerson, NeglectsHangar = _neglectsHangar, WatchesClips = _watchesClips,
        };
        Film();
        Player.Begin(() => Program.StartGame(link => _link = link, _dice));
    }

    /// <summary>Goes on through flights, pauses and closed doors.</summary>
    private void Film()
    {
        if (_secondsBetween > 0) Scenes.Woken += _ => new SceneObject("film").Add<Camera>().OnStep = () =>
        {
            if (Time.RealNow < _nextPicture) return;
            _nextPicture = Time.RealNow + _secondsBetween;
            Photograph($"{Time.RealNow:0000}");
        };
    }

    [MadeByCode]
    private sealed class Camera : Behaviour
    {
        public Action? OnStep { get; set; }

        protected override void OnUpdate() => OnStep?.Invoke();
    }

    private string[] SaveFiles => [.. Directory.GetFiles(_folder, "prefs*").Where(file => !file.EndsWith(".lock", StringComparison.Ordinal))];

    private void LoseSave()
    {
        foreach (var file in SaveFiles) File.Delete(file);
    }

    private void Restart(DateTime date, Action meanwhile)
    {
        NetManager.Instance.Stop();
        _began = date;
        World.Quit();
        StartAnew();
        meanwhile();
        Prefs.Open(_folder);
        Enter();
    }

    /// <summary>False when a value that a feature keeps is gone with the save.</summary>
    private bool ComesBack()
    {
        PvpUtil.SendUpdatePlayer("", "");
        _hand.Wait(1);
        var kept = Prefs.Export(SaveKeys.Travels);
        Restart(WallClock.UtcNow, LoseSave);
        var lost = kept.Keys.Except(Prefs.Export(SaveKeys.Travels).Keys).ToList();
        Console.WriteLine(
            $"The save was lost: {kept.Count - lost.Count} of {kept.Count} values came back{string.Concat(lost.Select(key => $", not {key[3..]}"))}");
        return lost.Count == 0;
    }
}
