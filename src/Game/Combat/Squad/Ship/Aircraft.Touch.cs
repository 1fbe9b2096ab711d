namespace Quorvel.Game.Combat;

/// <summary>An enemy's body, as a ship that flies into it sees it.</summary>
public interface ICrashBody
{
    /// <summary>"BothDie", "PlayerDie", "EnemyDie" or empty.</summary>
    string CrashingType { get; }

    long CrashDamage { get; }

    /// <summary>The ship flew into it.</summary>
    void OnCrashed(int shipDamage, bool diesOfIt);
}

public abstract partial class Aircraft
{
    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == "Item") Collect(contact.Object);
        else if (CanBeHurt) Meet(contact, stays: false);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (CanBeHurt && (contact.Tag is "Enemy" or "BulletEnemyUndestroy" || contact.Tag.StartsWith("Boss", StringComparison.Ordinal))) Meet(contact, stays: true);
    }

    private bool CanBeHurt =>
        !BattleState.GameFinished && !BattleState.GameStopping && !BattleState.BossDead && !aircraftIsReloading && !aircraftUsingActiveShield;

    private void Collect(SceneObject item)
    {
        PUController.Instance.Execute(item, this);
        Pools.Return(item);
    }

    private void Meet(Contact contact, bool stays)
    {
        if (PowerUpShield is { Active: true })
        {
            DeactivePowerupShield();
            aircraftIsReloading = true;
            _ = Delay(0.4f, DeactiveShieldReload);
        }
        else if (contact.Object.GetInParent<ICrashBody>() is { } body) Crash(body, stays);
        else if (DamageOf(contact.Object) is { } carrier)
        {
            TakeDamage(carrier.Damage, carrier.isPlayerDieImmediate || carrier.Damage == -1);
        }
        if (contact.Tag == "EnemyBullet") contact.Object.GetInParent<BrxBullet>()?.Release();
    }

    private void Crash(ICrashBody body, bool stays)
    {
        var kind = body.CrashingType;
        TakeDamage(body.CrashDamage, kind == "PlayerDie" || (kind == "BothDie" && !stays));
        if (!stays && kind.Length > 0) body.OnCrashed(damageCrash, diesOfIt: kind == "BothDie");
    }

    private static EnemyDamage? DamageOf(SceneObject thing) => thing.Get<EnemyDamage>() ?? thing.Parent?.Get<EnemyDamage>();
}
