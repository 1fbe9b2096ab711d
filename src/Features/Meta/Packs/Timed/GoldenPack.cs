/*
 * Keeps the golden packs and the player's kills, reports the kills to the server and sells a pack
 * once they fill it. The latest SCGoldenQuorvelPack lies in Center, and the popup, the tab
 * selector and UIGoldenPack reach it through Held. OnData first compares the new message with the
 * held one, then puts the new one in its place, starts the countdown and tells the listeners.
 * UIGoldenPack draws from Held in LoadUI, and its purchase lowers buyNum there and draws again.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>A pack that grows with the player's kills, and can be had when it is full.</summary>
public sealed class GoldenQuorvelPack
{
    public string key = "", reward = "", productId = "";
    /// <summary>
    /// totalEnemies is the number of kills that fills the pack. The shown amount runs from
    /// beginValue to endValue, a purchase pays endValue, and buyNum is how many are left.
    /// </summary>
    public int totalEnemies, beginValue, endValue, buyNum, bonusValue;
}

/// <summary>The golden packs of these days, and the kills so far. A pack that is missing has no tab.</summary>
public sealed class SCGoldenQuorvelPack : SCMessage
{
    public long remainTime;
    public int enemies;
    public GoldenQuorvelPack?[] goldenPacks = [];

    private string _owner = "";

    public static SCGoldenQuorvelPack? Held => Center.Instance.Get<SCGoldenQuorvelPack>();

    public override string GetEvent() => Net.Events.GOLDEN_QUORVEL_PACK;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        (_owner, var unheard) = (CachePvp.Code, KillsUnheardOf(Held));
        // The unheard kills had to be counted first, because from here on Held gives this message.
        Center.Instance.Add(this);
        // With 120 kills held and 100 from the server, 20 are unheard, so the count goes back to
        // 120 and is sent. When the server knows more, the difference is negative and its count
        // stands.
        if (unheard > 0) UploadEnemies(unheard);
        // The countdown writes the rest back into remainTime, which CanBuy, the popup and the next
        // comparison of messages read.
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(nameof(SCGoldenQuorvelPack), remainTime, left => left < 1, left => remainTime = left);
        HomeOffers.Offer("GoldenPack", remainTime, suits: () => Array.Exists(goldenPacks, pack => pack != null && HouseStore.Affords(pack.productId)));
        Messages.Send(Net.Events.GOLDEN_QUORVEL_PACK);
        Messenger.Send(this);
    }

    public void UploadEnemies(int count)
    {
        enemies += count;
        // Sends the running total and not the count, so a lost message is made good by the next.
        new CSGoldenQuorvelPack { enemies = enemies }.Send(false);
    }

    /// <summary>Told on a line that was dying, or on none. The next packs begin anew, days after these.</summary>
    private int KillsUnheardOf(SCGoldenQuorvelPack? held) =>
        held?._owner == CachePvp.Code && Math.Abs(held.remainTime - remainTime) < TimeServer.SecondsPerDay ? held.enemies - enemies : 0;
}

/// <summary>All kills since the packs began.</summary>
public sealed class CSGoldenQuorvelPack : CSMessage
{
    public int enemies;

    public override string GetEvent() => Net.Events.GOLDEN_QUORVEL_PACK;
}

/// <summary>Shows the golden packs, a tab each.</summary>
public sealed class PopupGoldenQuorvelPack() : PackListPopup<PopupGoldenQuorvelPack>(Net.Events.GOLDEN_QUORVEL_PACK)
{
    protected override bool HasOffers => SCGoldenQuorvelPack.Held?.goldenPacks.Any(pack => pack != null) == true;

    protected override long SecondsLeft => SCGoldenQuorvelPack.Held?.remainTime ?? 0;

    public override void OnCountDown(long seconds)
    {
        base.OnCountDown(seconds);
        // CanBuy turns false when remainTime reaches 0, but the buttons show that only after they
        // are drawn again.
        if (seconds < 1) Fill();
    }

    protected override void Fill()
    {
        foreach (var pack in Object.GetAll<UIGoldenPack>()) pack.LoadUI();
    }
}

/// <summary>Has a tab for each golden pack, and opens the first.</summary>
public sealed class GoldenPackSelector : TabSelector
{
    public SceneObject[] btnObjects = [];
    public TabBehaviour[] tabs = [];
    public SceneObject btnGroup = null!;

    protected override void OnEnable()
    {
        var packs = SCGoldenQuorvelPack.Held?.goldenPacks ?? [];
        // Runs backwards so that the last tab written is the first one with a pack: with packs at
        // 1 and 2, tabs[2] is set and then tabs[1]. Buttons, tabs and packs share one index.
        for (var i = btnObjects.Length - 1; i >= 0; i--)
        {
            btnObjects[i].Active = packs.ElementAtOrDefault(i) != null;
            if (btnObjects[i].Active) defaultTab = tabs[i];
        }
        btnGroup.Active = btnObjects.Count(button => button.Active) > 1;
        base.OnEnable();
    }
}

/// <summary>One golden pack: how far the kills have filled it, and its price.</summary>
public sealed partial class UIGoldenPack : Behaviour, ICastReward
{
    private const int UsualBonus = 350, PercentSaved = 71;

    private static readonly Dictionary<ItemTypeEnum, (string Begin, string End, string Current)> Pictures = new()
    {
        [ItemTypeEnum.Gem] = ("UI5_Shop_Item_Gem4", "UI5_Shop_Item_Gem5", "Gem_Green_small"),
        [ItemTypeEnum.Gold] = ("IAP_item_challengerpack", "IAP_item_conquerorpack", "Gold_small"),
        [ItemTypeEnum.Energy] = ("Enegy_p4", "Enegy_p5", "Icon_enegy1"),
    };

    public int index, maxSize;
    public Label lFill = null!, lBeginValue = null!, lEndValue = null!, lCurrentValue = null!, lBonusValue = null!, lKills = null!;
    public Picture sFill = null!, sBeginValue = null!, sEndValue = null!, sCurrent = null!;
    public SceneObject fx = null!, goCurrent = null!;
    public Button btn = null!;
    public PackPrice Price = null!;

    private Tween? _growing;

    private GoldenQuorvelPack? Pack => SCGoldenQuorvelPack.Held?.goldenPacks.ElementAtOrDefault(index);

    private static int Kills => SCGoldenQuorvelPack.Held?.enemies ?? 0;

    private bool CanBuy => Pack is { buyNum: > 0 } pack && Kills >= pack.totalEnemies && SCGoldenQuorvelPack.Held!.remainTime > 0;

    protected override void OnEnable() => LoadUI();

    public void LoadUI()
    {
        if (Pack is not { } pack) return;
        if (Pictures.TryGetValue(new RewardInfo(pack.reward, 0), out var pictures)) (sBeginValue.Sprite, sEndValue.Sprite, sCurrent.Sprite) = pictures;
        lBonusValue.Text = PercentText.Of(GameContext.FormatNumber(pack.bonusValue < 1 ? UsualBonus : pack.bonusValue));
        (lBeginValue.Text, lEndValue.Text) = (GameContext.FormatNumber(pack.beginValue), GameContext.FormatNumber(pack.endValue));
        lFill.Text = ScriptLocalization.msg_kill_a_enemy_to_buy_pack.Replace("%{number}", GameContext.FormatNumber(pack.totalEnemies));
        lKills.Text = pack.buyNum < 1
            ? ScriptLocalization.sold_out : $"{GameContext.FormatNumber(Math.Min(Kills, pack.totalEnemies))} / {GameContext.FormatNumber(pack.totalEnemies)}";
        Price.Show(pack.productId, PercentSaved);
        // Sold out counts as full. A goal of 0 kills counts as met, which keeps 0 out of the
        // division; 50 of 200 kills give 0.25.
        var progress = pack.buyNum < 1 || Kills >= pack.totalEnemies ? 1 : Kills / (float)pack.totalEnemies;
        (fx.Active, btn.Usable, goCurrent.Active) = (CanBuy, CanBuy, progress < 1);
        Grow(pack, progress);
    }

    public void OnClickBtnBuy()
    {
        if (PackSeller.MayBuy() && CanBuy && Pack is { } pack)
            StoreOrder.Place(this, (_, transaction) => OnPurchaseSucceed(pack, transaction), pack.productId, "GoldenPack", pack.reward, pack.key);
    }

    private void Grow(GoldenQuorvelPack pack, float progress)
    {
        _growing?.Kill();
        Show(0);
        // progress is also the duration, so bars that are filled to different lengths grow at the
        // same speed.
        if (progress > 0) _growing = Tweens.To(() => 0f, Show, 1, progress).Real();

        void Show(float share)
        {
            var width = (int)(share * progress * maxSize);
            (sFill.Size, sFill.Object.Active) = (sFill.Size with { X = width }, width > 0);
            // Half full between 1000 and 3000 gives 2000, and the label counts up to it from 0. At
            // progress 0 no tween runs, so beginValue is shown at once.
            var value = (long)(progress * (pack.endValue - pack.beginValue) + pack.beginValue);
            lCurrentValue.Text = GameContext.FormatNumber(progress > 0 ? (long)(share * (double)value) : value);
        }
    }

    private void OnPurchaseSucceed(GoldenQuorvelPack shown, string transaction)
    {
        // Reads Pack anew, as a message may have replaced it while the store was answering; the
        // reward still comes from the pack that was shown at the tap.
        Pack?.buyNum -= 1;
        this.ClaimManyReward((RewardInfo[])[new(shown.reward, shown.endValue)], Why_SourceSink.GoldenPack, Where_SourceSink.GoldenPack,
            "IAP_BuyPack_TransitionID : " + transaction);
        LoadUI();
    }
}
