namespace Quorvel.Game.Combat;

/// <summary>Every special weapon by its class, at work against a real ship: "gallery ArrowBullet". The stands are in WeaponRange.xml.</summary>
public sealed class WeaponRange : IExhibitFamily
{
    public static IEnumerable<string> Names => Stands.Children.Select(stand => stand.Name);

    private static SceneObject Stands => Templates.Get("WeaponRange");

    public bool Show(string name)
    {
        if (Stands.Child(name) is not { } stand) return false;
        BattleState.Begin();
        _ = new SceneObject("effects").Add<EffectList>();
        _ = Templates.Spawn("Sky");
        _ = Templates.Spawn("DeadZones");
        var side = Templates.Spawn("PlayerSquad").Need<AllPlayerManager>().playerCampaign;
        side.InitPlayer([new SquadData { AircraftType = 1, LeftDroneType = stand.Need<WeaponStand>().Mount == WeaponStand.Place.Drone ? 1 : 0 }], 0);
        _ = side.Delay(WeaponStand.SecondsToEnter, () => stand.Copy(null, stand.LocalPosition, stand.LocalRotation));
        return true;
    }
}

/// <summary>One stand of the range: keeps the ship alive, and pulls the weapon's trigger again and again.</summary>
public sealed class WeaponStand : Behaviour
{
    public const float SecondsToEnter = 2.5f;

    public EventCalls Fire = new();
    public float Every = 5;
    public Place Mount;

    /// <summary>It is meant to hurt the ship.</summary>
    public bool IsHostile = true;

    /// <summary>The ship uses its own guns, for what can be shot down.</summary>
    public bool ShipFires;

    /// <summary>Where the ship waits, and how far it sways to either side.</summary>
    public Vector2 ShipAt = new(0.6f, -4.5f);
    public float Sway;

    /// <summary>Enemies that stand still for the player's weapons.</summary>
    public Vector2[] Targets = [];

    private const int Plenty = 1_000_000;
    private const int DamageOfShots = 250;

    private float _seconds;

    public enum Place { Free, Ship, Drone }

    protected override void OnStart()
    {
        var ship = AllPlayerManager.Ship!;
        ship.ChangeHpMaxBonusValue(Plenty);
        (ship.damageHeatMissile, ship.damageWaveCutter) = (DamageOfShots, DamageOfShots);
        if (Mount != Place.Free) Object.SetParent(Mount == Place.Ship ? ship.Object : ship.playerInitScript.leftWingman!.Object, keepWorldPlace: false);
        foreach (var shot in Object.GetAll<BrxEnemySetData>(alsoInactive: true)) shot.SetDamage(DamageOfShots);
        foreach (var place in Targets)
        {
            var target = BattlePools.EnemyPool.Spawn(Templates.Get("RangeTarget"), place).Need<BaseEnemy>();
            target.Restart();
        }
        OnLateUpdate();
        BrxObjectPool.instance!.ReleaseAllBullet();
        Fire.Invoke();
        _ = Repeat(Every, () => Fire.Invoke());
    }

    protected override void OnLateUpdate()
    {
        if (AllPlayerManager.Ship is not { } ship) return;
        _seconds += Time.Delta;
        ship.Object.Position = ShipAt + new Vector2(MathF.Sin(_seconds * 1.2f) * Sway, 0);
        if (!ShipFires && ship.playerInitScript.MayFire) ship.playerInitScript.StopShoot();
    }

    /// <summary>For weapons that are used up, or that act as they appear.</summary>
    public void Bring(string template, Vector2 place)
    {
        var thing = BattlePools.EnemyPool.Spawn(Templates.Get(template), place);
        thing.Get<BaseEnemy>()?.Restart();
        thing.Get<ShootGunOnFxExplode>()?.Explode();
    }
}
