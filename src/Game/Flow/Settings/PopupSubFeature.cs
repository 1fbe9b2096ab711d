using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The small menu behind the options button. Entries of features that the game does not have yet, or that open later, are not there.</summary>
public sealed class PopupSubFeature : BasePopup<PopupSubFeature>
{
    private static readonly (string Popup, int Level)[] Features =
    [
        (nameof(PopupSetting), 0), ("PopupMailBox", 0), ("PopupVip", 0), ("PopupLuckyWheel", Constant.UnlockLevel.LUCKY_WHEEL),
        ("PopupSocial", Constant.UnlockLevel.SOCIAL), ("PopupArchive", Constant.UnlockLevel.INVENTORIES),
    ];

    /// <summary>In the order settings, mail, VIP, lucky wheel, social, inventories.</summary>
    public SceneObject[] Entries = [];

    /// <summary>With one entry there is nothing to choose: it opens at once.</summary>
    public static void Open(HomeUIManager home)
    {
        var open = Features.Where(IsOpen).ToArray();
        if (open.Length > 1) home.GetPopup<PopupSubFeature>()?.ShowPopup();
        else home.GetPopup<PopupSetting>()?.ShowPopup();
    }

    /// <summary>The entry's popup takes the menu's place.</summary>
    public void OnClickEntry(int number)
    {
        if (PopupStageManager.isWaiting || ClassNames.Find(Features[number].Popup) is not { } type) return;
        HomeUIManager.Instance?.GetPopup(type)?.ShowPopupReplace(canBack: false);
    }

    public override IEnumerator OnShowPopup()
    {
        for (var i = 0; i < Entries.Length; i++) Entries[i].Active = IsOpen(Features[i]);
        return base.OnShowPopup();
    }

    protected override void OnTapBeside() => OnClickBtnBack();

    private static bool IsOpen((string Popup, int Level) feature) => Templates.Has(feature.Popup) && CacheGame.GetMaxLevel3Difficult() >= feature.Level;
}
