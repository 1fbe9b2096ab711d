/*
 * Builds a stage from templates and sets either a boss ship or a handful of smaller enemies going
 * on it. Show first lays out the session, sky and dead zones, then spawns the stage and takes the
 * ship in it as BattleTargets.Player, before ShowBoss or ShowEnemies runs. The smaller enemies
 * come out of the enemy pool through Bring, and the stage's "dive" path is shared by the dropper
 * and the asteroids.
 */
namespace Tarnwell.Demo;

/// <summary>The kit's samples at work: "gallery KitDemoEnemies" and "gallery KitDemoBoss", whose guns are shot off one by one.</summary>
public sealed class KitDemoExhibits : IExhibitFamily
{
    private const float SecondsAGun = 3;

    public bool Show(string name)
    {
        if (name is not ("KitDemoEnemies" or "KitDemoBoss")) return false;
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("Sky");
        Templates.Spawn("DeadZones");
        var stage = Templates.Spawn("KitDemoStage");
        BattleTargets.Player = stage.Find("ship");
        if (name == "KitDemoBoss") ShowBoss(stage.GetInChildren<BattleshipAsTurn>()!);
        else ShowEnemies(stage.Find("dive")!.Need<WaypointPath>());
        return true;
    }

    private static void ShowBoss(BattleshipAsTurn turn)
    {
        turn.StartTurn();
        var boss = turn.Object.GetInChildren<BossDemo1>()!;
        boss.MovePatrol();
        turn.Object.GetInChildren<BattleshipSpawnPoint>()!.StartSpawnEnemy();
        boss.Delay(1, boss.SpawnBabyEnemy);
        // Each tick kills the gun that is first in allGun at that moment. Once the list is empty,
        // FirstOrDefault gives null and the tick does nothing.
        boss.Repeat(SecondsAGun, () => boss.allGun.FirstOrDefault()?.Die(EnemyKilledBy.Player));
    }

    private static void ShowEnemies(WaypointPath dive)
    {
        var dropper = Bring<BabyEnemy>("DemoBaby", new Vector2(-3, 7));
        // The waypoint actions are hooked up before SetPath, so they are in place when the path is
        // handed over.
        dropper.M_SplineMove.AtWaypoint(1, () => dropper.DropItem(Templates.Get("DemoItem")));
        dropper.M_SplineMove.AtWaypoint(1, dropper.RestartTurn);
        dropper.M_SplineMove.AtWaypoint(2, dropper.LookDown);
        dropper.SetPath(dive);

        var circler = Bring<Enemy2>("DemoCircler", new Vector2(0, 0), -1);
        circler.MoveCircle();
        circler.Delay(7, circler.GoAway);

        Bring<Enemy3>("DemoSlider", new Vector2(3, 7), 3, -2);
        foreach (var degrees in (float[])[-20, 0, 20])
        {
            var rock = Bring<Asteroid>("DemoAsteroid", new Vector2(0.5f, 7.5f), degrees);
            rock.SetPath(dive);
            rock.DelayRandom(2);
        }
    }

    private static T Bring<T>(string template, Vector2 place, params float[] properties) where T : DemoEnemy
    {
        var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(template), place).Need<T>();
        enemy.properties = [.. properties];
        // Restart comes last so that it runs with the properties just set.
        enemy.Restart();
        return enemy;
    }
}
