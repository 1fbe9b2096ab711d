/*
 * Reads the Design, Free and Escort turns, which TurnReader.Make hands over by the element's name.
 * Design builds a list of small turns from its Kind children, while Free makes a single one from
 * its own settings; both go through Mini for the enemy, the properties and the Rule children. Add
 * calls Done for the turn itself, but Kind and Rule elements are closed here, once their settings
 * have been read.
 */
using Tarnwell;
using Tarnwell.Demo;

namespace Quorvel.Game.Kit;

// The turns of the older kit, and those that come out of whoever calls them.
internal sealed partial class TurnReader
{
    /// <summary>
    /// A Kind whose enemy is not found is left out of the list, but only after it has been read, so
    /// its mistakes are still told.
    /// </summary>
    private TurnDesignYarrobd1 Design(LevelNode node) => new()
    {
        timeToNextEnemy = difficulty.Interval(node.Read("every", 0.5f)), isWarningPosition = node.Has("warning"),
        positionWarning = node.Read("warning", Vector2.Zero),
        listMiniTurn = [.. node.Children.Where(child => child.Kind == "Kind").Select(Kind).Where(mini => mini.enemyPrefab != null)],
    };

    private MiniTurnLevelInGame Kind(LevelNode node)
    {
        // Written places decide the start: with them enemies start by position, without them by
        // number, and just one of the two flags is set.
        var mini = Mini(node, new MiniTurnLevelInGame
        {
            number = difficulty.Count(node.Read("count", 1)), startPosition = [.. node.Read("places", Array.Empty<Vector2>())],
            enemyStartByNumber = !node.Has("places"), enemyStartByPosition = node.Has("places"), syncAnimation = node.Read("inStep", false),
            newSpeed = node.Read("newSpeed", 2f), timePauseAction = node.Read("pause", 3f), newPath = Path(node, "around"),
            posStartPathNew = node.Read("middle", Vector2.Zero),
        });
        // Done reports each setting not read by now, so it must stay after Mini and the settings
        // above.
        node.Done();
        return mini;
    }

    private FreeTurnYarrobd Free(LevelNode node) => new()
    {
        listMiniTurn = [Mini(node, new MiniTurnEx1())], timeToNextEnemy = difficulty.Interval(node.Read("every", 0.5f)),
        number = difficulty.Count(node.Read("count", 1)), startPosition = [.. node.Read("places", Array.Empty<Vector2>())],
        enemyStartByNumber = !node.Has("places"), enemyStartByPosition = node.Has("places"), syncAnimation = node.Read("inStep", false),
        newSpeed = node.Read("newSpeed", 2f), timePauseAction = node.Read("pause", 3f), newPath = Path(node, "around"),
        posStartPathNew = node.Read("middle", Vector2.Zero),
        spawnInTarget = node.Read("outOfCaller", false), followTarget = node.Read("follows", false),
    };

    private SpawnByBoss Escort(LevelNode node)
    {
        // Only the class depends on "follows"; enemy, offset, number and interval are filled in
        // alike for both.
        var turn = node.Read("follows", false) ? new SpawnAndMoveWithBoss() : new SpawnByBoss();
        (turn.enemy, turn.offset) = (Enemy(node), node.Read("offset", Vector2.Zero));
        (turn.number, turn.timeToNextEnemy) = (difficulty.Count(node.Read("count", 1)), difficulty.Interval(node.Read("every", 0.5f)));
        return turn;
    }

    private static T Mini<T>(LevelNode node, T mini) where T : MiniTurn
    {
        (mini.enemyPrefab, mini.properties) = (Enemy(node)!, [.. node.Read("properties", Array.Empty<float>())]);
        // Without an enemy the rules are not read.
        if (mini.enemyPrefab == null) return mini;
        // Kept as an array because Children makes new nodes on each pass: Check must call Done on
        // the very nodes whose settings were read, or it would report "when" and "do" as unknown.
        var written = node.Children.Where(child => child.Kind == "Rule").ToArray();
        mini.pointAndAction =
            [.. written.Select(rule => new PointAndAction
            {
                type = rule.Read("when", PointAndAction.AtPoint), x = rule.Read("x", 0), actionName = rule.Read("do", "")
            })];
        // Comes after the enemy and the rules are set and before Check, which looks at each rule's
        // listAcitonName.
        mini.LoadAction();
        foreach (var (rule, line) in mini.pointAndAction.Zip(written)) Check(rule, line);
        return mini;
    }

    private static void Check(PointAndAction rule, LevelNode node)
    {
        if (!PointAndAction.listType.Contains(rule.type)) node.Wrong($"there is no rule {rule.type}.{Spelling.Hint(rule.type, PointAndAction.listType)}");
        if (!rule.listAcitonName.Contains(rule.actionName))
            node.Wrong($"the enemy cannot {rule.actionName}.{Spelling.Hint(rule.actionName, rule.listAcitonName)}");
        if (rule.HideX && node.Has("x")) node.Wrong($"{rule.type} takes no x");
        // x is 0 when it is left out, so an EveryPoint rule without x is reported too.
        if (rule is { type: PointAndAction.EveryPoint, x: < 1 }) node.Wrong("x must be 1 at least");
        node.Done();
    }
}
