/*
 * Sends a ghost copy of the ship, and of each drone it has, to the mirrored side of the screen to
 * fire at the wing's share of power. Begin spawns or reuses the ghosts, resets _life and arms
 * them; OnUpdate then moves them each frame. When the skill is over, End stops the guns and the
 * ghosts shrink for half a second until Show hides them, still loaded for the next use. Haunt
 * makes this effect the owner of the ghosts' shots, so their power and sprites are asked for here
 * through IShotOwner.
 */
namespace Quorvel.Game.Combat;

public interface IHologramWing
{
    /// <summary>The hologram's share of the squad's plain power.</summary>
    float ratioPower { get; }
}

/// <summary>A ghost of the ship and its drones fights on the other side of the screen, then flies back into the ship.</summary>
public sealed class WingHologram : WingEffect<IHologramWing>, IShotOwner
{
    /// <summary>Carries the drones' ghosts.</summary>
    public SceneObject wingmanMove = null!;
    public Colour material = new(0.45f, 0.95f, 1);

    private const float DroneDistance = 1.0625f, DronesBelow = 0.5f;
    private const int BehindTheSquad = 20;
    private const float TopSpeed = 100, SecondsToTopSpeed = 2, SpeedOfDrones = 18, SpeedOfReturn = 10, SecondsToVanish = 0.5f;

    /// <summary>
    /// Age counts seconds since the start and drives the ghost's speed, Left is what remains of the
    /// shrinking, and Returns says whether the ghost flies home meanwhile. StartClone resets all
    /// three.
    /// </summary>
    private (float Age, float Left, bool Returns) _life;

    public Aircraft? aircraftClone { get; private set; }
    public Wingman? leftWingmanClone { get; private set; }
    public Wingman? rightWingmanClone { get; private set; }

    Vector2 IShotOwner.ShipPosition => aircraftClone!.Object.Position;

    bool IShotOwner.HurtsNobody => IsPartners;

    /// <summary>
    /// Speeds up over the first two seconds and then holds: at Age 1 the ease gives 0.75, so 75
    /// units a second, and from Age 2 on it is 100.
    /// </summary>
    private float speedClone => TopSpeed * Ease.OutQuad.At(MathF.Min(1, _life.Age / SecondsToTopSpeed));

    protected override void OnUpdate()
    {
        // Before the first use there is no ghost, and after Show(false) it is inactive; both cases
        // end here, so the methods below may rely on aircraftClone.
        if (aircraftClone is not { Object.Active: true }) return;
        _life.Age += Time.Delta;
        if (IsOn) UpdateAircraft();
        else if (_life.Returns) ReturnAircraft();
        // Runs after the ghost ship has moved, so the drones chase its place in this frame and not
        // the last one.
        UpdateWingman();
        if (!IsOn) Shrink();
    }

    protected internal override void PutAway() => Show(false);

