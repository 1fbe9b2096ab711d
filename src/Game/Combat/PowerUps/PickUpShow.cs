/*
 * Spawns an effect on the ship for a pick-up, with words for some kinds. Show looks the kind up in
 * Looks, takes the template from the current EffectList and hangs a pooled object under the ship.
 * If the Look has a term, Words makes the text that EffectItemPowerup shows.
 */
using System.Globalization;

namespace Quorvel.Game.Combat;

/// <summary>What is seen when the ship picks something up.</summary>
internal static class PickUpShow
{
    private const double SecondsBetweenGlints = 0.1;

    private static readonly Func<EffectList, SceneObject?> Item = list => list.PlayerTriggerItem;

    /// <summary>
    /// Templates are given as functions, so they are read from the EffectList that is current at
    /// each pick-up, not when this table is built.
    /// </summary>
    private static readonly Dictionary<powerupName, Look> Looks = new()
    {
        [powerupName.coin] = new(list => list.PlayerTriggerCoin),
        [powerupName.gem] = new(list => list.PlayerTriggerGem),
        [powerupName.powerUp] = new(list => list.PlayerTriggerPowerUp),
        [powerupName.superAttack] = new(list => list.PlayerTriggerPowerUp),
        [powerupName.shield] = new(list => list.PlayerTriggerPowerUp),
        [powerupName.atk] = new(list => list.FXItemAtk, "msg_powerup_atk", ShowsPercent: true),
        [powerupName.spd] = new(list => list.FXItemSpeed, "msg_powerup_speed", ShowsPercent: true),
        [powerupName.bulletLine] = new(list => list.FXItemBulletUp, "msg_powerup_bulletline"),
        [powerupName.itemBulletHeatMissile] = new(list => list.FXItemMissile, "msg_powerup_misile"),
        [powerupName.itemBulletLaserBeam] = new(list => list.FXItemLaser, "msg_powerup_laser"),
        [powerupName.itemBulletWaveCutter] = new(list => list.FXItemWaveCuter, "msg_powerup_wave"),
        [powerupName.itemBulletSuperBoom] = new(list => list.FXItemBomb, "msg_powerup_bomb"),
    };

    private static double _lastGlint;

    public static void Show(powerupName name, Aircraft ship, float amount)
    {
        if (EffectList.Instance is not { } list || !ship.Object.ActiveInTree) return;
        // A kind that isn't listed gives a Look without Effect and falls back to Item; a listed
        // kind whose template is missing shows nothing.
        var look = Looks.GetValueOrDefault(name);
        if ((look.Effect ?? Item)(list) is not { } template) return;
        // Many coins come home together; their glints would add up to a blaze.
        if (name == powerupName.coin && Time.RealNow - _lastGlint is >= 0 and < SecondsBetweenGlints) return;
        // Set only by a coin that passes the check, so skipped coins don't put off the next glint:
        // of coins at 5.00, 5.06 and 5.12 s, the first and third glint.
        if (name == powerupName.coin) _lastGlint = Time.RealNow;
        var effect = BattlePools.EffectPool.Spawn(template, parent: ship.Object);
        if (look.Term != null) effect.Get<EffectItemPowerup>()?.Show(Words(look, amount));
    }

    /// <summary>"Attack up! +30 %".</summary>
    private static string Words(Look look, float amount)
    {
        var words = Terms.Find(look.Term!);
        // An amount of 0.3 reads "+30 %"; halves round to the even number, so 0.125 reads "+12 %".
        return look.ShowsPercent ? string.Create(CultureInfo.InvariantCulture, $"{words} +{MathF.Round(amount * 100):0} %") : words;
    }

    private readonly record struct Look(Func<EffectList, SceneObject?>? Effect, string? Term = null, bool ShowsPercent = false);
}
