/*
 * Describes the four chests and carries out what they share. MayOpen decides whether an opening
 * may start, Claim rolls, grants and counts it, and ShowButtons chooses between key and price.
 * Claim takes neither keys nor gems, so paying is up to the caller. The caller's roll must add to
 * the very list that is passed to Claim, for that list is what gets granted.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>One of the four chests: who may open it, and all that an opening counts for.</summary>
public sealed record ChestKind(string Name, KeyOpenLuckyBox Key, Currency_SourceSink KeyCurrency, RewardConfigManager.Where Switch, Why_SourceSink Why,
    Where_SourceSink Where)
{
    /// <summary>
    /// AnyReward differs from the other missions: Claim counts rewards for it, not chests.
    /// </summary>
    private const string AnyChest = "open_any_chest_a_times", MostChests = "open_most_chest", AnyReward = "get_a_rewards_in_any_chest";

    public static readonly ChestKind Mystic = new("Mystic", KeyOpenLuckyBox.mysticChest, Currency_SourceSink.KeyMystic,
        RewardConfigManager.Where.reward_luckybox_gem,
        Why_SourceSink.MysticChest, Where_SourceSink.MysticChest)
    { MedalKey = "mystic", Missions = [AnyChest, AnyReward, "open_a_mystic_chest", MostChests] };

    public static readonly ChestKind Golden = new("Gold", KeyOpenLuckyBox.goldenChest, Currency_SourceSink.KeyGolden,
        RewardConfigManager.Where.reward_luckybox_gold,
        Why_SourceSink.GoldChest, Where_SourceSink.GoldChest)
    { MedalKey = "golden", Missions = [AnyChest, "open_a_golden_chest", MostChests, AnyReward] };

    public static readonly ChestKind Engines = new("Engine", KeyOpenLuckyBox.engineChest, Currency_SourceSink.KeyEngine,
        RewardConfigManager.Where.reward_luckybox_engine,
        Why_SourceSink.EngineChest, Where_SourceSink.EngineChest)
    { MedalKey = "engine" };

    /// <summary>
    /// Without a MedalKey, Claim ends for this chest before the medals; the default missions still
    /// count.
    /// </summary>
    public static readonly ChestKind Diamond = new("Diamond", KeyOpenLuckyBox.diamondChest, Currency_SourceSink.DiamondChest,
        RewardConfigManager.Where.reward_luckybox_diamond,
        Why_SourceSink.DiamondChest, Where_SourceSink.DiamondChest);

    /// <summary>Its name in the weekly event; none earns no medals.</summary>
    public string? MedalKey { get; init; }

    /// <summary>
    /// An initializer replaces the whole list, so a chest with a mission of its own must name the
    /// shared ones again, as Mystic and Golden do.
    /// </summary>
    public IReadOnlyList<string> Missions { get; init; } = [AnyChest, AnyReward, MostChests];

    public int Keys => WexoCacheGame.GetKeyOpenLuckyBox(Key);

    /// <summary>Says why not, unless something is moving.</summary>
    public bool MayOpen(bool needsServer = true)
    {
        // Comes first, so that nothing further is asked or shown while popups are moving. The
        // connection is checked only if the caller needs the server.
        if (PopupStageManager.isWaiting || (needsServer && !HomeWays.IsOnline())) return false;
        if (!Gates.Chests.Asks() || !CachePvp.rewardConfigManager.isClaimEnable(Switch))
            return false;
        // Only the engine chest can be refused for want of room; for the others the result is 0,
        // which means free to open.
        var full = Key == KeyOpenLuckyBox.engineChest ? ExtensionLuckyBox.CheckFullEngine() : 0;
        if (full != 0) ExtensionLuckyBox.ShowWarningFullEngine(full);
        return full == 0;
    }

    /// <summary>Rolls so many chests into the list, grants and counts them. Afterwards the list holds what the player really got.</summary>
    public void Claim(List<IReward> rewards, int chests, Action roll, Type from, Why_SourceSink? why = null) => Prefs.Together(() =>
    {
        // Whatever an earlier opening left in the list would otherwise be granted again.
        rewards.Clear();
        for (var i = 0; i < chests; i++) roll();
        // All chests are rolled before this, so ten of them are granted in one claim with one log
        // text, such as "Gold Chest x10".
        var got = new BaseCollector().Claim(rewards, from, Where, why ?? Why, $"{Name} Chest x{chests}");
        rewards.Clear();
        rewards.AddRange(got);

        var quest = Center.Instance.GetOrCreate<Quest>()!;
        // Ten chests that bring 12 rewards add 12 to AnyReward and 10 to each other mission.
        foreach (var mission in Missions) quest.Add(mission, mission == AnyReward ? got.Count : chests, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
        // Leaves only the block, after granting and missions are done, so medals must stay the
        // last step.
        if (MedalKey == null || IWeeklyMedals.Running is not { } week) return;
        // Medals are per chest: ten chests at 3 medals each would add 30.
        week.Add(chests * week.GetAmountMedal(MedalKey), Why, Where, "");
        week.UpdateTime(MedalKey, chests);
    });

    /// <summary>Keys take the place of the price wherever the player has enough of them.</summary>
    public void ShowButtons(SceneObject keyOne, SceneObject keyTen, SceneObject priceOne, SceneObject priceTen) =>
        (keyOne.Active, keyTen.Active, priceOne.Active, priceTen.Active) = (Keys >= 1, Keys >= ChestPrice.Ten, Keys < 1, Keys < ChestPrice.Ten);
}
