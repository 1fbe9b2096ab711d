namespace Quorvel.Game.Combat;

/// <summary>Writes a picture into the sky: a text of stars and blanks, its lowest line first.</summary>
public class BrxPaintShot : BrxEnemySetData
{
    /// <summary>Lines are parted by "|" or line ends; a line that begins with # is a remark.</summary>
    public string m_paintDataText = "";
    public float m_paintCenterAngle = 180;
    public float m_betweenAngle = 3;
    public float m_nextLineDelay = 0.1f;

    private readonly List<(int Row, int Column)> _stars = [];
    private int _width;

    protected override int BulletCount => _stars.Count;

    protected override string? Fault()
    {
        if (m_bulletSpeed <= 0 || m_paintDataText.Length == 0) return "Cannot shot because BulletSpeed or PaintDataText is not set.";
        if (_stars.Count == 0) ReadPicture();
        if (_stars.Count == 0) Log.Warn("Cannot load paint data because PaintDataText file is empty.");
        return null;
    }

    protected override float RestBefore(int bullet) =>
        bullet > 0 ? m_nextLineDelay * (_stars[bullet].Row - _stars[bullet - 1].Row) : 0;

    // Only its line breaks off.
    protected override int NextAfterMiss(int next)
    {
        var row = _stars[next - 1].Row;
        while (next < _stars.Count && _stars[next].Row == row) next++;
        return next;
    }

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        var first = Centre(m_paintCenterAngle) - m_betweenAngle * (_width / 2) - (_width % 2 == 0 ? m_betweenAngle / 2 : 0);
        aim.Angle = first + m_betweenAngle * _stars[bullet].Column;
        return true;
    }

    private void ReadPicture()
    {
        var lines = m_paintDataText.Split(['|', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries).Where(line => line[0] != '#').Reverse().ToArray();
        _width = lines.Length > 0 ? lines[0].Length : 0;
        for (var row = 0; row < lines.Length; row++)
            for (var column = 0; column < lines[row].Length; column++)
                if (lines[row][column] == '*') _stars.Add((row, column));
    }
}

/// <summary>A picture at the ship.</summary>
public sealed class BrxPaintLockOnShot : BrxPaintShot
{
    public override bool lockOnShot => true;
}
