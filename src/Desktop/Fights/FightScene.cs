namespace Quorvel.Desktop;

/// <summary>One fight that is written down, always the same.</summary>
/// <param name="Play">Has its steps looked at; false when there is no such thing.</param>
internal sealed record FightScene(string Name, Func<FightLines, bool> Play)
{
    private const float SecondsOfWay = 8, Left = -2.3f, Way = 5, Height = -4.5f;

    /// <summary>For a moment now and then the game is slow: whatever goes by another clock shows it.</summary>
    private const float SecondsToSlowness = 5, SecondsOfSlowness = 0.8f, Slowness = 0.5f;

    private static double _began;

    /// <summary>Since it began.</summary>
    public static double Now => Time.RealNow - _began;

    /// <param name="open">The gallery, if nobody else knows it.</param>
    public static FightScene Of(string name, double seconds, Func<string, bool>? open = null) => new(name, lines =>
    {
        if (!(open?.Invoke(name) ?? GalleryRoom.Enter(name, alsoBare: false))) return false;
        Fly(seconds, lines);
        return true;
    });

    /// <summary>Until that time of the scene.</summary>
    public static void Fly(double end, FightLines lines)
    {
        while (Now < end)
        {
            Steer();
            using (Now % SecondsToSlowness > SecondsToSlowness - SecondsOfSlowness ? Time.Slow(Slowness) : null) World.Step();
            lines.Look();
        }
    }

    /// <summary>None when there is no such thing.</summary>
    public string[]? Lines()
    {
        _ = SameNoon.Begin(Language.English.Name);
        return FlyFromNow()?.Lines;
    }

    /// <summary>The same in a game that goes on after its last fight. Only the save begins anew.</summary>
    /// <param name="looks">The dice for looks, which must not change its course.</param>
    public (string[] Lines, string[] Course)? FlyNext(ulong looks = 1)
    {
        Prefs.DeleteAll();
        BattleStage.AwaitBeat();
        _ = SameNoon.BeginAgain();
        Rng.Looks.Seed(looks);
        return FlyFromNow();
    }

    private (string[] Lines, string[] Course)? FlyFromNow()
    {
        _began = Time.RealNow;
        Flight.Choose(new Flight(GameContext.ModeGamePlay.Campaign));
        BattleState.Begin();
        BattleLoot.Begin();
        SoundManager.ClearDictionary();
        using var lines = new FightLines();
        return Play(lines) ? ([.. lines.All], [.. lines.Course]) : null;
    }

    /// <summary>The ship sways over the screen, so that whoever aims has to turn.</summary>
    private static void Steer()
    {
        var way = (float)(Now / SecondsOfWay % 2);
        AllPlayerManager.Ship?.Object.Position = new Vector2(Left + Way * (way > 1 ? 2 - way : way), Height);
    }
}
