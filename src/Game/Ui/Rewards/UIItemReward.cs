namespace Quorvel.Game.Ui;

/// <summary>Shows one reward in a slot: its picture, how many, and what it is when tapped.</summary>
public sealed class UIItemReward : Behaviour
{
    public Picture icon = null!;
    public Label amount = null!;

    private object? _shown;

    /// <summary>Rewards of all kinds: items, ships, drones, wings.</summary>
    public UIItemReward Show(object reward)
    {
        _shown = reward;
        (icon.Sprite, amount.Text) = reward switch
        {
            RewardInfo item => (QuorvelMail.GetSpriteName((int)(ItemTypeEnum)item, item.rewardAmount), Short(item.rewardAmount)),
            KeyValueItem pair => (QuorvelMail.GetSpriteName(pair.key, pair.value), Short(pair.value)),
            AircraftReward ship => (ship.type.SpriteNameNoBackGround(), ""),
            DroneReward drone => (drone.type.SpriteNameNoBackGround(), ""),
            WingReward wing => (wing.type.SpriteNameNoBackGround(), ""),
            AircraftTypeEnum ship => (ship.SpriteNameNoBackGround(), ""),
            WingmanTypeEnum drone => (drone.SpriteNameNoBackGround(), ""),
            WingTypeEnum wing => (wing.SpriteNameNoBackGround(), ""),
            BaseEngine engine => ($"engine_{engine.ID}", $"{engine.StarLevel}★"),
            PilotReward pilot => ($"UI5_Avt_Portrait_Pilot_{(int)pilot.type}", Short(pilot.amount)),
            AvatarReward avatar => ($"UI5_Avt_{avatar.id}", ""),
            FrameReward frame => ($"UI5_Frame_{frame.id}", ""),
            _ => ("Item_empty", ""),
        };
        return this;
    }

    public void ShowInfo()
    {
        if (PopupStageManager.isWaiting || _shown is not (RewardInfo or KeyValueItem)) return;
        PopupRegistry.Current?.GetPopup<PopupItemInfo>()?.SetContent(_shown).ShowPopup();
    }

    /// <summary>Large numbers must fit into a corner: 12.5K.</summary>
    public static string Short(int number) => number switch
    {
        < 1 => "",
        < 10_000 => number.ToString("N0", System.Globalization.CultureInfo.InvariantCulture),
        < 1_000_000 => Cut(number / 1_000f) + "K",
        _ => Cut(number / 1_000_000f) + "M",
    };

    private static string Cut(float value) => (MathF.Floor(value * 10) / 10).ToString(value < 100 ? "0.#" : "0", System.Globalization.CultureInfo.InvariantCulture);
}
