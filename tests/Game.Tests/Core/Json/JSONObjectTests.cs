namespace Quorvel.Game.Tests.Core;

public class JSONObjectTests
{
    [Fact]
    public void Stored_lists_are_read_extended_and_written_back()
    {
        var bets = "[1,2.5,9007199254740993]".ToJsonObject()!;

        bets.AddItem(7).AddItem("new\nline é").AddItem(null).AddItem(true);

        Assert.Equal("""[1, 2.5, 9007199254740993, 7, "new\nline \u00e9", null, true]""", bets.ToJson());
        Assert.Equal((2, 2.5), (bets[1]!.ToInt(), bets[1]!.ToDouble()));
    }

    [Fact]
    public void Objects_are_built_in_one_go()
    {
        var json = JSONObject.CreateObject().AddItem("id", 5).AddObject("ship").AddItem("rank", "S").Next().AddList("drones").AddItem(1).Next();

        Assert.Equal("""{"id":5, "ship":{"rank":"S"}, "drones":[1]}""", json.ToJson());
        Assert.Equal("S", (string)json[1]!["rank"]!);
        Assert.Null(json[3]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("no json")]
    [InlineData(null)]
    public void Other_texts_give_nothing(string? text) => Assert.Null(text.ToJsonObject());

    [Fact]
    public void A_value_of_the_wrong_kind_is_refused()
    {
        var one = new JSONObject(1);
        Assert.Equal("Instance of JSONObject doesn't hold a bool", Assert.Throws<InvalidCastException>(() => one.ToBool()).Message);
        Assert.Equal("Instance of JSONObject doesn't hold a double or float",
            Assert.Throws<InvalidCastException>(() => new JSONObject("x").ToDouble()).Message);
        Assert.Equal("stupid type : 5 - UInt32", Assert.Throws<ArgumentException>(() => new JSONObject(5u)).Message);
    }
}
