/*
 * Draws one tab of a score track and sells its paid packs. Enabling the tab builds the list from
 * BattlePassSlayerLogic: a HandleGroupElementRewardUA for each level, which fills a pooled
 * GroupElementRewardUA when the list asks for its view. Later changes, announced by a message or a
 * delivered purchase, go through OnChange, which redraws prices and score and replaces only the
 * states of the rows. Pack 0 is the free one, and the pack number indexes keys, rewards, states
 * and row elements alike.
 */
using Lindro;
using Simple;

namespace BattlePassSlayer;

/// <summary>One tab of a track by score: its levels, and the packs for sale.</summary>
public abstract class TabBattlePassSlayerBase<W> : SimpleBehaviour where W : class, IBattlePassSlayer
{
    private const string PurchaseMark = "_battle_pass_slayer_";

    public int IndexTab;

    /// <summary>One for each paid pack.</summary>
    public SceneObject[] btnPackPremiumBuy = [], btnPackPremiumActive = [];
    public Label[] lPricePremium = [], lVipPremium = [];
    public InfiniteList list = null!;
    public Label? lScoreCurrent;

    protected abstract IAPCallbackManager.WherePurchase where { get; }

    /// <summary>What a pack costs less than its product in our own store, in cents.</summary>
    protected virtual int OffOf(int pack) => 0;

    /// <summary>
    /// Looked up anew at each use, and null while Center holds no such event. What reads it with
    /// Logic! relies on the event being there.
    /// </summary>
    private static BattlePassSlayerLogic? Logic => Center.Instance.Get<W>()?.BattlePassSlayerLogic;

    private string[] keyPrice => Logic!.KeyPrice[IndexTab];

    protected override void OnEnable()
    {
        // Leaves before subscribing as well, because OnChange would read the missing record.
        if (Logic == null) return;

        InitInfiniteList();
        UpdateUI();
        Messenger.Subscribe<W>(OnChange);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<W>(OnChange);

    public virtual void UpdateUI()
    {
        lScoreCurrent?.Text = $"{Logic!.DataBattlePass[IndexTab].scoreCurrent:N0}";
        // The key at 0 belongs to the free pack and is skipped, so i = 0 is pack 1 and the buttons
        // and labels sit one below their pack number.
        foreach (var (i, product) in keyPrice.Skip(1).Index())
        {
            (lPricePremium[i].Text, lVipPremium[i].Text) = (HouseStore.PriceOf(product, OffOf(i + 1)), $"{Products.VipPoints.GetValueOrDefault(product)}");
            // The inner assignment shows the mark of owning, its negation the buy button, so one
            // of the two is on.
            btnPackPremiumBuy[i].Active = !(btnPackPremiumActive[i].Active = Logic!.IsOwned(IndexTab, i + 1));
        }
    }

    public void InitInfiniteList()
    {
        list.itemData =
        [
            .. Logic!.Source[IndexTab].Select((level, i) => new HandleGroupElementRewardUA
            {
                data = new(BattlePassSlayerLogic.CastToReward(level), GetListState(i)), score = level.require, indexGroup = i, tab = IndexTab,
            }),
        ];
        list.Init(FirstInView());
    }

    public void UpdateInfiniteList()
    {
        // Keeps the rewards and swaps the states, asking by the row's own indexGroup; the list's
        // position is not computed again as in InitInfiniteList.
        foreach (var row in list.itemData.Cast<HandleGroupElementRewardUA>()) row.data = row.data with { states = GetListState(row.indexGroup) };
        list.UpdateData(0);
    }

    public void OnClickActive1() => BuyPremium(1);

    public void OnClickActive2() => BuyPremium(2);

    public void BuyPremium(int pack)
    {
        // Held in locals because Deliver runs later: the bought pack goes to the tab it was
        // ordered from, whatever IndexTab is by then.
        var (tab, key) = (IndexTab, keyPrice[pack]);
        if (Presses.MayAct() && !EventScreens.TellsEnd(Center.Instance.Get<W>()))
            HouseStore.Lower(OffOf(pack), () =>
                StoreOrder.Place(this, Deliver, key, $"{where}{key}", key, $"{key}{PurchaseMark}{where}", key + PurchaseMark));

        void Deliver(string product, string transaction)
        {
            // Recorded first and without a look at the view, so the pack also counts when the tab
            // has gone; only the redraw needs InPlay.
            Logic!.ActivePremiumBattlePass(tab, pack);
            if (InPlay) OnChange(null);
        }
    }

    /// <summary>The first step with something to claim, or else the last one that was reached.</summary>
    private int FirstInView()
    {
        var steps = Logic!.Source[IndexTab];
        // The fallback is -1 because 0 is a valid step.
        var ready = Enumerable.Range(0, steps.Length).FirstOrDefault(step => GetListState(step).Contains(StateReward.Active), -1);
        // With needs of 0, 100 and 200, a score of 150 and nothing to claim, two steps are reached
        // and the result is 1. Max keeps it at 0 when none is reached.
        return ready >= 0 ? ready : Math.Max(0, steps.Count(step => step.require <= Logic.DataBattlePass[IndexTab].scoreCurrent) - 1);
    }

    /// <summary>
    /// Asks for as many packs as the level has amounts, so states pair with the rewards of
    /// CastToReward; a pack without a record comes out as Locked.
    /// </summary>
    private StateReward[] GetListState(int level) => Logic!.GetListStateReward(IndexTab, level, Logic.Source[IndexTab][level].rewardAmount.Length);

    private void OnChange(W? wrapper)
    {
        UpdateUI();
        UpdateInfiniteList();
    }
}

/// <summary>The rewards of one level and their states, a pack each.</summary>
public sealed record DataGroupElementReward(RewardInfo[] rewards, StateReward[] states);

/// <summary>One level in a list.</summary>
public sealed class HandleGroupElementRewardUA : IHandleItem<InfiniteList>, IUpdateItem<InfiniteList>
{
    private const float DelayPerRow = 0.05f;
    /// <summary>
    /// Rows 0 to 7 start 0 to 0.35 seconds late, row 8 and later at once.
    /// </summary>
    private const int RowsThatWait = 8;

