using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>Lets the player choose whose cards he gets. It grants nothing itself, and stays until its caller closes it.</summary>
public sealed class PopupSelectCard : BasePopup<PopupSelectCard>
{
    private const float AlphaWithoutChoice = 170 / 255f;

    public ScrollView scrollView = null!;
    public SceneObject aircraftSection = null!, droneSection = null!, wingSection = null!;
    public Label lAirCraft = null!, lDrone = null!, lWing = null!, lSubText = null!;
    public Picture sButton = null!;
    public SceneObject Cell = null!;

    private Action<int>? _callBackSucceedOne;
    private BaseSelection? _card;
    private SelectionType _type;
    private bool _canBack, _isAccepted;

    public PopupSelectCard SetDisableElementAircraft(IEnumerable<AircraftTypeEnum>? types) => Hide(SelectionType.aircraft, types?.Cast<Enum>());

    public PopupSelectCard SetDisableElementDrone(IEnumerable<WingmanTypeEnum>? types) => Hide(SelectionType.drone, types?.Cast<Enum>());

    public PopupSelectCard SetDisableElementWing(IEnumerable<WingTypeEnum>? types) => Hide(SelectionType.wing, types?.Cast<Enum>());

    /// <summary>Taps the card with that item number; a negative one taps the first that is offered.</summary>
    public PopupSelectCard SetSelectFirst(SelectionType type, int key)
    {
        if (CellsOf(type).FirstOrDefault(cell => cell.Object.Active && (key < 0 || cell.value == key)) is { } first) Select(first);
        return this;
    }

    /// <summary>The callback is told the chosen card's item number.</summary>
    public PopupSelectCard Set(Action<int>? callback, int amount, SelectionType type)
    {
        (_callBackSucceedOne, _type, _isAccepted) = (callback, type, false);
        lSubText.Text = ScriptLocalization.sub_title_select_card.Replace("%{number}", GameContext.FormatNumber(amount));
        ShowSection();
        return this;
    }

    /// <summary>A second tap on the chosen card takes the choice back.</summary>
    public void Select(BaseSelection item)
    {
        _card?.OnDeselected();
        _card = item == _card ? null : item;
        _card?.OnSelected();
        ShowChoice();
    }

    /// <summary>Answers once a showing. After that the player may leave, should the caller not close it.</summary>
    public void OnClickAccept()
    {
        if (_isAccepted || PopupStageManager.isWaiting) return;
        if (_card == null)
        {
            Notifier.Tell(ScriptLocalization.message_you_must_select_one, clickSuccess: false, 0.75f);
            return;
        }
        _isAccepted = _canBack = true;
        _callBackSucceedOne?.Invoke(_card.value);
    }

    public void ClickBtnBack(bool allow)
    {
        _canBack = allow;
        OnClickBtnBack();
    }

    public override void OnClickBtnBack()
    {
        if (_canBack) base.OnClickBtnBack();
    }

    public override IEnumerator OnHidePopup()
    {
        Forget();
        return base.OnHidePopup();
    }

    public override void OnForceClosePopup()
    {
        Forget();
        base.OnForceClosePopup();
    }

    protected override void OnWake()
    {
        base.OnWake();
        Fill(aircraftSection, CardManager.CardAirCraft);
        Fill(droneSection, CardManager.CardDrone);
        Fill(wingSection, CardManager.CardWing);
    }

    protected override void OnEnable()
    {
        _canBack = _isAccepted = false;
        ShowSection();
        ShowChoice();
    }

    private void Fill(SceneObject section, IEnumerable<ItemTypeEnum> cards)
    {
        foreach (var card in cards) Cell.Copy(section).Need<BaseSelection>().Show(card, this);
    }

    private PopupSelectCard Hide(SelectionType type, IEnumerable<Enum>? units)
    {
        var hidden = units?.Select(unit => (int)HangarUnit.Of(unit).Card).ToHashSet() ?? [];
        foreach (var cell in CellsOf(type)) cell.Object.Active = !hidden.Contains(cell.value);
        // A choice that was left behind is not that of the next showing.
        if (_card != null && !(InPlay && _card.Object.Active)) Select(_card);
        return this;
    }

    private IEnumerable<BaseSelection> CellsOf(SelectionType type) => SectionOf(type).Children.Select(cell => cell.Need<BaseSelection>());

    private SceneObject SectionOf(SelectionType type) =>
        type == SelectionType.aircraft ? aircraftSection : type == SelectionType.drone ? droneSection : wingSection;

    private void ShowSection()
    {
        foreach (var (type, title) in (ReadOnlySpan<(SelectionType, Label)>)[(SelectionType.aircraft, lAirCraft), (SelectionType.drone, lDrone),
            (SelectionType.wing, lWing)])
            SectionOf(type).Active = title.Object.Active = type == _type;
        scrollView.ResetPosition();
    }

    private void ShowChoice() => sButton.Alpha = _card == null ? AlphaWithoutChoice : 1;

    private void Forget()
    {
        if (IsInStack) return;
        _callBackSucceedOne = null;
        _card?.OnDeselected();
        _card = null;
    }
}

/// <summary>One card to choose.</summary>
public class BaseSelection : Behaviour
{
    /// <summary>The card's item number.</summary>
    public int value;

    public PopupSelectCard? popup;
    public SceneObject rectSelect = null!;
    public Picture Card = null!;
    public Label Name = null!;

    public void Show(ItemTypeEnum card, PopupSelectCard owner)
    {
        (value, popup) = ((int)card, owner);
        (Card.Sprite, Name.Text) = (RewardKinds.Of(card).Picture(), HangarUnit.OfCard(card)?.Name ?? "");
    }

    public void OnClick()
    {
        Log.Info($"----------------{value}--Click");
        popup?.Select(this);
    }

    public virtual void OnSelected() => rectSelect.Active = true;

    public virtual void OnDeselected() => rectSelect.Active = false;
}
