/*
 * Refreshes a bullet's look in OnEnable, so that an object which is switched off and on again
 * starts its next flight afresh. The two picture classes share ShowAny, while the scale tween
 * works alone and is undone in OnDisable. Random looks are drawn from Rng.Looks, apart from the
 * Rng.Play that decides movement and throws.
 */
namespace Quorvel.Game.Combat;

/// <summary>Lets the green frog's bullet swell anew in every flight.</summary>
public sealed class BulletEnemyController : Behaviour
{
    public TypeEnemyBullet typeEnemyBullet;
    public TweenScale? tweenScaleEchGreen;

    public enum TypeEnemyBullet { MainWeapon = 0, EchGreen = 1 }

    protected override void OnEnable()
    {
        if (typeEnemyBullet == TypeEnemyBullet.EchGreen) tweenScaleEchGreen?.Restart();
    }

    protected override void OnDisable()
    {
        if (typeEnemyBullet != TypeEnemyBullet.EchGreen || tweenScaleEchGreen == null) return;
        // The tween is halted before the scale is reset, so that it cannot write over the reset
        // value.
        tweenScaleEchGreen.Pause();
        Object.ResetLocalScale();
    }
}

/// <summary>Another picture in every flight.</summary>
public sealed class BulletEnemyCubeController : Behaviour
{
    public string[] sprBullet = [];
    public Sprite? spr;

    protected override void OnEnable() => BulletRandomSprite.ShowAny(spr ??= Object.Need<Sprite>(), sprBullet);
}

/// <summary>Another picture, and perhaps another colour, in every flight.</summary>
public sealed class BulletRandomSprite : Behaviour
{
    public Sprite spriteRenderer = null!;
    public string[] sprites = [];
    public bool isRandomColor;
    public Colour color1 = Colour.White;
    public Colour color2 = Colour.White;

    protected override void OnEnable()
    {
        ShowAny(spriteRenderer, sprites);
        // Each channel is drawn separately, so the tint can be a mix off the straight line between
        // the two colours.
        if (isRandomColor)
            spriteRenderer.Tint = new Colour(Rng.Looks.Range(color1.R, color2.R), Rng.Looks.Range(color1.G, color2.G), Rng.Looks.Range(color1.B, color2.B));
    }

    internal static void ShowAny(Sprite sprite, string[] pictures)
    {
        // With no pictures given, the sprite keeps the one it has.
        if (pictures.Length > 0) sprite.Name = pictures[Rng.Looks.Range(0, pictures.Length)];
    }
}
