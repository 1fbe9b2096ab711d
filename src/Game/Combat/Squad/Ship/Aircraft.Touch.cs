namespace Quorvel.Game.Combat;

/// <summary>An enemy's body, as a ship that flies into it sees it.</summary>
public interface ICrashBody
{
    /// <summary>"BothDie", "PlayerDie", "EnemyDie" or empty.</summary>
    string CrashingType { get; }

    long CrashDamage { get; }

    /// <summary>The ship flew into it.</summary>
    void OnCrashed(int shipDamage, bool diesOfIt);

    /// <summary>It lies on a ship that was just hit, and slips off.</summary>
    void LetGo(Vector2 ship);
}

public abstract partial class Aircraft
{
    private const int DamageOfExtraLife = 750;

    private static readonly HashSet<string> HarmfulTags =
    [
        "EnemyBullet", "Enemy", "BulletEnemyDestroyByWing", "EnemyBulletExtraLife", "Hazzard", "BulletEnemyUndestroy", "EnemyBulletBoomerang", "Boss10VeTinh",
        "BossCyperpunkGorillaPunch", "Boss2MissileExplosion", "Boss4SpiderSilk", "FXEnemy305_Bonangluong", "LazeNhen", "BulletBoss7_Stone",
    ];

    private SceneObject? _met;

    /// <summary>The fight is on, and nothing makes the ship untouchable.</summary>
    public bool CanBeHurt => BattleState.HitsCount && InPlay && IsShown && !aircraftIsReloading && !aircraftUsingActiveShield && !playerInitScript.IsTeammate;

    /// <summary>The ship whose hit area this is; none for anything else that a beam or an area finds.</summary>
    public static Aircraft? Of(SceneObject thing) => thing.Tag == BattleTags.Ship ? thing.Get<Aircraft>() : null;

    /// <summary>The one way for bullets, bodies, beams and areas to hurt the ship. May be called in every step. False when nothing came of it.</summary>
    public bool Hurt(float damage, bool isDieImmediately = false)
    {
        if (!CanBeHurt) return false;
        if (!BreakOneHitShield()) TakeDamage(damage, isDieImmediately: isDieImmediately || damage == -1);
        return true;
    }

    public bool Hurt(EnemyDamage carrier) => Hurt(carrier.Damage, carrier.isPlayerDieImmediate);

    internal static bool IsHarmful(Contact contact, bool stays) =>
        contact.Object.Layer == BattleLayers.Enemy || (stays ? contact.Tag == "BulletEnemyUndestroy" : HarmfulTags.Contains(contact.Tag));

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.Item) Collect(contact.Object);
        else if (CanBeHurt && IsHarmful(contact, stays: false)) Meet(contact.Object, stays: false);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (CanBeHurt && IsHarmful(contact, stays: true)) Meet(contact.Object, stays: true);
        else if (aircraftIsReloading && contact.Tag == BattleTags.Enemy) contact.Object.Get<ICrashBody>()?.LetGo(Object.Position);
    }

    private void Collect(SceneObject item)
    {
        PUController.Instance.Execute(item, this);
        Pools.Return(item);
    }

    // Only the body itself crashes; a ring or a blade that hangs under it deals its own damage.
    private void Meet(SceneObject thing, bool stays)
    {
        _met = thing;
        var carrier = thing.Get<EnemyDamage>() ?? thing.Parent?.Get<EnemyDamage>() ?? thing.GetInParent<BrxBulletEnemy>()?.enemyDamage;
        var body = thing.Layer == BattleLayers.Enemy || thing.Tag == BattleTags.Enemy ? thing.Get<ICrashBody>() : null;
        if (body != null && (stays || carrier == null || body.CrashingType.Length > 0)) Crash(body, stays, isHazard: thing.Tag == BattleTags.Hazard);
        else if (thing.Tag == "EnemyBulletExtraLife")
        {
            if (thing.Get<EnemyBulletExtraLife>() is { } hardy)
                Hurt(Math.Max(0, hardy.numberLifeExtra * (carrier?.Damage ?? EnemyDamage.OfThisWorld(DamageOfExtraLife))));
        }
        else if (carrier != null) Hurt(carrier);
        _met = null;
        if (thing.Tag == BattleTags.EnemyBullet) thing.GetInParent<BrxBullet>()?.Release();
    }

    private void Crash(ICrashBody body, bool stays, bool isHazard)
    {
        if (BreakOneHitShield()) return;
        var kind = body.CrashingType;
        TakeDamage(body.CrashDamage, isDieImmediately: kind == "PlayerDie" || (kind == "BothDie" && !stays));
        if (!stays && kind.Length > 0 && !(isHazard && kind == "BothDie")) body.OnCrashed(damageCrash, diesOfIt: kind == "BothDie");
    }
}
