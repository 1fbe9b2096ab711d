using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A player's side of a fight: builds the squads and is the hub that all others ask.</summary>
public sealed partial class PlayerInit : Behaviour, IShotOwner, IJoinsLevel
{
    public static readonly News<int> PartnerPowerUp = new(nameof(EventName.UDP.AddPowerUp));

    public TypePlayerByModeEnum typePlayerByMode;

    /// <summary>The skill buttons never wait longer than a second.</summary>
    public bool usingAircraftBackup;
    public PlayerController playerControllerScript = null!;
    public WingmanMove wingmanMoveScript = null!;

    /// <summary>Weapons that are picked up; each ship makes its own copy.</summary>
    public SceneObject? heatMissileBrxShotCtrl;
    public SceneObject? waveCutterBrxShotCtrl;
    public SceneObject? laserBeamAirCraft;
    public SceneObject? BulletBomb;

    private const float SecondsToSettle = 0.15f;

    private bool _isArmed;

    /// <summary>Extra coins of shares that have ended.</summary>
    private float _keptCoins;
    private Routine? _settling;

    /// <summary>A developer's switch, off whenever a level begins: the first squad counts as the one that starts.</summary>
    public bool isTestingMode { get; set; }

    public Aircraft? aircraft { get; private set; }
    public Wingman? leftWingman { get; private set; }
    public Wingman? rightWingman { get; private set; }
    public Wing? wing { get; private set; }
    public ISquadPilot? pilotItem => aircraft?.Squad.PilotItem;
    public ISquadEngine? engineItem => aircraft?.Squad.engineItem;
    public SkillButtons Skills { get; private set; } = null!;
    public SquadsCore Squads { get; private set; } = null!;
    public LevelManager? levelManagerNew { get; private set; }

    /// <summary>A partner on another machine: seen here, but neither hurts nor is hurt.</summary>
    public bool IsTeammate => typePlayerByMode == TypePlayerByModeEnum.PvP2v2Player;

    /// <summary>The share of extra coins: 0.3 is thirty percent.</summary>
    public float CoinPercentBonus
    {
        get => field + (_keptCoins > 0 ? _keptCoins / BattleLoot.Current[ItemTypeEnum.Gold] : 0);
        private set;
    }

    public float ScorePercentBonus { get; private set; }

    public int Life { get; private set; }

    /// <summary>The very first flight: hits are shown, but nobody loses it.</summary>
    public bool InTutorial => Choice is TutorialSquad;

    /// <summary>The guns are free and nobody silences them.</summary>
    public bool MayFire => _isArmed && Silences == 0;

    /// <summary>What happens when the last squad falls; the level is lost when nobody says otherwise.</summary>
    public Action? AllLost { get; set; }

    /// <summary>Told with the health now and the most there can be.</summary>
    public event Action<float, float>? HealthChanged;

    internal int Silences
    {
        get;
        set
        {
            field = value;
            if (value > 0) wing?.StopShootPassive();
            RefreshFire();
        }
    }

    Vector2 IShotOwner.ShipPosition => aircraft?.Object.Position ?? default;

    bool IShotOwner.HurtsNobody => IsTeammate;

    protected override void OnWake()
    {
        isTestingMode = false;
        (Skills, Squads, wingmanMoveScript.playerInitIns) = (new SkillButtons(this), new SquadsCore(this), this);
        if (!IsTeammate) SquadsCore.Instance = Squads;
    }

    protected override void OnEnable()
    {
        if (IsTeammate) Listen(PartnerPowerUp, TakePartnersPowerUp);
    }

    protected override void OnDestroy()
    {
        Squads.KillSquads();
        if (SquadsCore.Instance == Squads) SquadsCore.Instance = null;
    }

    protected override void OnUpdate()
    {
        if (IsTeammate) return;
        BattleClock.Follow();
        Skills.Advance(Time.Delta);
    }

    /// <summary>The mode's squads fly; the level is lost with the last of them.</summary>
    public void JoinLevel(LevelManager level)
    {
        levelManagerNew = level;
        Squads.onAllSquadDead += () =>
        {
            if (AllLost == null) level.EndLevel(false);
            else AllLost();
        };
        _ = Run(_Start());
    }

    /// <summary>Nothing in a fight against other players, where all have the same chances. The log tells who gave it.</summary>
    public void ChangeCoinPercentBonus(float amount, string name)
    {
        if (amount == 0 || BattleState.IsAgainstPlayers) return;
        CoinPercentBonus += amount;
        Log.Info($"Coin bonus {CoinPercentBonus} after {name}");
    }

    /// <summary>A share that ends in the midst of the fight still counts for the gold that has come by then.</summary>
    public void EndCoinPercentBonus(float share, string name)
    {
        if (share == 0 || BattleState.IsAgainstPlayers) return;
        _keptCoins += share * BattleLoot.Current[ItemTypeEnum.Gold];
        ChangeCoinPercentBonus(-share, name);
    }

    public void StartShoot()
    {
        _isArmed = true;
        RefreshFire();
    }

