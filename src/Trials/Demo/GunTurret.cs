/*
 * Gives a battleship its guns: each is an enemy of its own that keeps its place on the hull and
 * can turn towards the player. Restart enters the gun in the ship's allGun, and Die takes it out
 * and tells the ship, so battleshipBody has to be set before either runs. GunDemo1 stays hidden
 * and silent until the ship has counted its CountToShow down to 0. BattleshipSpawnPoint uses the
 * same life cycle but starts free turns instead of shooting.
 */
namespace Tarnwell.Demo;

/// <summary>A gun that rides on a battleship and looks at the player.</summary>
public class GunTurret : DemoEnemy
{
    public bool startShotOnRestart = true;
    public bool LookAtPlayer = true;
    public BrxShotCtrl? ShotCtrl;

    /// <summary>Set by its turn before it restarts.</summary>
    public Battleship battleshipBody { get; set; } = null!;

    public Vector2 offsetToBody { get; set; }

    /// <summary>
    /// True from Restart until ForceRemove; Die alone does not clear it. It keeps CountToShow from
    /// uncovering a gun that is not in use.
    /// </summary>
    public bool IsRunning { get; private set; }

    public override void Restart()
    {
        base.Restart();
        IsRunning = true;
        if (startShotOnRestart) ShotCtrl?.StartShotRoutine();
        battleshipBody.allGun.Add(this);
        Ride();
    }

    /// <summary>
    /// The base class shows the blast for the player's kills, so this adds it for the other causes
    /// without doubling it. Remove is true only while the gun is still listed, so a second Die does
    /// not tell the ship again, and the ship sees its list already shortened.
    /// </summary>
    public override void Die(EnemyKilledBy killedBy)
    {
        if (State != EnemyState.InPool && killedBy != EnemyKilledBy.Player) Pool_EffectDie();
        base.Die(killedBy);
        if (battleshipBody.allGun.Remove(this)) battleshipBody.OnGunDie();
    }

    /// <summary>
    /// Goes through Die first, so a gun that is merely removed also counts as lost and may start
    /// the ship's end.
    /// </summary>
    public override void ForceRemove()
    {
        Die(EnemyKilledBy.TimeOut);
        IsRunning = false;
        base.ForceRemove();
    }

    /// <summary>The blast stays on the hull as that flies on.</summary>
    public override void Pool_EffectDie()
    {
        var blast = Fu.SpawnExplosion(dieExplosion.OrNull() ?? EffectList.Instance?.EnemyDie, Object.Position);
        if (battleshipBody.InPlay) blast?.SetParent(battleshipBody.Object);
    }

    protected override void OnLateUpdate() => Ride();

    /// <summary>
    /// The offset is in the hull's own space and is converted anew on each call. Once the hull is
    /// out of play the gun keeps its last position, but can still turn.
    /// </summary>
    private void Ride()
    {
        if (battleshipBody is { InPlay: true }) Object.Position = battleshipBody.Object.ToWorld(offsetToBody);
        if (LookAtPlayer && BattleTargets.Player.OrNull() is { } player) Object.Rotation = HelperWexopp.RotateLookAt(player.Position - Object.Position);
    }
}

/// <summary>A gun that stays hidden until as many others have died as its first number says.</summary>
public class GunDemo1 : GunTurret
{
    private Sprite _myRenderer = null!;
    private Shape _myCollider = null!;

    /// <summary>
    /// Only exactly 0 uncovers the gun, so further losses, which take it below 0, do not start its
    /// shots again. The initial 1 goes straight to the field without running the setter.
    /// </summary>
    public int CountToShow
    {
        get;
        set
        {
            field = value;
            if (value == 0 && IsRunning) ShowUp();
        }
    } = 1;

    public override void Restart()
    {
        // Has to come before base.Restart, which would otherwise start the shots of a gun that is
        // about to be hidden.
        startShotOnRestart = false;
        base.Restart();
        // With first number 2 the gun hides until two others are lost. With 0 or no numbers the
        // setter shows it at once, which needs the IsRunning that base.Restart has just set.
        CountToShow = (int)properties.FirstOrDefault();
        if (CountToShow > 0) Hide();
    }

    public virtual void ShowUp()
    {
        _myRenderer.Enabled = _myCollider.Enabled = true;
        ShotCtrl?.StartShotRoutine();
    }

    /// <summary>
    /// Sprite and shape go together, so a hidden gun can be neither seen nor hit, yet it stays in
    /// allGun and keeps the ship from losing its last gun.
    /// </summary>
    public virtual void Hide()
    {
        _myRenderer.Enabled = _myCollider.Enabled = false;
        ShotCtrl?.StopShotRoutine();
    }

    protected override void OnWake()
    {
        base.OnWake();
        (_myRenderer, _myCollider) = (Object.Need<Sprite>(), Object.Need<Shape>());
    }
}

/// <summary>A hatch on a battleship: it never shoots, but lets enemies out.</summary>
public sealed class BattleshipSpawnPoint : GunTurret
{
    private const float SecondsBetween = 10;

    /// <summary>
    /// Being a GunTurret, the hatch enters allGun too, so it has to fall before the ship counts as
    /// without guns.
    /// </summary>
    public override void Restart()
    {
        startShotOnRestart = false;
        base.Restart();
    }

    /// <summary>
    /// Lets the first turn out at once, then leaves the rest to Repeat at 10 second intervals.
    /// </summary>
    [EnemyAction] public void StartSpawnEnemy()
    {
        LetOut();
        Repeat(SecondsBetween, LetOut);
    }

    private void LetOut() => StartFreeTurnHere("FreeTurn1");
}
