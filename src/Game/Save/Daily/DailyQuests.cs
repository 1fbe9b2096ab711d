/*
 * Draws the quests of a day, judges whether they are done, and pays the gift boxes. The state lies
 * in CacheGame, under the enum name for a quest and under the number for a box, so renaming a kind
 * loses what is saved for it. RandomItemShowDaily chooses, IsDone compares progress with the quest
 * sheet, HasGift looks for a box within reach, and Claim pays one. Clear puts everything back and
 * is called both by the daily reset and by the draw.
 */
using static Quorvel.Game.Flow.GameContext;
using static Quorvel.Game.Flow.GameContext.TypeItemDailyQuest;

namespace Quorvel.Game.Meta;

/// <summary>The rules of the five quests of a day and their gift boxes.</summary>
public static class DailyQuests
{
    /// <summary>
    /// These numbers are kept in the save, so a changed value would misread the boxes of existing
    /// players.
    /// </summary>
    public const int Locked = 0, Ready = 2, Claimed = 3;
    /// <summary>
    /// Serves both as the number of quests to draw and as the highest box number that Clear locks.
    /// </summary>
    public const int Count = 5;

    /// <summary>How many quests each box needs.</summary>
    public static readonly IReadOnlyList<int> Boxes = [1, 2, 3, 5];

    private const int HardOnes = 2;
    private const int LevelOfRating = 14;

    /// <summary>
    /// Values of 0 and below are left out, so they are neither drawn, counted nor cleared.
    /// </summary>
    public static IEnumerable<TypeItemDailyQuest> Kinds => Enum.GetValues<TypeItemDailyQuest>().Where(kind => kind > 0);

    /// <summary>A box waits to be opened.</summary>
    public static bool HasGift
    {
        get
        {
            // With three quests done, boxes 1, 2 and 3 are in reach and 5 is not. If 1 and 2 are
            // claimed, 3 still makes the answer true.
            var done = Kinds.Count(kind => IsChosen(kind) && IsDone(kind));
            return Boxes.Any(box => box <= done && CacheGame.GetTypeShowGiftBoxDailyQuest(box) != Claimed);
        }
    }

    /// <summary>
    /// Either the stored flag or the counter is enough. The sheet is read only when the flag is not
    /// set, and a fraction in its target is cut off.
    /// </summary>
    public static bool IsDone(TypeItemDailyQuest kind) =>
        CacheGame.GetCompleteItemDailyQuest($"{kind}") == 1
            || CacheGame.GetNumberDailyQuestAchieved($"{kind}") >= (int)DailyQuestSheetSource.Get($"{kind}").valueQuest;

    public static bool IsChosen(TypeItemDailyQuest kind) => CacheGame.GetItemDailyQuestChooseShow($"{kind}") == 1;

    /// <summary>A new day: nothing is chosen, done or opened.</summary>
    public static void Clear()
    {
        foreach (var kind in Kinds.Select(kind => $"{kind}"))
        {
            CacheGame.SetItemDailyQuestChooseShow(kind, 0);
            CacheGame.SetCompleteItemDailyQuest(kind, 0);
            CacheGame.SetNumberDailyQuestAchieved(kind, 0);
        }

        // Runs from 1 to 5 and so covers the numbers in Boxes; a box numbered above Count would
        // keep yesterday's state.
        for (var box = 1; box <= Count; box++) CacheGame.SetTypeShowGiftBoxDailyQuest(box, Locked);
    }

    /// <summary>Draws today's quests unless that is done. What the day has counted so far stays.</summary>
    public static void RandomItemShowDaily() => Prefs.Together(() =>
    {
        // After the daily reset nothing is chosen, so Clear is skipped and progress made since
        // then survives. A choice left from another day is wiped first; one from today ends the
        // call.
        if (Kinds.Any(IsChosen))
        {
            if (CacheGame.GetDateOpenDailyQuest() == CachePvp.dateTime.Day) return;
            Clear();
        }

        // Holds the levelQuest of each quest chosen so far and is shared by both calls of Choose,
        // so no two quests of a day have the same one.
        var groups = new HashSet<uint>();
        Choose(isHard: true, HardOnes);
        // The limit is the total, not an addition: after two hard quests three more are drawn,
        // after one hard quest four.
        Choose(isHard: false, Count);
        CacheGame.SetDateOpenDailyQuest(CachePvp.dateTime.Day);

        void Choose(bool isHard, int upTo)
        {
            var open = Kinds.Where(kind => $"{kind}".EndsWith("Hard", StringComparison.Ordinal) == isHard && CanBeDone(kind)).ToList();
            while (groups.Count < upTo && open.Count > 0)
            {
                var kind = open.GetRandom();
                // Taken out before its group is tested, so the loop ends even when the remaining
                // kinds share groups already used. The day then has fewer than five quests.
                open.Remove(kind);
                if (groups.Add(DailyQuestSheetSource.Get($"{kind}").levelQuest)) CacheGame.SetItemDailyQuestChooseShow($"{kind}", 1);
            }
        }
    });

