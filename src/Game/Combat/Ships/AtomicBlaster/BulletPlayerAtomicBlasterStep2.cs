namespace Quorvel.Game.Combat;

/// <summary>The second stage. The skill's burns and wipes shots in every step that it stands; the second gun's hits once, half-way.</summary>
public sealed class BulletPlayerAtomicBlasterStep2 : SkillBullet
{
    public TypeBullet typeBullet;

    /// <summary>Its pictures by the ship's rank, from C on.</summary>
    [PictureName] public string[] FxBulletActiveSkill = [];
    [PictureName] public string[] fxBulletSecondWeapon = [];

    public Sprite effectIns = null!;
    public CircleShape circleCollider = null!;
    public float timeExist = 1;

    // A touch sets fire, slows and sparks once, or whoever stands in a burning blast would burn up at once.
    private readonly BulletDataBase _afterTouch = new();
    private TweenScale _growth = null!;

    public enum TypeBullet { BulletSecondWeapon, BulletActiveSkill }

    protected override Clock AgesOn => BattleClock.Skills;

    private float SecondsOfHarm => timeExist + (IsOfSkill ? Shooter?.BonusSeconds ?? 0 : 0);

    private bool IsOfSkill => typeBullet == TypeBullet.BulletActiveSkill;

    protected override void OnWake()
    {
        base.OnWake();
        _growth = effectIns.Object.Need<TweenScale>();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        circleCollider.Enabled = false;
    }

    protected override void OnTriggerEnter(Contact contact) => Touch(contact, bulletPlayerValue.bulletDataBase);

    protected override void OnTriggerStay(Contact contact) => Touch(contact, _afterTouch);

    protected override void Step()
    {
        if (Reaches(0)) StartExplosive();
        if (Reaches(IsOfSkill ? 0 : timeExist / 2)) circleCollider.Enabled = true;
        if (Reaches(SecondsOfHarm)) Collapse();
        if (Age >= SecondsOfHarm + _growth.Duration) DeActivebullet();
    }

    private void StartExplosive()
    {
        brxBulletIns.StopMoving();
        _afterTouch.CopyFrom(bulletPlayerValue.bulletDataBase);
        _afterTouch.isFreezeAmmo = _afterTouch.isFlameAmmo = _afterTouch.isCriticalAmmo = false;
        effectIns.Name = (IsOfSkill ? FxBulletActiveSkill : fxBulletSecondWeapon).OfRank(Shooter?.Rank ?? Rank.C);
    }

    private void Collapse()
    {
        circleCollider.Enabled = false;
        _growth.PlayReverse();
    }

    private void DeActivebullet() => Despawn();

    private void Touch(Contact contact, BulletDataBase record)
    {
        if (!IsOfSkill) return;

        if (contact.Enemy() is { } enemy)
        {
            enemy.TakeDamage(record);
            enemy.Pool_EffectTriggerBullet(contact.Object.Position);
        }
        else contact.WipeShot();
    }
}
