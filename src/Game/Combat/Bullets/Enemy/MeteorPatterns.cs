namespace Quorvel.Game.Combat;

/// <summary>A spray of meteors, which the player can shoot down.</summary>
public class RandomShootMeteor : BrxRandomShot
{
    /// <summary>Each meteor's health; 0 leaves it its own.</summary>
    public int Hp;

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (Hp > 0 && bullet.Object.GetInChildren<BaseEnemy>() is { } meteor) meteor.currentHP = meteor.maxHP = Hp;
        return base.Load(bullet, number);
    }
}

/// <summary>A shower that may point at the object that carries it.</summary>
public sealed class RandomShootMeteorCustom : RandomShootMeteor
{
    public bool isAutoSetCenterAngle;

    protected override void OnStart()
    {
        if (!isAutoSetCenterAngle || Object.Parent is not { } carrier) return;
        var angle = MathF.Abs(Angles.Difference(Object.Rotation + 90, Angles.Of(carrier.Position - Object.Position)));
        m_randomCenterAngle = Object.Position.X < 0 ? 360 - angle : angle;
    }
}
