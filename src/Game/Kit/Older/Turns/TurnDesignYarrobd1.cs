using Tarnwell;

namespace Quorvel.Game.Kit;

/// <summary>The side modes' ordinary turn: enemies by number or by place, with a warning before and a change of the ground's speed.</summary>
public sealed class TurnDesignYarrobd1 : ListTurn<MiniTurnLevelInGame>
{
    public bool isWarningPosition;
    public Vector2 positionWarning;
    public ChangeDurationCamera changeDurationCamera = new();

    /// <summary>The first entry decides for all.</summary>
    private bool IsByNumber => listMiniTurn[0].enemyStartByNumber;

    private bool HasNoMode => listMiniTurn is [{ enemyStartByNumber: false, enemyStartByPosition: false }, ..];

    public override void BeginTurn()
    {
        if (isWarningPosition) _ = Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, positionWarning);
        if (HasNoMode) Log.Error("Da chon start by Number hay Position chua em ei");
        base.BeginTurn();
        ChangeDurationBackGround();
    }

    public void ChangeDurationBackGround() => changeDurationCamera.Apply();

    public void SetDataToEnemy(EnemyData one, int i)
    {
        var mini = listMiniTurn[i];
        Hand(one, mini.newSpeed, mini.timePauseAction, mini.syncAnimation, mini.newPath, mini.posStartPathNew);
        one.M_SplineMove.FliesToPath = false;
    }

    protected override int CountOf(MiniTurnLevelInGame mini) => HasNoMode ? 0 : Math.Max(1, IsByNumber ? mini.number : mini.startPosition.Count);

    protected override Vector2 OffsetOf(MiniTurnLevelInGame mini, int number) => IsByNumber ? Vector2.Zero : mini.startPosition.ElementAtOrDefault(number);

    protected override void Prepare(BaseEnemy one, MiniTurnLevelInGame mini, int number)
    {
        if (one is EnemyData ordinary) SetDataToEnemy(ordinary, listMiniTurn.IndexOf(mini));
    }
}
