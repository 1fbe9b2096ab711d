/*
 * Flies the ships on a shooting range and checks that their weapons hurt, end when they should and
 * have the power that the sheets promise. Fly puts a ship on the range, after which Ship and Side
 * refer to it, and DealtIn runs the world for some seconds and gives the damage done in them. The
 * main gun stays silent unless a test asks for it, so damage can be put down to a single weapon.
 * Many tests look for a result of zero after a stop, and their waiting times have to outlast what
 * is still in flight.
 */
namespace Quorvel.Game.Tests.Combat;

public class EveryShipTests : RangeTest
{
    [Theory]
    [MemberData(nameof(AllShips))]
    public void Each_of_its_weapons_hurts_and_comes_to_an_end(AircraftTypeEnum type)
    {
        _ = Fly(type, Rank.A);
        // The main gun is silent, so any damage measured later belongs to the weapon that was
        // started.
        Assert.Equal(0, DealtIn(1));

        Ship.UseActiveSkill();
        Assert.True(DealtIn(5) > 0, "skill");
        World.Run(9);
        Assert.Equal((0, 0, false), (DealtIn(1), Bullets, Ship.aircraftUsingActiveShield));

        StartAutoSkill();
        // The auto skill of RozereraR is allowed to deal no damage here, but it has to end like
        // the others.
        Assert.True(DealtIn(12) > 0 || type == AircraftTypeEnum.RozereraR, "auto skill");
        Assert.False(Squad.acAutoSkillActiving);

        // Keeps the main gun from firing through what follows, and the 4 seconds let the range
        // clear, so that the next damage is the super attack's alone.
        Ship.MainGunRests = true;
        World.Run(4);
        Assert.Equal(0, DealtIn(1));
        Ship.ShootPowerupSuperAttack();
        Assert.True(DealtIn(2.5) > 0, "super attack");
        Ship.StopShootPowerupSuperAttack();

        // Forced below the rank that earns it, and stopped all the same.
        World.Run(2);
        Ship.ShootSecondWeapon(isForce: true);
        Assert.True(DealtIn(3) > 0, "second weapon");
        Ship.StopShootSecondWeapon();
        World.Run(5.5);
        Assert.Equal((0, 0), (DealtIn(5), Bullets));
    }

    [Theory]
    [MemberData(nameof(AllShips))]
    public void All_of_it_comes_to_an_end_after_its_loss(AircraftTypeEnum type)
    {
        _ = Fly(type, Rank.X6, mainGun: true);
        var percent = Ship.MainWeaponPowerPercent;
        // Starts everything at once, so that the loss 0.4 seconds later strikes while all of it is
        // under way.
        StartAutoSkill();
        Ship.UseActiveSkill();
        Ship.ShootPowerupSuperAttack();
        World.Run(0.4);

        // The damage is zero. The flag makes the ship die regardless of the shield that its skill
        // may have raised.
        Ship.TakeDamage(0, isDieSkipShield: true);
        World.Run(3);
        Side.RevivalSquad();
        World.Run(3);
        Side.StopShoot();
        World.Run(7);

        Assert.Equal((0, 0, false, false), (DealtIn(2), Bullets, Ship.aircraftUsingActiveShield, Squad.acAutoSkillActiving));
        // Bonuses of the broken-off skills have to be taken back exactly once. The comparison
        // allows for rounding after the third decimal.
        Assert.Equal(percent, Ship.MainWeaponPowerPercent, 3);
        // A revived ship must also still obey, and not only be quiet.
        Side.StartShoot();
        Assert.True(Ship.mainWeaponBrxShotCtrl.shooting);
    }

    [Theory]
    [InlineData(AircraftTypeEnum.FirePhoenix, true)]
    [InlineData(AircraftTypeEnum.ZadavorOderar, false)]
    public void A_merged_ship_fires_its_second_form_only_beyond_rank_X6(AircraftTypeEnum type, bool hasSecondGun)
    {
        // Rank.X6 + 1 is the next value of the enum, the first at which the second form appears.
        foreach (var (rank, isSecond) in ((Rank, bool)[])[(Rank.X6, false), (Rank.X6 + 1, true)])
        {
            var ship = Fly<MergedShip>(type, rank, mainGun: true);
            World.Run(1);
            // A ship without a second gun in this form has null there, which counts as not
            // shooting.
            Assert.Equal((isSecond, isSecond && hasSecondGun), (ship.mainWeaponForm2_Gun1.shooting, ship.secondGunForm2?.shooting == true));
            Assert.True(DealtIn(1) > 0);
        }
    }

