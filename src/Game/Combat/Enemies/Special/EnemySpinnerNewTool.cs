/*
 * Time and hits fill NumBarCurrent, and a value above numBarMax starts RushAndLap; the enemy
 * action AttPlayerStep1 can start it too. The routine pauses the path, then repeats a rush to the
 * border and a flight past three of its corners, and at last empties the bar and resumes the path.
 * _rush keeps a second one from starting meanwhile.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Charges up by time and by the hits it takes, rushes at the ship, and then runs once around the whole border.</summary>
public sealed class EnemySpinnerNewTool : EnemyAction2017
{
    public float speed = 2;
    public float speedMax = 10;

    /// <summary>Units a second that it gains each second of a rush.</summary>
    public float speedAdd = 30;
    public float numBarMax = 100;
    public float numBarAddEachTime = 20;

    private const float FromEdge = 0.6f;
    private const float SecondsToAim = 1;

    private Routine? _rush;
    private float _bar;

    public float NumBarCurrent
    {
        get => _bar;
        set
        {
            // Charge gained during a rush is lost.
            if (_rush is { Finished: false }) return;
            _bar = value;
            // Exactly 100 is not enough: at 20 a second alone, the sixth tick starts the rush. Off
            // screen the bar keeps growing, and each further gain tries again.
            if (_bar > numBarMax) AttPlayerStep();
        }
    }

    public override void Restart()
    {
        (_bar, _rush) = (0, null);
        base.Restart();
        _ = Repeat(1, () => NumBarCurrent += numBarAddEachTime);
    }

    [EnemyAction]
    public void AttPlayerStep1(float timeLoop)
    {
        AttPlayerStep();
        if (timeLoop > 0) _ = Repeat(timeLoop, AttPlayerStep);
    }

    private void AttPlayerStep()
    {
        if (_rush is { Finished: false } || !enemyInScreen) return;
        _rush = Run(RushAndLap());
    }

    private IEnumerator RushAndLap()
    {
        M_SplineMove.Pause();
        for (var rushes = Rng.Play.Range(1, 4); rushes > 0; rushes--)
        {
            Body?.WindUp(SecondsToAim);
            yield return Wait.Seconds(SecondsToAim);
            // The tiny offset keeps the vector from being zero when the ship is in the very same
            // place, which could not be normalized.
            var way = Vector2.Normalize((BattleTargets.Player?.Position ?? new Vector2(0, -6)) - Object.Position + new Vector2(0, -0.001f));
            yield return Object.MoveTo(Object.Position - way, 0.35f).Ease(Ease.InBack);
            // Looks 0.1 ahead to stop before the border. From 2, gaining 30 a second, the pace
            // reaches its limit of 10 in about 0.27 seconds.
            for (var pace = speed; Inside(Object.Position + way * 0.1f); pace = MathF.Min(speedMax, pace + speedAdd * Time.Delta))
            {
                Object.Position += way * pace * Time.Delta;
                yield return null;
            }
            yield return Object.MoveThrough(Lap(Object.Position), 38 / speedMax);
        }
        // Written to the field, because the property ignores changes while this routine is
        // unfinished.
        _bar = 0;
        M_SplineMove.Resume();
    }

    private static bool Inside(Vector2 place) =>
        MathF.Abs(place.X) < View.Width / 2 - FromEdge && MathF.Abs(place.Y) < View.Height / 2 - FromEdge;

    /// <summary>Three corners of the border, beginning with the nearest, either way round.</summary>
    private static Vector2[] Lap(Vector2 from)
    {
        const float x = View.Width / 2 - FromEdge, y = View.Height / 2 - FromEdge;
        Vector2[] corners = [new(x, y), new(-x, y), new(-x, -y), new(x, -y)];
        var nearest = 0;
        for (var i = 1; i < 4; i++)
            if (Vector2.Distance(from, corners[i]) < Vector2.Distance(from, corners[nearest])) nearest = i;
        // Three steps on in a ring of four is one step back: from corner 0 the lap goes 0, 1, 2 or
        // 0, 3, 2.
        var step = Rng.Play.Chance(0.5f) ? 1 : 3;
        return [from, corners[nearest], corners[(nearest + step) % 4], corners[(nearest + 2 * step) % 4]];
    }
}

/// <summary>Each hit winds the spinner up a little more.</summary>
public sealed class EnemySpinnerCollisionNewTool : EnemyCollision
{
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        base.TakeDamage(damage, fromServer);
        // Goes through the property, so a hit can itself set off the rush.
        if (enemyObj is EnemySpinnerNewTool spinner) spinner.NumBarCurrent++;
    }
}
