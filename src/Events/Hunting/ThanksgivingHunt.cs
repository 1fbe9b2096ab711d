/*
 * Runs the hunt of Thanksgiving: the chickens that fly, the shots that hit them and the bullet
 * packs on sale, all working on the one running IThanksgivingHunt. Spend takes a bullet for a
 * shot; Land then draws what a normal chicken carried, shows the result and credits it through
 * AddRewardByID. The load of a shot is the kind of the chicken, kept by TakeKind, and a shot
 * without a load is a miss.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>Thanksgiving, as its hunt tab sees it.</summary>
public interface IThanksgivingHunt : IHuntItems
{
    /// <summary>
    /// These numbers are not those of WrapperHuntingSeason, where normal is 0, golden 1 and green
    /// 2, so the two sets must not be mixed.
    /// </summary>
    const int GoldenChicken = 0, GreenChicken = 1, NormalChicken = 2;

    static IThanksgivingHunt? Running => Center.Instance.All<IThanksgivingHunt>().FirstOrDefault();

    /// <summary>By the id of a shot's reward.</summary>
    int[] RewardAmountChicken { get; }

    string[] UI_REWARD_NORMAL_CHICKEN { get; }

    /// <summary>The record's own counts of bullet packs taken.</summary>
    int[] PackBulletTime { get; }

    BulletPackRow BulletPackOf(int row);

    bool ShotBullet();

    int GetChickenToGen();

    int GetIDRewardNormalChicken(out int index);

    void AddRewardByID(int ckID, int idRw);

    void SetMessage(string message);
}

/// <summary>A chicken of Thanksgiving; what it carries is drawn when it is hit.</summary>
public sealed class ChickenThanksgiving2023 : FlyingChicken
{
    private int _ckID;

    protected override int Load => _ckID;

    /// <summary>
    /// The kind is kept for Load; a normal chicken returns null, having no name of its own.
    /// </summary>
    protected override string? TakeKind(int kind) =>
        (_ckID = kind) switch { IThanksgivingHunt.GreenChicken => "green", IThanksgivingHunt.GoldenChicken => "yellow", _ => null };
}

/// <summary>The field of Thanksgiving: a hit is drawn and paid when the shot lands.</summary>
public sealed class UIHuntingThanksgiving2023 : ChickenShoot<WrapperThanksgiving2023>
{
    private const int NoReward = -1;

    private static readonly Colour One = Colour.Parse("FFEB04"), Loss = new(1, 0.5f, 0.5f);

    private IThanksgivingHunt? wrapper;

    protected override void OnEnable()
    {
        // With no hunt running the base is not enabled; the methods below count on wrapper being
        // set.
        if ((wrapper = IThanksgivingHunt.Running) != null) base.OnEnable();
    }

    public void OnClickBattlePass() => Open(nameof(Popup_Thanksgiving_BattlePass));

    public void OnClickRank() => Open(nameof(Popup_Thanksgiving_Leaderboard));

    public override void RotateGun() => Run(AimLater());

    public void TextDame(Vector2 point, int kind)
    {
        var id = NoReward;
        // The -10 and +1 are text alone: AddRewardByID does the crediting, so changing a text here
        // changes no balance.
        if (kind == IThanksgivingHunt.GreenChicken) Rise(point, "-10", Loss, audioFail[1], ThighIcon);
        else if (kind == IThanksgivingHunt.GoldenChicken) Rise(point, "+1", One, audioHit[0], ChickenIcon);
        else
        {
            (kind, id) = (IThanksgivingHunt.NormalChicken, wrapper!.GetIDRewardNormalChicken(out _));
            // The drawn id indexes both arrays. A reward of 1 takes the colour and sound of a
            // golden chicken; any other amount is white with the second sound.
            var numRw = wrapper.RewardAmountChicken[id];
            Rise(point, $"+{numRw}", numRw == 1 ? One : Colour.White, audioHit[numRw == 1 ? 0 : 1], wrapper.UI_REWARD_NORMAL_CHICKEN[id]);
        }

        wrapper!.AddRewardByID(kind, id);
    }

    public void TextDameMiss(Vector2 point) => RiseMiss(point);

    protected override int NextKind() => wrapper!.GetChickenToGen();

    /// <summary>
    /// The end is checked first, so that no bullet is spent once the event is over.
    /// </summary>
    protected override bool Spend(int? load) => !EventScreens.TellsEnd(wrapper) && wrapper!.ShotBullet();

    protected override void Land(Vector2 point, int? load)
    {
        if (load is { } kind) TextDame(point, kind);
        else TextDameMiss(point);
    }

    private static void Open(string popup)
    {
        if (Presses.MayAct()) HomeWays.Show(popup);
    }

    private IEnumerator AimLater()
    {
        yield return null;
        base.RotateGun();
    }
}

/// <summary>A pack of bullets in Thanksgiving's hunt tab.</summary>
public sealed class UILobbyHunting : BulletPack<WrapperThanksgiving2023>
{
    public Why_SourceSink why = Why_SourceSink.ThanksgivingBulletPack;

    /// <summary>
    /// Using this with no hunt running throws, so IsRunning has to be looked at before Counts,
    /// GetData or ClaimReward.
    /// </summary>
    private static IThanksgivingHunt Hunt => IThanksgivingHunt.Running!;

    protected override bool IsRunning => IThanksgivingHunt.Running != null;

    protected override int[] Counts => Hunt.PackBulletTime;

    protected override Type Screen => typeof(PopupThanksgiving2023);

    protected override EventSale Sale => Offer("_shop_hunting_thanksgiving") with
    {
        IsDaily = packIndex == 0, GemReason = (why, Where_SourceSink.Event, ""),
    };

    public override void OnClickBuy()
    {
        // The click is dropped while a notice is showing; with no Notifier at all it goes through.
        if (Notifier.Instance is not { Showing: true }) base.OnClickBuy();
    }

    protected override (BulletPackRow Row, RewardInfo[] Rewards) GetData() =>
        (Hunt.BulletPackOf(packIndex), HuntRewards.Pack(HuntingThanksgivingGameShopSheetSource.Get(packIndex)));

    protected override void ClaimReward(SaleReceipt receipt)
    {
        var (row, rewards) = GetData();
        Hunt.SetMessage(Count());
        // The label is set before Claim runs with the same why. Pack 3 gives "inapp_3", unless its
        // key is Ads or Gem, whose lower-case name then stands in front.
        CustomWhy_SourceSink.AddCustom(why, $"{(row.Key is EventSale.Ads or EventSale.Gem ? row.Key.ToLowerInvariant() : "inapp")}_{packIndex}");
        receipt.Claim(rewards, why, Where_SourceSink.EventPack, "IAP_BuyPack");
    }
}
