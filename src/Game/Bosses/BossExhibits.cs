namespace Quorvel.Game.Bosses;

/// <summary>A whole fight with a boss in fast motion: it loses its health by itself.</summary>
public abstract class BossExhibit(string template) : IExhibit
{
    private const float SecondsToLive = 40;

    public void Show()
    {
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("Sky");
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -5.5f) };
        ship.Add(new Sprite { Name = "aircraft1", Size = new Vector2(1.3f) });
        _ = ship.MoveTo(new Vector2(2.5f, -5.5f), 3).Loop(-1, LoopKind.Yoyo).Ease(Ease.InOutSine);
        BattleTargets.Player = ship;
        BattleState.Begin();
        var boss = BattlePools.EnemyPool.Spawn(Templates.Get(template), new Vector2(0, 12)).Need<BossAction>();
        boss.Restart();
        var hit = new BulletDataBase((long)(boss.maxHP / SecondsToLive / 5));
        _ = boss.Repeat(0.2f, () => boss.Get<BossCollisionBase>()!.TakeDamage(hit));
    }
}

public sealed class FirstBossExhibit() : BossExhibit("Boss1");

public sealed class SecondBossExhibit() : BossExhibit("Boss2");
