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
        CachePvp.clanwarInfo =
            new() { info = new()
            {
                phase = ClanWarInfo.WarDays, round = 6, bosses = [3, 9, 7, 12], listBossHps = [100, 200, 300, 400], listBossDamage = [40, 0, 0, 0]
            } };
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

    [Theory]
    [InlineData(0, "Failed")]
    [InlineData(14_500_000, "Fight over")]
    public void A_war_fight_that_has_done_damage_is_no_failure(long damage, string title)
    {
        ClanWarFight.Open(WithoutScene);
        CachePvp.damageBossClanwarAmountServer = damage;
        var result = Templates.Spawn(nameof(PopupCompleteClanWar), PopupRoom.Open().Object).Need<PopupCompleteClanWar>();
        result.Object.Active = false;
        result.Active(typeof(PopupCompleteClanWar), null);
        Assert.Equal(title, result.lTitle.Text);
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

    [Theory]
    [InlineData(1, "SILVER II", 350)]
    [InlineData(2, "GOLD III", 700)]
    public void The_week_s_result_is_that_of_the_clan_for_which_the_player_fought(long clanNow, string league, int trophies)
    {
        CachePvp.scMyClan = new()
        {
            info = new()
            {
                id = clanNow, clanWarLevelInfo = clanNow == 1 ? new() { code = "SILVER", name = "II", trophy = 350 } : new() { code = "BRONZE", name = "I" }
            },
            history = new()
            {
                clanId = 1, levelCode = "GOLD", levelName = "III", levelTrophy = 700, teams = [new() { clanId = 1, levelTrophy = 700, trophyReward = 50 }]
            },
        };
        var result = Templates.Spawn(nameof(PopupClanWarResult), PopupRoom.Open().Object).Need<PopupClanWarResult>();
        result.Object.Active = false;
        result.Active(typeof(PopupClanWarResult), null);
        World.Run(0.5);
        Assert.Equal((league, $"Clan trophies {trophies}"), (result.lLevelCode.Text, result.lClantrophy.Text));
    }

    public override void Dispose()
    {
        base.Dispose();
        CachePvp.rewardConfigManager.dic.Clear();
        ClanWarFight.Open(WithoutScene);
    }
}
