namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Gold_Home
{
    public void UpdateGold(bool enable, bool useTween) => Refresh(enable, useTween);
}

public sealed partial class Energy_Home
{
    public void UpdateEnergy(bool enable, bool useTween) => Refresh(enable, useTween);
}

public sealed partial class Gem_Home
{
    public void UpdateGem(bool enable, bool useTween) => Refresh(enable, useTween);
}

public sealed partial class HomeSceneRuvoQB
{
    public void ShowMailBox() => PopupManager.Instance.ShowMailPopup();

    /// <summary>The reward popup has done all there is to do.</summary>
    public void OnRewardClaimed() { }

    public static void ClearDataBossAssault()
    {
        WexoCacheGame.ClearDataBossAssault();
        Prefs.Delete("DataWaveBossAssault");
    }

    public void Promotion() => PopupManager.Instance.ShowPromotionPopup();

    public void ShowClan()
    {
        if (!NetManager.Instance.IsOnline) Refuse(ScriptLocalization.notifi_pvp_disconnect_server);
        else if (!Gates.ClanFounding.IsOpen) Refuse(Gates.ClanFounding.Words);
        else if (HomeWays.IsNamed("clan"))
        {
            PopupManager.Instance.ShowClanPopup();
            FirebaseLogVelkor.LogClickButton("Clan");
        }
    }

    public void ShowGloryChest()
    {
        if (CachePvp.TypeMemberClan != -1) PopupManager.Instance.ShowGloryChestPopup();
        else Refuse(ScriptLocalization.msg_join_team_to_open);
    }

    /// <summary>The live score opens from the duels' own screens.</summary>
    public void ShowLiveScore() { }

    private static void Refuse(string text) => Notifier.Tell(text, clickSuccess: false, SecondsOfToast);
}

public sealed partial class CurrencyBar
{
    public void SubtractCoinTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeCoin(number, -1, why, where, detail, isSendCS);

    public void SubtractGemTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeGem(number, -1, why, where, detail, isSendCS);

    public void AddEnergyTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeEnergy(number, 1, why, where, detail, isSendCS);

    public void SubtractEnergyTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeEnergy(number, -1, why, where, detail, isSendCS);

    public void AddCoinTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeCoin(number, 1, why, where, detail, isSendCS);

    public void AddGemTop(int number, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS) =>
        ChangeGem(number, 1, why, where, detail, isSendCS);

    private static void ChangeCoin(int number, int sign, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        if (number > 0) Purse.Gold.Add(sign * number, why, where, detail, isSendCS);
    }
}

public sealed partial class HomeUIManager
{
    /// <summary>The daily pack is sold in the shop; its old button at home does nothing.</summary>
    public void OnClickDailyPack() { }
}
