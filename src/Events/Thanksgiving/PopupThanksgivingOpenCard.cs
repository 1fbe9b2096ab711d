/*
 * Runs the card table: SetData deals, OnShowPopup starts Deal, and taps arrive through
 * ItemThanksgivingOpenCard.Open. Bank pays, draws and grants at once and hands back an action that
 * shows the result, so a card can be granted without being seen. Everything turns on _isOver: the
 * countdown, the back button, the last purchase and KeepFreeCards may all end a deal, and the
 * first to set it banks the free cards that are left, while the others find nothing to do. SetData
 * has to be called before the popup is shown.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Twelve cards after a fight: some to turn for free, two more for gems. Each is the player's as soon as it turns.</summary>
public sealed class PopupThanksgivingOpenCard : BasePopup<PopupThanksgivingOpenCard>, ICastReward, IConfirm
{
    public const int CardsForSale = 2;

    private const int Seconds = 15, CardsAtMost = 5;
    private const float SecondsBetween = 0.5f;

    // By purchase and level.
    private static readonly int[][] dictGem = [[23, 27, 38, 51, 67], [35, 36, 50, 67, 78]];

    public Grid table = null!;
    public float timeMove = 0.35f;
    public Label lTime = null!, lNumberCanOpen = null!, lNumberCanBuy = null!;
    public ItemThanksgivingOpenCard[] itemThanksgivingOpenCards = [];
    public SceneObject btnDone = null!;
    [SoundName] public string soundOpen = "", soundTick = "";

    /// <summary>
    /// What Claim handed back for the cards of this deal. It is already granted; TurnFreeCards
    /// presents it at the end.
    /// </summary>
    private readonly List<IReward> rewardClaim = [];

    // As they were dealt: the lobby below draws for the fight that is chosen there.
    private List<RewardInfo> _cards = [], _deck = [];
    private int _level = 1;
    /// <summary>
    /// True until the first SetData, so that KeepFreeCards and IsDealt take a table without a deal
    /// for a finished one.
    /// </summary>
    private bool _isOver = true;

    public int numberCanOpen { get; private set; }

    public int numberCanBuy { get; private set; }

    /// <summary>Cards lie there that the player may still turn.</summary>
    public static bool IsDealt => PopupRegistry.Current?.TryGetIfExist<PopupThanksgivingOpenCard>(out var table) == true && !table._isOver;

    private static WrapperThanksgiving2023? wrapper => Center.Instance.Get<WrapperThanksgiving2023>();

    private static DataConfigThanksgiving2023 dataConfigThanksgiving2023 => DataConfigThanksgiving2023.Own;

    /// <summary>
    /// Purchases count from 0 and levels from 1: purchase 1 at level 3 reads dictGem[1][2], which
    /// is 50. A purchase other than 0 or 1, or a level outside 1 to 5, throws.
    /// </summary>
    public static int GetGemBuyOpen(int purchase, int level) => dictGem[purchase][level - 1];

    protected override void OnWake()
    {
        base.OnWake();
        World.Quitting += KeepFreeCards;
    }

    protected override void OnDestroy()
    {
        // The event would otherwise keep hold of the destroyed popup and call it on quitting.
        World.Quitting -= KeepFreeCards;
        base.OnDestroy();
    }

    /// <summary>Deals anew. From now on the free cards are the player's, also if he leaves for a level, or the game, before he has turned them.</summary>
    public PopupThanksgivingOpenCard SetData(int free, int forSale, int level)
    {
        // Comes first, because it banks the rest of the former deal with that deal's cards, level
        // and counts. It also writes down a shrinking debt, which must not overwrite the new one
        // below.
        KeepFreeCards();
        numberCanOpen = free;
        numberCanBuy = forSale;
        _level = level;
        _isOver = false;
        rewardClaim.Clear();
        ShowCounts();
        lTime.Text = $"{Seconds}";
        btnDone.Active = false;
        table.Arrange();
        InGameUIManager.Instance?.currencyBarInGame?.Object.Active = true;
        if (wrapper is { } feast)
        {
            (_cards, _deck) = (feast.GetDataReward(level, dataConfigThanksgiving2023), feast.rewardOpenCardAlls);
            FeastCardDebt.Owe(level, free);
        }

        foreach (var card in itemThanksgivingOpenCards) card.SetStart(this);
        // A table closed before its end still banks what is left. After a normal end _isOver makes
        // this call do nothing.
        return WhenClosed(_ => KeepFreeCards());
    }

    public override IEnumerator OnShowPopup()
    {
        yield return base.OnShowPopup();
        // A finished table that is shown again goes straight to the remaining cards and the done
        // button, without a new shuffle or countdown.
        if (_isOver) ShowTheOthers();
        else _ = Run(Deal());
    }

    /// <summary>The free cards are turned first; then it is the way home.</summary>
    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (!_isOver)
        {
            // This press ends the deal but does not leave; a later one, with _isOver set, does.
            // The cards are banked before the first wait, so leaving while they are still being
            // shown loses none.
            _ = Run(TurnFreeCards());
            return;
        }

        if (MainScene.Instance is { } level) level.Leave(rules => rules.GoHome());
        else base.OnClickBtnBack();
    }

    public void Confirm()
    {
        // ShowTheOthers lights the button, so confirming during the deal neither ends it nor
        // leaves.
        if (btnDone.Active) OnClickBtnBack();
    }

    /// <summary>A tap on a card.</summary>
    public void Open(ItemThanksgivingOpenCard card)
    {
        if (card.isOpened || _isOver || wrapper == null) return;
        // A price is asked once no free card is left. With two for sale the difference is 0, the
        // first row of prices; after one purchase it is 1, the second row. More than CardsForSale
        // on offer would make it negative.
        if (numberCanOpen > 0) Turn(card, price: 0);
        else if (numberCanBuy > 0 && !EventScreens.TellsEnd(wrapper)) Ask(card, GetGemBuyOpen(CardsForSale - numberCanBuy, _level));
    }

    private static PopupNotice? Notice => PopupRegistry.Current?.GetPopup<PopupNotice>();

    /// <summary>Only questions lie over it. Who buys gems for a card finds it still for sale.</summary>
    private bool IsInSight => !World.IsPaused && PopupStack.ToArray().SkipWhile(popup => popup is PopupNotice).FirstOrDefault() == this;

    private IEnumerator Deal()
    {
        yield return Wait.RealSeconds(SecondsBetween);
        if (_isOver) yield break;
        // The list fixes the places before the moves below change them. After the shuffle the card
        // at index i goes to place i, so the array still runs in the order of the table.
        var places = itemThanksgivingOpenCards.Select(card => card.Object.LocalPosition).ToList();
        itemThanksgivingOpenCards.Shuffle();
        for (var i = 0; i < itemThanksgivingOpenCards.Length; i++)
        {
            itemThanksgivingOpenCards[i].Object.MoveLocalTo(places[i], timeMove).Ease(Ease.OutCubic).Real().For(itemThanksgivingOpenCards[i].Object);
            // SetStart switched taps off, so no card can be tapped before the shuffle.
            itemThanksgivingOpenCards[i].SetStatusBoxCollider(true);
        }

        HideEnemies();
        yield return Wait.RealSeconds(1);
        for (var left = Seconds; left > 0 && !_isOver; left--)
        {
            lTime.Text = $"{left}";
            Sound.Play(soundTick);
            yield return Wait.RealSeconds(1);
            // Holds the countdown while another screen covers the table: if that happens at 9, it
            // goes on to 8 when the table is back. A notice does not hold it.
            yield return Wait.Until(() => IsInSight);
        }

        if (_isOver) yield break;
        // Time may run out over an open question, which would otherwise lie over the cards as they
        // turn.
        if (PopupStack.IsTopType(typeof(PopupNotice))) Notice?.OnClickBtnBack();
        yield return TurnFreeCards();
    }

    /// <summary>A fowl that has won its fight would show through behind the cards.</summary>
    private static void HideEnemies()
    {
        // Each leaves the list as it goes.
        foreach (var enemy in EnemyCollisionBase.enemyCollisionBases.ToArray()) enemy.Object.Active = false;
    }

    private IEnumerator TurnFreeCards()
    {
        if (_isOver) yield break;
        // Set before the banking and the first wait, so that a tap, an answered question or a
        // second call meanwhile finds the deal over.
        _isOver = true;
        lTime.Text = "0";
        foreach (var card in itemThanksgivingOpenCards) card.SetStatusBoxCollider(false);

        // The grants are complete before the loop begins. The actions only update the counts, play
        // the sound and turn the card.
        foreach (var show in BankFreeCards())
        {
            show();
            yield return Wait.RealSeconds(SecondsBetween);
        }

        yield return Wait.RealSeconds(SecondsBetween);
        // Single cards are saved with send: false; this sends them together.
        wrapper?.SaveAndSend(send: true);
        if (rewardClaim.Count > 0)
            this.ClaimManyReward(rewardClaim, Why_SourceSink.Thanksgiving2023, Where_SourceSink.ThanksgivingOpenCard, ShowTheOthers, isAutoClaim: false);
        else ShowTheOthers();
    }

    private void KeepFreeCards()
    {
        if (_isOver || wrapper == null) return;
        _isOver = true;
        // The returned actions are dropped: the cards are granted, but nothing is shown on a table
        // that is going away or being dealt anew.
        _ = BankFreeCards();
    }

    /// <summary>All are granted in one write; only the eye takes its time.</summary>
    private List<Action> BankFreeCards()
    {
        // Built as a list before anything is banked, since Bank changes the isOpened and
        // numberCanOpen that the query reads. With two free cards left, the first two unopened
        // ones are taken.
        List<ItemThanksgivingOpenCard> turned = [.. itemThanksgivingOpenCards.Where(card => !card.isOpened).Take(numberCanOpen)];
        List<Action> shows = [];
        Prefs.Together(() => shows.AddRange(turned.Select(card => Bank(card, price: 0))));
        return shows;
    }

    /// <summary>What the player has left lying.</summary>
    private void ShowTheOthers()
    {
        btnDone.Active = true;
        // Shuffling a copy leaves _deck as it was dealt. Turned cards pass over the entry at their
        // index, and a card beyond the end of the deck stays closed.
        List<RewardInfo> deck = [.. _deck];
        deck.Shuffle();
        foreach (var (i, card) in itemThanksgivingOpenCards.Index())
            if (!card.isOpened && i < deck.Count) card.AutoShow(deck[i]);
    }

    private void Ask(ItemThanksgivingOpenCard card, int price) =>
        Notice?.ShowPopup2().SetContentIcon("", ScriptLocalization.msg_buy_one_time.Replace("%{num_1}", $"{price}"), ItemTypeEnum.Gem)
            .SetBtnOK(() => Buy(card, price), autoClose: true).SetBtnCancel(null, autoClose: true);

    private void Buy(ItemThanksgivingOpenCard card, int price)
    {
        // Checked again, because the deal or the event may have ended while the question stood
        // open.
        if (_isOver || card.isOpened || EventScreens.TellsEnd(wrapper)) return;
        if (CacheGame.GetTotalGem() >= price) Turn(card, price);
        else SeasonPopups.WhenFree(MainScene.Instance == null ? () => ReuseFunctions.NotEnoughGem() : ReuseFunctions.NotEnoughGemInGame);
    }

    private void Turn(ItemThanksgivingOpenCard card, int price)
    {
        Bank(card, price)();
        // After the last purchase no free card is left, so this banks nothing more and goes on to
        // the summary. In a deal with none for sale, the first free card already brings the rest
        // along.
        if (numberCanBuy == 0) _ = Run(TurnFreeCards());
    }

    /// <summary>Pays, draws and grants in one write; the answer shows the card.</summary>
    private Action Bank(ItemThanksgivingOpenCard card, int price)
    {
        if (price > 0) UpdateNumberCanBuy();
        // For free cards the index is read before their count drops: 3 free and 2 for sale give 5
        // - 3 - 2 = 0, then 1, then 2. With 1 free the draw begins at 2. The clamp keeps the index
        // within the list.
        var reward = _cards[Math.Clamp(CardsAtMost - numberCanOpen - numberCanBuy, 0, _cards.Count - 1)];
        if (price == 0) UpdateNumberCanOpen();
        card.isOpened = true;
        Prefs.Together(() =>
        {
            // For a free card the debt is the count already lowered. It shares a write with the
            // grant, so a card cannot be granted and still be owed.
            if (price > 0) TakeGems(price);
            else FeastCardDebt.Owe(_level, numberCanOpen);
            CheckRewardInGroup(_level, reward);
            AddRewardClaim(reward);
        });
        return () =>
        {
            ShowCounts();
            Sound.Play(soundOpen);
            card.OpenSuccessed(reward);
        };
    }

    /// <summary>After a fight they are counted out of the purse above the table.</summary>
    private static void TakeGems(int price)
    {
        const Why_SourceSink why = Why_SourceSink.Thanksgiving2023;
        const Where_SourceSink where = Where_SourceSink.ThanksgivingOpenCard;
        if (CurrencyBarInGame.Instance is { } purse) purse.AddGemTop(-price, why, where, "", true);
        else Purse.Gems.Pay(price, why, where);
    }

    private void UpdateNumberCanOpen() => numberCanOpen = Math.Max(0, numberCanOpen - 1);

    private void UpdateNumberCanBuy() => numberCanBuy = Math.Max(0, numberCanBuy - 1);

    private void AddRewardClaim(RewardInfo reward) =>
        rewardClaim.AddRange(new BaseCollector().Claim(new[] { reward }, GetType(), Where_SourceSink.ThanksgivingOpenCard, Why_SourceSink.Thanksgiving2023));

    /// <summary>A locked group that has been turned has to be earned again.</summary>
    private static void CheckRewardInGroup(int level, RewardInfo reward)
    {
        var (feast, config) = (wrapper!, dataConfigThanksgiving2023);
        // The requirement is kept by level from index 0, so level 3 clears entry 2. A reward found
        // in the first locked group is not looked up in the second.
        if (config.Holds(level, DataConfigThanksgiving2023.FirstLocked, reward)) feast.client.userRequiredReward13![level - 1] = 0;
        else if (config.Holds(level, DataConfigThanksgiving2023.FirstLocked + 1, reward)) feast.client.userRequiredReward14![level - 1] = 0;
        feast.SaveAndSend(send: false);
    }

    private void ShowCounts() =>
        (lNumberCanOpen.Text, lNumberCanBuy.Text) = (ScriptLocalization.feast_cards_free.WithNumber(numberCanOpen),
            ScriptLocalization.feast_cards_for_sale.WithNumber(numberCanBuy));
}

/// <summary>One card of the table.</summary>
public sealed class ItemThanksgivingOpenCard : Behaviour, ICastReward
{
    private const float SecondsToGrow = 0.25f, SecondsToSelect = 0.333f;

    public UIItemAdapter uIItemReward = null!;
    public Rig figure = null!;
    public Button boxCollider = null!;
    public SceneObject sSelect = null!;

    /// <summary>The scale of the reward once it is seen.</summary>
    public float end = 1.25f;

    private PopupThanksgivingOpenCard? popupThanksgivingOpenCard;

    public bool isOpened { get; set; }

    public void SetStart(PopupThanksgivingOpenCard popup)
    {
        (popupThanksgivingOpenCard, isOpened, sSelect.Active) = (popup, false, false);
        SetStatusBoxCollider(false);
        uIItemReward.Object.Active = false;
        figure.Play("close");
    }

    public void SetStatusBoxCollider(bool takesTaps) => boxCollider.TakesTaps = takesTaps;

    /// <summary>
    /// The popup decides whether the tap counts; before SetStart there is none, and the tap does
    /// nothing.
    /// </summary>
    public void Open() => popupThanksgivingOpenCard?.Open(this);

    /// <summary>A card that the player has turned.</summary>
    public void OpenSuccessed(RewardInfo reward)
    {
        AutoShow(reward);
        _ = this.Delay(SecondsToSelect, () => sSelect.Active = true, Clock.Real);
    }

    /// <summary>A card that only shows what it held.</summary>
    public void AutoShow(RewardInfo reward)
    {
        // Bank has already set this for a turned card. For the others it keeps a repeated
        // ShowTheOthers from opening them again.
        isOpened = true;
        SetStatusBoxCollider(false);
        uIItemReward.CustomActionState = UIItemAdapter.ActionState.Not_Action;
        uIItemReward.Create(this.CastToDisplay(reward));
        StartAnim();
    }

    public void StartAnim()
    {
        figure.Play("open");
        (uIItemReward.Object.Active, uIItemReward.Object.LocalScale) = (true, Vector2.Zero);
        // Starts after 0.125 seconds and ends at 0.375, so the mark that OpenSuccessed sets at
        // 0.333 appears just before the reward has its full size.
        uIItemReward.Object.ScaleTo(end, SecondsToGrow).After(SecondsToGrow / 2).Real().For(uIItemReward.Object);
    }
}
