/*
 * Pins down the formats that game and server share: the handshake key, the address, the JSON of
 * messages, the packed progress number and the decoding of configuration. Most tests hand a fixed
 * input to one static method and compare the exact result, so a failure here means that the other
 * end would read something else. The remaining tests cover how values from the server are made
 * usable, such as unknown ships, chat filters, languages and links.
 */
using System.Text.Json;

namespace Quorvel.Game.Tests;

/// <summary>What both ends of the line have to agree on to the letter.</summary>
public class ProtocolTests : GameTest
{
    /// <summary>
    /// The 32 hex digits hold for these seven arguments in this order, the empty sixth one
    /// included.
    /// </summary>
    [Fact]
    public void The_key_joins_what_the_game_says_of_itself_with_the_secret() =>
        Assert.Equal("65a0f1620c7e7bb7696e2a3855074c1d", Handshake.Key("6.8", "android", "English", "quorvel.game", "970009", "", "_abcdefghijklmn"));

    /// <summary>
    /// A bare host gets the port 9988 and the path /quorvel/, and a remote ws address is raised to
    /// wss. Uri drops port 80 because it is the default of ws, so the Replace puts it back before
    /// the comparison. Another scheme, such as file, gives null.
    /// </summary>
    [Theory]
    [InlineData("game.example", "wss://game.example:9988/quorvel/")]
    [InlineData("ws://game.example:1234/quorvel/", "wss://game.example:1234/quorvel/")]
    [InlineData("localhost", "ws://localhost:9988/quorvel/")]
    [InlineData("http://localhost:9988", "ws://localhost:9988/quorvel/")]
    [InlineData("ws://127.0.0.1:80/other/", "ws://127.0.0.1:80/other/")]
    [InlineData("file:///etc/passwd", null)]
    public void Only_a_server_on_this_machine_is_reached_in_the_clear(string server, string? address) =>
        Assert.Equal(address, NetSettings.AddressOf(server)?.ToString().Replace("127.0.0.1/", "127.0.0.1:80/", StringComparison.Ordinal));

