namespace Quorvel.Desktop.Tests;

/// <summary>The log of a career is what changes of the code are held against: it must say the same for the same seed.</summary>
public class RepeatTests
{
    [Fact]
    public void The_same_seed_flies_and_buys_the_same_whatever_was_played_before()
    {
        var first = Career(seed: 3);
        Assert.Equal(first, Career(seed: 3));
        _ = LogOf(new SeasonCommand(), "christmas", "--days", "1", "--flights", "1");
        Assert.Equal(first, Career(seed: 3));
        Assert.NotEqual(first, Career(seed: 4));
    }

    private static string Career(int seed) => LogOf(new CareerCommand(), "3", "--seed", $"{seed}");

    private static string LogOf(ICommand command, params string[] words)
    {
        var (usual, log) = (Console.Out, new StringWriter());
        Console.SetOut(log);
        try { _ = command.Run(command.Words.Parse(words)); }
        finally { Console.SetOut(usual); }
        return log.ToString();
    }
}
