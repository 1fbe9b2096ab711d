namespace Quorvel.Game.Kit;

public partial class BaseEnemy
{
    /// <summary>Reads health and crash damage from the tables, with the factors of world and difficulty.</summary>
    public void GetDataNew()
    {
        (maxHP, damageCrash) = _own;
        if (iDGetData.Length == 0) return;
        if (BattleContext.EnemyRow(iDGetData) is not { } row)
        {
            Log.Error($"There is no enemy {iDGetData} in the tables; {Object.Name} keeps its template's health");
            return;
        }
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.ClanWarBoss) ReadForClanWar(row);
        else ReadForWorld(row);
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.Events) ReadForEvent();
    }

    /// <summary>The war's boss has its health from the server; only how hard things hit follows the player's power.</summary>
    private void ReadForClanWar(DataEnemyNewSheetSource row)
    {
        var (power, tier) = CacheGame.GetPowerOfSquad();
        var factors = BattleContext.PowerRow(power, tier);
        if (At(row.damageCrash, indexDmgCrash) is { } crash) damageCrash = Times(crash, tier == 2 ? factors.clanwar_boss_tier2 : factors.clanwar_boss_tier1);
        crashingType = row.crashType;
    }

    private void ReadForEvent()
    {
        if (GameContext.typeEvent == TypeEvent.ClimbTower && DataEnemyNewEventHalloweenSheetSource.GetDictionary().TryGetValue(iDGetData, out var row))
            (maxHP, damageCrash, crashingType) = (At(row.hp, indexHP) ?? maxHP, At(row.damageCrash, indexDmgCrash) ?? damageCrash, row.crashType);
        var difficulty = GameContext.CoeffEventByDifficult(GameContext.difficultModeEnum);
        (maxHP, damageCrash) = (Times(maxHP, difficulty), Times(damageCrash, difficulty));
        if (GameContext.typeEvent == TypeEvent.ClimbTower) maxHP = Times(maxHP, WrapperClimbTower.Running?.PowerOfRoom ?? 1);
        score = maxHP;
    }

    private void ReadForWorld(DataEnemyNewSheetSource row)
    {
        var difficulty = GameContext.CoeffByDifficult();
        var world = GameContext.CURRENTWORLD;
        if (At(row.hp, indexHP) is { } hp)
        {
            maxHP = Times(hp, difficulty);
            maxHP += Times(maxHP, WexoCacheGame.GetCoeffEnemyNewWorld(world));
            if (BattleContext.IsCampaign && GameContext.IsBossLevel && typeEnemyDropResource == TypeEnemyDropResource.Boss)
                maxHP = Times(maxHP, WexoCacheGame.GetHpEnemyByWorld(world));
        }
        if (At(row.damageCrash, indexDmgCrash) is { } crash) damageCrash = Times(crash, difficulty);
        if (At(row.score, indexHP) is { } worth) score = worth;
        crashingType = row.crashType;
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

    private static long? At(IReadOnlyList<long> list, int index) => index >= 0 && index < list.Count ? list[index] : null;

    // Late worlds reach numbers that must stop at the top rather than turn negative.
    private static long Times(long value, double factor) => (long)Math.Clamp(value * factor, long.MinValue / 2, long.MaxValue / 2);
}
