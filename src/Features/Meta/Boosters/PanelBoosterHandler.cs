namespace Quorvel.Game.Meta;

/// <summary>The boosters before a fight: a tap takes one along, an empty one leads to where they are sold.</summary>
public sealed class PanelBoosterHandler : Behaviour
{
    private static readonly string[] Descriptions = ["des_attack_up_booster", "des_speed_up_booster", "des_reduce_cooldown_booster", "des_hp_up_booster"];

    /// <summary>In the order of their types.</summary>
    public ItemBooster[] boosters = [];

    public Label lDes = null!;

    /// <summary>The least layer of the popup that sells them.</summary>
    public int sortingLayer = 10;

    /// <summary>What a booster does, in the player's language.</summary>
    public static string DescriptionOf(BoosterType type) =>
        LocalizationManager.GetTranslation(Descriptions[(int)type]).Replace("%{num_1}", PercentText.Number(BoosterBonus.Share));

    protected override void OnEnable()
    {
        foreach (var (slot, stock) in boosters.Zip(OrrinCacheGame.GetBoosterQuantity())) Show(slot, stock, isNews: false);
        Listen(MessageID.ON_CHANGE_BOOSTER_QUANTITY, message => Show(boosters[(int)message.Data.Type], message.Data.Stock, isNews: true));
        ResetText();
    }

    public void ChangeTextDes(BoosterType type)
    {
        if (type <= BoosterType.HPup) lDes.Text = DescriptionOf(type);
    }

    public void ResetText() => lDes.Text = ScriptLocalization.msg_buy_booster_des;

    private void Show(ItemBooster slot, int stock, bool isNews)
    {
        var end = OrrinCacheGame.GetBoosterTimer()[(int)slot.boosterType];
        if (end > 0 && end > TimeServer.totalSeconds) slot.SetTimeUI(end - TimeServer.totalSeconds);
        else if (stock <= 0) slot.SetBuyUI(sortingLayer);
        else if (isNews && slot.Quantity > 0 && !slot.RunsOnTimer) slot.UpdateQuantity(stock, doEffect: true);
        else slot.SetNormalUI(stock);
    }
}
