namespace Exploration;

/// <summary>A button that opens one popup, once the server has told all that home needs.</summary>
public abstract class UICommandShowPopup<T> : Behaviour where T : BasePopup<T>
{
    protected virtual bool IsNotOpen => false;

    public void OnClick()
    {
        if (!HomeWays.IsOnline()) return;

        if (Simple.Center.Instance.Get<SCHomeOK>() == null) Notifier.Tell(ScriptLocalization.msg_please_wait_from_server, clickSuccess: true);
        else if (!PopupStageManager.isWaiting && !IsNotOpen && PopupRegistry.Current?.GetPopup<T>() is { } popup) OnCreate(popup).ShowPopup();
    }

    /// <summary>Fills the popup before it shows.</summary>
    protected virtual T OnCreate(T popup) => popup;
}

public sealed class UIExplorationCenterCommand : UICommandShowPopup<Popup_Exploration_Center>;

public sealed class UIExplorationCenterInfoCommand : UICommandShowPopup<Popup_Exploration_CenterInfo>;

public sealed class UIExplorationLevelInfoCommand : UICommandShowPopup<Popup_Exploration_LevelInfo>;

public sealed class UIExplorationMyInvitationCommand : UICommandShowPopup<Popup_Exploration_MyInvite>;

public sealed class UIExplorationShopCommand : UICommandShowPopup<Popup_Exploration_Shop>;

/// <summary>Opens the player's own calls; missions that take a friend come after the fifth level.</summary>
public sealed class UIExplorationMyRequestedCommand : UICommandShowPopup<Popup_Exploration_MyRequested>
{
    private const int LastLevelAlone = 5;

    protected override bool IsNotOpen
    {
        get
        {
            if (ExplorationCenter.Known?.scLevel?.level > LastLevelAlone) return false;

            // A pilot's own level is far above it: he would look for a fault.
            Notifier.Tell(ScriptLocalization.exploration_unlock.Replace("%{level_number}", $"{LastLevelAlone + 1}"), clickSuccess: false);
            return true;
        }
    }
}

/// <summary>The picker's button that calls friends for its mission.</summary>
public sealed class UIExplorationSendRequest : UICommandShowPopup<Popup_Exploration_SendRequest>
{
    public Popup_Exploration_SelectAircraft Picker = null!;

    protected override Popup_Exploration_SendRequest OnCreate(Popup_Exploration_SendRequest popup) => Picker.OnCreate(popup);
}

/// <summary>Asks the server anew each time it is shown. Put it after whatever listens for the answer.</summary>
public abstract class UISendCsOnEnable<T> : Behaviour where T : CSMessage, new()
{
    public bool important;

    protected override void OnEnable()
    {
        Ask();
        // A line that broke has missed the server's news.
        Listen(MessageID.ON_HOME_EXLORATION, _ => Ask());
    }

    protected virtual T OnCreate(T request) => request;

    private void Ask() => OnCreate(new T()).Send(important);
}

public sealed class UISendCSExplorationAircraftInfo : UISendCsOnEnable<CSExplorationAircraftInfo>;

public sealed class UISendCSExplorationEnergy : UISendCsOnEnable<CSExplorationEnergy>;

public sealed class UISendCSExplorationFriendPoint : UISendCsOnEnable<CSExplorationFriendPoint>;

public sealed class UISendCSExplorationGetHelp : UISendCsOnEnable<CSExplorationGetHelp>;

public sealed class UISendCSExplorationLevel : UISendCsOnEnable<CSExplorationLevel>;

public sealed class UISendCSExplorationMission : UISendCsOnEnable<CSExplorationMission>;

public sealed class UISendCSExplorationMyInvitation : UISendCsOnEnable<CSExplorationMyInvitation>;

public sealed class UISendCSExplorationMyRequested : UISendCsOnEnable<CSExplorationMyRequested>;

public sealed class UISendCSExplorationLevelInfo : UISendCsOnEnable<CSExplorationLevelInfo>
{
    public static int GetLevelExploration() => ExplorationCenter.Known?.scLevel?.level ?? 1;

    protected override CSExplorationLevelInfo OnCreate(CSExplorationLevelInfo request) => new() { level = GetLevelExploration() };
}
