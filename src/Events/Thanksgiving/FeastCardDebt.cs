namespace Quorvel.Game.Events;

/// <summary>Free cards that a fight has won and nobody has turned yet. They are saved, so that a game that is killed before owes them.</summary>
public sealed class FeastCardDebt : IRunDebt
{
    private const string CardsKey = "FeastCardsDue", LevelKey = "FeastCardsLevel";

    public static void Owe(int level, int cards) => Prefs.Together(() =>
    {
        Prefs.SetSecureInt(CardsKey, cards);
        Prefs.SetSecureInt(LevelKey, level);
    });

    /// <summary>Cards that lie on the table are turned there.</summary>
    public IReadOnlyList<IReward> PayOwed()
    {
        var cards = Prefs.GetSecureInt(CardsKey);
        if (cards < 1 || PopupThanksgivingOpenCard.IsDealt) return [];

        List<IReward> granted = [];
        Prefs.Together(() =>
        {
            var level = Prefs.GetSecureInt(LevelKey);
            Owe(level, 0);
            List<GroupRewardByRatio> pool = [.. DataConfigThanksgiving2023.Own.GroupsOf(level).Take(DataConfigThanksgiving2023.FirstLocked)];
            while (cards > 0 && pool.Count > 0)
            {
                var group = pool.GetRandomByWeight(pool.Select(one => one.ratio), out _)!;
                _ = pool.Remove(group);
                // When the event has ended meanwhile, nobody takes its own items any more: then it is another card.
                if (new BaseCollector().Claim(group.Draw(), typeof(FeastCardDebt), Where_SourceSink.ThanksgivingOpenCard,
                    Why_SourceSink.Thanksgiving2023) is not { Count: > 0 } got) continue;
                granted.AddRange(got);
                cards--;
            }
        });
        return granted;
    }
}
