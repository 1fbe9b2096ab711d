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
        foreach (var (press, words) in ((Action, string)[])[(items.Button_UseItemLife, "+1 " + ScriptLocalization.life), (items.Button_UseItemSkill, ScriptLocalization.notifi_not_enough_resources)])
        {
            press();
            Assert.Equal(words, items.labelNotifiClickItem.Text);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        CachePvp.clanwarInfo = null;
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
