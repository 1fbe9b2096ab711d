/*
 * Serves both creating and joining a room with one popup. ShowPopupRoom stores the kind before it
 * opens, because LoadUI, run from OnShown, chooses the texts by it. The button then refuses an
 * empty name or passes it to CreateRoom or JoinRoom, whose bodies are empty.
 */
namespace Quorvel.Game.Modes;

/// <summary>Asks for the name of a private room. The server has no such rooms, so nothing follows.</summary>
public sealed class PopupRoomPvP : SocialPopup<PopupRoomPvP>
{
    public enum RoomType { Create, Join }

    public TextInput inputRoomName = null!, inputPassword = null!;
    public Label lTitle = null!, lButtonName = null!;

    private RoomType roomType;

    protected override void OnShown() => LoadUI();

    public void ShowPopupRoom(RoomType type)
    {
        roomType = type;
        ShowPopup();
    }

    public void OnClickBtnCreateOrJoin()
    {
        if (inputRoomName.Text.Length == 0) Notifier.Tell(ScriptLocalization.msg_enter_room_name, clickSuccess: false, 1.56f);
        else if (roomType == RoomType.Create) CreateRoom(inputRoomName.Text);
        else JoinRoom(inputRoomName.Text);
    }

    public void OnClickBtnClose() => OnClickBtnBack();

    public void CreateRoom(string roomName) { }

    public void JoinRoom(string roomName) { }

    /// <summary>
    /// Runs at each showing, so nothing typed earlier is left; only creating starts with a name
    /// from the cache.
    /// </summary>
    private void LoadUI()
    {
        lTitle.Text = lButtonName.Text = roomType == RoomType.Create ? ScriptLocalization.create : ScriptLocalization.join;
        (inputRoomName.Text, inputPassword.Text) = (roomType == RoomType.Create ? OrrinCacheGame.GetPrivateRoomNamePvP() : "", "");
    }
}
