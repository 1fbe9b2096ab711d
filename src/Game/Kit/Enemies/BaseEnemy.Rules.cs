using System.Reflection;
using Tarnwell;

namespace Quorvel.Game.Kit;

public partial class BaseEnemy
{
    /// <summary>Its named actions; every method that levels may call without values counts as one too.</summary>
    public List<EnemyAction> m_Action = [];

    /// <summary>Numbers that an older turn hands it; each kind says what it reads in them.</summary>
    public List<float> properties = [];

    /// <summary>How two partners tell it from all others.</summary>
    public int uid => LevelUID;

    public int index => Index;

    public EnemyCollisionBase? enemyCollisionBase => field ??= Get<EnemyCollisionBase>();

    public Action? GetActionByName(string name)
    {
        if (m_Action.Find(one => one.displayName == name) is { } named) return () => named.action.Invoke();
        return PlainActions().FirstOrDefault(method => method.Name == name) is { } own
            ? () => own.Invoke(this, [.. own.GetParameters().Select(value => value.DefaultValue)]) : null;
    }

    public string[] GetListActionName() => [.. m_Action.Select(one => one.displayName), .. PlainActions().Select(method => method.Name)];

    /// <summary>Without a path the rules hold for the one it flies already.</summary>
    public virtual void SetPathAndAction(WaypointPath? path, IReadOnlyList<PointAndAction> rules, int framePauseAfterSetPath)
    {
        if (path != null) SetPath(path);
        if (M_SplineMove.Moving) _ = Run(PauseAndResumeMoveAfterFrame(M_SplineMove.Speed, framePauseAfterSetPath));
        foreach (var rule in rules)
            if (State == EnemyState.Started) SetAction(rule.type, rule.x, rule.actionName);
    }

    public virtual void SetAction(string type, int x, string actionName)
    {
        if (GetActionByName(actionName) is not { } action) return;
        var last = M_SplineMove.WaypointCount - 1;
        switch (type)
        {
            case PointAndAction.AtPoint: At(Math.Min(Math.Max(x, 0), last)); break;
            case PointAndAction.Started: action(); break;
            case PointAndAction.Killed: deadEvent.Add(action); break;
            case PointAndAction.FromFirst: At(index + x); break;
            case PointAndAction.FromLast: At(last - index + x); break;
            case PointAndAction.TimeOut: forceRemoveEvent.Add(action); break;
            case PointAndAction.EveryPoint:
                for (var point = x; x > 0 && point <= last; point += x) At(point);
                break;
            default: _ = Delay(x / 1000, action); break;
        }

        void At(int waypoint)
        {
            if (waypoint < 0 || waypoint > last) return;
            M_SplineMove.AtWaypoint(waypoint, action);

            // It stands on its first waypoint already.
            if (waypoint == M_SplineMove.StartPoint && !M_SplineMove.FliesToPath) action();
        }
    }

    /// <summary>The partner has killed it. Any thread may say so.</summary>
    public void SetDie() => HurtByPartner(null);

    /// <summary>The partner has hurt it by so much. Any thread may say so.</summary>
    public void SetHPFromServer(int hp) => HurtByPartner(hp);

    private void HurtByPartner(long? damage)
    {
        var life = Object.LifeNumber;
        World.Post(() =>
        {
            if (!InPlay || Object.LifeNumber != life || State == EnemyState.InPool) return;
            var power = int.CreateSaturating(damage ?? currentHP);
            enemyCollisionBase?.TakeDamage(new BulletDataBase().Fill(power, power), fromServer: true);

            // What has died on the partner's screen must not live on behind a shield here.
            if (damage == null && State != EnemyState.InPool && typeEnemyDropResource != TypeEnemyDropResource.Boss) Die(EnemyKilledBy.Server);
        });
    }

    private IEnumerable<MethodInfo> PlainActions() => GetMethods().Where(method => method.GetParameters().All(value => value.HasDefaultValue));
}
