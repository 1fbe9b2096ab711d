namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupArmory
{
    public void bBack() => PopupManager.Instance.HideArmoryPopup();
}

public sealed partial class PopupLogClanWar
{
    public void ButtonBack() => PopupManager.Instance.HideLogClanWarPopup();
}

public sealed partial class PopupRuleClanWar
{
    public void ButtonBack() => PopupManager.Instance.HideRuleClanWarPopup();
}

/// <summary>The buttons of what can be taken along call their own panel.</summary>
public sealed partial class PopupSelectLevel
{
    public void Button_UseItemPowerUp() => launchItems.Button_UseItemPowerUp();

    public void Button_UseItemSkill() => launchItems.Button_UseItemSkill();

    public void Button_UseItemLife() => launchItems.Button_UseItemLife();

    public void ButtonBack() => PopupManager.Instance.HideSelectLevelClanWarPopup();
}
