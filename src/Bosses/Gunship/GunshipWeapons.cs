namespace Quorvel.Game.Bosses;

/// <summary>The gunship's main gun: the boss stands still from its first shot until a second after its last.</summary>
public class Boss2MainWeanponGun() : DrawingGun(2.8f)
{
    protected override void Open()
    {
        Hold(true);
        base.Open();
    }

    protected override void Rest()
    {
        Hold(false);
        base.Rest();
    }

    private void Hold(bool holds)
    {
        if (holds) PausePath();
        else ResumePath();
        (Boss as Boss2Action)?.boss2Pausing = holds;
    }
}

/// <summary>The gun in the gunship's head.</summary>
public class Boss2MainWeanponHead() : ListGun(2, 0.6f);

/// <summary>The gunship's missiles: it stops for a moment to let them go.</summary>
public class Boss2MissileGun : GunPart, IHoldingGun
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    private const float SecondsToOpen = 0.1f;

    [Setting] public float timeDelayResumeMove { get; set; } = 0.36f;

    protected virtual bool HoldsBoss => true;

    protected override BrxShotCtrl[] Guns => listGunCtrlUse;

    private bool MayHold => HoldsBoss && Boss is not Boss2Action { boss2Pausing: true };

    public override void ShootMainWeaponStep1() => ShootMainWeaponStep2();

    public override void ShootMainWeaponStep2() => this.After(SecondsToOpen, gun => gun.Open());

    public override void ShootMainWeaponStep3()
    {
        if (MayHold) ResumePath();
        StopGuns();
    }

    private void Open()
    {
        if (MayHold) PausePath();
        Fire();
        this.After(timeDelayResumeMove, gun => gun.ShootMainWeaponStep3());
    }
}

/// <summary>Throws blades.</summary>
public sealed class BossLanCut : ClipGun;

/// <summary>Throws boomerangs.</summary>
public sealed class BossBoomerangGun() : ClipGun(returnsToIdle: true);

/// <summary>What a missile leaves: a blast that hurts for as long as it is seen, then only smoke.</summary>
public sealed class Boss2MissileExplosion : Behaviour
{
    public Particles particleSystemIns = null!;

    private const float SecondsToLive = 4.5f;

    private float _age;

    protected override void OnEnable()
    {
        _age = 0;
        Get<Shape>()?.Enabled = true;
    }

    protected override void OnUpdate()
    {
        if (!particleSystemIns.IsAlive) Get<Shape>()?.Enabled = false;
        if ((_age += Time.Delta) < SecondsToLive) return;
        particleSystemIns.Stop();
        _ = BattlePools.ExplosionPool.Despawn(Object);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == "DeadZoneBulletHell") _ = BattlePools.ExplosionPool.Despawn(Object);
    }
}
