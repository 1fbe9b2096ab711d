/*
 * Draws how far the player has come towards the next VIP level, from the points and level in
 * CachePvp. ReloadUI runs when the panel is enabled and when the points change, and keeps nothing
 * between runs, so both paths give the same picture. A press on the info button opens PopupVip,
 * whose list of targets and yellow numbers are used here too.
 */
namespace Quorvel.Game.Meta;

/// <summary>The way to the next VIP level, atop the shop.</summary>
public sealed class PanelVipInShop : Behaviour
{
    /// <summary>
    /// These sprites are numbered by the level itself, whereas PopupVip.BadgeOf subtracts one.
    /// </summary>
    private const string Badge = "UI5_VipSys_IconProgress_";

    public Label lNotVip = null!, lMorePoints = null!, lProgressBar = null!;
    public Picture sLeftIcon = null!, sRightIcon = null!, sProgressBar = null!;

    /// <summary>Set by a shop that was opened from the currency bar, and so lies on a layer of its own.</summary>
    public int? layerFromCurrencyBar { get; set; }

    protected override void OnWake() => Listen(nameof(EventName.ChangeProperties.ChangeVipPoint), _ => OnChangeVipPoint());

    protected override void OnEnable() => ReloadUI();

    public void OnChangeVipPoint() => ReloadUI();

    public void ReloadUI()
    {
        var (points, level) = (CachePvp.myVipPoint, CachePvp.myVip);
        (lNotVip.Object.Parent!.Active, sLeftIcon.Object.Parent!.Active) = (points < 1, points >= 1);
        lNotVip.Text = ScriptLocalization.purchaseToGetVip.Replace("VIP", "[FFFF00]VIP[-]");
        if (points < 1) return;

        // Index 0 of listTarget is where level 1 begins, so the current level is also the index of
        // the next goal. With 12 targets, level 3 aims at index 3, where level 4 begins; level 12
        // has no next and stays at index 11.
        var hasNext = level < PopupVip.listTarget.Count;
        var target = PopupVip.listTarget[hasNext ? level : level - 1];
        (sLeftIcon.Sprite, sRightIcon.Sprite, sRightIcon.Object.Active) = (Badge + level, Badge + (hasNext ? level + 1 : level), hasNext);
        lMorePoints.Text = hasNext
            ? ScriptLocalization.msg_more_point_to_vip.Replace("%{point_number}", PopupVip.Yellow(target - points))
                .Replace("%{vip_number}", PopupVip.Yellow(level + 1))
            : ScriptLocalization.msg_reach_max_vip;
        (sProgressBar.Amount, lProgressBar.Text) = (Math.Min(1, points / (float)target), AmountText.OutOf(points, target));
    }

    public void OnClickBtnInfo()
    {
        if (PopupStageManager.isWaiting || PopupRegistry.Current?.GetPopup<PopupVip>() is not { } popup) return;
        SoundManager.SoundClickButton();
        if (layerFromCurrencyBar is { } layer) popup.SetPanelLayerTemporary(layer);
        popup.ShowPopup();
    }
}
