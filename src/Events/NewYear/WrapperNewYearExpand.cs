namespace Quorvel.Game.Events;

/// <summary>The log-in sale of the new year, with its icon, its bubble and its highlight at home.</summary>
[Highlight(HighlightContentType.LoginSaleChristmas, "highlight_new_year", "new_year_fireworks")]
public sealed class WrapperNewYearExpand : LogInSaleModule, IEWrapper, IBubbleItem<EventBubble>
{
    public static string EndTag => $"{nameof(WrapperLogInSale)}_{define.login_event_type.module_of_new_year}_{SeasonEvent.EndLabel}";

    public bool isShowBubble => true;

    public override void CallbackAfterSync()
    {
        this.OpensFromHighlights(() => HomeWays.Replace(nameof(Popup_EventNewYear_2022), canBack: false));
        BeginDay();
        wrapper.SendAndSaveAndReload();
    }

    public void Handle(EventBubble bubble) => bubble.Show("UI5_new_year", OpenPopup);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIENewYear>(subscriber, this, EndTag, OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIENewYear>();

    private void OpenPopup() => this.OpenPopupEvent<Popup_EventNewYear_2022>();
}

/// <summary>The sale's seven pages.</summary>
public sealed class Popup_EventNewYear_2022 : SeasonPopup<Popup_EventNewYear_2022>
{
    protected override string EndTag => WrapperNewYearExpand.EndTag;
}

/// <summary>The sale in the column of events.</summary>
public sealed class UIENewYear : UIEBase
{
    protected override void OnWake() => tagCount = WrapperNewYearExpand.EndTag;
}
