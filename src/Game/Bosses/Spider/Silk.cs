namespace Quorvel.Game.Bosses;

/// <summary>Spits two threads of silk, or four. Its third step spits once more.</summary>
public abstract class SilkGun : GunPart
{
    public BrxShotCtrl gunCtrlUse = null!;
    public BrxNwayShot brxNwayShot = null!;

    private const float SecondsToSpit = 1.1f;
    private const int FewThreads = 2, ManyThreads = 4;

    protected override BrxShotCtrl[] Guns => field ??= [gunCtrlUse];

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        SetNumBullet();
    }

    public void SetNumBullet() => brxNwayShot.m_bulletNum = IsInSecondForm ? ManyThreads : FewThreads;

    public override void ShootMainWeaponStep1() => ShootMainWeaponStep2();

    public override void ShootMainWeaponStep2() => this.After(SecondsToSpit, gun => gun.Fire());

    public override void ShootMainWeaponStep3() => Fire();
}

/// <summary>A thread of silk: after a moment it becomes a web where it is.</summary>
public sealed class Boss4BulletSpiderSilk : Behaviour
{
    private const float Soonest = 0.2f, Latest = 0.8f;

    private float _secondsLeft;

    protected override void OnEnable() => SetSick();

    protected override void OnUpdate()
    {
        if ((_secondsLeft -= Time.Delta) > 0 || Get<BrxBullet>() is not { } bullet) return;
        Pool_Boss4SpiderSilk(Object);
        bullet.Release();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) _ = BattlePools.ExplosionPool.Despawn(Object);
    }

    public void SetSick() => _secondsLeft = Rng.Play.Range(Soonest, Latest);

    public void Pool_Boss4SpiderSilk(SceneObject bulletTrans) => Fu.SpawnExplosion(EffectList.Instance?.FXBoss4SpiderSilk, bulletTrans.Position);
}

/// <summary>A web that catches the player's shots for a while. Where there are too many, the oldest goes.</summary>
public sealed class Boss4SpiderSilkDespawn : Behaviour
{
    public Particles particleSystemIns = null!;

    private const float SecondsToLive = 5;
    private const int MostWebs = 16;

    private static readonly List<Boss4SpiderSilkDespawn> Webs = new(MostWebs + 1);

    private float _secondsLeft;

    public static void ClearAll()
    {
        while (Webs.Count > 0) Webs[^1].End();
    }

    protected override void OnEnable()
    {
        Despawn();
        Webs.Add(this);
        if (Webs.Count > MostWebs) Webs[0].End();
    }

    protected override void OnDisable() => Webs.Remove(this);

    protected override void OnUpdate()
    {
        if ((_secondsLeft -= Time.Delta) <= 0) End();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == "DeadZoneBulletHell") End();
    }

    /// <summary>It goes when its time is over, counted from now.</summary>
    public void Despawn() => _secondsLeft = SecondsToLive;

    private void End()
    {
        Webs.Remove(this);
        particleSystemIns.Stop();
        _ = BattlePools.ExplosionPool.Despawn(Object);
    }
}
