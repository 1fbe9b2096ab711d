using System.Collections;
using ItemKind = Quorvel.Game.Flow.GameContext.TypeItemInPopupItemReward;

namespace Quorvel.Game.Ui;

/// <summary>A row of a few rewards that the caller has granted.</summary>
public sealed class PopupItemReward : BasePopup<PopupItemReward>, IConfirm
{
    /// <summary>By the number of the kind; empty where it has none.</summary>
    private static readonly string[] Pictures =
    [
        "", "icon_coin", "icon_daily_quest_gem", "icon_dailyquest_powerup", "icon_dailyquest_time", "icon_dailyquest_life", "card_A0", "card_A1", "card_A2",
        "card_A3",
        "card_A6", "card_A7", "card_A8", "card_A9", "card_D0", "card_D1", "card_D2", "card_D3", "card_D4", "card_D5",
        "card_D6", "card_W0", "card_W1", "card_W2", "card_W3", "icon_daily_quest_enegy", "card_A10", "card_D7", "card_W4", "card_A11",
        "card_W5", "card_D8", "card_D9", "card_A12", "card_W6", "card_D10", "card_W7", "ui_drone_4", "", "UI5_icon_unit_ticket",
        "mystic_key_sparkle", "card_D11",
    ];

    /// <summary>Where the row stands with an even number of rewards, and with an odd one.</summary>
    public Vector2 posListItemChan, posListItemLe;

    public SceneObject transListAllItem = null!;
    public TweenPart tweenAlphaAllItem = null!, tweenPositionAllItem = null!;

    /// <summary>From the middle outwards.</summary>
    public UIItemIcon[] listRateItemDrop = [];

    private bool _isClick;

    /// <summary>Runs once, after the next hide.</summary>
    public Action? actionOnHide { get; set; }

    public void ShowListItem(int total)
    {
        transListAllItem.LocalPosition = total % 2 == 1 ? posListItemLe : posListItemChan;
        for (var i = 0; i < listRateItemDrop.Length; i++) listRateItemDrop[i].Object.Active = i < total;
        foreach (var tween in (TweenPart[])[tweenAlphaAllItem, tweenPositionAllItem])
            if (tween.InPlay) tween.Restart();
    }

    /// <summary>Slots count from 1.</summary>
    public void ShowOneItem(int index, ItemKind kind, int number)
    {
        var slot = listRateItemDrop[index - 1];
        slot.SetQuantity(GameContext.FormatNumber(number));
        slot.quantityGO.Active = number >= 1;
        SetItemSprite(kind, slot.sIcon);
    }

    /// <summary>The whole row at once, also with items that have no kind of their own here.</summary>
    public void ShowItems(IReadOnlyList<RewardInfo> items)
    {
        ShowListItem(items.Count);
        foreach (var (slot, item) in listRateItemDrop.Zip(items))
        {
            slot.SetQuantity(GameContext.FormatNumber(item.rewardAmount));
            slot.sIcon.Sprite = RewardKinds.Of(item).Picture();
        }
    }

    /// <summary>An engine keeps the picture that the caller gave it.</summary>
    public static void SetItemSprite(ItemKind kind, Picture sprite)
    {
        if (kind == ItemKind.unknown) Log.Error("Chưa có ảnh item này trong atlas DailyAchive");
        if (Pictures.ElementAtOrDefault((int)kind) is { Length: > 0 } name) sprite.Sprite = name;
    }

    public void Btn_Clamp()
    {
        if (_isClick || PopupStageManager.isWaiting) return;
        _isClick = true;
        OnClickBtnBack();
    }

    public void Confirm() => Btn_Clamp();

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        var hidden = actionOnHide;
        actionOnHide = null;
        hidden?.Invoke();
    }

    protected override void OnEnable() => _isClick = false;
}
