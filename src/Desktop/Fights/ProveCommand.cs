using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>Fights bosses where players meet them: some, "Rulers" for those of the campaign, or "Bosses" for all. See <see cref="BossProof"/>.</summary>
public sealed class ProveCommand : ICommand
{
    private static readonly Argument<string[]> Bosses = CommandLine.Names("boss", "Such as BossWarden; Rulers are those of the campaign, Bosses all");
    private static readonly Option<int> InWorld = CommandLine.Number<int>("--world", "In that world instead of the boss's own");
    private static readonly Option<bool> Hard = CommandLine.Flag("--hard", "On the hard road"), Hell = CommandLine.Flag("--hell", "On the road of hell"),
        Human = CommandLine.Flag("--human", "With a person's eyes"), Diary = CommandLine.Flag("--diary", "Tells when each phase and skill began");
    private static readonly Option<int> Seed = CommandLine.Number("--seed", "Another number is another fight", 1);

    public Command Words => new("prove", "Fights bosses as players meet them; fails when a fight is too short, too long or unfair")
    {
        Bosses, InWorld, Hard, Hell, Human, Diary, Seed,
    };

    public int Run(ParseResult asked)
    {
        var kinds = asked.GetValue(Bosses)!.SelectMany(Meant).Distinct().ToList();
        var unknown = kinds.Find(kind => !BossStage.IsBoss(kind));
        if (kinds.Count == 0 || unknown != null)
        {
            Console.Error.WriteLine(unknown == null ? "Which boss? Rulers are those of the campaign, Bosses all." : $"There is no boss \"{unknown}\".");
            return CommandLine.Misspelt;
        }
        if (kinds.Count > 1) return kinds.Count(kind => !ProveApart(kind, asked));
        PlayCommand.ShowOnlyFaults();
        int? world = asked.Has(InWorld) ? Math.Clamp(asked.GetValue(InWorld), 1, GameContext.TOTAL_WORLD) : null;
        var road = asked.GetValue(Hell) ? Difficulty.Hell : asked.GetValue(Hard) ? Difficulty.Hard : null;
        return BossProof.Of(kinds[0], world, road, asked.GetValue(Human), asked.GetValue(Diary)).Prove(Console.Out, asked.GetValue(Seed)) ? 0 : 1;
    }

    /// <summary>In a process of its own: what one fight leaves behind would change the next.</summary>
    private static bool ProveApart(string kind, ParseResult asked)
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-prove-").FullName;
        string[] world = asked.Has(InWorld) ? [InWorld.Name, $"{asked.GetValue(InWorld)}"] : [];
        using var process = OwnProcess.Start(folder, ["prove", kind, .. world, Seed.Name, $"{asked.GetValue(Seed)}", .. asked.Flags(Hard, Hell, Human, Diary)]);
        Console.Error.Write(process.StandardError.ReadToEnd());
        process.WaitForExit();
        Directory.Delete(folder, recursive: true);
        return process.ExitCode == 0;
    }

    private static IEnumerable<string> Meant(string word) => word switch
    {
        "Bosses" => BossStage.Kinds.Where(kind => !kind.StartsWith("Sample", StringComparison.Ordinal) && Templates.Get(kind).Get<RulerEcho>() == null),
        "Rulers" => Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(WorldRecipe.Of).SelectMany(world => Difficulty.All.Select(world.BossOn)),
        _ => [word],
    };
}
