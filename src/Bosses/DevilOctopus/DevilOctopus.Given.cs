namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossDevilOctopusAction
{
    public void ShootGunInActionNormal(string actionName) => ShootGunInAction(actionName);

    public void Blink() => Glide(Vector2.Zero, 1);
}

public sealed partial class BossDevilOctopusChangeAnim
{
    public void MouthChangeAnimAtk2_Down()
    {
        BossParts.Trigger("isAtk2_Down", animMouth);
        this.After(0.5f, front => front.MouthChangeAnimToIdle());
    }
}

public partial class BossDevilOctopusLaserReflect
{
    /// <summary>Its origin and the end of each leg.</summary>
    public ReadOnlySpan<Vector2> Way => positions.AsSpan(0, endPointIndex + 1);
}
