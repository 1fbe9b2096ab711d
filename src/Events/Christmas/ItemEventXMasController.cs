/*
 * Runs a rescue by contact time. The trigger callbacks set or clear isCheck, and OnUpdate turns
 * that flag into timeCache, which drives the fill bar. Once timeCache reaches time, OnUpdate marks
 * him saved, tells MotherTurn to stop waiting for him and drops the sock through DropItem. Coins
 * take a separate path: Drop decides by chance, and GetCoinDrop breaks a rolled value into coins,
 * with valueDropCoinRandom holding what is still to be paid between the spill methods. OnEnable
 * has to run at the start of a life, since it clears the state that blocks a second rescue.
 */
namespace Quorvel.Game.Events;

/// <summary>Somebody to rescue in a Christmas level: the bar fills while the ship stays on him, and drains while it is away.</summary>
public sealed class ItemEventXMasController : EnemyTrick, IStray
{
    private const float SpeedHome = 2, SpeedOfArrow = 8, HighestTop = 7.72f;
    private const int Silver = 2, Gold = 3, Diamond = 5;

    public TypeHelper typeHelper;

    /// <summary>Seconds of contact that save him.</summary>
    public float time = 4;
    public Sprite uISpriteFulled = null!, uISpriteEmpty = null!;
    public SceneObject arrowRotate = null!;

    /// <summary>One row drops at most.</summary>
    public List<RateSockDrop> listRateSockDrop = [];

    /// <summary>The chance of coins in a hundred, and what they are worth together.</summary>
    public int rateDropCoin, valueDropMin = 1, valueDropMax = 4;
    [TemplateName] public string coinCopper = "ItemCoinCopper", coinSilver = "ItemCoinSilver", coinGold = "ItemCoin", coinDiamond = "ItemCoinDiamond";

    /// <summary>His thanks beside the sock.</summary>
    public EventCalls Saved = new();

    private float timeCache;
    private bool isCheck, isDrop;
    private int valueDropCoinRandom;

    public enum TypeHelper { GiftBag, Reindeer, Rickshaw, SantaClause }

    public bool isSaved { get; private set; }

    /// <summary>
    /// Half the view's height, capped at 7.72, less 1: a view 12 high gives 5, one 20 high gives
    /// 6.72.
    /// </summary>
    private static float posMaxMoveTop => MathF.Min(View.Height / 2, HighestTop) - 1;

    /// <summary>Walks rows of percentages with one roll; past the last of them there is none.</summary>
    public static T? Roll<T>(List<T> rows, Func<T, float> rateOf) where T : class
    {
        // The predicate adds each row's rate to sum as Find walks, so the order of rows matters.
        // With rates 0, 30 and 20, a roll of 0 skips the empty row and takes the second, 30.1
        // takes the third, and 50.1 finds none.
        var (roll, sum) = (Rng.Play.Range(0, 1000) / 10f, 0f);
        return rows.Find(row => roll <= (sum += rateOf(row)) && rateOf(row) != 0);
    }

    protected override void OnEnable()
    {
        isDrop = arrowRotate.Active = false;
        SetSaved(false);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        OnTriggerStay(contact);
        if (contact.Tag == BattleTags.DeadZone) Enemy.Die(EnemyKilledBy.Player);
    }

    // One ship may leave after the next has come.
    protected override void OnTriggerStay(Contact contact) => isCheck |= contact.Tag == BattleTags.Ship && !isSaved;

    protected override void OnTriggerExit(Contact contact) => isCheck &= contact.Tag != BattleTags.Ship;

    protected override void OnUpdate()
    {
        // The bar drains as fast as it fills: with time at 4, three seconds on him and one away
        // leave 2, half a bar.
        timeCache = MathF.Max(0, timeCache + (isCheck ? Time.Delta : -Time.Delta));
        (uISpriteFulled.FillAmount, arrowRotate.Active) = (timeCache / time, isCheck);
        if (!isCheck) return;

        HelperWexo.LookAtToDirection(Aiming.Way(Aiming.Ship, Object.Position), arrowRotate, SpeedOfArrow);
        if (timeCache < time) return;

        // Comes first because it zeroes timeCache and isCheck and turns the Shape off, so the next
        // frame returns early instead of rescuing him twice. Saved is raised last, when the sock
        // has already been dealt with.
        SetSaved(true);
        if (MainScene.Instance?.Rules is ChristmasRules rules) rules.HasRescued = true;
        Enemy.ChangeSpeedNew(SpeedHome);
        Enemy.MotherTurn.OrNull()?.StopWaitingFor(Enemy);
        Sound.Play("PilotSaved");
        DropItem();
        Object.Get<EnemyDropCollectionPiece>()?.DropAt(new Vector2(Object.Position.X, posMaxMoveTop + 1));
        Saved.Invoke();
    }

