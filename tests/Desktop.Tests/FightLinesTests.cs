namespace Quorvel.Desktop.Tests;

/// <summary>What enemies, bosses, weapons and squads do in fights of their own.</summary>
public sealed class FightLinesTests
{
    [Fact]
    public void All_that_flies_and_shoots_does_what_is_written_down() => WrittenLines.Compare("fights", "tests/Fights", readsThem: true);

    [Theory]
    [InlineData("OrbRed 7, at 0.999 -0.001", true)]
    [InlineData("OrbRed 7, at 1.002 0.000", false)]
    [InlineData("OrbRed 8, at 1.000 0.000", false)]
    [InlineData("OrbPink 7, at 1.000 0.000", false)]
    public void Only_the_last_digit_of_a_fraction_may_be_rounded_otherwise(string now, bool isAlike) =>
        Assert.Equal(isAlike, FightLines.AreAlike(["OrbRed 7, at 1.000 0.000"], [now]));
}
