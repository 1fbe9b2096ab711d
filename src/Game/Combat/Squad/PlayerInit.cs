namespace Quorvel.Game.Combat;

/// <summary>The player's side of a fight: builds the squads and is the hub that all others ask.</summary>
public sealed class PlayerInit : Behaviour, IShotOwner, IJoinsLevel
{
    private const float DroneDistance = 1.2f;

    public PlayerController playerControllerScript = null!;
    public WingmanMove wingmanMoveScript = null!;

    /// <summary>Weapons that are picked up; each ship makes its own copy.</summary>
    public SceneObject? heatMissileBrxShotCtrl;
    public SceneObject? waveCutterBrxShotCtrl;
    public SceneObject? laserBeamAirCraft;
    public SceneObject? BulletBomb;

    public Aircraft? aircraft { get; private set; }
    public Wingman? leftWingman { get; private set; }
    public Wingman? rightWingman { get; private set; }
    public Wing? wing { get; private set; }
    public SkillButtons Skills { get; private set; } = null!;
    public SquadsCore Squads { get; private set; } = null!;

    /// <summary>The share of extra coins: 0.3 is thirty percent.</summary>
    public float CoinPercentBonus { get; private set; }

    public float ScorePercentBonus { get; private set; }

    /// <summary>The very first flight: hits are shown, but nobody loses it.</summary>
    public bool InTutorial { get; private set; }

    /// <summary>Told with the health now and the most there can be.</summary>
    public event Action<float, float>? HealthChanged;

    protected override void OnWake()
    {
        Skills = new SkillButtons(this);
        SquadsCore.Instance = Squads = new SquadsCore(this);
    }

    protected override void OnDestroy()
    {
        if (SquadsCore.Instance != Squads) return;
        SquadsCore.Instance = null;
        Squad.current = null;
    }

    protected override void OnUpdate()
    {
        BattleClock.Follow();
        Skills.Advance(Time.Delta);
    }

    /// <summary>The saved squads fly; the level is lost with the last of them.</summary>
    public void JoinLevel(LevelManager level)
    {
        Squads.onAllSquadDead += () => level.EndLevel(false);
        if (aircraft == null) InitPlayer([.. Enumerable.Range(0, 3).Select(CacheGame.GetSquadData)], CacheGame.GetStartSquad(), GameContext.inSceneTutorial, LentSquad.Current);
    }

    /// <summary>Builds the saved squads and puts the first into play; a loan takes the place of their members.</summary>
    public void InitPlayer(IReadOnlyList<SquadData> saved, int startSquad, bool tutorial = false, SquadData? loan = null)
    {
        InTutorial = tutorial;
        PUController.Instance.ResetDataPoweup();
        var squads = new List<Squad>();
        for (var i = 0; i < saved.Count; i++)
        {
            var slot = (startSquad + i) % saved.Count;
            if (saved[slot].AircraftType > 0) squads.Add(Build(saved[slot], slot, loan));
        }
        Squads.InitSquadData(squads);
        if (tutorial) aircraft?.MakeSafeForTutorial();
        SetUpBoosts.Apply(this);
    }

    public void ChangeCoinPercentBonus(float amount) => CoinPercentBonus += amount;

    public void ChangeScorePercentBonus(float amount) => ScorePercentBonus += amount;

    public void StartShoot()
    {
        aircraft?.ShootMainWeapon();
        aircraft?.ShootSecondWeapon();
        leftWingman?.ShootMainWeapon();
        rightWingman?.ShootMainWeapon();
        wing?.ShootPassive();
    }

    public void StopShoot()
    {
        aircraft?.StopShootMainWeapon();
        aircraft?.StopShootSecondWeapon();
        leftWingman?.StopShootMainWeapon();
        rightWingman?.StopShootMainWeapon();
        wing?.StopShootPassive();
    }

    Vector2 IShotOwner.ShipPosition => aircraft?.Object.Position ?? default;

    bool IShotOwner.HurtsNobody => false;

