namespace Quorvel.Game.Combat;

/// <summary>What happens where a shot of the player's meets something that is no enemy.</summary>
[Flags]
public enum ShotAnswer { None = 0, Counts = 1, Sparks = 2, Bursts = 4, Ends = 8, Explodes = 16, Fires = 32, TakesMissile = 64 }

/// <summary>Answers the player's shots by their tags, from a table that each kind of obstacle has for itself.</summary>
public sealed class ShotRouting(params (ShotAnswer Answer, string[] Tags)[] rows)
{
    private readonly Dictionary<string, ShotAnswer> _answers = rows.SelectMany(row => row.Tags, (row, tag) => (tag, row.Answer)).ToDictionary();

    /// <summary>Does to the shot what the table says. True when it counts as a hit.</summary>
    public bool Meet(SceneObject shot)
    {
        var isOver = (BattleState.GameFinished || BattleState.GameStopping) && !CoopRelay.IsOn;
        if (isOver || !_answers.TryGetValue(shot.Tag, out var answer)) return false;
        if ((answer & ShotAnswer.Explodes) != 0) shot.Get<IExplodesOnTouch>()?.StartExplosive(0);
        if ((answer & ShotAnswer.Fires) != 0) shot.Get<IFiresAtObstacle>()?.StartShoot();
        if ((answer & ShotAnswer.Sparks) != 0) Pool_EffectTriggerBullet(shot);
        if ((answer & ShotAnswer.Bursts) != 0) Pool_EffectTriggerBurstShot(shot);
        if ((answer & ShotAnswer.Ends) != 0) shot.GetInParent<IShotValue>()?.Despawn();
        if ((answer & ShotAnswer.TakesMissile) != 0) _ = Pools.Named("BulletPlayerPool").Despawn(shot);
        return (answer & ShotAnswer.Counts) != 0;
    }

    private static void Pool_EffectTriggerBullet(SceneObject shot) => Show(EffectList.Instance?.EnemyTriggerBullet, shot);

    private static void Pool_EffectTriggerBurstShot(SceneObject shot) => Show(EffectList.Instance?.EnemyTriggerBulletBurstShot, shot);

    private static void Show(SceneObject? effect, SceneObject shot)
    {
        if (shot.ActiveInTree) _ = Fu.SpawnExplosion(effect, shot.Position);
    }
}
