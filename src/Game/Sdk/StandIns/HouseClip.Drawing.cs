/*
 * Paints one frame of an endless flight scene, back to front: two scrolling skies, the warning
 * band, the boss, enemies, shots and the squad. No object is simulated between frames: ShipX and
 * BossAt give a position for whatever moment is asked, so the draw methods ask about past moments
 * to place shots in flight and about coming ones to place hits. Draw picks the layers from the
 * fields of the widget, and Put scales and places the sprites, while skies and band go to the list
 * directly.
 */
namespace Quorvel.Game.Sdk;

// Every picture follows from the time alone. Places are shares of the frame, from its middle.
public sealed partial class HouseClip
{
    private const float ShipLine = -0.33f;
    private const float HitLine = 0.14f;
    /// <summary>
    /// In frame heights per second: from ShipLine to HitLine is 0.47, so a shot needs about 0.31
    /// seconds.
    /// </summary>
    private const float ShotSpeed = 1.5f;
    private const float SecondsOfApproach = 2.2f;
    private const float SecondsOfBlast = 0.45f;

    /// <summary>The width that the sizes below are meant for.</summary>
    private const float UsualSide = 640;

    /// <summary>
    /// Found on first use and kept, as they are needed frame after frame.
    /// </summary>
    private SpriteInfo[]? _blast, _flame;

    /// <summary>
    /// Limited by the height too: 640 by 800 gives 1, and 1280 by 800 still gives 1.
    /// </summary>
    private float Zoom => MathF.Min(Size.X, Size.Y * 0.8f) / UsualSide;

    protected override void Draw(DrawList list)
    {
        if (Bounds.IsEmpty) return;
        DrawSky(list, Sprites.Find(Sky), 0.04f);
        DrawSky(list, Sprites.Find(Stars), 0.3f);
        if (WarnsOfBlow) DrawBlow(list);
        if (Boss.Length > 0) DrawBoss(list);
        // From the first enemy whose blast still burns to the last that has begun its approach. At
        // time 10 with 0.3 seconds between them these are 32 (hit at 9.6) to 40 (hit at 12). The
        // interval must be above zero, or the loop has no end.
        for (var n = (int)((_time - SecondsOfBlast) / SecondsBetweenEnemies) + 1; n * SecondsBetweenEnemies < _time + SecondsOfApproach; n++)
            DrawEnemy(list, n);
        DrawShots(list);
        DrawSquad(list);
    }

    private static float ShipX(float time) => 0.2f * MathF.Sin(time * 1.4f) + 0.06f * MathF.Sin(time * 3.1f);

    private void DrawSky(DrawList list, SpriteInfo sky, float speed)
    {
        var size = sky.Size * (Size.X / sky.Size.X);
        // The remainder starts the first tile less than one tile below the lower edge, so no gap
        // shows and the jump back is unseen. With a height of 800, tiles of 640, speed 0.04 and
        // time 10, tiles start at -720 and -80.
        for (var y = -Size.Y / 2 - _time * speed * Size.Y % size.Y; y < Size.Y / 2; y += size.Y)
            list.Quad(sky, new Placement(Object.ToWorld(new Vector2(0, y)), 0, Object.Scale), size, new Vector2(0.5f, 0), new Paint(Tint, default));
    }

    private void DrawSquad(DrawList list)
    {
        var x = ShipX(_time);
        _flame ??= Sprites.FindFrames("flame");
        Put(list, _flame[(int)(_time * 20) % _flame.Length], new Vector2(x, ShipLine), 70, blend: Blend.Add, offset: new Vector2(0, -84));
        // The turn comes from the last 0.1 seconds of movement: flying right makes it negative.
        Put(list, Sprites.Find(Ship), new Vector2(x, ShipLine), 170, turn: (ShipX(_time - 0.1f) - x) * 160);
        for (var side = -1; side <= 1; side += 2)
            Put(list, Sprites.Find(Drone), new Vector2(ShipX(_time - 0.1f), ShipLine), 84, offset: new Vector2(side * 124, -24));
    }

    private void DrawShots(DrawList list)
    {
        // Shots end just below the boss, or beyond the upper edge at 0.5 if there is none.
        var reach = (Boss.Length > 0 ? 0.24f : 0.55f) - ShipLine;
        // Backwards from the newest shot until one has flown too far: at time 10 with 0.09 seconds
        // between shots, from 111 to 105.
        for (var n = (int)(_time / SecondsBetweenShots); (_time - n * SecondsBetweenShots) * ShotSpeed < reach; n--)
        {
            var fired = n * SecondsBetweenShots;
            // The x is that of the moment of firing, so a shot flies straight while the ship sways
            // on.
            var place = new Vector2(ShipX(fired), ShipLine + (_time - fired) * ShotSpeed);
            for (var side = -1; side <= 1; side += 2)
            {
                Put(list, Sprites.Find(Shot), place, 64, offset: new Vector2(side * 20, 40));
                if (n % 2 == 0) Put(list, Sprites.Find(DroneShot), place with { X = ShipX(fired - 0.1f) }, 44, offset: new Vector2(side * 124, 0));
            }
        }
    }

