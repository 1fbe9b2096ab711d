using System.Collections;

namespace Quorvel.Game.Bosses;

// The two great moments of a fight: the change of form, and the end.
public abstract partial class BossAction
{
    private const float SecondsToTransform = 2;

    /// <summary>More flashes of so large a thing would harm eyes.</summary>
    private const int BurstsToFlash = 6;

    private readonly List<Held> _parts = [];

    /// <summary>Filled only while it ends; they have their room from the start.</summary>
    private readonly List<Behaviour> _inPlay = [];
    private readonly List<Beam> _beams = [];

    /// <summary>The player has won. Some are not killed for that, but sent away.</summary>
    public virtual bool IsBeaten => bossFx;

    /// <summary>Having no health left is its end.</summary>
    public virtual bool CanBeKilled => true;

    /// <summary>It is on its way out, alive.</summary>
    public bool IsLeaving { get; protected set; }

    /// <summary>Left to one that is dying.</summary>
    public float SecondsLeft => MathF.Max(0, (float)(_now.GoneAt - Time.Now));

    /// <summary>From the last hit until it is gone.</summary>
    protected virtual float SecondsToDie => 1.8f;

    /// <summary>Makes something of its own that does not hang under it. It hurts as the tables say, and ends with the boss.</summary>
    public SceneObject SpawnPart(SceneObject template, Vector2 place, float rotation = 0) => Own(BattlePools.EnemyPool.Spawn(template, place, rotation));

    /// <summary>The same for something that was made elsewhere.</summary>
    public SceneObject Own(SceneObject part)
    {
        _parts.RemoveAll(known => known.Object == null);
        _parts.Add(new Held(part));
        if (part.Get<BaseEnemy>() != null) return part;
        Get<EnemyDamageController>()?.Adopt(part);
        foreach (var side in part.Each<EnemyCollisionBase>(alsoInactive: true)) side.baseEnemy = this;
        return part;
    }

    /// <summary>Silences every gun, pattern and beam, of its own parts too.</summary>
    public void StopWeapons()
    {
        CeaseFire(Object);
        for (var i = 0; i < _parts.Count; i++)
            if (_parts[i].Object is { } thing) CeaseFire(thing);
        _now.Holds = _now.Halts = 0;
    }

    /// <summary>It breaks off what it does, changes while nothing hurts it, and then begins again.</summary>
    public void ChangeForm()
    {
        if (bossFx || enemyTransforming) return;
        (bossDamged, enemyTransforming) = (true, true);
        SetImmune(true);
        StopAll();
        StopWeapons();
        _ = _errands.Run(Change());

        IEnumerator Change()
        {
            yield return Transform();
            (enemyTransforming, isTakeDamage) = (false, true);
            StartBossAction();
        }
    }

    /// <summary>The last hit has landed: from here on nothing of it acts or hurts.</summary>
    public void BeginDeath(EnemyKilledBy killedBy)
    {
        if (_now.IsDying || State == EnemyState.InPool) return;
        (_now.IsDying, _now.GoneAt, bossFx, isTakeDamage) = (true, Time.Now + SecondsToDie, true, false);
        PanelBossHealbar.Instance?.HideAll();
        EndEverything();
        if (!IsEcho && ModeRules.Now.EndsWithBoss) BattleState.BossDead = true;
        LevelManager.Instance?.LookForDecision();
        ClearBullets();
        Boss4SpiderSilkDespawn.ClearAll();
        OnDeathBegins();
        Get<BossStaging>()?.Fall(SecondsToDie);
        _ = _errands.Run(FallApart());
        if (Get<BossCollision>() is { } side) _ = _errands.Delay(MathF.Min(side.SecondsToDeathEffect, SecondsToDie - 0.05f), side.Pool_EffectDie);
        _ = _errands.DelayWith(SecondsToDie, killedBy, EndDying);
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        if (State == EnemyState.InPool) return;
        EndEverything();
        BossKills.Book(this, killedBy);
        if (EffectList.Instance?.WarningBoss is { } warning) warning.Active = false;
        base.Die(killedBy);
    }

