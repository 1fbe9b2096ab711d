namespace Quorvel.Game.Combat;

/// <summary>Beams on two mounts that turn against each other.</summary>
public sealed class LaserSuperAttackAircraft21 : Behaviour
{
    public BulletPlayerValue[] listPower = [];
    public SceneObject fxCharge = null!;
    public TweenRotation tween1 = null!;
    public TweenRotation tween2 = null!;

    private const float SecondsToCharge = 0.2f;

    public void StartShootLaser(ShipModel ship)
    {
        foreach (var beam in listPower) _ = ship.MakeRecord(beam.bulletDataBase, ship.MainPower);
        if (fxCharge.Active) return;

        fxCharge.Show(true);
        _ = Delay(SecondsToCharge, Fire);
    }

    public void StopLaser()
    {
        StopAll();
        fxCharge.Show(false);
        foreach (var beam in listPower) beam.Object.Need<Shape>().Close();
        // They stay where they are: the beams take a moment to close.
        tween1.Pause();
        tween2.Pause();
    }

    private void Fire()
    {
        foreach (var beam in listPower) beam.Object.Need<Shape>().Open();
        tween1.Restart();
        tween2.Restart();
    }
}
