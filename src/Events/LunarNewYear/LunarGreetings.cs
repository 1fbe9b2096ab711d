using Mp.Pvp;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The player's friends, each of whom can be greeted once.</summary>
public sealed class Popup_Events_LNY_Friend_Mail : BasePopupScale<Popup_Events_LNY_Friend_Mail>
{
    public SceneObject item = null!, lNoFriends = null!, loadingFriend = null!;
    public Label lFriendCount = null!, namePlayer = null!;
    public Grid gridItem = null!;

    private SCMyFriends? mf;

    protected override void OnEnable()
    {
        Listen(SCMyFriends.News, OnFriends);
        Listen(SCPlayerInfo.Heard, this.OnPlayerInfoCallback);
        // A list that was lost with the line would leave the wheel turning.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => AskForFriends());
        (lNoFriends.Active, loadingFriend.Active, lFriendCount.Text) = (false, true, ScriptLocalization.title_friends_list);
        namePlayer.PlainText = ScriptLocalization.from_name_lny.Replace("%{name}", CachePvp.Name.Length > 0 ? CachePvp.Name : CachePvp.Code);
        AskForFriends();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        mf = null;
        foreach (var row in gridItem.Object.Children.ToArray()) row.Destroy();
    }

    private void AskForFriends()
    {
        if (mf == null) new CSMyFriends().Send(false);
    }

    private void OnFriends(Message<SCMyFriends> message)
    {
        if (mf != null || (mf = message.Data) == null) return;
        loadingFriend.Active = false;
        if (mf.status != SCMessage.SUCCESS)
        {
            mf.TellRefusal();
            return;
        }

        (lNoFriends.Active, lFriendCount.Text) = (mf.players.Count == 0, $"{ScriptLocalization.title_friends_list} ({mf.players.Count})");
        Center.Instance.Get<WrapperLNY>()?.UpdateDictStatusFriend(mf.players);
        foreach (var (row, friend) in gridItem.Cells<ItemFriend_LNY>(item, mf.players.Count).Zip(mf.players)) row.InitItem(friend);
        gridItem.Arrange();
    }
}

/// <summary>One friend, and whether the greeting has gone out.</summary>
public sealed class ItemFriend_LNY : SeasonView<WrapperLNY>
{
    public Label lName = null!;
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public SceneObject btnSend = null!, sendDone = null!;

    private string code = "";

    public void InitItem(Player player)
    {
        code = player.code ?? "";
        lName.PlainText = string.IsNullOrEmpty(player.name) ? code : player.name;
        uiAvatar.Show(player.currentAvatar ?? player.avatar, code);
        uiFrame.Show(player.currentFrame);
        Refresh();
    }

    public override void OnEvent(WrapperLNY season)
    {
        if (season.GetStatusFriend(code) is (0 or 1) and var status) btnSend.Active = !(sendDone.Active = status == 1);
    }

    public void OnClickInfo() => new CSPlayerInfo { code = code }.Send(false);

    /// <summary>Without the server the greeting would be marked and never arrive.</summary>
    public void OnClickSend()
    {
        if (sendDone.Active || !Presses.MayAct()) return;
        new CSSendMail_LNY(code).Send(false);
        wrapper.AddStatusFriendDone(code);
    }
}
