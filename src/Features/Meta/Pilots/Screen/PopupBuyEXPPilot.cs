namespace Quorvel.Game.Meta;

/// <summary>Sells experience for the pilots' pool in three sizes.</summary>
public sealed class PopupBuyEXPPilot : BasePopup<PopupBuyEXPPilot>, IShortageShop
{
    public Label lEXP = null!;

    /// <summary>One of each for every pack.</summary>
    public Label[] lPrice = [], lEXPGain = [];

    private int cacheEXP;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_RESOURCE_EXP, _ => UpdateEXP());
        cacheEXP = 0;
        UpdateEXP();
        foreach (var (place, pack) in PilotDeals.ExpPacks.Index()) (lPrice[place].Number, lEXPGain[place].Number) = (pack.Gems, pack.Exp);
    }

    public bool Sells(ItemTypeEnum item) => item == ItemTypeEnum.ExpPilot;

    /// <summary>It has only the one thing.</summary>
    public void SetResourceType(ItemTypeEnum item)
    {
    }

    public void UpdateEXP() => cacheEXP = BtnBuyEXPPilot.CountToPool(lEXP, cacheEXP);

    public void Buy(int place)
    {
        if (!Presses.MayAct()) return;
        var pack = PilotDeals.ExpPacks[place];
        if (CacheGame.GetTotalGem() < pack.Gems) PilotNotices.LackOfGems();
        else PilotNotices.Ask(ScriptLocalization.msg_you_need_gem_to.WithNumber(pack.Gems))?.SetBtnOK(() => Pay(pack), autoClose: true).ShowPopup();
    }

    // The gems may have gone while the question was open.
    private static void Pay(ExpPack pack)
    {
        if (PilotDeals.Buy(pack)) SoundManager.SoundGetReSource();
        else Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false);
    }
}

/// <summary>Shows the pool of experience, and leads to where it is sold.</summary>
public sealed class BtnBuyEXPPilot : Behaviour
{
    private const float SecondsAPoint = 0.003f, LongestCount = 0.5f;

    public Label lEXP = null!;

    private int cacheEXP;

    /// <summary>Answers what the label is counting to.</summary>
    public static int CountToPool(Label label, int from)
    {
        var pool = QuibCacheGame.GetTotalExp();
        Tweens.KillAll(label);
        label.Text = CalculatePower.FormatNumber(pool);
        if (pool != from)
            label.DOUILabelInt(from, pool, MathF.Min(LongestCount, SecondsAPoint * Math.Abs(pool - from)), value => CalculatePower.FormatNumber(value)).Real()
                .For(label);
        return pool;
    }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_RESOURCE_EXP, _ => UpdateEXP());
        cacheEXP = 0;
        UpdateEXP();
    }

    public void UpdateEXP() => cacheEXP = CountToPool(lEXP, cacheEXP);

    public void OnClick()
    {
        if (Presses.MayAct()) PopupRegistry.Current?.GetPopup<PopupBuyEXPPilot>()?.ShowPopup();
    }
}
