/*
 * Puts numbers and lists into the store by each route, then reads them through GetInt,
 * GetIntConverted and CacheList. What matters is that an unreadable or missing value gives the
 * caller's default, and that reading moves old plain entries over.
 */
namespace Quorvel.Game.Tests;

/// <summary>Every form in which a number may lie in the store, and what it reads as.</summary>
public class StoredNumberTests : GameTest
{
    private const int F = AntiCheat.KeyFactor;

    [Theory]
    [InlineData("nothing", 9, 9)]
    [InlineData("new 5", 5, 9)]
    [InlineData("new -1", 9, 9)]      // -1 stands for "never written"
    [InlineData("bare 0", -1, 0)]
    [InlineData("scaled 7", 7, 7)]
    [InlineData("plain 3", 3, 3)]     // kept plain by an earlier version: moves over
    [InlineData("text", 9, 9)]        // another kind of value under that name
    public void Numbers_read_in_every_form(string stored, int asInt, int asConverted)
    {
        // "nothing" has no case on purpose: the store stays empty.
        switch (stored)
        {
            case "new 5": AntiCheat.SetInt("k", 5); break;
            case "new -1": AntiCheat.SetInt("k", -1); break;
            case "bare 0": Prefs.SetSecureInt("k", 0); Prefs.SetSecureInt("old", 0); break;
            case "scaled 7": AntiCheat.SetIntConverted("k", 7); break;
            // Stored numbers are raised by one and then multiplied by the factor, so 3 lies as 4 *
            // F.
            case "plain 3": Prefs.SetInt("k", 4 * F); break;
            case "text": AntiCheat.SetString("k", "x"); break;
        }
        Assert.Equal(asInt, AntiCheat.GetInt("k", 9));
        // Only "bare 0" tests the fallback: the new name is absent there, so the old one is read.
        Assert.Equal(asConverted, AntiCheat.GetIntConverted("old", stored == "bare 0" ? "none" : "k", 9));
        Assert.False(Prefs.Has("k"));
    }

    [Fact]
    public void The_old_name_is_read_as_stored_and_big_numbers_stay_big()
    {
        Prefs.SetSecureInt("old", 12);
        Assert.Equal(12, AntiCheat.GetIntConverted("old", "new"));
        AntiCheat.SetIntConverted("new", int.MaxValue);
        // Scaling the largest int would overflow; the result may shrink, but must not wrap round
        // to a small or negative number.
        Assert.True(AntiCheat.GetIntConverted("old", "new") > 700_000_000);
    }

    [Fact]
    public void A_list_fills_up_and_survives_a_damaged_text()
    {
        Log.On = false;
        var list = new CacheGame.CacheList<int>("list", 7, () => 3);
        AntiCheat.SetString("list", "[5]");
        // The list is filled up to three places with the default, 7.
        Assert.Equal([5, 7, 7], list.Load());
        list[1] = 1;
        // Lies past the end: the write is dropped, and reading that place gives the default.
        list[9] = 1;
        Assert.Equal("[5,1,7]", AntiCheat.GetString("list"));
        Assert.Equal(7, list[9]);

        AntiCheat.SetString("broken", "[1,2");
        Assert.Empty(new CacheGame.CacheList<int>("broken", 0).Load());
        // The unreadable text is kept under a second name, so it is not lost when the list starts
        // afresh.
        Assert.Equal("[1,2", AntiCheat.GetString("broken_damaged"));
    }

    [Fact]
    public void A_new_player_has_a_place_for_each_avatar_and_frame()
    {
        Assert.Equal((29, 29), (CacheGame.my_list_avatar_status.Load().Count, CacheGame.my_list_avatar_time.Load().Count));
        Assert.Equal((23, 23), (CacheGame.my_list_frame_status.Load().Count, CacheGame.my_list_frame_time.Load().Count));
    }
}
