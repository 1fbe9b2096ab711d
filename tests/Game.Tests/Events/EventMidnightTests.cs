using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Who has bought all that an event sells in a day finds it anew after midnight; what it sells once stays sold.</summary>
public sealed class EventMidnightTests : EventTest
{
    private const int Bought = 9;

    private static readonly Dictionary<string, Func<int[]>> Purchases = new()
    {
        ["christmas_season"] = () => Center.Instance.Get<WrapperChristmas>()!.client.packTime!,
        ["halloween_season"] = () => Center.Instance.Get<WrapperHalloween>()!.client.packTime!,
        ["lunar_new_year"] = () => Center.Instance.Get<WrapperLNY>()!.client.packTime!,
        ["summer_season"] = () => Center.Instance.Get<WrapperSummer>()!.client.packTime!,
        ["zezi_ruvuzed"] = () => Center.Instance.Get<WrapperZeziRuvuzed>()!.client.packTime!,
        ["mid_autumn"] = () => Center.Instance.Get<MidAutumn2023.WrapperMidAutumn2023>()!.client.packTime,
        ["feast"] = () => Center.Instance.Get<WrapperThanksgiving2023>()!.client.packBulletTime!,
        ["seven_days"] = () => Center.Instance.Get<WrapperEvent7Days>()!.client.timeSupply!,
    };

    /// <param name="row">Of the calendar.</param>
    /// <param name="daily">So many of its packs, the first ones, are sold each day.</param>
    [Theory]
    [InlineData("christmas_season", 99)]
    [InlineData("halloween_season", 4)]
    [InlineData("lunar_new_year", 3)]
    [InlineData("summer_season", 99)]
    [InlineData("zezi_ruvuzed", 99)]
    [InlineData("mid_autumn", 99)]
    [InlineData("feast", 1)]
    [InlineData("seven_days", 4)]
    public void Daily_packs_are_sold_anew_after_midnight(string row, int daily)
    {
        Start();
        PushRow(row);
        Array.Fill(Purchases[row](), Bought);
        PushRow(row, ("sequence", -1));
        Assert.All(Purchases[row](), bought => Assert.Equal(Bought, bought));
        PassDays(1);
        PushRow(row, ("sequence", -1));
        Assert.Equal(Purchases[row]().Select((_, pack) => pack < daily ? 0 : Bought), Purchases[row]());
    }
}
