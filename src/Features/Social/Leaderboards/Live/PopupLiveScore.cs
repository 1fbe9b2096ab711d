/*
 * Joins a kind of match on showing and leaves it on closing. Answers with a list go on as
 * RoomsChanged if they succeeded; otherwise the list gives up. A player's details heard meanwhile
 * open the profile popup.
 */
namespace Quorvel.Game.Social;

/// <summary>Watches the running matches of the kind in <see cref="CachePvp.LoadLiveScore"/> for as long as it is shown.</summary>
public sealed class PopupLiveScore : SocialPopup<PopupLiveScore>
{
    public static readonly News<SCLiveScoreJoin> RoomsChanged = new(nameof(EventName.LiveScore.LoadedListRoom));

    public InfiniteListPopupLiveScore list = null!;

    /// <summary>
    /// The kind that was joined, kept because CachePvp.LoadLiveScore may have changed by the time
    /// of leaving; while it is null neither joining nor leaving is sent.
    /// </summary>
    private int? _joined;

    protected override void OnShown()
    {
        _joined = LiveScoreKind.Exists(CachePvp.LoadLiveScore) ? CachePvp.LoadLiveScore : null;
        Join();
        // The server forgets who watches when a line ends.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => Join());
        Listen(SCLiveScoreJoin.News, OnLoadListRoom);
        Listen(SCPlayerInfo.Heard, OnLoadPlayerInfo);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (_joined is { } kind) new CSLiveScoreLeave(kind).Send(false);
        _joined = null;
    }

    public void ButtonClose() => PopupManager.Instance.HideLiveScorePopup();

    private void Join()
    {
        if (_joined is { } kind) new CSLiveScoreJoin(kind).Send(false);
    }

    private void OnLoadListRoom(Message<SCLiveScoreJoin> message)
    {
        if (message.Data is { status: SCMessage.SUCCESS } rooms) Messages.Send(RoomsChanged, rooms);
        else list.GiveUp();
    }

    private void OnLoadPlayerInfo(Message<Player?> message)
    {
        // Details that failed, hold no player or come while PopupStageManager.isWaiting is set are
        // dropped.
        if (message is not { Recipient: SCMessage.SUCCESS, Data: Player player } || PopupStageManager.isWaiting) return;
        SoundManager.PlayClickButton();
        PopupRegistry.Current?.GetPopup<PopupShowProfile>()?.ShowProfile(player, showClanButton: true, showPopup: true, isReplace: true);
    }
}
