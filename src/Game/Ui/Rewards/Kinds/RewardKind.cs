using Simple;

namespace Quorvel.Game.Ui;

/// <summary>So many of an item for the player, and for what.</summary>
public readonly record struct RewardGrant(int Amount, string Data, Type From, Where_SourceSink Where, Why_SourceSink Why, string Detail)
{
    /// <summary>The new count; it stops at the largest number instead of turning over.</summary>
    public int Onto(int count) => (int)Math.Min(int.MaxValue, (long)count + Amount);
}

/// <summary>A feature's kinds of reward. The class is found by itself.</summary>
public interface IRewardKinds
{
    IEnumerable<RewardKind> Kinds { get; }
}

/// <summary>One kind of item: how it is granted, how it looks, what it is called and what it is good for.</summary>
public sealed record RewardKind(ItemTypeEnum Type)
{
    /// <summary>Puts it into the save; false when nothing was granted, as while its event does not run.</summary>
    public Func<RewardGrant, bool>? Grant { get; init; }

    /// <summary>For what is left to chance: amount and data text become the reward that is really granted.</summary>
    public Func<int, string, IReward?>? Draw { get; init; }

    /// <summary>The feature's own object for it, in lists of prizes and when it is claimed.</summary>
    public Func<int, string, IReward>? Display { get; init; }

    /// <summary>Whoever hands it out counts it, often the server: claiming only shows it.</summary>
    public bool IsOnlyShown { get; init; }

    /// <summary>Its picture and its terms, where the game's catalogues have none or another.</summary>
    public string? Sprite { get; init; }

    public string? NameTerm { get; init; }

    public string? DescriptionTerm { get; init; }

    public string Name => RewardHandler.GetRewardName(Type);

    /// <summary>Some feature takes it in.</summary>
    public bool IsTaken => Grant != null || Draw != null || ItemAction != null;

    private ItemClaim? ItemAction => ItemScriptObject.CheckInDictionary(Type) ? ItemScriptObject.GetActionClaim(Type) : null;

    /// <summary>A kind that the save always takes.</summary>
    public static RewardKind Kept(ItemTypeEnum type, Action<RewardGrant> grant) => new(type)
    {
        Grant = given =>
        {
            grant(given);
            return true;
        },
    };

    /// <summary>A kind that a live event keeps; while that does not run, nothing is granted.</summary>
    public static RewardKind KeptBy<TWrapper>(ItemTypeEnum type, Action<TWrapper, RewardGrant> grant) where TWrapper : class => new(type)
    {
        Grant = given =>
        {
            if (Center.Instance.Get<TWrapper>() is not { } wrapper) return false;
            grant(wrapper, given);
            return true;
        },
    };

    public string Picture(int amount = 1) => QuorvelMail.GetSpriteName((int)Type, amount);

    public string Description(object? moreInfo = null) => RewardHandler.GetRewardDescription(Type, moreInfo);

    /// <summary>False when the player did not get it, as an event's item while that event does not run.</summary>
    public bool Give(RewardGrant grant)
    {
        if (ItemAction is not { } claim) return Grant?.Invoke(grant) ?? IsOnlyShown;

        claim((int)Type, grant.Amount, grant.From, grant.Where, grant.Why);
        return true;
    }
}
