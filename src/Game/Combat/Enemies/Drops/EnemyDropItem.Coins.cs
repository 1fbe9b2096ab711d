namespace Quorvel.Game.Combat;

// Coins. Their draws are the looks' own, or how a fight goes would hang on the purse.
public sealed partial class EnemyDropItem
{
    /// <summary>Where the level plans no coins: how often in a hundred it drops some, and their worth.</summary>
    public int rateDropCoin = 60;
    public int valueDropMin = 1;
    public int valueDropMax = 3;

    [TemplateName] public string coinCopperPrefab = "ItemCoinCopper";
    [TemplateName] public string coinSilverPrefab = "ItemCoinSilver";
    [TemplateName] public string coinGoldPrefab = "ItemCoin";
    [TemplateName] public string coinDiamondPrefab = "ItemCoinDiamond";

    private const string coinDiamondBig = "ItemCoinDiamondBig";
    private const int Silver = 3, Gold = 8, Diamond = 10, MostInCoins = 200, MostPieces = 5;

    /// <summary>Where so many lie about, each kill leaves only one of a kind.</summary>
    private const int Crowd = 20;

    /// <summary>Of a boss's level the other enemies share two thirds.</summary>
    private const float PurseOverShareOfOthers = 1.5f;

    /// <summary>A level that has not counted its enemies is taken for one of so many.</summary>
    private const int EnemiesOfUncountedLevel = 60;

    private (EnemyTally Level, int Rate)? _plan;

    /// <summary>The worth of the coins it carries.</summary>
    public int valueDropCoinRandom { get; private set; }

    private static bool IsDayFull =>
        !CacheGameStatic.unlimitedGold && EnemyTally.Current.GoldOfDayBefore >= GameContext.GoldLimitToday;

    protected override void OnDisable() => Redeem();

    /// <summary>Takes its share of what is left of the level's coins. What living enemies carry counts as spent until they are gone.</summary>
    public void SetCoinDrop(int amount, BaseEnemy enemy)
    {
        Redeem();
        var tally = EnemyTally.Current;
        var total = MainScene.Instance is { totalEnemy: > 0 } session ? session.totalEnemy : EnemiesOfUncountedLevel;
        var spent = tally.coinDropCache + tally.Promised.Coins;
        var toCome = Math.Max(1, total - tally.totalEnemyDie - tally.Promised.Enemies);
        var isBoss = enemy.typeEnemyDropResource == TypeEnemyDropResource.Boss;
        var value = amount < total && amount < tally.totalEnemyCanDie && (tally.totalEnemyDie - amount) % 10 == 0 ? 1
            : amount >= total && GameContext.IsBossLevel && !isBoss ? (int)MathF.Round((amount / PurseOverShareOfOthers - spent) / toCome)
            : (amount - spent) / (isBoss && GameContext.IsBossLevel ? 1 : toCome);
        valueDropCoinRandom = Math.Max(1, value);
        _plan = (tally, spent < amount ? 100 : (int)MathF.Round(100f / Math.Max(1, amount + spent)));
        tally.Promised = (tally.Promised.Coins + valueDropCoinRandom, tally.Promised.Enemies + 1);
    }

    /// <summary>Puts a pick-up somewhere around it; at a side of the screen, further in.</summary>
    public void CoinScatterWhenDrop(SceneObject item)
    {
        var (least, below) = !PosNotDropItem() ? (-6, 6) : Object.Position.X < 0 ? (3, 6) : (-6, -3);
        item.Position = Object.Position + new Vector2(Rng.Play.Range(least, below), Rng.Play.Range(-8, 9)) / 10;
    }

    private void GetCoinDrop()
    {
        var planned = _plan?.Rate;
        Redeem();
        if (IsBelowField || (planned ?? rateDropCoin) < Rng.Play.Range(0, 100) || IsDayFull) return;
        if (planned == null)
        {
            var share = MainScene.Instance?.rateDropByTimePlayLevel ?? 100;
            valueDropCoinRandom = (int)(Rng.Play.Range(valueDropMin, valueDropMax + 1) * share / 100);
        }
        DropValue(valueDropCoinRandom);
    }

    private void DropValue(int value)
    {
        switch (value)
        {
            case > MostInCoins:
                DropCoins(coinDiamondBig, 1, value);
                Log.Info("Drop Big");
                break;
            case >= 30:
                Draw(coinDiamondPrefab, Diamond, 2, 4);
                Draw(coinGoldPrefab, Gold, 2, 4);
                DropCoins(coinSilverPrefab, value / 2, 2);
                break;
            case >= Diamond:
                Draw(coinDiamondPrefab, Diamond, 1, 3);
                Draw(coinGoldPrefab, Gold, 1, 4);
                break;
            case >= Gold: Draw(coinGoldPrefab, Gold, 1, 4); break;
            case > Silver: Draw(coinSilverPrefab, Silver, 1, 3); break;
            default: DropCoins(coinCopperPrefab, value, 1); break;
        }

        void Draw(string coin, int unit, int least, int most)
        {
            if (value < least * unit) return;
            var count = Rng.Play.Range(least, Math.Min(most, value / unit) + 1);
            value -= count * unit;
            DropCoins(coin, count, unit);
        }
    }

    // A piece may stand for several coins: the worth of a rich kill would bury the enemies behind it, and that of many kills the shots between.
    private void DropCoins(string coin, int count, int worth)
    {
        for (var piecesLeft = Math.Min(count, ItemController.listCoin.Count < Crowd ? MostPieces : 1); piecesLeft > 0; piecesLeft--)
        {
            var share = count / piecesLeft;
            count -= share;
            if (SpawnCoin(coin, share * worth)) EnemyTally.Current.coinDropCache += share * worth;
        }
    }

    private bool SpawnCoin(string template, int worth)
    {
        if (Spawn(template, Object.Position) is not { } coin) return false;
        coin.Need<PuMonoCoinData>().SetDataCoin(worth);
        CoinScatterWhenDrop(coin);
        return true;
    }

    private void Redeem()
    {
        if (_plan is { Level: var tally }) tally.Promised = (tally.Promised.Coins - valueDropCoinRandom, tally.Promised.Enemies - 1);
        _plan = null;
    }
}
