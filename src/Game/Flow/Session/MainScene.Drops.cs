using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Weapons that come down by the clock, once a bonus card has asked for them.</summary>
public sealed partial class MainScene
{
    /// <summary>Seconds between two drops; below 0 there is no second one.</summary>
    public float timeHommingMissile = -1, timeLaser = -1, timeWaveCutter = -1, timeBomb = -1;

    private Routine? _missiles, _lasers, _waveCutters, _bombs;

    /// <summary>Where things appear that no enemy drops.</summary>
    public static Vector2 AboveView => new(0, 6);

    public void DropItemHommingMissile() => Drop(EffectList.Instance?.ItemHommingMissile, ref _missiles, StartDropItemHommingMissile());

    public void DropItemLaser() => Drop(EffectList.Instance?.ItemLaser, ref _lasers, StartDropItemLaser());

    public void DropItemWaveCutter() => Drop(EffectList.Instance?.ItemWaveCutter, ref _waveCutters, StartDropWaveCutter());

    public void DropItemBomb() => Drop(EffectList.Instance?.ItemBomb, ref _bombs, StartDropBomb());

    public IEnumerator StartDropItemHommingMissile() => DropAfter(timeHommingMissile, DropItemHommingMissile);

    public IEnumerator StartDropItemLaser() => DropAfter(timeLaser, DropItemLaser);

    public IEnumerator StartDropWaveCutter() => DropAfter(timeWaveCutter, DropItemWaveCutter);

    public IEnumerator StartDropBomb() => DropAfter(timeBomb, DropItemBomb);

    // A shorter interval takes the place of the running one.
    private void Drop(SceneObject? item, ref Routine? running, IEnumerator next)
    {
        if (item != null) _ = BattlePools.ItemPool.Spawn(item, AboveView);
        Stop(running);
        running = Run(next);
    }

    private static IEnumerator DropAfter(float seconds, Action drop)
    {
        if (seconds < 0) yield break;
        yield return Wait.Seconds(MathF.Max(seconds, Time.StepSeconds));
        drop();
    }
}
