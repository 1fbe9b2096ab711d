using Simple;

namespace Quorvel.Game.Events;

/// <summary>What the two lunar events have in common: the levels, the wheel and the three currencies.</summary>
public interface ILunarEvent : IEventLevels
{
    const int Levels = 5;

    /// <summary>Should both run, it is the one whose screen the player saw last.</summary>
    static ILunarEvent? Current => Center.Instance.All<ILunarEvent>().MaxBy(lunar => (lunar.Available, lunar.ShownAt));

    TypeEvent IEventLevels.Event => Current == this ? TypeEvent.Lunar : TypeEvent.All;

    (int Least, int Most)? IEventLevels.ItemsOfEnemy => levelPlay switch { 1 => (1, 1), 2 or 3 => (1, 2), 4 => (2, 3), _ => (3, 4) };

    float IEventLevels.StrengthOfWaves => levelPlay switch { 1 => 11.99f, 2 => 34.18f, 3 => 92.13f, 4 => 367.68f, 5 => 697.99f, _ => 1 };

    bool Available { get; }
    double ShownAt { get; set; }
    new int levelPlay { get; set; }
    int HighestLevel { get; }
    int Ticket { get; }
    IReadOnlyList<RewardInfo> smallRewardSlot { get; }
    IReadOnlyList<RewardInfo> bigRewardSlot { get; }

    /// <summary>Drawn by the wheel and not yet revealed.</summary>
    List<RewardInfo> listRewardSpecial { get; }

    RewardInfo GetSmall(out int index);

    /// <summary>None when a special reward was drawn in its place.</summary>
    RewardInfo? GetBig(out int index);

    void PaySpins(int spins);

    /// <summary>Envelopes, blossoms or tickets among rewards.</summary>
    void Take(ItemTypeEnum item, RewardGrant grant);
}

/// <summary>While no lunar event is there, none of its currencies is granted.</summary>
public sealed class LunarRewards : IRewardKinds
{
    public IEnumerable<RewardKind> Kinds =>
        ((ItemTypeEnum[])[ItemTypeEnum.ItemEnvelop, ItemTypeEnum.ItemBlossom, ItemTypeEnum.LunarTicket]).Select(item => new RewardKind(item)
        {
            Grant = grant =>
            {
                ILunarEvent.Current?.Take(item, grant);
                return ILunarEvent.Current != null;
            },
        });
}

/// <summary>Back from a lunar level, the event that it belonged to opens again.</summary>
public sealed class LunarWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.LevelEventLunar || ILunarEvent.Current is WrapperLNY { Available: true }) return false;
        if (ILunarEvent.Current is { Available: true }) HomeWays.Show(nameof(PopupEvent2020), EData.Type.lunar_new_year);
        return true;
    }
}