    public int score, indexGroup, tab;
    public GroupElementRewardUA? uiITem;
    public DataGroupElementReward data = new([], []);

    /// <summary>
    /// Sets the data alone: score, indexGroup and tab stay 0 until the caller fills them.
    /// </summary>
    public static implicit operator HandleGroupElementRewardUA(DataGroupElementReward data) => new() { data = data };

    public UIInfinityItem Handle(InfiniteList list)
    {
        var view = list.OutItemPool();
        uiITem = view.Object.Need<GroupElementRewardUA>();
        foreach (var (pack, reward) in data.rewards.Index()) uiITem.SetDataElement(reward, data.states[pack], indexGroup, tab, pack);

        // Rows that scroll in later would stay empty for seconds.
        uiITem.SetTextScore(score).SetDelay(indexGroup < RowsThatWait ? indexGroup * DelayPerRow : 0);
        return view;
    }

    public void Update(InfiniteList list)
    {
        // Touches states only; before Handle has given the row a view, uiITem is null and nothing
        // happens.
        foreach (var (pack, state) in data.states.Index()) uiITem?.SetStateElement(state, pack);
    }
}

/// <summary>The row of one level: its score and a reward for each pack.</summary>
public sealed partial class GroupElementRewardUA : Behaviour
{
    public Label lScore = null!;
    public ElementRewardBaseUA[] elements = [];
    public AdvanceScale? scale;

    /// <summary>
    /// Returns nothing, unlike the other setters, so it can only end a chain.
    /// </summary>
    public void SetDelay(float seconds) => scale?.delayTime = seconds;

    public GroupElementRewardUA SetTextScore(int score)
    {
        lScore.Number = score;
        return this;
    }

    public GroupElementRewardUA SetDataElement(RewardInfo reward, StateReward state, int indexGroup, int indexTab, int indexPack)
    {
        elements[indexPack].SetData(reward, state, indexGroup, indexTab, indexPack);
        return this;
    }

    public GroupElementRewardUA SetStateElement(StateReward state, int indexPack)
    {
        elements[indexPack].SetState(state);
        return this;
    }
}
