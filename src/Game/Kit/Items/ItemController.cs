namespace Quorvel.Game.Kit;

/// <summary>Something to pick up: it pops out, sinks, bounces off the borders, and flies to the ship once that comes near.</summary>
public sealed class ItemController : Behaviour
{
    public powerupName name;

    /// <summary>How high it pops out, units a second; 0 lets it drift down at once.</summary>
    public float Pop = 3;
    public float Gravity = 4;
    public float SinkSpeed = 2.2f;

    /// <summary>Pictures of its frame by the item's level.</summary>
    public string[] listSpriteRendererBG = [];
    public Sprite? spriteRendererBG;

    private const float Edge = 0.4f;
    private const float FirstPull = 3;
    private const float PullGrowth = 45;
    private const float SecondsInAir = 0.55f;

    /// <summary>How quickly the sideways push of the pop wears off, or things would end up all over the screen.</summary>
    private const float SidewaysDrag = 2.2f;

    private Life _life;

    /// <summary>All coins in play.</summary>
    public static List<ItemController> listCoin { get; } = [];

    /// <summary>The ship draws it in.</summary>
    public bool goToPlayer => _life.Puller != null;

    /// <summary>The level has ended: it flies to the ship from wherever it is.</summary>
    public bool goPlayerEndGame { get; set; }

    protected override void OnEnable()
    {
        var away = Rng.Looks.Range(0.4f, 1.2f) * (MathF.Abs(Object.Position.X) > 2.7f ? -MathF.Sign(Object.Position.X) : Rng.Looks.Chance(0.5f) ? 1 : -1);
        _life = new Life { Speed = Pop > 0 ? new Vector2(away, Rng.Looks.Range(Pop * 0.6f, Pop)) : new Vector2(0, -SinkSpeed), PullSpeed = FirstPull };
        goPlayerEndGame = false;
        if (name == powerupName.coin) listCoin.Add(this);
    }

    protected override void OnDisable() => listCoin.Remove(this);

    protected override void OnUpdate()
    {
        var seconds = MainScene.Instance?.clockPlayer.Delta ?? Time.Delta;
        if (_life.Puller is { ActiveInTree: true } puller) FlyTo(puller.Position, seconds);
        else if ((goPlayerEndGame || FliesHome) && BattleTargets.Player is { } ship) FlyTo(ship.Position, seconds);
        else Fall(seconds);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Despawn();
        else if (contact.Tag == BattleTags.PickUpZone) _life.Puller ??= contact.Object.Parent;
    }

    /// <summary>With the last enemy in view gone, coins need no chase.</summary>
    private bool FliesHome => name == powerupName.coin && _life.Age > SecondsInAir && (_life.IsCalled |= BattleTargets.Enemies.Count == 0);

    public void Despawn() => Pools.Return(Object);

    /// <summary>Shows the frame of an item's level, from 1.</summary>
    public void ShowLevel(int level)
    {
        if (spriteRendererBG != null && listSpriteRendererBG.Length > 0)
            spriteRendererBG.Name = listSpriteRendererBG[Math.Clamp(level - 1, 0, listSpriteRendererBG.Length - 1)];
    }

    /// <summary>At the level's end no coin is left lying about.</summary>
    public static void CallCoinsHome()
    {
        foreach (var coin in listCoin) coin.goPlayerEndGame = true;
    }

    private void Fall(float seconds)
    {
        _life.Age += seconds;
        _life.Speed.X -= _life.Speed.X * MathF.Min(1, SidewaysDrag * seconds);
        _life.Speed.Y = MathF.Max(-SinkSpeed, _life.Speed.Y - Gravity * seconds);
        var place = Object.Position + _life.Speed * seconds;
        if (MathF.Abs(place.X) > View.Width / 2 - Edge) _life.Speed.X = -MathF.Sign(place.X) * MathF.Abs(_life.Speed.X);
        Object.Position = place;
        if (place.Y < -View.Height / 2 - 1) Despawn();
    }

    // A last bit of its own way, then faster and faster, so that it always arrives.
    private void FlyTo(Vector2 place, float seconds)
    {
        _life.Speed -= _life.Speed * MathF.Min(1, 6 * seconds);
        Object.Position += _life.Speed * seconds;
        _life.PullSpeed += PullGrowth * seconds;
        var way = place - Object.Position;
        var step = _life.PullSpeed * seconds;
        Object.Position = way.Length() <= step ? place : Object.Position + Vector2.Normalize(way) * step;
    }

    private struct Life
    {
        public SceneObject? Puller;
        public Vector2 Speed;
        public float PullSpeed;
        public float Age;
        public bool IsCalled;
    }
}