    /// <summary>Each one swings in so that it meets the shots just when its time has come.</summary>
    private void DrawEnemy(DrawList list, int number)
    {
        var hit = number * SecondsBetweenEnemies;
        // The x is where the ship was when it fired the shot that reaches HitLine at the time of
        // the hit.
        var end = new Vector2(ShipX(hit - (HitLine - ShipLine) / ShotSpeed), HitLine - number % 3 * 0.05f);
        var left = (hit - _time) / SecondsOfApproach;
        if (left <= 0)
        {
            _blast ??= Sprites.FindFrames("explosion");
            // The frame follows the share of the blast that is over; the minimum keeps rounding at
            // its end inside the array.
            Put(list, _blast[Math.Min(_blast.Length - 1, (int)((_time - hit) / SecondsOfBlast * _blast.Length))], end, 190);
            return;
        }
        var side = number % 2 * 2 - 1;
        // Both offsets shrink to zero with what is left, so the path ends exactly where the blast
        // begins. At the start the enemy is 0.6 higher, above the frame.
        Put(list, Sprites.Find(Enemy), end + new Vector2(side * 0.36f * MathF.Sin(left * 2.6f), left * left * 0.6f), 96,
            turn: side * -40 * MathF.Cos(left * 2.6f));
    }

    private void DrawBoss(DrawList list)
    {
        const int shotsInFan = 7;
        const float secondsBetweenFans = 0.8f;
        for (var fan = 0; fan < 3; fan++)
        {
            // Three fans are in flight, 0.8 seconds apart: at time 10 their ages are 0.4, 1.2 and
            // 2.
            var age = _time % secondsBetweenFans + fan * secondsBetweenFans;
            for (var i = 0; i < shotsInFan; i++)
            {
                var angle = (i - (shotsInFan - 1) / 2f) * 0.42f;
                // The middle shot is left out, which opens a gap straight below the boss.
                if (i != shotsInFan / 2)
                    Put(list, Sprites.Find(BossShot), BossAt(_time - age), 40, offset: new Vector2(MathF.Sin(angle), -MathF.Cos(angle)) * age * 380);
            }
        }
        Put(list, Sprites.Find(Boss), BossAt(_time), 400);
    }

    /// <summary>Where the ship is not when the blow falls.</summary>
    private void DrawBlow(DrawList list)
    {
        const float secondsBetweenBlows = 2.5f, secondsOfMark = 1.2f, secondsOfBlow = 0.45f, widthOfBlow = 0.2f;
        var age = _time % secondsBetweenBlows;
        if (age > secondsOfMark + secondsOfBlow) return;
        var falls = age > secondsOfMark;
        // Taken for the middle of the blow, 1.425 seconds into the cycle, so the band stands still
        // from mark to strike.
        var ship = ShipX(_time - age + secondsOfMark + secondsOfBlow / 2);
        var place = new Vector2(ship + (ship > 0 ? -0.3f : 0.3f), 0.24f);
        var (sprite, tint) = (Sprites.Find("warning_band"), falls ? Colour.Parse("FFF3C8") : Colour.Parse("FF5A46C0"));
        list.Quad(sprite, new Placement(Object.ToWorld(place * Size), 0, Object.Scale), new Vector2(widthOfBlow * Size.X, Size.Y * 0.8f), new Vector2(0.5f, 1),
            new Paint(tint, falls ? Blend.Add : default));
    }

    private static Vector2 BossAt(float time) => new(ShipX(time - 0.5f) * 0.7f, 0.29f + 0.015f * MathF.Sin(time * 2));

    private void Put(DrawList list, SpriteInfo sprite, Vector2 place, float size, float turn = 0, Blend blend = default, Vector2 offset = default)
    {
        // The longer side gets the size and the shape is kept: 100 by 200 at size 170 and Zoom 1
        // becomes 85 by 170.
        var shape = sprite.Size * (size * Zoom / MathF.Max(sprite.Size.X, sprite.Size.Y));
        list.Quad(sprite, new Placement(Object.ToWorld(place * Size + offset * Zoom), turn, Object.Scale), shape, new Vector2(0.5f), new Paint(Tint, blend));
    }
}
