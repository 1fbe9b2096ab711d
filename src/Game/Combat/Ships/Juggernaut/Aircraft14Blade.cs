namespace Quorvel.Game.Combat;

/// <summary>Where a blade cuts. The second weapon's hits once a swing; the skills' go on hitting what they touch.</summary>
public sealed class Aircraft14Blade : Behaviour
{
    public TypeBlade typeBlade;
    public float timeIntervalDamage = 0.2f;
    public SceneObject? fx_SlashHitPrefab;

    public enum TypeBlade { SecondBlade, ActiveSkillBlade, AutoSkillBlade }

    public BulletDataBase power { get; } = new();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Enemy() is { } enemy) DamageEnemyOutSide(enemy);
        else _ = HelperHits.WearDown(contact);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (typeBlade == TypeBlade.SecondBlade) return;

        if (contact.Enemy() is { } enemy) _ = HelperHits.HitIfDue(enemy, power, timeIntervalDamage);
        else _ = HelperHits.WearDown(contact);
    }

    public void SetData(Aircraft ship, GunPower strength) => ship.MakeRecord(power, strength);

    /// <summary>Cuts an enemy, whether the blade touches it or not.</summary>
    public void DamageEnemyOutSide(EnemyCollisionBase enemy)
    {
        enemy.TakeDamage(power);
        if (enemy.Object.ActiveInTree) _ = Fu.SpawnExplosion(fx_SlashHitPrefab, enemy.Object.Position);
    }
}
