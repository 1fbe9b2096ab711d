namespace Quorvel.Game.Combat;

/// <summary>
/// What a ship's ranks add to its main gun's shots: every second one something more, up to the last. Only a look: number, reach and power are the gun's.
/// </summary>
public sealed class VolleyDress : Drawable
{
    [PictureName] public string Halo = "volley_halo", Trail = "volley_trail", Wings = "volley_wings", Star = "volley_star";

    private const float WidthOfShot = 0.68f, SecondsOfBeat = 0.48f, ShareOfBeat = 0.25f, AheadOfShot = 0.52f;

    private static readonly Colour Gold = Colour.Parse("FFD060");

    private Aircraft _ship = null!;

    /// <summary>In the order in which the ranks bring them.</summary>
    private enum Step { Plain, Halo, Trail, Colour, Beat, Wings, Star }

    protected override float Reach => View.Height;

    private Step Grown => (Step)Math.Clamp(((int)_ship.Rank - 1) / 2, 0, (int)Step.Star);

    protected override void OnWake() => _ship = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void Draw(DrawList list)
    {
        var grown = Grown;
        if (grown == Step.Plain || BrxBulletManager.instance is not { } manager) return;
        var colours = _ship.listColorFx_ShootMainWeapon;
        var colour = colours.Length == 0 ? Colour.White : grown >= Step.Colour ? colours[^1] : colours[Math.Min(1, colours.Length - 1)];
        for (var i = 0; i < manager.Bullets.Count; i++)
            if (manager.Bullets[i] is { parentShot: VelkorShootSetData shot } bullet
                && shot.typeGunPlayerShotBulletHell == TypeGunPlayerShotBulletHell.AircraftMainPower
                && shot.playerInitScript == _ship.playerInitScript) Dress(list, bullet, grown, colour);
    }

    private void Dress(DrawList list, BrxBullet bullet, Step grown, Colour colour)
    {
        var size = (bullet.Object.Get<Sprite>()?.ShownSize.X ?? WidthOfShot) / WidthOfShot;
        // A volley keeps its beat for as long as it flies.
        var beats = grown >= Step.Beat && (Time.Now - bullet.Age) % SecondsOfBeat < SecondsOfBeat * ShareOfBeat;
        var light = colour.WithAlpha(beats ? 0.8f : 0.38f);
        if (grown >= Step.Trail) Put(list, Trail, bullet, new Vector2(0.34f, grown >= Step.Star ? 2.6f : 1.7f) * size, 0.98f, light);
        Put(list, Halo, bullet, new Vector2(0.95f, 1.25f) * (beats ? size * 1.3f : size), 0.62f, light);
        if (grown >= Step.Wings) Put(list, Wings, bullet, new Vector2(1.3f, 0.95f) * size, 0.7f, light);
        if (grown < Step.Star) return;
        var star = beats ? 0.7f : 0.48f;
        Put(list, Star, bullet, new Vector2(star) * size, 0.5f - AheadOfShot / star, Gold.WithAlpha(beats ? 1 : 0.8f));
    }

    private static void Put(DrawList list, string picture, BrxBullet bullet, Vector2 size, float pivot, Colour tint) =>
        list.Quad(Sprites.Find(picture), bullet.Object, size, new Vector2(0.5f, pivot), new Paint(tint, Blend.Add));
}
