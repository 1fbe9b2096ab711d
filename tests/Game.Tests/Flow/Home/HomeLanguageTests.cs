/*
 * Checks that a change of language reaches home's labels, the chat bubble and the prices without a
 * restart. The tests bring home up through the base class, switch the language by the settings'
 * own buttons or by setting LocalizationManager.CurrentLanguage, and read texts back. That
 * property is static, so Dispose sets it to English again before the base class cleans up;
 * otherwise German would leak into later tests.
 */
using Quorvel.Game.Core;

namespace Quorvel.Game.Tests.Flow;

public sealed class HomeLanguageTests : HomeTest
{
    public override void Dispose()
    {
        LocalizationManager.CurrentLanguage = "English";
        base.Dispose();
    }

    [Theory]
    [InlineData(4)]
    [InlineData(60)]
    public void Home_and_the_settings_speak_a_new_language_at_once(int level)
    {
        StartAtHome(level);
        HomeWays.Show(nameof(PopupSetting));
        World.Run(3);

        Home.Object.Root.GetInChildren<ChangeLanguageManager>(alsoInactive: true)!.OnClickBtnChangeLanguage();
        Home.Object.Root.GetAll<ElementLanguages>(alsoInactive: true).Single(row => row.language == "German").OnClickLanguage();
        World.Run(1);
        var changed = Texts();

        // Coming home again gives texts that began in German. A label that kept its old words in
        // the first reading is missing from this second one and fails the Except below, which
        // compares in that direction alone.
        ComeHomeAgain();
        HomeWays.Show(nameof(PopupSetting));
        World.Run(3);
        Assert.Contains("gold/amount: 1.000", changed);
        Assert.Empty(changed.Except(Texts()));
    }

    [Fact]
    public void The_chats_bubble_names_a_mood_in_the_new_language()
    {
        StartAtHome(60);
        Messages.Send(ChatNews.Get3LastChat, [new Chat { name = "Ann", content = "/Emo1_3" }, new Chat { name = "Bob", content = "hi" }]);
        Assert.Equal("Ann: <Confused>", HomeWays.Tabs!.lLastChat1.Text, ignoreCase: true);
        // No message is sent again after this, so the bubble must rewrite the mood it already
        // shows, while plain text such as "hi" stays.
        LocalizationManager.CurrentLanguage = "German";
        Assert.Equal(("Ann: <Verwirrt>", "Bob: hi"), (HomeWays.Tabs.lLastChat1.Text, HomeWays.Tabs.lLastChat2.Text));
    }

    [Fact]
    public void The_chats_bubble_has_room_for_the_note_on_a_blocked_player_in_every_language()
    {
        StartAtHome(60);
        BlockedPlayers.All.Add(new PlayerBlocked { code = "7" });
        Messages.Send(ChatNews.Get3LastChat, [new Chat { code = "7", name = "Ada 100004Ada 100004", content = "rude" }]);
        foreach (var language in Language.All)
        {
            LocalizationManager.CurrentLanguage = language.Name;
            // The language's name is the assertion's message, so a failure tells which translation
            // is too long.
            Assert.False(HomeWays.Tabs!.lLastChat1.IsCut, language.Name);
        }
    }

    [Fact]
    public void Prices_are_written_as_the_language_writes_numbers()
    {
        StartAtHome(4);
        LocalizationManager.CurrentLanguage = "German";
        Assert.Equal(("¤14,99", "¤74,99"), (YarroUtils.GetIapLocalizedPrice("premium_pack"), YarroUtils.GetIapOriginPrice("premium_pack", 80)));
    }

    private static string[] Texts() => [.. Home.Object.Root.GetAll<Label>().Select(label => $"{label.Object.Parent?.Name}/{label.Object.Name}: {label.Text}")];
}
