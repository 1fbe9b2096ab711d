/*
 * Gives effects and drop items by asset name, in two ways that share one dictionary. Properties
 * that go through Template hand out the template itself and leave spawning to the caller. Those
 * that go through OnScreen spawn one instance at the first read and hand out that same instance
 * afterwards. Both remember a missing asset as null, so callers have to reckon with null.
 */
namespace Quorvel.Game.Kit;

/// <summary>The level's shared effects and drop items. Each template is looked up at its first use and kept; a missing one is none.</summary>
public sealed partial class EffectList : TwlSingleton<EffectList>
{
    /// <summary>What enemies blink in before they burst, what slowed ones wear, and what they return to.</summary>
    public Colour colorEffect = new(1, 0.45f, 0.35f);
    public Colour colorSlowEnemy = new(0.55f, 0.8f, 1);
    public Colour colorNormalEnemy = Colour.White;

    /// <summary>Where the effects stand that belong to the screen.</summary>
    public SceneObject? fx_StartWin;

    /// <summary>
    /// Keyed by asset name for templates and live instances alike, so a name must be used with one
    /// of the two helpers alone. Were "Fx_Victory" read through Template first, OnScreen would find
    /// that entry and return the template instead of an instance. Keys differ by case.
    /// </summary>
    private readonly Dictionary<string, SceneObject?> _dictionaryFx = new(64);

    public SceneObject? EnemyImmortalTriggerBullet => Template("Fx_Bullet_NoDamage");
    public SceneObject? EnemyTriggerBullet => Template("Fx_Enemy_Triggerbullet");
    /// <summary>
    /// The string decides what is shown, and it need not resemble the property: this one reads a
    /// "Die" asset. An asset renamed without its string here turns into null, with no error from
    /// this class.
    /// </summary>
    public SceneObject? EnemyTriggerBulletBurstShot => Template("Fx_Enemy_Die_G");
    public SceneObject? EnemyTriggerBulletLightingBolt => Template("Fx_Enemy_Gethit_Electric");
    public SceneObject? EnemyDie => Template("Fx_Enemy_Die_M");
    public SceneObject? BossDie => Template("Fx_Boss_Die");
    public SceneObject? WarningHazzard => Template("Fx_Hazzard_warning");
    public SceneObject? PlayerTriggerItem => Template("Fx_Player_getitem");
    public SceneObject? PlayerTriggerCoin => Template("Fx_Player_GetCoin");
    public SceneObject? PlayerTriggerDiamond => Template("Fx_Player_GetDiamon");
    public SceneObject? PlayerTriggerGem => Template("Fx_Player_Gem");
    public SceneObject? PlayerTriggerPowerUp => Template("Fx_Player_Upgrade");
    public SceneObject? PlayerDie => Template("Fx_Player_Gethit");
    public SceneObject? PlayerDieAllLife => Template("Fx_Player_Die");
    public SceneObject? FXBoss2MissileExplosion => Template("Fx_Boss2MissileExplosion");
    public SceneObject? FXBoss4SpiderSilk => Template("Fx_Boss4_SpiderSilk");
    public SceneObject? FXEnemy305Nhangnangluong => Template("Fx_Enemy_305");
    public SceneObject? FXSlowEnemy => Template("Fx_Chill");
    public SceneObject? FXBurnEnemy => Template("Fx_Talent_Burn");
    public SceneObject? FXCristicalEnemy => Template("Fx_Talent_Sock");
    public SceneObject? FXStartTutorial => Template("Fx_Starttutorial");
    public SceneObject? EffectSuperBoom => Template("Type2_SuperBomb");
    public SceneObject? PlayerTriggerSock => Template("Fx_Sock_collected");
    public SceneObject? FXHealthBoss => Template("B22_Fx_Heal_Fix");
    public SceneObject? FXChargeShoot => Template("fx_ChargeShoot");
    public SceneObject? ItemPowerUp => Template("ItemPowerUp");
    public SceneObject? ItemHommingMissile => Template("ItemBulletHeatMissile");
    public SceneObject? ItemLaser => Template("ItemBulletLaserBeam");
    public SceneObject? Fx_HealthPlayer => Template("B22_Fx_Heal_Player");
    public SceneObject? ItemWaveCutter => Template("ItemBulletWaveCutter");
    public SceneObject? ItemBomb => Template("ItemBulletSuperBoom");
    public SceneObject? FXItemAtk => Template("Fx_Player_Item_Atk");
    public SceneObject? FXItemBomb => Template("Fx_Player_Item_Bomb");
    public SceneObject? FXItemBulletUp => Template("Fx_Player_Item_BulletUp");
    public SceneObject? FXItemLaser => Template("Fx_Player_Item_Laser");
    public SceneObject? FXItemMissile => Template("Fx_Player_Item_Missle");
    public SceneObject? FXItemSpeed => Template("Fx_Player_Item_Speed");
    public SceneObject? FXItemWaveCuter => Template("Fx_Player_Item_Wave");
    public SceneObject? FXIconPowerup => Template("Fx_Report_ItemBuff_UIShow");
    public SceneObject? FXIconAircraftActiveSkill => Template("Fx_Report_AdditionalSkillUse");

