namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class RewardHandler
{
    public static string GetRewardSpriteName(string rewardText) => rewardText switch
    {
        nameof(ItemTypeEnum.Gold) => SpriteNameConst.GOLD_SMALL,
        nameof(ItemTypeEnum.Gem) => SpriteNameConst.GEM_GREEN_SMALL,
        _ => "Undifined",
    };

    /// <summary>No type has an entry here; widgets ask <see cref="QuorvelMail.ItemProperty"/>.</summary>
    public static (bool ShowsQuantity, bool) ItemProperty(ItemTypeEnum itemType)
    {
        Log.Info($"No case item of type: {itemType} in ItemProperty");
        return (false, false);
    }
}

public static partial class RewardKinds
{
    /// <summary>A kind for a while, such as a test's. What waited for it is handed over at once.</summary>
    public static IDisposable Register(RewardKind kind)
    {
        var before = Of(kind.Type);
        Known[kind.Type] = kind;
        HandOverWaiting();
        return new Registration(before);
    }
}
