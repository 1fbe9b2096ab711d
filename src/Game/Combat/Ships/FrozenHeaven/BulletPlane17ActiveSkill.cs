namespace Quorvel.Game.Combat;

/// <summary>Stops at its first enemy and fires a volley from there.</summary>
public sealed class BulletPlane17ActiveSkill : CarrierBullet
{
    /// <summary>Its own hit, as a share of the skill's power.</summary>
    public float percentPowerStep1 = 1;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.Layer == BattleLayers.Enemy) StartShoot();
    }

    public void StartShoot()
    {
        brxBulletIns.StopMoving();
        FireGuns();
    }

    protected override void Step()
    {
        if (Reaches(0)) bulletPlayerValue.bulletDataBase.powerTotal = (long)(percentPowerStep1 * bulletPlayerValue.powerEffectExplore);
    }
}

/// <summary>A bullet of that volley; harmless until it has left the enemy that it came from.</summary>
public sealed class BulletPlane17ActiveSkill_Step2 : SkillBullet
{
    public float percentPowerStep2 = 0.3f;
    public Shape col = null!;

    private const float SecondsHarmless = 0.1f;

    protected override void OnEnable()
    {
        base.OnEnable();
        col.Enabled = false;
    }

    protected override void Step()
    {
        if (!Reaches(SecondsHarmless)) return;

        var record = bulletPlayerValue.bulletDataBase;
        _ = record.Fill((long)(percentPowerStep2 * bulletPlayerValue.powerEffectExplore), record.powerBase);
        col.Enabled = true;
    }
}
