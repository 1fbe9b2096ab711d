using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One engine in a list of prizes.</summary>
public class ItemEngineReward : Behaviour
{
    public Picture sIcon = null!, sBg = null!, sStar = null!;
    public Label lQuantity = null!;

    public void Show(BaseEngine engine) => (sIcon.Sprite, sBg.Sprite, sStar.Sprite, lQuantity.Number) =
        (HangarValue.EngineIconSpriteName(engine.ID), HangarValue.InventoryEngineItemBG(engine.Rarity), HangarValue.GetEngineStarSprite(engine.Rarity),
            engine.StarLevel);
}

/// <summary>One engine to choose.</summary>
public sealed class SelectEngine : ItemEngineReward
{
    private readonly SelectionMark _selectedUI = new("ArchiveItemSelectedUI");
    private Action<SelectEngine>? _onClick;

    public BaseEngine Engine { get; private set; } = new();

    public void CreateEngine(BaseEngine engine, Action<SelectEngine> onClick)
    {
        (Engine, _onClick) = (engine, onClick);
        Show(engine);
    }

    public void OnClick() => _onClick?.Invoke(this);

    public void SetSeleted() => _selectedUI.Show(Object);

    public void SetUnselected() => _selectedUI.Hide();
}

/// <summary>Lets the player choose which of the eighteen engines a pack brings.</summary>
public sealed class PopupSelectEngine : BasePopup<PopupSelectEngine>
{
    public const string Button_BG_ENABLE = "UI5_Btn_New_Simp_Blue", Button_BG_DISABLE = "UI5_Btn_New_Simp_Grey";

    public SceneObject entryTemplate = null!, entries = null!, btnClose = null!;
    public Picture sConfirmBG = null!;
    public Label lTitle = null!, About = null!;

    private SelectEngine? _selected;
    private Action<BaseEngine>? _callback;
    private (EngineRarity Rarity, int Star) _kind = (EngineRarity.Common, 1);
    private bool _back = true;

    /// <summary>Begins a new question, which may be left.</summary>
    public PopupSelectEngine By(EngineRarity rarity, int star)
    {
        _kind = (rarity, star);
        return Named(ScriptLocalization.label_engines).Back(true);
    }

    /// <summary>False keeps it open until one is chosen.</summary>
    public PopupSelectEngine Back(bool mayLeave)
    {
        _back = btnClose.Active = mayLeave;
        return this;
    }

    /// <summary>Until it closes. Who did not ask for it is told what the engine is for.</summary>
    public PopupSelectEngine Named(string title)
    {
        lTitle.Text = title;
        return this;
    }

    public PopupSelectEngine SetData(BaseEngine? chosen, Action<BaseEngine>? callback)
    {
        while (entries.Children.Count < EnginesSheetSource.GetDictionary().Count) entryTemplate.Copy(entries);
        var cells = entries.Children.Select(entry => entry.Need<SelectEngine>()).ToArray();
        for (var id = 1; id <= cells.Length; id++)
            cells[id - 1].CreateEngine(new BaseEngine($"{id}", _kind.Star, _kind.Rarity, EngineSupport.GetTypeFromID(id)), OnClickEngine);
        _callback = callback;
        Select(Array.Find(cells, cell => cell.Engine.ID == chosen?.ID));
        return this;
    }

    /// <summary>A second tap tells about it.</summary>
    public void OnClickEngine(SelectEngine entry)
    {
        if (entry == _selected) UIItemReward.ShowInfo(entry.Engine);
        Select(entry);
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        if (_selected?.Engine is not { } engine)
        {
            Notifier.Tell(ScriptLocalization.noti_sacrifice_one_engine_at_least, clickSuccess: false, 3);
            return;
        }

        _callback?.Invoke(engine);
        _back = true;
        OnClickBtnBack();
    }

    public override void OnClickBtnBack()
    {
        if (_back) base.OnClickBtnBack();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        // Only now is it out of sight. One that makes room comes back with the same question.
        if (!IsInStack) By(EngineRarity.Common, 1);
    }

    private void Select(SelectEngine? entry)
    {
        _selected?.SetUnselected();
        (_selected = entry)?.SetSeleted();
        // A newcomer is asked before he has ever seen an engine.
        About.Text = entry?.Engine is { } engine ? $"[FFE27A]{HangarValue.EngineName(engine.ID)}[-]\n{HangarValue.EnginePassiveDes(engine)}"
            : ScriptLocalization.msg_engine_des_boost_abilities;
        sConfirmBG.Sprite = entry == null ? Button_BG_DISABLE : Button_BG_ENABLE;
    }
}
