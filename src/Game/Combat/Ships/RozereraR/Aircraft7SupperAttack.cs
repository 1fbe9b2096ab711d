namespace Quorvel.Game.Combat;

/// <summary>Two long beams that rest wide open and sweep together.</summary>
public sealed class Aircraft7SupperAttack : Behaviour
{
    public SceneObject[] lineObj = [];
    public TweenRotation[] tweenRotations = [];
    public BulletPlayerValue[] bulletPlayerValues = [];
    public Particles[] fx_fade = [];

    private const float RestingAngle = 70;

    public void ActiveLaser(ShipModel ship)
    {
        foreach (var beam in bulletPlayerValues) _ = ship.MakeRecord(beam.bulletDataBase, ship.MainPower);
        foreach (var line in lineObj) line.Show(true);
        foreach (var sweep in tweenRotations) sweep.Restart();
        foreach (var sparks in fx_fade) sparks.Play();
    }

    public void DeActiveLaser()
    {
        for (var i = 0; i < lineObj.Length; i++)
        {
            lineObj[i].Show(false);
            lineObj[i].LocalRotation = i == 0 ? RestingAngle : -RestingAngle;
        }
    }
}
