/*
 * Plays the gleam behind a VIP's row: SetData picks the frame names by tier and starts Animate,
 * which loops through ten frames until StopAll ends it.
 */
using System.Collections;

namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EffectVipLeaderboard
{
    private IEnumerator Animate(string prefix)
    {
        string[] frames = [.. Enumerable.Range(0, Frames).Select(frame => prefix + frame)];
        yield return Wait.RealSeconds(SecondsToStart);
        sFx.Sprite = frames[0];
        sFx.TakeNaturalSize();
        for (var frame = 0; ; frame = (frame + 1) % Frames)
        {
            yield return Wait.RealSeconds(SecondsPerFrame);
            sFx.Sprite = frames[frame];
        }
    }

    public void SetData(string? tier)
    {
        // Without this, an earlier endless loop would keep writing its own frames to sFx.
        StopAll();
        // Null or an unknown tier gets the bronze frames.
        _ = Run(Animate(tier switch { "silver" => SILVER, "gold" => GOLD, _ => BRONZE }));
    }
}
