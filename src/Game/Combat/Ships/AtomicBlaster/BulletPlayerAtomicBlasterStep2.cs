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

    public enum TypeBullet { BulletSecondWeapon, BulletActiveSkill }

    protected override Clock AgesOn => BattleClock.Skills;

    private bool IsOfSkill => typeBullet == TypeBullet.BulletActiveSkill;

    protected override void OnEnable()
    {
        base.OnEnable();
        circleCollider.Enabled = false;
    }

    protected override void OnTriggerEnter(Contact contact) => Touch(contact);

    protected override void OnTriggerStay(Contact contact) => Touch(contact);

    protected override void Step()
    {
        if (Reaches(0)) StartExplosive();
        if (Reaches(IsOfSkill ? 0 : timeExist / 2)) circleCollider.Enabled = true;
        if (Age >= timeExist + (IsOfSkill ? Shooter?.BonusSeconds ?? 0 : 0)) DeActivebullet();
    }

    private void StartExplosive()
    {
        brxBulletIns.StopMoving();
        effectIns.Name = (IsOfSkill ? FxBulletActiveSkill : fxBulletSecondWeapon).OfRank(Shooter?.Rank ?? Rank.C);
    }

    private void DeActivebullet() => Despawn();

    private void Touch(Contact contact)
    {
        if (!IsOfSkill) return;

        if (contact.Enemy() is { } enemy) enemy.LaserOnOnLaserHitTriggeredEnemy(bulletPlayerValue.bulletDataBase, contact.Object.Position);
        else contact.WipeShot();
    }
}
