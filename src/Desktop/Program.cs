using System.CommandLine;
using System.Runtime.InteropServices;
using Quorvel.Game.Sdk;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>Starts the game in its window, or does what the command line asks.</summary>
public static class Program
{
    private static DirectLink? _early;

    public static int Main(string[] arguments)
    {
        Surroundings.Prepare();
        GameDate.TakeFromSettings();
        // A player's start says nothing, and need not wait for what would read it.
        return arguments.Length == 0 ? Open(new WindowOptions()) : Obey(arguments);
    }

    private static int Obey(string[] arguments)
    {
        // To find all commands takes longer than a window needs to hear its options.
        var window = WindowWords();
        try { return CommandLine.Run(window.Parse(arguments).Action == window.Action ? window : AllWords(), arguments); }
        // Mostly a place for pictures or sounds that takes none.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    /// <summary>What may be typed behind the program's name: each command's class says its own.</summary>
    public static RootCommand AllWords()
    {
        var words = WindowWords();
        foreach (var command in Classes.That<ICommand>().Select(type => (ICommand)Activator.CreateInstance(type)!).OrderBy(command => command.GetType().Name))
        {
            var own = command.Words;
            own.SetAction(asked =>
            {
                // They look into the store next, however busy the machine is.
                DirectLink.LongestGoodbye = TimeSpan.FromMinutes(2);
                return Math.Min(command.Run(asked), byte.MaxValue); // 256 faults would count as none
            });
            words.Add(own);
        }
        return words;
    }

    private static RootCommand WindowWords()
    {
        var words = new RootCommand("Quorvel, a vertical space shooter. Without a command it plays.");
        foreach (var option in WindowOptions.All) words.Add(option);
        words.SetAction(asked => Open(WindowOptions.Of(asked)));
        return words;
    }

    /// <summary>The game, or the gallery at what has that name.</summary>
    internal static int Open(WindowOptions options, string? exhibit = null)
    {
        options.MakeFolders();
        try { return OpenWindow(options, exhibit); }
        // Some libraries are first asked for while a class is made ready, and that failure hides the true one.
        catch (Exception e)
            when (e.GetBaseException() is DllNotFoundException or BadImageFormatException or DirectoryNotFoundException or FileNotFoundException)
        {
            MessageWindow.Say($"Quorvel's folder is not complete. Please copy or unpack it anew.\n\n{e.GetBaseException().Message}");
            return 1;
        }
    }

    // A folder that was copied in part would show a black window, and no word.
    private static void CheckFolder()
    {
        var written = new[] { "fonts", "levels", "rigs", "scenes", "server", "tables", "templates", "texts", "ui" }
            .Select(part => Path.Combine(ContentFolder.Source, part));
        var built = new[] { "art/sprites.csv", "art/ui", "sounds/sounds.csv", "music" }.Select(part => Path.Combine(ContentFolder.Built, part));
        if (written.Concat(built).FirstOrDefault(part => !Path.Exists(part)) is { } missing) throw new FileNotFoundException($"{missing} is missing.");
    }

    private static int OpenWindow(WindowOptions options, string? exhibit)
    {
        CheckFolder();
        if (!options.IsTalkative) Log.Least = LogKind.Warning;
        // The driver takes a third of a second for the window: meanwhile other threads do what comes next.
        // Exhibits fill the save with what they show, so the player's own stays closed.
        var keepsSave = !options.IsPicture && (exhibit == null || DateVisit.IsFolderNamed);
        var save = keepsSave ? Task.Run(() => OpenSave(isPlayed: exhibit == null)) : Task.CompletedTask;
        var font = Task.Run(() => new SkiaFont());
        HeadStart.Begin();
        using var window = GameWindow.Open(options);
        save.GetAwaiter().GetResult();
        var isSecondCopy = Prefs.Trouble == PrefsTrouble.InUse && exhibit == null;
        if (isSecondCopy)
            Console.Error.WriteLine("Quorvel is already running with this save. For another player beside it, set QUORVEL_DATA to a folder of its own.");
        using var device = options.IsPicture ? null : new RaylibSoundDevice();
        if (!options.IsPicture) MakeCodeReady();
        Fonts.Current = font.GetAwaiter().GetResult();
        Outside.HasWindow = true;
        Game.Social.PictureSource.ToPng = ForeignPortrait.ToPng;
        (Outside.Services.Copy, Outside.Services.Paste) = (Raylib_cs.Raylib.SetClipboardText, () => Raylib_cs.Raylib.GetClipboardText_() ?? "");
        var country = Game.Net.CachePvp.CountryOf(System.Globalization.RegionInfo.CurrentRegion);

        // A system that names none speaks English, and all screens shall show the same flag.
        Game.Net.CachePvp.SystemCountry = country.Length > 0 ? country : "US";
        World.Post(() => Begin(options, exhibit));
        using var term = LeaveInGoodOrderAt(PosixSignal.SIGTERM);
        using var interrupt = LeaveInGoodOrderAt(PosixSignal.SIGINT);
        using var hangUp = LeaveInGoodOrderAt(PosixSignal.SIGHUP);
        try { return Math.Max(window.Run(), isSecondCopy ? 1 : 0); }
        finally { Interlocked.Exchange(ref _early, null)?.Dispose(); }
    }

    private static void OpenSave(bool isPlayed)
    {
        var visit = DateVisit.Begin(Prefs.UsualFolder);
        Prefs.Open(visit);
        // That copy of the save is nobody else's.
        if (visit != null) DeviceIdentity.StayOneself();
        // It takes as long in the making as the window.
        if (isPlayed && Prefs.Trouble == PrefsTrouble.None && Prefs.Folder is { } folder && NetSettings.Server == NetSettings.BuiltIn
            && TestMode.Mode <= TestMode.Off)
            _early = DirectLink.To(folder).BeginEarly();
    }

    // Whoever tries the game can wait: his code is not even compiled in a published one.
    internal static Thread MakeCodeReady() =>
        Warmth.Start(typeof(Career).Assembly,
            "Quorvel.Engine", "Quorvel.Game.Flow", "Quorvel.Game.Kit", "Quorvel.Game.Combat", "Quorvel.Game.Ui", "Quorvel.Game.Bosses");

    /// <summary>
    /// As a player's start: the first scene, and the line to the server. Tells when a line to the built-in one is made. With dice that one keeps step with the
    /// game, and all repeats itself.
    /// </summary>
    internal static void StartGame(Action<DirectLink>? linked = null, Rng? dice = null)
    {
        ((IGameStart)Activator.CreateInstance(Classes.That<IGameStart>().First())!).Open();

        // What is played beside a save that cannot be opened must not become the newer copy.
        if (Prefs.Trouble != PrefsTrouble.Unreadable) OpenLine(linked, dice);
    }

    /// <summary>The line alone, for whoever stays where he is.</summary>
    internal static void OpenLine(Action<DirectLink>? linked = null, Rng? dice = null)
    {
        if (Prefs.Folder is { } folder)
            NetManager.BuiltIn = () =>
            {
                var link = dice == null ? Interlocked.Exchange(ref _early, null) ?? DirectLink.To(folder) : DirectLink.InStep(folder, dice);
                linked?.Invoke(link);
                return link;
            };
        QVNetMain.Create();
    }

    /// <summary>Shutting down the machine or pressing Ctrl+C costs the player nothing.</summary>
    private static PosixSignalRegistration LeaveInGoodOrderAt(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        World.Post(World.Quit);
    });

    private static void Begin(WindowOptions options, string? exhibit)
    {
        if (options.Language.Length > 0) LocalizationManager.CurrentLanguage = options.Language;
        // A player would read the same words of advice after every start.
        if (exhibit == null) Rng.Looks.Seed((ulong)Environment.TickCount64);
        if (exhibit == null) SaveTroubleScene.Before(() => StartGame());
        else if (!GalleryRoom.Enter(exhibit))
        {
            Console.Error.WriteLine($"The gallery knows no \"{exhibit}\".");
            Environment.Exit(2);
        }
    }
}
