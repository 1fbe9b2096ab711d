namespace Quorvel.Game.Flow;

/// <summary>
/// What the fight itself asks: how strong enemies are, what they leave, and which help the squad may have. None of these answers needs a session.
/// </summary>
public partial class ModeRules
{
    private static ModeRules? _now;

    /// <summary>The rules of what is chosen now, kept for questions that come with every enemy.</summary>
    public static ModeRules Now
    {
        get
        {
            if (!ReferenceEquals(_now?.Flight, Flight.Current)) _now = Make();
            return _now!;
        }
    }

    // The enemies

    /// <summary>How hard the tables' shots hit: as hard as a feeder has made its last enemy.</summary>
    public virtual EnemyDamageRule Hits => new(WaveCacheManager.coeff != 0 ? WaveCacheManager.coeff : 1, ReadsEventRows: false);

    /// <summary>Gives an enemy its health and the force of its crash, from its row of the tables.</summary>
    public virtual void Arm(BaseEnemy enemy, DataEnemyNewSheetSource row) => enemy.ReadForWorld(row);

    /// <summary>How much stronger enemies are at a difficulty of an event's levels.</summary>
    public virtual float StrengthAt(DifficultModeEnum difficulty) => 1;

    /// <summary>Whether a level that sets its own factor reads the events' rows.</summary>
    public virtual bool HasEventRows => false;

    public virtual double ToughnessOfMeteors => 1;

    /// <summary>What a level holds against whoever is stronger than it was made for.</summary>
    public virtual Pressure Pressure => Pressure.None;

    /// <summary>What becomes of enemies that stay out of sight.</summary>
    public virtual EnemyKilledBy LostEnemies => EnemyKilledBy.Player;

    /// <summary>What those that the player kills may leave.</summary>
    public virtual EnemyDrops Drops => EnemyDrops.Usual;

    /// <summary>What falls nowhere as long as this mode's play is chosen as it is, whatever is flown.</summary>
    public virtual EnemyDrops Withholds => EnemyDrops.None;

    /// <summary>Missions that count the bosses which fall here.</summary>
    public virtual string[] BossMissions => [];

    /// <summary>The player killed one while the level was still open.</summary>
    public virtual void OnKill(WexoCacheGame.EnemyEnum kind) { }

    /// <param name="counts">False for hazards, and once the level is decided.</param>
    public virtual void OnBossKill(WexoCacheGame.EnemyEnum kind, bool counts) { }

    /// <summary>The player has called for the ship's skill.</summary>
    public virtual void OnShipSkill() { }

    // Its boss

    /// <summary>Bosses come one after another, each with the health that an earlier attempt has left it.</summary>
    public virtual bool IsAssault => false;

    /// <summary>Remembers that health.</summary>
    public virtual void NoteBossHealth(long health) { }

    /// <summary>The server holds the boss's health, and answers to the damage that it is told.</summary>
    public virtual bool IsBossOfServer => false;

    /// <summary>Nothing hurts any more once its boss has fallen.</summary>
    public virtual bool EndsWithBoss => false;

    /// <summary>The boss's health is shown in the event's own way.</summary>
    public virtual bool HasOwnBossBar => false;

    // Waves that a feeder makes

    /// <summary>Says how strong each of them is, and how many stand ready.</summary>
    public virtual void PlanWaves(WaveCacheManager feeder) { }

    /// <summary>The plan that was made before: a match has one for all its players.</summary>
    public virtual string? PlanOf(WaveCacheManager feeder) => feeder.isEndless ? null : WaveCacheManager.Match?.Plan;

    /// <summary>A plan for a feeder that has none yet.</summary>
    public virtual string DrawPlan(WaveCacheManager feeder) => feeder.GetRandomZigZag();

    /// <summary>By how much its enemies are multiplied, whatever the wave.</summary>
    public virtual float StrengthOf(WaveCacheManager feeder) => 1;

    /// <summary>What each wave beyond the plan adds.</summary>
    public virtual float GrowthBeyondPlan => 0;

    /// <summary>Bosses leave out their refrains: only the campaign weighs how hard they hit against all that they fire.</summary>
    public virtual bool BossesHoldBack => false;

    /// <summary>How much harder enemies hit than they are tough.</summary>
    public virtual float Fist => 1;

    /// <summary>False where later waves are tougher, but hit no harder.</summary>
    public virtual bool WavesHitHarder => true;

    /// <summary>A level's own label counts them.</summary>
    public virtual bool NamesEventWaves => false;

    /// <summary>Waves after which a level of the older kit is won.</summary>
    public virtual int? WavesToWin => null;

    // The squad

    /// <summary>Others fly for the same prize.</summary>
    public virtual bool IsAgainstPlayers => false;

    /// <summary>A partner flies along, and is told what happens here.</summary>
    public virtual bool HasPartner => false;

    /// <summary>The start of the level is seen at the ship.</summary>
    public virtual bool ShowsStart => !IsAgainstPlayers;

    public virtual bool SoundsSkills => true;

    /// <summary>The chosen squad need not have a ship.</summary>
    public virtual bool FliesWithoutShip => false;

    /// <summary>Something of this kind is lent for the flight, to be tried.</summary>
    public virtual bool Tries(GameContext.TypeOpenPopupFromTry kind) => false;

    /// <summary>How strong its opponents take the player's squads to be; none goes by his ships.</summary>
    public virtual (int Power, int Tier)? PowerOfSquad => null;

    /// <summary>Whether the power-ups that were chosen before the level count.</summary>
    public virtual bool TakesChosenBoosts => true;

    /// <summary>Whether its preparation shows the power-ups that can be chosen.</summary>
    public virtual bool ShowsChosenBoosts => true;

    /// <summary>Whether what the player has taken along for one fight is used up here.</summary>
    public virtual bool TakesLaunchItems => false;

    public virtual bool TakesHealthBooster => true;

    /// <summary>Whether its preparation offers boosters. Those that are still on from another's stay in stock, and have no effect.</summary>
    public virtual bool OffersBoosters => false;

    /// <summary>Whether the guns fire that lie about in the level.</summary>
    public virtual bool AllowsFoundGuns => true;
}

/// <summary>Kinds of things that a killed enemy may leave.</summary>
[Flags]
public enum EnemyDrops
{
    None = 0,
    Coins = 1,
    Items = 2,
    Bullets = 4,
    EventItems = 8,
    Timers = 16,
    Usual = Coins | Items | Bullets,
}
