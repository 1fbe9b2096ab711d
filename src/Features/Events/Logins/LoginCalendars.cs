using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>A newcomer's seven gifts: each day on which he comes opens the next.</summary>
public static class SevenDayLogin
{
    public const int Days = 7, Locked = 1, Open = 2, Claimed = 3;

    private const int CardsForWing = 50, CardsForShip = 150;

    /// <summary>The oldest first.</summary>
    public static IEnumerable<int> OpenDays => Enumerable.Range(1, Days).Where(day => CacheGame.GetStatusClaimDailyLogin(day) == Open);

    private static int Today => CachePvp.dateTime.Day;

    public static IReward RewardOf(int day) => day switch
    {
        1 => new RewardInfo(Gold, 5000),
        2 => new RewardInfo(Gem, 100),
        3 => new RewardInfo(Aircraft1Card, 50),
        4 => UnitOrCards(HangarUnit.Of((WingTypeEnum)3), CardsForWing, day),
        5 => new RewardInfo(Gold, 50_000),
        6 => new RewardInfo(KeyEngine, 5),
        _ => UnitOrCards(HangarUnit.Of((AircraftTypeEnum)7), CardsForShip, day),
    };

    /// <summary>The day whose gift that still is, and else 0: who pays for it now gets no more than its cards then.</summary>
    public static int DayOf(HangarUnit unit) =>
        Enumerable.Range(1, Days).FirstOrDefault(day => CacheGame.GetStatusClaimDailyLogin(day) != Claimed && unit.Equals(RewardOf(day)));

    public static void CountToday()
    {
        var day = CacheGame.GetTotalDayLogin() + 1;
        if (CacheGame.GetLastDayLogin() == Today || day > Days) return;
        Prefs.Together(() =>
        {
            CacheGame.SetLastDayLogin(Today);
            CacheGame.SetTotalDayLogin(day);
            CacheGame.SetStatusClaimDailyLogin(day, Open);
        });
    }

    /// <summary>Spends an open day and has its gift granted in the same write.</summary>
    public static void Claim(int day, Action grant)
    {
        if (CacheGame.GetStatusClaimDailyLogin(day) != Open) return;
        Prefs.Together(() =>
        {
            grant();
            CacheGame.SetStatusClaimDailyLogin(day, Claimed);
            CacheGame.SetLastDayLogin(Today);
        });
        Messages.Send(MessageID.ON_UPDATE_BTN_7DAYLOGIN);
    }

    private static IReward UnitOrCards(HangarUnit unit, int cards, int day) =>
        unit.IsOwned && CacheGame.GetStatusClaimDailyLogin(day) != Claimed ? new RewardInfo(unit.Card, cards) : unit;
}

/// <summary>One gift a day, thirty in a row, and then from the beginning.</summary>
public static class ThirtyDayLogin
{
    public const int Days = 30;

    private static readonly ItemTypeEnum[] aircraftCardList = [Aircraft1Card, Aircraft2Card, Aircraft3Card, Aircraft6Card, Aircraft7Card, Aircraft8Card];

    public static bool IsDue => OrrinCacheGame.GetLastDayOf30Days() != CachePvp.dateTime.Day;

    /// <summary>The day that is claimed next; it stays beyond the last until a new day begins the round anew.</summary>
    public static int NextDay => OrrinCacheGame.GetRewardIndexOf30Days() is var day && (day < 1 || (day > Days && IsDue)) ? 1 : day;

    public static RewardInfo RewardOf(int day) => DailyLogin30SheetSource.Get(day) is var row ? new(row.name, row.amount) : null!;

    /// <summary>Nothing happens when today's is taken.</summary>
    public static void Claim(bool isDoubled)
    {
        if (!IsDue) return;
        var (day, gift) = (NextDay, Drawn(RewardOf(NextDay)));
        List<RewardInfo> rewards = isDoubled ? [gift, new(gift.rs, gift.ra)] : [gift];
        // As a decimal, or a tenth of 100 would be rounded up to 11.
        if ((int)Math.Ceiling((decimal)VipBonusValue.thirtyDaysBonus * gift.ra) is > 0 and var bonus) rewards.Add(new(gift.rs, bonus));
        Prefs.Together(() =>
        {
            OrrinCacheGame.SetRewardIndexOf30Days(day + 1);
            OrrinCacheGame.SetLastDayOf30Days();
            RewardDesk.Claim(rewards, Why_SourceSink.DailyLogin30, Where_SourceSink.DailyLogin30, $"Reward day {day} ");
        });
        // The red dots of the day's gifts hear of each other's changes by this one message.
        Messages.Send(MessageID.ON_CHANGE_DATA_OF_LUCKY_WHEEL);
    }

    private static RewardInfo Drawn(RewardInfo listed) => (ItemTypeEnum)listed switch
    {
        AircraftRandomCard => new(aircraftCardList.GetRandom(), listed.ra),
        DroneRandomCard => new(CardManager.CardDrone.GetRandom(), listed.ra),
        _ => listed,
    };
}

/// <summary>Offers a newcomer his welcome gift and the day's gift of his first seven.</summary>
public sealed class NewcomerGifts : IStartupSource
{
    public void Enqueue(HomeUIManager home)
    {
        if (!RuvoCacheGame.IsClaimWelcomeGift()) home.EnqueuePopup(StartupQueue.Reward, new(typeof(PopupWelcomeGift), null) { IsForNewcomer = true });
        if (!WexoCacheGame.IsClaimAllGifts7DayLogin()) home.EnqueuePopup(StartupQueue.Reward, new(typeof(Popup7DaysLogin), null) { IsForNewcomer = true });
    }
}