    /// <summary>What the wing does by itself goes on.</summary>
    public void StopShoot()
    {
        _isArmed = false;
        RefreshFire();
    }

    public void OnBeforeChangeSquad() => playerControllerScript.OnBeforeChangeSquad();

    public void OnAfterChangeSquad(Squad squad, bool byDie) => RestartButtons(squad, delay: 1, byDie);

    public void RevivalSquad()
    {
        Squads.RevivalSquad();
        GoOn();
    }

    public void RevivalSquadEvent()
    {
        Squads.RevivalSquadEvent();
        GoOn();
    }

    GunPower? IShotOwner.PowerOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => (member, gun) switch
    {
        (TypePlaneShot.Aircraft, _) => aircraft?.PowerOf(gun),
        (TypePlaneShot.LeftWingman, TypeGunPlayerShotBulletHell.WingmanMainPower) => leftWingman?.GetPower(nameof(Wingman.mainWeaponPower)),
        (TypePlaneShot.RightWingman, TypeGunPlayerShotBulletHell.WingmanMainPower) => rightWingman?.GetPower(nameof(Wingman.mainWeaponPower)),
        (TypePlaneShot.LeftWingmanExtra, TypeGunPlayerShotBulletHell.WingmanMainPower) => leftWingman?.GetPower(nameof(Wingman.mainWeaponPowerExtra)),
        (TypePlaneShot.RightWingmanExtra, TypeGunPlayerShotBulletHell.WingmanMainPower) => rightWingman?.GetPower(nameof(Wingman.mainWeaponPowerExtra)),
        (TypePlaneShot.Wing, TypeGunPlayerShotBulletHell.WingPower) => wing?.GetPower(nameof(Wing.mainWeaponPower)),
        _ => null,
    };

    string? IShotOwner.BulletSpriteOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => (member, gun) switch
    {
        (TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AircraftMainPower) => aircraft?.GetSpriteMainWeaponUse(),
        (TypePlaneShot.Aircraft, TypeGunPlayerShotBulletHell.AircraftSecondPower) => aircraft?.GetSpriteSecondWeaponUse(),
        (TypePlaneShot.LeftWingman, TypeGunPlayerShotBulletHell.WingmanMainPower) => leftWingman?.mainWeaponSprite,
        (TypePlaneShot.RightWingman, TypeGunPlayerShotBulletHell.WingmanMainPower) => rightWingman?.mainWeaponSprite,
        (TypePlaneShot.LeftWingmanExtra, TypeGunPlayerShotBulletHell.WingmanMainPower) => leftWingman?.mainWeaponSpriteExtra,
        (TypePlaneShot.RightWingmanExtra, TypeGunPlayerShotBulletHell.WingmanMainPower) => rightWingman?.mainWeaponSpriteExtra,
        _ => null,
    };

    void IShotOwner.OnShotFired()
    {
        if (aircraft == null) return;
        aircraft.StartFxShootMainWeapon();
        Sound.Play(aircraft.soundShoot);
    }

    internal void TakeMembers(Squad squad)
    {
        aircraft = squad.AcObject;
        leftWingman = squad.LDroneObject;
        rightWingman = squad.RDroneObject;
        wing = squad.WingObject;
        wingmanMoveScript.WingmanStartMove();
        if (!IsTeammate) BattleTargets.Player = squad.AcObject.Object;
        TellHealth(squad.AcObject);
    }

    internal void TellHealth(Aircraft ship)
    {
        if (ship == aircraft) HealthChanged?.Invoke(ship.CurrentHP, ship.maxHP);
    }

    // A step late, so that all who show the squad are listening by then.
    private IEnumerator _Start()
    {
        if (!IsTeammate && aircraft == null)
        {
            EnemyDropItemBonus.ResetDataInGame();
            EnemyDropItemBonus.ResetDataOutGame();
        }
        yield return null;
        if (aircraft == null) InitPlayer();
    }

    private void RestartButtons(Squad squad, float delay, bool byDie)
    {
        _settling?.Stop();
        _settling = Delay(SecondsToSettle, () =>
        {
            squad.AcObject.ChangeUIHPBar();
            Skills.InitButtonSkill(delay, byDie);
            Skills.InitButtonWingSkill(byDie);
        });
    }

    private void GoOn()
    {
        if (levelManagerNew != null && Squad.current != null) levelManagerNew.State = LevelState.Started;
    }

    private void RefreshFire()
    {
        if (MayFire)
        {
            aircraft?.OpenFire();
            leftWingman?.ShootMainWeapon();
            rightWingman?.ShootMainWeapon();
            wing?.ShootPassive();
            return;
        }
        aircraft?.HoldFire();
        leftWingman?.StopShootMainWeapon();
        rightWingman?.StopShootMainWeapon();
    }

    // Only whole hundreds count.
    private void TakePartnersPowerUp(Message<int> message) => aircraft?.ChangeMainWeaponPowerPercent(message.Data / 100);
}
