/*
 * Holds the cells of two older calendars, one of seven days and one of thirty. A seven-day cell
 * has its own table of gifts but takes its status from the store that SevenDayLogin uses, so a day
 * claimed there is claimed here as well. It claims by itself: the press checks the status,
 * SevenDayLogin.Claim grants the gift and marks the day, and the cell repaints. A thirty-day cell
 * only displays: InitData fills it, and then one of the SetAs methods gives it its state.
 */
namespace Quorvel.Game.Events;

/// <summary>A day of the older seven-day calendar, which claims its own gift.</summary>
public sealed class ItemDailyLogin : Behaviour, ICastReward
{
    public int indexDayGetData = 1;
    public int numberGemDay1 = 100, numberCoin = 5000, numberMysticKey = 5, numberTicket = 5, numberGemDay5 = 200;
    public Label lDay = null!, lnumGift = null!, lClaim = null!;
    public SceneObject sGlowBg = null!, sGlowBgClaimed = null!, fx_Hightlight = null!, fx_GlowHightLightChild1 = null!, fx_GlowHightLightChild2 = null!;

    private int Status => CacheGame.GetStatusClaimDailyLogin(indexDayGetData);

    /// <summary>
    /// The name is null for the wingman and the engine, which have no amount to write; OnStart then
    /// leaves lnumGift as it is. Any index outside 1 to 6 gives the engine.
    /// </summary>
    private (IReward Gift, string? Name) Day => indexDayGetData switch
    {
        1 => (new RewardInfo(ItemTypeEnum.Gem, numberGemDay1), ScriptLocalization.gem),
        2 => (HangarUnit.Of(WingmanTypeEnum.DoubleGalting), null),
        3 => (new RewardInfo(ItemTypeEnum.Gold, numberCoin), ScriptLocalization.gold),
        4 => (new RewardInfo(ItemTypeEnum.KeyMystic, numberMysticKey), ScriptLocalization.mystic_key),
        5 => (new RewardInfo(ItemTypeEnum.Gem, numberGemDay5), ScriptLocalization.gem),
        6 => (new RewardInfo(ItemTypeEnum.TicketLuckyWheel, numberTicket), ScriptLocalization.ticket),
        _ => (new BaseEngine("13", 5, EngineRarity.Epic, 0, EngineTypeEnum.MainGunDamage), null),
    };

    protected override void OnStart()
    {
        lDay.Text = DayText.Of(indexDayGetData);
        if (Day is (RewardInfo gift, { } name)) lnumGift.Text = AmountText.Of(gift.ra, name);
        ShowStatus();
    }

    public void OnClickBtnClaim()
    {
        // Locked and claimed days both end here, each with its own message.
        if (Status != SevenDayLogin.Open)
        {
            EventScreens.Refuse(Status == SevenDayLogin.Claimed ? ScriptLocalization.notifi_claimed_reward : ScriptLocalization.notifi_need_more_loginday);
            return;
        }
        // Give runs inside the write that marks the day, so gift and status are stored together.
        SevenDayLogin.Claim(indexDayGetData, () => Give($"Day : {indexDayGetData}"));
        ShowStatus();
        PvpUtil.SendUpdatePlayer("7DayLogin", "");
    }

    private void Give(string detail)
    {
        // An engine goes through its own collector and is then shown in its own popup, if that
        // popup can be found; the other gifts take the common way and return early.
        if (Day.Gift is not BaseEngine engine)
        {
            this.ClaimOneReward(Day.Gift, Why_SourceSink.DailyLogin7, Where_SourceSink.DailyLogin7, detail);
            return;
        }
        new BaseCollector().Claim(new[] { engine }, GetType(), Where_SourceSink.DailyLogin7, Why_SourceSink.DailyLogin7, detail);
        PopupRegistry.Current?.GetPopup<PopupEngineReward>()?.ShowPopup2().GetReward([engine]);
    }

    private void ShowStatus()
    {
        // The highlight is on for every day not yet claimed, locked ones included, while sGlowBg
        // marks the open day alone.
        var (isOpen, isClaimed) = (Status == SevenDayLogin.Open, Status == SevenDayLogin.Claimed);
        (fx_Hightlight.Active, sGlowBgClaimed.Active, sGlowBg.Active) = (!isClaimed, isClaimed, isOpen);
        if (isOpen) (fx_GlowHightLightChild1.Active, fx_GlowHightLightChild2.Active, lClaim.Text) = (false, false, ScriptLocalization.claim);
    }
}

/// <summary>A day of the older thirty-day calendar; its amount has the VIP bonus in it.</summary>
public sealed partial class ThirtyDaysItem : Behaviour
{
    public Picture? sIcon;
    public SceneObject? sMask, sCheck, sCurrentSprite;
    public Label? lAmount, lTitle;

    protected override void OnWake()
    {
        // Whatever the scene has not assigned is looked up by the field's own name, so renaming a
        // field here also changes which object is sought.
        sIcon ??= Object.Find(nameof(sIcon))!.Need<Picture>();
        lAmount ??= Object.Find(nameof(lAmount))!.Need<Label>();
        lTitle ??= Object.Find(nameof(lTitle))!.Need<Label>();
        (sMask, sCheck, sCurrentSprite) = (sMask ?? Object.Find(nameof(sMask)), sCheck ?? Object.Find(nameof(sCheck)),
            sCurrentSprite ?? Object.Find(nameof(sCurrentSprite)));
    }

    public void InitData(int day)
    {
        var gift = ThirtyDayLogin.RewardOf(day);
        // Decimal keeps a bonus such as 0.1 exact. With it 100 becomes 110, and 25 becomes 27.5
        // and so 28, the same as the 25 and the rounded-up 3 that an undoubled claim pays.
        var amount = (int)Math.Ceiling(((decimal)VipBonusValue.thirtyDaysBonus + 1) * gift.ra);
        // The icon is left alone here because the next statement sets it, from the table of sprite
        // names or else from DLItem7.PictureOf.
        Object.Need<ElementItemInfo>().CreateItem(gift.rs, amount, isValuable: false, changesIcon: false, hasEventTag: false);
        (lAmount!.Text, lTitle!.Text, sIcon!.Sprite) = (GameContext.FormatNumber(amount), DayText.Of(day),
            HangarValue.ItemSpriteName.GetValueOrDefault(gift.rs) ?? DLItem7.PictureOf(gift));
    }

    public void SetAsClaimed()
    {
        Tick(true);
        sCurrentSprite!.Active = false;
    }

    /// <summary>
    /// Unlike SetAsClaimed, this leaves sCurrentSprite as it stands.
    /// </summary>
    public void SetAsClaimedToDay()
    {
        Tick(true);
        CallItToday();
    }

    public void SetAsNormal() => Tick(false);

    public void SetAsCurrentReward()
    {
        sCurrentSprite!.Active = true;
        CallItToday();
    }

    private void Tick(bool isClaimed) => sMask!.Active = sCheck!.Active = isClaimed;

    /// <summary>
    /// Overwrites the day's title; InitData writes it back, so a cell used for another day must be
    /// filled again first.
    /// </summary>
    private void CallItToday() => lTitle!.Text = ScriptLocalization.msg_today;
}
