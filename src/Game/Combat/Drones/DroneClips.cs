namespace Quorvel.Game.Combat;

// The clips that a rig of each later drone may have. Weapons ask only for those of the Cyclops, the Magic Wheel and the Lightsaber.

public static class cyclops_SkeletonData_AnimName
{
    public const string attack = nameof(attack), back_to_idle = nameof(back_to_idle), idle = nameof(idle), move = nameof(move);
}

public static class magic_wheel_SkeletonData_AnimName
{
    public const string attack = nameof(attack), idle = nameof(idle), left = nameof(left), right = nameof(right);
}

public static class LightSaber_SkeletonData_AnimName
{
    public const string Attack = nameof(Attack);
}
