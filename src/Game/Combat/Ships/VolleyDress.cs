namespace Quorvel.Game.Combat;

/// <summary>
/// What a ship's ranks add to its main gun's shots, all of it made of that shot: every second rank one thing more, up to the last. Only a look: number,
/// reach and power are the gun's.
/// </summary>
public sealed class VolleyDress : Drawable
{
    /// <summary>The main gun's shot in white, to tint; and that of whatever else fires with it.</summary>
    [PictureName] public string Ghost = "ship_ghost1", OtherGhost = "";

    /// <summary>Joins the shots of a volley.</summary>
    [PictureName] public string Thread = "volley_thread";

    /// <summary>The ship's own colour, and the second one that rank X brings.</summary>
    public Colour Light = Colour.Parse("2E9BFF");
    public Colour Second = Colour.Parse("7FD4FF");

    private const int MostShots = 192;
    private const float SecondsOfBeat = 0.48f, ShareOfBeat = 0.25f;
    private const float NearestTogether = 0.9f, FarthestTogether = 1.9f, WidthOfThread = 0.24f, WidthOfHeavy = 1;
    private const float SecondsOfSpectre = 0.5f, SpeedOfSpectre = 18, SizeOfSpectre = 7;

    /// <summary>
    /// From the ship: there its light begins to fade, and there the shots fly on alone. Lit to the top, a volley's rows would flicker on half of the screen.
    /// </summary>
    private const float FadesFrom = 1.5f, FadesUntil = 4.5f;

    /// <summary>How much of a shot lies ahead of its place, as its picture hangs there.</summary>
    private const float ShareAhead = 0.32f;

    private static readonly Vector2 Hanging = new(0.5f, 1 - ShareAhead);

    private readonly BrxBullet[] _shots = new BrxBullet[MostShots];
    private readonly ulong[] _order = new ulong[MostShots];
    private int _count;
    private Aircraft _ship = null!;
    private (Vector2 From, double At) _spectre = (default, -SecondsOfBeat);

    /// <summary>In the order in which the ranks bring them.</summary>
    private enum Step { Plain, Echo, Trail, Colour, Beat, Company, Spectre }

    /// <summary>How a shot flies with its neighbours: side by side, or one after the other.</summary>
    private enum Row { Abreast, Stream, Weaving, WeavingBack }

    protected override float Reach => View.Height;

    private Step Grown => (Step)Math.Clamp(((int)_ship.Rank - 1) / 2, 0, (int)Step.Spectre);

    protected override void OnWake() =>
        _ship = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void OnUpdate()
    {
        if (Grown != Step.Spectre || Time.Now - _spectre.At < SecondsOfBeat || !IsBeat(Time.Now)) return;
        if (_ship.mainWeaponBrxShotCtrl is { shooting: true } gun) _spectre = (gun.Object.Position, Time.Now);
    }

    protected override void Draw(DrawList list)
    {
        var grown = Grown;
        if (grown == Step.Plain || BrxBulletManager.instance is not { } manager) return;
        Gather(manager.Bullets);
        if (grown == Step.Spectre) ShowSpectre(list);
        var (own, ghost, other) = (_ship.GetSpriteMainWeaponUse(), Sprites.Find(Ghost), Sprites.Find(OtherGhost.Length > 0 ? OtherGhost : Ghost));
        for (var i = 0; i < _count; i++)
        {
            if (_shots[i].Object.Get<Sprite>() is not { } shown || GlowAt(_shots[i].Object.Position) <= 0) continue;
            var picture = shown.Name == own ? ghost : other;
            Dress(list, picture, i, shown.ShownSize, grown);
            // What flies beside the main gun's shots leaves them the room.
            if (grown >= Step.Company && picture == ghost) Accompany(list, picture, i, shown.ShownSize);
        }
        Array.Clear(_shots, 0, _count);
    }

    private float GlowAt(Vector2 place) =>
        Math.Clamp((FadesUntil - Vector2.Distance(place, _ship.Object.Position)) / (FadesUntil - FadesFrom), 0, 1);

    private static bool IsBeat(double time) => time % SecondsOfBeat < SecondsOfBeat * ShareOfBeat;

    // Gun by gun and volley by volley, and in each from left to right; those of a stream in the order in which they left.
    private void Gather(IReadOnlyList<BrxBullet> bullets)
    {
        _count = 0;
        for (var i = 0; i < bullets.Count && _count < MostShots; i++)
        {
            if (bullets[i] is not { parentShot: VelkorShootSetData shot } bullet || shot.playerInitScript != _ship.playerInitScript
                || shot.typeGunPlayerShotBulletHell != TypeGunPlayerShotBulletHell.AircraftMainPower) continue;
            var gun = shot.shotCtrl == _ship.mainWeaponBrxShotCtrl ? 0ul : 4;
            var (age, x) = ((ulong)(bullet.Age * 250), (ulong)((bullet.Object.Position.X + 64) * 1024));
            _order[_count] = gun + (ulong)RowOf(bullet, shot) << 48 | age << 24 | x;
            _shots[_count++] = bullet;
        }
        Array.Sort(_order, _shots, 0, _count);
    }

