/*
 * Builds the pieces once, on waking, as children of one root object, and lays them out in evenly
 * spread arms. After that the carrying bullet drives the turning from its own move step, so the
 * arms stand still while it pauses. Movement in the plane turns the root; other axes place each
 * piece anew.
 */
namespace Quorvel.Game.Combat;

/// <summary>Arms of small bullets that turn around the bullet that carries them.</summary>
public sealed class BrxTentacleBullet : Behaviour
{
    /// <summary>The piece that the arms are made of; a part of this bullet stands in their middle.</summary>
    public SceneObject? m_centerBullet;
    public int m_numOfTentacles = 3;
    public int m_numOfBulletsForOneTentacle = 3;
    public float m_distanceBetweenBullets = 0.5f;
    public bool m_enableCenterBullet = true;
    public BrxUtil.AXIS m_axisMove;
    public float m_rotationSpeed = 90;

    private SceneObject _root = null!;
    private float _turned;

    protected override void OnWake()
    {
        _root = Object.AddChild("Root");
        if (m_numOfTentacles <= 1) Log.Warn("NumOfTentacles need 2 or more.");
        else if (m_centerBullet != null) Grow(m_centerBullet);
    }

    internal void UpdateRotate(float deltaTime)
    {
        if (m_axisMove == BrxUtil.AXIS.X_AND_Y) _root.LocalRotation += m_rotationSpeed * deltaTime;
        else PlaceArms(_turned += m_rotationSpeed * deltaTime);
    }

    private void Grow(SceneObject piece)
    {
        for (var i = 0; i < m_numOfTentacles * m_numOfBulletsForOneTentacle; i++) piece.Copy(_root).Active = true;
        PlaceArms(0);
        // Switches the piece only if it belongs to this bullet's own tree; a template from
        // elsewhere keeps its state.
        if (piece.Root == Object.Root) piece.Active = m_enableCenterBullet;
    }

    private void PlaceArms(float turned)
    {
        for (var i = 0; i < _root.Children.Count; i++)
        {
            // Child order decides the place: with 3 pieces an arm, child 4 is arm 1, second piece
            // out, at twice the distance.
            var (arm, along) = Math.DivRem(i, m_numOfBulletsForOneTentacle);
            var place = Angles.Direction(360f / m_numOfTentacles * arm + 90 + turned) * (m_distanceBetweenBullets * (along + 1));
            if (m_axisMove == BrxUtil.AXIS.X_AND_Y) _root.Children[i].LocalPosition = place;
            else _root.Children[i].SetLocalPosition(place.X, 0, place.Y);
        }
    }
}
