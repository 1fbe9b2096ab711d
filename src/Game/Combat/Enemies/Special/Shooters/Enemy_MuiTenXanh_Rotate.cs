namespace Quorvel.Game.Combat;

/// <summary>Who aims: an enemy of its own, or a gun that a moving boss carries.</summary>
public enum TypeEnemyFollow { MuiTenXanh = 0, Boss3 = 1 }

/// <summary>Keeps its object's lower side pointed at the ship, once it is told to.</summary>
public sealed class Enemy_MuiTenXanh_Rotate : Behaviour, IFollowsPlayer
{
    public TypeEnemyFollow typeEnemyFollow;

    /// <summary>What it points at during a crazy attack.</summary>
    public SceneObject? pointLookAt;

    public bool isStartFollow { get; set; }
    public bool isFollowCrazy { get; set; }

    protected override void OnEnable() => isStartFollow = isFollowCrazy = false;

    // After its path has turned it.
    protected override void OnLateUpdate()
    {
        if (!isStartFollow) return;
        var target = isFollowCrazy ? pointLookAt?.LocalPosition : BattleTargets.Player?.Position;
        if (target is { } place) Object.Rotation = Angles.Of(Aiming.Way(Object.LocalPosition + GetTranformParent(), place)) + 90;
    }

    public void StartFollow() => isStartFollow = true;

    /// <summary>What its local place lacks to be its place in the level, however deep it hangs.</summary>
    public Vector2 GetTranformParent() => Object.Position - Object.LocalPosition;
}
