namespace Quorvel.Game.Combat;

/// <summary>A bullet of the player's side.</summary>
public class BrxBulletPlayer : BrxBullet, IPlayerBullet
{
    /// <summary>What it does on a hit; found on the bullet and on its parts.</summary>
    private readonly List<BulletPlayerValue> _values = new(2);

    private (VelkorNWayShotPath Pattern, BulletAim Aim) _ride;

    /// <summary>What carries it along a drawn path before its own flight.</summary>
    public Tween? tweener { get; set; }

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_values, alsoInactive: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        tweener = null;
    }

    /// <summary>It keeps to the squad's own time, which a skill may free from slow motion.</summary>
    public override void UpdateMove(float deltaTime) => base.UpdateMove(deltaTime * BattleClock.Player.Rate);

    /// <summary>Sets out on a path in the way that its pattern gives.</summary>
    public void MoveToPath(Action? action) => action?.Invoke();

    /// <summary>Is carried along a way, and then goes on as its pattern says.</summary>
    internal void Ride(VelkorNWayShotPath pattern, in BulletAim aim, Tween way) => (_ride, tweener) = ((pattern, aim), way.WhenDone(EndRide));

    public void SetPower(string? sprite, BulletDataBase record, IShotOwner? owner, TypeGunPlayerShotBulletHell gun)
    {
        if (owner != null) record.SetStartPosition(owner.ShipPosition);
        foreach (var value in _values)
        {
            value.Object.Active = true;
            value.SetValueStart(sprite, record, owner, gun);
        }
    }

    private void EndRide() => _ride.Pattern.Leave(this, _ride.Aim);
}
