namespace Quorvel.Game.Kit;

/// <summary>Something to pick up: a coin pops out, falls and is pushed off the borders, all else drifts. It flies to the ship once that comes near.</summary>
public sealed class ItemController : Behaviour
{
    public powerupName name;

    /// <summary>Units a second that all but coins drift; upwards when above 0.</summary>
    public float speed = -2;

    /// <summary>A coin's weight against the pushes it gets, what pulls it down, and its fastest fall.</summary>
    public float Mass = 0.6f, Gravity = 3, SinkSpeed = 2.2f;

    /// <summary>Pictures of its frame by the item's level.</summary>
    public string[] listSpriteRendererBG = [];
    public Sprite? spriteRendererBG;

    private const float FirstPull = 10, PullGrowth = 25, PullGrowthAtEnd = 18;
    private const float SecondsInAir = 0.55f;
    private const float NearSide = 2.7f, Edge = 0.4f, PushUp = 118;
    private const float SecondsAPush = 0.02f, SecondsToFirstKick = 0.4f, SecondsBetweenKicks = 0.5f;
    private const int Kicks = 2;
    private const float Room = 0.85f, MostOverlap = 0.25f;

    /// <summary>Loot shines from here on, and is small and quiet beyond the second distance: what can hurt is brighter than what can wait.</summary>
    private const float Bright = 1.8f, Quiet = 3.6f;

    /// <summary>How large a coin is from afar. It stays gold: merely darkened it would be brown.</summary>
    private const float FarCoin = 0.66f;

    /// <summary>It pops up, and then rocks and breathes, or it would lie about like a stone.</summary>
    private const float SecondsToPop = 0.24f, RocksPerSecond = 0.55f, Rock = 9, Breath = 0.06f;

    /// <summary>So near the ship it shrinks: it is drawn in, not put away.</summary>
    private const float Mouth = 0.6f, LeastInMouth = 0.45f;

    private static readonly Colour QuietTint = new(0.56f, 0.56f, 0.64f, 0.85f), QuietGold = new(0.86f, 0.84f, 0.8f, 0.9f);

    private (Sprite Sprite, Colour Own, Vector2 Size)[] _pictures = [];
    private Life _life;

    private static readonly List<ItemController> OtherFinds = [];

    /// <summary>All but coins: of different things that fall together, one would hide the other.</summary>
    private static readonly List<ItemController> Drifting = [];

    /// <summary>All coins in play.</summary>
    public static List<ItemController> listCoin { get; } = [];

    /// <summary>A ship draws it in. One that leaves the field lets go, and the next may take over.</summary>
    public bool goToPlayer => _life.Puller is { ActiveInTree: true };

    /// <summary>The level has ended: it flies to the ship from wherever it is.</summary>
    public bool goPlayerEndGame { get; set; }

    private List<ItemController> Finds => name == powerupName.coin ? listCoin : OtherFinds;

    /// <summary>The player keeps it after the level; all else only helps in the fight.</summary>
    private bool IsFind => name is powerupName.gem or powerupName.coin or (>= powerupName.cardAircraft and <= powerupName.itemEvents)
        or powerupName.engineItem or powerupName.itemGiftSock or powerupName.itemEventWeekly or >= powerupName.zeziRuvuzedCard;

    protected override void MakeRoom() =>
        _pictures = [.. Object.GetAll<Sprite>(alsoInactive: true).Select(sprite => (sprite, sprite.Tint, sprite.Size))];

    protected override void OnWake()
    {
        if (_pictures.Length == 0) MakeRoom();
    }

    protected override void OnEnable()
    {
        _life = new Life { PullSpeed = FirstPull, Shine = -1 };
        Shine();
        SetMove();
        goPlayerEndGame = false;
        ShowLevel(1);
        if (IsFind) Finds.Add(this);
        if (name == powerupName.coin) return;
        ComeInside();
        StandApart();
        Drifting.Add(this);
    }

    protected override void OnDisable()
    {
        Finds.Remove(this);
        Drifting.Remove(this);
    }

