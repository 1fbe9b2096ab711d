/*
 * Builds levels of the older kit from the same kind of nodes as the newer one. FillOlder puts the
 * written waves under the level and turns each Feeder node into a WaveCacheManager. A feeder's
 * stages hold sketches instead of waves: each sketch keeps a recipe that runs OlderWave later, on
 * a written node or on text from LevelGrower. Mistakes go to the builder's shared list, which
 * Build returns for the level and each sketch clears and logs for itself.
 */
namespace Quorvel.Game.Kit;

// Levels of the older kit: written waves first, then whatever their feeder draws.
public sealed partial class LevelBuilder
{
    private void FillOlder(SceneObject root, LevelNode node)
    {
        var feeders = node.Children.Where(part => part.Kind == "Feeder").ToArray();
        var skies = node.Read("skies", Array.Empty<string>());

        // A trial is put together when it starts: several feeders are one for each of its difficulties, and its sky is drawn.
        var shelf = feeders.Length > 1 || skies.Length > 0 ? new SceneObject("parts", root) { Active = false } : root;
        // With a shelf, the level sits in a child of it, beside the feeders and skies; without
        // one, root itself is the level. Calls go to root in both cases.
        var home = shelf == root ? root : shelf.AddChild("Level");
        var level = home.Add<Tarnwell.LevelManager>();
        _ = home.Add(new Tarnwell.EagerWaves { Few = Stragglers, IsBrisk = true });
        level.path = node.Find("path", FlightLibrary.Path, () => FlightLibrary.PathNames);
        foreach (var part in node.Children)
        {
            if (part.Kind == "Wave") OlderWave(part).SetParent(home);
            else if (part.Kind == "Calls") AddCalls(root, part);
            else if (part.Kind != "Feeder") part.Wrong($"a level of the older kit holds Wave, Feeder and Calls, not {part.Kind}");
        }
        // Feeders without a stage have been reported already and are dropped here.
        WaveCacheManager[] made = [.. feeders.Select(feeder => Feeder(shelf, feeder)).Where(feeder => feeder.wavePrefabos.Count > 0)];
        if (shelf != root && made.Length > 0)
            _ = root.Add(new LevelManagerExtraMode
            {
                levelManager = level, listWaveCache = made, listBG = [.. skies.Select(sky => LevelSky.Make(sky, shelf))]
            });
        else level.waveCacheManager = made.FirstOrDefault();
    }

    private SceneObject OlderWave(LevelNode node)
    {
        var wave = new SceneObject(node.Read("name", "Wave")) { Active = false };
        foreach (var turn in node.Children) _ = _turns.Add(wave, turn);
        // Pause shortens the rest by difficulty: 2 seconds become 1.4 on Normal and 1 on Hell.
        _ = wave.Add(new Tarnwell.WaveManager
        {
            warningTime = _difficulty.Pause(node.Read("rest", 0f)), waveTime = node.Read("seconds", 0f), StartTurnAsync = true
        });
        AddDrops(wave.Need<Tarnwell.WaveManager>(), node);
        if (node.Has("health")) wave.Add<BossAssaultInfo>().maxHP = node.Read("health", 1);

        // The page of the boss assault reads it.
        _ = node.Read("picture", "");
        node.Done();
        // Switched on only when turns, manager and drops are all in place.
        wave.Active = true;
        return wave;
    }

    private WaveCacheManager Feeder(SceneObject parent, LevelNode node)
    {
        var feeder = parent.AddChild("Feeder").Add<WaveCacheManager>();
        feeder.MAX_INIT_WAVE = node.Read("ahead", feeder.MAX_INIT_WAVE);
        (feeder.isNotAutoCreateWave, feeder.isEndless) = (node.Read("ends", false), !node.Read("match", false));
        // The order of Stage nodes matters, since a stage without a number takes the next one
        // after those already added.
        foreach (var part in node.Children)
        {
            if (part.Kind == "Stage") AddStages(feeder, part);
            else if (part.Kind == "Plan") feeder.zigZags.Add(new ZigZag(part.Read("stages", ""), part.Read("strength", 1f)));
            else if (part.Kind != "Limit") part.Wrong($"a feeder holds Stage, Plan and Limit, not {part.Kind}");
            else if (TurnReader.Enemy(part) is { } enemy) feeder.limitOfEnemy.Add(new EnemyPoolInfo { enemy = enemy, maxQuantity = part.Read("most", 0) });
            part.Done();
        }
        if (feeder.wavePrefabos.Count == 0) node.Wrong("a feeder needs a Stage");
        // Without a Plan the feeder gets one that names its stages in order, such as "1,2,3", at
        // strength 1.
        if (feeder.zigZags.Count == 0) feeder.zigZags.Add(new ZigZag(string.Join(',', feeder.wavePrefabos.Select(stage => stage.hardLevel)), 1));
        node.Done();
        return feeder;
    }

    private void AddStages(WaveCacheManager feeder, LevelNode node)
    {
        var first = node.Read("number", feeder.wavePrefabos.Count + 1);
        // Without "to" the node makes a single stage. From 4 to 6 it makes 6 - 4 + 1 = 3 stages,
        // each with its own sketches of the same written waves; a "to" below the number makes
        // none.
        var (last, grown, seconds) = (node.Read("to", first), node.Read("grown", 0), node.Read("seconds", -1f));
        var written = node.Children.ToArray();
        // Sketches build nothing yet, so the written waves are built once and thrown away, just to
        // bring their mistakes into Build's list.
        if (_checksAll) Array.ForEach(written, wave => OlderWave(wave).DestroyNow());
        if (written.Length + grown == 0) node.Wrong("a stage needs waves, written or grown");
        else
            foreach (var stage in Enumerable.Range(first, Math.Max(0, last - first + 1)))
            {
                var waves = written.Select(wave => Sketch(feeder, () => wave))
                    .Concat(Enumerable.Range(0, grown)
                        .Select(variant => Sketch(feeder, () => LevelNode.Of($"stage {stage}", LevelGrower.GrowWave(stage, variant), _mistakes))));
                feeder.wavePrefabos.Add(new GOContainer { hardLevel = stage, waveTime = seconds, gos = [.. waves] });
            }
    }

    private SceneObject Sketch(WaveCacheManager feeder, Func<LevelNode> read)
    {
        var sketch = new SceneObject("Sketch", feeder.Object) { Active = false };
        sketch.Add<WaveSketch>().How = new(() =>
        {
            // Cleared before read runs, because parsing a grown wave can add mistakes too. Only
            // those of this wave are then logged, and Build's result is a copy that this does not
            // touch.
            _mistakes.Clear();
            var wave = OlderWave(read());
            foreach (var mistake in _mistakes) Log.Error(mistake.ToString());
            return wave;
        });
        return sketch;
    }
}
