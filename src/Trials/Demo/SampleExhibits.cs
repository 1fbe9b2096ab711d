/*
 * Sets up a playable sample stage, or a stage of small movers that SetGoing starts by hand. Show
 * picks the flight mode first, then builds the session, the dead zones and, for KitSample alone,
 * the level, and last the stage named after the exhibit.
 */
using Player = Tarnwell.QuickAccess.Player;

namespace TarnwellNew.Demo;

/// <summary>
/// The two sample games, to be steered with the mouse: "gallery KitSample" and "gallery KitSampleOlder". "gallery KitPieces" shows the small movers.
/// </summary>
public sealed class SampleExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (name is not ("KitSample" or "KitSampleOlder" or "KitPieces")) return false;
        // KitPieces runs in TryPlane too; only the older sample uses Events.
        Flight.Choose(Flight.Current with { Mode = name == "KitSampleOlder" ? GameContext.ModeGamePlay.Events : GameContext.ModeGamePlay.TryPlane });
        _ = new SceneObject("session").Add<EffectList>();
        _ = Templates.Spawn("DeadZones");
        if (name == "KitSample") Levels.Build("SampleLevel")!.Active = true;
        var stage = Templates.Spawn(name + "Stage");
        // Read only after the stage has been spawned, so a ship that comes with the stage is
        // found.
        BattleTargets.Player = Player.Object;
        if (name == "KitPieces") SetGoing(stage);
        return true;
    }

    private static void SetGoing(SceneObject stage)
    {
        var point = stage.GetInChildren<RandomPositionMoveAround>()!;
        point.isFollowPlayer = true;

        var sky = stage.GetInChildren<ParallaxMaterial>()!;
        _ = sky.Repeat(Time.StepSeconds, () => sky.DoParalax(0, 0.03f));

        var node = stage.GetInChildren<MonoTweenNode>()!;
        var rig = node.skeletonAnimation;
        var show = new TweenNodeSequence();
        // The last step starts the same sequence again, so the show repeats itself: node, idle
        // beside a 1.5 second delay, the empty node, half a second of rest, and round again. Each
        // run is tied to the rig through For.
        _ = show.Add(node).Add(new TweenNodeParallel().Add(new TweenNode(rig, "idle", loopTime: -1)).Add(new TweenNodeDelay(1.5f)))
            .Add(new TweenNodeEmpty(rig, 0, 0.2f)).Add(new TweenNodeDelay(0.5f)).Add(new TweenNodeCallBack(() => show.IE().For(rig)));
        _ = show.IE().For(rig);

        var blast = Fu.SpawnExplosion(Templates.Get("SampleBlast"), default)!.Need<TwlExplosion>();
        (blast.target, blast.offset) = (stage.Find("glider"), new Vector2(0.3f, 0));
        blast.Despawn(4);
    }
}