    /// <summary>
    /// Drones have one weapon here, so the gun matters only for the ship. Members not named fall to
    /// the right drone, and a missing ghost gives null.
    /// </summary>
    GunPower? IShotOwner.PowerOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) => member switch
    {
        TypePlaneShot.Aircraft => aircraftClone?.PowerOf(gun),
        TypePlaneShot.LeftWingman or TypePlaneShot.LeftWingmanExtra => leftWingmanClone?.GetPower(nameof(Wingman.mainWeaponPower)),
        _ => rightWingmanClone?.GetPower(nameof(Wingman.mainWeaponPower)),
    };

    string? IShotOwner.BulletSpriteOf(TypePlaneShot member, TypeGunPlayerShotBulletHell gun) =>
        member == TypePlaneShot.Aircraft && gun == TypeGunPlayerShotBulletHell.AircraftMainPower
            ? aircraftClone?.GetSpriteMainWeaponUse()
            : ((IShotOwner)Wing.playerInitScript).BulletSpriteOf(member, gun);

    /// <summary>A ghost fires without flash or sound.</summary>
    void IShotOwner.OnShotFired()
    {
    }

    protected override void Begin() => StartClone();

    protected override void RunOut()
    {
        // Must be set before Stop, so that the shrinking ghost is already flying home. An end that
        // doesn't pass through here leaves Returns false, and the ghost shrinks where it is.
        _life.Returns = true;
        Stop();
    }

    protected override void End()
    {
        _life.Left = SecondsToVanish;
        aircraftClone.OrNull()?.StopShootMainWeapon();
        aircraftClone.OrNull()?.StopShootSecondWeapon();
        leftWingmanClone.OrNull()?.StopShootMainWeapon();
        rightWingmanClone.OrNull()?.StopShootMainWeapon();
    }

    private void StartClone()
    {
        var squad = Wing.Squad;
        // True on the first use too, since a null clone has no type to match. A ghost of the same
        // type is kept and only armed again.
        if (aircraftClone?.AircraftType != Ship.AircraftType) CloneShip();
        // A drone that the squad lacks leaves null here, so the next use tries again.
        leftWingmanClone ??= CloneDrone(squad.LDroneObject, -DroneDistance);
        rightWingmanClone ??= CloneDrone(squad.RDroneObject, DroneDistance);
        _life = default;
        // Reused ghosts were left somewhere else and at scale 0 by Shrink, so place and scale are
        // both set anew.
        aircraftClone!.Object.Position = wingmanMove.Position = Ship.Object.Position;
        aircraftClone.Object.LocalScale = wingmanMove.LocalScale = Vector2.One;
        Show(true);
        Arm(aircraftClone);
        Arm(leftWingmanClone, squad.LDroneObject);
        Arm(rightWingmanClone, squad.RDroneObject);
    }

    private void CloneShip()
    {
        aircraftClone?.Object.Destroy();
        var ghost = aircraftClone = Templates.Spawn(Ship.AircraftType.ToString(), Wing.LevelHolder).Need<Aircraft>();
        ghost.Squad = Wing.Squad;
        ghost.InitData(Ship.AircraftType, Ship.Rank, TypePlaneShot.Aircraft, IsPartners, Wing.playerInitScript);
        ghost.SetTier(Ship.tier);
        ghost.SetHpStart();
        ghost.Object.Tag = "";
        // The ghost's circle shape and its pickup range are switched off, leaving it a thing that
        // is seen and shoots.
        ghost.Object.Need<CircleShape>().Enabled = false;
        if (ghost.rangeColletItem != null) ghost.rangeColletItem.Enabled = false;
        Haunt(ghost.Object);
    }

    /// <summary>
    /// Hangs the ghost under wingmanMove at a fixed offset to one side, so moving or scaling that
    /// one object carries both drones. Returns null for an empty slot.
    /// </summary>
    private Wingman? CloneDrone(Wingman? real, float x)
    {
        if (real == null) return null;
        var ghost = Templates.Spawn(real.wingmanType.ToString(), wingmanMove).Need<Wingman>();
        (ghost.Squad, ghost.Object.LocalPosition) = (Wing.Squad, new Vector2(x, 0));
        ghost.InitData(real.wingmanType, real.Rank, real.TypeWingmanShotBulletHell, Wing.playerInitScript);
        ghost.InitOwnDataByRank();
        Haunt(ghost.Object);
        return ghost;
    }

    // Bonuses and stars don't count for a ghost: its percent is set so that just the wing's share of the table is left.
    private void Arm(Aircraft ghost)
    {
        // Divides the star bonus out beforehand: with a ratio of 0.5 and a star bonus of 0.25 the
        // share is 0.4, and 0.4 * 1.25 gives 0.5 again.
        var share = Numbers.ratioPower / (1 + ghost.percentBonusDamageByStar);
        ghost.TakeWeaponLevelsOf(Ship);
        // The argument is the difference from the present percent, so a reused ghost lands on the
        // share instead of adding it up with each use.
        ghost.ChangeMainWeaponPowerPercent(share - ghost.MainWeaponPowerPercent);
        ghost.ChangeSecondWeaponPowerPercent(share - ghost.SecondWeaponPowerPercent);
        (ghost.Special, ghost.mainWeaponBrxShotCtrl.FireRate) = (Ship.Special, Ship.mainWeaponBrxShotCtrl.FireRate);
        ghost.ShootMainWeapon(isForce: true);
        if (Ship.HasSkillRank(Rank.S)) ghost.ShootSecondWeapon(isForce: true);
    }

    private void Arm(Wingman? ghost, Wingman? real)
    {
        if (ghost == null || real == null) return;
        ghost.AddPowerLevel(real.mainWeaponPowerLevel - ghost.mainWeaponPowerLevel);
        ghost.ChangeMainWeaponPowerPercent(Numbers.ratioPower / (1 + ghost.percentBonusDamageByStar) - ghost.mainWeaponPowerPercent);
        ghost.ShootMainWeapon();
    }

    private void Haunt(SceneObject ghost)
    {
        foreach (var shot in ghost.GetAll<VelkorShootSetData>(alsoInactive: true)) shot.playerInitScript = this;
        SetMaterial(ghost);
    }

    private void SetMaterial(SceneObject ghost)
    {
        // Multiplies the tint and lowers the order relative to what is there, so it may run only
        // once for each spawned ghost. A second run would turn a red of 0.45 into about 0.2 and
        // push the pictures back another 20.
        foreach (var part in ghost.GetAll<ITinted>(alsoInactive: true)) part.Tint *= material.WithAlpha(Ship.Alpha);
        foreach (var picture in ghost.GetAll<Sprite>(alsoInactive: true)) (picture.Blend, picture.Order) = (Blend.Add, picture.Order - BehindTheSquad);
    }

    /// <summary>
    /// Mirrors the ship's place across the middle: a ship at (1.5, -3) draws the ghost to (-1.5,
    /// -3).
    /// </summary>
    private void UpdateAircraft() => WingmanMove.Chase(aircraftClone!.Object, Ship.Object.Position * new Vector2(-1, 1), speedClone * Time.Delta);

    private void ReturnAircraft() => WingmanMove.Chase(aircraftClone!.Object, Ship.Object.Position, SpeedOfReturn * Time.Delta);

    private void UpdateWingman() => WingmanMove.Chase(wingmanMove, aircraftClone!.Object.Position - new Vector2(0, DronesBelow), SpeedOfDrones * Time.Delta);

    private void Shrink()
    {
        _life.Left -= Time.Delta;
        // With 0.25 seconds left the scale is 0.5. Max keeps the last frame from turning the scale
        // negative.
        aircraftClone!.Object.LocalScale = wingmanMove.LocalScale = new Vector2(MathF.Max(0, _life.Left / SecondsToVanish));
        if (_life.Left <= 0) Show(false);
    }

    private void Show(bool shown)
    {
        // PutAway can come before any ghost was made, hence the test. The drones' carrier is
        // switched together with the ship.
        if (aircraftClone.Alive()) aircraftClone.Object.Active = wingmanMove.Active = shown;
    }
}
