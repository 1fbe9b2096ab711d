/*
 * Slides the chat in and out as a drawer that switches between the world and local rooms. Show and
 * the two tab buttons go through TurnDrawerTo, and _typeChat holds the room to leave at the next
 * change, or NoRoom.
 */
namespace Quorvel.Game.Social;

/// <summary>The chat as a drawer at the screen's edge, for a screen that keeps it beside itself. It then leaves the rooms that it has joined.</summary>
public sealed partial class PopupChatWorld
{
    private const int NoRoom = -1;
    private const float TuckedAway = 671, SecondsToSlide = 0.5f;
    private const float OpenFontSize = 30, ClosedFontSize = 20;

    private int _typeChat = NoRoom;
    private bool _isShow;
    private Tween? _slide;

    public bool IsShow() => _isShow;

    public void Show()
    {
        _slide?.Kill();
        (_isShow, Object.LocalPosition) = (true, Vector2.Zero);
        ButtonHideEmoji();
        LeaveTab();
        // TurnDrawerTo does nothing for a room that is already open, so the tabs are closed before
        // ButtonWorld.
        foreach (var tab in Tabs) Mark(tab, isOpen: false);
        ButtonWorld();
    }

    public void ButtonWorld() => TurnDrawerTo(Chat.World, Chat.Local);

    public void ButtonLocal() => TurnDrawerTo(Chat.Local, Chat.World);

    public void Hide()
    {
        _isShow = false;
        _slide?.Kill();
        // The list is taken away only when the slide is done, while the room is left at once.
        _slide = Object.MoveLocalTo(Object.LocalPosition with { X = TuckedAway }, SecondsToSlide).Ease(Ease.InQuart).Real().WhenDone(() => ShowList(null));
        ChangeDrawerRoom(NoRoom);
    }

    public void ShowButton()
    {
        ButtonCloseNotify();
        ButtonHideEmoji();
        Delay(SecondsToSlide, () => Object.LocalPosition = new Vector2(TuckedAway, 0), Clock.Real);
    }

    private void TurnDrawerTo(int room, int other)
    {
        if (OpenRoom == room) return;
        ChangeDrawerRoom(room);
        OpenTab(room);
        (LabelOf(Tabs[room]).FontSize, LabelOf(Tabs[other]).FontSize) = (OpenFontSize, ClosedFontSize);
    }

    private void ChangeDrawerRoom(int room)
    {
        // Going from world to local leaves world and stores local; Hide then leaves local and
        // stores -1, so a second Hide sends nothing.
        if (_typeChat != NoRoom) new CSClanLeaveChat(_typeChat).Send(false);
        _typeChat = room;
    }
}
