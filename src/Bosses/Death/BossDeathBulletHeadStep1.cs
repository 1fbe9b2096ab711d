namespace Quorvel.Game.Bosses;

/// <summary>A skull that plants a gun on the first wall it touches, and flies on.</summary>
public sealed class BossDeathBulletHeadStep1 : Behaviour
{
    public SceneObject gunStep2Prefab_Bottom = null!, gunStep2Prefab_Right = null!, gunStep2Prefab_Left = null!;

    private Held? gunStep2_Bottom, gunStep2_Right, gunStep2_Left;
    private bool isTrigger;

    protected override void OnEnable()
    {
        isTrigger = false;
        ReflectWalls.Raise();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (isTrigger || !ReflectWalls.IsWall(contact.Object)) return;
        isTrigger = true;
        var (place, minX, minY) = (Object.Position, BossArena.Left, BossArena.Bottom);
        switch (contact.Object.Name)
        {
            case "LeftBound": Plant(ref gunStep2_Left, gunStep2Prefab_Left, place with { X = minX }); break;
            case "RightBound": Plant(ref gunStep2_Right, gunStep2Prefab_Right, place with { X = -minX }); break;
            case "BottomBound": Plant(ref gunStep2_Bottom, gunStep2Prefab_Bottom, place with { Y = minY }); break;
            default: Plant(ref gunStep2_Bottom, gunStep2Prefab_Bottom, place); break;
        }
    }

    /// <summary>One that still stands from an earlier flight is only moved.</summary>
    private void Plant(ref Held? planted, SceneObject template, Vector2 place)
    {
        var gun = planted?.Object ?? BattlePools.EnemyPool.Spawn(template, place);
        (planted, gun.Position) = (new Held(gun), place);
        foreach (var shot in gun.Need<BossDeathBulletHeadStep2>().gun.m_shotList)
            (shot.m_shotObj as BrxEnemySetData)?.SetDamage(Object.Need<EnemyDamage>().Damage);
    }
}

/// <summary>A gun on a wall; it begins to fire by itself.</summary>
public sealed class BossDeathBulletHeadStep2 : Behaviour
{
    public BrxShotCtrl gun = null!;
}

/// <summary>Lets something on a wall shrink away after its time.</summary>
public sealed class BossDeathBulletShootWallDeactive : Behaviour
{
    public float timeDelay = 3;
    public TweenScale tweenScale = null!;

    protected override void OnWake() => tweenScale.Finished.Replace([() => Object.PutAway()]);

    protected override void OnEnable()
    {
        tweenScale.Pause();
        (Object.LocalScale, tweenScale.Duration) = (Vector2.One, 0.5f);
        _ = Delay(timeDelay, () => tweenScale.Play(Vector2.One, Vector2.Zero));
    }
}
