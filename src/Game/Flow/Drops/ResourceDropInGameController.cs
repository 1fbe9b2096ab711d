/*
 * Gives a level its drops by hanging handlers on the static KillDrops hooks and rolling when one
 * is raised. SetDataStart lets the session's rules set up the drops and starts the weekly medals.
 * For a campaign, PlanCampaign chooses the gem's wave and subscribes to NextWave, and ArmCampaign
 * then arms the hooks as the waves come. PlanCampaign must run first, because ArmCampaign compares
 * with _waveDrop and _waveMax. A handler spawns through Drop and clears its hook, either before
 * its roll or only after a success.
 */
namespace Quorvel.Game.Flow;

/// <summary>
/// Decides which gems, engines, energy and cards a level lets go, wave by wave and within what a day may bring. An armed hook is raised by the next kills.
/// </summary>
public sealed partial class ResourceDropInGameController : Behaviour, IJoinsLevel
{
    private const int LastWorldWithoutEngines = 3, WavesOfLongLevel = 10;

    private static ResourceDropInGameController? _instance;

    /// <summary>Percent.</summary>
    public int rateDropGem = 80;
    public int valueDropGemMin = 1, valueDropGemMax = 1;

    [TemplateName] public string itemGem = "ItemGem", itemEnergy = "ItemEnergy", itemSupperAttack = "ItemSuperAttack";

    /// <summary>One of them is drawn for each drop.</summary>
    public string[] itemCard = ["ItemCardAircraft", "ItemCardWing", "ItemCardDrone"], listItemEngine = ["ItemEngine"];

    private int _waveDrop, _waveMax;
    private int _countOnDrop;
    private bool _isSetDropGem, _isSetDropEngine;

    public static ResourceDropInGameController? Instance => _instance.OrNull();

    /// <summary>The super attack in the air is a pilot's own: it opens no slot.</summary>
    public bool IsPilotBooster { get; set; }

    private static ControllResourceCollectSheetSource Cap => ControllResourceCollectSheetSource.Get(GameContext.CURRENTWORLD);

    protected override void OnWake() => _instance = Instance ?? this;

    /// <summary>
    /// The hooks are static and would otherwise go on holding methods of this object.
    /// </summary>
    protected override void OnDisable() => KillDrops.Clear();

    public void JoinLevel(LevelManager level) => SetDataStart();

    public void SetDataStart()
    {
        if (MainScene.Instance is not { } session) return;
        session.Rules.SetUpDrops(this);
        if (IWeeklyMedals.Running is not { } week) return;
        KillDrops.WeeklyEventItem = OnDropItemEventWeekly;
        _ = Run(StartCountTimeDropItemWeekly(week));
    }

    public void PlanCampaign(MainScene session)
    {
        _waveMax = session.WaveCount;
        var isShort = _waveMax < WavesOfLongLevel || _waveMax == WavesOfLongLevel && session.levelManagerNew is Tarnwell.LevelFrame;
        // The bounds leave room at the end of the level: 8 waves give Range(1, 5), 12 give
        // Range(3, 9). Max keeps the range from being empty in very short levels, where 4 waves
        // give Range(1, 2).
        _waveDrop = isShort ? Rng.Play.Range(1, Math.Max(2, _waveMax - 3)) : Rng.Play.Range(3, _waveMax - 3);
        session.NextWave += index => ArmCampaign(index + 1);
    }

    /// <summary>The chance of a gem: less in worlds left behind, and less with each one found today.</summary>
    public static int GetRateDropGem(int basePercent, int today, int level, int maxLevel, bool isReplay)
    {
        var least = (int)RemoteConfigManager.Config.min_drop_gem_ingame;
        if (isReplay && level < maxLevel) return least;
        // With a base of 80, one world behind and 2 gems today this is 80 - (10 + 10) = 60, unless
        // min_drop_gem_ingame is higher.
        return Math.Max(basePercent - (Math.Abs(10 * (GameContext.WorldOf(level) - GameContext.WorldOf(maxLevel))) + 5 * today), least);
    }

    /// <summary>Whether the chosen level gives a gem now.</summary>
    public static bool RollGem(int basePercent)
    {
        var (today, level) = (CacheGame.GetNumGemGetToday(), GameContext.CURRENTLEVEL);
        var isReplay = WexoCacheGame.GetTimePlayLevel(level, GameContext.DIFFICULT_CAMPAIGN) > 1;
        return today < Cap.gem && GetRateDropGem(basePercent, today, level, CacheGame.GetMaxLevel3Difficult(), isReplay) >= Rng.Play.Range(0, 101);
    }

