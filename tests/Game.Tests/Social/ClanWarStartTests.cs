using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;
using Quorvel.Game.Tests.Ui;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarStartTests : GameTest
{
    [Fact]
    public void Things_to_take_along_are_for_the_collection_day_of_those_who_have_come_far()
    {
        Assert.False(Prepare(ClanWarInfo.Collection, maxLevel: 42).InPlay);
        Assert.False(Prepare(ClanWarInfo.WarDays, maxLevel: 43).InPlay);
        var items = Prepare(ClanWarInfo.Collection, maxLevel: 43);
        CacheGame.SetTotalItemLife(1);
        foreach (var (press, words) in ((Action, string)[])[(items.Button_UseItemLife, "+1 " + ScriptLocalization.life),
            (items.Button_UseItemSkill, "Active skill: 0")])
        {
            press();
            Assert.Equal(words, items.labelNotifiClickItem.Text);
        }
    }

    [Fact]
    public void A_double_tap_takes_a_thing_or_a_rune_along_and_leaves_it_chosen()
    {
        var items = Prepare(ClanWarInfo.Collection, maxLevel: 43);
        CacheGame.SetTotalItemPowerUp(2);
        TapTwice(items.glows[0]);
        Assert.Equal(1, CacheGame.numItemPowerUpUse);
        CacheGame.numItemPowerUpUse = 0;

        var start = items.Object.GetInParent<PopupSelectLevel>()!;
        new SCClanWarInfo { info = new()
        {
            phase = ClanWarInfo.WarDays, round = 4, runes = [.. WarRune.All.Select(rune => new RuneInfo { name = rune.Name, amount = 1 })]
        } }.OnData();
        TapTwice(start.spriteBtnRunes[2]);
        Assert.True(start.spriteBtnRunes[2].Active);

        static void TapTwice(SceneObject glow)
        {
            World.Run(1);
            for (var tap = 0; tap < 2; tap++) Tap(glow.Parent!.Need<Button>());
        }
    }

    [Fact]
    public void A_fight_with_a_boss_says_before_that_the_ships_of_all_squads_rest_after_it()
    {
        Assert.Equal(ScriptLocalization.clan_war_choose_ships, Said(ClanWarInfo.Collection));
        Assert.Equal(ScriptLocalization.clan_war_choose_squads, Said(ClanWarInfo.WarDays));

        static string Said(int phase) => Prepare(phase, maxLevel: 43).Object.GetInParent<PopupSelectLevel>()!.lShips.Text;
    }

    private static PopupPowerUp Prepare(int phase, int maxLevel)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, maxLevel);
        CachePvp.clanwarInfo = new() { info = new() { phase = phase } };
        var prepare = PopupRoom.Open().GetPopup<PopupLevelPrepareInfo>()!;
        prepare.ShowPopup(PopupLevelPrepareInfoType.ClanWar, canBack: true);
        return prepare.Object.GetInChildren<PopupSelectLevel>()!.launchItems;
    }
}
