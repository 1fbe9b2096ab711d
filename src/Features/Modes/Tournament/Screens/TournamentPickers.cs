namespace Quorvel.Game.Modes;

/// <summary>
/// Offers one thing of each kind, fully grown, whether or not the player owns it. The choice joins the squad that the tournament's lobby shows.
/// </summary>
public abstract class TournamentPicker<TPopup, TRow> : SocialPopup<TPopup> where TPopup : TournamentPicker<TPopup, TRow> where TRow : ElementSelectTournament
{
    public List<TRow> listElements = [];
    public Button btnConfirm = null!;

    protected TRow? Selected { get; private set; }

    protected abstract HangarShelf Shelf { get; }

    /// <summary>The one that is stored; below 1 for none.</summary>
    protected abstract int Stored { get; }

    protected virtual DroneType Side => DroneType.Left;

    protected override void OnShown()
    {
        Listen(ElementSelectTournament.Chosen, OnSelected);
        Build();
    }

    public void OnClickBtnConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        if (Selected == null)
        {
            DuelScreens.Refuse(ScriptLocalization.msg_use_another_aircraft);
            return;
        }
        var type = Selected.Type;
        Prefs.Together(() =>
        {
            Store(type);
            Join(type);
        });
        OnClickBtnBack();
        Messages.Send(nameof(EventName.Tournament.RefreshSelected));
    }

    public void OnSkip()
    {
        if (!PopupStageManager.isWaiting) OnClickBtnBack();
    }

    protected abstract void Store(int type);

    protected virtual int TypeAt(int place) => place + 1;

    protected virtual int PlaceOf(int type) => Math.Max(0, type - 1);

    /// <summary>Merged ones do not fly in the tournament.</summary>
    protected void Build()
    {
        (btnConfirm.Sprite, Selected) = ("button_grey", null);
        foreach (var (place, row) in listElements.Index())
        {
            row.CreateItem(TypeAt(place));
            row.Object.Active = Shelf.Types.Contains(row.Type) && Shelf.TierOf(row.Type) == 1;
            if (row.Object.Active) row.Draw(Rank.X6, Shelf.HighestLevelAt(Rank.X6));
        }
        if (listElements.ElementAtOrDefault(PlaceOf(Stored)) is { Object.Active: true } stored) stored.SetAsSelected();
    }

    private void OnSelected(Message<ElementSelectTournament> message)
    {
        if (message.Data is not TRow row || !listElements.Contains(row)) return;
        if (Selected != row) Selected?.SetAsDeselected();
        (btnConfirm.Sprite, Selected) = ("button_gold", row);
    }

    private void Join(int type)
    {
        var index = CacheGame.GetChosenQuadTournament();
        if (Shelf.MemberOf(CacheGame.GetSquadDataTournament(index), Side) != type)
            SquadRoster.Toggle(Shelf, type, index, Side, PopupSquad.OpenFrom.Tournament);
    }
}

public sealed partial class PopupSelectAircraftTournament : TournamentPicker<PopupSelectAircraftTournament, ElementSelectAircraftTournament>
{
    /// <summary>There are no ships 4 and 5.</summary>
    private const int LastBeforeGap = 3, Gap = 2;

    protected override HangarShelf Shelf => HangarShelf.Ships;

    protected override int Stored => CacheGame.GetZizurShipTournament();

    protected override void Store(int type) => CacheGame.SetZizurShipTournament(type);

    protected override int TypeAt(int place) => place < LastBeforeGap ? place + 1 : place + 1 + Gap;

    protected override int PlaceOf(int type) => type <= LastBeforeGap ? type - 1 : type - 1 - Gap;
}

public sealed partial class PopupSelectWingTournament : TournamentPicker<PopupSelectWingTournament, ElementSelectWingTournament>
{
    protected override HangarShelf Shelf => HangarShelf.Wings;

    protected override int Stored => CacheGame.GetWingTournament();

    protected override void Store(int type) => CacheGame.SetWingTournament(type);
}

/// <summary>For one side at a time. A drone that flies on the other side changes over.</summary>
public sealed partial class PopupSelectWingmanTournament : TournamentPicker<PopupSelectWingmanTournament, ElementSelectWingmanTournament>
{
    public bool isRight { get; private set; }

    protected override HangarShelf Shelf => HangarShelf.Drones;

    protected override DroneType Side => isRight ? DroneType.Right : DroneType.Left;

    protected override int Stored => isRight ? CacheGame.GetWingManRightTournament() : CacheGame.GetWingManLeftTournament();

    public PopupSelectWingmanTournament SetData(bool isRight)
    {
        this.isRight = isRight;
        Build();
        return this;
    }

    protected override void Store(int type)
    {
        if (isRight && CacheGame.GetWingManLeftTournament() == type) CacheGame.SetWingManLeftTournament(0);
        if (!isRight && CacheGame.GetWingManRightTournament() == type) CacheGame.SetWingManRightTournament(0);
        if (isRight) CacheGame.SetWingManRightTournament(type);
        else CacheGame.SetWingManLeftTournament(type);
    }
}

/// <summary>One thing to choose, with its portrait on the same object.</summary>
public abstract class ElementSelectTournament : Behaviour
{
    public static readonly News<ElementSelectTournament> Chosen = new(MessageID.ON_SELECTED_CALLING_BACKUP);

    public SceneObject sSelected = null!;

    public int Type { get; private set; }

    public virtual void CreateItem(int type)
    {
        Type = type;
        Mark(isChosen: false);
    }

    public void OnClickAircraft()
    {
        if (!sSelected.Active) SetAsSelected();
    }

    public void SetAsSelected()
    {
        Mark(isChosen: true);
        Messages.Send(Chosen, this);
    }

    public void SetAsDeselected() => Mark(isChosen: false);

    public abstract void Draw(Rank rank, int level);

    private void Mark(bool isChosen)
    {
        sSelected.Active = isChosen;
        Object.Get<Button>()?.Selected = isChosen;
    }
}

public sealed partial class ElementSelectAircraftTournament : ElementSelectTournament
{
    public override void Draw(Rank rank, int level) => Object.Need<AircraftElement>().ChangeSpriteStar(Type, rank, level, isUnlocked: true);
}

public sealed partial class ElementSelectWingTournament : ElementSelectTournament
{
    public override void Draw(Rank rank, int level) => Object.Need<WingElement>().ChangeSpriteStar(Type, rank, level, isUnlocked: true);
}

/// <summary>It also says on which side the drone flies.</summary>
public sealed partial class ElementSelectWingmanTournament : ElementSelectTournament
{
    public Picture sPosition = null!;

    public override void CreateItem(int type)
    {
        base.CreateItem(type);
        var isLeft = type == CacheGame.GetWingManLeftTournament();
        sPosition.Object.Active = isLeft || type == CacheGame.GetWingManRightTournament();
        sPosition.Sprite = isLeft ? "UI5_Hanga_Items_Equip_L" : "UI5_Hanga_Items_Equip_R";
    }

    public override void Draw(Rank rank, int level) => Object.Need<DroneElement>().ChangeSpriteStar(Type, rank, level, isUnlocked: true);
}
