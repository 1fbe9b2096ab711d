namespace Quorvel.Game.Kit;

/// <summary>
/// Feeds a level of the older kit: draws a plan of waves, keeps some of them ready, and makes their enemies as strong as the run has come far.
/// </summary>
public sealed class WaveCacheManager : Behaviour
{
    public const float StrengthOfTournament = 31.25f;

    private const int ScoreOfHazard = 100, HealthAPoint = 100;

    /// <summary>It draws its own plan; else the match gives one.</summary>
    public bool isEndless = true;

    /// <summary>The level ends with the waves that were made at its start.</summary>
    public bool isNotAutoCreateWave;

    /// <summary>What lies behind its waves, where a match does not follow its room.</summary>
    public SceneObject? background;
    public List<ZigZag> zigZags = [];
    public List<GOContainer> wavePrefabos = [];
    public List<EnemyPoolInfo> limitOfEnemy = [];

    /// <summary>Waves that stand ready ahead of play.</summary>
    public int MAX_INIT_WAVE = 10;

    public float coeffTournamentLevel = StrengthOfTournament;

    private int _curWaveIndexForCreating, _curWaveIndexForStarting = -1;

    /// <summary>What the enemies of this wave are multiplied by; 0 outside a fed level.</summary>
    public static float coeff { get; set; }

    /// <summary>Set before a duel, a tournament or a co-op fight.</summary>
    public static MatchWaves? Match { get; set; }

    public Tarnwell.LevelManager? levelManager { get; private set; }

    public DataForLevel dataForLevel { get; private set; } = new();

    public int sumWave => dataForLevel.miniDatas.Count;

    private float StrengthOfWave => GetCurCoeff() * ModeRules.Now.StrengthOf(this);

    /// <summary>The index of the wave that started last.</summary>
    public int waveCount { get; private set; }

    /// <summary>The most of each enemy that one wave needs.</summary>
    public Dictionary<BaseEnemy, int> numberOfEnemy { get; } = [];

    protected override void OnDestroy()
    {
        if (levelManager != null) coeff = 0;
    }

    /// <summary>A fresh plan, as text.</summary>
    public string GetRandomZigZag() =>
        new DataForLevel { miniDatas = [.. zigZags.SelectMany(run => run.Levels)
            .Select(level => new MiniDataForLevel(level, Rng.Play.Range(0, ContainerOf(level).gos.Length)))] }.ToString();

    /// <summary>The plan's levels are its waves, each with its own strength.</summary>
    public void OneLevelAWave(int waves, Func<int, float> strength) =>
        zigZags = [.. Enumerable.Range(1, waves).Select(wave => new ZigZag($"{wave}", strength(wave)))];

    /// <summary>What the side modes' table says of a wave; its last row holds for all that follow.</summary>
    public static DataCoefficientEnemyModeSheetSource RowOf(int wave) =>
        DataCoefficientEnemyModeSheetSource.Get(Math.Min(wave, DataCoefficientEnemyModeSheetSource.GetDictionary().Count));

    public void SetZigZag(string text) => dataForLevel = DataForLevel.CreateFromData(text);

    public void OnStartWave(int waveIndex)
    {
        waveCount = waveIndex;
        if (_curWaveIndexForStarting++ == sumWave)
        {
            _curWaveIndexForStarting = 0;
            InitZigZag();
        }
        // Before its first enemy comes: beams and whatever else he brings along take their damage as they wake.
        coeff = StrengthOfWave;
        if (!isNotAutoCreateWave) CreateWave();
    }

    public void OnInitEnemy(BaseEnemy enemy)
    {
        var rules = ModeRules.Now;
        coeff = StrengthOfWave;
        enemy.LoadEnemyDamage(rules.WavesHitHarder ? coeff : 1);
        enemy.LoadEnemyHP(coeff);
        enemy.Growth = coeff;
        if (enemy is IBoss && enemy.MotherTurn?.MotherWave?.Get<BossAssaultInfo>() is { } named)
        {
            var health = (long)(named.maxHP * (double)rules.StrengthOf(this));
            (enemy.Growth, enemy.maxHP) = (coeff * health / Math.Max(1, enemy.maxHP), health);
        }
        enemy.currentHP = enemy.maxHP = Math.Max(1, enemy.maxHP);
        enemy.score = enemy.Object.Tag == BattleTags.Hazard ? ScoreOfHazard : enemy.maxHP / HealthAPoint;
    }

    public float GetCurCoeff()
    {
        if (zigZags.Count == 0) return 1;
        if (waveCount > sumWave) return zigZags[^1].coeff + ModeRules.Now.GrowthBeyondPlan * (waveCount - sumWave);
        var taken = 0;
        for (var total = 0; total < _curWaveIndexForStarting - 1 && taken < zigZags.Count; taken++) total += zigZags[taken].zigzag.AsSpan().Count(',') + 1;
        return zigZags[Math.Max(0, taken - 1)].coeff;
    }

    /// <summary>The level's first frame.</summary>
    internal void Begin(Tarnwell.LevelManager level)
    {
        levelManager = level;
        ModeRules.Now.PlanWaves(this);
        InitZigZag();
        for (var i = 0; i < MAX_INIT_WAVE; i++) CreateWave();
        foreach (var limit in limitOfEnemy)
            if (numberOfEnemy.TryGetValue(limit.enemy, out var count)) numberOfEnemy[limit.enemy] = Math.Min(count, limit.maxQuantity);
        foreach (var (enemy, count) in numberOfEnemy) BattlePools.EnemyPool.Prepare(enemy.Object, count);
        level.OnStartWave += OnStartWave;
        level.Frame.OnInitFreeEnemy = OnInitEnemy;
    }

    private void InitZigZag()
    {
        SetZigZag(ModeRules.Now.PlanOf(this) ?? "");

        // Nobody gave one, or what came is damaged: the fight takes place all the same.
        if (sumWave == 0) SetZigZag(ModeRules.Now.DrawPlan(this));
    }

    private void CreateWave()
    {
        if (sumWave == 0) return;
        var next = dataForLevel.miniDatas[_curWaveIndexForCreating % sumWave];
        _curWaveIndexForCreating = (_curWaveIndexForCreating + 1) % sumWave;
        var container = ContainerOf(next.difficulty);
        var wave = WaveSketch.Make(container.gos[Math.Clamp(next.index, 0, container.gos.Length - 1)]);
        Log.Info("waveInit: " + wave.Name);
        CountNeeds(wave);
        levelManager!.AddWave(wave.Need<Tarnwell.WaveManager>(), container.waveTime);
        foreach (var turn in wave.GetAll<TurnManager>()) turn.OnInitEnemy = OnInitEnemy;
    }

    private void CountNeeds(SceneObject wave)
    {
        var needs = RandomPoolUtils.CountEnemy(wave) ?? [];
        foreach (var turn in wave.GetAll<TurnManager>())
            if (turn is not TurnDesignYarrobd1 && turn.SettingsTarget is { } enemy) needs[enemy] = needs.GetValueOrDefault(enemy) + turn.GetTotalEnemy();
        foreach (var (enemy, count) in needs) numberOfEnemy[enemy] = Math.Max(count, numberOfEnemy.GetValueOrDefault(enemy));
    }

    /// <summary>The waves of a level of the plan.</summary>
    public GOContainer ContainerOf(int difficulty) => wavePrefabos.Find(container => container.hardLevel == difficulty) ?? wavePrefabos[0];
}
