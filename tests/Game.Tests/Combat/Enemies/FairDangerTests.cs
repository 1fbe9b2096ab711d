/*
 * Checks the rules that give a player time to see danger: attacks by turns, marks before bursts
 * and homing shots, a core shown near threats, distinct pictures for the kinds in a wave, and
 * weaker old enemies in late worlds. Most tests step or run the world to chosen moments and
 * compare what shows before, during and after an attack. Two do without a fight: one builds every
 * level to look at its pictures, the other only compares health.
 */
using Quorvel.Game.Combat;

namespace Quorvel.Game.Tests;

/// <summary>What keeps danger readable: hunters take turns, bursts show their ring, shots tell who fired them.</summary>
public sealed class FairDangerTests : SpecialEnemyTest
{
    [Fact]
    public void One_lunge_begins_at_a_time_and_who_asked_first_goes_first()
    {
        var (order, begun) = ("", new List<double>());
        string[] hunters = ["A", "B", "C"];
        var waits = hunters.ToList();
        for (var i = 0; i < 300; i++)
        {
            // They ask in the order C, B, A, so a turn given by name or by place in the list would
            // show up as a wrong order. The copy is needed because a hunter who gets his turn is
            // removed from the list inside the loop.
            foreach (var hunter in waits.AsEnumerable().Reverse().ToArray())
            {
                // A refusal is not final: the hunter asks again at the next step until he gets his
                // turn.
                if (!LungeTurn.Take(hunter)) continue;
                order += hunter;
                begun.Add(Time.Now);
                waits.Remove(hunter);
            }

            World.Step();
        }

        Assert.Equal("CBA", order);
        // Each start is paired with the next, so three starts give two gaps. The bounds leave room
        // for the turn being noticed only on a whole step.
        Assert.All(begun.Zip(begun.Skip(1), (one, next) => next - one), rest => Assert.InRange(rest, 1.59, 1.65));
    }

    [Fact]
    public void Six_swords_strike_one_after_another()
    {
        var swords = Enumerable.Range(0, 6).Select(i => Spawn("Sword", i - 2.5f)).ToArray();
        foreach (var sword in swords) sword.Get<SwordShipTrick>()!.SwordBladeActionLoop(2);
        // The set holds the swords whose blade is out now, so a strike is noted once when it
        // begins and not at every step that it lasts.
        var (drawn, begun) = (new HashSet<EnemyAction2017>(), new List<(EnemyAction2017 Who, double At)>());
        for (var i = 0; i < 1200; i++)
        {
            World.Step();
            foreach (var sword in swords)
            {
                // A blade that is switched off leaves the set, so its next strike counts as a new
                // one.
                if (!sword.Get<SwordShipTrick>()!.boxCollider2D.Enabled) drawn.Remove(sword);
                else if (drawn.Add(sword)) begun.Add((sword, Time.Now));
            }
        }

        // All six must have struck; even gaps alone would also come from one sword striking again
        // and again.
        Assert.Equal(6, begun.Select(one => one.Who).Distinct().Count());
        Assert.All(begun.Zip(begun.Skip(1), (one, next) => next.At - one.At), rest => Assert.InRange(rest, 1.5, 6));
    }

    [Fact]
    public void A_shell_shows_its_ring_where_it_will_burst()
    {
        var shell = Spawn("Shell");
        var mark = shell.Get<CrazyShellTrick>()!.mark!;
        Assert.False(mark.ActiveInTree);
        // More damage than any health it could have, yet far enough below the largest long to be
        // multiplied a little without overflow.
        Hit(shell, long.MaxValue / 4);
        // Waits for the ring for at most 300 steps, so a ring that never comes fails the next
        // check and does not hang the test.
        for (var i = 0; i < 300 && !mark.ActiveInTree; i++) World.Step();
        Assert.True(mark.ActiveInTree);
        // The burst is aimed at the ship, so the ring has to lie there and not around the shell.
        Assert.InRange(Vector2.Distance(mark.Position, ShipPlace), 0, 0.01f);
        World.Run(2);
        Assert.False(mark.ActiveInTree);
    }

