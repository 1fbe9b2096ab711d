using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>The window: sixty steps a second whatever the display does, and a picture whenever it has something new to show.</summary>
public sealed class GameWindow : IDisposable
{
    private const string Title = "Quorvel";
    private const int MostStepsAtOnce = 5, MostStepsUnseen = 60;

    /// <summary>Nothing but a sleep of the machine lasts longer between two pictures.</summary>
    private const int SecondsOfSleep = 20;

    /// <summary>Whoever has looked away for a minute no longer sees each step, and so many together cost a machine far less.</summary>
    private const int SecondsUntilRest = 60, StepsAtRest = 4;

    private readonly DrawList _list = new();
    private readonly Painter _painter = new();
    private readonly Fingers _fingers = new();
    private readonly Pace _pace = new();
    private readonly WindowOptions _options;
    private readonly KeyGrab? _keyGrab;
    private bool _hasFocus = true, _hasEverHadFocus;
    private Slowdown? _standstill;
    private bool _isShown;
    private double _nextLookAtDisplay, _lastAttended;
    private DateTime _lastLook = WallClock.UtcNow;

    private GameWindow(WindowOptions options, nuint? window = null) => (_options, _keyGrab) = (options, KeyGrab.Watch(window));

    /// <param name="isHidden">For who only needs what it draws.</param>
    public static GameWindow Open(WindowOptions options, bool isHidden = false)
    {
        LargeBlocks.ReturnAtOnce();
        Leftovers.GoBetweenScenes();
        Refusal.Watch();
        // Else the window library stands still while minimised, before anybody could hush the sound and pause the fight.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(450, 800, Title);
        Refusal.StopWatching();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(270, 480);
        if (isHidden || options.IsPicture) return new GameWindow(options);
        FitToScreen();
        var window = Appear();
        WindowIcon.Set("app_icon");
        return new GameWindow(options, window);
    }

    private static (bool IsClosed, Scene? Scene) Shown => (LoadingSceneManager.IsClosed, Scenes.Current);

    public long BytesOfPictures => _painter.BytesOfPictures;

    /// <summary>Nobody looks, and no other player waits for who looks away.</summary>
    private bool Rests =>
        (Raylib.IsWindowMinimized() || Raylib.GetTime() - _lastAttended > SecondsUntilRest) && MainScene.Instance is not { Rules.IsOnline: true };

    /// <summary>Answers the program's exit code.</summary>
    public int Run()
    {
        if (_options.IsPicture)
        {
            var taker = new PictureTaker(_options, _list, _painter);
            if (_options.Hits.Length > 0) taker.FilmHits();
            else taker.Run();
            return 0;
        }
        var (last, proof) = (Raylib.GetTime(), new WindowProof(_options));
        while (!Raylib.WindowShouldClose() && !World.IsQuitting)
        {
            // A driver that waits for no display would draw without end.
            if (_isShown && _pace.IsBetween) Raylib.WaitTime(Math.Max(0, last + 0.9 / _pace.Rate - Raylib.GetTime()));
            var now = Raylib.GetTime();
            var isSeen = !Raylib.IsWindowMinimized();
            LookAtDisplay(now);
            // Minimised as well: a match goes on, and a key that stayed held would fly the ship.
            TakeInput();
            var hasMoved = Step(now - last, isSeen);
            last = now;
            _isShown = isSeen && (hasMoved || _pace.IsBetween);
            if (!_isShown) AwaitNextStep();
            else if (_pace.IsBetween) ShowBetween();
            else Show();
            TellFocus();
            proof.Look();
            if (Screenshots.TakeRequest() is { } file) TrySavePicture(file);
            if (_options.Until.Length > 0 && StartTime.IsOver) break;
            if (_options.Seconds > 0 && Time.RealNow > proof.End) break;
            if (Rests) Sleep();
        }
        var holds = proof.Holds() && (_options.Until.Length == 0 || StartTime.Tell(_options.Until));
        World.Quit();
        return holds ? 0 : 1;
    }

    /// <summary>Saves what the game shows now.</summary>
    public void SavePicture(string file) => new PictureTaker(_options, _list, _painter).Save(file);

    /// <summary>For small pictures of one moment after the other.</summary>
    internal Film Film(int width, int height) => new(_list, _painter, width, height);

    // Who asked looks for the file, and tells the player when there is none.
    private void TrySavePicture(string file)
    {
        try { SavePicture(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"No picture is saved: {e.Message}");
            // On a full disk the half of one stays.
            if (File.Exists(file)) File.Delete(file);
        }
    }

    public void Dispose()
    {
        _keyGrab?.Dispose();
        _painter.Dispose();
        Raylib.CloseWindow();
    }

