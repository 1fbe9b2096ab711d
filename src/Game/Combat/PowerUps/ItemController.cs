namespace Quorvel.Game.Combat;

/// <summary>A thing to pick up: pops out, sinks, and flies to the ship once that comes near.</summary>
public sealed class ItemController : Behaviour
{
    public powerupName name;

    /// <summary>How high it pops out, units a second.</summary>
    public float Pop = 3;
    public float Gravity = 4;
    public float SinkSpeed = 2.2f;

    private Life _life;

    protected override void OnEnable() => _life = new Life
    {
        Speed = new Vector2(Rng.Play.Range(-1.2f, 1.2f), Rng.Play.Range(Pop * 0.6f, Pop)),
    };

    protected override void OnUpdate()
    {
        if (_life.Caught) FlyHome();
        else Fall();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.PickUpZone) _life.Caught = true;
    }

    private void Fall()
    {
        _life.Speed.Y = MathF.Max(-SinkSpeed, _life.Speed.Y - Gravity * Time.Delta);
        var place = Object.Position + _life.Speed * Time.Delta;
        if (MathF.Abs(place.X) > View.Width / 2 - 0.4f) _life.Speed.X = -MathF.Sign(place.X) * MathF.Abs(_life.Speed.X);
        Object.Position = place;
        if (place.Y < -View.Height / 2 - 1) Pools.Return(Object);
    }

    // Faster and faster, so that it always arrives.
    private void FlyHome()
    {
        if (BattleTargets.Player is not { } ship)
        {
            _life.Caught = false;
            return;
        }
        _life.HomeSpeed += 40 * Time.Delta;
        var way = ship.Position - Object.Position;
        var step = (6 + _life.HomeSpeed) * Time.Delta;
        Object.Position = way.Length() <= step ? ship.Position : Object.Position + Vector2.Normalize(way) * step;
    }

    private struct Life
    {
        public bool Caught;
        public Vector2 Speed;
        public float HomeSpeed;
    }
}
