using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Game.Tests.Social;

public sealed class ClanWarResultTests : GameTest
{
    private const int WithoutScene = 99;

    [Fact]
    public void A_flight_into_the_next_day_shows_its_own_result()
    {
        CachePvp.clanWarStartKillBoss = new() { round = 5 };
        CachePvp.clanwarInfo = new() { info = new() { phase = ClanWarInfo.WarDays, round = 6, bosses = [3, 9, 7, 12], listBossHps = [100, 200, 300, 400], listBossDamage = [40, 0, 0, 0] } };
        var result = Templates.Spawn(nameof(PopupCompleteClanWar), PopupRoom.Open().Object).Need<PopupCompleteClanWar>();
        result.Object.Active = false;
        ShowAfter(() => ClanWarFight.Open(WithoutScene));
        Assert.Equal(("60/100", "clan_boss_3", false), (result.lValue.Text, result.sBoss.Sprite, result.gCollection.Active));
        result.OnClickBtnBack();
        World.Run(0.5);
        ShowAfter(() => ClanWarFight.OpenCollection(WithoutScene));
        Assert.Equal((true, false), (result.gCollection.Active, result.gWarDay.Active));

        void ShowAfter(Action flight)
        {
            flight();
            result.Active(typeof(PopupCompleteClanWar), null);
            World.Run(0.5);
        }
    }

    [Fact]
    public void While_the_server_pays_no_gold_here_the_player_is_told()
    {
        var room = PopupRoom.Open();
        CachePvp.rewardConfigManager.dic[RewardConfigManager.Where.reward_clan_war_complete] = ForceUpdateType.Maintain;
        ClanWarFight.Open(WithoutScene);
        var result = Templates.Spawn(nameof(PopupCompleteClanWar), room.Object).Need<PopupCompleteClanWar>();
        result.Object.Active = false;
        result.Active(typeof(PopupCompleteClanWar), null);
        World.Run(1);
        Assert.True(PopupStageManager.isTop(typeof(PopupForceUpdateVersion)));
    }

    public override void Dispose()
    {
        base.Dispose();
        (CachePvp.clanwarInfo, CachePvp.clanWarStartKillBoss) = (null, null);
        CachePvp.rewardConfigManager.dic.Clear();
        ClanWarFight.Open(WithoutScene);
    }
}