    [Fact]
    public void A_shot_that_will_hunt_shines_before_it_does()
    {
        var gun = Templates.Read("HuntingGun", """
            <Object><BrxCircleShot m_bulletPrefab="OrbHunting" m_bulletNum="1" m_bulletSpeed="2" m_usePauseAndResume="true" m_pauseTime="0.5"
                m_resumeTime="1.5"/></Object>
            """).Copy();
        gun.Need<BrxCircleShot>().Shot();
        // The shot rests from 0.5 s and flies on at 1.5 s. It is looked at after 0.1, 1, 1.35 and
        // 1.75 s: plain in flight, plain early in the rest, swollen shortly before it hunts, and
        // plain again after.
        World.Run(0.1);
        var shot = BrxBulletManager.instance!.Bullets[0];
        var (picture, reach) = (shot.Object.Need<Sprite>(), shot.Object.Need<CircleShape>().Radius);
        var plain = picture.ShownSize.X;
        World.Run(0.9);
        Assert.Equal(plain, picture.ShownSize.X, 0.001);
        World.Run(0.35);
        Assert.Equal(plain * 1.4, picture.ShownSize.X, 0.001);
        // Only the picture grows. Reach and object scale stay as they were, so the warning does
        // not make the shot easier to run into.
        Assert.Equal((reach, Vector2.One), (shot.Object.Need<CircleShape>().Radius, shot.Object.LocalScale));
        World.Run(0.4);
        Assert.Equal(plain, picture.ShownSize.X, 0.001);
    }

    [Fact]
    public void Who_hovers_on_the_ship_bites_once_and_lets_go()
    {
        var ship = Fight();
        var hits = BattleState.HitsTaken;
        Spawn("Gunner").Object.Position = ship.Object.Position;
        World.Run(4);
        // Exactly one hit in 4 s of constant contact: none would mean that touching is harmless,
        // two that it does not let go.
        Assert.Equal(hits + 1, BattleState.HitsTaken);
    }

    [Theory]
    [InlineData(BattleLayers.EnemyBullet)] // shots, beams and blades
    [InlineData(BattleLayers.ShootableBullet)]
    [InlineData(BattleLayers.Enemy)] // who hurls himself at the ship
    public void The_core_shows_while_a_danger_is_near(int layer)
    {
        var ship = Fight();
        var core = ship.Object.GetInChildren<ShipLook>()!.core!;
        World.Run(1);
        Assert.False(core.Active);
        // The danger lies 1.6 above the ship and does not touch it, so being near is enough. The
        // layer is what makes it a danger.
        var danger = new SceneObject("danger") { Layer = layer, Position = ship.Object.Position + new Vector2(0, 1.6f) };
        danger.Add<CircleShape>().Radius = 0.2f;
        World.Run(0.1);
        Assert.True(core.Active);
        danger.DestroyNow();
        // The core may linger a little after the danger has gone, but for less than 0.6 s.
        World.Run(0.6);
        Assert.False(core.Active);
    }

    [Fact]
    public void Two_kinds_in_a_wave_never_share_a_picture()
    {
        var shared = new List<string>();
        for (var number = 1; number <= GameContext.TOTAL_LEVEL; number++)
        {
            var (root, _) = LevelBuilder.Build($"Level{number}", Levels.TextOf($"Level{number}")!, Difficulty.Normal);
            // Inactive objects are searched too, since what is switched off when the level is
            // built may still appear later in it. Pictures are grouped within one ShotLooks, so
            // two of these may use the same picture.
            foreach (var looks in root.GetAll<ShotLooks>(alsoInactive: true))
                shared.AddRange(looks.Worn.SelectMany(kind => kind.Pictures.Select(picture => (picture, kind.Kind))).GroupBy(worn => worn.picture)
                    .Where(worn => worn.Count() > 1).Select(worn => $"level {number}: {worn.Key} of {string.Join(", ", worn.Select(one => one.Kind))}"));
            // Each level is torn down before the next is built, so they do not pile up.
            root.DestroyNow();
        }

        // All clashes are gathered first, so a failure names every level, picture and kind at
        // once.
        Assert.Equal([], shared);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(15, 0.34)]
    [InlineData(20, 0.2)]
    public void Old_fodder_falls_behind(int world, double share)
    {
        // The first level of the world: for world 15 that is 14 times the levels in a world, plus
        // 1.
        Flight.Choose(Flight.Current with { Level = (world - 1) * GameContext.LevelsInWorld + 1 });
        var wasp = Spawn("Wasp");
        var weak = wasp.maxHP;
        // With this at 0 the wasp no longer counts as old, so reading its data again gives full
        // health in the same level. The ratio of both is the share that is left, 0.34 in world 15,
        // with 0.01 allowed for rounding.
        wasp.LastOwnWorld = 0;
        wasp.GetDataNew();
        Assert.Equal(share, (double)weak / wasp.maxHP, 0.01);
    }
}
