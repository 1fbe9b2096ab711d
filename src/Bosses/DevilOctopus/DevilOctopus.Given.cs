namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossDevilOctopusAction
{
    public void ShootGunInActionNormal(string actionName) => ShootGunInAction(actionName);

    public void Blink() => Glide(Vector2.Zero, 1);
}
