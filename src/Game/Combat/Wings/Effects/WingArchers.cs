namespace Quorvel.Game.Combat;

/// <summary>Calls little archers to the ship's side, one after the other, for as long as the squad fires.</summary>
public sealed partial class WingArchers : WingEffect
{
    public SceneObject wing7ArtemisChildSummonPrefab = null!;
    public int ArchersAhead = 2;

    /// <summary>How far from the ship they stand: at most so far aside, and just so far above or below.</summary>
    public Vector2 offset = new(2.2f, 1.6f);

    /// <summary>The least room between an archer and the one before it.</summary>
    public float Spacing;

    /// <summary>Played where one of them vanishes.</summary>
    public Particles? fx_hide;

    private const float Nearest = 0.2f, Least = 0.1f;

    private readonly List<Wing7ArtemisChild> _listWing7ArtemisChildSummon = [];
    private float _sinceSummon, _lastX, _speedAttackPercent = 1;

    /// <summary>Seconds between an archer's shots.</summary>
    public float speedAttack { get; private set; } = 0.15f;

    public float TIME_INTERVAL_SUMMON { get; private set; } = 3;
    public float timeIntervalSummonPercent { get; private set; } = 1;

    private Vector2 ShipPlace => Wing.Squad.AcObject.Object.Position;

    protected override void OnUpdate() => StartSummonArtemisChild();

    public void SummonArtemis()
    {
        var archer = GetWing7ArtemisChildSummon();
        archer.SetData(Wing.playerInitScript, speedAttack);
        archer.SetOut(ShipPlace, GetPositionSummonArtemis(), fx_hide);
    }

    /// <summary>One that is idle; another is made when all are busy.</summary>
    public Wing7ArtemisChild GetWing7ArtemisChildSummon()
    {
        foreach (var archer in _listWing7ArtemisChildSummon)
            if (!archer.Object.Active) return archer;
        return AddArcher();
    }

    /// <summary>Towards the middle of the screen.</summary>
    public Vector2 GetPositionSummonArtemis()
    {
        var ship = ShipPlace;
        var isAbove = MathF.Abs(ship.Y) > View.Height / 4 ? ship.Y < 0 : Rng.Play.Range(0, 10) % 2 == 1;
        var x = ship.X + (ship.X < 0 ? 1 : -1) * Rng.Play.Range(Nearest, offset.X);
        if (MathF.Abs(x - _lastX) < Spacing) x = _lastX + (x < _lastX ? -Spacing : Spacing);
        return new Vector2(_lastX = x, ship.Y + (isAbove ? offset.Y : -offset.Y));
    }

    public void ReduceIntervalSummonChildPercent(float amount) => timeIntervalSummonPercent = MathF.Max(Least, timeIntervalSummonPercent - amount);

    protected internal override void Join(Wing wing)
    {
        base.Join(wing);
        for (var i = 0; i < ArchersAhead; i++) _ = AddArcher();
    }

    protected internal override bool Take(RankBonus bonus)
    {
        if (bonus.Kind == RankBonusKind.SummonSeconds) TIME_INTERVAL_SUMMON = bonus.Amount;
        else if (bonus.Kind == RankBonusKind.SummonSooner) ReduceIntervalSummonChildPercent(bonus.Amount);
        else return false;
        return true;
    }

    protected internal override void PutAway()
    {
        base.PutAway();
        foreach (var archer in _listWing7ArtemisChildSummon) archer.OrNull()?.StopShoot();
    }

    /// <summary>They come whether the skill is used or not.</summary>
    protected override void Begin()
    {
    }

    private void StartSummonArtemisChild()
    {
        _sinceSummon = IsPassiveOn ? _sinceSummon + Time.Delta : 0;
        if (_sinceSummon < timeIntervalSummonPercent * TIME_INTERVAL_SUMMON) return;
        _sinceSummon = 0;
        SummonArtemis();
    }

    private Wing7ArtemisChild AddArcher()
    {
        var archer = wing7ArtemisChildSummonPrefab.Copy(Wing.LevelHolder).Need<Wing7ArtemisChild>();
        archer.Object.Active = false;
        _listWing7ArtemisChildSummon.Add(archer);
        return archer;
    }
}

/// <summary>A wing's little gunner: it fires at the nearest enemy and turns to face it.</summary>
public abstract class WingGunner : Behaviour
{
    public BrxShotCtrl brxShotCtrl = null!;
    public VelkorLinearLockOnShot velkorLinearLockOn = null!;

    /// <summary>The body that turns.</summary>
    public SceneObject avatar = null!;

    /// <summary>How it stands without a target.</summary>
    public float startAngle;

    internal const float TurnSpeed = 500;

    public SceneObject? enemyTarget => velkorLinearLockOn.m_targetTransform;

    public void SetData(PlayerInit side, float secondsBetweenShots)
    {
        brxShotCtrl.m_shotList[0].m_afterDelay = secondsBetweenShots;
        velkorLinearLockOn.FireFor(side, Wing.TypeShotBulletHell, TypeGunPlayerShotBulletHell.WingPower);
    }

    public void StartShoot()
    {
        if (InPlay) brxShotCtrl.StartIfIdle();
    }

    public virtual void StopShoot()
    {
        brxShotCtrl.StopShotRoutine();
        velkorLinearLockOn.m_targetTransform = null;
    }

    public void LookAtTarget()
    {
        if (enemyTarget is { } target && target.IsInPlay()) HelperWexo.LookAtToDirection(Object.Position - target.Position, avatar, TurnSpeed);
        else avatar.LocalRotation = startAngle;
    }
}

/// <summary>An archer: flies to its place, fires for a while, breaks the bullets that touch it, and vanishes.</summary>
public sealed class Wing7ArtemisChild : WingGunner
{
    /// <summary>Flashes when it breaks a bullet.</summary>
    public SceneObject sheild = null!;

    private const float SecondsToFly = 0.5f, SecondsToStay = 5, SecondsToShrink = 0.2f, SecondsOfFlash = 0.5f;

    private Life _life;

    protected override void OnUpdate()
    {
        _life.Age += Time.Delta;
        Object.Position = Maths.Lerp(_life.From, _life.To, Ease.OutQuad.At(MathF.Min(1, _life.Age / SecondsToFly)));
        sheild.Active = _life.Age < _life.FlashUntil;
        LookAtTarget();
        avatar.LocalScale = new Vector2(Math.Clamp((SecondsToFly + SecondsToStay - _life.Age) / SecondsToShrink, 0, 1));
        if (_life.Age >= SecondsToFly + SecondsToStay) Vanish();
        else if (_life.Age >= SecondsToFly) StartShoot();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (HelperHits.WipeBullet(contact) || HelperHits.WearDown(contact)) ActiveShield();
    }

    public void SetOut(Vector2 from, Vector2 to, Particles? puff) =>
        (_life, Object.Position, Object.Active) = (new Life { From = from, To = to, Puff = puff }, from, true);

    public void ActiveShield() => _life.FlashUntil = _life.Age + SecondsOfFlash;

    public override void StopShoot()
    {
        base.StopShoot();
        (avatar.LocalRotation, sheild.Active, Object.Active) = (startAngle, false, false);
    }

    private void Vanish()
    {
        if (_life.Puff is { } puff)
        {
            puff.Object.Position = Object.Position;
            puff.Play();
        }
        StopShoot();
    }

    private struct Life
    {
        public Vector2 From, To;
        public float Age, FlashUntil;
        public Particles? Puff;
    }
}