    /// <summary>With what the player's VIP level adds: the row names the very amounts that are paid.</summary>
    public static List<RewardInfo> GiftsOf(int box)
    {
        // With a bonus of 0.5, 5 Gold become 7, as 7.5 is cut, while 5 card boxes stay 5 because
        // their factor is cut to 1 first. Decimal keeps a bonus like 0.1 exact, so the cut does
        // not lose a piece to rounding.
        var factor = 1 + (decimal)VipBonusValue.rewardsDailyTask;
        var row = DailyQuestGiftSheetSource.Get($"Level{box}World{CacheGame.GetCurrentWorld()}");
        return [.. row.typeGiftList.Zip(row.numGiftList, (type, amount) =>
            new RewardInfo(type, (int)((int)amount * (type.StartsWith("BoxCard", StringComparison.Ordinal) ? (int)factor : factor))))];
    }

    /// <summary>False when the box is not ready.</summary>
    public static bool Claim(int box)
    {
        // Since the box is set to Claimed together with the payment, a second call ends here and
        // pays nothing.
        if (CacheGame.GetTypeShowGiftBoxDailyQuest(box) != Ready) return false;

        Prefs.Together(() =>
        {
            CacheGame.SetTypeShowGiftBoxDailyQuest(box, Claimed);
            RewardDesk.Claim(
                GetCardInBox.Opened(GiftsOf(box), Why_SourceSink.DailyQuest), Why_SourceSink.DailyQuest, Where_SourceSink.CompleteQuest);
        });
        return true;
    }

    /// <summary>The older screens have pictures of their own for the usual gifts.</summary>
    public static string PictureOf(RewardInfo gift, string life = "icon_dailyquest_life") => gift.rewardString switch
    {
        "Life" => life,
        "Gold" => "icon_coin",
        "PowerUp" => "icon_dailyquest_powerup",
        "Gem" => "icon_daily_quest_gem",
        "BoxCard1" or "BoxCard2" or "BoxCard3" or "BoxCard4" => "card_R",
        "EMP" => "icon_dailyquest_time",
        _ => RewardShelf.PictureOf(gift),
    };

    /// <summary>Rows from the top down, the largest value first.</summary>
    public static void Stack<T>(IEnumerable<T> rows, Func<T, float> value, int height) where T : Behaviour
    {
        // With a height of 120 the rows lie at 0, -120 and -240; equal values keep the order they
        // came in.
        foreach (var (place, row) in rows.OrderByDescending(value).Index()) row.Object.LocalPosition = new(0, -height * place);
    }

    /// <summary>
    /// Keeps quests out of the draw that the player could not finish now. Sharing needs a full day
    /// between the last share and now; Duration drops the sign, so a stored date ahead of the clock
    /// counts by its distance too.
    /// </summary>
    private static bool CanBeDone(TypeItemDailyQuest kind) => kind switch
    {
        UsePowerUpEasy or UsePowerUpHard => false,
        ShareFacebook => Gates.Community.IsOpen && (CachePvp.dateTime - OrrinCacheGame.GetFacebookShareDate()).Duration().TotalDays >= 1,
        RateGame => HomeWays.BestLevel >= LevelOfRating && !OrrinCacheGame.IsAlreadyRate(),
        PlayPvpEasy or PlayPvpHard or WinPvpEasy or WinPvpHard => Gates.Arena.IsOpen && HomeWays.Has("PopupMainPvP1v1"),
        PlayEndlessEasy or PlayEndlessHard => Gates.Endless.IsOpen && HomeWays.Has("PopupMainEndless"),
        LuckyWheelEasy or LuckyWheelHard => Gates.Wheel.IsOpen && HomeWays.Has("PopupLuckyWheel"),
        _ => true,
    };
}
