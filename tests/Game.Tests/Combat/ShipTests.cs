/*
 * Checks that a ship fires, can use its skill once at a time and is back to normal afterwards, and
 * that big and small bullets take turns across a volley. The first test fields a whole squad and
 * follows its bullet count through the skill, while the second asks IsBig directly.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

public class ShipTests : GameTest
{
    [Theory]
    [InlineData(AircraftTypeEnum.BataFD)]
    [InlineData(AircraftTypeEnum.VorIriviv)]
    [InlineData(AircraftTypeEnum.VuvOdar)]
    public void Every_ship_shoots_uses_its_skill_and_ends_it(AircraftTypeEnum type)
    {
        BattleState.Begin();
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer([new SquadData { AircraftType = (int)type, LeftDroneType = 1, RightDroneType = 5, WingType = 1 }], 0);
        World.Run(3);
        var bullets = BrxBulletManager.instance!.activeBulletCount;
        Assert.True(bullets > 5);
        var uses = side.aircraft!.UsingSkillNumber;
        Assert.True(side.Skills.BtnUseSkill());
        // Refused while the skill is playing. The refused press must not cost a use, which is why
        // exactly one is missing at the end.
        Assert.False(side.Skills.BtnUseSkill());
        World.Run(side.aircraft.SkillSeconds - 0.5);
        Assert.True(BrxBulletManager.instance.activeBulletCount > bullets);
        World.Run(1);
        Assert.False(BattleState.SkillIsPlaying);
        Assert.Equal(uses - 1, side.aircraft.UsingSkillNumber);
        Assert.False(side.aircraft.aircraftUsingActiveShield);
    }

    /// <summary>
    /// An even number of ways has two middle bullets, and both are big: four ways give small, big,
    /// big, small.
    /// </summary>
    [Theory]
    [InlineData(5, "big small big small big")]
    [InlineData(4, "small big big small")]
    [InlineData(6, "big small big big small big")]
    public void Bullets_are_big_in_the_middle_and_then_in_turn(int ways, string expected) =>
        Assert.Equal(expected, string.Join(" ", Enumerable.Range(0, ways).Select(way => VelkorNWayShotVuvOdar.IsBig(way, ways) ? "big" : "small")));
}
