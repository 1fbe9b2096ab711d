namespace Quorvel.Game.Kit;

public partial class BaseEnemy
{
    private const float KeptEachWorld = 7 / 8f, LeastKept = 0.2f;

    /// <summary>How much tougher the world or the mode makes it. What it carries, such as the cores of a shield, grows by the same.</summary>
    public float Growth { get; internal set; } = 1;

    /// <summary>Reads health and crash damage from the tables, with the factors of world and difficulty.</summary>
    public void GetDataNew()
    {
        (maxHP, damageCrash, Growth) = (_own.Hp, _own.Crash, GameContext.CoeffByDifficult());
        if (iDGetData.Length == 0) return;
        if (BattleContext.EnemyRow(iDGetData) is not { } row)
        {
            Log.Error($"There is no enemy {iDGetData} in DataEnemyNew.csv; {Object.Name} keeps its template's health");
            return;
        }
        ModeRules.Now.Arm(this, row);
    }

    /// <summary>Whole again. No turn brings it, yet it grows with a side mode as its boss does.</summary>
    public void FillWithoutTurn()
    {
        LevelManager.Instance?.OnInitFreeEnemy?.Invoke(this);
        currentHP = maxHP;
    }

    /// <summary>Multiplies both; the reward follows the health.</summary>
    public void Strengthen(float health, float crash) => (maxHP, damageCrash, score) = (Times(maxHP, health), Times(damageCrash, crash), Times(maxHP, health));

    /// <summary>Takes the place of what the common row says; an entry that this row lacks stays.</summary>
    public void ReadOwn(IReadOnlyList<long> hp, IReadOnlyList<long> crash, string crashType) =>
        (maxHP, damageCrash, crashingType) = (At(hp, indexHP) ?? maxHP, At(crash, indexDmgCrash) ?? damageCrash, crashType);

    /// <summary>Only how hard it crashes: its health comes from elsewhere.</summary>
    public void ReadCrash(DataEnemyNewSheetSource row, float factor)
    {
        if (At(row.damageCrash, indexDmgCrash) is { } crash) damageCrash = Times(crash, factor);
        crashingType = row.crashType;
    }

    /// <summary>As strong as the chosen world and difficulty make it, and worth its health.</summary>
    public void ReadForWorld(DataEnemyNewSheetSource row)
    {
        var difficulty = GameContext.CoeffByDifficult();
        var world = GameContext.CURRENTWORLD;
        if (At(row.hp, indexHP) is { } hp)
        {
            maxHP = Times(hp, difficulty * ShareKept(world));
            if (BattleContext.IsCampaign && typeEnemyDropResource != TypeEnemyDropResource.Boss)
                maxHP = Times(maxHP, Difficulty.Named(GameContext.DIFFICULT_CAMPAIGN).ShareOfHealth);
            if (BattleContext.IsCampaign && typeEnemyDropResource == TypeEnemyDropResource.Nhang_Ruoi_Muoi)
                maxHP = Times(maxHP, DataCoefficientEnemySheetSource.Get(world).fodder);
            maxHP += Times(maxHP, WexoCacheGame.GetCoeffEnemyNewWorld(world));
            if (BattleContext.IsCampaign && GameContext.IsBossLevel && typeEnemyDropResource == TypeEnemyDropResource.Boss)
                maxHP = Times(maxHP, WexoCacheGame.GetHpEnemyByWorld(world));
            score = maxHP;
        }
        ReadCrash(row, GameContext.DamageByDifficult());
    }

    public void LoadEnemyHP(float coeff) => maxHP = Times(maxHP, coeff);

    public void LoadEnemyDamage(float coeff)
    {
        if (iDGetData.Length == 0 || BattleContext.EnemyRow(iDGetData) is not { } row) return;
        if (At(row.damageCrash, indexDmgCrash) is { } crash) damageCrash = Times(crash, coeff);
        enemyDamageController?.ResetDamage(coeff);
    }

    /// <summary>Later waves of a survival level are tougher.</summary>
    private void FillHealth()
    {
        if (BattleContext.IsCampaign && GameContext.levelCampaignType == GameContext.LevelCampaignType.Survivor && LevelManager.Instance is { } level)
        {
            var tougher = 1 + 0.05f * level.CurrentSequenceWaveIndex;
            LoadEnemyHP(tougher);
            LoadEnemyDamage(tougher * GameContext.DamageByDifficult());
        }
        if (maxHP < 1) maxHP = HealthWithoutData;
        currentHP = maxHP;
    }

    private void SetCoinDrop()
    {
        if (enemyDropItem == null || !BattleContext.IsCampaign) return;
        var (least, below) = BattleContext.CoinDrop;
        var share = (MainScene.Instance?.rateDropByTimePlayLevel ?? 100) / 100;
        enemyDropItem.SetCoinDrop((int)(Rng.Play.Range(least, below) * share), this);
    }

    private float ShareKept(int world) =>
        LastOwnWorld == 0 || world <= LastOwnWorld ? 1 : MathF.Max(LeastKept, MathF.Pow(KeptEachWorld, world - LastOwnWorld));

    private static long? At(IReadOnlyList<long> list, int index) => index >= 0 && index < list.Count ? list[index] : null;

    // Late worlds reach numbers that must stop at the top rather than turn negative.
    private static long Times(long value, double factor) => (long)Math.Clamp(value * factor, long.MinValue / 2, long.MaxValue / 2);
}
