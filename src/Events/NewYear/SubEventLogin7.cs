/*
 * Draws seven day cells from the wrapper's record and claims the one that is due. A claim first
 * raises dayClaim in the record and then grants the gift, after which Reload redraws the page from
 * the record. The seventh gift is granted at the claim too, but it is shown only when the tween of
 * pn ends and ShowSecret runs.
 */
namespace Quorvel.Game.Events;

/// <summary>The page of the seven days. The last gift is a secret until it is claimed.</summary>
public sealed class SubEventLogin7 : SubEventPage<WrapperLogin7>, ICastReward
{
    private const string ENABLE_BTN = "UI5_Btn_New_Simp_Blue", DISABLE_BTN = "UI5_Btn_New_Simp_Grey";
    private const int LastDay = WrapperLogin7.Days - 1, GemsOfLastDay = 777;

    public DLItem7[] listDLI = [];
    public SceneObject pn = null!, lComplete = null!, btnPack = null!;
    public TweenScale tween = null!;
    public Button btnClaim = null!;

    public override EData.Type Type => EData.Type.seven_day_login;
    public override bool OnWorking => base.OnWorking || pn.Active;

    private static RewardInfo Secret => new(ItemTypeEnum.Gem, GemsOfLastDay);

    protected override void OnWake() => tween.Finished.Add(ShowSecret);

    protected override void OnDisable()
    {
        base.OnDisable();
        // OnWorking stays true while pn is active, so a page that closes before the tween ends
        // must drop it here.
        pn.Active = false;
    }

    public void OnClickClaim()
    {
        if (!Presses.MayAct() || data!.info.dayClaim > LastDay || EventScreens.TellsEnd(data)) return;
        if (!data.IsClaim)
        {
            EventScreens.TellDayLimit(data);
            return;
        }

        // Read before SetClaimToday raises dayClaim. With dayClaim 2 the record goes to 3 and
        // rewards[2] is granted.
        var day = data.info.dayClaim;
        Prefs.Together(() =>
        {
            data.SetClaimToday();
            // The assignment is also the test. The list of rewards covers days 0 to 5, so day 6
            // takes Secret instead of reading the list.
            if (pn.Active = day == LastDay) PackSeller.Grant(this, new[] { Secret }, Why_SourceSink.Event, Where_SourceSink.Event, "");
            else this.ClaimOneReward(data.info.rewards[day], Why_SourceSink.Event, Where_SourceSink.Event);
        });
        Reload(data);
    }

    public void OnClickPack()
    {
        if (Presses.MayAct()) HomeWays.Show(nameof(Popup2022LimitedPack), data!.info.pack);
    }

    protected override void OnUpdate() => btnPack.Active = data != null && data.info.packBuyNum < data.info.pack.buyNum && PackSeller.HasStore;

    protected override void Reload(WrapperLogin7 wrapper)
    {
        var claimed = wrapper.info.dayClaim;
        btnClaim.Object.Active = !(lComplete.Active = claimed > LastDay);
        btnClaim.Sprite = wrapper.IsClaim ? ENABLE_BTN : DISABLE_BTN;
        // Must follow the two button lines above, since an event that has ended hides the claim
        // button again even when days are left.
        ShowEnd(wrapper.info.remainTimeEndEvent);
        foreach (var (day, cell) in listDLI.Index())
        {
            cell.Set(day < LastDay ? wrapper.info.rewards[day] : new RewardInfo(ItemTypeEnum.WhatIf, 0), day + 1).Refresh();
            if (day == LastDay) cell.lCount.Text = "?";
            if (day < claimed) cell.Disable();
            // Only the due day is lit, and only if nothing was claimed today. With dayClaim 2,
            // cells 0 and 1 are disabled and cell 2 stands out.
            if (day != claimed || !wrapper.IsClaim) continue;
            cell.Enable();
            cell.HighLight(0.5f, 1.02f);
        }
    }

    protected override void ShowEnd(long seconds)
    {
        base.ShowEnd(seconds);
        if (seconds < 1) btnClaim.Object.Active = !(lComplete.Active = true);
    }

    private void ShowSecret()
    {
        pn.Active = false;
        EventScreens.ShowGranted([Secret]);
    }
}

/// <summary>The seven days in the column of events.</summary>
public sealed class NewYearLoginTile : SubEventTile;
