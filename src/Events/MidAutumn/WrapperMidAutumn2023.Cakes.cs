namespace MidAutumn2023;

/// <summary>The oven: a cake of each rarity can bake at a time, also while the game is closed.</summary>
public sealed partial class WrapperMidAutumn2023
{
    public const int FREE = 0, COOKING = 1, COOKING_ADS = 2;

    private const int PercentOfVideo = 25, Basics = 3, Seconds = 3;

    /// <summary>Wheat, sunflowers, red beans, and the seconds it takes.</summary>
    public static readonly int[][] ConditionCooking = [[5, 5, 1, 600], [11, 11, 2, 1200], [24, 24, 3, 2400], [50, 50, 4, 3600]];

    public static readonly int[] GEM_CLAIM_CAKE_NOW = [20, 40, 80, 120];

    // Counts for red dots.
    public int Cook0 => CookOf(0);
    public int Cook1 => CookOf(1);
    public int Cook2 => CookOf(2);
    public int Cook3 => CookOf(3);
    public int ClaimCake0 => ClaimOf(0);
    public int ClaimCake1 => ClaimOf(1);
    public int ClaimCake2 => ClaimOf(2);
    public int ClaimCake3 => ClaimOf(3);

    /// <summary>How much earlier a video makes the cake ready.</summary>
    public static int SecondsOfVideo(int rarity) => ConditionCooking[rarity][Seconds] * PercentOfVideo / 100;

    /// <summary>The seconds left, below 0 once it is done, and the slot's state.</summary>
    public (long Remaining, int State) GetMoonCakeState(int rarity) =>
        (TimeServer.PossibleEnd(client.timeDoneCakes[rarity], ConditionCooking[rarity][Seconds]) - TimeServer.totalSeconds, client.moonCakesState[rarity]);

    public bool CheckMaterialCake(int rarity) =>
        client.uniqueMaterials[rarity] > 0 && Enumerable.Range(0, Basics).All(i => client.basicMaterials[i] >= ConditionCooking[rarity][i]);

    public bool GoMakeMoonCake(int rarity)
    {
        if (GetMoonCakeState(rarity) is not (<= 0, FREE) || !CheckMaterialCake(rarity)) return false;
        for (var i = 0; i < Basics; i++)
            Spend(Why_SourceSink.CookingMoonCake, Currency_SourceSink.Wheat + i, ConditionCooking[rarity][i],
                client.basicMaterials[i] -= ConditionCooking[rarity][i]);
        Spend(Why_SourceSink.CookingMoonCake, Currency_SourceSink.MaterialCakeN + rarity, 1, --client.uniqueMaterials[rarity]);
        (client.timeDoneCakes[rarity], client.moonCakesState[rarity]) = (TimeServer.totalSeconds + ConditionCooking[rarity][Seconds], COOKING);
        SetMessage($"making cake [{rarity}]");
        SaveAndSend(send: true);
        Await(rarity);
        Announce();
        return true;
    }

    /// <summary>Frees the slot of a cake that is done. The caller grants the cake in the same write, which saves and sends both.</summary>
    public bool ClaimMoonCake(int rarity) => GetMoonCakeState(rarity) is (<= 0, not FREE) && Free(rarity);

    /// <summary>The same for one that still bakes; the caller takes the gems.</summary>
    public bool ClaimMoonCakeNow(int rarity)
    {
        if (GetMoonCakeState(rarity) is not (> 0, not FREE)) return false;
        client.timeDoneCakes[rarity] = TimeServer.totalSeconds;
        return Free(rarity);
    }

    /// <summary>Once for each cake.</summary>
    public bool ReduceCookTime(int rarity)
    {
        if (client.moonCakesState[rarity] != COOKING) return false;
        client.timeDoneCakes[rarity] -= SecondsOfVideo(rarity);
        client.moonCakesState[rarity] = COOKING_ADS;
        SetMessage($"reduce cook time ads [{rarity}]");
        SaveAndSend(send: true);
        Await(rarity);
        Announce();
        return true;
    }

    private static void TellProgress() => QuorvelFirebaseLogger.LogCompleteProgressEvent(nameof(TypeEvent.MidAutumn));

    /// <summary>When the cake is done, its red dots light up on whatever page the player is.</summary>
    private void Await(int rarity)
    {
        if (GetMoonCakeState(rarity).Remaining is not (> 0 and var remaining)) return;
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag($"cake_{rarity}"), remaining, left => left < 1, left =>
        {
            if (left < 1) Announce();
        });
    }

    private bool Free(int rarity)
    {
        TellProgress();
        client.moonCakesState[rarity] = FREE;
        Announce();
        return true;
    }

    private int CookOf(int rarity) => client.moonCakesState[rarity] == FREE && CheckMaterialCake(rarity) ? 1 : 0;

    private int ClaimOf(int rarity) => GetMoonCakeState(rarity) is (< 1, not FREE) ? 1 : 0;
}