    private static Row RowOf(BrxBullet bullet, VelkorShootSetData shot) => shot is not VelkorNwayShotStream stream ? Row.Abreast
        : stream.m_weaveRange <= 0 ? Row.Stream : bullet.WeavesBack ? Row.WeavingBack : Row.Weaving;

    private Row RowOf(int shot) => (Row)(_order[shot] >> 48 & 3);

    private void Dress(DrawList list, SpriteInfo picture, int shot, Vector2 size, Step grown)
    {
        var bullet = _shots[shot];
        var glow = GlowAt(bullet.Object.Position);
        // A volley keeps its beat for as long as it flies.
        var beats = grown >= Step.Beat && IsBeat(Time.Now - bullet.Age);
        // A stream's shots and the heavy ones have less room around them.
        var isClose = RowOf(shot) != Row.Abreast || size.X > WidthOfHeavy;
        var (echo, trail) = isClose ? (beats ? 1.6f : 1.35f, 1.4f) : beats ? (1.9f, 2.4f) : (1.45f, 1.8f);
        if (grown >= Step.Trail)
            list.Quad(picture, bullet.Object, size * new Vector2(0.85f, trail), new Vector2(0.5f, 1 - ShareAhead / trail),
                new Paint(grown >= Step.Colour ? Second.WithAlpha(0.6f * glow) : Light.WithAlpha(0.4f * glow), Blend.Add));
        list.Quad(picture, bullet.Object, size * echo, Hanging, new Paint(Light.WithAlpha(0.7f * glow), Blend.Add));
    }

    /// <summary>A thread of light to the next shot, and paler twins outside of a volley's ends or beside a stream.</summary>
    private void Accompany(DrawList list, SpriteInfo picture, int shot, Vector2 size)
    {
        var (row, place, turn) = (RowOf(shot), _shots[shot].Object.Position, _shots[shot].Object.Rotation);
        var (before, after) = (IsJoined(shot - 1), IsJoined(shot));
        if (after) Join(list, place, _shots[shot + 1].Object.Position, row == Row.Abreast ? WidthOfThread : WidthOfThread * 2.2f);
        if (row != Row.Abreast)
        {
            // Where another gun's shots fly beside them there is no room.
            if (shot % 3 != 0 || OtherGhost.Length > 0) return;
            // Beside strands that weave, they fly straight.
            if (row != Row.Stream) turn = 0;
            (before, after) = (false, false);
        }
        var right = Angles.Direction(turn) * size.X * (row == Row.Abreast ? 0.75f : 1.1f);
        if (!before) Twin(list, picture, size, place, after ? place - _shots[shot + 1].Object.Position : -right, turn);
        if (!after) Twin(list, picture, size, place, before ? place - _shots[shot - 1].Object.Position : right, turn);
    }

    /// <summary>The next one belongs to the same volley or strand.</summary>
    private bool IsJoined(int shot)
    {
        if (shot < 0 || shot + 1 >= _count) return false;
        var part = RowOf(shot) == Row.Abreast ? 24 : 48;
        return _order[shot] >> part == _order[shot + 1] >> part;
    }

    private void Twin(DrawList list, SpriteInfo picture, Vector2 size, Vector2 place, Vector2 aside, float turn)
    {
        if (aside.Length() > 1) aside = Vector2.Normalize(aside);
        list.Quad(picture, new Placement(place + aside, turn, Vector2.One), size * 0.8f, Hanging, new Paint(Second.WithAlpha(0.8f * GlowAt(place)), Blend.Add));
    }

    private void Join(DrawList list, Vector2 from, Vector2 to, float width)
    {
        var way = to - from;
        var length = way.Length();
        if (length is < 0.01f or > FarthestTogether) return;
        var share = Math.Clamp((FarthestTogether - length) / (FarthestTogether - NearestTogether), 0, 1);
        var side = new Vector2(-way.Y, way.X) / length * width;
        list.Free(Sprites.Find(Thread), from - side, to - side, to + side, from + side, Vector2.Zero, Vector2.One,
            new Paint(Second.WithAlpha(0.8f * share * GlowAt(from)), Blend.Add));
    }

    // A great shot that is only light: it is gone before it could hide what comes.
    private void ShowSpectre(DrawList list)
    {
        var age = (float)(Time.Now - _spectre.At) / SecondsOfSpectre;
        if (age is < 0 or >= 1) return;
        var picture = Sprites.Find(Ghost);
        var size = picture.Size / SpriteInfo.PixelsPerUnit * SizeOfSpectre * (0.6f + 0.4f * age);
        for (var echo = 0; echo < 3; echo++)
        {
            var place = _spectre.From + new Vector2(0, age * SecondsOfSpectre * SpeedOfSpectre - echo * 0.5f);
            list.Quad(picture, new Placement(place, 0, Vector2.One), size * (1 - 0.12f * echo), Hanging,
                new Paint((echo == 0 ? Light : Second).WithAlpha((0.6f - 0.15f * echo) * (1 - age * age)), Blend.Add));
        }
    }
}
