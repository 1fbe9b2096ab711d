namespace Quorvel.Game.Kit;

/// <summary>Something to pick up: coins pop out and bounce between the borders, all else drifts. Near the ship it flies to it.</summary>
public sealed class ItemController : Behaviour
{
    /// <summary>Units a second that it drifts upwards; below 0 down.</summary>
    public float speed = -1.5f;
    public powerupName name;

    /// <summary>Pictures of its frame by the item's level.</summary>
    public string[] listSpriteRendererBG = [];
    public Sprite? spriteRendererBG;

    /// <summary>All coins in play.</summary>
    public static readonly List<ItemController> listCoin = [];

    private const float SecondsToFirstKick = 0.4f;
    private const float SecondsToSecondKick = 0.5f;
    private const float FirstPull = 10;
    private const float PopUp = 118;

    private Body? _body;
    private Life _life;

    /// <summary>The ship draws it in.</summary>
    public bool goToPlayer => _life.Puller != null;

    /// <summary>The level has ended: it flies to the ship from wherever it is.</summary>
    public bool goPlayerEndGame { get; set; }

    private bool IsCoin => name == powerupName.coin;

    protected override void OnWake() => _body = Get<Body>();

    protected override void OnEnable()
    {
        _life = new Life { PullSpeed = FirstPull };
        goPlayerEndGame = false;
        if (!IsCoin) return;
        listCoin.Add(this);
        SetMove();
    }

    protected override void OnDisable() => listCoin.Remove(this);

    protected override void OnUpdate()
    {
        var seconds = MainScene.Instance?.clockPlayer.Delta ?? Time.Delta;
        if (_life.Puller.Alive()) FlyTo(_life.Puller.Position, 25, seconds);
        else if (goPlayerEndGame && Scenes.FindTag(BattleTags.Ship) is { } ship) FlyTo(ship.Position, 18, seconds);
        else if (!IsCoin) Object.Position += new Vector2(0, speed * seconds);
        else if (_body != null) Bounce(_body);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Despawn();
        else if (contact.Tag == BattleTags.PickUpZone) _life.Puller ??= contact.Object.Parent;
    }

    /// <summary>A coin pops out of its enemy, away from the nearer border.</summary>
    public void SetMove()
    {
        if (!IsCoin || _body == null) return;
        var side = Object.Position.X switch
        {
            > 2.7f => Rng.Looks.Range(-9f, -7f),
            < -2.7f => Rng.Looks.Range(7f, 9f),
            _ => Rng.Looks.Range(9f, 13f) * (Rng.Looks.Chance(0.5f) ? 1 : -1),
        };
        _body.AddForce(new Vector2(side, PopUp));
    }

    public void Despawn() => BattlePools.ItemPool.Despawn(Object);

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

    private void FlyTo(Vector2 place, float faster, float seconds)
    {
        // Its own fall must not pull against the flight.
        if (_body != null) _body.Velocity = Vector2.Zero;
        _life.PullSpeed += faster * seconds;
        var way = place - Object.Position;
        var step = _life.PullSpeed * seconds;
        Object.Position = way.Length() <= step ? place : Object.Position + Vector2.Normalize(way) * step;
    }

    private void Bounce(Body body)
    {
        _life.Age += Time.Delta;
        if (_life.Kicks == 0 && _life.Age > SecondsToFirstKick || _life.Kicks == 1 && _life.Age > SecondsToFirstKick + SecondsToSecondKick)
        {
            _life.Kicks++;
            body.AddForce(new Vector2(0, Rng.Looks.Range(-75f, -70f)));
        }
        if (MathF.Abs(Object.Position.X) >= View.Width / 2) body.AddForce(new Vector2(-MathF.Sign(Object.Position.X) * Rng.Looks.Range(8f, 12f), 0));
    }

    private struct Life
    {
        public SceneObject? Puller;
        public float PullSpeed;
        public float Age;
        public int Kicks;
    }
}
