/*
 * Tests two boss frameworks, BossTemplate and BossBaseNew, and the bosses built on them. Rules of
 * phases, overdrives and loops are checked on bare bosses made from inline XML by Bare, while
 * whole bosses come from Bring, which gives them a million health and waits until their first list
 * begins. Tests then strike with Hit or Loss, let time pass with World.Run or RunUntil, and read
 * the state that results. Random numbers are seeded and bullets from the pool are counted in a
 * shared field, so a test that wants the shots of one stretch has to reset or remember that count.
 */
using GAME_ZIZUR._5Pello.Scripts;
using GAME_ZIZUR._5Pello.Scripts.BossBigSaturn;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon;
using GAME_ZIZUR._5Pello.Scripts.BossOwl.Weapon.Ball;
using GAME_ZIZUR._5Pello.Scripts.BossWindMaker;
using GAME_ZIZUR._5Pello.Scripts.BossWindMaker.Boss;
using Quorvel.Game.Bosses;
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>The two boss templates and the rulers of worlds 24 to 32, each with a million health, against a mark that does not shoot.</summary>
public class TemplateBossTests : GameTest
{
    private const long Full = 1_000_000;

    private readonly List<DangerZone> _zones = [];
    private int _shots;

    public TemplateBossTests()
    {
        // A fixed seed makes random choices of skills and shots repeat from run to run, which the
        // exact times and amounts below rely on.
        Rng.Play.Seed(1);
        BattleState.Begin();
        new SceneObject("session").Add<EffectList>();
        BattleTargets.Player = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6) };
        Pools.Named("BulletPool").Spawned += _ => _shots++;
    }

    /// <summary>
    /// Of 1000 health, 70 percent is 700. There the first template is still in phase 0 and the
    /// second already in phase 1; at 400, the next threshold, they are in phases 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(701, 0, 0)]
    [InlineData(700, 0, 1)]
    [InlineData(699, 1, 1)]
    [InlineData(400, 1, 2)]
    public void The_first_template_changes_below_a_threshold_and_the_second_at_it(long health, int first, int second)
    {
        var one = Bare<BossTemplate>("_5Pello.Scripts.BossTemplate", """<DataPhase/><DataPhase hpPercent="70"/><DataPhase hpPercent="40"/>""", 1000);
        var two = Bare<BossBaseNew>("BossBaseNew", """<DataPhaseNew/><DataPhaseNew hpPercent="70"/><DataPhaseNew hpPercent="40"/>""", 1000);
        one.currentHP = two.currentHP = health;
        Assert.Equal((first, second), (one.GetNumberPhase(), two.GetNumberPhase()));

        // The look-up must not swallow the change.
        Assert.Equal((first > 0, second > 0), (one.CheckChangePhase(), two.CheckChangePhase()));
    }

    /// <summary>
    /// Without a limit the actions come at 4 and, three seconds on, at 7; the last one's two
    /// seconds and the rest of five end it at 14. A limit of 8 lets the looping action repeat at 9
    /// and 11 until 4 + 8 = 12, and the rest ends at 17.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 4f, 7 }, 14f)]
    [InlineData(8, new[] { 4f, 7, 9, 11 }, 17f)]
    public void An_overdrive_acts_after_four_seconds_and_rests_for_five(float limit, float[] acts, float ends)
    {
        var boss = Bare<BossTemplate>("_5Pello.Scripts.BossTemplate", $"""
            <DataPhase><listActionOverDrive timeValueOverDrive="{limit}"><actionInOverDrive>
              <ActionInOverDrive timeNextAction="3"/><ActionInOverDrive timeNextAction="2" isLoop="true" timeLoop="2"/>
            </actionInOverDrive></listActionOverDrive></DataPhase>
            """, 1000);
        // Times are taken relative to this moment and rounded to a tenth, so the length of a step
        // doesn't disturb the comparison.
        var (began, seen) = (Time.Now, new List<float>());
        foreach (var entry in boss.phaseData[0].listActionOverDrive.actionInOverDrive)
            entry.action.Add(() => seen.Add(MathF.Round((float)(Time.Now - began), 1)));
        boss.StartAction();
        RunUntil(() => !boss.isOverDrive, 30);
        Assert.Equal(acts, seen);
        Assert.Equal(ends, Time.Now - began, 0.1);
    }

    /// <summary>
    /// Both rows gain 270 on a maximum of 1050, and the second ends at 1270, so the healing is not
    /// capped at the maximum.
    /// </summary>
    [Theory]
    [InlineData(500, 10, 770)]
    [InlineData(1000, 0, 1270)] // started by the boss itself
    public void When_the_countdown_runs_out_the_second_template_heals_a_quarter_even_beyond_full(long before, float limit, long after)
    {
        var boss = Bare<BossBaseNew>("BossBaseNew",
            $"""<DataPhaseNew><listActionOverDrive timeValueOverDrive="{limit}"><actionInOverDrive><ActionOverDrive/></actionInOverDrive>"""
                + $"""</listActionOverDrive></DataPhaseNew>""", 1050);
        boss.currentHP = before;
        // The bars are spawned before the boss starts, since the countdown is read from their
        // label.
        var clock = Templates.Spawn("BossBars", Canvas.Create().Object).Need<PanelBossHealbar>().lTimeBossOverrideNew;
        boss.StartAction();
        // With a limit of zero the phase starts no countdown of its own, so the test starts one of
        // ten seconds as a boss would.
        if (limit == 0) _ = boss.Run(boss.StartCountTimeOverDrive(10));
        // The first wait is 0.9 seconds and the others 1, so the label is read shortly before it
        // changes: 9 at 0.9 seconds, 0 at 9.9. At that point nothing has been healed yet.
        for (var left = 9; left >= 0; left--)
        {
            World.Run(left == 9 ? 0.9 : 1);
            Assert.Equal($"Boss heals in {left} s", clock.Text);
        }
        Assert.Equal((true, before), (boss.isOverDrive, boss.currentHP));
        World.Run(4);
        Assert.Equal((false, after), (boss.isOverDrive, boss.currentHP));
    }

    /// <summary>
    /// In 4.5 seconds a beat of two seconds acts at 0, 2 and 4, and the random loop with its one
    /// second at 0, 1, 2, 3 and 4. Five acts also show that the unbound entry is never drawn, as
    /// its nine seconds would use up the time.
    /// </summary>
    [Theory]
    [InlineData("normal", 3)]
    [InlineData("overdrive", 3)]
    [InlineData("random", 5)]
    public void A_loop_that_is_started_by_hand_acts_at_once_and_then_keeps_its_beat(string kind, int acts)
    {
        var boss = Bare<BossTemplate>("_5Pello.Scripts.BossTemplate", """
            <DataPhase isRandomAction="true">
              <listActionOverDrive><actionInOverDrive><ActionInOverDrive actionOverDriveName="beat"/></actionInOverDrive></listActionOverDrive>
              <listActionInPhase><ActionInPhase actionName="unbound" timeNextAction="9"/><ActionInPhase actionName="beat" timeNextAction="1"/>
              </listActionInPhase>
            </DataPhase>
            """, 1000);
        var (row, seen) = (boss.phaseData[0], 0);
        (kind == "overdrive" ? row.listActionOverDrive.actionInOverDrive[0].action : row.listActionInPhase[1].action).Add(() => seen++);
        if (kind == "normal") boss.LoopActionNormal("beat", 2);
        else if (kind == "overdrive") boss.LoopActionOverDrive("beat", 2);
        else boss.LoopActionNormalRandom();
        World.Run(4.5);
        Assert.Equal(acts, seen);
    }

    /// <summary>
    /// The two expected matches are one entrance, under either of its names, and StartAction.
    /// </summary>
    [Theory]
    [InlineData("BossOwl")]
    [InlineData("BossSaturn")]
    [InlineData("BossMars")]
    [InlineData("BossRhea")]
    [InlineData("BossValkyrie")]
    [InlineData("BossScorpion")]
    [InlineData("BossPenguin")]
    public void A_level_can_call_the_entrance_and_the_start(string kind) =>
        Assert.Equal(2,
            Templates.Get(kind).Need<TemplateRunner>().GetMethods().Count(method => method.Name is "AppearAction" or "ActionAppear" or "StartAction"));

    /// <summary>
    /// A hit of 1000 costs 1000 behind the shield and 1500 without it. By the same rule the blow of
    /// 200,000 costs 300,000, which brings the owl to 697,500 and into overdrive, where it loses
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("BossW24")]
    [InlineData("BossOwl")]
    public void An_owl_takes_half_as_much_again_without_its_shield_and_nothing_in_overdrive(string kind)
    {
        var owl = Bring<OwlBoss>(kind);
        owl.StopAllAction();
        Assert.Equal(1000, Loss(owl, 1000));
        Hit(owl.shield, 30_000);
        Assert.Equal((true, 1500), (owl.shield.isDestroy, Loss(owl, 1000)));
        Hit(owl, 200_000);
        Assert.Equal((true, 0), (owl.isOverDrive, Loss(owl, 1000)));
    }

    /// <summary>
    /// A million over 30 gives bars of 33,333, and 30 of them fall 10 short of the full health. The
    /// three small hits use up that remainder, so 30 bars are exact; 40,000 more leaves 959,970,
    /// which needs 29.
    /// </summary>
    [Fact]
    public void The_twins_bars_follow_its_health_however_many_it_has()
    {
        var owl = Bring<OwlBoss>("BossW24");
        owl.hpHealthBar = Full / 30;
        owl.SetHpBoss();
        Hit(owl, 10, 10, 10);
        Assert.Equal(30, owl.numberHealbar);
        Hit(owl, 40_000);
        Assert.Equal(29, owl.numberHealbar);
    }

    [Fact]
    public void A_broken_shield_grows_back_after_three_skills_and_a_thrown_one_never()
    {
        var owl = Bring<OwlBoss>("BossW24");
        owl.StopAllAction();
        Hit(owl.shield, 30_000);
        CastThree();
        Assert.Equal((false, 30_000), (owl.shield.isDestroy, owl.shield.currentHp));
        // This skill throws the shield away. Afterwards it counts as destroyed and as moving, and
        // three more skills no longer bring it back.
        owl.Skill0_Attack();
        World.Run(15);
        CastThree();
        Assert.True(owl.shield is { isDestroy: true, isMove: true });

        void CastThree()
        {
            for (var skill = 0; skill < 3; skill++)
            {
                owl.StartSkill3();
                // Seven seconds let one skill end before the next begins.
                World.Run(7);
            }
        }
    }

    /// <summary>The wince hides the shield, also one that has grown back.</summary>
    [Fact]
    public void An_owls_wince_at_its_broken_shield_ends_though_a_skill_cuts_in()
    {
        var owl = Bring<OwlBoss>("BossOwl");
        owl.StopAllAction();
        Hit(owl.shield, 30_000);
        World.Run(0.2);
        // Track 1 carries the wince. It has to be playing here, or its absence at the end would
        // prove nothing.
        Assert.NotNull(owl.bossChangeAnim.skeletonAnimation.Current(1));
        owl.StartAction();
        World.Run(0.7);
        Assert.Null(owl.bossChangeAnim.skeletonAnimation.Current(1));
    }

    /// <summary>Blended with its leap, its rest below the field would let the figure fall through it.</summary>
    [Fact]
    public void An_owl_that_has_leapt_away_is_out_of_sight_until_it_plunges()
    {
        var owl = Bring<OwlBoss>("BossOwl");
        owl.StopAllAction();
        // Health is set directly to 40 percent, so no hit sets off an overdrive by itself before
        // the skill is called.
        owl.currentHP = Full * 4 / 10;
        owl.Skill2_Overdrive();
        World.Run(3.6);
        // For 2.3 seconds the drawn place of the hull is checked, not the object's position,
        // because the animation can move the figure away from it.
        for (var step = 0; step < 46; step++)
        {
            World.Run(0.05);
            Assert.False(View.Holds(owl.bossChangeAnim.skeletonAnimation.PlaceOf("hull", out _), 0));
        }
    }

    /// <summary>Its loose shots came out of thin air, and its shield stopped shots there; that stood open before it had dropped in, too.</summary>
    [Fact]
    public void An_owl_that_has_leapt_away_leaves_nothing_behind()
    {
        var owl = Bring<OwlBoss>("BossW24");
        World.Run(4);
        owl.StopAllAction();
        // The entrance is played once more, to catch the shield 0.3 seconds into it, when it must
        // not yet stop shots.
        owl.AppearAction();
        World.Run(0.3);
        Assert.False(owl.shield.Object.Need<ShieldCollider>().IsOpen);
        World.Run(2.7);
        owl.Skill2_Overdrive();
        World.Run(2.7);
        // From here, 2.7 seconds into the skill, three seconds must pass without a new bullet and
        // with the shield shut.
        var shots = _shots;
        for (var step = 0; step < 30; step++)
        {
            World.Run(0.1);
            Assert.False(owl.shield.Object.Need<ShieldCollider>().IsOpen);
        }

        Assert.Equal(shots, _shots);
        // The silence must also end: within eight seconds the shield opens and more than 22
        // further shots have come.
        RunUntil(() => owl.shield.Object.Need<ShieldCollider>().IsOpen && _shots > shots + 22, 8);
    }

    [Fact]
    public void Balls_of_fire_go_on_shooting_when_a_new_phase_cuts_the_skill_that_called_them()
    {
        var (owl, volleys) = (Bring<OwlBoss>("BossW24"), 0);
        owl.StartSkill1();
        World.Run(2.5);
        // The balls are found among the live enemy collisions, so they must have been called
        // before their guns can be listened to.
        foreach (var ball in EnemyCollisionBase.enemyCollisionBases.OfType<BallCollision>())
            ball.Object.Need<BallFire>().gunCtrlList[0].Fired += () => volleys++;
        // Starting anew cuts the skill; only volleys after this point, or just before it in the
        // same wait, can raise the count.
        owl.StartAction();
        RunUntil(() => volleys > 0, 4);
    }

    /// <summary>In the boss assault it keeps the wounds of the last attempt, and the ship shoots as soon as it sees something.</summary>
    [Theory]
    [InlineData(0.6f, 1, BossRheaAction.Form.Human)]
    [InlineData(0.4f, 2, BossRheaAction.Form.Flower)]
    [InlineData(0.2f, 3, BossRheaAction.Form.Human)]
    public void Rhea_comes_wounded_in_the_form_of_her_phase_though_she_is_hit_at_once(float health, int phase, BossRheaAction.Form form)
    {
        // The number is the share of health left from the attempt before: 0.6 belongs to phase 1,
        // 0.4 to phase 2 and 0.2 to phase 3.
        var rhea = (BossRheaAction)BossStage.BringToAssault("BossRhea", health);
        for (var step = 0; step < 80; step++)
        {
            World.Run(0.1);
            // She is struck ten times a second from the moment her position is inside the view,
            // with a margin of zero.
            if (View.Holds(rhea.Object.Position, 0)) Hit(rhea, 1);
        }

        Assert.Equal((phase, form), (rhea.phase, rhea.FormBoss));
    }

    /// <summary>
    /// From 510,000 she ends at 610,000 if no flower is cut and at 560,000 if two are. With four
    /// cut she gains nothing, ends at 490,000 and is left in the form of a flower.
    /// </summary>
    [Theory]
    [InlineData(4, 490_000, BossRheaAction.Form.Flower)]
    [InlineData(2, 560_000, BossRheaAction.Form.Human)]
    [InlineData(0, 610_000, BossRheaAction.Form.Human)]
    public void Rhea_heals_by_the_flowers_that_stand_and_is_shut_until_it_is_over(int cut, long health, BossRheaAction.Form form)
    {
        var rhea = Bring<BossRheaAction>("BossRhea");
        rhea.hpHealthBar = Full / 10;
        rhea.SetHpBoss();
        Hit(rhea, 260_000, 0);
        World.Run(5);
        Hit(rhea, 260_000, 0);
        World.Run(4);
        Assert.Equal(510_000, rhea.currentHP);
        foreach (var flower in rhea.healingFlower.Take(cut)) Hit(flower, Full);
        // The condition is evaluated at every step, so she is struck with zero damage all through
        // the healing, which must not disturb it.
        RunUntil(() => Loss(rhea, 0) == 0 && !rhea.IsHealing, 30);
        Assert.Equal((health, form), (rhea.currentHP, rhea.FormBoss));
        // All bars but the last are full, so bars and health must agree: 560,000 in bars of
        // 100,000 is five full ones and 60,000 in the sixth.
        Assert.Equal(health, (rhea.numberHealbar - 1) * rhea.maxHpPhase + rhea.currentHpPhase);
        // The first hit after the healing counts in full and starts neither another healing nor
        // another form.
        Assert.Equal((1, false, form), (Loss(rhea, 1), rhea.IsHealing, rhea.FormBoss));
    }

    [Fact]
    public void Rheas_seeds_have_the_health_that_the_boss_assault_gives_them()
    {
        new SceneObject("level").Add<LevelManager>();
        var rhea = (BossRheaAction)BossStage.BringToAssault("BossRhea");
        // The level's hook sets only the maximum. The seed's current health must follow it when
        // the seed is roused.
        LevelManager.Instance!.OnInitFreeEnemy = one => one.maxHP = 777;
        var seed = rhea.Make(rhea.seedPrefabs);
        rhea.Rouse(seed.enemyObj);
        Assert.Equal(777, seed.enemyObj.currentHP);
    }

    /// <summary>
    /// A hit may change the tint for a moment, so the colour is read right after one, while the
    /// three seconds of slowing still run.
    /// </summary>
    [Theory]
    [InlineData("RheaSeed")]
    [InlineData("RheaHealer")]
    public void A_plant_of_Rheas_that_was_slowed_looks_cold_when_it_is_hit(string kind)
    {
        var plant = Templates.Spawn(kind).Need<EnemyAction2017>();
        plant.currentHP = plant.maxHP = 1000;
        plant.SlowDown(0.5f, 3);
        World.Run(0.6);
        Hit(plant, 1);
        Assert.Equal(EffectList.Instance!.colorSlowEnemy, plant.Object.Need<MinionCollision>().spr!.Tint);
    }

    /// <summary>
    /// The blow leaves 700,000, and that remains if two wings are broken. With only one broken she
    /// heals 250,000, a quarter of her full health. Until it is decided she takes no damage.
    /// </summary>
    [Theory]
    [InlineData(2, 700_000)]
    [InlineData(1, 950_000)]
    public void The_valkyrie_heals_unless_both_wings_are_broken(int broken, long health)
    {
        var boss = Bring<BossSpiritValkyrie>("BossValkyrie");
        Hit(boss, 300_000, 0);
        World.Run(2.2);
        Assert.Equal(0, Loss(boss, 1000));
        foreach (var wing in boss.Object.GetAll<BossValkyrieWingCollision>().Take(broken)) Burn(wing.Object.Position);
        RunUntil(() => !boss.IsTakeNoDamage, 30);
        Assert.Equal((health, false), (boss.currentHP, boss.isOverDrive));
    }

    /// <summary>
    /// After healing she is in phase 1 again. One point of damage sets phaseCurrent to 0 and shuts
    /// her for the fold; the same hit 2.2 seconds later changes nothing.
    /// </summary>
    [Fact]
    public void The_valkyrie_folds_a_pair_of_wings_at_the_first_hit_after_she_has_healed()
    {
        var boss = Bring<BossSpiritValkyrie>("BossValkyrie");
        Hit(boss, 300_000, 0);
        World.Run(2.2);
        RunUntil(() => !boss.IsTakeNoDamage, 30);
        Assert.Equal(1, boss.phaseCurrent);
        Hit(boss, 1);
        Assert.Equal((0, true), (boss.phaseCurrent, boss.IsTakeNoDamage));
        World.Run(2.2);
        Hit(boss, 1);
        Assert.Equal((0, false), (boss.phaseCurrent, boss.IsTakeNoDamage));
    }

    [Fact]
    public void A_broken_wing_of_the_valkyrie_fades_out_without_catching_shots()
    {
        var boss = Bring<BossSpiritValkyrie>("BossValkyrie");
        Hit(boss, 300_000, 0);
        World.Run(2.2);
        var wing = boss.Object.GetAll<BossValkyrieWingCollision>()[0];
        Burn(wing.Object.Position);
        World.Run(1.5);
        // The wing is still in play while it fades, yet its collision is closed, so shots pass
        // through it.
        Assert.Equal((true, false), (wing.InPlay, wing.IsOpen));
    }

    [Fact]
    public void The_valkyries_wings_burst_out_only_when_they_rise_again()
    {
        var wings = Bring<BossSpiritValkyrie>("BossValkyrie").wingController;
        // The first raising belongs to her entrance and shows no burst; the second is the return
        // after a break.
        wings.RaiseWings(1000);
        Assert.DoesNotContain(wings.fx_fades, burst => burst.InPlay);
        wings.RaiseWings(1000);
        Assert.All(wings.fx_fades, burst => Assert.True(burst.InPlay));
    }

    [Fact]
    public void The_penguin_breaks_out_of_the_ice_before_it_can_be_touched()
    {
        var boss = Bring<BossPenguinAction>("BossPenguin");
        boss.ActionAppear();
        World.Step();
        Assert.False(boss.colliderMain.Enabled);
        RunUntil(() => boss.colliderMain.Enabled, 15);
        // The moment the collider comes on, the fade of her material has to be finished.
        Assert.Equal(0, boss.materialBoss[FigureMaterial.FadeAmount], 0.01f);
    }

    [Fact]
    public void Saturn_is_armoured_until_its_hands_are_off_and_has_them_back_in_the_next_phase()
    {
        var saturn = Bring<BossSaturnAction>("BossSaturn");
        // An empty overdrive list keeps phase 1 from opening with its set piece, so armour and
        // hands can be read right after the blow.
        saturn.phaseData[1].listActionOverDrive.actionInOverDrive.Clear();
        // With its hands on, Saturn takes 30 percent of a hit: 300 of 1000.
        Assert.Equal(300, Loss(saturn, 1000));
        RunUntil(() => saturn.stateBoss == StateBoss.Idle, 10);
        Hit(saturn.handsController.leftHandSpr, saturn.handsController.maxHp);
        World.Run(3);
        Assert.Equal(1000, Loss(saturn, 1000));
        // Its hands are off, so the blow counts in full and crosses into the next phase, which
        // restores the armour and the health of the hands.
        Hit(saturn, 600_000);
        Assert.Equal((300, saturn.handsController.maxHp), (Loss(saturn, 1000), saturn.handsController.currentHp));
        // The hand has to hang below Saturn again, since it was detached when it was shot off.
        Assert.Same(saturn, saturn.handLeft.GetInParent<BossSaturnAction>());
    }

    [Fact]
    public void Saturns_hands_hurt_nobody_as_they_leave()
    {
        var hands = Bring<BossSaturnAction>("BossSaturn").handsController;
        hands.SplitFromBoss();
        Assert.False(hands.colliderHandLeft.Enabled || hands.colliderHandRight.Enabled);
    }

    [Fact]
    public void Saturns_bubble_is_as_wide_as_it_saves()
    {
        var bubble = Bring<BossSaturnAction>("BossSaturn").fx_shield_player.Object;
        // Width times scale, halved, is the radius that is seen; it may differ from 1.3 by 0.15.
        Assert.Equal(1.3f, bubble.Need<Sprite>().Size.X * bubble.Scale.X / 2, 0.15f);
    }

    /// <summary>
    /// The first blow leaves 840,000 and starts the split, during which the whole takes no damage.
    /// A half's 100,000 come off the same health, hence 740,000, and the half that remains fires 9
    /// bullets where it usually fires 7.
    /// </summary>
    [Fact]
    public void The_half_that_is_left_rages_and_the_wind_maker_is_whole_when_both_are_down()
    {
        var wind = Bring<BossWindBig>("BossWindMaker");
        Hit(wind, 160_000, 0);
        World.Run(9);
        Assert.Equal(0, Loss(wind, 1000));
        Hit(wind.bossLittle1, 100_000);
        World.Run(1.1);
        Assert.Equal((740_000, 9), (wind.currentHP, wind.bossLittle2.listBaseShot[0].m_bulletNum));
        // A duration longer than the wait below means that the effect can only have ended because
        // it was stopped.
        wind.bossLittle2.fx_skill3.SetDuration(6);
        Hit(wind.bossLittle2, 100_000);
        World.Run(2.8);
        Assert.False(wind.bossLittle2.fx_skill3.fx_main.IsPlaying);
        Assert.Equal((7, 1000, 2), (wind.bossLittle2.listBaseShot[0].m_bulletNum, Loss(wind, 1000), wind.phase));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Either_half_of_the_wind_maker_that_is_left_fires_all_its_guns(bool isLeft)
    {
        var wind = Bring<BossWindBig>("BossWindMaker");
        Hit(wind, 160_000, 0);
        World.Run(9);
        var (half, other) = isLeft ? (wind.bossLittle1, wind.bossLittle2) : (wind.bossLittle2, wind.bossLittle1);
        // The list starts as a copy of all the guns and loses each one as it fires, so what is
        // left after 50 seconds never fired.
        var silent = half.listShotCtrl.ToList();
        foreach (var gun in half.listShotCtrl) gun.Fired += () => silent.Remove(gun);
        Hit(other, 100_000);
        World.Run(50);
        Assert.Empty(silent);
    }

    [Fact]
    public void No_cracks_are_left_in_the_air_when_the_wind_maker_splits()
    {
        var wind = Bring<BossWindBig>("BossWindMaker");
        var wounds = wind.Object.Need<BossStaging>().Wounds!;
        // Health is set without a hit, so the cracks appear but no phase change begins before the
        // skill is called.
        wind.currentHP = Full * 4 / 10;
        World.Run(0.1);
        Assert.True(wounds.Active);
        wind.Skill0_Replicate();
        World.Run(2.5);
        Assert.Equal((false, true), (wounds.Active, wind.IsOutOfSight)); // so nothing comes from there either
    }

    /// <summary>
    /// Damage to a half lowers the remembered health by the same amount, and a blow far beyond all
    /// health leaves it at 1, not at zero.
    /// </summary>
    [Fact]
    public void The_boss_assault_remembers_what_was_shot_off_the_wind_makers_halves()
    {
        var wind = (BossWindBig)BossStage.BringToAssault("BossWindMaker", 0.8f);
        RunUntil(() => wind.bossLittle1.circleCollider!.Enabled, 20);
        var before = wind.currentHP;
        Hit(wind.bossLittle1, 1000);
        Assert.Equal(before - 1000, WexoCacheGame.currentHPBossAssaultCache);
        Hit(wind.bossLittle1, 10 * Full);
        Assert.Equal(1, WexoCacheGame.currentHPBossAssaultCache);
    }

    [Fact]
    public void A_storm_grows_under_fire_charges_and_comes_back_small()
    {
        var storm = Templates.Spawn("WindStorm").Need<StormController>();
        storm.Object.Active = true;
        // The array holds 24 zeros, so these are hits without damage. With the two that follow,
        // the storm reaches 1.6 times its size and starts to move; 3.1 seconds later it is at rest
        // and at size 1.
        Hit(storm, new long[24]);
        World.Run(1.5);
        Hit(storm, 1, 1);
        Assert.True(storm.getIsMove());
        Assert.Equal(1.6, storm.Object.LocalScale.X, 0.001);
        World.Run(3.1);
        Assert.Equal((false, Vector2.One), (storm.getIsMove(), storm.Object.LocalScale));
    }

    /// <summary>
    /// After the first blow 100,000 are left, yet the fan still has 5 ways and gains one with each
    /// further hit, up to 8. The pool returns the same object, so its next life has to reset the
    /// fan to 5 ways and 15 bullets.
    /// </summary>
    [Fact]
    public void The_scorpion_gains_one_tier_a_hit_and_begins_its_next_life_without_any()
    {
        var boss = Bring<BossTyrantScorpion>("BossScorpion");
        var fan = boss.stats.skillSpreadGun.gun.Object.Need<BrxNwayShot>();
        List<int> ways = [];
        foreach (var damage in (long[])[900_000, 1, 1, 1, 1])
        {
            Hit(boss, damage);
            ways.Add(fan.m_wayNum);
        }

        Assert.Equal([5, 6, 7, 8, 8], ways);
        boss.Die(EnemyKilledBy.TimeOut);
        Assert.Same(boss, BossStage.Bring("BossScorpion"));
        Assert.Equal((5, 15), (fan.m_wayNum, fan.m_bulletNum));
    }

    /// <summary>
    /// The inner radius is 1.5 and the outer 3, so a ship at 1 or 4 lives and one at 2 is hit. The
    /// ship waits far off during the charge and is moved into place only for the strike.
    /// </summary>
    [Theory]
    [InlineData(1, false, true)]
    [InlineData(2, false, false)]
    [InlineData(4, false, true)]
    [InlineData(2, true, true)]
    public void The_ring_of_ice_kills_between_its_radii_unless_the_phase_has_changed(float away, bool changesPhase, bool lives)
    {
        var (penguin, ship) = PenguinAndShip();
        penguin.circleWave.radius = [1.5f, 3, 3];
        _ = penguin.Run(penguin.circleWave.StartChargeCircle(1));
        ship.Object.Position = new Vector2(0, -7);
        World.Run(1.1);
        // This leaves 690,000, enough to change the phase and call the ring off.
        if (changesPhase) Hit(penguin, 310_000, 0);
        ship.Object.Position = new Vector2(0, -away);
        World.Run(0.2);
        Assert.Equal(lives, ship.CanBeHurt);
    }

    /// <summary>
    /// The ship starts at the edge, at 3.8, and is unharmed after 0.7 seconds. If it has moved in
    /// to 2.5 it lives; if it stays it is hit within the next 0.6.
    /// </summary>
    [Theory]
    [InlineData(2.5f, true)]
    [InlineData(3.8f, false)]
    public void A_ship_at_the_edge_has_time_to_leave_it_when_the_icicles_close_in(float x, bool lives)
    {
        var (penguin, ship) = PenguinAndShip();
        ship.Object.Position = new Vector2(3.8f, -6);
        penguin.Skill3_BodySlam(1, 0.6f);
        World.Run(0.7);
        Assert.True(ship.CanBeHurt);
        ship.Object.Position = new Vector2(x, -6);
        World.Run(0.6);
        Assert.Equal(lives, ship.CanBeHurt);
    }

    [Fact]
    public void A_track_of_ice_halves_the_steering_until_it_melts()
    {
        var (penguin, ship) = PenguinAndShip();
        // The track is laid one unit below the ship, close enough to slow it, and the usual speed
        // is noted before it takes effect.
        var (steering, ice) = (PlayerController.Instance!, penguin.Make(penguin.iceAreaPrefabs, ship.Object.Position - Vector2.UnitY));
        var usual = steering.speedSensitivity;
        ice.StartIceArea();
        World.Run(5);
        Assert.Equal(usual / 2, steering.speedSensitivity);
        World.Run(1.1);
        Assert.Equal(usual, steering.speedSensitivity);
    }

    [Fact]
    public void A_laser_that_the_penguin_has_charged_goes_out_with_the_phase()
    {
        var penguin = Bring<BossPenguinAction>("BossPenguin");
        var light = penguin.listGun[0].Object.GetInChildren<LaserCenterController>(alsoInactive: true)!;
        // The laser comes into play when its charge begins; 0.8 seconds later the phase changes,
        // and it must be gone in the same step.
        RunUntil(() => light.InPlay, 10);
        World.Run(0.8);
        Hit(penguin, 310_000, 0);
        Assert.False(light.InPlay);
    }

    /// <summary>Every skill of its table is cut by a new start, at two moments.</summary>
    [Theory]
    [InlineData("BossW24")]
    [InlineData("BossOwl")]
    [InlineData("BossSaturn")]
    [InlineData("BossWindMaker")]
    [InlineData("BossMars")]
    [InlineData("BossRhea")]
    [InlineData("BossValkyrie")]
    [InlineData("BossScorpion")]
    [InlineData("BossPenguin")]
    public void After_any_skill_that_was_cut_it_can_be_hit_leaves_no_hazard_and_fights_on(string kind)
    {
        var boss = Bring<TemplateRunner>(kind);
        // The two templates have rows of different types, so both are read through IBossPhase.
        var rows = boss is BossTemplate first ? first.phaseData.ToList<IBossPhase>() : [.. ((BossBaseNew)boss).phaseData];
        // Normal and override actions are pooled, unbound ones dropped, and a skill that appears
        // in several rows is tried once, told apart by its bound method or, where there is none,
        // by its name.
        var skills = rows.SelectMany(row => row.Actions.Concat(row.OverrideActions).Where(entry => entry.IsBound).Select(entry => (row, entry)))
            .DistinctBy(skill => skill.entry is EventStep bound ? bound.action.Bound.First().Method.Name : skill.entry.Name);
        Cut(boss);
        // A boss at rest may have shapes that hurt, so a skill is measured against this count and
        // not against zero.
        var harmless = Hazards();
        foreach (var (row, entry) in skills)
        {
            foreach (var seconds in (double[])[1.6, 3.4])
            {
                // One point below the row's threshold puts the boss into that row's phase under
                // both templates: for 70 percent, 699,999.
                boss.currentHP = (long)(Full * row.Threshold / 100) - 1;
                entry.Invoke();
                World.Run(seconds);
                Cut(boss);
                Assert.True(Hazards() <= harmless, $"{entry.Name} leaves a hazard after {seconds} s");
                Assert.True(Loss(boss, 1000) > 0, $"{entry.Name} leaves it immune after {seconds} s");
            }
        }

        _shots = 0;
        boss.StartAction();
        RunUntil(() => _shots > 0, 20);
    }

    [Theory]
    [InlineData("BossW24")]
    [InlineData("BossSaturn")]
    [InlineData("BossWindMaker")]
    [InlineData("BossMars")]
    [InlineData("BossRhea")]
    [InlineData("BossValkyrie")]
    [InlineData("BossScorpion")]
    [InlineData("BossPenguin")]
    public void Death_wins_over_a_new_phase_and_takes_all_its_weapons_along(string kind)
    {
        var boss = Bring<TemplateRunner>(kind);
        World.Run(6);
        // A boss that is closed or healing would ignore the deadly blow, so the test waits until a
        // hit costs it something.
        RunUntil(() => Loss(boss, 1000) > 0, 10);
        // The blow crosses all thresholds at once, and two more hits follow in the same step;
        // neither may start a phase or an overdrive.
        Hit(boss, 10 * Full, 1, 1);
        // The last value resets the shot counter as it is compared, so only bullets fired after
        // the death are counted below.
        Assert.Equal((true, false, 0), (boss.bossFx, boss.isOverDrive, _shots = 0));
        World.Run(4);
        Dangers.Gather(_zones);
        Assert.Equal((EnemyState.InPool, 0, 0, 0), (boss.State, _shots, _zones.Count, Hazards()));
    }

    /// <summary>Starts its first phase, and lets that do nothing; what flies by itself has time to end.</summary>
    private static void Cut(TemplateRunner boss)
    {
        boss.currentHP = Full - 1;
        var first = boss is BossTemplate one ? one.phaseData[0].listActionInPhase.ToList<BossStep>() : [.. ((BossBaseNew)boss).phaseData[0].listActionInPhase];
        // The guns are gathered before the cut, so those that the boss lets go of meanwhile are
        // checked too.
        var rest = boss.Object.GetAll<BrxShotCtrl>();
        if (boss is BossRheaAction rhea) rhea.ResetData();
        // StartAction would begin the first list at once, so the list is emptied for the time of
        // the cut and put back afterwards.
        SetFirstList(boss, []);
        boss.StartAction();
        if (boss is BossTyrantScorpion) boss.StopAll();
        World.Run(8);
        SetFirstList(boss, first);
        Assert.DoesNotContain(rest, gun => gun.shooting);
    }

    private static void SetFirstList(TemplateRunner boss, List<BossStep> list)
    {
        // Each template keeps a list of its own step type, so the shared steps are cast back; a
        // step of the wrong type throws.
        if (boss is BossTemplate one) one.phaseData[0].listActionInPhase = [.. list.Cast<ActionInPhase>()];
        else ((BossBaseNew)boss).phaseData[0].listActionInPhase = [.. list.Cast<ActionNormal>()];
    }

    /// <summary>Shapes that hurt and are no bullets.</summary>
    private static int Hazards()
    {
        List<Shape> shapes = [];
        // The box covers the whole view and keeps only shapes on the enemy bullet layer. Bullets
        // lie there too and are filtered out by their parent below.
        Contacts.Box(Vector2.Zero, new Vector2(View.Width, View.Height), shapes, 1u << BattleLayers.EnemyBullet);
        return shapes.Count(shape => shape.Object.GetInParent<BrxBullet>() == null);
    }

    /// <summary>
    /// The ship must neither shoot the penguin nor still be protected from its arrival. The penguin
    /// is stopped first, so nothing hits the ship while the wait for CanBeHurt runs; the tests read
    /// that flag as the sign that it was not hit.
    /// </summary>
    private static (BossPenguinAction, Aircraft) PenguinAndShip()
    {
        BossStage.Open(withPilot: false);
        World.Run(1);
        AllPlayerManager.Ship!.StartSilence();
        var penguin = Bring<BossPenguinAction>("BossPenguin");
        penguin.StopAll();
        penguin.StopWeapons();
        RunUntil(() => AllPlayerManager.Ship.CanBeHurt, 10);
        return (penguin, AllPlayerManager.Ship);
    }

    /// <summary>
    /// Reads a template that holds nothing but the boss and the given phases, and restarts a copy.
    /// It has no stage and no entrance, so nothing happens until the test starts an action.
    /// </summary>
    private static T Bare<T>(string kind, string phases, long health) where T : BossAction
    {
        var boss = Templates.Read("Bare", $"""<Object><{kind} maxHP="{health}"><phaseData>{phases}</phaseData></{kind}></Object>""").Copy().Need<T>();
        boss.Restart();
        return boss;
    }

    /// <summary>As its first list begins.</summary>
    private static T Bring<T>(string kind) where T : TemplateRunner
    {
        var boss = (T)BossStage.Bring(kind);
        // Health and maximum are replaced after the boss is on stage, so SetHpBoss has to count
        // the bars again.
        boss.currentHP = boss.maxHP = Full;
        boss.SetHpBoss();
        // Movement along the spline marks the end of the entrance.
        RunUntil(() => boss.M_SplineMove.Moving, 20);
        return boss;
    }

    private static void RunUntil(Func<bool> holds, double seconds)
    {
        // The condition is tested before the first step, so one that already holds costs no time.
        // It runs again after each step, and any hits inside it are repeated as well.
        for (var latest = Time.Now + seconds; !holds(); World.Step()) Assert.True(Time.Now < latest, "it never came to that");
    }

    /// <summary>
    /// Returns what the hit really cost after armour or immunity. The damage is not given back, so
    /// later sums have to include it.
    /// </summary>
    private static long Loss(BossAction boss, long damage)
    {
        var before = boss.currentHP;
        Hit(boss, damage);
        return before - boss.currentHP;
    }

    /// <summary>As a ship's beam does, which finds nothing but enemies.</summary>
    private static void Burn(Vector2 place) =>
        HelperHits.Burn(Assert.NotNull(Contacts.Ray(place - new Vector2(0, 3), Vector2.UnitY, 6, 1u << BattleLayers.Enemy)), new BulletDataBase(10_000));

    /// <summary>
    /// Each number is a separate hit, in order and without a step between. A closing 0 strikes once
    /// more at no cost, after the blow before it has crossed a threshold.
    /// </summary>
    private static void Hit(Behaviour target, params long[] damages)
    {
        foreach (var damage in damages) target.Object.Need<EnemyCollisionBase>().TakeDamage(new BulletDataBase(damage));
    }
}