    public static bool RollEnergy() =>
        100 * EnergyDropInGameSheetSource.Get(GameContext.CURRENTWORLD).rate_drop >= Rng.Play.Range(0, 101) && CacheGame.GetNumEnergyGetToday() < Cap.energy;

    /// <summary>
    /// The roll starts at 1, so a rate_drop of 0 gives no card.
    /// </summary>
    public static bool RollCard() =>
        100 * CardDropInGameSheetSource.Get(GameContext.CURRENTWORLD).rate_drop >= Rng.Play.Range(1, 101) && CacheGame.GetNumCardGetToday() < Cap.card;

    public void OnDropGem(Vector2 place)
    {
        // Counts tries, not gems: with a limit of 5 the first five calls may roll, and a sixth
        // takes the hook away.
        if (++_countOnDrop <= RemoteConfigManager.Config.countCallDropGemInGame) DropItemGem(place);
        else KillDrops.Gem = null;
    }

    public void DropItemGem(Vector2 place)
    {
        // A miss keeps the hook, so the next kill tries again until OnDropGem's count runs out.
        if (!RollGem(rateDropGem)) return;
        KillDrops.Gem = null;
        // With both values at 1 the upper bound becomes 2, so that there is something to draw
        // from.
        var count = LevelNode.IsBoss(GameContext.CURRENTLEVEL)
            ? Rng.Play.Range(1, 3) : Rng.Play.Range(valueDropGemMin, Math.Max(valueDropGemMin + 1, valueDropGemMax));
        for (; count > 0; count--) _ = Drop(itemGem, place);
    }

    /// <summary>Every kill tries again until one drops.</summary>
    public void OnDropItemEngine(Vector2 place)
    {
        var world = GameContext.CURRENTWORLD;
        if (world <= LastWorldWithoutEngines || !NetManager.Instance.IsOnline || EngineDraws.IsDayFull) return;
        if (!GetEngineDrop(world)) return;
        KillDrops.Engine = null;
        Drop(listItemEngine.GetRandom()!, place)?.Get<PuMonoEngineItemData>()?.SetData(EngineDraws.Draw(world));
    }

    /// <summary>Whether a kill in that world leaves an engine; a booster helps.</summary>
    public static bool GetEngineDrop(int world) =>
        Rng.Play.Range(0, 101) <= 100 * EngineDropInGameSheetSource.Get(world).rate_drop + EnemyDropItemBonus.percentBonusDropEngine;

    public void OnDropItemEnergy(Vector2 place)
    {
        // Cleared before the roll: one kill decides, and a miss is final unless ArmCampaign arms
        // the hook again.
        KillDrops.Energy = null;
        if (RollEnergy()) _ = Drop(itemEnergy, place);
    }

    public void OnDropItemCard(Vector2 place)
    {
        KillDrops.Card = null;
        if (RollCard()) _ = Drop(itemCard.GetRandom()!, place);
    }

    /// <summary>
    /// The flag becomes true only if the item was really spawned; an unknown template leaves it
    /// false.
    /// </summary>
    public void DropItemSuperPilotBooster(Aircraft aircraft) =>
        IsPilotBooster = PUController.Helps(itemSupperAttack) && Drop(itemSupperAttack, aircraft.Object.Position) != null;

    private void ArmCampaign(int wave)
    {
        if (wave >= _waveDrop && !_isSetDropGem)
        {
            (_isSetDropGem, KillDrops.Gem) = (true, OnDropGem);
            foreach (var running in Simple.Center.Instance.All<IDropsInCampaign>()) running.OnGemWave(this);
        }
        if (wave < 2) return;
        // Armed once, half way or else at the last wave. With 10 waves that is wave 5; with 3,
        // half way is wave 1, which the check above turns back, so wave 3 arms it.
        if (!_isSetDropEngine && (wave == _waveMax || wave == _waveMax / 2)) (_isSetDropEngine, KillDrops.Engine) = (true, OnDropItemEngine);
        if (IsCheckWave(wave))
        {
            (KillDrops.Energy, KillDrops.Card) = (OnDropItemEnergy, OnDropItemCard);
            if (GameContext.CURRENTLEVEL != LevelWithoutVideoBox) ArmVideoBox();
        }
        if (wave != _waveMax) return;
        foreach (var running in Simple.Center.Instance.All<IDropsInCampaign>()) running.OnLastWave(this);
    }

    /// <summary>
    /// Whole division: 10 waves give 5 and 6, 3 waves give 1 and 2. Energy and card are armed at
    /// both, so each may get two tries.
    /// </summary>
    private bool IsCheckWave(int wave) => wave == _waveMax / 2 || wave == 2 * _waveMax / 3;

    private static SceneObject? Drop(string item, Vector2 place) => Templates.Has(item) ? BattlePools.ItemPool.Spawn(Templates.Get(item), place) : null;
}
