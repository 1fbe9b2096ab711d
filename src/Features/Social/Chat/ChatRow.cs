namespace Quorvel.Game.Social;

/// <summary>A row about somebody in the chat: their face, and the menu that a tap on it opens.</summary>
public abstract class ChatRow : RecordRow
{
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Label lName = null!, lText = null!;
    public SceneObject gChat = null!, inviteViewOption = null!;

    public Chat m_Chat { get; private set; } = new();

    protected virtual bool ShowsMenu => inviteViewOption.Active;

    protected override void OnUpdate()
    {
        if (!ShowsMenu) return;
        if (Object.GetInParent<ScrollView>() is { Momentum.Y: not 0 }) ClickDrag();
        else if (Input.Touches is [{ Phase: TouchPhase.Began } touch, ..] && (Canvas.Hit(touch.World) as Button)?.Object.GetInParent<ChatRow>() != this)
            OnPress(isDown: true);
    }

    /// <summary>A finger has landed on anything but this row's buttons.</summary>
    public override void OnPress(bool isDown) => HideAllMenus();

    public void ClickDrag() => HideAllMenus();

    public void ClickAvatar() => Toggle(inviteViewOption);

    public void ClickView() => AskAboutPlayer(isInvite: false);

    public void ClickInviteToTeam() => AskAboutPlayer(isInvite: true);

    public virtual void HideMenus() => inviteViewOption.Active = false;

    protected abstract void HideAllMenus();

    protected void Show(Chat chat)
    {
        m_Chat = chat;
        uiAvatar.Show(chat.currentAvatar, chat.code);
        uiFrame.Show(chat.currentFrame);

        inviteViewOption.Child("invite")?.Active = !IsClanMate(chat);
        HideMenus();
    }

    protected void Toggle(SceneObject menu)
    {
        var opens = !menu.Active;
        HideAllMenus();
        menu.Active = opens;
        // A menu reaches over the neighbours.
        Object.IndexInParent = Object.Parent!.Children.Count - 1;
    }

    protected string NameOrCode() => Chat.OneLine(m_Chat.name).Trim() is { Length: > 0 } name ? name : m_Chat.code ?? "";

    // Whoever writes in the clan's room is in it.
    private static bool IsClanMate(Chat chat) => chat.type == Chat.Clan || CachePvp.clanInfo?.Everybody().Any(member => member.code == chat.code) == true;

    // The chat's screen takes the answer further.
    private void AskAboutPlayer(bool isInvite)
    {
        CachePvp.isInvite = isInvite;
        new CSPlayerInfo { code = m_Chat.code }.Send(false);
        HideMenus();
    }
}
