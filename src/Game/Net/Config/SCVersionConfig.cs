using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Net;

/// <summary>Features that the server has switched off for this version.</summary>
public sealed partial class SCVersionConfig : SCMessage
{
    private static readonly PerRun<bool> IsTold = new(() => false);

    public List<VersionConfig> configs = [];
    public ForceUpdateType tournamentType;
    public ForceUpdateType mailType;
    public ForceUpdateType pvpType;
    public ForceUpdateType startType;
    public ForceUpdateType rankType;
    public ForceUpdateType clanType;
    public ForceUpdateType pvp2v2Type;
    public ForceUpdateType chatWorldType;
    public ForceUpdateType chatWorldWorldType;
    public ForceUpdateType chatWorldLocalType;
    public ForceUpdateType clanWarType;
    public ForceUpdateType videoRewardType;
    public ForceUpdateType popupLuckyBox;
    public ForceUpdateType popupLuckyWheel;
    public ForceUpdateType homeSceneType;
    public ForceUpdateType dailyQuestAchievementType;
    public ForceUpdateType popupDailyLogin7;
    public ForceUpdateType popupDailyLogin30;
    public ForceUpdateType popupEngine;
    public ForceUpdateType exchangeGemToGold;
    public ForceUpdateType homeBattlePass;
    public ForceUpdateType pvpCompetition;
    public ForceUpdateType btnEvent;
    public ForceUpdateType extra;
    public ForceUpdateType dailyEvent;
    public ForceUpdateType popupPilot;
    public ForceUpdateType skipLevel;
    public ForceUpdateType navigateResource;

    /// <summary>The switches are those of an earlier line, and the next one is on its way.</summary>
    public static bool IsAwaited => !IsTold.Value && QVNetMain.IsOpening && !NetManager.Instance.HasFailed;

    public override string GetEvent() => Events.VERSION_CONFIG;

    public override void OnData()
    {
        // What is not named any more is open again, a place for rewards as much as a screen.
        CachePvp.rewardConfigManager.dic.Clear();
        foreach (var config in configs.Where(config => config.os == "android" && config.bundle == AppConfig.PackageName))
            if (Switches.TryGetValue(config.at ?? "", out var name))
                typeof(SCVersionConfig).GetField(name, BindingFlags.Public | BindingFlags.Instance)!.SetValue(this,
                    VersionConfig.GetForceUpdateType(config, AppConfig.Version));
            else CachePvp.rewardConfigManager.addConfig([config]);
        CachePvp.SaveRewardConfigManager();
        (CachePvp.sCVersionConfig, IsTold.Value) = (this, true);
        HomeUIManager.Instance?.CheckSwitch();
    }

    /// <summary>The gate of every feature that can be switched off; a closed one may say why.</summary>
    /// <param name="at">Names the switch, and so what the player reads is closed.</param>
    public static bool isFeatureEnable(ForceUpdateType type, bool showPopup = true, bool quitWhenClose = false,
        [CallerArgumentExpression(nameof(type))] string at = "")
    {
        if (type == ForceUpdateType.Enable) return true;
        if (showPopup && !PopupStageManager.isWaiting && PopupRegistry.Current?.GetPopup<PopupForceUpdateVersion>() is { } popup)
            popup.SetType(type, quitWhenClose, NameOf(at)).ShowPopup2();
        return false;
    }
}
