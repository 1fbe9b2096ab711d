namespace Quorvel.Game.Ui;

/// <summary>
/// Where something precious comes into the light: first the light of its rarity gathers, then the thing stands in it white-hot, and cools to what it is.
/// What it is worth says how much light there is. Nobody waits for it, and a new showing begins anew.
/// </summary>
public sealed class RevealStage : Behaviour
{
    /// <summary>Until then the light gathers.</summary>
    public const float SecondsToMoment = 0.48f;

    /// <summary>Begins with the light.</summary>
    public const string Fanfare = "Reveal";

    private const float FromNothing = 0.12f, FromFormer = 0.82f, WingScale = 1.24f;

    /// <summary>From the beginning, and from the moment on.</summary>
    public RevealLight Sky = null!, Rays = null!, Burst = null!;

    /// <summary>Comes over the screen below it, once for several things in a row.</summary>
    public TweenAlpha Night = null!;

    public Picture Thing = null!;
    public TweenScale Growth = null!;

    /// <summary>What it was before, or the two that it is made of.</summary>
    public Picture Former = null!, Left = null!, Right = null!;

    /// <summary>A ship burns its engines and throws its own shots; one above rank X has its aura.</summary>
    public SceneObject Engines = null!;

    public Particles Shots = null!;
    public PlayEffectAircraftByRank Aura = null!;

    /// <summary>A new one as it is bought. Without one there is only the light, for what its caller places in it.</summary>
    public void Show(Worth worth, HangarUnit? unit) => Show(worth, unit ?? default, Rank.None, unit?.Picture ?? "");

    /// <param name="formers">The one that it was, or the two that it was made of.</param>
    public void Show(Worth worth, HangarUnit unit, Rank rank, string picture, params ReadOnlySpan<string> formers)
    {
        var isNight = InPlay;
        Object.Active = false;
        Sky.Take(worth);
        foreach (var late in (ReadOnlySpan<RevealLight>)[Rays, Burst])
        {
            late.Take(worth);
            late.Object.Active = false;
        }
        Put(Thing, picture);
        Put(Former, formers.Length == 1 ? formers[0] : "");
        Put(Left, formers.Length == 2 ? formers[0] : "");
        Put(Right, formers.Length == 2 ? formers[1] : "");
        // Wings are as wide as a ship, but flat.
        Growth.To = new Vector2(unit.Kind == ItemTypeEnum.Wing ? WingScale : 1);
        Growth.From = (formers.Length == 1 ? FromFormer : FromNothing) * Growth.To;
        var (isShip, shots) = (unit.Kind == ItemTypeEnum.Aircraft, $"ship_shot{unit.Number}");
        (Engines.Active, Shots.Object.Active) = (isShip, isShip && worth.Rarity >= Worth.Legendary && Sprites.Has(shots + "_0"));
        if (Shots.Object.Active) Shots.Picture = shots;
        Aura.SpawnFx_Aircraft(isShip ? rank : Rank.None, sortingOrder: 0);
        Object.Active = true;
        if (isNight) Night.JumpToEnd();
    }

    /// <summary>Has it read while the light gathers.</summary>
    private static void Put(Picture place, string picture)
    {
        place.Object.Active = picture.Length > 0;
        if (picture.Length > 0) (place.Sprite, _) = (picture, Sprites.Find(picture));
    }
}
