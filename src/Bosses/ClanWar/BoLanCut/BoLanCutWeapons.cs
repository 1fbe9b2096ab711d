namespace Quorvel.Game.Bosses;

/// <summary>The beetle's mouth.</summary>
public sealed class BossBoLanCutClanWarMainWeapon() : PhaseGun(toStep2: 0.2f, toIdle: 1);

/// <summary>One of its wing cases, with plasma beside its guns. The lists end by themselves.</summary>
public sealed class BossBoLanCutWeaponLeftRight() : PhaseGun(toStep2: SecondsToFire, toStop: null)
{
    private const float SecondsToFire = 0.3f;

    public IReadOnlyList<BulletData> bulletDataPlasma { get; set; } = [];

    public void ShootPlasmaStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        this.After(SecondsToFire, gun => gun.ShootPlasmaStep2());
    }

    public void ShootPlasmaStep2() => Open(bulletDataPlasma);
}

/// <summary>The horn: it glows, fires, and goes out by itself. Its second list it leaves alone.</summary>
public sealed class BossBoLanCutClanWarMainWeaponHead() : PhaseGun(toStop: SecondsToFire)
{
    private const float SecondsToFire = 2;

    public IReadOnlyList<BulletData> bulletDataSole { get; set; } = [];

    public override void ShootMainWeaponStep2() => this.After(SecondsToFire, horn => horn.FireAndEnd(horn.bulletData));

    public void ShootBulletSoleStep1()
    {
        ShowCharge();
        ShootSoleStep2();
    }

    public void ShootSoleStep2() => this.After(SecondsToFire, horn => horn.FireAndEnd(horn.bulletDataSole));

    private void FireAndEnd(IReadOnlyList<BulletData> guns)
    {
        Open(guns);
        ShootMainWeaponStep3();
    }
}

/// <summary>Spits fire, and sets the floor alight. How long that burns depends on the phase.</summary>
public sealed class BossBoLanCutSpitFire : WeaponPart
{
    public BossBoLanCutClanWarAction bossAction = null!;
    public SceneObject effectSpitFirePrefab = null!;
    public Particles? effectTu;
    public BrxShotCtrl? gun;
    public float timeShowFireSea_Phase1 = 3, timeShowFireSea_Phase2 = 4, timeShowFireSea_Phase3 = 5;

    private const float SecondsToOpen = 0.2f, SecondsToSpit = 2.5f, SecondsToLight = 2.3f;

    private FireSea effectSpitFire = null!;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        effectSpitFire = Boss!.Make(effectSpitFirePrefab, new Vector2(0, BossArena.Bottom)).Need<FireSea>();
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        effectTu.StopAndHide();
    }

    public void SpitFireStep1()
    {
        Trigger(Attack1);
        this.After(SecondsToOpen, part => part.SpitFireStep2());
    }

    public void SpitFireStep2()
    {
        Trigger(Attack2);
        effectTu.ShowAndPlay();
        SoundManager.Play("BossCharge");
        this.After(SecondsToSpit, part =>
        {
            part.effectTu.StopAndHide();
            if (part.gun != null) part.Start(part.gun);
        });
    }

    /// <summary>The template binds it to the end of the gun.</summary>
    public void SpitFireStep3()
    {
        Trigger(Attack3);
        Change_Atk_To_Idle();
    }

    public void Change_Atk_To_Idle()
    {
        Trigger(Idle);
        effectSpitFire.Warn();
        this.After(SecondsToLight, part => part.Light());
    }

    /// <summary>After the third phase there is no end: it burns for the rest of the fight.</summary>
    public void EndSeaFire(int phase)
    {
        if (phase > 2) return;
        var seconds = phase switch { 0 => timeShowFireSea_Phase1, 1 => timeShowFireSea_Phase2, _ => timeShowFireSea_Phase3 };
        this.After(seconds, part => part.effectSpitFire.DieDown());
    }

    private void Light()
    {
        if (!MayFire) return;
        effectSpitFire.Light();
        EndSeaFire(bossAction.phase);
    }
}

/// <summary>Flames along the bottom of the screen.</summary>
public sealed class FireSea : Behaviour, IDanger
{
    public Particles[] Flames = [];
    public EdgeShape collider = null!;

    /// <summary>Shown before it burns.</summary>
    public SceneObject Warning = null!;

    /// <summary>What flares up once more when it goes with its boss.</summary>
    public SceneObject LastFlames = null!;
    public float Height = 1.6f;

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable() => collider.Enabled = false;

    protected override void OnDisable()
    {
        if (collider.Enabled && BossField.OwnerOf(Object) is { bossFx: true }) Fu.SpawnExplosion(LastFlames, Object.Position);
    }

    public void Warn()
    {
        Object.Active = true;
        Warning.Active = !collider.Enabled;
    }

    public void Light()
    {
        Object.Active = true;
        (Warning.Active, collider.Enabled) = (false, true);
        SoundManager.Play("BossFlame");
        foreach (var flame in Flames)
        {
            flame.Loops = true;
            flame.Play();
        }
    }

    /// <summary>Nothing burns any more; the last flames only show.</summary>
    public void DieDown()
    {
        collider.Enabled = false;
        foreach (var flame in Flames) flame.Loops = false;
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (!collider.Enabled && !Warning.Active) return;
        zones.Add(new DangerZone(new Vector2(BossArena.Left, BossArena.Bottom), new Vector2(BossArena.Right, BossArena.Bottom), Height));
    }
}

/// <summary>The hit side of a meteor: a bullet of the beetle's that has health. Shot down it bursts, once, and is gone a moment later.</summary>
public sealed class BossBoLanCutThienThachCollision : BulletEnemyCollision
{
    public BrxShotCtrl? gun;

    /// <summary>What flashes at a hit.</summary>
    public Sprite spr = null!;

    private const float SecondsToGo = 0.1f;

    private bool _isBrokenByServer;

    protected override void OnEnable()
    {
        base.OnEnable();
        ClanWarBoss.Strengthen(baseEnemy);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        if (contact.Tag == BattleTags.DeadZone) baseEnemy.Die(EnemyKilledBy.DeadZone);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (LevelIsOver || baseEnemy.fxDie) return;
        _isBrokenByServer = fromServer;
        base.TakeDamage(damage, fromServer);
        if (!baseEnemy.fxDie) PoolExplosiveSmall(spr);
    }

    protected override void Break()
    {
        baseEnemy.fxDie = true;
        gun?.StartIfIdle();
        baseEnemy.Pool_EffectDie();
        SoundManager.Play("MeteorBreak");
        _ = Delay(SecondsToGo, Go, Clock.Real);
    }

    private void Go()
    {
        if (_isBrokenByServer) baseEnemy.Die(EnemyKilledBy.Server);
        this.ReleaseOwnBullet();
    }
}
