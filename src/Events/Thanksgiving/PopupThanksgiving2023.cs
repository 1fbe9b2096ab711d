using Simple;

namespace Quorvel.Game.Events;

/// <summary>Thanksgiving's popup: the fights, the farm, the hunt, missions, pictures and the shop.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEvent)]
public sealed class PopupThanksgiving2023 : SeasonPopup<PopupThanksgiving2023>
{
    public ITab tabBossFight = null!;
    public TabSelector tabSelectLobby = null!;
    public SceneObject noticeTabFarm = null!, noticeTabFight = null!, noticeTabHunt = null!;

    protected override string EndTag => WrapperThanksgiving2023.GetTag(SeasonEvent.EndLabel);

    private static WrapperThanksgiving2023? wrapper => Center.Instance.Get<WrapperThanksgiving2023>();

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(WrapperThanksgiving2023.TicketsChanged, _ => NoticeTabFight());
        Listen(WrapperThanksgiving2023.NestsChanged, _ => NoticeTabFarm());
        Listen(WrapperThanksgiving2023.BulletsChanged, _ => NoticeTabHunt());
        NoticeTabFight();
        NoticeTabFarm();
        NoticeTabHunt();
    }

    public override void OnCountDown(long seconds)
    {
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithRedTime(seconds) : ScriptLocalization.msg_event_ended;

        // An egg may hatch while another tab is open.
        NoticeTabFarm();
    }

    public void OnClickBasket() => Open<PopupBasketThanksgiving>();

    public void OnClickPass() => Open<Popup_Thanksgiving_BattlePass>();

    /// <summary>A step later, when whatever lay over it has gone.</summary>
    public void OnClickBossFight() => SeasonPopups.WhenFree(() => tabSelectLobby.Select(tabBossFight));

    private static void Open<T>() where T : class, IPopup
    {
        if (Presses.MayAct()) SeasonPopups.Find(typeof(T))?.ShowPopup();
    }

    private void NoticeTabFight() => noticeTabFight.Active = wrapper?.BossTickets > 0;

    private void NoticeTabFarm() => noticeTabFarm.Active = wrapper?.HatchedNests > 0;

    private void NoticeTabHunt() => noticeTabHunt.Active = wrapper?.client.bullets > 0;
}

/// <summary>Thanksgiving in the column of events.</summary>
public sealed class UIEThanksGiving : UIEBase
{
    protected override void OnWake() => tagCount = WrapperThanksgiving2023.GetTag(SeasonEvent.EndLabel);
}

/// <summary>Back from a fight the lobby opens again.</summary>
public sealed class ThanksgivingWayBack : IWayBack
{
    private const float SecondsToLobby = 0.15f;

    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.LevelEvent) return false;
        if (Center.Instance.Get<WrapperThanksgiving2023>() is not { Available: true } || home.GetPopup<PopupThanksgiving2023>() is not { } popup) return true;
        popup.ShowPopup();
        _ = popup.Delay(SecondsToLobby, popup.OnClickBossFight);
        return true;
    }
}

/// <summary>The shop of egg baskets. What it sold goes into the empty nests.</summary>
public sealed class PopupBasketThanksgiving : BasePopupScale<PopupBasketThanksgiving>
{
    public override void OnClickBtnBack()
    {
        Messages.Send(ChickenNestController.Refill);
        base.OnClickBtnBack();
    }
}

/// <summary>Holds the pass that goes by thighs.</summary>
public sealed class Popup_Thanksgiving_BattlePass : BasePopupScale<Popup_Thanksgiving_BattlePass>;

/// <summary>Marks the farm among the tabs.</summary>
public sealed class UITabChickenFarm : Behaviour;

/// <summary>What the player has of Thanksgiving's currencies.</summary>
public sealed class UIThanksgivingResource : UICurrencyList<WrapperThanksgiving2023, UIThanksgivingResource.Resource>
{
    public enum Resource { chickens = 0, chickenThighs = 1, ticketSkipBossFight = 2, ticketBossFight = 3, eggArr = 4, bullets = 5 }

    protected override object? GetDataClient(WrapperThanksgiving2023 data) => data.client == null ? null : data.Client;
}
