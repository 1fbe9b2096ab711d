namespace Quorvel.Desktop.Tests;

public class CareerWorthTests
{
    /// <summary>By how much each career with clips is ahead of each without, at the end of the second world.</summary>
    [Theory]
    [InlineData(true, 22, 8, 12)]
    [InlineData(false, 14, 14, 15)]
    public void One_lucky_career_is_no_fault_but_three_that_lead_by_more_than_two_worlds(bool isFair, params int[] ahead) =>
        Assert.Equal(isFair, CareerWorth.IsFair(TextWriter.Null, ahead.Select(_ => Report(16, 23)), ahead.Select(more => Report(16, 23 + more))));

    private static CareerWorth.Report Report(params int[] strengths) => new("", false, strengths);
}
