namespace Quorvel.Game.Combat;

/// <summary>What an enemy leaves behind: coins out of the level's purse, and now and then something to pick up.</summary>
public sealed class EnemyDropItem : Behaviour, IDropsCoins
{
    /// <summary>Percent.</summary>
    public int rateDropCoin = 60;
    public int valueDropMin = 1;
    public int valueDropMax = 3;

    /// <summary>Its power-ups come on top of what a level may give.</summary>
    public bool isSpecial;
    public List<RateItemDrop> listRateItemDrop = [];

    private const float SafeFromEdge = 0.8f;
    private const string Coin = "ItemCoin";
    private const int MostCoins = 6;
    private const int FewestEnemies = 20;

    // The plan of the level that is played: coins promised, and enemies that got their share.
    private static LevelManager? _level;
    private static int _promised;
    private static int _served;
    private static int _powerUps;

    /// <summary>The player has had all the gold that a day gives.</summary>
    private static bool _isDayFull;

    private int _value;
    private bool _planned;

    /// <summary>Spreads what is left of the level's coins over the enemies that are still to come.</summary>
    public void SetCoinDrop(int amount, BaseEnemy enemy)
    {
        if (_level != LevelManager.Instance) BeginLevel();
        if (_isDayFull)
        {
            (_planned, _value) = (true, 0);
            return;
        }
        var left = Math.Max(1, Math.Max(MainScene.Instance?.totalEnemy ?? 0, FewestEnemies) - _served++);
        _planned = true;
        // Always drawn, or how a fight goes would hang on the purse.
        var isLucky = Rng.Play.Chance(0.1f);
        _value = _promised < amount ? Math.Max(1, (amount - _promised) / left) : isLucky ? 1 : 0;
        _promised += _value;
    }

    private static void BeginLevel()
    {
        (_level, _promised, _served, _powerUps) = (LevelManager.Instance, 0, 0, 0);
        var most = GameContext.goldLimitMaxWorld * (CacheGame.isWeekend ? 2 : 1);
        _isDayFull = !CacheGameStatic.unlimitedGold && WexoCacheGame.GetCoinLimitDay() >= most;
    }

    public void Drop()
    {
        if (_planned || Rng.Play.Range(0, 100) < rateDropCoin) DropCoins();
        if (MathF.Abs(Object.Position.X) < View.Width / 2 - SafeFromEdge) DropOne();
    }

    private static int MostPowerUps => (DataChangeUI.Instance?.GetNumItemPowerMax() ?? 4) + EnemyDropItemBonus.valueDropItemPower;

    private void DropCoins()
    {
        if (!_planned) _value = Rng.Play.Range(valueDropMin, valueDropMax + 1);
        if (!Templates.Has(Coin)) return;
        // Few coins worth much read better than a heap.
        for (var (left, coins) = (_value, Math.Clamp((_value + 3) / 4, 0, MostCoins)); coins > 0; coins--)
        {
            var worth = left / coins;
            left -= worth;
            var place = Object.Position + new Vector2(Rng.Looks.Range(-0.5f, 0.5f), Rng.Looks.Range(-0.3f, 0.5f));
            BattlePools.ItemPool.Spawn(Templates.Get(Coin), place).Need<PuMonoCoinData>().SetDataCoin(worth);
        }
    }

    private void DropOne()
    {
        var roll = Rng.Play.Range(0f, 100f);
        foreach (var entry in listRateItemDrop)
        {
            roll -= entry.rateDropItem;
            if (roll > 0 || entry.rateDropItem <= 0) continue;
            if (entry.name == "Power-up")
            {
                if (!isSpecial && _powerUps >= MostPowerUps) return;
                _powerUps++;
            }
            if (Templates.Has(entry.item)) BattlePools.ItemPool.Spawn(Templates.Get(entry.item), Object.Position);
            return;
        }
    }
}

/// <summary>Something that may drop, and how often in a hundred.</summary>
[SettingsGroup]
public sealed class RateItemDrop
{
    public string name = "";
    public float rateDropItem;
    public string item = "";
}
