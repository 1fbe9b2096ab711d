namespace Quorvel.Game.Bosses;

/// <summary>The three ways in which the bosses of the clan war take hits.</summary>
public enum ClanWarHits
{
    /// <summary>Only on the screen; with many bars outside the war.</summary>
    OnScreen,

    /// <summary>Wherever it is; with one bar.</summary>
    Everywhere,

    /// <summary>The same, and nothing flashes.</summary>
    WithoutFlash,
}

/// <summary>
/// The hit side of a boss of the clan war. In the war a hit lowers the clan's pool: it counts as score, is reported now and then, and the server's
/// answer moves the bar, or kills.
/// </summary>
public abstract class BossClanWarCollision : BossCollisionBase
{
    private readonly bool _flashes;

    /// <summary>The pool ran dry here, and the server has been asked about it.</summary>
    private bool _isAskedForEnd;

    protected BossClanWarCollision(ClanWarHits hits)
    {
        (SecondsToBurst, DiesInDeadZone, _flashes) = (0.8f, true, hits != ClanWarHits.WithoutFlash);
        (Bar, Refuses) = hits == ClanWarHits.OnScreen
            ? (BossBar.Multi, RefusedHits.WhileImmune | RefusedHits.OffScreen) : (BossBar.Single, RefusedHits.WhileImmune);
    }

    public override float SecondsToDeathEffect => ClanWarBoss.IsWar ? 0 : base.SecondsToDeathEffect;

    protected ClanWarBoss bossObj => (ClanWarBoss)bossActionBase;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        _isAskedForEnd = false;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!ClanWarBoss.IsWar) base.TakeDamage(damage, fromServer);
        else if (fromServer) Fall();
        else if (!LevelIsOver && !RefusesHit()) WearDownPool(damage);
    }

    /// <summary>Shows what was left before this hit, and counts the hit.</summary>
    public void OnCachedClanwarDamage(long left, long damageAmount)
    {
        bossObj.SetHPBar(left);
        MainScene.Instance?.AddScore(damageAmount);
    }

    // Out there the server would never hear of its end.
    protected override void OnTriggerEnter(Contact contact)
    {
        if (!ClanWarBoss.IsWar || contact.Tag != BattleTags.DeadZone) base.OnTriggerEnter(contact);
    }

    protected override void OnClanWarTakeDamage(Message<SCMessage> message)
    {
        if (message.Data is not IClanPoolAnswer answer || bossObj.bossFx) return;
        if (answer.IsEmpty) TakeDamage(new BulletDataBase(), fromServer: true);
        if (!answer.IsTaken) return;
        // What has hit since the report is still to come off.
        CachePvp.bossHpRemainCached = answer.Left - CachePvp.damageClanwarCached;
        _isAskedForEnd = false;
        bossObj.SetHPBar(CachePvp.bossHpRemainCached);
    }

    protected override long BeforeTakeDamage(BulletDataBase damage)
    {
        var total = base.BeforeTakeDamage(damage);
        return total + total * ClanWarBoss.Pool.BonusPercent / 100;
    }

    protected override void ShowHit()
    {
        if (_flashes) base.ShowHit();
        else SoundManager.SoundBullet_Enemy();
    }

    private void WearDownPool(BulletDataBase damage)
    {
        var total = BeforeTakeDamage(damage);
        CachePvp.bonusDamageClanWar += total - damage.powerTotal;
        OnCachedClanwarDamage(CachePvp.bossHpRemainCached, total);
        if (CachePvp.bossHpRemainCached > 0 || _isAskedForEnd) ClanWarBoss.Pool.ReportIfDue();
        else
        {
            _isAskedForEnd = true;
            ClanWarBoss.Pool.Report();
        }
        ShowHit();
        AfterTakeDamage(damage, fromServer: false);
    }

    private void Fall()
    {
        bossObj.SetHPBar(0);
        bossObj.BeginDeath(EnemyKilledBy.Server);
        StopsAtDeath.Invoke();
    }
}
