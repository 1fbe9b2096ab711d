namespace Quorvel.Game.Meta;

/// <summary>The roster as a list, with the panel that describes the chosen pilot.</summary>
public abstract partial class PilotItemGenerator : HangarItemGenerator<PilotData>
{
    public PilotAvatar avatar = null!;
    public UIPilotProfile profile = null!;

    /// <summary>Damage and health that each tier's level brings, and what one more would add.</summary>
    public Label[] lStatBaseCer1 = [], lStatBonusCer1 = [], lStatBaseCer2 = [], lStatBonusCer2 = [];

    public Label lHour = null!;

    /// <summary>The tier whose levels are shown.</summary>
    public int Certificate
    {
        get;
        set
        {
            field = value;
            foreach (var cell in Cells) cell.SetPilotLevel(value);
        }
    } = 1;

    /// <summary>Who is chosen. A new build gives the cells to other pilots, so the choice goes by this.</summary>
    public string? ChosenID { get; set; }

    public abstract void ClickBtnUpgradeRight(HangarItem cell, HangarInfoBar infoBar);

    public abstract void LoadInfoBar(HangarInfoBar infoBar, HangarItem cell, SquadData squad, ActionLoadInfoBar action);

    public abstract void ClickBtnUpgradeLeft(HangarItem cell);

    public abstract void LoadInfoPilot(PilotData pilot, ActionLoadInfoBar action);

    /// <summary>Builds it anew after the roster has changed.</summary>
    public override void ReGenerate()
    {
        BeforeGenerate();
        base.ReGenerate();
        AfterGenerate();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ChosenID = null;
    }

    protected override void BeforeGenerate()
    {
        base.BeforeGenerate();
        lQuantity?.Object.Active = true;
    }

    protected override List<PilotData> TakeData()
    {
        lQuantity?.Text = $"{QuibCacheGame.GetPilotQuantity()}/{QuibCacheGame.maxListPilot}";
        return [.. QuibCacheGame.Pilots];
    }

    protected override void AfterGenerate()
    {
        var cell = Cells.FirstOrDefault(cell => cell.PilotIndex == IndexItemForceChoose)
            ?? Cells.FirstOrDefault(cell => cell.PilotUniqueID == ChosenID)
            ?? Cells.FirstOrDefault(cell => cell.IsEquipped)
            ?? (squadDatas is [{ PilotIndex: -1 }, { PilotIndex: -1 }, ..] ? Cells.FirstOrDefault() : null);
        IndexItemForceChoose = -1;
        if (cell != null) cell.OnFocus();
        else Messages.Send(PopupPilot.Chosen, null);
    }
}
