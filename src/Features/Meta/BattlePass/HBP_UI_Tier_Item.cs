namespace Quorvel.Game.Meta;

/// <summary>One tier of the pass: two free slots, its number, two premium slots.</summary>
public sealed class HBP_UI_Tier_Item : Behaviour
{
    public SceneObject iconAircraft = null!, lineYellow = null!, buttonAddTier = null!;
    public Label lTier = null!;
    public Picture bgPremium = null!;
    public PassSlot[] rewardUI = [];

    private readonly Action?[] _actions = new Action?[4];
    private Action? _addTierAction;

    public enum State { normal, disable, enable }

    public void SetBg(bool advanceTier) => bgPremium.Sprite = advanceTier ? "UI5_Pass_BG_Plus" : "UI5_Pass_BG_Advanced";

    public void Set(int tier) => lTier.Number = tier;

    public void Set(RewardInfo? reward, bool box, State state, int index, bool locked) => rewardUI[index].Show(reward, box, state, locked);

    public void SetIconAircraft(bool isShown) => iconAircraft.Active = isShown;

    public void SetLineYellow(bool isShown) => lineYellow.Active = isShown;

    public void SetButton(bool isShown) => buttonAddTier.Active = isShown;

    public void SetButton(Action action) => _addTierAction = action;

    public void SetButton(int index, Action action) => _actions[index] = action;

    public void OnClick_Basic_0() => _actions[0]?.Invoke();

    public void OnClick_Basic_1() => _actions[1]?.Invoke();

    public void OnClick_Premium_2() => _actions[2]?.Invoke();

    public void OnClick_Premium_3() => _actions[3]?.Invoke();

    public void OnClick_AddTier() => _addTierAction?.Invoke();
}

/// <summary>One slot of a tier: an item or a box.</summary>
public sealed class PassSlot : Behaviour
{
    public SceneObject box = null!, item = null!, tick = null!, markItem = null!, markBox = null!, effect = null!, lockIcon = null!;
    public Label lCount = null!;
    public Picture sIcon = null!;

    public void Show(RewardInfo? reward, bool isBox, HBP_UI_Tier_Item.State state, bool isLocked)
    {
        if (!(Object.Active = reward != null || isBox)) return;

        var isClaimed = state == HBP_UI_Tier_Item.State.disable;
        (box.Active, item.Active, lockIcon.Active, effect.Active) = (isBox, !isBox, isLocked, state == HBP_UI_Tier_Item.State.enable);
        (tick.Active, markBox.Active, markItem.Active) = (isClaimed, isClaimed && isBox, isClaimed && !isBox);
        if (!isBox) (sIcon.Sprite, lCount.Text) = (RewardShelf.PictureOf(reward!), GameContext.FormatNumber(reward!.rewardAmount));
    }
}

/// <summary>The start of the track, before the first tier.</summary>
public sealed partial class HBP_UI_Item_Tier_0 : Behaviour
{
    public SceneObject iconAircraft = null!;
}
