using Tarnwell;

namespace Quorvel.Game.Kit;

/// <summary>Brings scripted enemies, each with the script of its entry.</summary>
public class TurnDesign : ListTurn<MiniTurnExLevelInGame>
{
    protected override bool FirstComesAtOnce => false;

    public void BeforeBaseEnemyExecute(BaseEnemyAI one, int i)
    {
        var mini = listMiniTurn[i];
        if (mini.FirstProperty)
        {
            one.eFirstProperty = mini.propertyFirst;
            one.SetupFirstProperty();
        }
        if (mini.SetNewPathEvent)
        {
            var change = one.attrSetPath = mini.attrSetPath;
            if (change.setPathType == TypeSetPath.PathTurnES) (change.newPath, change.easyNew) = (path ?? entry?.path, mini.propertyFirst.easeType);
        }
        if (mini.TweenGoToPointEvent) one.tweenGoPoint = mini.tweenGoTPoint;
    }

    protected virtual void AfterBaseEnemyExecute(BaseEnemy one) { }

    protected override int CountOf(MiniTurnExLevelInGame mini) => Math.Max(1, mini.startPosition.Count);

    protected override Vector2 OffsetOf(MiniTurnExLevelInGame mini, int number) => mini.startPosition.ElementAtOrDefault(number);

    protected override void Prepare(BaseEnemy one, MiniTurnExLevelInGame mini, int number)
    {
        if (one is BaseEnemyAI scripted) BeforeBaseEnemyExecute(scripted, listMiniTurn.IndexOf(mini));
    }

    protected override void InitEnemy(BaseEnemy one, MiniTurn miniTurn)
    {
        // The tables have their say at the restart; the script has the last.
        base.InitEnemy(one, miniTurn);
        if (one is BaseEnemyAI && miniTurn is MiniTurnExLevelInGame { FirstProperty: true, propertyFirst: var first } && OnInitEnemy == null)
        {
            if (first.HP >= 0) one.currentHP = one.maxHP = first.HP;
            if (first.score >= 0) one.score = first.score;
        }
        AfterBaseEnemyExecute(one);
    }
}
