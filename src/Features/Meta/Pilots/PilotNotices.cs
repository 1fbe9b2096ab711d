namespace Quorvel.Game.Meta;

/// <summary>The questions of the pilots' screens.</summary>
internal static class PilotNotices
{
    /// <summary>Filled but not shown, with a Cancel that only closes it.</summary>
    public static PopupNotice? Ask(string text, ItemTypeEnum lacks = ItemTypeEnum.None) =>
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.SetContentIcon("", text, lacks).SetBtnCancel(null, autoClose: true);

    public static void LackOfGems() =>
        Ask(ScriptLocalization.not_enough_currency_shop, ItemTypeEnum.Gem)?.SetBtnOK(() => HomeWays.Replace("PopupGemShop", canBack: false), autoClose: false)
            .ShowPopup();

    /// <summary>In place of the screen on top, which comes back.</summary>
    public static void LackOfRoom() => Ask(ScriptLocalization.msg_maximum_storage)?.SetBtnLabel(ScriptLocalization.pilot_foundry, ScriptLocalization.cancel)
        .SetBtnOK(() => PopupRegistry.Current?.GetPopup<PopupFoundryPilot>()?.SetData(1, null).ShowPopupReplace(canBack: false), autoClose: false)
        .ShowPopupReplace(canBack: true);
}
