namespace Quorvel.Game.Combat;

/// <summary>Raises a ship's ultimate shield once in a fight, if its squad's wing has a gun for it. One that was broken comes back by itself.</summary>
public sealed class UltimateShieldStart : Behaviour
{
    /// <summary>Seconds that the ship has flown by then.</summary>
    public float After = 20;

    private float _flown;

    protected override void OnUpdate()
    {
        if (_flown >= After || (_flown += Time.Delta) < After) return;
        // A hologram is a whole ship too, but not its squad's own.
        if (Object.GetInParent<Aircraft>() is { Squad.WingObject.isShootActiveShield: > 0, playerInitScript.IsTeammate: false } ship
            && ship.Squad.AcObject == ship)
            ship.ShowUltimateShield();
    }
}
