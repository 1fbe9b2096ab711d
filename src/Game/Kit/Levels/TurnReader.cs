/*
 * Makes a TurnManager of each turn element and hangs it on a new child of the wave. Add lets Make
 * choose the reader by the element's name, then ReadCommon adds timing, entry path, ground speed
 * and the enemies' settings. Mistakes are noted on the node, and a turn that cannot work comes
 * back as null. Each LevelNode remembers which settings were asked for, so everything must be read
 * before Done, which reports the rest. Children gives new nodes each time, so one that is read and
 * closed in separate steps must be held on to.
 */
namespace Quorvel.Game.Kit;

/// <summary>Reads the turns of a level file: who comes, how many, and on which way.</summary>
internal sealed partial class TurnReader(Difficulty difficulty)
{
    /// <summary>
    /// Seconds until a turn ends when its file sets no "end"; a Boss gets 0 instead.
    /// </summary>
    private const float SecondsToStay = 25;

    /// <summary>Above the screen, where formations gather and snakes come out.</summary>
    private static readonly Vector2 Gate = new(0, 9.5f);

    /// <summary>
    /// Serves the spelling hint only. Make's switch decides what is read, so a new turn belongs in
    /// both.
    /// </summary>
    private static readonly string[] Kinds = ["Stream", "Drop", "Formation", "Group", "Circle", "Snake", "Boss", "Design", "Free", "Escort"];

    /// <summary>
    /// Children that ReadCommon accepts, including those that other methods read. A new child's
    /// name must be added here, or it is reported even though it was read.
    /// </summary>
    private static readonly string[] Parts = ["Set", "On", "Fly", "Again", "Leave", "Move", "Spin", "Stretch", "Glide", "Hold", "Kind", "Rule"];

    /// <summary>None when this difficulty leaves the turn out, or when its file is wrong.</summary>
    public TurnManager? Add(SceneObject wave, LevelNode node)
    {
        // Read before anything can return, though it is compared only at the end: a turn that this
        // difficulty leaves out is still read, and its mistakes are told.
        var from = Difficulty.Named(node.Read("from", Difficulty.Normal.Name));
        var turn = Make(node);
        if (turn == null) return null;
        ReadCommon(turn, node);
        var name = node.Read("name", node.Kind);
        // Where "at" is missing, a formation starts where its first path begins, or at the Gate
        // without one; a snake starts at the Gate and other turns at zero. StartOf may take the
        // first transformation, since Formation returns no turn without one.
        var place = node.Read("at", turn is ShapeTurn formation ? StartOf(formation) : turn is SnakeTurn ? Gate : Vector2.Zero);
        node.Done();
        // Without its enemies a turn has nothing to do; the mistake is told.
        if (from.Grade > difficulty.Grade || turn.SettingsTarget == null) return null;
        var thing = wave.AddChild(name);
        thing.LocalPosition = place;
        thing.Add(turn);
        return turn;
    }

    private TurnManager? Make(LevelNode node)
    {
        switch (node.Kind)
        {
            case "Stream": return Stream(node);
            case "Drop": return Drop(node);
            case "Formation": return Formation(node);
            case "Group": return Group(node);
            case "Circle": return Circle(node);
            // Count and interval are used as written; the difficulty does not change them.
            case "Snake": return new SnakeTurn { enemy = Enemy(node), number = node.Read("count", 8), timeToNextEnemy = node.Read("every", 0.2f) };
            case "Boss": return new SpawnByNumber { enemy = Enemy(node) };
            case "Design": return Design(node);
            case "Free": return Free(node);
            case "Escort": return Escort(node);
            default:
                node.Wrong($"there is no turn {node.Kind}.{Spelling.Hint(node.Kind, Kinds)}");
                return null;
        }
    }