    /// <summary>Counts the rescue and rolls its sock, once a life.</summary>
    public void DropItem()
    {
        if (isDrop) return;
        isDrop = true;
        // A value outside the list gives null, which skips the quest but still rolls the sock.
        var mission = typeHelper switch
        {
            TypeHelper.GiftBag => "collect_christmas_gift",
            TypeHelper.Reindeer => "save_christmas_reindeer",
            TypeHelper.Rickshaw => "collect_christmas_sleigh",
            TypeHelper.SantaClause => "save_christmas_santa_claus",
            _ => null,
        };
        if (mission != null) Simple.Center.Instance.GetOrCreate<Quest>()!.Add(mission, 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame, "");
        GetSockDrop();
    }

    public void GetSockDrop() => Spawn(Roll(listRateSockDrop, static row => row.rateDrop)?.sockDrop ?? "");

    /// <summary>Spills coins, by chance. A level that was flown too often today spills less often.</summary>
    public void Drop()
    {
        if (!ModeRules.Now.Drops.HasFlag(EnemyDrops.Coins)) return;
        var rate = MainScene.Instance is { isLimitPlayLevel: true } level ? (int)(rateDropCoin * (1 - level.rateDropByTimePlayLevel / 100)) : rateDropCoin;
        if (Rng.Play.Range(0, 1000) / 10 <= rate) GetCoinDrop();
    }

    public void GetCoinDrop()
    {
        // With valueDropMax at 25 and a roll of 25, three diamonds leave 10, two golds leave 4 and
        // two silvers leave 0. In the default range of 1 to 4 the whole roll is paid in copper.
        valueDropCoinRandom = Rng.Play.Range(valueDropMin, valueDropMax + 1);
        if (valueDropMax <= 8)
        {
            if (valueDropMin < 1 || valueDropMax > 4) DropRandomCoinSilver(1, 3);
            DropCoinCopper();
            return;
        }

        if (valueDropMax > 20) DropRandomCoinDiamond(2, 5);
        else if (valueDropMax > 12) DropRandomCoinDiamond(1, 3);
        if (valueDropMax > 20) DropRandomCoinGold(2, 5);
        else DropRandomCoinGold(1, 4);
        DropCoinSilver();
    }

    /// <summary>All that is left to spill.</summary>
    public void DropCoinCopper() => Spill(coinCopper, 1, valueDropCoinRandom);

    /// <summary>
    /// Rounds up so that an odd rest is paid in full: 5 left gives 3 silvers, worth 6, and Spill
    /// then stops the rest at 0.
    /// </summary>
    public void DropCoinSilver() => Spill(coinSilver, Silver, (valueDropCoinRandom + 1) / Silver);

    public void DropRandomCoinSilver(int min, int max) => SpillSome(coinSilver, Silver, min, max);

    public void DropRandomCoinGold(int min, int max) => SpillSome(coinGold, Gold, min, max);

    public void DropRandomCoinDiamond(int min, int max) => SpillSome(coinDiamond, Diamond, min, max);

    private void SpillSome(string coin, int worth, int min, int max)
    {
        // Spills nothing unless min coins fit into what is left, which also keeps the upper bound
        // from falling below min. With 7 left, a call for 1 to 3 silvers may take all 3.
        if (valueDropCoinRandom >= min * worth) Spill(coin, worth, Rng.Play.Range(min, Math.Min(max, valueDropCoinRandom / worth) + 1));
    }

    private void Spill(string coin, int worth, int count)
    {
        valueDropCoinRandom = Math.Max(0, valueDropCoinRandom - count * worth);
        for (var i = 0; i < count; i++) Spawn(coin)?.Get<PuMonoCoinData>()?.SetDataCoin(worth);
    }

    private SceneObject? Spawn(string item) =>
        Templates.Has(item) ? BattlePools.ItemPool.Spawn(Templates.Get(item), new Vector2(Object.Position.X, posMaxMoveTop)) : null;

    private void SetSaved(bool saved)
    {
        timeCache = 0;
        isCheck = false;
        isSaved = saved;
        Object.Need<Shape>().Enabled = !saved;
        (uISpriteEmpty.FillAmount, uISpriteFulled.FillAmount) = (saved ? 0 : 1, 0);
        // The property's name is passed on as the pose, so renaming isSaved changes the string
        // that Enemy.Pose receives.
        Enemy.Pose(nameof(isSaved), saved);
    }

    [SettingsGroup]
    public sealed class RateSockDrop
    {
        [TemplateName] public string sockDrop = "";

        /// <summary>In a hundred.</summary>
        public float rateDrop;
    }
}
