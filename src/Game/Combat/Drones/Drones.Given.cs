namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Wingman4Tier2HomingStarlight
{
    public void AnimAttack() => ShootMainWeapon();
}

public static class drone_t2_SkeletonData_AnimName
{
    public const string attack = nameof(attack), back_to_idle = nameof(back_to_idle), idle = nameof(idle), move = nameof(move);
}

public static class fireman_SkeletonData_AnimName
{
    public const string attack = nameof(attack), idle = nameof(idle), left = nameof(left), right = nameof(right);
}

public static class great_glaling_SkeletonData_AnimName
{
    public const string attack = nameof(attack), attack_left = nameof(attack_left), attack_right = nameof(attack_right), idle = nameof(idle),
        left = nameof(left), left_back = nameof(left_back), right = nameof(right), right_back = nameof(right_back);
}

public static class splashman_SkeletonData_AnimName
{
    public const string attack = nameof(attack), attack_left = nameof(attack_left), attack_right = nameof(attack_right), idle = nameof(idle),
        left = nameof(left), left_back = nameof(left_back), right = nameof(right), right_back = nameof(right_back);
}

public static class zipling_SkeletonData_AnimName
{
    public const string attack = nameof(attack), attack_left = nameof(attack_left), attack_right = nameof(attack_right), idle = nameof(idle),
        left = nameof(left), left_back = nameof(left_back), right = nameof(right), right_back = nameof(right_back);
}

public static class homing_starlight_SkeletonData_AnimName
{
    public const string attack = nameof(attack), idle = nameof(idle);
}

public abstract partial class LightningChain
{
    /// <summary>Of the chain's targets the nearest to one, which leaves the list.</summary>
    public SceneObject? GetEnemyNearest(SceneObject enemyOld)
    {
        _ = _listEnemies.RemoveAll(target => target.Thing.Object == enemyOld || target.Thing.Object == null);
        return _listEnemies.Count == 0
            ? null : _listEnemies.MinBy(target => Vector2.DistanceSquared(target.Side.Object.Position, enemyOld.Position)).Side.Object;
    }
}

public sealed partial class DroneHLW2023
{
    public Dictionary<string, string> GetDictPower() => new() { [nameof(mainWeaponPower)] = nameof(mainWeaponPowerBase) };

    public List<string> GetListPower() => [nameof(mainWeaponPower)];
}
