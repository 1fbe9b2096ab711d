namespace Quorvel.Game.Events;

/// <summary>The panel of the settings in which a gift code is typed.</summary>
public sealed class PopupGiftCode : Behaviour, ISettingsPanel
{
    private const int ShortestCode = 6;
    private const float SecondsOfShortWord = 1.31f;

    public TextInput uiInputScript = null!;

    protected override void OnEnable()
    {
        Clear();
        uiInputScript.Focus();
        Listen(SCGiftcode.News, OnGiftCode);
    }

    // It must not be there when the settings open the next time.
    protected override void OnDisable() => Object.Active = false;

    public void ButtonSubmit()
    {
        var code = uiInputScript.Text.Trim();
        if (!NetManager.Instance.IsOnline) EventScreens.Refuse(ScriptLocalization.notifi_pvp_disconnect_server);
        else if (code.Length < ShortestCode) EventScreens.Refuse(ScriptLocalization.notifi_enter_giftcode, SecondsOfShortWord);
        else if (OpenClaims.IsAsking(Net.Events.GIFT_CODE)) EventScreens.Refuse(ScriptLocalization.msg_please_wait_from_server);
        else
        {
            OpenClaims.Ask(new CSGiftcode { giftcode = code });
            Clear();
        }
    }

    public void BackButton() => Object.Active = false;

    /// <summary>The items of a good code have been handed over by now.</summary>
    public void OnGiftCode(Message<SCGiftcode> message)
    {
        if (message.Data is not { status: not SCMessage.SUCCESS } refusal) return;
        if (refusal.status == SCGiftcode.GIFTCODE_WAS_USED) EventScreens.Refuse(ScriptLocalization.notifi_giftcode_used);
        else if (refusal.status == SCGiftcode.GIFTCODE_WAS_NOT_FOUND) EventScreens.Refuse(ScriptLocalization.notifi_giftcode_notfound);
        else EventScreens.Refuse(refusal.message ?? ScriptLocalization.error, SecondsOfShortWord);
    }

    private void Clear()
    {
        uiInputScript.Text = "";
        uiInputScript.Leave();
    }
}

public sealed class CSGiftcode : CSMessage
{
    public string giftcode = "", action = "check";

    public override string GetEvent() => Net.Events.GIFT_CODE;
}

/// <summary>The code is spent when this comes, so its items are granted wherever the player is.</summary>
public sealed class SCGiftcode : SCMessage, ICastReward
{
    public static readonly News<SCGiftcode> News = new(nameof(EventName.UIHome.GiftCode));

    public const int GIFTCODE_WAS_USED = 36, GIFTCODE_WAS_NOT_FOUND = 37;

    /// <summary>A code gives no more than this; a host that writes more has written too many.</summary>
    public const int MostItems = 3;

    public string? action;
    public Giftcode? data;

    public override string GetEvent() => Net.Events.GIFT_CODE;

    public override void OnData()
    {
        OpenClaims.Settle(this, "", () =>
        {
            if (data?.items is { Count: > 0 } items) Grant([.. items.Take(MostItems)]);
        });
        Messages.Send(News, this, this);
    }

    private void Grant(List<GiftcodeItem> items)
    {
        if (MainScene.Instance.Alive() && PopupRegistry.Current?.GetPopup<PopupClaim>() is { } inLevel)
        {
            // That popup counts ships, drones and wings from 0, and takes the value of an engine box without a text for its star.
            var rewards = items.ConvertAll(item => new KeyValueItem(item.id, item.value - (HangarUnit.IsKind((ItemTypeEnum)item.id) ? 1 : 0),
                string.IsNullOrEmpty(item.item) && EngineSupport.IsBoxEngine((ItemTypeEnum)item.id) ? "1" : item.item ?? ""));
            inLevel.ShowPopup2().GetReward(rewards, Why_SourceSink.GiftCode, Where_SourceSink.Unknown);
        }
        else this.ClaimManyReward(items.ConvertAll(item => new RewardInfo((ItemTypeEnum)item.id, item.value, item.item ?? "")), Why_SourceSink.GiftCode,
            Where_SourceSink.Unknown);
    }
}

public sealed class Giftcode
{
    public string? code, desc;
    public List<GiftcodeItem>? items;
}

/// <summary>The number of an item type, its data text and its amount.</summary>
public sealed class GiftcodeItem
{
    public int id;
    public string? item;
    public int value;
}