    private void ReadCommon(TurnManager turn, LevelNode node)
    {
        var begin = node.Read("begin", 0f);
        turn.timeToBegin = difficulty.Pause(begin);
        turn.timeToEnd = node.Read("end", node.Kind == "Boss" ? 0 : SecondsToStay);
        if (node.Has("path"))
        {
            // "ease" and "loop" are asked for only beside a path, so Done reports them on a turn
            // without one. If the path is not found, the entry is taken away again.
            turn.entry = new PathEntry { speed = node.Read("speed", 3f), ease = node.Read("ease", Ease.Linear), loop = node.Read("loop", PathLoop.None) };
            if (Path(node, "path") is { } path) turn.entry.path = path;
            else turn.entry = null;
        }
        if (node.Has("groundSpeed"))
        {
            var speed = node.Read("groundSpeed", 2f);
            // The decor moves 1.3 times as fast as the ground: a groundSpeed of 2 gives 2 and 2.6.
            turn.changeCamera = new ChangeDurationCamera { changeSpeedCamera = true, speedBG = speed, speedDecor = speed * 1.3f };
        }
        // A grade above 0 becomes a setting of the enemies, ahead of those from Set; 0 or none
        // adds nothing.
        if (node.Read("grade", 0) is > 0 and var grade)
            turn.enemyFields.Add(new EnemyFieldInfo { name = nameof(BaseEnemy.indexHP), stringValue = $"{grade}" });
        foreach (var child in node.Children)
        {
            // Calls for one kind of boss are left out where another takes its place.
            if (child.Has("for") && child.Read("for", "") != node.Read("enemy", "")) continue;
            // Needs the turn that Make has filled, as the names are looked up on its enemy. Other
            // known children are passed over here, because the turn's own reader takes them.
            if (child.Kind == "Set") SettingsReader.ReadFields(turn, child);
            else if (child.Kind == "On") SettingsReader.ReadEvents(turn, child);
            else if (!Parts.Contains(child.Kind)) child.Wrong($"{node.Kind} holds no {child.Kind}.{Spelling.Hint(child.Kind, Parts)}");
        }
    }

    private TurnManager Stream(LevelNode node)
    {
        var every = difficulty.Interval(node.Read("every", 0.5f));
        // With "enemies" the counts stand in the list itself, so "count", "send", "each" and
        // "after" are not asked for and Done reports them.
        if (!node.Has("enemies"))
            return Picks(node, new SpawnByNumber { enemy = Enemy(node), number = difficulty.Count(node.Read("count", 1)), timeToNextEnemy = every });
        return new SpawnByNumberExtend { extendEnemies = Counted(node), timeToNextEnemy = every };
    }

    /// <summary>
    /// A shape that is not found is noted, and the turn is then read as one with "enemy" and
    /// "places".
    /// </summary>
    private TurnManager Drop(LevelNode node) => node.Has("shape") && Shape(node, "shape") is { } shape
        ? new SpawnByPositionExtend { shape = shape, extendEnemies = [.. Members(node)] } : new SpawnByPosition
        {
            enemy = Enemy(node), position = [.. node.Read("places", Array.Empty<Vector2>())], timeToNextEnemy = difficulty.Interval(node.Read("every", 0.3f)),
        };

    private static SpawnByNumber Picks(LevelNode node, SpawnByNumber turn)
    {
        turn.numberOfEnemySelected = node.Read("send", 0);
        turn.timeToNextAction = node.Read("each", 2f);
        // The default hangs on "send": 2 seconds when enemies are picked, otherwise -1.
        turn.timeToBeginAction = node.Read("after", turn.numberOfEnemySelected > 0 ? 2f : -1);
        return turn;
    }

    private TurnPathLoop Circle(LevelNode node)
    {
        var turn = new TurnPathLoop
        {
            extendEnemies = Counted(node), timeToNextEnemy = difficulty.Interval(node.Read("every", 0.5f)),
            speed = node.Read("speed", 3f), speedPathLoop = node.Read("speedAround", 2f), positionPathLoop = node.Read("middle", Vector2.Zero),
            pathLoop = Path(node, "around")!, isClosepathLoop = true,
            numberOfEnemySelected = node.Read("send", 0), timeToNextAction = node.Read("each", 2f),
        };
        turn.timeToBeginAction = turn.numberOfEnemySelected > 0 ? 1 : -1;
        // Without a path of its own to come in over, the enemy uses the loop itself.
        turn.pathEnemy = Path(node, "over") ?? turn.pathLoop;
        turn._stylePath = node.Has("over") ? StylePath.PathToPathLoop : StylePath.PathLoop;
        // Index of the last point of the way in: 4 for a path of five points, 0 without a path.
        turn.pointChangePath = turn.pathEnemy is { } path ? path.Points.Length - 1 : 0;
        return turn;
    }

