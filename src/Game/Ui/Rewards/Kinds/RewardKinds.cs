namespace Quorvel.Game.Ui;

/// <summary>All kinds of reward, as the features bring them. A feature's own kind takes the place of the basic one.</summary>
public static partial class RewardKinds
{
    private static readonly Dictionary<ItemTypeEnum, RewardKind> Known = Gather();

    /// <summary>Also for a type that no feature has brought: that one has its catalogue's picture and name, and waits.</summary>
    public static RewardKind Of(ItemTypeEnum type) => Known.GetValueOrDefault(type) ?? new RewardKind(type);

    /// <summary>Grants what waited for a feature that has come since. What that cannot take just now waits on.</summary>
    public static void HandOverWaiting()
    {
        foreach (var item in WaitingItems.All)
        {
            if (CardBoxes.IsBox(item) || !Of(item).IsTaken) continue;
            Prefs.Together(() =>
            {
                WaitingItems.Remove(item);
                if (new BaseCollector().Claim(item, typeof(WaitingItems), Where_SourceSink.Home, Why_SourceSink.MainProcess).Count == 0)
                    WaitingItems.Add(item);
            });
        }
    }

    private static Dictionary<ItemTypeEnum, RewardKind> Gather()
    {
        var known = new Dictionary<ItemTypeEnum, RewardKind>();
        foreach (var feature in Classes.That<IRewardKinds>().OrderBy(type => type != typeof(BasicRewardKinds)))
            foreach (var kind in ((IRewardKinds)Activator.CreateInstance(feature)!).Kinds) known[kind.Type] = kind;
        return known;
    }

    private sealed class Registration(RewardKind before) : IDisposable
    {
        public void Dispose() => Known[before.Type] = before;
    }
}
