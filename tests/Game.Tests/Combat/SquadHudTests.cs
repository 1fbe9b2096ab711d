namespace Quorvel.Game.Tests.Combat;

public class SquadHudTests : GameTest
{
    [Fact]
    public void A_levels_panels_follow_the_squad_and_its_pick_ups()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, WingType = 1 });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2 });
        (GameContext.CURRENTLEVEL, GameContext.inSceneTutorial) = (3, false);
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3");
        World.Run(5);
        var (ship, top, panel) = (AllPlayerManager.Ship!, PanelUITop.Instance!, PanelSkillController.Instance!);
        Assert.InRange(top.topInfoCampaign.sAutoSkillFill[1].Amount, 0.1f, 0.2f);

        _ = PUController.Instance.Execute(powerupName.shield, ship, 1);
        _ = PUController.Instance.Execute(powerupName.superAttack, ship, 1);
        Assert.True(top.SlotOf(powerupName.shield)!.Object.Active && HUDActiveSkill.Instance!.above.Active);
        _ = ship.Hurt(100);
        Assert.False(top.SlotOf(powerupName.shield)!.Object.Active);

        Tap(panel.btnSwitch);
        Assert.Equal(AircraftTypeEnum.VorIriviv, AllPlayerManager.Ship!.AircraftType);
        Assert.False(HUDActiveSkill.Instance!.above.Active || panel.WingSkill.Object.Active);
        World.Run(3);
        Tap(panel.ShipSkill);
        Assert.Equal(("1", true), (panel.lNumSkill.Text, AllPlayerManager.Ship.aircraftUsingActiveShield));
    }
}