    [Theory]
    [MemberData(nameof(AllShips))]
    public void A_partners_copy_hurts_nobody_and_tells_nothing(AircraftTypeEnum type)
    {
        var told = 0;
        void Hear(RelayNotice notice) => told += notice.Code == RelayCode.AutoSkill ? 1 : 0;
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        // InitPlayer of the teammate builds its side from this static profile, so it is set before
        // the stage opens and cleared once the side stands.
        PlayerInit.TeammateProfile = new() { squads = [new() { AircraftType = (int)type }], listRankPlane = [.. Enumerable.Repeat(13, 26)] };
        _ = BattleStage.Open(() => Templates.Spawn("ShipRange"), withPilot: false);
        BattleState.Begin();
        // The player's own ship keeps its main gun at rest, so that damage to the targets could
        // only come from the partner's copy.
        new OneShip(AircraftTypeEnum.BataFD, Rank.C, 1).Field().MainGunRests = true;
        var side = AllPlayerManager.Teammate!;
        side.InitPlayer();
        PlayerInit.TeammateProfile = null;
        World.Run(3.5);

        // Listens only from here on, when both ships are in place, so that notices sent during
        // their arrival are not counted.
        CoopRelay.Sent += Hear;
        Messages.Add(AutoSkillCharge.Message, _ => told++);
        side.aircraft!.UseActiveSkill();
        OneShip.FireAutoSkill(side.aircraft);
        World.Run(3);
        side.aircraft.ShootPowerupSuperAttack();
        World.Run(9);
        CoopRelay.Sent -= Hear;

        // The first value shows that the targets can be hurt at all, without which a damage of
        // zero would prove nothing.
        Assert.Equal((true, 0, 0), (Targets.Any(target => target.isTakeDamage), Targets.Sum(target => target.damageLog), told));
    }

    [Theory]
    [InlineData(2), InlineData(3), InlineData(6), InlineData(8), InlineData(9), InlineData(11), InlineData(12), InlineData(13), InlineData(14), InlineData(19),
        InlineData(20)]
    public void A_skill_stopped_in_its_lead_in_never_comes(int type)
    {
        Fly((AircraftTypeEnum)type).UseActiveSkill();
        World.Run(0.3);
        Ship.StopActiveSkill();
        // Nine seconds without damage show that the shots planned for after the lead-in were
        // called off and not just delayed.
        Assert.Equal(0, DealtIn(9));
    }

    [Theory]
    [InlineData(6), InlineData(15)]
    public void The_main_gun_rests_through_its_auto_skill_and_is_not_started_after_a_cease_fire(int type)
    {
        _ = Fly((AircraftTypeEnum)type, mainGun: true);
        StartAutoSkill();
        World.Run(1);
        // Ending a super attack normally gives the main gun back. During the auto skill it must
        // not, and neither may the end of the auto skill after a cease-fire.
        Ship.ShootPowerupSuperAttack();
        Ship.StopShootPowerupSuperAttack();
        Assert.False(Ship.mainWeaponBrxShotCtrl.shooting);

        Side.StopShoot();
        World.Run(11);
        Assert.False(Ship.mainWeaponBrxShotCtrl.shooting);
    }

    // Four bullets each 0.12 s, times 1.5 for the ship and 2 without a pilot: 100 powers a second, shared among the hits.
    [Theory]
    [InlineData(1, 2.8f), InlineData(7, 15), InlineData(9, 15), InlineData(10, 15), InlineData(11, 2), InlineData(21, 8.333f)]
    public void A_super_attack_shares_the_main_guns_output_among_its_hits(int type, float factor)
    {
        // The factor is those 100 powers divided by the hits in a second. A factor of 8.333 is 100
        // / 12, which means twelve hits a second.
        Fly((AircraftTypeEnum)type).ShootPowerupSuperAttack();
        Assert.Equal(factor, Ship.coeffSupperAttack, 0.01f);
    }

