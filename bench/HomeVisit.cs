using Quorvel.Desktop;
using Quorvel.Game.Flow;
using Quorvel.Server;

namespace Quorvel.Bench;

/// <summary>A grown player at home in a hidden window, with every event open and the code made ready, as it is after the first minute.</summary>
public sealed class HomeVisit : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-speeds-").FullName;
    private readonly DrawList _picture = new();
    private DirectLink? _link;

    /// <param name="hasWindow">Without one a picture is only listed: what the card does with it, and a driver that has none, is left out.</param>
    /// <param name="beforeStep">Called whenever the player lets time pass.</param>
    public HomeVisit(bool hasWindow = true, Action? beforeStep = null)
    {
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        Log.On = false;
        if (hasWindow) Window = GameWindow.Open(new WindowOptions { Shots = _folder });
        var warmth = Desktop.Program.MakeCodeReady();
        Fonts.Current = new SkiaFont();
        Prefs.Open(_folder);
        new TourSave(60, HasPlenty: true).Grow();
        Hand = new PlayerHand
        {
            BeforeStep = () =>
            {
                MatchPlayer.KeepUp(_link);
                beforeStep?.Invoke();
            },
        };
        Watch = new TourWatch(Hand);
        Watch.ShowStandIns();
        var began = WallClock.UtcNow;
        WallClock.Set(() => began.AddSeconds(Time.RealNow));
        Desktop.Program.StartGame(link => _link = link);
        Hand.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.isLoadingScene, 60);
        Hand.WaitForStage();
        warmth.Join();
        GoHome();
    }

    public GameWindow? Window { get; }

    public PlayerHand Hand { get; }

    public TourWatch Watch { get; }

    public void GoHome() => Hand.GoHome();

    /// <summary>A step and its picture; how long the thread worked for both.</summary>
    public double Frame(Action? first = null)
    {
        var before = SpeedTable.Now;
        first?.Invoke();
        World.Step();
        Draw();
        return SpeedTable.Now - before;
    }

    public void Draw()
    {
        if (Window == null) _picture.Build();
        else Window.Show();
    }

    public void Dispose()
    {
        Watch.Dispose();
        Window?.Dispose();
    }
}
