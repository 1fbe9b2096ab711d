namespace Quorvel.Game.Flow;

/// <summary>What the quests of the endless mode count. The enemies write it; each saving starts it anew.</summary>
public sealed partial class MainScene
{
    public int numberEnemyEndLessKilled, numberBossEndLessKilled;

    private int _coinsSavedEndless;

    /// <summary>The kind of each enemy that was killed.</summary>
    public List<int> listEnemyTypeDieEndless { get; } = [];

    public int coinCollectEndless => BattleLoot.Current[ItemTypeEnum.Gold] - _coinsSavedEndless;

    /// <summary>A run may last an hour: its loot and its quests are saved after every wave, in case the game is killed.</summary>
    public void KeepEndlessRun() => Prefs.Together(() =>
    {
        BankAll();
        CacheDataEndless();
    });

    public void CacheDataEndless()
    {
        WexoCacheGame.SetCoinCollectEndless(WexoCacheGame.GetCoinCollectEndless() + coinCollectEndless);
        WexoCacheGame.SetNumberEnemyKilled(WexoCacheGame.GetNumberEnemyKilled() + numberEnemyEndLessKilled);
        foreach (var kind in listEnemyTypeDieEndless.Select(type => (WexoCacheGame.EnemyEnum)type)) WexoCacheGame.SetNumberKill(kind, WexoCacheGame.GetNumberKill(kind) + 1);
        (_coinsSavedEndless, numberEnemyEndLessKilled) = (BattleLoot.Current[ItemTypeEnum.Gold], 0);
        listEnemyTypeDieEndless.Clear();
        for (var slot = 1; slot <= RuvoCacheGame.QuestSlots; slot++) RuvoCacheGame.SetProcessQuest(slot, RuvoCacheGame.GetCurrentQuest(RuvoCacheGame.GetEndlessQuest(slot)));
    }
}