    [Theory]
    [InlineData(10, 0.16f, 11), InlineData(11, 0.16f, 1), InlineData(11, 1, 1)]
    public void Two_ships_drop_what_their_factor_has_beyond_a_whole_number(int type, float rest, float factor)
    {
        // A rest of 0.16 brings the output down to 4 / 0.16 x 3 = 75 powers a second. For type 10
        // that is 75 x 0.15 = 11.25, cut to 11. With a rest of 1 the share of type 11 falls below
        // one, and the factor still stays at 1.
        foreach (var shot in Fly((AircraftTypeEnum)type).mainWeaponBrxShotCtrl.m_shotList) shot.m_afterDelay = rest;
        Ship.ShootPowerupSuperAttack();
        Assert.Equal(factor, Ship.coeffSupperAttack);
    }

    [Theory]
    [InlineData(1), InlineData(9), InlineData(10), InlineData(11)]
    public void A_main_gun_without_rests_leaves_the_super_attack_at_plain_power(int type)
    {
        // Without a rest there is no time to divide the bullets by, so the output per second has
        // no value. The factor must then be 1, and the attack must still hurt.
        foreach (var shot in Fly((AircraftTypeEnum)type).mainWeaponBrxShotCtrl.m_shotList) shot.m_afterDelay = 0;
        Ship.ShootPowerupSuperAttack();
        Assert.Equal((1, true), (Ship.coeffSupperAttack, DealtIn(2) > 0));
    }

    [Theory]
    [InlineData(1, false), InlineData(21, false), InlineData(25, false), InlineData(3, true)]
    public void Not_every_main_gun_can_be_forced_in_a_super_attack(int type, bool fires)
    {
        // The super attack has to be running already, since this is about whether force overrides
        // it. Of these ships only type 3 lets it.
        Fly((AircraftTypeEnum)type).ShootPowerupSuperAttack();
        Ship.ShootMainWeapon(isForce: true);
        Assert.Equal(fires, Ship.mainWeaponBrxShotCtrl.shooting);
    }

    [Fact]
    public void A_merged_ships_super_attack_counts_both_guns_and_the_beams_as_four_hits_in_three_seconds()
    {
        var ship = Fly<MergedShip>(AircraftTypeEnum.ZuzarazirInterceptor);
        // Taken before the attack starts, because mainWeaponPower then includes the attack's
        // factor. The first gun adds five bullets each 0.12 s, and the beams add four hits in
        // three seconds.
        var output = 5 * ship.mainWeaponPower / 0.12f + 4 * ship.mainWeaponPower1.Total / 3f;
        ship.ShootPowerupSuperAttack();
        Assert.Equal(1.8f * 2 * output * 0.15f / 5, ship.mainWeaponPower, 1.5f);
    }

