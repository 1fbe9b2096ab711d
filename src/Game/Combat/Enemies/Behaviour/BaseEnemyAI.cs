namespace Quorvel.Game.Combat;

/// <summary>How a scripted enemy sets out.</summary>
[SettingsGroup]
public sealed class EFirstProperty
{
    /// <summary>Below 0 the template's own holds.</summary>
    public int score = -1, HP = -1;

    public float speed = 3;
    public Ease easeType = Ease.Linear;
    public bool moveToPath;
    public int startPoint;
}

/// <summary>An enemy whose turn hands it a script.</summary>
public class BaseEnemyAI : BaseEnemy
{
    public List<DataTweenGoToPoint> tweenGoPoint = [];
    public EFirstProperty eFirstProperty = new();
    public AttrSetPath attrSetPath = new();

    public void SetupFirstProperty()
    {
        var (first, mover) = (eFirstProperty, M_SplineMove);
        if (first.score >= 0) score = first.score;
        if (first.HP >= 0) maxHP = first.HP;
        (mover.Speed, mover.Ease, mover.StartPoint, mover.FliesToPath) = (first.speed, first.easeType, first.startPoint, first.moveToPath);
    }
}
