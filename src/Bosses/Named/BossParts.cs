using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>What the great bosses' weapons and figures all do.</summary>
public static class BossParts
{
    /// <summary>A beam that follows the ship is dangerous beside itself too: who only just clears it is caught.</summary>
    public const float WidthOfCreepingBeam = 2.4f;

    /// <summary>Hurts the ship, if that is what was met: with the carrier's damage, or without one with that of the first world, grown.</summary>
    public static void HurtShip(SceneObject? met, EnemyDamage? carrier, long otherwise)
    {
        if (met == null || Aircraft.Of(met) is not { } ship) return;
        _ = carrier != null ? ship.Hurt(carrier) : ship.Hurt(EnemyDamage.OfThisWorld(otherwise));
    }

    /// <summary>Real seconds that slow motion does not stretch, but a pause holds: it would eat a warning.</summary>
    public static IEnumerator UnslowedSeconds(float seconds)
    {
        while (seconds > Time.StepSeconds / 2)
        {
            yield return null;
            if (Time.Delta > 0) seconds -= Time.RealDelta;
        }
    }

    /// <summary>Blinks once for each sixtieth of a second in the countdown, a tenth of a second each time.</summary>
    public static IEnumerator Flicker(Sprite? sprite, float countdown, Func<bool>? stops = null)
    {
        const float secondsOfHalf = 0.05f;
        for (var left = (int)MathF.Round(countdown * 60); left > 0 && sprite != null; left--)
        {
            yield return Wait.Seconds(secondsOfHalf);
            sprite.Tint = EffectList.Instance?.colorEffect ?? Colour.White;
            sprite.Flash();
            yield return Wait.Seconds(secondsOfHalf);
            sprite.Tint = Colour.White;
            if (stops?.Invoke() == true) break;
        }
    }

    /// <summary>Home to its pool; what has none is hidden.</summary>
    public static void PutAway(this SceneObject thing)
    {
        if (!Pools.IsOut(thing)) thing.Active = false;
        else if (thing.Get<BrxBullet>() is { } bullet) bullet.Release();
        else Pools.Return(thing);
    }

    /// <summary>Keeps a row in order from the highest down; of two at one height the earlier stays first.</summary>
    public static void AddFromTop<T>(this List<T> row, T one) where T : Behaviour
    {
        var at = row.Count;
        while (at > 0 && row[at - 1].Object.Position.Y < one.Object.Position.Y) at--;
        row.Insert(at, one);
    }

    public static void StartAll(this BrxShotCtrl?[] guns)
    {
        foreach (var gun in guns)
            if (gun is { InPlay: true }) gun.StartIfIdle();
    }

    public static void StopAll(this BrxShotCtrl?[] guns)
    {
        foreach (var gun in guns) gun?.StopShotRoutine();
    }

    public static void Trigger(string trigger, params ReadOnlySpan<Poses?> parts)
    {
        foreach (var part in parts) part?.Trigger(trigger);
    }

    public static void SetFlag(string flag, bool isSet, params ReadOnlySpan<Poses?> parts)
    {
        foreach (var part in parts) part?.SetFlag(flag, isSet);
    }

    public static void Play(string pose, params ReadOnlySpan<Poses?> parts)
    {
        foreach (var part in parts) part?.Play(pose);
    }

    /// <summary>Forgets their triggers and flags.</summary>
    public static void Reset(params ReadOnlySpan<Poses?> parts)
    {
        foreach (var part in parts) part?.Reset();
    }
}

/// <summary>Lets the beam on its object hurt the ship.</summary>
public sealed class BurningBeam : Behaviour
{
    protected override void OnWake()
    {
        var carrier = Object.GetInParent<EnemyDamage>();
        Object.Need<Beam>().Hit += hit => BossParts.HurtShip(hit.Object, carrier, 1000);
    }

    protected override void OnEnable() => SoundManager.SoundLaser();
}
