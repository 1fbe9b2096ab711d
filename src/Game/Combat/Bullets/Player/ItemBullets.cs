namespace Quorvel.Game.Combat;

/// <summary>What a shot of the player's side carries, as the enemy that it hits sees it.</summary>
public interface IShotValue
{
    BulletDataBase bulletDataBase { get; }

    void Despawn();
}

/// <summary>The damage of a bullet from a weapon that was picked up, and how it leaves play.</summary>
public sealed class BulletItemValue : Behaviour, IShotValue
{
    public bool isExplore;
    public SceneObject? fx_Explore;

    public BulletDataBase bulletDataBase { get; } = new();

    /// <summary>In a co-op fight items hurt nobody.</summary>
    public void SetValueStart(BulletDataBase record)
    {
        if (CoopRelay.IsOn) _ = bulletDataBase.SetPowerBase(0).SetPowerTotal(0);
        else bulletDataBase.CopyFrom(record);
    }

    public void Despawn()
    {
        if (isExplore && Object.ActiveInTree) _ = Fu.SpawnExplosion(fx_Explore, Object.Position);
        this.ReleaseOwnBullet();
    }

    /// <summary>False when the bullet is no item's.</summary>
    internal static bool Load(BrxBullet bullet, BulletDataBase record, long power)
    {
        var value = bullet.Get<BulletItemValue>();
        value?.SetValueStart(record.Fill(power, power));
        return value != null;
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag is "Boss4SpiderSilk" or "BulletBoss7_Stone" or "Boss10VeTinh" or BattleTags.Hazard) Despawn();
    }

    protected override void OnUnseen()
    {
        if (Get<BrxBullet>() is { shooting: true } bullet) bullet.Release();
    }
}

/// <summary>The fan of the wave cutter.</summary>
public sealed class BulletItemNWayShot : BrxBaseShot
{
    public int m_wayNum = 5;
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_nextLineDelay = 0.1f;

    private readonly BulletDataBase _record = new();

    protected override string? Fault() => FanFault(m_wayNum);

    protected override float RestBefore(int bullet) => RestAfterRow(bullet, m_wayNum, m_nextLineDelay);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        aim.Angle = BrxUtil.GetFanAngle(bullet % m_wayNum, m_wayNum, m_centerAngle, m_betweenAngle);
        return true;
    }

    protected override bool Load(BrxBullet bullet, int number) => BulletItemValue.Load(bullet, _record, AllPlayerManager.Ship?.damageWaveCutter ?? 0);
}

/// <summary>Shots of weapons that were picked up.</summary>
public sealed class ItemShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds =>
    [
        new("BulletItem")
        {
            AtEnemy = (enemy, shot) => enemy.Meet(shot, ShotEnd.UnlessHazard),
            AtEdge = (_, shot) => shot.Object.Get<BulletItemValue>()?.Despawn(),
        },
        new("BulletItemUndestroy") { AtEnemy = PlayerShots.FlyOn },
    ];
}
