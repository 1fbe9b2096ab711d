/*
 * Shows friends in the lists of exploration. The popups take a row's view from a pool, fill the
 * common part through ShowPlayer and give its button an action through Bind. Since a view may have
 * served another friend before, both overwrite what was there.
 */
namespace Exploration;

/// <summary>A row about a friend in the lists of exploration.</summary>
public abstract class ExplorationPlayerRow : ExplorationWidget
{
    public Label lName = null!, lStar = null!, lId = null!, lClan = null!;
    public UIAvatar avatar = null!;
    public UIFrame sFrame = null!;
    public Picture sCountry = null!;
    public Button thisBtn = null!;

    /// <summary>
    /// Only sends the question; the popups that use it listen for SCPlayerInfo.Heard to show the
    /// answer.
    /// </summary>
    public static void AskForProfile(ShortPlayerInfo player) => new CSPlayerInfo { code = player.code }.Send(false);

    /// <summary>Without an action the button takes no tap.</summary>
    public static void Bind(Button button, Action? tapped)
    {
        // Without this a reused row would also run the action of the friend it showed before.
        button.Clicked.Clear();
        // Assigns TakesTaps and tests it in one step.
        if (button.TakesTaps = tapped != null) button.Clicked.Add(() =>
        {
            if (Presses.MayAct()) tapped!();
        });
    }

    /// <summary>
    /// A missing name gives way to the player's code, and a missing clan hides its label.
    /// </summary>
    public void ShowPlayer(ShortPlayerInfo player, string? country, string? clan, int star)
    {
        avatar.Show(player.avatar, player.code);
        sFrame.Show(player.frameId);
        (lName.PlainText, lId.PlainText) = (string.IsNullOrEmpty(player.name) ? player.code ?? "" : player.name, $"ID: {player.code}");
        (lClan.Object.Active, lClan.PlainText) = (!string.IsNullOrEmpty(clan), $"{ScriptLocalization.clan.Caption()}{clan}");
        (sCountry.Sprite, lStar.Number) = (InfiniteItemGeneralInfo.FlagOf(country), star);
    }
}

/// <summary>A friend who can be called.</summary>
public sealed class UIItem_Exploration_GetHelp : ExplorationPlayerRow
{
    public Label lStatus = null!;
    public SceneObject select = null!, star = null!;
}

/// <summary>A call that the player has sent.</summary>
public sealed class UIItem_Exploration_Requested : ExplorationPlayerRow
{
    public Label lStatus = null!, lMissionName = null!;

    /// <summary>The answer at a glance; its word stands below.</summary>
    public Picture Sign = null!;
}

/// <summary>A friend's call.</summary>
public sealed class UIItem_Exploration_Invitation : ExplorationPlayerRow
{
    public Label lMissionName = null!, lPoint = null!;
    public UISpriteAnimation2 animation = null!;
    public Button aircraftBtn = null!, deleteBtn = null!;
    public SceneObject friendPoint = null!;

    public Action<SCExplorationDeleteInvitation>? deleteInvitation { get; set; }

    protected override void OnEnable() => Bus.Hear<SCExplorationDeleteInvitation>(DeleteInvitation);

    /// <summary>
    /// The message is passed on without checking which call it concerns, so the handler has to
    /// compare it with its own.
    /// </summary>
    private void DeleteInvitation(SCExplorationDeleteInvitation gone) => deleteInvitation?.Invoke(gone);
}
