using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupLuckyBox
{
    public static void UpdateDataKeyOpenLuckyBoxToServer() =>
        UpdateDataHandler.Instance.Add(PlayerDataKey.KEY_OPEN_LUCKY_BOX,
            $"[{string.Join(',', Enum.GetValues<KeyOpenLuckyBox>().Select(WexoCacheGame.GetKeyOpenLuckyBox))}]").Send();

    public static bool NeedRewardSpecialAmount() => false;

    /// <summary>Diamond chests come one at a time.</summary>
    public void OnClickBtnBigGem1() { }
}

public sealed partial class LuckyChestManager
{
    /// <summary>For the next time that it is shown.</summary>
    public void FocusChest(ChestType type) => _chestTypeForce = type;
}