    /// <summary>
    /// Reading such a property is not free of effects: the first read spawns the instance, even if
    /// the caller just compares it with null.
    /// </summary>
    public SceneObject? FXStartLevel => OnScreen("Fx_Start", new Vector2(0, -4), 1);

    /// <summary>Out of the crest above the word.</summary>
    public SceneObject? FXVictory => OnScreen("Fx_Victory", new Vector2(0, 4.8f), 1);

    /// <summary>Below where bosses stand.</summary>
    public SceneObject? ActiveSkillText => OnScreen("Fx_Skill_activated", new Vector2(0, 1.2f), 1);

    /// <summary>Above the words that announce him, also where they take two lines.</summary>
    public SceneObject? WarningBoss => OnScreen("Fx_Boss_Warning", new Vector2(0, 5.2f), 1);
    /// <summary>
    /// ChangeBackground lights this one at each rush of the ground, so its first rush is also what
    /// spawns it if nobody has read it before.
    /// </summary>
    public SceneObject? FXLevelReady => OnScreen("Fx_StartLevel", Vector2.Zero, 1);

    /// <summary>
    /// Asks Has first, so that an unknown name ends as null and Get is called for known ones alone.
    /// </summary>
    private static SceneObject? Find(string asset) => Templates.Has(asset) ? Templates.Get(asset) : null;

    private SceneObject? Template(string asset)
    {
        // TryGetValue also succeeds for a stored null, so a missing asset is searched for once and
        // not at each read.
        if (!_dictionaryFx.TryGetValue(asset, out var effect)) _dictionaryFx[asset] = effect = Find(asset);
        return effect;
    }

    /// <summary>The one instance that stays on the screen; whoever needs it shows it and hides it again.</summary>
    private SceneObject? OnScreen(string asset, Vector2 place, float scale)
    {
        // OrNull turns an instance that has since been destroyed into null. The entry stays, so no
        // second one is spawned for as long as this EffectList lives.
        if (_dictionaryFx.TryGetValue(asset, out var effect)) return effect.OrNull();
        if (Find(asset) is { } template)
        {
            // Hangs under fx_StartWin, or under this object where that is unset or destroyed.
            effect = BattlePools.ExplosionPool.Spawn(template, place, parent: fx_StartWin.OrNull() ?? Object);
            // Scale and place are set at the spawn alone; whoever changes them later must put them
            // back, since later reads return the instance as it is.
            effect.LocalScale = new Vector2(scale);
        }
        // Without a template, effect is still the null that the failed lookup left, and that null
        // is stored as the answer for later reads.
        return _dictionaryFx[asset] = effect;
    }
}
