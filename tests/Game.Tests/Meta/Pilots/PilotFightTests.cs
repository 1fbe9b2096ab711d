/*
 * Flies real levels with pilots in their seats and checks what the pilots change: boosters, forte,
 * level and squad bonuses. A test hires its crew and sets its squads first, because Open starts
 * the level with what the save holds; then it lets the world run and compares the ship before and
 * after. The forte is kept in one place for all shots, so it must be gone when a level ends.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public class PilotFightTests : LevelTest
{
    /// <summary>
    /// Read anew at each use, so after a revival or a backup it is the ship that flies now. A test
    /// that wants to follow one ship keeps it in a local.
    /// </summary>
    private static Aircraft Ship => AllPlayerManager.Ship!;

    private static PilotItem Seated => (PilotItem)Squad.current!.PilotItem!;

    [Fact]
    public void The_first_booster_fires_at_fifteen_seconds_a_change_of_squad_undoes_it_and_the_flight_teaches()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1, LeftDroneType = 1 });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 2 });
        SquadLocks.Open(1);
        var pilot = Crew.Hire((int)PilotTypeEnum.Yejun, seat: 0);
        Open();
        var (ship, seated) = (Ship, Seated);
        var before = Powers();

        // The two checks, at 11.5 and at 12.5 seconds after Open, enclose the moment at which the
        // booster begins.
        World.Run(11.5);
        Assert.Equal(before, Powers());
        World.Run(1);
        Assert.Equal(before.Select(power => MathF.Round(power + 0.2f, 3)), Powers());
        Assert.Equal((true, "UI5_Pilot_Booster_Icon_01"), (Top.uiPilotBooster.InPlay, Top.uiPilotBooster.sIcon.Sprite));

        Assert.True(SquadsCore.Instance!.Switch());
        World.Run(2);
        // Powers reads the ship that was kept at the start, not the one that has come in, so this
        // shows that the ship left behind has lost the 0.2 again.
        Assert.Equal(before, Powers());
        Assert.Equal((56, false, false), (seated.currentTimeMain, Top.uiPilotAvatar.InPlay, Top.uiPilotBooster.InPlay));

        Win(killed: 300);
        World.Run(6);
        // The 300 kills come out as 30 experience, and the flight costs the pilot one of his
        // hours.
        Assert.Equal((30, 11), (pilot.exp1, pilot.flHour));

        float[] Powers() => [.. new[] { ship.MainWeaponPowerPercent, ship.SecondWeaponPowerPercent, ship.autoSkillPowerPercent, ship.activeSkillPowerPercent,
            ship.Squad.LDroneObject!.mainWeaponPowerPercent }
            .Select(power => MathF.Round(power, 3))];
    }

    [Fact]
    public void No_booster_begins_once_the_fight_is_won()
    {
        _ = Crew.Hire((int)PilotTypeEnum.Georges, seat: 0);
        Open();
        World.Run(11.5);
        Win();
        World.Run(5);
        Assert.Null(Seated.cacheBooster);
    }

    [Fact]
    public void Every_booster_does_its_work_and_leaves_nothing_behind()
    {
        _ = Crew.Hire((int)PilotTypeEnum.Maryse, seat: 0);
        Open();
        // What a booster may change, taken as one value. Each Try compares it with calm once its
        // booster has ended.
        var state = () => (MathF.Round(Ship.MainFireRate, 3), Ship.cntBlockDamage, Ship.reductionDamageRatio, Ship.shieldList.Count,
            Top.topInfoCampaign.CacheShieldPilot);
        var calm = state();

        Try<BoosterPilotItem2>(_ => Assert.Equal(1.4f, Ship.MainFireRate, 3));
        Ship.KeepBlocks(1);
        // The block given above, and later the hit, change the state on purpose. Calm is therefore
        // taken anew, or the next Try would blame its booster for the difference.
        calm = state();
        Try<BoosterPilotItem3>(_ => Assert.Equal(5, Ship.cntBlockDamage));
        Ship.TakeDamage(100);
        calm = state();
        Try<BoosterPilotItem5>(_ => Assert.Equal(0.45f, Ship.reductionDamageRatio));
        Try<BoosterPilotItem6>(shield =>
        {
            Ship.TakeDamage(100);
            Ship.TakeDamage(100);
            // The two hits take 50 off the shield together and nothing off the ship. A damage of
            // -1 then ends the shield at once, again without harm to the ship.
            Assert.Equal(((int)(0.3f * Ship.maxHP) - 50, Ship.maxHP), (shield.ShieldHP, Ship.CurrentHP));
            Ship.TakeDamage(-1);
            Assert.Equal((false, Ship.maxHP), (shield.Available, Ship.CurrentHP));
        });
        Ship.CurrentHP = 1;
        Try<BoosterPilotItem4>(_ => Assert.True(Top.topInfoCampaign.campaignObject.Child("B22_Fx_Heal_Player")!.Active));
        // The whole-number division cuts the healing down to a multiple of five. With 1009 as the
        // highest HP, 0.3 of it is 302, of which 300 are given, and the ship ends at 301.
        Assert.Equal(1 + (int)(0.3f * Ship.maxHP) / 5 * 5, Ship.CurrentHP);
        Try<BoosterPilotItem0>(_ =>
        {
            World.Run(0.5);
            Assert.True(Ship.isSupperAttack);
        }, endsCalm: false);

        void Try<T>(Action<T> check, bool endsCalm = true) where T : BoosterPilotItem, new()
        {
            var booster = Ship.Object.Add<T>();
            booster.SetData(Ship, null, null, 0, Seated).Active();
            // The pilot's own countdown is stopped, so that no booster of his begins in the middle
            // of the one under test.
            Seated.PauseDownTime();
            check(booster);
            while (booster.isActive) World.Step();
            if (endsCalm) Assert.Equal(calm, state());
        }
    }

    [Theory]
    [InlineData(PilotTypeEnum.Georges, 1, BulletDataBase.TypeForte.Forte0, 2)]
    [InlineData(PilotTypeEnum.Georges, 2, BulletDataBase.TypeForte.None, 0)]
    [InlineData(PilotTypeEnum.Hanna, 1, BulletDataBase.TypeForte.Forte1, 0)]
    public void Shots_carry_the_forte_in_a_ship_that_suits_until_the_level_ends(PilotTypeEnum pilot, int ship, BulletDataBase.TypeForte forte, int percent)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = ship });
        _ = Crew.Hire((int)pilot, seat: 0);
        Open();
        World.Run(13);
        // A shot takes over the forte when it is made, so a new one is made for each look.
        Assert.Equal((forte, percent), (new BulletDataBase(10).typeForte, new BulletDataBase(10).percentPowerForte));

        // Another scene ends the level, and shots made after it must carry nothing.
        _ = Scenes.Open("Test");
        Assert.Equal(BulletDataBase.TypeForte.None, new BulletDataBase(10).typeForte);
    }

    [Fact]
    public void Every_ship_of_the_hangar_also_a_merged_one_suits_somebody() =>
        Assert.Empty(HangarShelf.Ships.Types.Except(PilotSheetSource.GetDictionary().Values.SelectMany(pilot => pilot.forte)));

    [Fact]
    public void A_revival_begins_the_countdown_anew_and_wakes_its_forte_for_five_seconds()
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 2 });
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 1 });
        SquadLocks.Open(1);
        _ = Crew.Hire((int)PilotTypeEnum.Jimmy, seat: 0);
        Open();
        World.Run(13); // its first booster runs
        SquadsCore.Instance!.SquadDie(Ship);
        SquadsCore.Instance.RevivalSquad();
        Assert.Equal((15, 15, true, 20), (Seated.currentTimeMain, Seated.cooldownFromSheet, Seated.isCountDown, BulletDataBase.PilotForte.Percent));
        // Half a second more than the forte lasts, so that the check does not fall on its very
        // end.
        World.Run(5.5);
        Assert.Equal(0, BulletDataBase.PilotForte.Percent);
    }

    [Fact]
    public void Level_and_company_count_in_the_ship_and_in_its_backup()
    {
        Crew.Hire((int)PilotTypeEnum.Maryse, seat: 0).lv1 = 10;
        _ = Crew.Hire((int)PilotTypeEnum.Amelia, seat: 1);
        Open();
        Assert.Equal((1.03f, 1.05f), (MathF.Round(Ship.hpMaxBonusPercent, 3), MathF.Round(Ship.MainWeaponPowerPercent, 3)));

        Ship.playerInitScript.InitAircraftBackup(AircraftTypeEnum.VorIriviv);
        World.Step();
        // Ship is the backup by now. The seated pilot must have moved over to it with his bonus,
        // and his countdown must be running.
        Assert.Equal((1.05f, Ship, true), (MathF.Round(Ship.MainWeaponPowerPercent, 3), Seated.aircraft, Seated.isCountDown));
    }

    [Theory]
    [InlineData("1:10 2:9 3:5", 5)]
    [InlineData("1:7 5:6", 0)]
    [InlineData("1:10 2:10 3:10", 11)]
    [InlineData("1:9 5:8 2:8", 6)]
    [InlineData("3:5 2:4", -1)]
    public void The_squads_pilots_share_a_bonus_by_stars_and_nation(string pilots, int row)
    {
        // Each pair is a pilot's id and his stars, and its place in the text is his seat: "3:5
        // 2:4" puts pilot 3 with five stars into seat 0 and pilot 2 with four into seat 1. A row
        // of -1 means that they share no bonus.
        foreach (var (seat, pilot) in pilots.Split(' ').Select(one => Array.ConvertAll(one.Split(':'), int.Parse)).Index())
            _ = Crew.Hire(pilot[0], pilot[1], seat);
        _ = PilotItem.LoadSquadBonus(out var id);
        Assert.Equal(row, id);
    }
}