    /// <summary>
    /// Equal bounds ask for a notice with the place zero, as for type 8. Other bounds ask for a
    /// place that is not zero and whose height lies between them. Type 22 sends no notice, so its
    /// reversed bounds are never compared.
    /// </summary>
    [Theory]
    [InlineData(7, -6, 0), InlineData(9, 0, 6.5), InlineData(17, 0, 6.5), InlineData(20, -6, 0), InlineData(8, 0, 0), InlineData(22, 1, -1)]
    public void A_partner_is_told_where_an_auto_skill_goes(int type, float lowest, float highest)
    {
        var told = new List<RelayNotice>();
        _ = Fly((AircraftTypeEnum)type);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.PVP2vs2));
        CoopRelay.Sent += told.Add;
        StartAutoSkill();
        CoopRelay.Sent -= told.Add;

        var places = told.Where(notice => notice.Code == RelayCode.AutoSkill).Select(notice => notice.Place).ToList();
        Assert.Equal(type == 22 ? 0 : 1, places.Count);
        Assert.All(places, place => Assert.Equal((true, lowest == highest), (place.Y >= lowest && place.Y <= highest, place == Vector2.Zero)));
    }

    /// <summary>
    /// The first levels bring more bullets that share one volley; later a new one may not cost the others any power, for a lone enemy meets only those in the
    /// middle.
    /// </summary>
    [Theory]
    [MemberData(nameof(AllShips))]
    public void No_level_makes_it_weaker(AircraftTypeEnum type)
    {
        const int levelOfFourthBullet = 15;
        var ship = Fly(type);
        for (var (level, last) = (1, ship.RowOf(0)); level <= HangarShelf.Ships.HighestLevelAt(Rank.X6); level++)
        {
            var row = ship.RowOf(level);
            // Up to level 15 the main power counts as no loss, because a bullet more may share the
            // same volley. The other values have to hold from level 1 on.
            float[] gains = [level > levelOfFourthBullet ? row.MainPower - last.MainPower : 0, row.MainQuantity - last.MainQuantity,
                row.SecondPower - last.SecondPower,
                row.SkillPower - last.SkillPower, row.AutoSkillPower - last.AutoSkillPower, row.Health - last.Health, row.CrashDamage - last.CrashDamage];
            // The smallest gain decides, and zero is allowed, so a level may leave a value as it
            // was.
            Assert.True(gains.Min() >= 0, $"level {level}: {string.Join(' ', gains)}");
            last = row;
        }
    }

    [Theory]
    [MemberData(nameof(AllShips))]
    public void Its_ranks_bring_what_the_hangar_promises(AircraftTypeEnum type)
    {
        var row = AircraftSheetSource.Get((int)type);
        // The lists run from rank B to X6, in the order in which RankBonuses gives the bonuses of
        // the ship.
        int[][] promised = [[.. row.skill_rank_b], [.. row.skill_rank_a], [.. row.skill_rank_s], [.. row.skill_rank_ss], [.. row.skill_rank_sss],
            [.. row.skill_rank_x],
            [.. row.skill_rank_x1], [.. row.skill_rank_x2], [.. row.skill_rank_x3], [.. row.skill_rank_x4], [.. row.skill_rank_x5], [.. row.skill_rank_x6]];
        Assert.Equal(promised, Templates.Get(type.ToString()).Need<Aircraft>().RankBonuses.Select(AsSkill));

        // Turns a bonus into the form of the sheet, a code and an amount. Uses and seconds are
        // whole numbers and powers are percents, so 0.15 becomes 15. Rounding matters, as a cast
        // would cut a product just below 15 to 14. Kinds without a case give the code 51 alone.
        static int[] AsSkill(RankBonus bonus) => (bonus.Kind, (int)bonus.Amount, (int)MathF.Round(bonus.Amount * 100)) switch
        {
            (RankBonusKind.SkillUses, var count, _) => [70, count],
            (RankBonusKind.EmergencyRepair, _, var percent) => [71, percent],
            (RankBonusKind.MainPower, _, var percent) => [72, percent],
            (RankBonusKind.SecondPower, _, var percent) => [73, percent],
            (RankBonusKind.Health, _, var percent) => [74, percent],
            (RankBonusKind.SkillSeconds, var seconds, _) => [75, seconds],
            (RankBonusKind.SkillCooldown, var seconds, _) => [76, seconds],
            (RankBonusKind.SkillPower, _, var percent) => [77, percent],
            _ => [51],
        };
    }

    /// <summary>Ranks and an engine are paid for that.</summary>
    [Theory]
    [MemberData(nameof(AllShips))]
    public void A_skill_that_lasts_a_second_longer_hurts_more(AircraftTypeEnum type)
    {
        // Flies a new ship for each measurement, so the longer time of one does not reach the
        // other. Fourteen seconds cover the whole skill with the extra second.
        long Dealt(float longer)
        {
            Fly(type).ChangeUsingSkillTime(longer);
            Ship.UseActiveSkill();
            return DealtIn(14);
        }

        // The cast avoids a whole-number division, which would turn a ratio of 1.9 into 1.
        Assert.InRange(Dealt(1) / (double)Dealt(0), 1.1, 2);
    }

    [Theory]
    [InlineData(16, false), InlineData(18, true)]
    public void A_wing_borrows_a_merged_skill_with_or_without_its_stars(int type, bool keepsStars)
    {
        var ship = Fly((AircraftTypeEnum)type);
        var bare = ship.RowOf(20).SkillPower;
        // If both were equal, the check below could not tell which of them the wing has doubled.
        Assert.NotEqual(bare, ship.powerGunActiveSkillBase);
        ship.ChangeActivePowerByWing(2);
        Assert.Equal(2f * (keepsStars ? ship.powerGunActiveSkillBase : bare), ship.powerGunActiveSkill, 4f);
    }

    [Theory]
    [InlineData(1, "mainWeaponPower secondWeaponPower autoSkillBulletPower powerGunActiveSkill")]
    [InlineData(16, "mainWeaponPower mainWeaponPower1 secondWeaponPower autoSkillBulletPower powerGunActiveSkill")]
    [InlineData(17, "mainWeaponPower mainWeaponPower1 secondWeaponPower autoSkillBulletPower autoSkillBulletPower1 powerGunActiveSkill")]
    [InlineData(18, "mainWeaponPower mainWeaponPower1 secondWeaponPower autoSkillBulletPower autoSkillBulletPower1 powerGunActiveSkill powerGunActiveSkill1")]
    [InlineData(20, "mainWeaponPower mainWeaponPower1 secondWeaponPower autoSkillBulletPower powerGunActiveSkill powerGunActiveSkill1 powerGunActiveSkill2")]
    public void Its_shots_may_ask_for_these_powers(int type, string names)
    {
        var ship = Fly((AircraftTypeEnum)type);
        var shot = new VelkorLinearShot { objGetPower = ship, _powerUse = "mainWeaponPower" };
        // The shot offers the names its owner lists, so a new power of a ship has to be added to
        // the row above.
        Assert.Equal((names, 100), (string.Join(" ", shot.data!), shot.GetDataSpecialDmg("percentCritDamage")));
        // Every listed name must be found, as the value is read without a null check. Only
        // powerGunActiveSkill1 of type 18 has a total of zero.
        Assert.All(ship.GetListPower(), name => Assert.Equal(type == 18 && name == "powerGunActiveSkill1", ship.GetPower(name)!.Value.Total == 0));
    }

    [Theory]
    [InlineData(3), InlineData(9), InlineData(16)]
    public void What_a_skill_sends_out_stays_on_the_screen(int type)
    {
        _ = Fly((AircraftTypeEnum)type);
        // Close to the right edge, where things sent out to the side would leave the screen first.
        Ship.Object.Position = new Vector2(3.8f, 5);
        Ship.UseActiveSkill();
        World.Run(3);
        var sent = Ship.listGunSkillActiveBrxSetData[0];
        // Bullets carry the name of their template, which tells those of the skill from others.
        // The full number must still be there after three seconds.
        Assert.Equal(sent.m_bulletNum, BrxBulletManager.instance!.Bullets.Count(bullet => bullet.Object.Name == sent.m_bulletPrefab!.Name));
    }

    [Theory]
    [InlineData(14, GameKey.Left), InlineData(25, GameKey.Down)]
    public void A_developers_key_is_no_weapon_in_a_players_game(int type, GameKey key)
    {
        _ = Fly((AircraftTypeEnum)type);
        // Presses the key for one step and lets go. Act is static, so it is switched off again
        // before the damage is measured.
        long Press(bool inGallery)
        {
            DeveloperKeys.Act = inGallery;
            Input.FeedKey(key, true);
            World.Step();
            Input.FeedKey(key, false);
            DeveloperKeys.Act = false;
            return DealtIn(3);
        }

        // The press without effect comes first, so that no shots of the other one can fall into
        // its three seconds.
        Assert.Equal(0, Press(inGallery: false));
        Assert.True(Press(inGallery: true) > 0);
    }

    /// <summary>
    /// Types 15 and 4 stand for the ships without a card, for which None is the answer and not an
    /// error.
    /// </summary>
    [Theory]
    [InlineData(1, ItemTypeEnum.Aircraft1Card), InlineData(25, ItemTypeEnum.Aircraft25Card), InlineData(15, ItemTypeEnum.None),
        InlineData(4, ItemTypeEnum.None)]
    public void Only_plain_ships_have_a_card(int type, ItemTypeEnum card) => Assert.Equal(card, ((AircraftTypeEnum)type).getItemTypeEnumCard());
}
