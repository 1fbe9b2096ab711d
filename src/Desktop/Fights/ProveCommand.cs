using System.Collections.Concurrent;
using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>Fights bosses where players meet them: some, "Rulers" for those of the campaign, or "Bosses" for all. See <see cref="BossProof"/>.</summary>
public sealed class ProveCommand : ICommand
{
    private static readonly Argument<string[]> Bosses = CommandLine.Names("boss", "Such as BossWarden; Rulers are those of the campaign, Bosses all");
    private static readonly Option<int> InWorld = CommandLine.Number<int>("--world", "In that world instead of the boss's own")
        .Between(1, GameContext.TOTAL_WORLD);
    private static readonly Option<bool> Diary = CommandLine.Flag("--diary", "Tells when each phase and skill began");

    public Command Words => new("prove", "Fights bosses as players meet them; fails when a fight is too short, too long or unfair")
    {
        Bosses, InWorld, PlayOptions.Hard, PlayOptions.Hell, PlayOptions.Human, Diary, PlayOptions.Seed,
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
        if (kinds.Count > 1) return ProveAll(kinds, asked);
        PlayCommand.ShowOnlyFaults();
        int? world = asked.Has(InWorld) ? Math.Clamp(asked.GetValue(InWorld), 1, GameContext.TOTAL_WORLD) : null;
        return BossProof.Of(kinds[0], world, PlayOptions.RoadIn(asked), asked.GetValue(PlayOptions.Human), asked.GetValue(Diary))
            .Prove(Console.Out, asked.GetValue(PlayOptions.Seed)) ? 0 : 1;
    }

    /// <summary>On all cores, told in their order.</summary>
    private static int ProveAll(IEnumerable<string> kinds, ParseResult asked)
    {
        var unfair = 0;
        foreach (var (isFair, words, complaints) in Partitioner.Create(kinds, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Environment.ProcessorCount).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(kind => ProveApart(kind, asked)))
        {
            Console.Write(words);
            Console.Error.Write(complaints);
            if (!isFair) unfair++;
        }
        return unfair;
    }

    /// <summary>In a process of its own: what one fight leaves behind would change the next.</summary>
    private static (bool IsFair, string Words, string Complaints) ProveApart(string kind, ParseResult asked)
    {
        using var folder = new WorkFolder("prove");
        string[] world = asked.Has(InWorld) ? [InWorld.Name, $"{asked.GetValue(InWorld)}"] : [];
        using var process = OwnProcess.Start(folder.FullName, ["prove", kind, .. world, PlayOptions.Seed.Name, $"{asked.GetValue(PlayOptions.Seed)}",
            .. asked.Flags(PlayOptions.Hard, PlayOptions.Hell, PlayOptions.Human, Diary)], readsOutput: true);
        var complaints = process.StandardError.ReadToEndAsync();
        var words = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode == 0, words, complaints.Result);
    }

    private static IEnumerable<string> Meant(string word) => word switch
    {
        "Bosses" => BossStage.Kinds.Where(kind => !kind.StartsWith("Sample", StringComparison.Ordinal) && Templates.Get(kind).Get<RulerEcho>() == null),
        "Rulers" => Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(WorldRecipe.Of).SelectMany(world => Difficulty.All.Select(world.BossOn)),
        _ => [word],
    };
}
