namespace Quorvel.Game.Combat;

/// <summary>Two long beams that sweep together, from wide open to nearly closed.</summary>
public sealed class Aircraft7SupperAttack : Behaviour
{
    public SceneObject[] lineObj = [];
    public TweenRotation[] tweenRotations = [];
    public BulletPlayerValue[] bulletPlayerValues = [];
    public Particles[] fx_fade = [];

    public void ActiveLaser(ShipModel ship)
    {
        foreach (var beam in bulletPlayerValues) _ = ship.MakeRecord(beam.bulletDataBase, ship.MainPower);
        foreach (var line in lineObj) line.Need<Shape>().Open();
        foreach (var sweep in tweenRotations) sweep.Restart();
        foreach (var sparks in fx_fade) sparks.Play();
    }

    public void DeActiveLaser()
    {
        foreach (var line in lineObj) line.Need<Shape>().Close();
    }
}
