/*
 * Runs the two popups that improve an engine at the cost of materials, and the question asked
 * before paying. ShowPopup sets Engine, from which Better and Price follow, and Load fills the
 * inventory; Offer moves materials between it and the slots. Confirming goes through Ask, which
 * checks, opens PopupConfirmPayEngine and runs the deal at Yes, after which ShowResult and Finish
 * show the answer. The derived popups supply the price, the result, the blueprints and the
 * progress.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>An engine before and after, five slots for what it swallows, and the inventory to fill them from.</summary>
public abstract class EngineWorkshopPopup<T> : BasePopup<T> where T : EngineWorkshopPopup<T>
{
    private const float ItemScale = 0.86f, SecondsBeforeResult = 0.5f;

    public BaseEngineSlot oldSlot = null!, newSlot = null!;
    public MaterialItemSlotAdapter materialSlotAdapter = null!;
    public Inventory inventory = null!;
    public ProgressBar sProgress = null!;
    public Label lProgress = null!, lPrice = null!;
    public Picture sResourcePrice = null!;
    public Button btnConfirm = null!;

    /// <summary>The bar and its words, and what stands there while nothing is chosen: a bar at zero would read as a refusal.</summary>
    public SceneObject? Chance, Advice;

    private Action? _onCompleted;

    protected BaseEngine Engine { get; private set; } = new();

    protected List<IItemData> Materials => materialSlotAdapter.ListData<IItemData>();

    protected abstract BaseEngine Better { get; }

    protected abstract HangarPrice Price { get; }

    /// <summary>The callback is told after each attempt.</summary>
    public void ShowPopup(BaseEngine engine, Action? onCompleted)
    {
        (Engine, _onCompleted) = (engine, onCompleted);
        // Better, Price and Load read Engine, so it has to be set before anything here.
        oldSlot.LoadEngine(engine);
        newSlot.LoadEngine(Better);
        (sResourcePrice.Sprite, lPrice.Text) = (Price.Picture, Price.Text);
        Load();
        ShowPopupReplace(canBack: true);
    }

    protected virtual bool Takes(BaseEngine material) => true;

    protected abstract void LoadBlueprints();

    protected abstract void UpdateProgress();

    /// <summary>
    /// Percent is out of 100 and the bar out of 1, so 40 fills 0.4. The button only changes its
    /// picture: a press on the grey one still reaches Ask, which tells what is missing.
    /// </summary>
    protected void ShowProgress(float percent, bool isReady)
    {
        (sProgress.Value, lProgress.Text, btnConfirm.Sprite) = (percent / 100, PercentText.Of(percent), isReady ? "button_gold" : "button_grey");
        Chance?.Active = isReady;
        Advice?.Active = !isReady;
    }

    /// <summary>Puts one of a stack into a slot. The change answers how many are left in the inventory.</summary>
    protected void Offer(ItemHolder stack, IItemData one, Func<int, int> change)
    {
        if (PopupStageManager.isWaiting) return;
        if (materialSlotAdapter.GetEmptySlot() is not { } slot)
        {
            Notifier.Tell(ScriptLocalization.engine_slots_full, clickSuccess: false);
            return;
        }

        // The slot gets the way back with it: its callback counts the piece into the stack again.
        slot.Attach(one, stack.Template, () => Count(1));
        Count(-1);

        void Count(int by)
        {
            // The change answers what remains: a blueprint stack of 3 goes to 2 and stays visible,
            // one of 1 goes to 0 and hides. For an engine the answer is the step itself, so -1
            // hides it and 1 shows it.
            if (change(by) > 0) stack.Show();
            else stack.Hide();
            inventory.UpdatePosition();
            UpdateProgress();
        }
    }

    /// <summary>Asks the player once more; the deal is closed at his Yes and shown afterwards.</summary>
    protected void Ask(string? missing, PopupConfirmPayEngine.Type kind, int percent, Func<EngineWorkshop.Answer> deal)
    {
        if (PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        if (!HomeWays.IsOnline()) return;
        // From here the first obstacle found is told and ends the request; only without one is the
        // question opened, and deal() runs inside its callback, not here.
        if (missing != null) Tell(missing);
        else if (Price.BuyType == BuyType.None)
        {
            Log.Error("BuyType is none");
            HomeWays.TellNotYet();
        }
        else if (!Price.IsAffordable) Price.TellShortage();
        else PopupRegistry.Current?.GetPopup<PopupConfirmPayEngine>()?.Set(materialSlotAdapter.ListItem, Price, kind, percent)
            .On(() => Run(ShowResult(deal()))).ShowPopup();
    }

    private void Load()
    {
        var squads = SquadRoster.Load();
        materialSlotAdapter.RemoveAllSlot();
        // An engine is left out when it is the one being improved, when a squad uses it, or when
        // Takes refuses it, so none of these can be offered as material.
        inventory.Clear().SetItemScale(ItemScale, ItemScale)
            .LoadEngine(Engine.Type, (holder, engine) => Offer(holder, engine, by => by),
                engine => engine.Index == Engine.Index || squads.NumberOf(engine) > 0 || !Takes(engine));
        LoadBlueprints();
        inventory.UpdateSortLogic().ResetPosition();
        UpdateProgress();
    }

    /// <summary>
    /// deal() has already been carried out when this starts, since its answer is the argument;
    /// waiting here delays the show, not the payment.
    /// </summary>
    private IEnumerator ShowResult(EngineWorkshop.Answer answer)
    {
        var wasTried = answer is EngineWorkshop.Answer.Done or EngineWorkshop.Answer.Failed;
        // Told before the waiting, so the caller can refresh although the show has yet to run. An
        // answer other than Done or Failed counts as no attempt and is not reported.
        if (wasTried) _onCompleted?.Invoke();
        // The question must have gone before the show holds the stage.
        while (!PopupStageManager.isTop(PopupUIStage)) yield return null;
        if (!wasTried)
        {
            Finish(answer);
            yield break;
        }

        // What lies in the slots is spent, and gives no chance any more.
        ShowProgress(0, isReady: false);
        // Under the question's dark the first of them would go unseen.
        using (PopupStageManager.Lock())
            while (FadeUtil.IsLifting) yield return null;
        materialSlotAdapter.DoRemoveEffect(answer == EngineWorkshop.Answer.Done, () => Finish(answer), SecondsBeforeResult);
    }

    private void Finish(EngineWorkshop.Answer answer)
    {
        if (answer == EngineWorkshop.Answer.Done)
        {
            Sound.Play("Merge");
            PopupRegistry.Current?.GetPopup<PopupReceivedEngine>()?.ShowPopupReplace(Better, canBack: false);
            return;
        }

        // The slots are emptied and the inventory is loaded again, so the popup offers what is
        // left after the attempt.
        Load();
        if (answer == EngineWorkshop.Answer.TooLittle) Price.TellShortage();
        else Tell(answer == EngineWorkshop.Answer.Failed ? ScriptLocalization.noti_upgrade_fail : ScriptLocalization.msg_engines_changed);
    }

    private static void Tell(string text) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", text);
}

/// <summary>One star more, by a chance that grows with the materials.</summary>
public sealed class PopupUpgradeEngine : EngineWorkshopPopup<PopupUpgradeEngine>
{
    protected override BaseEngine Better => EngineWorkshop.WithNextStar(Engine);

    protected override HangarPrice Price => EngineWorkshop.PriceOfStar(Engine.StarLevel + 1);

    private int SuccessRate => EngineWorkshop.ChanceOf(Engine, Materials);

    public void OnClickBtnUpgrade()
    {
        // Both are read at the click and kept for the deal, so the roll is settled before the
        // player answers Yes.
        var (roll, materials) = (Rng.Play.Range(0, 100), Materials);
        Ask(materials.Count == 0 ? ScriptLocalization.noti_sacrifice_one_engine_at_least : null, PopupConfirmPayEngine.Type.upgrade_popup, SuccessRate,
            () => EngineWorkshop.UpgradeEngine(Engine, materials, roll));
    }

    /// <summary>
    /// The slot gets a new blueprint of one piece while the stack's own quantity goes down or up by
    /// one.
    /// </summary>
    protected override void LoadBlueprints() =>
        inventory.LoadStarBlueprint((holder, stack) => Offer(holder, new ObscuredStarBlueprint(stack.star, 1), by => stack.quantity += by));

    protected override void UpdateProgress() => ShowProgress(SuccessRate, Materials.Count > 0);
}

/// <summary>One rarity more, for five of the same rarity. It never fails.</summary>
public sealed class PopupFuseEngine : EngineWorkshopPopup<PopupFuseEngine>
{
    public Label lAddedSlot = null!;

    protected override BaseEngine Better => EngineWorkshop.WithNextRarity(Engine);

    protected override HangarPrice Price => EngineWorkshop.PriceOfRarity(Engine.Rarity + 1);

    private bool IsFull => materialSlotAdapter.GetEmptySlot() == null;

    public void OnClickBtnFuse()
    {
        var materials = Materials;
        // The chance of 0 is not shown: Set adds that line for upgrades only.
        Ask(IsFull ? null : ScriptLocalization.notifi_fusion_have_to_use_5_engines.WithNumber(materialSlotAdapter.TotalSlot),
            PopupConfirmPayEngine.Type.fuse_popup, 0, () => EngineWorkshop.FuseEngine(Engine, materials));
    }

    protected override bool Takes(BaseEngine material) => material.Rarity == Engine.Rarity;

    /// <summary>
    /// The last argument names what to leave out, the reverse of Takes: stacks of another rarity
    /// are dropped.
    /// </summary>
    protected override void LoadBlueprints() => inventory.LoadRarityBlueprint(
        (holder, stack) => Offer(holder, new ObscuredRarityBlueprint(stack.rarity, 1), by => stack.quantity += by),
        stack => stack.rarity != (int)Engine.Rarity);

    protected override void UpdateProgress()
    {
        // With 3 of 5 slots filled this shows 3/5 and 60 percent; 100f keeps the division from
        // dropping fractions.
        var (filled, all) = (materialSlotAdapter.NumberOfNotEmptySlots, materialSlotAdapter.TotalSlot);
        lAddedSlot.Text = IsFull ? ScriptLocalization.label_fuse : $"{filled}/{all}";
        ShowProgress(filled * 100f / all, IsFull);
    }
}

/// <summary>Shows what an engine's upgrade or fuse will use up, and asks the server whether it is there before anything is.</summary>
public sealed class PopupConfirmPayEngine : BasePopup<PopupConfirmPayEngine>
{
    private const float ItemScale = 0.75f;

    public Label lTitle = null!, lText = null!, lCount = null!;
    public Picture sIcon = null!;
    public Grid grid = null!;

    private readonly List<ItemHolder> _copies = [];

    public enum Type { fuse_popup = 0, upgrade_popup = 1 }

    public Action? OnConfirmSuccess { get; private set; }

    public PopupConfirmPayEngine Set(IEnumerable<ItemHolder> materials, HangarPrice price, Type kind, int percent)
    {
        // Earlier copies are disposed first, or they would pile up in the grid at the next
        // question. Clones are shown so that the materials stay in their slots.
        _copies.ForEach(copy => copy.Dispose());
        _copies.Clear();
        _copies.AddRange(materials.Select(material => material.Clone(grid.Object)));
        _copies.ForEach(copy => copy.SetScale(ItemScale, ItemScale));

        var text = ScriptLocalization.msg_confirm_popup_upgrade_engine.Replace("%{resource}",
            price.BuyType == BuyType.Gold ? ScriptLocalization.gold : ScriptLocalization.gem);
        if (kind == Type.upgrade_popup) text += "\n" + ScriptLocalization.success_rate.Replace("%{percent}", $"{percent}");
        lText.Text = text.Replace("%{color_1}", "[FD5E5E]").Replace("%{color_2}", "[-]");
        (lTitle.Text, sIcon.Sprite, lCount.Text) = (kind == Type.upgrade_popup ? ScriptLocalization.upgrade : ScriptLocalization.label_fuse, price.Picture,
            price.Text);
        return this;
    }

    public PopupConfirmPayEngine On(Action onConfirmSuccess)
    {
        OnConfirmSuccess = onConfirmSuccess;
        return this;
    }

    public void OnClickBtnConfirm() => ReuseFunctions.VerifyInternet(() =>
    {
        // The action is taken out before it runs, so a second confirmation finds nothing to run
        // again. Closing follows, because ShowResult waits until the workshop popup is on top.
        var confirmed = OnConfirmSuccess;
        OnConfirmSuccess = null;
        confirmed?.Invoke();
        OnClickBtnBack();
    });

    public override IEnumerator OnHidePopup()
    {
        // A closed question forgets its action, while one that is still in the stack keeps it for
        // its return.
        if (!IsInStack) OnConfirmSuccess = null;
        return base.OnHidePopup();
    }
}