    GunPower? IShotOwner.PowerOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => member switch
    {
        TypePlaneShot.Aircraft => aircraft?.PowerOf(gun),
        TypePlaneShot.LeftWingman or TypePlaneShot.LeftWingmanExtra => leftWingman?.GetPower("mainWeaponPower"),
        TypePlaneShot.RightWingman or TypePlaneShot.RightWingmanExtra => rightWingman?.GetPower("mainWeaponPower"),
        _ => wing?.GetPower("mainWeaponPower"),
    };

    string? IShotOwner.BulletSpriteOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => (member, gun) switch
    {
        (TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AircraftMainPower) => aircraft?.mainWeaponSprite,
        (TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AircraftSecondPower) => aircraft?.secondWeaponSprite,
        (TypePlaneShot.LeftWingman, _) => leftWingman?.mainWeaponSprite,
        (TypePlaneShot.RightWingman, _) => rightWingman?.mainWeaponSprite,
        _ => null,
    };

    void IShotOwner.OnShotFired(TypePlaneShot member, TypeGunPlayerShotBulletHell gun)
    {
        if (member != TypePlaneShot.Aircraft || gun != TypeGunPlayerShotBulletHell.AircraftMainPower) return;
        aircraft?.ShowMuzzleFlash();
        Sound.Play(aircraft?.soundShoot ?? "");
    }

    internal void TakeMembers(Squad squad)
    {
        (aircraft, leftWingman, rightWingman, wing) = (squad.AcObject, squad.LDroneObject, squad.RDroneObject, squad.WingObject);
        BattleTargets.Player = squad.AcObject.Object;
        TellHealth(squad.AcObject);
    }

    internal void TellHealth(Aircraft ship)
    {
        if (ship == aircraft) HealthChanged?.Invoke(ship.CurrentHP, ship.maxHP);
    }

    private Squad Build(SquadData data, int slot, SquadData? loan)
    {
        var type = (AircraftTypeEnum)Lent(data.AircraftType, loan?.AircraftType);
        var ship = Templates.Spawn(type.ToString(), Object).Need<Aircraft>();
        ship.InitData(type, loan == null ? (Rank)CacheGame.GetZizurShipRank((int)type) : Rank.S, this);
        ship.SetLevelAircraft(loan == null ? CacheGame.GetZizurShipLevel((int)type) : LentSquad.ShipLevel, AircraftSheetSource.Get((int)type).tier);
        PUController.Instance.ApplyChosen(ship);
        SetUpBoosts.Apply(ship);
        return new Squad
        {
            data = data, initIndex = slot, AcObject = ship,
            LDroneObject = BuildDrone(Lent(data.LeftDroneType, loan?.LeftDroneType), TypePlaneShot.LeftWingman, loan != null, ship),
            RDroneObject = BuildDrone(Lent(data.RightDroneType, loan?.RightDroneType), TypePlaneShot.RightWingman, loan != null, ship),
            WingObject = BuildWing(Lent(data.WingType, loan?.WingType), ship),
        };
    }

    private Wingman? BuildDrone(int type, TypePlaneShot place, bool lent, Aircraft ship)
    {
        if (type < 1) return null;
        var drone = Templates.Spawn(((WingmanTypeEnum)type).ToString(), wingmanMoveScript.Object).Need<Wingman>();
        drone.Object.LocalPosition = new Vector2(place == TypePlaneShot.LeftWingman ? -DroneDistance : DroneDistance, 0);
        var rank = lent ? place == TypePlaneShot.LeftWingman ? Rank.B : Rank.A : (Rank)CacheGame.GetWingmanRank(type);
        var level = lent ? place == TypePlaneShot.LeftWingman ? LentSquad.LeftDroneLevel : LentSquad.RightDroneLevel : CacheGame.GetWingmanLevel(type);
        drone.InitData((WingmanTypeEnum)type, rank, level, place, this, ship);
        return drone;
    }

    private Wing? BuildWing(int type, Aircraft ship)
    {
        if (type < 1) return null;
        var worn = Templates.Spawn(((WingTypeEnum)type).ToString(), ship.Object).Need<Wing>();
        worn.InitData((WingTypeEnum)type, (Rank)CacheGame.GetWingRank(type), CacheGame.GetWingLevel(type), this, ship);
        return worn;
    }

    private static int Lent(int own, int? lent) => lent is { } type and not -1 ? type : own;
}
