/*
 * Shows the lucky draw around its wheel: currencies, missions, the track of hats and the two
 * shops. The views draw themselves from the WrapperChristmasGaCha that an event hands them. A
 * claim of a mission or a mark first checks that the draw has not ended, then marks the record,
 * commits it with a message and gives the reward. The shop rows tie an index in the price tables
 * to the same index in the record's counters and leave the rest to their base classes.
 */
using static Quorvel.Game.Events.WrapperChristmasGaCha;

namespace Quorvel.Game.Events;

/// <summary>The lucky draw's popup: wheel, missions and hats, the two shops, and the boards.</summary>
public sealed class Popup_EventGaChaChristmas : SeasonPopup<Popup_EventGaChaChristmas>
{
    protected override string EndTag => WrapperChristmasGaCha.EndTag;
}

/// <summary>The lucky draw in the column of events.</summary>
public sealed class UIEGaChaChristmas : UIEBase
{
    protected override void OnWake() => tagCount = EndTag;
}

/// <summary>A red dot of the lucky draw: it counts Spin, Mission, Collection, Achievement or Exchange.</summary>
public sealed class LuckyChristmasNotify : Notify<WrapperChristmasGaCha>;

public sealed class UIStar_GaChaChristmas : UICurrency<WrapperChristmasGaCha>
{
    protected override int GetValue(WrapperChristmasGaCha data) => data.client.star;
}

public sealed class UILollipop_GaChaChristmas : UICurrency<WrapperChristmasGaCha>
{
    protected override int GetValue(WrapperChristmasGaCha data) => data.client.lollipop;
}

/// <summary>The day's three missions.</summary>
public sealed class UIMission_GachaChristmas : SeasonView<WrapperChristmasGaCha>
{
    public HBP_UI_Mission_Item[] uiMissionItems = [];
    public HBP_UI_Mission_Filter uiFilter = null!;

    public override void OnEvent(WrapperChristmasGaCha season) => OnUpdate(season);

    public void OnUpdate(WrapperChristmasGaCha draw)
    {
        // A row's place is its mission's tier, which also indexes missionProgress and
        // missionClaim. A tier without a mission leaves its row untouched.
        foreach (var (tier, row) in uiMissionItems.Index())
        {
            if (draw.MissionOf(tier) is not { } today) continue;
            uiFilter.Fill(new()
            {
                key = today.Key, type = today.Kind, value = today.Target, level = -1, progress = draw.client.missionProgress![tier], reward = [today.Reward],
                isClaimed = draw.client.missionClaim![tier] > 0, NextState = () => Claim(today),
            }, row);
        }
    }

    private void Claim(DrawMission done)
    {
        // The state is asked anew at the tap, as the record may have changed since the row was
        // filled. Only 1 goes on to the claim.
        if (wrapper.MissionState(done.Tier) == 1 && !EventScreens.TellsEnd(wrapper)) Prefs.Together(() =>
        {
            // Marked and committed before the reward is given, so that the record already counts
            // the mission as claimed by then.
            wrapper.client.missionClaim![done.Tier] = 1;
            wrapper.SetMessage($"claim {done.Tier} 0->1");
            wrapper.Commit();
            this.ClaimManyReward(new[] { done.Reward }, Why_SourceSink.LuckyChristmasMission, Where_SourceSink.Event);
        });
    }
}

/// <summary>The track of hats, with five marks to claim.</summary>
public sealed class UIAchievement_GaChaChristmas : SeasonView<WrapperChristmasGaCha>
{
    private const float SecondsToGrow = 1;

    public Picture fill = null!;
    public Label lStar = null!;
    public UIRioMarkItem[] uiRioMarkItems = [];

    /// <summary>Between these two ratios the bar begins at <see cref="max1"/> and grows by <see cref="max2"/> a mark.</summary>
    public float pos1, pos2;

    public int max1, max2, maxLength;

    /// <summary>
    /// What the bar and the counter show at this moment. OnEnable sets both to 0, so they grow from
    /// nothing when the view opens, while a later update goes on from the value reached.
    /// </summary>
    private float _localLength, _localStar;

    protected override void OnEnable()
    {
        (_localLength, _localStar) = (0, 0);
        base.OnEnable();
    }

    /// <summary>
    /// With pos1 1, pos2 5, max1 40 and max2 100, a ratio of 2.5 gives (2.5 - 1) * 100 + 40 = 190.
    /// A ratio of exactly 5 still follows the formula and gives 440; anything above gives
    /// maxLength.
    /// </summary>
    public int LengthByRatio(float ratio) => ratio < pos1 ? max1 * (int)ratio : ratio > pos2 ? maxLength : (int)((ratio - pos1) * max2 + max1);

    public override void OnEvent(WrapperChristmasGaCha season) => OnUpdate(season);

