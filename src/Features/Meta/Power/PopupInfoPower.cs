/*
 * Shows a squad's power in rows of parts and sums, and opens a second popup that splits the bonus
 * of the ship, the drones or the wing into its sources. The caller gives the squad to SetIconSquad
 * first, which keeps it, and then the scale to SetDataShow, which fills the title and the rows
 * from the kept squad. The three detail buttons hand that same squad and scale on to
 * PopupInfoPowerDetail, so both popups count in the same units.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A squad's power, part by part.</summary>
public sealed class PopupInfoPower : BasePopup<PopupInfoPower>
{
    private const int StepsAboveDark = 3;

    public UISpriteAnimation2 iconAircraft = null!, iconLeftDrone = null!, iconRightDrone = null!, iconWing = null!;
    public InfoEngine[] iconEngine = [];

    /// <summary>The parts, then their sum.</summary>
    public ItemInfoBaseBonus[] infoAircraft = [], infoDrones = [];

    public ItemInfoBaseBonus infoWing = null!;
    public BtnInfoPower titlePower = null!;

    private DataPower _dataPower = new();
    private int _scaleNum = PowerParts.DisplayScale;

    public PopupInfoPower SetIconSquad(DataPower dataPower)
    {
        _dataPower = dataPower;
        Show(iconAircraft, HangarShelf.Ships, dataPower.aircraft);
        Show(iconLeftDrone, HangarShelf.Drones, dataPower.droneLeft);
        Show(iconRightDrone, HangarShelf.Drones, dataPower.droneRight);
        Show(iconWing, HangarShelf.Wings, dataPower.wing);
        foreach (var (cell, engine) in iconEngine.Zip(dataPower.engines))
        {
            cell.Icon.Object.Active = engine != null;
            if (engine != null) cell.Icon.Sprite = HangarValue.EngineIconSpriteName(engine.ID);
            // An empty place passes 0 as its rarity, and its picture has been hidden above.
            cell.Frame.ShowEngineFrame((int?)engine?.Rarity ?? 0);
        }
        return this;
    }

    public PopupInfoPower SetDataShow(int scale)
    {
        // The title needs its scale before its power, because BtnInfoPower multiplies by it at the
        // moment it writes a label.
        _scaleNum = titlePower.scale = scale;
        _dataPower.ShowPowerTotal(titlePower);
        // Rows and figures are matched by place alone, so infoAircraft must hold six rows and
        // infoDrones three for the wing's row to get the tenth figure.
        Fill([.. infoAircraft, .. infoDrones, infoWing], parts =>
            [parts.Main, parts.Second, parts.Active, parts.Auto, parts.Hp, parts.Ship, parts.LeftDrone, parts.RightDrone, parts.Drones, parts.Wing]);
        return this;
    }

    public void OnClickDetailAircraft() => ShowDetail(1);

    public void OnClickDetailDrone() => ShowDetail(2);

    public void OnClickDetailWing() => ShowDetail(3);

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, DimAlpha, OnTapBeside, StepsAboveDark));
    }

    private void Fill(ItemInfoBaseBonus[] rows, Func<PowerParts, int[]> figures)
    {
        // With a scale of 10, a power of 120 and a bonus of 30 reach the row as 1200 and 300. Zip
        // stops at the shortest list, so a surplus row keeps its old text.
        foreach (var (row, power, bonus) in rows.Zip(figures(_dataPower.Bases), figures(_dataPower.Bonuses)))
            row.SetValue(_scaleNum * power, _scaleNum * bonus);
    }

    private void ShowDetail(int kind)
    {
        if (!PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupInfoPowerDetail>()?.SetData(_dataPower, kind, _scaleNum).ShowPopup();
    }

    private static void Show(UISpriteAnimation2 icon, HangarShelf shelf, int type)
    {
        // A type of 0 or less is an empty place: the icon is hidden and no frames are looked up.
        icon.Object.Active = type > 0;
        if (type > 0) icon.Play(shelf.FramesOf(type, shelf.RankOf(type)));
    }
}

/// <summary>The bonus of the ship, the drones or the wing, source by source.</summary>
public sealed class PopupInfoPowerDetail : BasePopup<PopupInfoPowerDetail>
{
    private const float Dim = 0.8f;

    /// <summary>Ship, drones, wing, engines, one that nothing adds to, VIP, portraits and frames, pilot, all.</summary>
    public Label[] lPowerBonus = [];

    /// <summary>The kind is 1 for the ship, 2 for the drones, 3 for the wing.</summary>
    public PopupInfoPowerDetail SetData(DataPower power, int kind, int scale)
    {
        // An unknown kind leaves the labels with the text they had.
        if (kind is < 1 or > 3) return this;
        PowerParts[] sources = [power.FromShip, power.FromDrones, power.FromWing, power.FromEngines, default, power.FromVip, power.FromLooks, power.FromPilot,
            power.Bonuses];
        // Labels and sources pair by place, and the default entry makes the fifth label 0. Kind 2
        // takes the Drones figure of each source.
        foreach (var (label, source) in lPowerBonus.Zip(sources))
            label.Text = CalculatePower.FormatNumber(scale * kind switch { 1 => source.Ship, 2 => source.Drones, _ => source.Wing });
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnClickBtnBack, 1));
    }
}

/// <summary>The picture and the frame of one engine.</summary>
public sealed class InfoEngine : Behaviour
{
    public Picture Icon = null!;
    public UISpriteAnimation2 Frame = null!;
}
