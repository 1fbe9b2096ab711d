/*
 * Supplies the aim and the pauses for a volley that enters along the bottom edge, to the left or
 * right of the ship.
 */
namespace Quorvel.Game.Combat;

/// <summary>Bullets that rise from the bottom of the screen, anywhere but under the ship.</summary>
public sealed class VelkorBulletPlane15ActiveSkill : VelkorShootSetData
{
    public int m_wayNum = 5;
    public float m_centerAngle = 180;
    public float m_betweenAngle = 10;
    public float m_nextBulletDelayMin = 0.1f;
    public float m_nextBulletDelayMax = 0.2f;

    private const float BesideShip = 1.5f, Outermost = ShipPieces.Right - 0.5f, NoRoomBeyond = ShipPieces.Right - 1.75f;

    private int Ways => wayNumFromAircraft != 0 ? wayNumFromAircraft : m_wayNum;

    /// <summary>
    /// Spreads the ways evenly about zero: with 5 ways 10 degrees apart, indexes 0 to 4 give -20,
    /// -10, 0, 10 and 20.
    /// </summary>
    public float GetShiftedAngle(int wayIndex, int wayNum) => ((1 - wayNum) / 2f + wayIndex) * m_betweenAngle;

    protected override string? Fault() => FanFault(Ways);

    protected override float RestBefore(int bullet) => bullet == 0 ? 0 : Rng.Play.Range(m_nextBulletDelayMin, m_nextBulletDelayMax);

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var ship = Object.Position;
        // Near a side edge the bullet goes to the other, wider side; elsewhere the side is random.
        var isShootLeft = MathF.Abs(ship.X) > NoRoomBeyond ? ship.X > 0 : Rng.Play.Range(1, 10) % 2 == 0;
        var x = isShootLeft ? Rng.Play.Range(-Outermost, ship.X - BesideShip) : Rng.Play.Range(ship.X + BesideShip, Outermost);
        // Subtracting the ship's position turns a place on the screen into an offset from the
        // ship.
        aim.Offset = new Vector2(x, -ShipPieces.Top) - ship;
        aim.Angle = m_centerAngle + GetShiftedAngle(bullet % Ways, Ways);
        return true;
    }
}
