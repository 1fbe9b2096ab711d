/*
 * Builds one cell for each entry of the collection logic's Source when the screen is first
 * enabled, then keeps those cells and refreshes them. Clicking a cell leads to ClickRewardTab,
 * which stores indexChosen, moves the frame and has LoadDataPiece refill the piece slots. A claim
 * goes through the cell's ActionClaim to the logic and comes back through OnUpdateCollection.
 * Cells, Source and StageCollection are matched by position, so cell i must stay at index i.
 * UICollectionBehavior2 overrides InitData to change how the cells look and enter.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>An event's collection: a cell for each reward, and the pieces of the chosen one.</summary>
public abstract class UICollectionBehavior<T> : SimpleBehaviour, ICastReward where T : class, ICollectPieces
{
    private const float SecondsToFrame = 0.2f;

    private static readonly Vector2 FramePlace = new(4, 4);

    public Grid _gridBot = null!;
    public SceneObject CellTemplate = null!, sFrameChosen = null!, sSoldOut = null!;
    public ItemRewardPieces[] listPieces = [];

    protected readonly List<ItemRewardCollection> itemRewards = [];

    private int indexChosen;

    protected abstract Why_SourceSink why { get; }

    /// <summary>
    /// Looked up anew on each read. OnEnable turns back when it is null, and the methods it leads
    /// to rely on that check.
    /// </summary>
    protected static CollectionPiecesLogic? Logic => Center.Instance.Get<T>()?.CollectionPiecesLogic;

    protected override void OnEnable()
    {
        if (Logic == null) return;
        // The cells outlive a disable, so they are made just once; a second InitData would add a
        // duplicate set.
        if (itemRewards.Count == 0) InitData();

        sFrameChosen.Active = true;
        OnUpdateCollection(null);
        // indexChosen also outlives a disable, so the player comes back to the same cell. At first
        // it is 0, which needs at least one entry in Source.
        ClickRewardTab(indexChosen);
        Messenger.Subscribe<T>(OnUpdateCollection);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<T>(OnUpdateCollection);

    /// <summary>
    /// The argument is not read. The state comes from Logic, which is why callers here can pass
    /// null.
    /// </summary>
    public void OnUpdateCollection(T? wrapper)
    {
        var logic = Logic!;
        foreach (var (i, cell) in itemRewards.Index())
        {
            // A negative NumClaimMax hides the count. Otherwise the label sets claims against the
            // limit, such as 2/5, and a StageCollection shorter than Source yields the default
            // instead of an exception.
            if (logic.Source[i].NumClaimMax < 0) cell.HideTime();
            else cell.ShowTime($"{logic.StageCollection.ElementAtOrDefault(i)}/{logic.Source[i].NumClaimMax}");
            cell.SetBtnBuy(logic.NotifyUpdate(i) == CollectionPiecesLogic.Ready);
            cell.SetTick(logic.IsClaimDone(i));
        }

        // A claim may also change the held pieces and the sold-out sign, so those of the chosen
        // cell are read again.
        LoadDataPiece(indexChosen);
    }

    public void ClickRewardTab(int index)
    {
        indexChosen = index;
        // Completes a slide still under way before the frame changes parent, so that the old move
        // does not go on pulling at it inside the new cell.
        Tweens.CompleteAll(sFrameChosen);
        sFrameChosen.SetParent(itemRewards[index].Object);
        sFrameChosen.MoveLocalTo(FramePlace, SecondsToFrame).Real().For(sFrameChosen);
        // Set again for all cells on each click: the chosen one loses its click action, and the
        // one chosen before gets its own back.
        foreach (var cell in itemRewards) cell.SetAction(cell.Index == index ? null : () => ClickRewardTab(cell.Index));
        LoadDataPiece(index);
    }

    public void LoadDataPiece(int index)
    {
        var logic = Logic!;
        foreach (var (place, piece) in listPieces.Index())
        {
            // PieceData comes first because SetData builds the sprite name from it. ToTrueIndex
            // turns the chosen cell and the slot's place into the index under which Held counts
            // the piece.
            piece.PieceData = new(logic.IDCollectionWrapper, logic.ToTrueIndex(index, place), 1);
            piece.SetData(logic.Held(piece.PieceData.trueIndexPiece));
        }

        sSoldOut.Active = logic.IsClaimDone(index);
    }

    public void OnClickInfo()
    {
        if (Presses.MayAct()) Info();
    }

    protected virtual void Info()
    {
    }

    protected virtual void InitData() => MakeCells(alpha: 1);

    protected void MakeCells(float alpha)
    {
        foreach (var i in Enumerable.Range(0, Logic!.Source.Count))
        {
            var cell = _gridBot.Object.AddChildKeepState(CellTemplate).Need<ItemRewardCollection>();
            itemRewards.Add(cell);
            cell.Index = i;
            cell.SetReward(this.CastToDisplay(Logic.RewardOf(i)), alpha);
            // Each pass has its own i, so the claim keeps the index of its cell. The refresh runs
            // even when the claim is held back.
            cell.ActionClaim = () =>
            {
                // What is left at the end comes by mail.
                if (!PopupStageManager.isWaiting && !EventScreens.TellsEnd(Center.Instance.Get<T>())) Logic!.ClaimRewardCollection(i, why);
                OnUpdateCollection(null);
            };
        }

        _gridBot.Arrange();
    }
}

/// <summary>The same with a picture in each cell in place of the reward; the cells slide in one after the other.</summary>
public abstract class UICollectionBehavior2<T> : UICollectionBehavior<T> where T : class, ICollectPieces
{
    private const float FirstDelay = 0.2f, DelayPerCell = 0.1f;

    protected abstract string[] NamePicture { get; }

    protected override void InitData()
    {
        // Almost transparent, so that the reward drawn by MakeCells leaves the picture set below
        // to be seen.
        MakeCells(alpha: 0.01f);
        foreach (var cell in itemRewards)
        {
            // Switched off while picture and delay are set, so that Entrance has its delayTime
            // before the cell becomes active.
            cell.Object.Active = false;
            cell.SetReward(NamePicture[cell.Index]);
            // What stands in for a look lies over its picture.
            if (Logic!.RewardOf(cell.Index) is var reward && reward != Logic.Source[cell.Index].Reward) cell.SetReward(reward, alpha: 1);
            // Cell 0 waits 0.2 s, and cell 3 waits 0.2 + 3 * 0.1 = 0.5 s.
            cell.Object.Need<Entrance>().delayTime = FirstDelay + cell.Index * DelayPerCell;
            cell.Object.Active = true;
        }
    }
}

/// <summary>One reward of a collection, with its count of claims and its button.</summary>
public sealed class ItemRewardCollection : Behaviour
{
    /// <summary>
    /// How far the item moves up when HideTime switches the count label off; ShowTime puts it back
    /// to zero.
    /// </summary>
    private const float RaisedWithoutCount = 5.7f;

    public UIItemAdapter itemAdapter = null!;
    public Label lTime = null!;
    public Picture sClaim = null!, sBG = null!;
    public SceneObject tick = null!;
    public UIBlender blender = null!;

    public Action? ActionClaim { get; set; }

    public int Index { get; set; }

    public void SetReward(IReward? reward, float alpha)
    {
        itemAdapter.CustomActionState = UIItemAdapter.ActionState.Use_Custom_Action_If_Custom_Action_Is_Null_Use_Root_Action;
        itemAdapter.Create(reward);
        itemAdapter.Object.GetInParent<Panel>()!.Alpha = alpha;
    }

    public void SetReward(string sprite)
    {
        sBG.Sprite = sprite;
        sBG.TakeNaturalSize();
    }

    public void SetAction(Action? action)
    {
        itemAdapter.AdapterAction = action;
        itemAdapter.ValidateAction();
    }

    public void ShowTime(string text) => (itemAdapter.Object.LocalPosition, lTime.Text, lTime.Object.Active) = (Vector2.Zero, text, true);

    public void HideTime() => (itemAdapter.Object.LocalPosition, lTime.Object.Active) = (new(0, RaisedWithoutCount), false);

    public void SetBtnBuy(bool canClaim) => sClaim.Sprite = canClaim ? "UI5_Shop_Btn_Buy" : "UI5_Btn_New_Shop_Grey";

    public void SetTick(bool isDone)
    {
        blender.Blend(isDone ? MaterialManager.Instance.BlackCovered : null);
        // The item may have no handle or no blender, and is then passed over.
        itemAdapter.handle?.blender?.Blend(isDone ? MaterialManager.Instance.BlackCovered : null);
        tick.Active = isDone;
    }

    public void OnClaim() => ActionClaim?.Invoke();
}

/// <summary>One piece: bright when it is held.</summary>
public sealed class ItemRewardPieces : Behaviour
{
    private static readonly Colour Missing = new(0.3f, 0.3f, 0.3f);

    public Picture sPiece = null!;

    public PieceData PieceData { get; set; }

    /// <summary>
    /// A count below 1 darkens the same sprite to 0.3 on each channel instead of hiding it.
    /// </summary>
    public void SetData(int held) => (sPiece.Sprite, sPiece.Tint) = ($"{PieceData}", held < 1 ? Missing : Colour.White);

    public void OnClick() => UIItemReward.ShowInfo(PieceData);
}