    private ShapeTurn? Formation(LevelNode node)
    {
        // An array, since a second pass would read each Fly again and note its mistakes twice.
        var moves = node.Children.Where(child => child.Kind == "Fly").Select(Fly).ToArray();
        var around = node.Children.Where(child => child.Kind == "Again").ToArray();
        var leaving = node.Children.Where(child => child.Kind == "Leave").SelectMany(child => child.Children).Select(Fly).ToArray();
        // Any Again, or a Leave with steps, makes it a loop. The steps of all Again elements are
        // joined, but only the first gives "times" (2 if missing) and "order"; with Leave alone
        // the loop count is 1.
        var turn = around.Length + leaving.Length == 0 ? new ShapeTurn() : new ShapeTurnLoop
        {
            loopTransformations = [.. around.SelectMany(child => child.Children).Select(Fly)], outTransformations = leaving,
            loop = around.FirstOrDefault()?.Read("times", 2) ?? 1,
            loopType = around.FirstOrDefault()?.Read("order", TransformationLoopType.Restart) ?? default,
        };
        turn.transformations = moves;
        turn.enemies = Members(node);
        // Again is closed on the nodes read above. Leave takes no settings of its own, so new
        // nodes will do.
        foreach (var child in around.Concat(node.Children.Where(child => child.Kind == "Leave"))) child.Done();
        TakePicks(node, turn);
        // The first Fly must lead to a shape, because Fits counts the kinds of enemy in it.
        if (moves.FirstOrDefault()?.shape is { } first) return Fits(node, turn, first) ? turn : null;
        node.Wrong("a formation begins with a Fly to a shape");
        return null;
    }

    private GroupTurn? Group(LevelNode node)
    {
        var turn = new GroupTurn
        {
            enemies = Members(node), numberOfGroup = node.Read("count", 1), timeToNextGroup = difficulty.Interval(node.Read("every", 4f)),
            groupInfo = new GroupInfo { shape = Shape(node, "shape")!, transformations = [.. node.Children.Where(IsStep).Select(Step)] },
        };
        TakePicks(node, turn);
        // No turn without a shape; Shape has noted a wrong name by then.
        return turn.groupInfo.shape is { } shape && Fits(node, turn, shape) ? turn : null;
    }

    private void TakePicks(LevelNode node, GalagaTurn turn)
    {
        // The count after difficulty decides below whether "after" is asked for at all.
        turn.numberOfEnemySelected = difficulty.Count(node.Read("send", 0));
        turn.timeToNextAction = difficulty.Interval(node.Read("each", 2f));
        // Without picks the holds must still last: 0 says so.
        turn.timeToBeginAction = turn.numberOfEnemySelected == 0 ? 0 : node.Read("after", turn is GroupTurn ? 2f : -1);
    }

    /// <summary>
    /// Reads one flight and closes its node. "seconds" makes it last a fixed time; otherwise
    /// "speed" counts, 6 by default, and Done reports a speed written beside seconds.
    /// </summary>
    private ShapeTransformation Fly(LevelNode node)
    {
        var move = new ShapeTransformation
        {
            shape = Shape(node, "to"), transformPath = Path(node, "over"), offset = node.Read("at", new Vector2(0, 4)),
            scale = node.Read("scale", Vector2.One), rotation = node.Read("turned", 0f), ease = node.Read("ease", Ease.InOutSine),
            holdDuration = node.Read("hold", 0f), together = difficulty.Interval(node.Read("apart", 0.15f)), facesWay = node.Read("facing", true),
        };
        (move.isSpeed, move.speedOrDuration) = node.Has("seconds") ? (false, node.Read("seconds", 1f)) : (true, node.Read("speed", 6f));
        // Only for a Fly that names neither: a wrong name has already been noted by the lookup.
        if (move.ShapeIsNull && !node.Has("to") && !node.Has("over")) node.Wrong("a Fly needs a shape to fly to, or a path to fly over");
        node.Done();
        return move;
    }

    /// <summary>
    /// A new step needs its name here, in Step's switch and in Parts; Step takes any name it does
    /// not know for a Move.
    /// </summary>
    private static bool IsStep(LevelNode node) => node.Kind is "Move" or "Spin" or "Stretch" or "Glide" or "Hold";

    private static GroupTransformation Step(LevelNode node)
    {
        var step = new GroupTransformation
        {
            duration = node.Read("seconds", 2f), ease = node.Read("ease", Ease.InOutSine), startTime = node.Read("start", -1f), loops = node.Read("times", 1),
            loopType = node.Read("back", false) ? LoopKind.Yoyo : LoopKind.Restart,
            type = node.Kind switch
            {
                "Spin" => GroupTransformationType.Rotation,
                "Stretch" => GroupTransformationType.Scale,
                "Glide" => GroupTransformationType.Path,
                "Hold" => GroupTransformationType.HoldPosition,
                _ => GroupTransformationType.Move,
            },
        };
        // Each type asks only for the settings it uses, so that Done reports, say, "by" on a Move.
        if (step.type == GroupTransformationType.Path) (step.path, step.facesWay) = (Path(node, "over"), node.Read("facing", false));
        if (step.type == GroupTransformationType.Rotation) step.angle = node.Read("by", 360f);
        if (step.type is GroupTransformationType.Move or GroupTransformationType.Scale) step.endValue = node.Read("to", Vector2.One);
        node.Done();
        return step;
    }

