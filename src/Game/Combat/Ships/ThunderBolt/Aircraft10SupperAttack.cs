namespace Quorvel.Game.Combat;

/// <summary>One broad beam that hurts for as long as it touches.</summary>
public sealed class Aircraft10SupperAttack : Behaviour
{
    /// <summary>Its look and its area.</summary>
    public SceneObject fx = null!;
    public BulletPlayerValue bulletPlayerValue = null!;

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Debug)) fx.Active = !fx.Active;
    }

    public Aircraft10SupperAttack SetPower(ShipModel ship)
    {
        _ = ship.MakeRecord(bulletPlayerValue.bulletDataBase, ship.MainPower);
        return this;
    }

    public void ActiveLaser() => fx.Need<Shape>().Open();

    public void DeActiveLaser() => fx.Need<Shape>().Close();
}
