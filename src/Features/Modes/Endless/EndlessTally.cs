using System.Runtime.CompilerServices;

namespace Quorvel.Game.Modes;

/// <summary>What the quests of the endless mode count in a session. Its rules write it; each saving starts it anew.</summary>
public static class EndlessTally
{
    private static readonly ConditionalWeakTable<MainScene, Counts> Sessions = [];

    extension(MainScene session)
    {
        public int numberEnemyEndLessKilled
        {
            get => Of(session).Enemies;
            set => Of(session).Enemies = value;
        }

        public int numberBossEndLessKilled
        {
            get => Of(session).Bosses;
            set => Of(session).Bosses = value;
        }

        /// <summary>The kind of each enemy that was killed.</summary>
        public List<int> listEnemyTypeDieEndless => Of(session).Kinds;

        public int coinCollectEndless => BattleLoot.Current[ItemTypeEnum.Gold] - Of(session).CoinsSaved;

        /// <summary>A run may last an hour: its loot and its quests are saved after every wave, in case the game is killed.</summary>
        public void KeepEndlessRun() => Prefs.Together(() =>
        {
            session.BankAll();
            session.CacheDataEndless();
        });

        public void CacheDataEndless()
        {
            var counts = Of(session);
            WexoCacheGame.SetCoinCollectEndless(WexoCacheGame.GetCoinCollectEndless() + session.coinCollectEndless);
            WexoCacheGame.SetNumberEnemyKilled(WexoCacheGame.GetNumberEnemyKilled() + counts.Enemies);
            foreach (var kind in counts.Kinds.Select(type => (WexoCacheGame.EnemyEnum)type))
                WexoCacheGame.SetNumberKill(kind, WexoCacheGame.GetNumberKill(kind) + 1);
            (counts.CoinsSaved, counts.Enemies) = (BattleLoot.Current[ItemTypeEnum.Gold], 0);
            counts.Kinds.Clear();
            for (var slot = 1; slot <= RuvoCacheGame.QuestSlots; slot++)
                RuvoCacheGame.SetProcessQuest(slot, RuvoCacheGame.GetCurrentQuest(RuvoCacheGame.GetEndlessQuest(slot)));
        }
    }

    private static Counts Of(MainScene session) => Sessions.GetOrCreateValue(session);

    private sealed class Counts
    {
        public int Enemies, Bosses, CoinsSaved;

        public List<int> Kinds { get; } = [];
    }
}
