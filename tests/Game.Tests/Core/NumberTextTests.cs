namespace Quorvel.Game.Tests.Core;

public class NumberTextTests
{
    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(0, "Invalid number")]
    [InlineData(4000, "Invalid number")]
    public void Romans(int number, string text) => Assert.Equal(text, Texts.Roman(number));

    [Theory]
    [InlineData(7, new[] { 5, 9, 6, 8 }, 6)]
    [InlineData(7, new[] { 5, 9 }, 5)]
    public void The_nearest_step(int target, int[] steps, int nearest) => Assert.Equal(nearest, PelloGeneralExtension.FindClosestNumber(target, steps));

    [Theory]
    [InlineData("9.98", 2, "9.99")]
    [InlineData("10.5", 2, "9.99")]
    [InlineData("11.5", 2, "11.99")]
    [InlineData("35714.28", 0, "35700")]
    [InlineData("2.468", 3, "2.499")]
    public void Prices_before_a_discount_look_like_prices(string price, int decimals, string tag) =>
        Assert.Equal(decimal.Parse(tag, System.Globalization.CultureInfo.InvariantCulture),
            Sdk.YarroUtils.TagPrice(decimal.Parse(price, System.Globalization.CultureInfo.InvariantCulture), decimals));
}