    // The first picture of the game takes a second on a busy machine: until then the window is as dark as the sky, all of it and from the start.
    private static nuint? Appear()
    {
        var window = WindowGround.Set(Title, Painter.Night);
        Darken();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Darken();
        return window;
    }

    private static void Darken()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Painter.Night);
        Raylib.EndDrawing();
    }

    private static void FitToScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var height = Math.Clamp((int)(Raylib.GetMonitorHeight(monitor) * 0.88f), 480, 1600);
        var width = height * 9 / 16;
        Raylib.SetWindowSize(width, height);
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition((int)corner.X + (Raylib.GetMonitorWidth(monitor) - width) / 2,
            (int)corner.Y + (Raylib.GetMonitorHeight(monitor) - height) / 2);
    }

    private void TakeInput()
    {
        _fingers.Feed(Painter.ViewIn(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        if (!_fingers.Pressed(KeyboardKey.F11)) return;
        Raylib.ToggleBorderlessWindowed();
        // The window library keeps it before all others: whatever the player then turns to would stay hidden behind it.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    // Showing a picture would wait for the display, where that makes anybody wait, and ask for events.
    private void AwaitNextStep()
    {
        if (!Rests) Raylib.WaitTime(_pace.SecondsToStep);
        Raylib.PollInputEvents();
    }

    // The window library works through the last twentieth of each wait, to be on time.
    private static void Sleep()
    {
#pragma warning disable RS0030 // Here the game itself stands still.
        Thread.Sleep(TimeSpan.FromSeconds(StepsAtRest * Time.StepSeconds));
#pragma warning restore RS0030
    }

    /// <summary>False when none was due: the picture is still the same.</summary>
    private bool Step(double seconds, bool isSeen)
    {
        _pace.Pass(seconds, _isShown);
        ForgiveLeap();
        // Doors that have just closed, and how far the start is, are shown before the next step, which loads and holds the picture up.
        var frame = Time.Frame;
        for (var before = Shown; _pace.IsStepDue && Shown == before; ForgiveLeap())
        {
            World.Step();
            _pace.TakeStep();
            if (_pace.IsBetween && isSeen) _list.Build();
        }
        return Time.Frame != frame;
    }

    // Behind closed doors nobody sees a leap, and what waits there would wait longer than it says.
    private void ForgiveLeap() => _pace.Forgive(LoadingSceneManager.IsClosed ? MostStepsUnseen : MostStepsAtOnce);

    /// <summary>Draws what the game shows now.</summary>
    public void Show()
    {
        _list.Build();
        Draw();
    }

    private void ShowBetween()
    {
        // The last picture before a scene loads stays for a while: there the doors are quite closed.
        _list.ShowBetween(LoadingSceneManager.IsClosed ? 1 : _pace.Share);
        Draw();
    }

    // Windows are moved to other displays.
    private void LookAtDisplay(double now)
    {
        if (now < _nextLookAtDisplay) return;
        _nextLookAtDisplay = now + 1;
        _pace.Rate = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        _list.KnowsWays = _pace.IsBetween;
    }

    private void Draw()
    {
        Raylib.BeginDrawing();
        _painter.Draw(_list, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Raylib.EndDrawing();
        Leftovers.GoAtHome();
    }

    /// <summary>Who wakes the machine is not at the game yet: for a moment the window counts as left, and a fight opens its pause.</summary>
    private bool HasSlept()
    {
        var (before, now) = (_lastLook, WallClock.UtcNow);
        _lastLook = now;
        return (now - before).TotalSeconds > SecondsOfSleep;
    }

    private void TellFocus()
    {
        var hasFocus = !HasSlept() && Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized() && _keyGrab?.Lasts != true;
        // Some desktops open a window without giving it the focus: it starts all the same, not as a still picture.
        _hasEverHadFocus |= hasFocus;
        if (hasFocus || !_hasEverHadFocus) _lastAttended = Raylib.GetTime();
        if (!_hasEverHadFocus) return;

        if (hasFocus != _hasFocus) World.TellPaused(!hasFocus);
        _hasFocus = hasFocus;

        // A fight opens its pause only while time runs, so it has heard first. Home goes on, or its buttons would stop half way in beside a second window;
        // and so does a match: nobody else waits for who looks away.
        var standsStill = !hasFocus && MainScene.Instance is { Rules.IsOnline: false };
        if (standsStill)
        {
            // Not only once: a change of scene lets go of whatever slows the game.
            if (Time.Scale > 0) _standstill = Time.Slow(0, "The window has lost the player's attention");
        }
        else
        {
            _standstill?.Dispose();
            _standstill = null;
        }
    }
}
