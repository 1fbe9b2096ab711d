namespace Quorvel.Game.Combat;

/// <summary>A sentinel with a turning fan of guns. It climbs the tower alone, with the health that the climb has left it.</summary>
public sealed class Aircraft21Guardian : ShipModel, ILevelsFrom<AirC21GuardianSheetSource>, IAircraftStrategy
{
    public LaserSuperAttackAircraft21 laserSuperAttackAircraft21 = null!;
    public SceneObject droneHLW2023 = null!;

    public const float ShareAfterRevival = 0.5f;

    private const float MuzzleSway = 0.4f, SecondsUnsaved = 1;

    /// <summary>What the tower's record has not been told yet: it is written a moment after a hit, not at each of a volley.</summary>
    private int? _unsavedHealth;
    private float _secondsUnsaved;
    private bool _hasEntered;

    public IClimb? dataClimbTower { get; private set; }

    /// <summary>None outside the tower.</summary>
    public SquadHLW2023? aircraftStrategy { get; private set; }

    protected override bool MayForceMain => !isSupperAttack;

    protected override (float Seconds, float Hits) SuperRhythm => (0.5f, 6);

    protected override void OnEnable()
    {
        _hasEntered = false;
        World.Paused += OnPaused;
        World.Quitting += SaveHealth;
    }

    protected override void OnUpdate()
    {
        if (!_hasEntered) aircraftStrategy?.Rejoin();
        _hasEntered = true;
        if (_unsavedHealth != null) _secondsUnsaved += Time.Delta;
        if (Time.Scale == 0 || _secondsUnsaved >= SecondsUnsaved) SaveHealth();
    }

    protected override void OnDisable()
    {
        World.Paused -= OnPaused;
        World.Quitting -= SaveHealth;
        SaveHealth();
        base.OnDisable();
    }

    public void AircraftAction() => PerformEventClimbTower();

    public void AircraftActionEndLevel()
    {
        aircraftStrategy?.AircraftActionEndLevel();
        SaveHealth();
    }

    public override void TakeDamage(float damage, float atkType = 1, bool fromServer = false, bool isDieImmediately = false, bool isDieSkipShield = false)
    {
        base.TakeDamage(damage, atkType, fromServer, isDieImmediately, isDieSkipShield);

        // What a booster gave on top is never kept.
        if (aircraftStrategy is { } squad && CurrentHP <= squad.baseHp) _unsavedHealth = (int)CurrentHP;
        if (CurrentHP <= 0) SaveHealth();
    }

    /// <summary>In the tower a life that is found makes no room for more health: it heals so much of the climb's.</summary>
    public override void ChangeHpMaxBonusValue(int value)
    {
        if (aircraftStrategy == null) base.ChangeHpMaxBonusValue(value);
        else if (CurrentHP > 0) _unsavedHealth = aircraftStrategy.Heal(value);
    }

    /// <summary>And so does everything else that heals there.</summary>
    public override void ChangeHpCurrent(int value)
    {
        if (aircraftStrategy == null || value <= 0 || CurrentHP <= 0) base.ChangeHpCurrent(value);
        else _unsavedHealth = aircraftStrategy.Heal(value);
    }

    /// <summary>The ship's own bar alone; the climb's record has been told.</summary>
    internal void RaiseHealth(int value) => base.ChangeHpCurrent(value);

    public override void RevivalInEvent()
    {
        RevivalData();
        if (aircraftStrategy == null) return;

        _unsavedHealth = aircraftStrategy.Revive((int)(IClimb.MaxHp * ShareAfterRevival));
        SaveHealth();
    }

    public override void ShotSuperAttack() => laserSuperAttackAircraft21.StartShootLaser(this);

    public override void StopShotSuperAttack() => laserSuperAttackAircraft21.StopLaser();

    /// <summary>Bound to its main shot: each volley leaves somewhere else along the nose.</summary>
    public void RandomPositionShoot()
    {
        var (shot, x) = (listMainWeaponBrxSetData[0].Object, Rng.Play.Range(-MuzzleSway, MuzzleSway));
        shot.LocalPosition = shot.LocalPosition with { X = x };
        MuzzleMount?.LocalPosition = MuzzleMount.LocalPosition with { X = x };
    }

    /// <summary>Bound to its skill's shot.</summary>
    public void ShiftAngleBullet() => Turn(listGunSkillActiveBrxSetData);

    public void SaveHealth()
    {
        // The last fall has ended the climb already, and the next one begins with all its health.
        if (_unsavedHealth is { } health && dataClimbTower is { IsClimbing: true } tower) tower.SetHP(health);
        (_unsavedHealth, _secondsUnsaved) = (null, 0);
    }

    protected override void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
        EndAfterSkillTime();
    }

    private void PerformEventClimbTower()
    {
        dataClimbTower = IClimb.Running;
        aircraftStrategy = new SquadHLW2023(this);
        aircraftStrategy.AircraftAction();
    }

    private void OnPaused(bool paused) => SaveHealth();
}

/// <summary>One more gun joins in.</summary>
public sealed class Aircraft21AutoSkill : ShipAutoSkill<Aircraft21Guardian>;
