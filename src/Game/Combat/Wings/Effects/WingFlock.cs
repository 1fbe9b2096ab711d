namespace Quorvel.Game.Combat;

/// <summary>Birds circle the ship, eat bullets and peck at enemies; they fade as the time runs out.</summary>
public sealed class WingFlock : WingEffect
{
    private const float FadesBeforeEnd = 0.5f, SecondsToFade = 1;

    private List<Wing2SmallBird> _listWing2SmallBird = [];

    protected override float Seconds => base.Seconds - FadesBeforeEnd;

    protected internal override void Join(Wing wing)
    {
        base.Join(wing);
        _listWing2SmallBird = Look!.GetAll<Wing2SmallBird>(alsoInactive: true);
    }

    protected override void Begin() => ActiveListBird();

    protected override void RunOut()
    {
        foreach (var bird in _listWing2SmallBird) bird.ChangeAlphaBird();
        StopIn(SecondsToFade);
    }

    private void ActiveListBird()
    {
        foreach (var bird in _listWing2SmallBird) bird.Owner = IsPartners ? null : Wing;
    }
}

/// <summary>One bird of the flock. Enemies know it by its tag, and take its damage themselves.</summary>
public sealed class Wing2SmallBird : Behaviour, IShotValue
{
    public TweenAlpha tweenAlphaBird = null!;

    private readonly BulletDataBase _record = new();

    /// <summary>None on a partner's side, where it does nothing.</summary>
    public Wing? Owner { get; set; }

    public BulletDataBase bulletDataBase => _record.Fill(Owner?.mainWeaponPower ?? 0, Owner?.mainWeaponPowerBase ?? 0);

    // A partner's was made pale.
    protected override void OnWake() => tweenAlphaBird.From = Object.Need<Sprite>().Tint.A;

    protected override void OnEnable() => tweenAlphaBird.ResetToBeginning();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Owner != null) _ = HelperHits.WipeBullet(contact);
    }

    public void ChangeAlphaBird() => tweenAlphaBird.Restart();

    /// <summary>No hit ends a bird.</summary>
    void IShotValue.Despawn()
    {
    }
}

/// <summary>All birds together peck an enemy only so often.</summary>
public sealed class BirdShots : IShotKinds
{
    private const float SecondsBetweenPecks = 0.3f;

    public IEnumerable<ShotKind> Kinds => [new(nameof(Wing2SmallBird)) { AtEnemy = (enemy, bird) => enemy.MeetOneOfMany(bird, SecondsBetweenPecks) }];
}
