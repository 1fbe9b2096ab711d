namespace Quorvel.Game.Meta;

/// <summary>The player's engines of one type.</summary>
public sealed class EngineItemGenerator : HangarItemGenerator<BaseEngine>
{
    private EngineTypeEnum _engineType = EngineTypeEnum.MainGunDamage;
    private int _placeToChoose;

    public void SetEngineType(EngineTypeEnum type) => _engineType = type;

    public override void InitCustomSort() => Grid.Sorting = HangarCustomSort.SortByRarity;

    public override void ChangeCustomSort() => SwapOrder(HangarCustomSort.SortByRarity, HangarCustomSort.SortByStarE);

    /// <summary>Chooses the engine at that place; a hidden list does so when it is shown again.</summary>
    public void OnUpgradeEngineSuccess(int index)
    {
        _placeToChoose = index;
        if (InPlay) ReloadUI();
    }

    public void ReloadUI()
    {
        BeforeGenerate();
        ReGenerate();
        AfterGenerate();
        SettleMarker();
    }

    protected override List<BaseEngine> TakeData()
    {
        var engines = EngineWorkshop.List(_engineType);
        lQuantity?.Text = $"{engines.Count}/{OrrinCacheGame.EnginePlaces}";
        return engines;
    }

    protected override void BeforeGenerate()
    {
        base.BeforeGenerate();
        lQuantity?.Object.Active = true;
    }

    protected override void Fill(HangarItem item, BaseEngine data)
    {
        item.Show(data, squadDatas);
        if (squadDatas[squadIndex].EngineOf(_engineType) == data.Index) MarkEquipped(item);
    }

    // The fitted one is the first in both orders.
    protected override void AfterGenerate()
    {
        (Cells.FirstOrDefault(cell => cell.EngineIndex == _placeToChoose) ?? FirstChoice)?.OnFocus();
        _placeToChoose = 0;
    }
}
