/*
 * Dresses a hot-shop tile for a discounted ship. OnCreate looks up the pack's counter in Ships and
 * takes title, picture and name from the ship and rank found there; pressing the tile only plays a
 * sound.
 */
namespace Quorvel.Game.Meta;

/// <summary>A ship at a quarter off. It opens nothing.</summary>
public sealed class ElementAircraftPack : ElementTabHotShop
{
    private const int PercentOff = 25;

    /// <summary>Each is sold under several products, which share a counter.</summary>
    private static readonly Dictionary<IAPPackBuyNumType, (AircraftTypeEnum Ship, Rank Rank)> Ships = new()
    {
        [IAPPackBuyNumType.Aircraft6Pack] = (AircraftTypeEnum.VuvOdar, Rank.A), [IAPPackBuyNumType.Aircraft7Pack] = (AircraftTypeEnum.RozereraR, Rank.S),
        [IAPPackBuyNumType.Aircraft8Pack] = (AircraftTypeEnum.StarBomb, Rank.A), [IAPPackBuyNumType.Aircraft9Pack] = (AircraftTypeEnum.IceShard, Rank.A),
    };

    public Label lAircraftName = null!;

    public void OnClickBtnSaleAircraftpack()
    {
        if (!PopupStageManager.isWaiting) SoundManager.PlayClickButton();
    }

    protected override void OnCreate()
    {
        View.ShowBadge(PercentOff);
        // The badge is already up here, but a pack without a counter or a row in Ships gets no
        // title, picture or name from this method, so a new ship pack needs a row.
        if (PackInfo.Counter is not { } counter || !Ships.TryGetValue(counter, out var sold)) return;
        View.lTitle.Text = ScriptLocalization.iap_pack_name_aircraft_sale.Replace("%{name}", HangarValue.AircraftNames(sold.Ship));
        (View.Art.Sprite, lAircraftName.Text) = (HangarShelf.Ships.PictureOf((int)sold.Ship, sold.Rank),
            LocalizationManager.GetTranslation($"aircraft{(int)sold.Ship}_name"));
    }
}
