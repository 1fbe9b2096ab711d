/*
 * Build is the way in: it parses the text, fills a switched-off root object and returns it with
 * the mistakes found. Fill sets what both kits share, then hands over to FillNewer or FillOlder by
 * the file's "kit"; a file whose root is Calls only gets free turns. The difficulty decides which
 * waves of the newer kit are built and shortens the rests. The builder and its mistake list live
 * on after Build, because the sketches of older levels use them later.
 */
namespace Quorvel.Game.Kit;

/// <summary>Turns a level file into the objects that play it.</summary>
[ReadsContent("Level"), ReadsContent("Calls")]
public sealed partial class LevelBuilder
{
    /// <summary>A star of the campaign asks for everybody, so nobody passes there before the ship has come and opened fire.</summary>
    private const float UsualDelay = 0.5f, SecondsToFirstShots = 2;

    /// <summary>So many hold up no wave.</summary>
    private const int Stragglers = 3;

    private readonly Difficulty _difficulty;
    private readonly TurnReader _turns;
    /// <summary>
    /// Shared by the nodes that this builder reads, and cleared whenever a sketch is built, so it
    /// must not be handed out itself.
    /// </summary>
    private readonly List<TemplateMistake> _mistakes = [];

    private readonly bool _isOfCampaign;

    /// <summary>Also reads the waves that a feeder may never draw.</summary>
    private bool _checksAll;

    private LevelBuilder(Difficulty difficulty, bool isOfCampaign)
    {
        (_difficulty, _isOfCampaign) = (difficulty, isOfCampaign);
        _turns = new TurnReader(difficulty);
    }

    /// <summary>The level's objects, still switched off, and all that is wrong in its file.</summary>
    public static (SceneObject Level, IReadOnlyList<TemplateMistake> Mistakes) Build(string name, string xml, Difficulty difficulty, bool checksAll = true)
    {
        var builder = new LevelBuilder(difficulty, Levels.StageOf(name) > 0) { _checksAll = checksAll };
        var root = new SceneObject(name) { Active = false };
        builder.Fill(root, LevelNode.Of(name + ".xml", xml, builder._mistakes));
        // The same node can be read more than once, so repeated mistakes are merged. The result is
        // a new list, which later clearing leaves alone.
        return (root, [.. builder._mistakes.Distinct().OrderBy(mistake => mistake.Line)]);
    }

    private void Fill(SceneObject root, LevelNode node)
    {
        if (node.Kind == "Calls")
        {
            // The turns go straight onto root, without the FreeWave that AddCalls gives to Calls
            // inside a level.
            AddFreeTurns(root, node);
            return;
        }
        _ = node.Read("mode", GameContext.modeGamePlay);
        var drops = root.Add<DataChangeUI>();
        drops.numLoseLevelList = node.Read("losses", drops.numLoseLevelList);
        drops.numItemPowerMaxList = node.Read("powerUps", drops.numItemPowerMaxList);
        if (node.Read("sky", "") is { Length: > 0 } sky) root.Add<LevelSky>().Sky = sky;
        if (node.Read("kit", Kits.Newer) == Kits.Older) FillOlder(root, node);
        else FillNewer(root, node);
        node.Done();
    }

    private void FillNewer(SceneObject root, LevelNode node)
    {
        // A delay in the file wins over both defaults, which are 2 seconds in the campaign and 0.5
        // elsewhere.
        root.Add<LevelManager>().startLevelDelay = node.Read("delay", _isOfCampaign ? SecondsToFirstShots : UsualDelay);
        // A patient level gets no Overlap at all; campaign and tutorial levels get one that is not
        // brisk.
        if (!node.Read("patient", false)) _ = root.Add(new Overlap { Few = Stragglers, IsBrisk = !_isOfCampaign && !GameContext.inSceneTutorial });
        var onlyOnce = new List<SceneObject>();
        foreach (var part in node.Children)
        {
            if (part.Kind == "Wave") AddWave(root, part, onlyOnce);
            else if (part.Kind == "Calls") AddCalls(root, part);
            else part.Wrong($"a level holds Wave and Calls, not {part.Kind}");
        }
        if (onlyOnce.Count > 0) root.Add<LevelManagerCustomWave>().waveDeActive = [.. onlyOnce];
    }

    private void AddWave(SceneObject root, LevelNode node, List<SceneObject> onlyOnce)
    {
        var from = Difficulty.Named(node.Read("from", Difficulty.Normal.Name));
        // A wave from Hard (grade 2) is left out on Normal (1) and kept on Hell (3). An unknown
        // name counts as Hell. The turns of a wave left out are not read, so their mistakes show
        // only where it is built.
        if (from.Grade > _difficulty.Grade || (node.Read("firstFlight", false) && !GameContext.inSceneTutorial)) return;
        var wave = root.AddChild("Wave");
        foreach (var turn in node.Children) _turns.Add(wave, turn);
        wave.Add<ShotLooks>().Deal(node.Children.SelectMany(TurnReader.KindsIn));
        // A SequenceWave asks the level for the next wave when it ends. A wave with "ground"
        // becomes a PointWave and is placed by height instead.
        WaveManager manager = node.Has("ground") ? wave.Add<PointWave>() : wave.Add<SequenceWave>();
        if (node.Has("ground")) wave.LocalPosition = new Vector2(0, View.Height / 2 + node.Read("ground", 0f));
        manager.warningTime = _difficulty.Pause(node.Read("rest", 0f));
        if (node.Read("once", false)) onlyOnce.Add(wave);
        AddDrops(manager, node);
        node.Done();
    }

    /// <summary>Things that a wave hands out by its own clock, beside what the whole level does.</summary>
    private static void AddDrops(WaveManager wave, LevelNode node)
    {
        var drops = node.Find("drops", static name => Templates.Has(name) ? Templates.Get(name) : null, () => []);
        // Each wave gets its own copy, so waves do not share a clock. Without drops this stays
        // null, and WaveManager then looks for timed drops on the wave's own object.
        wave.powerupItemController = drops?.Copy(wave.Object).Need<ITimedDrops>();
    }

    private void AddCalls(SceneObject root, LevelNode node)
    {
        var calls = root.AddChild("Calls");
        AddFreeTurns(calls, node);
        calls.Add<FreeWave>();
    }

    private void AddFreeTurns(SceneObject calls, LevelNode node)
    {
        foreach (var turn in node.Children)
            for (var copies = turn.Read("copies", 1); copies > 0; copies--)
                _turns.Add(calls, turn)?.timeToBegin = 0;
        node.Done();
    }

    private enum Kits { Newer, Older }
}
