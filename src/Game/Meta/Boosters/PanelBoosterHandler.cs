namespace Quorvel.Game.Meta;

/// <summary>The boosters before a fight: a tap takes one along, an empty one leads to where they are sold.</summary>
public sealed class PanelBoosterHandler : Behaviour
{
    private static readonly string[] Descriptions = ["des_attack_up_booster", "des_speed_up_booster", "des_reduce_cooldown_booster", "des_hp_up_booster"];

    /// <summary>In the order of their types.</summary>
    public ItemBooster[] boosters = [];
    public Label lDes = null!;

    /// <summary>What a booster does, in the player's language.</summary>
    public static string DescriptionOf(BoosterType type) => LocalizationManager.GetTranslation(Descriptions[(int)type]).Replace("%{num_1}", "25");

    public void ChangeTextDes(BoosterType type) => lDes.Text = DescriptionOf(type);

    public void ResetText() => lDes.Text = ScriptLocalization.msg_buy_booster_des;

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_BOOSTER_QUANTITY, _ => ShowStock());
        ShowStock();
        ResetText();
    }

    private void ShowStock()
    {
        var (stock, ends) = (OrrinCacheGame.GetBoosterQuantity(), OrrinCacheGame.GetBoosterTimer());
        for (var i = 0; i < boosters.Length; i++) boosters[i].Show(stock[i], runs: ends[i] > 0 && ends[i] > TimeServer.totalSeconds);
    }
}
