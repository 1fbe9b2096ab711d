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

/// <summary>This spider's thread soon becomes a web.</summary>
public sealed class Boss4BulletSpiderSilk() : SilkThread(0.2f, 0.8f);

/// <summary>A web that catches the player's shots for a while. Where there are too many, the oldest goes.</summary>
public sealed class Boss4SpiderSilkDespawn : Behaviour
{
    public Particles particleSystemIns = null!;

    private const float SecondsToLive = 5, SecondsToFade = 0.3f;
    private const int MostWebs = 16;

    private static readonly List<Boss4SpiderSilkDespawn> Webs = new(MostWebs + 1);

    private Shape _mesh = null!;
    private float _secondsLeft;

    /// <summary>Harmless at once, they fade.</summary>
    public static void ClearAll()
    {
        while (Webs.Count > 0) Webs[^1].Fade();
    }

    protected override void OnWake() => _mesh = Object.GetInChildren<Shape>()!;

    protected override void OnEnable()
    {
        Despawn();
        (_mesh.Enabled, particleSystemIns.Tint) = (true, Colour.White);
        Webs.Add(this);
        if (Webs.Count > MostWebs) Webs[0].End();
    }

    protected override void OnDisable()
    {
        Tweens.KillAll(particleSystemIns);
        Webs.Remove(this);
    }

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

    private void Fade()
    {
        Webs.Remove(this);
        _mesh.Enabled = false;
        _ = particleSystemIns.FadeTo(0, SecondsToFade);
        _secondsLeft = SecondsToFade;
    }

    private void End()
    {
        Webs.Remove(this);
        particleSystemIns.Stop();
        _ = BattlePools.ExplosionPool.Despawn(Object);
    }
}
