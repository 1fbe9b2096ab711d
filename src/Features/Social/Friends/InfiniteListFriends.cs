/*
 * Shows the player's friends and lets one be removed. A row goes from Normal to Asking and back by
 * its own buttons; bAccept sends CSUnFriend, and the list settles the row when SCUnFriend arrives.
 * States are kept by player code in dictionaryType.
 */
namespace Quorvel.Game.Social;

/// <summary>The player's friends.</summary>
public sealed class InfiniteListFriends : PlayerStateList<InfiniteItemFriends>
{
    /// <summary>
    /// Covers the wait for the server too, as a confirmed row stays in Asking until its answer.
    /// </summary>
    public override bool IsInUse => dictionaryType.ContainsValue(InfiniteItemFriends.Asking);

    protected override void OnWake()
    {
        Hear(SCMyFriends.News, OnLoadedListFriends);
        Hear(SCUnFriend.News, OnUnfriend);
    }

    protected override void OnStart() => CheckTemplates();

    private void OnLoadedListFriends(SCMyFriends answer)
    {
        if (answer.status == SCMessage.SUCCESS) Load(answer.players);
        else if (NetManager.LogsMessages) Notifier.Tell($"SCMyFriends ----- status : {answer.status} - {answer.message}", false);
    }

    private void OnUnfriend(SCUnFriend answer)
    {
        if (!dictionaryType.ContainsKey(answer.code ?? "")) return;
        var isDone = answer.status == SCMessage.SUCCESS;
        if (isDone) Notifier.Tell(ScriptLocalization.success, true);
        else answer.TellRefusal(2);
        // Setting Asking again after a refusal brings back the two buttons that bAccept hid, so
        // the player can retry or decline.
        SetState(answer.code, isDone ? InfiniteItemFriends.Unfriended : InfiniteItemFriends.Asking);
    }
}

/// <summary>A friend; parting is asked twice.</summary>
public sealed class InfiniteItemFriends : PlayerStateRow
{
    public const int Normal = 0, Asking = 1, Unfriended = 2;

    public SceneObject buttonUnFriend = null!, buttonAccept = null!, buttonDeny = null!, unfriendSuccess = null!;

    public void bUnfriend() => Become(Asking);

    public void bDeny() => Become(Normal);

    public void bAccept()
    {
        if (!HomeWays.IsOnline()) return;
        new CSUnFriend(player!.code).Send(false);
        // Hidden without a change of state, which prevents a second request while the first is
        // out.
        buttonAccept.Active = buttonDeny.Active = false;
    }

    protected override void ShowState() =>
        (buttonUnFriend.Active, buttonAccept.Active, buttonDeny.Active, unfriendSuccess.Active) = (State == Normal, State == Asking, State == Asking,
            State == Unfriended);
}
