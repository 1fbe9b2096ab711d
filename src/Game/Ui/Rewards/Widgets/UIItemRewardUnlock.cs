namespace Quorvel.Game.Ui;

/// <summary>One reward shown large: an item as everywhere; of a new ship, drone or wing only the words, for it stands on a <see cref="RevealStage"/>.</summary>
public sealed class UIItemRewardUnlock : UIItemReward
{
    public SceneObject unlockItem = null!, rewardItem = null!;

    /// <summary>Tells of a ship that came as a prize, as its picture among other rewards does.</summary>
    public SceneObject Ask = null!;

    public Label lNameUnlock = null!, lDes = null!;

    private bool _isOnStage;

    /// <summary>The ship, drone or wing that it shows.</summary>
    public HangarUnit? Unit { get; private set; }

    /// <summary>Shows one of its two views.</summary>
    public void Active(SceneObject view) => (unlockItem.Active, rewardItem.Active) = (view == unlockItem, view == rewardItem);

    /// <summary>An item stands larger where there is room; it comes when the light is there.</summary>
    public void Place(Vector2 at, float scale, float wait)
    {
        (rewardItem.LocalPosition, rewardItem.LocalScale) = (at, new Vector2(scale));
        tween!.StartDelay = wait;
        _isOnStage = wait > 0;
    }

    /// <summary>On the stage everything has its words, as a ship has.</summary>
    public override UIItemReward Show(object reward, bool customAmount = false)
    {
        base.Show(reward, customAmount);
        if (!_isOnStage || Unit != null) return this;
        (lNameUnlock.Text, lDes.Text) = obj switch
        {
            BaseEngine engine => PopupItemInfo.WordsOf(engine), RewardInfo item => PopupItemInfo.WordsOf(item), _ => ("", ""),
        };
        unlockItem.Active = true;
        return this;
    }

    protected override void DisplayUnit(HangarUnit unit)
    {
        Log.Info($"[Display : {unit.Type}]");
        // The words come anew, after the thing, also where one follows another.
        unlockItem.Active = false;
        Active(unlockItem);
        Ask.Active = obj is ShipReward;
        Unit = unit.Exists && Sprites.Has(unit.Picture) ? unit : null;
        if (Unit != null) (lNameUnlock.Text, lDes.Text) = (unit.Name, unit.Description);
        else Log.Error($"[No {unit.Kind} UI][{unit.Type} : {unit.Number}]");
    }

    protected override void Draw(string picture, string amount, string? background = null)
    {
        Active(rewardItem);
        (Unit, Ask.Active) = (null, false);
        base.Draw(picture, amount, background);
    }
}
