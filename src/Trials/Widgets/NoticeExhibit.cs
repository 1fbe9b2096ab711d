/*
 * Opens a notice about too few gems over a filled screen; its two buttons have no action of their
 * own and just close it.
 */
namespace Quorvel.Game.Ui;

/// <summary>A notice over a screen: "gallery Notice".</summary>
public sealed class NoticeExhibit : IExhibit
{
    public void Show()
    {
        var room = PopupRoom.Open();
        Templates.Spawn("WidgetsShow", room.Object);
        room.GetPopup<PopupNotice>()!.ShowPopup2()
            .SetContent("", ScriptLocalization.notifi_not_enough_gem)
            .SetBtnOK(null, autoClose: true)
            .SetBtnCancel(null, autoClose: true);
    }
}