    protected override void OnUpdate()
    {
        var seconds = MainScene.Instance?.clockPlayer.Delta ?? Time.Delta;
        if (goToPlayer) FlyTo(_life.Puller!.Position, PullGrowth, seconds);
        else if ((goPlayerEndGame || FliesHome) && BattleTargets.Player is { } ship) FlyTo(ship.Position, PullGrowthAtEnd, seconds);
        else Fall(seconds);
        _life.Seconds += seconds;
        Shine();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) Despawn();
        else if (contact.Tag == BattleTags.PickUpZone && !goToPlayer) _life.Puller = contact.Object.Parent;
    }

    /// <summary>With the last enemy in view gone, coins need no chase.</summary>
    private bool FliesHome => name == powerupName.coin && _life.Age > SecondsInAir && (_life.IsCalled |= BattleTargets.Enemies.Count == 0);

    /// <summary>A coin's pop: up, and away from a side that is near.</summary>
    public void SetMove()
    {
        if (name != powerupName.coin) return;
        var x = Object.Position.X;
        var aside = MathF.Abs(x) > NearSide ? -MathF.Sign(x) * Rng.Play.Range(7f, 9f) : Rng.Play.Range(9f, 13f) * (Rng.Play.Chance(0.5f) ? 1 : -1);
        (_life.Speed, _life.Age, _life.Kicks) = (Vector2.Zero, 0, 0);
        Push(aside, PushUp);
    }

    public void Despawn() => Pools.Return(Object);

    /// <summary>Shows the frame of an item's level, from 1.</summary>
    public void ShowLevel(int level)
    {
        if (spriteRendererBG != null && listSpriteRendererBG.Length > 0)
            spriteRendererBG.Name = listSpriteRendererBG[Math.Clamp(level - 1, 0, listSpriteRendererBG.Length - 1)];
    }

    /// <summary>At the level's end nothing is left lying about that the player may keep.</summary>
    public static void CallFindsHome()
    {
        foreach (var find in listCoin.Concat(OtherFinds)) find.goPlayerEndGame = true;
    }

    private void Fall(float seconds)
    {
        _life.Age += seconds;
        if (name != powerupName.coin) _life.Speed = new Vector2(0, speed);
        else if (seconds > 0) PushCoin(seconds);
        Object.Position += _life.Speed * seconds;
        if (Object.Position.Y < -View.Height / 2 - 1) Despawn();
    }

    private void PushCoin(float seconds)
    {
        if (_life.Kicks < Kicks && _life.Age > SecondsToFirstKick + _life.Kicks * SecondsBetweenKicks)
        {
            _life.Kicks++;
            Push(0, Rng.Play.Range(-75f, -70f));
        }

        // Only until it has turned round, or it would shoot across the field.
        var x = Object.Position.X;
        if (MathF.Abs(x) >= View.Width / 2 - Edge && _life.Speed.X * MathF.Sign(x) > -1) Push(-MathF.Sign(x) * Rng.Play.Range(8f, 12f), 0);
        _life.Speed.Y = MathF.Max(-SinkSpeed, _life.Speed.Y - Gravity * seconds);
    }

    private void Push(float x, float y) => _life.Speed += new Vector2(x, y) * (SecondsAPush / Mass);

    /// <summary>What dies half outside would leave it there, where nobody sees it.</summary>
    private void ComeInside()
    {
        const float Side = View.Width / 2 - Edge;
        Object.Position = Object.Position with { X = Math.Clamp(Object.Position.X, -Side, Side) };
    }

    private void Shine()
    {
        var (shine, size) = (IsFind ? Nearness() : 1, Live());
        if (shine == _life.Shine && size == _life.Size) return;
        (_life.Shine, _life.Size) = (shine, size);
        var isCoin = name == powerupName.coin;
        var tint = Colour.Between(isCoin ? QuietGold : QuietTint, Colour.White, shine);
        if (isCoin) size *= Maths.Lerp(FarCoin, 1, shine);
        foreach (var (sprite, own, full) in _pictures) (sprite.Tint, sprite.Size) = (own * tint, full * size);
    }

    private float Nearness()
    {
        var away = BattleTargets.Player is { } ship ? Vector2.Distance(ship.Position, Object.Position) : Quiet;
        return Math.Clamp((Quiet - away) / (Quiet - Bright), 0, 1);
    }

    /// <summary>How large it looks in this moment. Only its pictures change: where it can be taken stays.</summary>
    private float Live()
    {
        var size = goToPlayer ? Math.Clamp(Vector2.Distance(_life.Puller!.Position, Object.Position) / Mouth, LeastInMouth, 1) : 1;
        if (name == powerupName.coin) return size;
        var turn = _life.Seconds * RocksPerSecond * MathF.Tau;
        Object.LocalRotation = Rock * MathF.Sin(turn);
        size *= 1 + Breath * MathF.Sin(2 * turn);
        return _life.Seconds is > 0 and < SecondsToPop ? size * Maths.Lerp(0.3f, 1, Ease.OutBack.At(_life.Seconds / SecondsToPop)) : size;
    }

    /// <summary>Moves inwards until nothing of another kind lies where it does.</summary>
    private void StandApart()
    {
        var step = new Vector2(Object.Position.X > 0 ? -Room : Room, 0);
        while (HidesAnother() && MathF.Abs(Object.Position.X + step.X) < View.Width / 2 - Edge) Object.Position += step;
    }

    private bool HidesAnother()
    {
        foreach (var other in Drifting)
            if (other.name != name && Vector2.Distance(Object.Position, other.Object.Position) < Room - MostOverlap) return true;
        return false;
    }

    // Faster and faster, so that it always arrives.
    private void FlyTo(Vector2 place, float growth, float seconds)
    {
        _life.PullSpeed += growth * seconds;
        Object.Position = Fu.MoveTowards(Object.Position, place, _life.PullSpeed * seconds);
    }

    private struct Life
    {
        public SceneObject? Puller;
        public Vector2 Speed;
        public float PullSpeed, Shine, Size, Seconds;
        public float Age;
        public int Kicks;
        public bool IsCalled;
    }
}
