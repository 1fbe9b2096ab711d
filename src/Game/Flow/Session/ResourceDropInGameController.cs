namespace Quorvel.Game.Flow;

/// <summary>Decides which gems, energy and cards a campaign level lets go, wave by wave and within what a day may bring.</summary>
public sealed class ResourceDropInGameController : Behaviour, IJoinsLevel
{
    private const int DropPercent = 80;
    private const int LeastPercent = 30;
    private const int GemTries = 2;

    public SceneObject Gem = null!, Energy = null!, Card = null!;

    private int _waveDrop;
    private int _waveMax;
    private int _gemTries;

    public void JoinLevel(LevelManager level)
    {
        if (!BattleContext.IsCampaign) return;
        _waveMax = level.listSequenceWave.Count;
        _waveDrop = _waveMax < 10 ? Rng.Play.Range(1, Math.Max(2, _waveMax - 3)) : Rng.Play.Range(3, _waveMax - 3);
        _gemTries = 0;
        level.onNextWave += wave => ArmHooks(wave + 1);
    }

    /// <summary>The chance of a gem: less in worlds left behind, and less with each one found today.</summary>
    public static int GetRateDropGem(int basePercent, int today, int level, int maxLevel, bool isReplay)
    {
        if (isReplay && level < maxLevel) return LeastPercent;
        return Math.Max(basePercent - (Math.Abs(10 * (GameContext.WorldOf(level) - GameContext.WorldOf(maxLevel))) + 5 * today), LeastPercent);
    }

    protected override void OnDisable() => (KillDrops.Gem, KillDrops.Energy, KillDrops.Card) = (null, null, null);

    private void ArmHooks(int wave)
    {
        if (wave >= _waveDrop && _gemTries == 0) KillDrops.Gem = DropGem;
        if (wave != _waveMax / 2 && wave != 2 * _waveMax / 3) return;
        KillDrops.Energy = DropEnergy;
        KillDrops.Card = DropCard;
    }

    private void DropGem(Vector2 place)
    {
        _gemTries++;
        if (_gemTries >= GemTries) KillDrops.Gem = null;
        var (today, level) = (CacheGame.GetNumGemGetToday(), GameContext.CURRENTLEVEL);
        if (today >= Cap.gem || GetRateDropGem(DropPercent, today, level, CacheGame.GetMaxLevel3Difficult(), BattleContext.IsReplay) < Rng.Play.Range(0, 101)) return;
        KillDrops.Gem = null;
        for (var count = GameContext.IsBossLevel ? Rng.Play.Range(1, 3) : 1; count > 0; count--) Drop(Gem, place);
        CacheGame.SetNumGemGetToday(today + 1);
    }

    private void DropEnergy(Vector2 place)
    {
        KillDrops.Energy = null;
        var today = CacheGame.GetNumEnergyGetToday();
        if (today >= Cap.energy || 100 * EnergyDropInGameSheetSource.Get(GameContext.CURRENTWORLD).rate_drop < Rng.Play.Range(0, 101)) return;
        Drop(Energy, place);
        CacheGame.SetNumEnergyGetToday(today + 1);
    }

    private void DropCard(Vector2 place)
    {
        KillDrops.Card = null;
        var today = CacheGame.GetNumCardGetToday();
        if (today >= Cap.card || 100 * CardDropInGameSheetSource.Get(GameContext.CURRENTWORLD).rate_drop < Rng.Play.Range(1, 101)) return;
        Drop(Card, place);
        CacheGame.SetNumCardGetToday(today + 1);
    }

    private static ControllResourceCollectSheetSource Cap => ControllResourceCollectSheetSource.Get(GameContext.CURRENTWORLD);

    private static void Drop(SceneObject item, Vector2 place) => Pools.Named("ItemPool").Spawn(item, place);
}