    /// <summary>
    /// Makes sure that each enemyType in the shape has an enemy. Types count from 0, so a highest
    /// type of 2 needs three. If fewer are written the last one is repeated: A and B become A, B,
    /// B. Extra ones stay, and with none there is no turn. The shape needs at least one point, or
    /// Max throws.
    /// </summary>
    private static bool Fits(LevelNode node, GalagaTurn turn, ShapeManager shape)
    {
        var kinds = shape.points.Max(point => point.enemyType) + 1;
        if (kinds <= turn.enemies.Length) return true;
        // One kind can fill every place; several must match.
        if (turn.enemies.Length > 0) turn.enemies = [.. Enumerable.Range(0, kinds).Select(i => turn.enemies[Math.Min(i, turn.enemies.Length - 1)])];
        else node.Wrong("a formation needs enemies");
        return turn.enemies.Length > 0;
    }

    /// <summary>A formation that comes over a path gathers where the path begins.</summary>
    private static Vector2 StartOf(ShapeTurn turn) => turn.transformations[0].transformPath?.Points[0] ?? Gate;

    public static BaseEnemy? Enemy(LevelNode node)
    {
        // A missing enemy is noted here because Find returns null without a word for an empty
        // setting.
        if (!node.Has("enemy")) node.Wrong($"{node.Kind} needs an enemy");
        return node.Find("enemy", EnemyNamed, EnemyNames);
    }

    /// <summary>Everybody whom a turn brings. A boss has pictures of its own.</summary>
    public static IEnumerable<BaseEnemy> KindsIn(LevelNode turn) => turn.Kind == "Boss"
        ? []
        : turn.Read("enemies", Array.Empty<string>()).Append(turn.Read("enemy", "")).Select(name => EnemyNamed(name.Split(':')[0])).OfType<BaseEnemy>();

    private static TweenEnemy[] Members(LevelNode node)
    {
        // The order is kept, since a point's enemyType is an index into this list. Names are
        // looked up whole, without a count after a colon; those not found are noted and skipped.
        var members = new List<TweenEnemy>();
        foreach (var name in node.Read("enemies", Array.Empty<string>()))
        {
            if (EnemyNamed(name) is TweenEnemy one) members.Add(one);
            else node.Wrong($"there is no enemy {name} that flies in formations.{Spelling.Hint(name, EnemyNames())}");
        }
        return [.. members];
    }

    /// <summary>"Wasp:3 Beetle" is three of one and one of the other.</summary>
    private SpawnByNumberExtend.EnemyAndNumberInformation[] Counted(LevelNode node)
    {
        var list = new List<SpawnByNumberExtend.EnemyAndNumberInformation>();
        foreach (var entry in node.Read("enemies", Array.Empty<string>()))
        {
            var parts = entry.Split(':');
            // "Wasp:3" gives 3; without a number, or with an unreadable one, it is 1. The
            // difficulty then adjusts it.
            var count = parts.Length > 1 && int.TryParse(parts[1], out var number) ? number : 1;
            if (EnemyNamed(parts[0]) is { } one) list.Add(new(one, difficulty.Count(count)));
            else node.Wrong($"there is no enemy {parts[0]}.{Spelling.Hint(parts[0], EnemyNames())}");
        }
        return [.. list];
    }

    /// <summary>
    /// Null for an unknown template, and for one that holds no BaseEnemy. Each successful lookup
    /// also calls ReadAhead for its pictures, even if the turn is dropped later.
    /// </summary>
    private static BaseEnemy? EnemyNamed(string name)
    {
        if (!Templates.Has(name)) return null;
        Sprites.ReadAhead(Templates.Get(name));
        return Templates.Get(name).Get<BaseEnemy>();
    }

    /// <summary>
    /// Names of all xml files in the content, not just enemies; they serve only for hints.
    /// System.IO.Path is written out because Path is a method of this class.
    /// </summary>
    private static IEnumerable<string> EnemyNames() => Assets.PathsOf(".xml").Select(file => System.IO.Path.GetFileNameWithoutExtension(file));

    /// <summary>
    /// Null without a mistake when the setting is missing, and with one when the name is unknown,
    /// so callers must allow for null.
    /// </summary>
    private static WaypointPath? Path(LevelNode node, string setting) => node.Find(setting, FlightLibrary.Path, () => FlightLibrary.PathNames);

    private static ShapeManager? Shape(LevelNode node, string setting) => node.Find(setting, FlightLibrary.Shape, () => FlightLibrary.ShapeNames);
}
