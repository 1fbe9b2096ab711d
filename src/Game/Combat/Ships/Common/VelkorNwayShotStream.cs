namespace Quorvel.Game.Combat;

/// <summary>A fan whose bullets leave one after the other and hang in the air like beads. They may weave, by turns to one side and the other.</summary>
public sealed class VelkorNwayShotStream : VelkorNwayShot
{
    /// <summary>How long a row takes to leave, at the gun's plain rate.</summary>
    public float m_streamSeconds = 0.12f;

    /// <summary>Places side by side at which the bullets leave by turns; 0 is one for each.</summary>
    public int m_strands = 1;

    /// <summary>Every other row leaves from right to left.</summary>
    public bool m_turnsBack;
    public float m_weaveRange;
    public float m_weaveSpeed;

    /// <summary>The muzzle itself swings so many degrees, and so often a second.</summary>
    public float m_swingRange;
    public float m_swingsPerSecond = 1;

    /// <summary>So many degrees more with each bullet of a row.</summary>
    public float m_swingOfBullet;

    private int _next;
    private int _sent;
    private int _sentInStep;
    private double _sentAt = -1;
    private double _since;

    protected override bool FlashesMuzzle => base.FlashesMuzzle && (_sent - 1) % Ways == 0;

    private int Strands => m_strands > 0 ? m_strands : Ways;

    protected override void OnEnable() => _since = Time.Now;

    /// <summary>What is left of the last row leaves at once, so that a quick gun loses nothing.</summary>
    public override void Shot()
    {
        if (shooting)
        {
            while (_next < BulletCount) Send(_next);
            CeaseFire();
        }
        base.Shot();
    }

    protected override float RestBefore(int bullet) => RestBetween(bullet, m_streamSeconds / Ways / (shotCtrl?.FireRate ?? 1));

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var (strand, strands) = (_sent % Strands, Strands);
        if (m_turnsBack && _sent / strands % 2 == 1) strand = strands - 1 - strand;
        (_next, _sent) = (bullet + 1, _sent + 1);
        // What leaves in the same step would lie on top of each other.
        _sentInStep = _sentAt == Time.Now ? _sentInStep + 1 : 0;
        _sentAt = Time.Now;
        var swing = (m_swingRange + m_swingOfBullet * Ways) / 2;
        aim.Angle = FanAngle(strand, strands) + swing * MathF.Sin((float)((Time.Now - _since) * m_swingsPerSecond % 1) * MathF.Tau);
        aim.Offset = new Vector2(GetShiftedX(strand, strands, m_padding_x), -_sentInStep * m_bulletSpeed * RestBefore(1));
        if (m_weaveRange > 0) Weave(strand % 2 == 1, ref aim);
        return true;
    }

    // It sets out beside its way, and so weaves evenly around it.
    private void Weave(bool isInverse, ref BulletAim aim)
    {
        var aside = m_bulletSpeed * MathF.Sin(m_weaveRange / 2 * MathF.PI / 180) * BrxTimer.FIXED_DELTA_TIME_BASE * 100 / m_weaveSpeed;
        aim.Offset.X += isInverse ? -aside : aside;
        aim.Steering = BulletSteering.Weaving(m_weaveSpeed, m_weaveRange, isInverse);
    }
}