    [Fact]
    public void Messages_carry_all_members_and_skip_what_they_do_not_know()
    {
        var sent = JsonSerializer.Deserialize<JsonElement>(Wire.Write(new CSLogAds { ads_id = "a" }));
        Assert.Equal(JsonValueKind.Null, sent.GetProperty("messageId").ValueKind);
        Assert.Equal(JsonValueKind.Null, sent.GetProperty("where").ValueKind);
        // The message's own members come first and the shared ones after them, with unset members
        // written as null.
        Assert.Equal(["ads_id", "ads_type", "ads_status", "where", "clientTime", "messageId", "isImportant"],
            sent.EnumerateObject().Select(member => member.Name));

        // The text "7" is read into a number, the empty playerLevel and the absent ranking take
        // their defaults, and the unknown member newer is skipped.
        var player = (Player)Wire.Read(typeof(Player), """{"code":"123","gold":"7","playerLevel":{},"newer":[1]}"""u8)!;
        Assert.Equal((7, 1, "BRONZE", 1000), (player.gold, player.ranking, player.playerLevel!.code, player.playerLevel.elo));
        // Players with the same code are equal although name and gold differ.
        Assert.Equal(player, new Player { code = "123", name = "other" });
    }

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        // Secret members vanish with their names, also inside nested objects and arrays, and the
        // rest keeps its order.
        var text =
            Wire.TextWithoutSecrets(
                """{"token":"s1","why":"x","accountInfo":{"deviceId":"s2","gold":3},"friends":[{"facebookId":"s3","name":"Bob"}]}"""u8.ToArray());
        Assert.Equal("""{"why":"x","accountInfo":{"gold":3},"friends":[{"name":"Bob"}]}""", text);
    }

    [Fact]
    public void Progress_travels_as_six_numbers()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 120);
        CacheGame.SetNumStarLevel(5, 1, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        // The number has three digits for each value: 120, 001, 001, 000, 001, 000. The text below
        // has five for each, which leaves room for 1161, the result of MaxStar(1).
        Assert.Equal(120001001000001000, PvpUtil.LevelValue);
        Assert.Equal("001200000100001000000000100000", PvpUtil.LevelValueData);
        Assert.Equal([0, 0, 0, 0, 5, 9], PvpUtil.LevelValueDecode(5009));
        Assert.Equal([120, 1161, 30, 60, 5, 9], PvpUtil.LevelValueDecodeData("001200116100030000600000500009"));
        // This text has the right length of 30 characters but no digits, so decoding gives zeros
        // instead of throwing.
        Assert.Equal([0, 0, 0, 0, 0, 0], PvpUtil.LevelValueDecodeData("nonsense from somebody else..."));
        Assert.Equal(1161, PvpUtil.MaxStar(1));
    }

    [Fact]
    public void Single_values_of_a_configuration_count_more_than_its_record()
    {
        var config = new RemoteConfigData { levelRequireInternet = 12 };
        Log.On = false;
        // Text is converted to the type of the member, as "40" to 40, and a 0 becomes false.
        // "many" is no number, so maxAdsSkip keeps its 10.
        DictionaryUtils.Decode(config, JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(
            """{"levelRequireInternet":"40","percentRequirePassLevel":0.5,"turn_on_popup_social_rewards":"true","turn_on_button_special_video_endgame":0"""
            + ""","maxStarPilot":7.0,"maxAdsSkip":"many","unknown":1,"rangeAdValue":[0.1,0.2]}""")!);
        Log.On = true;
        Assert.Equal((40, 0.5f, true, 10),
            (config.levelRequireInternet, config.percentRequirePassLevel, config.turn_on_popup_social_rewards, config.maxAdsSkip));
        Assert.Equal((false, 7), (config.turn_on_button_special_video_endgame, config.maxStarPilot));
        Assert.Equal([0.1, 0.2], config.rangeAdValue);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(14999, 19)]
    [InlineData(15000, 20)]
    public void Vip_points_make_a_level(int points, int level) => Assert.Equal(level, CachePvp.GetVipFromVipPoint(points));

    [Fact]
    public void A_ship_that_this_game_does_not_know_becomes_the_best_one_owned()
    {
        // Index 2 stands for ship 3 and index 11 for ship 12, so ship numbers are one above their
        // index.
        var owned = new int[26];
        (owned[2], owned[11]) = (1, 1);
        var profile = new PlayerDataUtil.PlayerProfileData { selectedShip = 30, listAirCraft = owned };
        Assert.Equal(12, CachePvp.HighestShip(profile));
        // A squad with three unknown ships gets the owned ones from the highest down without
        // repeating one, then 0 when none is left.
        Assert.Equal([12, 3, 0],
            CachePvp.HighestShip([new SquadData { AircraftType = 40 }, new SquadData { AircraftType = 41 }, new SquadData { AircraftType = 42 }], profile));
        // Without a list of owned ships there is nothing to choose from, so 30 stays.
        Assert.Equal(30, CachePvp.HighestShip(new PlayerDataUtil.PlayerProfileData { selectedShip = 30 }));
    }

    [Fact]
    public void Bad_words_are_masked_whatever_their_case()
    {
        // The empty entry and "**" must leave the text alone. A match is masked inside a word too,
        // with one asterisk for each letter.
        CachePvp.listFilters = ["", "bad", "**", "ell"];
        Assert.Equal("You are ***, H***o", CachePvp.Output("You are BAD, Hello"));
    }

    [Theory]
    [InlineData("VN", "VI"), InlineData("US", "EN"), InlineData("ES", "ES"), InlineData("BR", "PT"), InlineData("ZZ", "en")]
    public void Chats_are_translated_into_the_main_language_of_the_country(string country, string language) =>
        Assert.Equal(language, CachePvp.GetLanguagesSpokenInCountry(country)[0]);

    [Theory]
    [InlineData("https://quorvel.example/news", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("calculator:", false)]
    [InlineData("", false)]
    public void Links_of_the_server_lead_to_pages_only(string url, bool opens) => Assert.Equal(opens, SCNewNotify.IsWebPage(url));
}
