using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Says what an item is and what it is good for.</summary>
public sealed partial class PopupItemInfo : BasePopupScale<PopupItemInfo>, IPresentation<KeyValueItem>, IPresentation<BaseEngine>, IPresentation<RewardInfo>,
    IPresentation<PromotionItem>, IPresentation<PieceData>, IPresentation<long>, IPresentation<MultipleLevelReward>,
    IPresentation<HangarUnit>
{
    private const float Dim = 0.8f, StartScale = 0.4f, SecondsToGrow = 0.3f;
    private const int HeightOfShip = 180, HeightOfHelper = 130;

    public UIItemReward icon = null!;
    public Label lName = null!, lDescription = null!;
    public Label lNameIReward = null!, lDescriptionIreward = null!;
    public Label lShipName = null!, lShipDescription = null!, lShipIfHad = null!;
    public Picture sShip = null!;
    public SceneObject shipInfo = null!, itemInfo = null!, whatInfo = null!, iReward = null!, parentHandle = null!;

    /// <summary>The ship flies in, then it hovers.</summary>
    public TweenPart Arrival = null!, Hover = null!;

    private UIHandle? _uiHandle;
    private object? _moreInfo;
    private int _numCardIfHad;
    private bool _canBeShown;

    /// <summary>More is what its description needs; for a ship, drone or wing the cards that an owner gets instead.</summary>
    public PopupItemInfo SetContent(object item, object? moreInfo = null)
    {
        if (item is ShipReward ship) return SetContent(HangarUnit.Of(ship.Unit), moreInfo ?? ship.numCardIfHad);
        if (item is PieceReward piece) return SetContent(piece.pieceData);
        if (item is IReward own and not (IPlainReward or MultipleLevelReward)) return Describe(own);
        _moreInfo = moreInfo;
        if (item is HangarUnit) _numCardIfHad = int.TryParse($"{moreInfo}", out var cards) ? cards : 0;
        _canBeShown = Presentation.Display(this, item);
        return this;
    }

    public PopupItemInfo SetNumCardIfHad(int number)
    {
        _numCardIfHad = number;
        lShipIfHad.Text = $"({ScriptLocalization.cards_if_already_had.Replace("%{num_ber}", $"{number}").Replace(" %{na_me}", "").Replace("%{na_me}", "")})";
        lShipIfHad.Object.Active = number > 0;
        return this;
    }

    /// <summary>What it is called, and what it is good for.</summary>
    public static (string Name, string Description) WordsOf(RewardInfo item, object? moreInfo = null) =>
        item == ItemTypeEnum.Engine && item.data.ToEngine() is { } engine ? WordsOf(engine)
            : (RewardHandler.GetRewardName(item), RewardHandler.GetRewardDescription(item, moreInfo ?? item.data));

    public static (string Name, string Description) WordsOf(BaseEngine engine) => EnginesSheetSource.GetDictionary().ContainsKey(engine.ID ?? "")
        ? (HangarValue.EngineName(engine.ID!), HangarValue.EnginePassiveDes(engine))
        : (ScriptLocalization.name_star_rank_engine.Replace("%{number}", $"{engine.StarLevel}")
            .Replace("%{rank}", HangarValue.EngineRarityName(engine.Rarity)), ScriptLocalization.info_item_engine);

    public override void ShowPopup()
    {
        if (_canBeShown) base.ShowPopup();
    }

    public override void ShowPopupReplace(bool canBack)
    {
        if (_canBeShown) base.ShowPopupReplace(canBack);
    }

    public void OnClickOutSide() => OnClickBtnBack();

    /// <summary>Shows one of its four views.</summary>
    public void Active(SceneObject view)
    {
        foreach (var one in (SceneObject[])[shipInfo, itemInfo, whatInfo, iReward]) one.Active = one == view;
    }

    public void Display(KeyValueItem item, int index) => Display(item.AsGiven(), index);

    public void Display(PromotionItem item, int index) => Display(new KeyValueItem(item.itemIndex, item.volume), index);

    public void Display(RewardInfo item, int index)
    {
        ItemTypeEnum type = item;
        if (type == ItemTypeEnum.WhatIf) Active(whatInfo);
        else if (type == ItemTypeEnum.Engine && item.data.ToEngine() is { } engine) Display(engine, index);
        else if (HangarUnit.IsKind(type) && new HangarUnit(type, item.rewardAmount) is { Exists: true } unit) SetContent(unit, _moreInfo ?? item.data);
        else Tell(item, WordsOf(item, _moreInfo));
    }

    public void Display(BaseEngine item, int index) => Tell(item, WordsOf(item));

    public void Display(PieceData item, int index) => Tell(item, (ScriptLocalization.item_piece, ScriptLocalization.item_piece_info));

    /// <summary>An effect of the tower; one without a name of its own is called like its kind.</summary>
    public void Display(long item, int index)
    {
        var kind = RewardKinds.Of(ClimbEffects.KindOf(item));
        var term = kind.Type == ItemTypeEnum.ItemBuffClimb ? $"buff_{item}" : $"debuff_{item}";
        Tell(item, (Terms.Has(term) ? Terms.Find(term) : kind.Name, kind.Description()));
    }

    public void Display(MultipleLevelReward item, int index) =>
        Tell(item, ($"{item.main_name} {item.list_prefix_name.ElementAtOrDefault(item.indexLevel)}", ScriptLocalization.item_info_event_item));

    public void Display(HangarUnit item, int index) => Tell(item, item.Kind == ItemTypeEnum.Aircraft ? HeightOfShip : HeightOfHelper);

    public void StartHovering() => Hover.Restart();

    protected override IEnumerator AnimShow()
    {
        SoundManager.PlayShowPopup();
        if (trans.Alive())
        {
            trans.LocalScale = new Vector2(StartScale);
            _ = trans.ScaleTo(1, SecondsToGrow).Ease(Ease.OutBack).Real();
        }
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Dim, OnClickOutSide));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!IsInStack) ReturnHandle();
    }

    private PopupItemInfo Describe(IReward reward)
    {
        ReturnHandle();
        (lNameIReward.Text, lDescriptionIreward.Text) = ("", "");
        _uiHandle = reward.DisplayInfo(UIHandleCache.Shared, lNameIReward, lDescriptionIreward);
        _uiHandle?.PutUnder(parentHandle);
        _uiHandle?.SetCollider(false);
        Active(iReward);
        _canBeShown = true;
        return this;
    }

    private void Tell(object item, (string Name, string Description) words)
    {
        Active(itemInfo);
        icon.Show(item);
        (lName.Text, lDescription.Text) = words;
    }

    private void Tell(HangarUnit unit, int height)
    {
        Active(shipInfo);
        (lShipName.Text, lShipDescription.Text, sShip.Sprite) = (unit.Name, unit.Description, unit.Picture);
        sShip.ResizeByHeight(height, resizeIfLessThanHeight: true);
        SetNumCardIfHad(_numCardIfHad);
        Hover.Pause();
        if (Arrival.InPlay) Arrival.Restart();
    }

    private void ReturnHandle()
    {
        _uiHandle?.Dispose();
        _uiHandle = null;
    }
}
