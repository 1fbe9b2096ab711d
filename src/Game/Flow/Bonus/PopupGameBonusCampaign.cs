using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The fight stands still until one of three bonus cards is picked.</summary>
public sealed class PopupGameBonusCampaign : BasePopup<PopupGameBonusCampaign>
{
    private const int CardOfDrones = 2;
    private const int MostChosenShown = 10;

    private static readonly int[] CardsOfWings = [3, 7, 9, 25];

    public ItemBonusCampaign[] itemBonus = [];
    public Grid gridItemChosen = null!;
    public SceneObject itemBonusChosenPrefab = null!;

    private bool _isPicked;

    /// <summary>The deck.</summary>
    public List<int> listIndexAvailable { get; private set; } = [];

    /// <summary>Each card once, in the order of its first pick.</summary>
    public List<int> listIndexChosen { get; } = [];

    /// <summary>Waits until the level is on top, for a pause may have come first, and until a fallen squad is back.</summary>
    public static IEnumerator Open()
    {
        while (!PopupStageManager.isTop(typeof(PopupInGame)) || MainScene.Instance is { gameFinished: true, Result: null }) yield return null;
        if (MainScene.Instance is not { gameFinished: false } session || InGameUIManager.Instance?.GetPopup<PopupGameBonusCampaign>() is not { } popup)
            yield break;
        session.Hold(true);
        popup.ShowPopup();
    }

    protected override void OnWake()
    {
        base.OnWake();
        ItemFactoryCampaign.Clear();
        listIndexAvailable = ItemFactoryCampaign.GetListItemAvailable();
        var squads = MainScene.Instance?.Squads ?? [];
        if (squads.All(squad => squad.LDroneObject == null && squad.RDroneObject == null)) _ = listIndexAvailable.Remove(CardOfDrones);
        if (squads.All(squad => squad.WingObject == null)) _ = listIndexAvailable.RemoveAll(CardsOfWings.Contains);
    }

    public override IEnumerator OnShowPopup()
    {
        Object.Active = true;
        _isPicked = false;
        listIndexAvailable.Shuffle();
        for (var i = 0; i < itemBonus.Length; i++)
        {
            itemBonus[i].Object.Active = i < listIndexAvailable.Count;
            if (i < listIndexAvailable.Count) itemBonus[i].RiseandShine(listIndexAvailable[i], i);
        }
        ShowChosen();
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        MainScene.Instance?.Hold(false);
    }

    /// <summary>There is no way around the choice.</summary>
    public override void OnClickBtnBack() { }

    /// <summary>One card a deal, whichever is tapped first.</summary>
    public void Pick(int index)
    {
        if (_isPicked) return;
        _isPicked = true;
        var card = ItemFactoryCampaign.GetItem(index);
        if (++card.numChosen >= card.cnt) RemoveIndexAvailable(index);
        foreach (var weaker in card.Supersedes) RemoveIndexAvailable(weaker);
        if (!listIndexChosen.Contains(index)) listIndexChosen.Add(index);
        card.OnClick();
        PlayAnimRevert(index);
    }

    public void RemoveIndexAvailable(int index) => listIndexAvailable.Remove(index);

    /// <summary>The others turn away; the picked one stays a moment longer.</summary>
    public void PlayAnimRevert(int picked)
    {
        gridItemChosen.Object.Active = false;
        foreach (var card in itemBonus) card.Revert(card.index == picked);
        _ = Delay(ItemBonusCampaign.SecondsOfPick, () => Chain.Start().Play(CoClickBtnBack()), Clock.Real);
    }

    private void ShowChosen()
    {
        gridItemChosen.Object.Active = BattleContext.IsCampaign;
        var row = gridItemChosen.Object;
        for (var i = 0; i < Math.Min(listIndexChosen.Count, MostChosenShown); i++)
            (i < row.Children.Count ? row.Children[i] : itemBonusChosenPrefab.Copy(row)).Need<ItemBonusChosen>()
                .Show(ItemFactoryCampaign.GetItem(listIndexChosen[i]));
    }
}
