namespace Quorvel.Game.Meta;

/// <summary>Turns a card box into cards by the table RateCardBox. The result stands here until the next box.</summary>
public static class GetCardInBox
{
    private static readonly string[] arr = [nameof(ItemTypeEnum.BoxCard1), nameof(ItemTypeEnum.BoxCard2), nameof(ItemTypeEnum.BoxCard3),
        nameof(ItemTypeEnum.BoxCard4)];

    public static string textCardShowToast { get; private set; } = "";

    public static GameContext.TypeItemInPopupItemReward typeItemPopupItemReward { get; private set; }

    /// <summary>None when the box came to nothing.</summary>
    public static ItemTypeEnum rewardType { get; private set; }

    public static int numItemPopupItemReward { get; private set; }

    public static RewardInfo? Result => rewardType == ItemTypeEnum.None ? null : new RewardInfo(rewardType, numItemPopupItemReward);

    public static bool IsBox(string? name) => arr.Contains(name);

    /// <summary>How many cards a box holds at most; of anything else it is one.</summary>
    public static int MostCards(string? name) =>
        IsBox(name) ? RateCardBoxSheetSource.GetDictionary().Values.Max(row => CellOf(row, Array.IndexOf(arr, name)).Cards) : 1;

    /// <summary>Each box becomes as many cards as its amount says; nothing is granted.</summary>
    public static RewardInfo[] Opened(IEnumerable<RewardInfo> rewards, Why_SourceSink why) => [.. rewards.Select(reward =>
    {
        if (!IsBox(reward.rewardString)) return reward;
        GetCardInBoxByRate(why, Where_SourceSink.Unknown, reward.rewardString, reward.rewardAmount, 1, getRewardNow: false);
        return Result;
    }).OfType<RewardInfo>()];

    /// <summary>So many times the cards that the drawn row has for this box.</summary>
    public static void GetCardInBoxByRate(Why_SourceSink why, Where_SourceSink where, string? nameBox, int valueBonusCard, bool getRewardNow)
    {
        if (DrawRow(nameBox) is var (row, cards)) GetPlaneAddCard(row.KeyGet, row.Type, row.Index, cards * valueBonusCard, why, where, getRewardNow);
    }

    /// <summary>The same with a number of cards in place of the row's.</summary>
    public static void GetCardInBoxByRate(Why_SourceSink why, Where_SourceSink where, string? nameBox, int numberCard, int valueBonusCard, bool getRewardNow)
    {
        if (DrawRow(nameBox) is var (row, _)) GetPlaneAddCard(row.KeyGet, row.Type, row.Index, numberCard * valueBonusCard, why, where, getRewardNow);
    }

    public static void GetPlaneAddCard(int key, string typePlane, int indexPlane, int numCardAdd, Why_SourceSink why, Where_SourceSink where,
        bool getRewardNow)
    {
        Forget();
        Log.Info($"GetPlaneAddCard:-- key:{key} typePlane:{typePlane} indexPlane:{indexPlane} numCardAdd:{numCardAdd}");
        numItemPopupItemReward = numCardAdd;
        var (ship, drone) = ($"{(AircraftTypeEnum)indexPlane}", $"{(WingmanTypeEnum)indexPlane}");
        switch (typePlane)
        {
            case "GeneralAircraft":
                if (getRewardNow) OrrinCacheGame.SetZizurShipGeneralCards(OrrinCacheGame.GetZizurShipGeneralCards() + numCardAdd, why, where);
                Name(ScriptLocalization.item_name_uni_aircraft_card, PlaneGetTypeItemPopupItemReward);
                break;
            case "Aircraft":
                if (getRewardNow) OrrinCacheGame.SetZizurShipCards(indexPlane, OrrinCacheGame.GetZizurShipCards(indexPlane) + numCardAdd, why, where, ship);
                Name(ship + " Cards", PlaneGetTypeItemPopupItemReward);
                break;
            case "GeneralWingman":
                if (getRewardNow) OrrinCacheGame.SetWingmanGeneralCards(OrrinCacheGame.GetWingmanGeneralCards() + numCardAdd, why, where);
                Name(ScriptLocalization.item_name_uni_drone_card, WingmanGetTypeItemPopupItemReward);
                break;
            case "Wingman":
                if (getRewardNow) OrrinCacheGame.SetWingmanCards(indexPlane, OrrinCacheGame.GetWingmanCards(indexPlane) + numCardAdd, why, where, drone);
                Name(drone + " Cards", WingmanGetTypeItemPopupItemReward);
                break;
        }
        Log.Info("textCardShowToast: " + textCardShowToast);

        void Name(string cards, Action<int> map)
        {
            textCardShowToast = $"{numCardAdd} {cards}";
            map(indexPlane);
        }
    }

    public static void PlaneGetTypeItemPopupItemReward(int index)
    {
        if (index is (>= 0 and <= 3) or (>= 6 and <= 9)) Become("Aircraft", index);
    }

    public static void WingmanGetTypeItemPopupItemReward(int index)
    {
        if (index is >= 0 and <= 6) Become("Drone", index);
    }

    private static void Become(string kind, int index)
    {
        var card = index == 0 ? $"{kind}GeneralCard" : $"{kind}{index}Card";
        (typeItemPopupItemReward, rewardType) = (Enum.Parse<GameContext.TypeItemInPopupItemReward>(card), Enum.Parse<ItemTypeEnum>(card));
    }

    private static (RateCardBoxSheet Row, int Cards)? DrawRow(string? nameBox)
    {
        Forget();
        var (roll, grade) = (Rng.Play.Range(1, 101), Array.IndexOf(arr, nameBox));
        Log.Info($"valueRandom:{roll}--nameBox:{nameBox}");
        if (grade < 0) return null;
        foreach (var row in RateCardBoxSheetSource.GetDictionary().Values.OrderBy(row => row.KeyGet))
        {
            var (threshold, cards) = CellOf(row, grade);
            if (threshold >= roll) return (row, cards);
        }
        return null;
    }

    private static (int Threshold, int Cards) CellOf(RateCardBoxSheet row, int grade) =>
        grade switch { 0 => (row.BoxCard1, row.BoxCard1Num), 1 => (row.BoxCard2, row.BoxCard2Num), 2 => (row.BoxCard3, row.BoxCard3Num),
            _ => (row.BoxCard4, row.BoxCard4Num) };

    // Or a box that comes to nothing would pay the last one's cards again.
    private static void Forget()
    {
        textCardShowToast = "";
        typeItemPopupItemReward = default;
        rewardType = ItemTypeEnum.None;
        numItemPopupItemReward = 0;
    }
}
