/*
 * Keeps the festival's stocks and daily counts in client and is the common ground of its lantern,
 * oven, missions and shops. Gains come in through Add, which caps, logs, saves and sends them;
 * spendings change client where they happen and use Spend for the log alone. OnInitComplete makes
 * loaded data fit the mission table and restarts the cake timers, and GetNewDay clears what counts
 * by the day. MidAutumnRewards ties item kinds to the adding methods, so a granted item ends up in
 * the right field or array place.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace MidAutumn2023;

/// <summary>
/// The Mid-Autumn festival: battles pay wheat and beans, fire burns in a lantern for dough, and the oven turns both into moon cakes that buy a ship.
/// </summary>
[Highlight(HighlightContentType.MidAutumn, "msg_moon_cake_party", "", Template = "HighlightMascotPanel")]
public sealed partial class WrapperMidAutumn2023
    : WrapperBase<MidAutumnClient, ObscuredMidAutumnClient, PopupMidAutumn2023, UIEMidAutumn2023, WrapperMidAutumn2023, CSUpdateMidAutumn>
{
    /// <summary>Plain, sweet, royal, golden.</summary>
    public const int Rarities = 4;

    /// <summary>Whether currencies that come and go are told to the server's log.</summary>
    public bool isLogResource { get; set; } = true;

    /// <summary>
    /// Every fire counts as one, as does a mission with a step to claim. A cake slot adds at most
    /// 1, since CookOf wants it free and ClaimOf wants it taken. Two missions, 7 fires and one
    /// finished cake make 10, before the video packs.
    /// </summary>
    public override int Notices => Mission + Lantern + SeenToday.Unseen(nameof(PopupMidAutumn2023), Ads)
        + Enumerable.Range(0, Rarities).Sum(rarity => CookOf(rarity) + ClaimOf(rarity));

    public int Fire => client.fires;

    protected override string nameBubble => "UI5_Home_MidAutumn2023";

    protected override string prefix => "mid autumn";

    public void AddFire(int value, string action) => Add(ref client.fires, value, action, "fires", Currency_SourceSink.Fire);

    public void AddMoonPiece(int value, string action) => Add(ref client.moonPieces, value, action, "moonPieces", Currency_SourceSink.MoonPiece);

    public void AddBasicMaterial(int index, int value, string action, Currency_SourceSink currency) =>
        Add(ref client.basicMaterials[index], value, action, $"{currency}", currency);

    public void AddUniqueMaterial(int index, int value, string action, Currency_SourceSink currency) =>
        Add(ref client.uniqueMaterials[index], value, action, $"{currency}", currency);

    public void AddCake(int index, int value, string action, Currency_SourceSink currency) =>
        Add(ref client.moonCakes[index], value, action, $"{currency}", currency);

    /// <summary>
    /// Handed to SaveAndSend as a callback wherever stocks change through Add or the lantern.
    /// </summary>
    public void OnChangeResource()
    {
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_MID_AUTUMN);
        Announce();
    }

    public void DoTutorial()
    {
        SetMessage("start conversation");
        client.isDoneTutorial = true;
        SaveAndSend(send: true);
    }

    /// <summary>Currencies stand in the order of their items, but for fire and moon pieces.</summary>
    internal static Currency_SourceSink CurrencyOf(ItemTypeEnum item) => item switch
    {
        ItemFire => Currency_SourceSink.Fire,
        ItemMoonPiece => Currency_SourceSink.MoonPiece,
        _ => Currency_SourceSink.Wheat + (item - ItemWheat),
    };

    /// <summary>
    /// Resets mission steps and progress, pack counts and fire limits. Stocks, baking cakes, the
    /// lantern's spin counters and the ship already taken outlast the day.
    /// </summary>
    protected override void GetNewDay()
    {
        SetMessage("[newDay]");
        (client.stageMission, client.progressMission) = (new int[sourceMission.Count], new int[sourceMission.Count]);
        Array.Clear(client.packTime);
        Array.Clear(client.packMaterialTime);

        // To come is the first mission.
        client.progressMission[0] = 1;
        if (client.limitFire != null) Array.Clear(client.limitFire);
        SaveAndSend(send: true);
    }

    protected override void OnInitComplete()
    {
        // A newer game may have more missions than the day began with.
        Array.Resize(ref client.stageMission, sourceMission.Count);
        // Resize keeps the old values and fills new places with 0. Both arrays must be as long as
        // sourceMission, because MissionUpdate reads them at every index of it and would throw on
        // a shorter one.
        Array.Resize(ref client.progressMission, sourceMission.Count);
        // Saved only if the array had to be made, and kept local with send: false.
        if (client.limitFire is not { Length: > 0 })
        {
            client.limitFire = new int[2];
            SaveAndSend(send: false);
        }

        // Sets the timers again for cakes still baking. Await passes over those with no time left;
        // the Announce at the end covers cakes that finished while the game was closed.
        for (var rarity = 0; rarity < Rarities; rarity++) Await(rarity);
        RewardKinds.HandOverWaiting();
        HomeBattlePass.Current?.AddBonusRewards();
        Announce();
    }

    /// <summary>
    /// The ref lets one method serve plain fields and array places alike, writing straight into
    /// client.
    /// </summary>
    private void Add(ref int held, int value, string action, string name, Currency_SourceSink currency)
    {
        var before = held;
        // Summed as long and then capped, so 2,147,483,600 plus 100 stops at 2,147,483,647 instead
        // of turning negative.
        held = int.CreateSaturating((long)held + value);
        SetMessage($"[{action} {name}: {before} -> {held}]");
        LogFlow(FlowType_SourceSink.Source, action, currency, value, held - value, held);
        SaveAndSend(send: true, OnChangeResource);
    }

    /// <summary>
    /// Turning isLogResource off silences this log only; stocks still change and are saved.
    /// </summary>
    private void LogFlow(FlowType_SourceSink flow, string why, Currency_SourceSink currency, int amount, int before, int after)
    {
        if (isLogResource) LogServerManager.LogResource(flow, why, Where_SourceSink.Event, currency, amount, "", before, after);
    }

    /// <summary>
    /// Writes the log and nothing else: the caller takes the amount and saves. left is the stock
    /// after the spending, from which the earlier one is worked out: 5 spent with 7 left logs 12
    /// before.
    /// </summary>
    private void Spend(Why_SourceSink why, Currency_SourceSink currency, int amount, int left) =>
        LogFlow(FlowType_SourceSink.Sink, $"{why}", currency, amount, left + amount, left);
}

/// <summary>What the festival keeps. While it does not run, none of it is granted.</summary>
public sealed class MidAutumnRewards : IRewardKinds
{
    /// <summary>
    /// ItemRandomMaterial has no stock of its own. Its Draw picks one dough by weight and passes
    /// the whole amount on, so a draw for 3 gives three of the same kind.
    /// </summary>
    public IEnumerable<RewardKind> Kinds =>
    [
        .. Kept(ItemWheat, ItemRedBean, (festival, index, grant, currency) => festival.AddBasicMaterial(index, grant.Amount, $"{grant.Why}", currency)),
        .. Kept(ItemMaterialCakeN, ItemMaterialCakeSSR,
            (festival, index, grant, currency) => festival.AddUniqueMaterial(index, grant.Amount, $"{grant.Why}", currency)),
        .. Kept(ItemMoonCakeN, ItemMoonCakeSSR, (festival, index, grant, currency) => festival.AddCake(index, grant.Amount, $"{grant.Why}", currency)),
        .. Kept(ItemFire, ItemFire, (festival, _, grant, _) => festival.AddFire(grant.Amount, $"{grant.Why}")),
        .. Kept(ItemMoonPiece, ItemMoonPiece, (festival, _, grant, _) => festival.AddMoonPiece(grant.Amount, $"{grant.Why}")),
        new(ItemRandomMaterial)
        {
            Sprite = "box_gift", NameTerm = "item_name_random_material", Draw = (amount, _) => new RewardInfo(WrapperMidAutumn2023.RandomMaterial(), amount)
        },
    ];

    /// <summary>
    /// The distance from first serves as the array index, so the items of a range must stand
    /// together in the enum, in the order of the array. ItemRedBean, two after ItemWheat, goes to
    /// basicMaterials[2].
    /// </summary>
    private static IEnumerable<RewardKind> Kept(ItemTypeEnum first, ItemTypeEnum last, Action<WrapperMidAutumn2023, int, RewardGrant, Currency_SourceSink> add)
    {
        for (var item = first; item <= last; item++)
        {
            // Declared inside the loop so that each lambda keeps its own pair. The loop variable
            // is shared by all rounds, and a lambda that used it would see its later value when a
            // reward is granted.
            var (index, currency) = (item - first, WrapperMidAutumn2023.CurrencyOf(item));
            yield return RewardKind.KeptBy<WrapperMidAutumn2023>(item, (festival, grant) => add(festival, index, grant, currency));
        }
    }
}
