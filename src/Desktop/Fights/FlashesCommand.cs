using System.CommandLine;
using Quorvel.Game.Bosses;

namespace Quorvel.Desktop;

/// <summary>
/// Films the end of every boss and a fight of every world, or anything that the gallery knows, and fails where more flashes within a second than eyes
/// should be shown.
/// </summary>
public sealed class FlashesCommand : ICommand
{
    /// <summary>Of a picture: enough to see areas, and drawn in no time.</summary>
    private const int Width = 108, Height = 192;

    private const float LongestFight = 240, SecondsBetweenBlows = 0.2f, ShareOfBlow = 0.03f, ShareOfSlowBlow = 0.004f, SecondsAfterEnd = 1.5f;

    /// <summary>By then a level's first waves are there, and all that the ship has fires at them.</summary>
    private const double FightFrom = 10;

    private const double FightSeconds = 5;

    private const int LevelOfWorld = 4;

    /// <summary>In the midst of each world.</summary>
    private static readonly string[] Fights = [.. Enumerable.Range(0, GameContext.TOTAL_WORLD)
        .Select(world => $"Level{world * GameContext.LevelsInWorld + LevelOfWorld}-bare")];

    private static readonly Argument<string[]> Bosses = CommandLine.Names("boss",
        "The bosses to film, such as BossW3; without a name all of them, and a fight of every world", () => BossStage.Kinds.Concat(Fights));
    private static readonly Option<bool> Whole = CommandLine.Flag("--whole", "The fight through all its phases as well");
    private static readonly Option<string> Exhibit = CommandLine.Text("--exhibit", "What the gallery shows by that name instead");
    private static readonly Option<double> Seconds = CommandLine.Number("--seconds", "With --exhibit: how long it is filmed", 5d);

    public Command Words => new("flashes", "Films bosses' ends and fights, and fails where more flashes than eyes should bear")
    {
        Bosses, Whole, Exhibit, Seconds, WindowOptions.ShotsFolder,
    };

    public int Run(ParseResult asked)
    {
        var (exhibit, bosses, shots) = (asked.GetValue(Exhibit), asked.GetValue(Bosses)!, asked.Said(WindowOptions.ShotsFolder));
        PlayCommand.ShowOnlyFaults();
        using var window = GameWindow.Open(new WindowOptions(), isHidden: true);
        Fonts.Current = new SkiaFont();
        using var film = window.Film(Width, Height);
        var (harmful, filmed) = (0, 0);
        foreach (var name in exhibit != null ? [exhibit] : bosses.Length > 0 ? bosses : BossStage.Kinds.Concat(Fights))
        {
            var (meter, worst) = (new FlashMeter(Width, Height), new WorstSecond(Width, Height));
            Rng.Play.Seed(1);
            Rng.Looks.Seed(1);
            var fault = exhibit != null ? Film(name, 0, asked.GetValue(Seconds), Look)
                : Fights.Contains(name) ? Film(name, FightFrom, FightSeconds, Look) : FilmEnd(name, asked.GetValue(Whole), Look);
            fault ??= meter.Fault;
            Console.WriteLine($"{name,-24} {meter.Changes,2} changes of light and {meter.RedChanges,2} of red in the worst second, "
                + $"{100 * meter.Restless,2:0} % of the screen restless"
                + (fault == null ? "" : $"  FAULT: {fault}"));
            if (shots.Length > 0) worst.Save(Path.Combine(shots, $"{name}.png"));
            filmed++;
            if (fault != null) harmful++;

            void Look()
            {
                var before = (meter.Changes, meter.RedChanges, meter.Restless);
                var pixels = film.Look();
                meter.Add(pixels);
                worst.Add(pixels, isWorst: (meter.Changes, meter.RedChanges, meter.Restless) != before);
            }
        }
        Console.WriteLine($"{filmed} filmed, {harmful} with a fault");
        return harmful;
    }

    private static string? Film(string name, double from, double seconds, Action look)
    {
        if (!GalleryRoom.Enter(name)) return "the gallery has no such thing";
        for (var begin = Time.RealNow + from; Time.RealNow < begin;) World.Step();
        for (var until = Time.RealNow + seconds; Time.RealNow < until; look()) World.Step();
        return null;
    }

    /// <summary>The boss is beaten blow by blow, and the camera runs until all of it has gone.</summary>
    private static string? FilmEnd(string kind, bool isWhole, Action look)
    {
        if (!BossStage.IsBoss(kind) || !GalleryRoom.Enter($"Phases{kind}")) return "there is no such boss";
        BossAction? boss = null;
        var (began, nextBlow, endedAt) = (Time.Now, 0.0, double.MaxValue);
        while (Time.Now < endedAt + SecondsAfterEnd)
        {
            World.Step();
            boss ??= LevelManager.Instance?.AliveEnemy.OfType<BossAction>().FirstOrDefault();
            if (boss is { State: EnemyState.InPool } && endedAt == double.MaxValue) endedAt = Time.Now;
            if (isWhole || boss is { IsBeaten: true } || endedAt < double.MaxValue) look();
            if (Time.Now > began + LongestFight && endedAt == double.MaxValue) return "it never ends";
            if (boss is not { MayBeHeard: true, IsBeaten: false } || Time.Now < nextBlow) continue;
            nextBlow = Time.Now + SecondsBetweenBlows;
            BossStage.Wear(boss, isWhole ? ShareOfSlowBlow : ShareOfBlow);
        }
        return null;
    }
}
