/*
 * Turns rewards of many kinds into a picture, a background and a corner text on one UIItemIcon.
 * Show unwraps or swaps the reward, Begin keeps the result in obj for a later tap, and
 * Presentation.Display hands it to a Display overload; a reward that finds none is drawn empty.
 * The overloads end in Draw or DisplayUnit, which a subclass overrides to change the view. ShowAs
 * skips that choice and draws what its caller names.
 */
namespace Quorvel.Game.Ui;

/// <summary>The common widget of rewards: a picture, how many, and what it is when tapped.</summary>
public partial class UIItemReward : UIHandle, IPresentation<BaseEngine>, IPresentation<RewardInfo>, IPresentation<KeyValueItem>, IPresentation<PromotionItem>,
    IPresentation<PieceData>, IPresentation<long>, IPresentation<MultipleLevelReward>,
    IPresentation<HangarUnit>, IPresentation<ShipReward>
{
    private const int Minute = 60, Hour = 3600, Day = 86_400;

    public UIItemIcon icon = null!;

    /// <summary>Lets each new item pop in.</summary>
    public TweenPart? tween;

    /// <summary>A tap tells what it is.</summary>
    public bool isClick = true;

    /// <summary>What it shows.</summary>
    public object? obj { get; private set; }

    /// <summary>Opens the popup that tells what a reward is.</summary>
    public static void ShowInfo(object? reward, object? moreInfo = null)
    {
        if (reward == null || PopupStageManager.isWaiting) return;
        // The popup gets the unit instead of the ship reward; numCardIfHad goes along only where
        // the caller gave no moreInfo.
        if (reward is ShipReward ship) (reward, moreInfo) = (HangarUnit.Of(ship.Unit), moreInfo ?? $"{ship.numCardIfHad}");
        PopupRegistry.Current?.GetPopup<PopupItemInfo>()?.SetContent(reward, moreInfo).ShowPopup();
    }

    /// <summary>With a custom amount the reward's data text stands in the corner.</summary>
    public virtual UIItemReward Show(object reward, bool customAmount = false)
    {
        if (reward is PieceReward piece) reward = piece.pieceData;
        // A grade has a picture of its own.
        else if (reward is RewardInfo { dt.Length: > 0 } own && RewardKinds.Of(own).Display != null) reward = RewardDesk.Display(own)!;
        // Comes before any drawing, because an override of DisplayUnit may read obj, as
        // UIItemRewardUnlock does to tell a ShipReward from a plain unit.
        Begin(reward);
        // This goes straight to the overload with a text, so an engine, unit or portrait gets the
        // general picture of its kind here.
        if (customAmount && reward is RewardInfo item) Display(item, item.data);
        else if (!Presentation.Display(this, reward)) Draw("quad_empty", "");
        return this;
    }

    /// <summary>For a reward that says by itself how it looks.</summary>
    public UIItemReward ShowAs(IReward reward, string picture, string amount, string? background = null)
    {
        Begin(reward);
        Draw(picture, amount, background);
        return this;
    }

    public virtual void OnClick()
    {
        if (isClick) ShowInfo(obj);
    }

    public virtual void Display(BaseEngine item, int index)
    {
        Draw(string.IsNullOrEmpty(item.ID) ? "icon_engine_all2" : $"engine_{item.ID}", "", HangarValue.InventoryEngineItemBG(item.Rarity));
        // Only after Draw, whose SetQuantity hides the star and would undo this.
        icon.SetStar(item.StarLevel, HangarValue.GetEngineStarSprite(item.Rarity));
    }

    public virtual void Display(RewardInfo item, int index)
    {
        // The order of the cases matters: an engine whose data yields none falls through to the
        // later ones, and for a unit rewardAmount is its number, not a count.
        ItemTypeEnum type = item;
        if (type == ItemTypeEnum.Engine && item.data.ToEngine() is { } engine) Display(engine, index);
        else if (HangarUnit.IsKind(type)) DisplayUnit(new HangarUnit(type, item.rewardAmount));
        // The number says which portrait, not how many.
        else if (type == ItemTypeEnum.Avatar) Draw(UIAvatar.SpriteOf(AvatarExtension.id_to_avatar_key(item.rewardAmount)), "");
        else if (type is >= ItemTypeEnum.CardATKup and <= ItemTypeEnum.CardUnlimitedGold)
            Display(item, item.data.Length > 0 ? item.data : Duration(item.rewardAmount));
        else
        {
            Display(item, "");
            // An amount of 0 leaves the corner empty. Whether the corner is seen at all was
            // settled by the Display call before.
            icon.SetQuantity(item.rewardAmount);
        }
    }

    public virtual void Display(RewardInfo item, string amount)
    {
        ItemTypeEnum type = item;
        Draw(RewardKinds.Of(type).Picture(), amount);
        // Follows Draw, which always switches the corner on.
        icon.UsingStarOrQuantity = QuorvelMail.ItemProperty((int)type).ShowsQuantity;
    }

    public virtual void Display(KeyValueItem item, int index) => Display(item.AsGiven(), index);

    public void Display(PromotionItem item, int index) => Display(new KeyValueItem(item.itemIndex, item.volume), index);

    public void Display(PieceData item, int index)
    {
        Draw("", "");
        // Replaces the empty picture just drawn and sizes it by height; a piece without a sprite
        // of its own gets the one of its kind.
        icon.SetIconPiece(Sprites.Has($"{item}") ? $"{item}" : RewardKinds.Of(ItemTypeEnum.PieceCollection).Picture());
        icon.SetQuantity(item.amount);
    }

    /// <summary>An effect of the tower, by its number.</summary>
    public void Display(long item, int index) => Draw(RewardKinds.Of(ClimbEffects.KindOf(item)).Picture(), "");

    public void Display(MultipleLevelReward item, int index)
    {
        Draw($"{item.prefix_sprite}_{item.indexLevel}", "");
        icon.SetQuantity(item.amount);
    }

    public void Display(HangarUnit item, int index) => DisplayUnit(item);

    public void Display(ShipReward item, int index) => DisplayUnit(HangarUnit.Of(item.Unit));

    protected virtual void DisplayUnit(HangarUnit unit) => Draw(unit.Picture, "", UIShip.Background);

    protected virtual void Draw(string picture, string amount, string? background = null)
    {
        // SetIcon goes first: it notes whether this picture goes without its frame, and SetBg
        // reads that.
        icon.SetIcon(picture);
        icon.SetBg(background);
        icon.SetQuantity(amount);
        icon.UsingStarOrQuantity = true;
    }

    /// <summary>
    /// Takes the largest unit that divides evenly, and rounds minutes up: 172,800 gives 2 days,
    /// 90,000 gives 25 hours, 5,400 gives 90 minutes and 61 gives 2 minutes.
    /// </summary>
    private static string Duration(int seconds) => seconds >= Day && seconds % Day == 0 ? TimeUnits.Days(seconds / Day)
        : seconds >= Hour && seconds % Hour == 0 ? TimeUnits.Hours(seconds / Hour)
        : ScriptLocalization.unit_minute_long.Replace("%{number}", $"{(seconds + Minute - 1) / Minute}");

    private void Begin(object reward)
    {
        obj = reward;
        if (tween is { InPlay: true }) tween.Restart();
    }
}
