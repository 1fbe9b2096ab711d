namespace Tarnwell.Demo;

/// <summary>A sample pick-up: thrown up, it falls, turns round at the sides, and flies to the ship once that comes near.</summary>
public sealed class ItemDemo : TwlItem
{
    private const float Gravity = 1, PullGrowth = 50;

    /// <summary>Least and most of its first speed, and of its angle from straight up.</summary>
    public Vector2 force = new(2, 3), angle = new(-20, 20);

    public float timeScale = 2;
    public float goToPlayerSpeed = 10;

    private Life _life;

    public bool goToPlayer => _life.GoesToPlayer;

    protected override void OnEnable() => _life = new Life
    {
        StartVector = Angles.Turn(Vector2.UnitY * Rng.Play.Range(force.X, force.Y), Rng.Play.Range(angle.X, angle.Y)),
        StartHeight = Object.Position.Y,
        StartTime = Time.Now,
        Pull = goToPlayerSpeed,
    };

    protected override void OnUpdate()
    {
        if (goToPlayer && QuickAccess.Player.Object is { } ship) FlyTo(ship.Position);
        else Fall();
        if (Object.Position.Y < -View.Height / 2 - 1) Despawn();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        OnTriggerStay(contact);
        if (contact.Object.Name != "BulletCheck" || !InPlay) return;
        OnItemHitPlayer();
        Despawn();
    }

    protected override void OnTriggerStay(Contact contact) => _life.GoesToPlayer |= contact.Object.Name == "ItemCheck";

    private void Fall()
    {
        var x = Object.Position.X;
        // Inwards, however long it has been outside.
        if (MathF.Abs(x) > View.Width / 2) _life.StartVector.X = -MathF.Sign(x) * MathF.Abs(_life.StartVector.X);
        var t = timeScale * (float)(Time.Now - _life.StartTime);
        Object.Position = new Vector2(x + Time.Delta * timeScale * _life.StartVector.X, _life.StartHeight + _life.StartVector.Y * t - Gravity / 2 * t * t);
    }

    private void FlyTo(Vector2 place)
    {
        _life.Pull += PullGrowth * Time.Delta;
        Object.Position = Fu.MoveTowards(Object.Position, place, _life.Pull * Time.Delta);
    }

    private struct Life
    {
        public Vector2 StartVector;
        public float StartHeight, Pull;
        public double StartTime;
        public bool GoesToPlayer;
    }
}
