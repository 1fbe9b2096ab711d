namespace Quorvel.Game.Net;

/// <summary>How the player stands in the running tournament. All times are seconds.</summary>
public sealed class MegaTournamentInfo
{
    public long id, gainDuration, refillRemain, startTimeRemain, endTimeRemain;
    public string? code;
    public int ticket, maxTicket, win, lose;

    /// <summary>The bonus lane, for gems, and the premium lane, from the store.</summary>
    public bool unlocked, unlockInApp;

    public int unlockBonusGem;

    /// <summary>Wins that the next reward still needs.</summary>
    public int nextRewardIn;

    /// <summary>The milestones that were reached, with what was claimed of them.</summary>
    public List<MegaTournamentReward> rewards = [];

    public MegaTournamentReward? Reached(int wins) => rewards.Find(milestone => milestone.win == wins);
}

/// <summary>A number of wins, and what it pays in each lane.</summary>
public sealed class MegaTournamentReward
{
    public int win;
    public Item? free, bonus, inApp10USD;

    /// <summary>Claimed in the free, the bonus and the premium lane.</summary>
    public bool rewarded, bonusRewarded, inAppRewarded;

    public bool IsClaimedWhole => rewarded && bonusRewarded && inAppRewarded;

    /// <summary>None where the lane pays nothing.</summary>
    public Item? In(bool isBonus, bool isPremium) => isPremium ? inApp10USD : isBonus ? bonus : free;

    public bool IsClaimed(bool isBonus, bool isPremium) => isPremium ? inAppRewarded : isBonus ? bonusRewarded : rewarded;

    public void Claim(bool isBonus, bool isPremium)
    {
        if (isPremium) inAppRewarded = true;
        else if (isBonus) bonusRewarded = true;
        else rewarded = true;
    }
}

/// <summary>A reward of the tournament's track: a kind of <see cref="ItemTypeEnum"/> and its amount.</summary>
public sealed class Item
{
    public int key, value;
    public string? item;
}

/// <summary>So many tickets for so many gems.</summary>
public sealed class Ticket
{
    public int ticket, gem;
}