    public void OnUpdate(WrapperChristmasGaCha draw)
    {
        // Ends the tweens of an earlier update, which would otherwise write to the same bar and
        // label as the new ones.
        Tweens.KillAll(this);
        Tweens.To(() => _localLength, now => fill.SetWidth((int)(_localLength = now)), LengthByRatio(draw.ratio), SecondsToGrow).Real().For(this);
        Tweens.To(() => _localStar, now => lStar.Number = (int)MathF.Round(_localStar = now), draw.client.hat, SecondsToGrow)
            .Ease(DOTweenExtension.Counting).Real().For(this);
        foreach (var (i, mark) in uiRioMarkItems.Index())
        {
            // Marks and table share the index, so there may be no more marks than rows in
            // achievement or entries in achievementStage.
            var (hats, reward) = achievement[i];
            mark.Set(reward);
            mark.Set(GameContext.FormatNumber(hats));
            // The order of the cases matters: too few hats comes first and a tap only shows the
            // reward, then a claimed mark takes no tap, and what remains can be claimed. With 30
            // hats, a mark at 50 falls in the first case and an unclaimed one at 20 in the last.
            var (look, tap) = draw.client.hat < hats ? (mark.Normal, () => UIItemReward.ShowInfo(reward))
                : draw.client.achievementStage![i] == 1 ? (mark.Claimed, null) : ((Action, Action?))(mark.Active, () => Claim(i));
            look();
            mark.Set(tap);
        }
    }

    private void Claim(int mark)
    {
        // What is left at the end comes by mail.
        if (!EventScreens.TellsEnd(wrapper)) Prefs.Together(() =>
        {
            wrapper.client.achievementStage![mark] = 1;
            wrapper.SetMessage($"achievement({mark}) 0->1");
            wrapper.Commit();
            this.ClaimOneReward(achievement[mark].Reward, Why_SourceSink.LuckyChristmasAchievement, Where_SourceSink.Event);
            wrapper.Announce();
        });
    }
}

/// <summary>One row of the star shop. Its slot shows an engine box's stars by itself.</summary>
public sealed class UIGaChaChristmasStarPack : UIEventChargePack<WrapperChristmasGaCha>
{
    /// <summary>The stars of an engine box, which tell its rows apart.</summary>
    public Label lStars = null!;

    /// <summary>In the colour of the box's rarity.</summary>
    public Picture sStar = null!;

    protected override int time => wrapper.client.chargeTime![packIndex];
    protected override int amountCurrency => wrapper.client.star;
    protected override string OpenLook => EventSale.GreenButton;
    protected override Action<int> updateChargePack => index => wrapper.client.chargeTime![index]++;
    protected override Action<int, string> subtractCurrency => (stars, _) => wrapper.SubtractStar(stars, $"{whySS}_{packIndex}");

    /// <summary>
    /// The same packIndex picks the row of CHARGE_SHOP and the counter in chargeTime, so the two
    /// must keep the same order.
    /// </summary>
    protected override void OnWake() => ((rewardObj, price, maxTime), whySS) = (CHARGE_SHOP[packIndex], Why_SourceSink.LuckyChristmasCharge);

    public override void UpdateUI()
    {
        base.UpdateUI();
        var reward = CHARGE_SHOP[packIndex].Reward;
        // Null when the reward is no engine box. The stars are then hidden and the picture is left
        // alone, as there is no rarity to take it from.
        var engine = EngineBox.GetBoxInTemp(reward, 0)?.CreateUI();
        (lStars.Text, lStars.Object.Active) = (reward.data, engine != null);
        if (engine != null) sStar.Sprite = HangarValue.GetEngineStarSprite(engine.Rarity);
    }

    protected override void Claim(IReward reward)
    {
        CustomWhy_SourceSink.AddCustom(whySS, $"{packIndex}");
        base.Claim(reward);
    }
}

/// <summary>Lollipops from the store.</summary>
public sealed class UILollipopPackInApp2023 : UIEventSalePackInApp<WrapperChristmasGaCha>
{
    protected override int time => wrapper.client.shopTime![packIndex];
    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.lucky_christmas_event;

    /// <summary>
    /// Key, amount and limit come from three tables at one index, so a pack must have the same
    /// place in each.
    /// </summary>
    protected override SalePackSource GetSource() =>
        new([(int)ItemTypeEnum.LollipopGaChaChristmas], [PACK_NUM_LOLLIPOP[packIndex]], [""], PACK_KEY[packIndex], PACK_MAX_TIME[packIndex],
            Why_SourceSink.LuckyChristmasShop);

    protected override void ClaimReward(string productId, string transactionId)
    {
        // A pack whose limit is 0 is granted without being counted.
        if (source.limitBuy > 0)
        {
            // The text is built from left to right, so the first number is the old count and the
            // increment yields the new one: "1 => 2". The purchase is counted by this very
            // expression, so the message cannot be dropped without losing the count.
            wrapper.SetMessage($"shopTime{packIndex} | {time} => {++wrapper.client.shopTime![packIndex]} ");
            wrapper.Commit();
        }

        base.ClaimReward(productId, transactionId);
    }
}
