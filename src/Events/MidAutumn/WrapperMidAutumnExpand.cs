using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Events;

/// <summary>
/// The log-in sale of the autumn festival, with its icon, its bubble and its highlight at home. Every day it offers another engine for each slot.
/// </summary>
[Highlight(HighlightContentType.MidAutumnLogin, "highlight_mid_autumn_login", "mid_autumn_lantern")]
public sealed class WrapperMidAutumnExpand : LogInSaleModule, IEWrapper, IBubbleItem<EventBubble>
{
    private const int Slots = 6, EnginesASlot = 3;

    public static string EndTag => $"{nameof(WrapperLogInSale)}_{login_event_type.module_of_mid_autumn}_{SeasonEvent.EndLabel}";

    public bool isShowBubble => true;

    public override void CallbackAfterSync()
    {
        this.OpensFromHighlights(() => HomeWays.Replace(nameof(Popup_EventMidAutumn_2022), canBack: false));
        if (!BeginDay()) return;
        wrapper.client.idEngine = [.. Enumerable.Range(1, Slots).Select(slot => Rng.Play.Range(0, EnginesASlot) * Slots + slot)];
        wrapper.SendAndSaveAndReload();
    }

    public void Handle(EventBubble bubble) => bubble.Show("UI5_Home_IconEvent_MidAutumn", OpenPopup);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIEMidAutumn>(subscriber, this, EndTag, OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIEMidAutumn>();

    private void OpenPopup() => this.OpenPopupEvent<Popup_EventMidAutumn_2022>();
}

/// <summary>The sale's seven pages under the autumn moon.</summary>
public sealed partial class Popup_EventMidAutumn_2022 : SeasonPopup<Popup_EventMidAutumn_2022>
{
    private const int SampleId = 2022, SampleSeconds = 5000, SampleDay = 3;

    protected override string EndTag => WrapperMidAutumnExpand.EndTag;
}

/// <summary>The pages of the autumn sale.</summary>
public sealed class MidAutumnLoginSelector : LogInSaleSelector
{
    public MidAutumnLoginSelector() => typeEvent = login_event_type.module_of_mid_autumn;
}

/// <summary>The sale in the column of events.</summary>
public sealed class UIEMidAutumn : UIEBase
{
    protected override void OnWake() => tagCount = WrapperMidAutumnExpand.EndTag;
}
