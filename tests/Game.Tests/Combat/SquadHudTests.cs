/*
 * Loads a whole level and checks that the panels on screen agree with the ship, its pick-ups and
 * its skills. Each test first saves its squads in CacheGame and turns the tutorial off, because
 * the level builds the side from them, and then runs some seconds until the ship is in play.
 * Panels and ship are read through their static instances only after the load. Pick-ups go
 * straight to PUController.Execute, without an item that has to be touched.
 */
namespace Quorvel.Game.Tests.Combat;

public class SquadHudTests : GameTest
{
    [Fact]
    public void A_levels_panels_follow_the_squad_and_its_pick_ups()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, WingType = 1 });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var (ship, top, panel) = (AllPlayerManager.Ship!, PanelUITop.Instance!, PanelSkillController.Instance!);
        // The second squad has charged on the bench for five seconds, which fills only a small
        // part of its letter.
        Assert.InRange(top.topInfoCampaign.sAutoSkillFill[1].Amount, 0.1f, 0.2f);

        _ = PUController.Instance.Execute(powerupName.shield, ship, 1);
        _ = PUController.Instance.Execute(powerupName.superAttack, ship, 1);
        Assert.True(top.SlotOf(powerupName.shield)!.Object.Active && HUDActiveSkill.Instance!.above.Active);
        // One hit pops the bubble, and its slot must go out at once, with no time run in between.
        _ = ship.Hurt(100);
        Assert.False(top.SlotOf(powerupName.shield)!.Object.Active);

        Tap(panel.btnSwitch);
        Assert.Equal(AircraftTypeEnum.VorIriviv, AllPlayerManager.Ship!.AircraftType);
        // The super attack stayed with the first ship, so its banner goes. The second squad was
        // saved without a wing, so there is no wing button either.
        Assert.False(HUDActiveSkill.Instance!.above.Active || panel.WingSkill.Object.Active);
        World.Run(3);
        Tap(panel.ShipSkill);
        Assert.Equal(("1", true), (panel.lNumSkill.Text, AllPlayerManager.Ship.aircraftUsingActiveShield));
    }

    /// <summary>
    /// The button to hold fire appears only while something that feeds on shots is present. Once
    /// that is destroyed, fire opens by itself, without a tap on the other button.
    /// </summary>
    [Fact]
    public void Fire_can_be_held_while_something_feeds_on_it_and_then_opens_again()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var (gun, panel) = (AllPlayerManager.Ship!.mainWeaponBrxShotCtrl, PanelSkillController.Instance!);
        Assert.Equal((true, false, false), State());
        var mirror = new SceneObject("mirror").Add<ShownDanger>();
        ShotEaters.Join(mirror);
        World.Run(0.1);
        Assert.Equal((true, true, false), State());
        Tap(panel.HoldFire);
        World.Run(1);
        Assert.Equal((false, false, true), State());
        mirror.Object.Destroy();
        World.Run(1);
        // State is a local function that reads gun and buttons afresh at each call: firing, hold
        // button shown, open button shown.
        Assert.Equal((true, false, false), State());

        (bool, bool, bool) State() => (gun.shooting, panel.HoldFire.Object.Active, panel.FireOn.Object.Active);
    }

    [Fact]
    public void The_letter_of_the_squad_in_play_shows_its_own_charge_after_a_loss_and_a_revival()
    {
        for (var slot = 0; slot < 2; slot++) CacheGame.SetSquadData(slot, new SquadData { AircraftType = slot + 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var (side, charge) = (AllPlayerManager.Instance!.playerCampaign, PanelUITop.Instance!.topInfoCampaign.sAutoSkillFill[0]);
        // Ticks the benched squad's skill directly, which fills its charge without running the
        // level for that long.
        for (var step = 0; step < 2000; step++) side.sortSquads[1].aircraftAutoSkill!.UpdateTick();
        // The ship dies although the damage is 0, since the flag asks for death past any shield.
        side.aircraft!.TakeDamage(0, isDieSkipShield: true);
        World.Run(1);
        Assert.Equal(1, charge.Amount);
        // The side's aircraft is now the second squad's ship, so this loses the last one before
        // the revival. The charge of 1 must not show for the revived squad.
        side.aircraft!.TakeDamage(0, isDieSkipShield: true);
        side.RevivalSquad();
        World.Run(1);
        Assert.Equal(0, charge.Amount);
    }

    [Theory]
    [InlineData(powerupName.shield, true)]
    [InlineData(powerupName.itemBulletLaserBeam, true)]
    [InlineData(powerupName.itemBulletLaserBeam, false)]
    [InlineData(powerupName.superAttack, true)]
    public void What_goes_with_its_ship_leaves_the_panel_too(powerupName kind, bool isLost)
    {
        // A loss is tested with a single squad, so no other ship comes in; a change needs a second
        // one to go to.
        for (var slot = 0; slot < (isLost ? 1 : 2); slot++) CacheGame.SetSquadData(slot, new SquadData { AircraftType = slot + 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var side = AllPlayerManager.Instance!.playerCampaign;
        _ = PUController.Instance.Execute(kind, side.aircraft!, 1);
        Assert.True(PanelUITop.Instance!.SlotOf(kind)!.Object.Active);
        if (isLost) side.aircraft!.TakeDamage(0, isDieSkipShield: true);
        else Assert.True(side.Squads.Switch());
        Assert.False(PanelUITop.Instance.SlotOf(kind)!.Object.Active);
    }

    /// <summary>
    /// The bubble's clock runs on while its ship is benched: of ten seconds three pass there, so
    /// the slot comes back with seven and not with a fresh ten.
    /// </summary>
    [Fact]
    public void A_bubble_that_comes_back_with_its_ship_is_on_the_panel_again_for_the_time_it_has_left()
    {
        for (var slot = 0; slot < 2; slot++) CacheGame.SetSquadData(slot, new SquadData { AircraftType = slot + 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var (squads, clock) = (AllPlayerManager.Instance!.playerCampaign.Squads, PanelUITop.Instance!.SlotOf(powerupName.shield)!);
        _ = PUController.Instance.Execute(powerupName.shield, AllPlayerManager.Ship!, 1);
        Assert.True(squads.Switch());
        World.Run(3);
        Assert.True(squads.Switch() && clock.Object.Active);
        Assert.Equal(7, clock.timeActive, 0.1f);
    }

    [Fact]
    public void Found_weapons_end_with_a_won_fight()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(5);
        var ship = AllPlayerManager.Ship!;
        _ = PUController.Instance.Execute(powerupName.superAttack, ship, 1);
        _ = PUController.Instance.Execute(powerupName.itemBulletLaserBeam, ship, 1);
        var laser = ship.Object.GetInChildren<LaserGunAirCraft>()!.spriteBasedLaserList[0];
        MainScene.Instance!.EndLevel(GameStateType.Victory);
        World.Run(0.8);
        // Its banner has made room for the last word.
        Assert.Equal((false, true), (HUDActiveSkill.Instance!.above.Active, laser.IsOn));
        World.Run(1.5);
        Assert.False(HUDActiveSkill.Instance.above.Active || ship.isSupperAttack || laser.IsOn);

        // After the end a new pick-up must not start the weapon again.
        _ = PUController.Instance.Execute(powerupName.superAttack, ship, 1);
        Assert.False(HUDActiveSkill.Instance.above.Active || ship.isSupperAttack);
    }

    [Fact]
    public void The_skills_key_spends_nothing_under_the_pause()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        GameContext.inSceneTutorial = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level3", Flight.OnMap(3));
        World.Run(12);
        var (ship, uses) = (AllPlayerManager.Ship!, AllPlayerManager.Ship!.UsingSkillNumber);
        MainScene.Instance!.PauseButtonClick();
        World.Run(0.5);
        PressFire();
        Assert.Equal(uses, ship.UsingSkillNumber);
        InGameUIManager.Instance!.PopupPause!.Resume();
        World.Run(0.5);
        // The same key press now spends one use, which shows that it was the pause that held back
        // the first press.
        PressFire();
        Assert.Equal(uses - 1, ship.UsingSkillNumber);
    }

    /// <summary>
    /// Key down and key up each get a step of their own, so the game sees a full press and the next
    /// call counts as a new one.
    /// </summary>
    private static void PressFire()
    {
        Input.FeedKey(GameKey.Fire, true);
        World.Step();
        Input.FeedKey(GameKey.Fire, false);
        World.Step();
    }
}