    /// <summary>What the player survived till now no longer counts.</summary>
    protected static void ClearBullets()
    {
        if (BrxBulletManager.instance is not { } manager) return;
        for (var i = manager.Bullets.Count - 1; i >= 0; i--)
        {
            if (i >= manager.Bullets.Count || manager.Bullets[i] is not BrxBulletEnemy bullet) continue;
            if (bullet.Object.GetInChildren<BulletEnemyCollision>() is { } body) body.baseEnemy.Pool_EffectDie();
            else Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, bullet.Object.Position);
            bullet.Release();
        }
    }

    /// <summary>How a change of form looks, and how long it takes: it folds in, shakes, and comes back angrier.</summary>
    protected virtual IEnumerator Transform()
    {
        ClearBullets();
        OwnFigure?.Play("transform");
        SoundManager.SoundBossPowerUp();
        yield return Wait.Seconds(SecondsToTransform * 0.75f);
        ShakeCamera.Big();
        SoundManager.Play("BossRoar");
        yield return Wait.Seconds(SecondsToTransform * 0.25f);
        OwnFigure?.Play("idle", loops: true);
    }

    /// <summary>How its dying looks; the great burst is its hit side's.</summary>
    protected virtual IEnumerator FallApart()
    {
        OwnFigure?.Play("stun", loops: true);
        SoundManager.SoundBossDie();
        using (Time.Slow(0.35f, "a boss dies")) yield return Wait.RealSeconds(0.5f);
        for (var i = 0; ; i++)
        {
            var place = (Get<BossCollision>()?.Middle ?? Object.Position) + new Vector2(Rng.Looks.Range(-1.3f, 1.3f), Rng.Looks.Range(-1.1f, 1.1f));
            Fu.SpawnExplosion(i % 3 == 2 ? EffectList.Instance?.EnemyTriggerBulletBurstShot : EffectList.Instance?.EnemyDie, place);
            if (i % BurstsToFlash == 0)
                foreach (var piece in Object.Each<Rig>()) piece.Flash();
            ShakeCamera.Small();
            yield return Wait.Seconds(0.13f);
        }
    }

    private void EndDying(EnemyKilledBy killedBy)
    {
        // What falls below the field is lost, so that the loot of one that died there comes down from above.
        if (Object.Position.Y < -View.Height / 2) Object.Position = Object.Position with { Y = View.Height / 2 };
        var coins = EnemyTally.Current.coinDropCache;
        DropItem();
        if (!IsEcho && EnemyTally.Current.coinDropCache > coins) TreasurePiece.Burst(Object.Position);
        if (!IsEcho) Object.GetInChildren<EnemyDropCollectionPiece>()?.DropAt(Object.Position);
        Die(killedBy);
    }

    private static void CeaseFire(SceneObject carrier)
    {
        foreach (var weapon in carrier.Each<IWeapon>(alsoInactive: true)) weapon.CeaseFire();
    }

    private void EndEverything()
    {
        Object.GetAll(_inPlay);
        for (var i = 0; i < _inPlay.Count; i++) _inPlay[i].StopAll();
        _inPlay.Clear();
        StopWeapons();
        StopMoving();
        Object.GetAll(_beams);
        foreach (var beam in _beams) beam.TurnOff();
        _beams.Clear();
        foreach (var (shape, _, _) in _shapes) shape.Enabled = false;
        ReleaseParts();
    }

    private void ReleaseParts()
    {
        // The end of one may bring others, which stay.
        for (var left = _parts.Count; left > 0 && _parts.Count > 0; left--)
        {
            var held = _parts[0];
            _parts.RemoveAt(0);
            if (held.Object is not { } part) continue;
            if (part.Get<BaseEnemy>() is { State: not EnemyState.InPool } minion) minion.Die(EnemyKilledBy.TimeOut);
            else if (Pools.IsOut(part)) Pools.Return(part);
            else part.Active = false;
        }
    }
}
