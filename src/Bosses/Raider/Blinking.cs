namespace Quorvel.Game.Bosses;

/// <summary>How a boss blinks: lights flicker over it, and it is somewhere else.</summary>
public static class Blinking
{
    /// <summary>It leaves its path. The answer is one of the places, within what it hangs under; without any it stays where it is.</summary>
    public static Vector2 LeaveFor(BossAction boss, Vector2[] places)
    {
        boss.M_SplineMove.StopMove();
        boss.M_SplineMove.FliesToPath = true;
        if (places.Length == 0) return boss.Object.LocalPosition;
        var place = places[Rng.Play.Range(0, places.Length)];
        return boss.Object.Parent?.ToLocal(place) ?? place;
    }

    public static void Flicker(bool flickers, params ReadOnlySpan<TweenAlpha> lights)
    {
        foreach (var light in lights)
        {
            if (flickers) light.Restart();
            else light.ResetToBeginning();
        }
    }
}
