namespace Quorvel.Game.Combat;

/// <summary>Arms of small bullets that turn around the bullet that carries them.</summary>
public sealed class BrxTentacleBullet : Behaviour
{
    public SceneObject? m_centerBullet;
    public int m_numOfTentacles = 3;
    public int m_numOfBulletsForOneTentacle = 3;
    public float m_distanceBetweenBullets = 0.5f;
    public float m_rotationSpeed = 90;

    private SceneObject? _root;

    protected override void OnWake()
    {
        _root = Object.AddChild("Root");
        if (m_numOfTentacles <= 1) Log.Warn("NumOfTentacles need 2 or more.");
        else if (m_centerBullet != null) Grow(_root, m_centerBullet);
    }

    internal void UpdateRotate(float deltaTime)
    {
        if (_root != null) _root.LocalRotation += m_rotationSpeed * deltaTime;
    }

    private void Grow(SceneObject root, SceneObject bullet)
    {
        for (var arm = 0; arm < m_numOfTentacles; arm++)
        {
            var way = Angles.Direction(360f / m_numOfTentacles * arm + 90);
            for (var i = 1; i <= m_numOfBulletsForOneTentacle; i++) _ = bullet.Copy(root, way * (m_distanceBetweenBullets * i));
        }
    }
}
