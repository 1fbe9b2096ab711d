namespace Quorvel.Game.Flow;

/// <summary>The shortcuts at the top right: a column that folds out under its button. Some stay out while it is closed.</summary>
public sealed class GroupButtonTopRightHome : Behaviour
{
    private const float SecondsToMove = 0.1f;

    /// <summary>From one button to the next.</summary>
    public float zizur = 105;

    public ButtonTopRightHome btnOfferWall = null!;

    /// <summary>The button that folds it; away while there is nothing to fold, and a single shortcut then stands in its place.</summary>
    public SceneObject toggle = null!;

    public List<ButtonTopRightHome> listButton { get; } = [];

    public bool isOpen { get; private set; }

    public void bClick()
    {
        isOpen = !isOpen;
        if (isOpen) Unfold();
        else
        {
            for (var i = 0; i < listButton.Count; i++) MoveLocalBack(i);
        }
    }

    public void RePosition()
    {
        if (isOpen) return;

        var place = 0;
        foreach (var button in listButton.Where(button => button.TakesPart && (button.showFirst || !toggle.Active)))
            (button.Object.Active, button.Object.LocalPosition) = (true, PlaceOf(place++));
    }

    public void MoveLocal(int index, int cnt)
    {
        listButton[index].Object.Active = true;
        _ = Move(index, PlaceOf(cnt));
    }

    public void MoveLocalBack(int index) => Move(index, Vector2.Zero).WhenDone(() => listButton[index].Object.Active = false);

    protected override void OnStart()
    {
        listButton.AddRange(Object.Children.Select(child => child.GetOrAdd<ButtonTopRightHome>()));
        foreach (var news in (string[])[Net.Events.REMOTE_CONFIG, nameof(EventName.UIHome.SetTurnOnTeamSCClientConfig)]) Listen(news, _ => FollowServer());
        if (RemoteConfigManager.Config.OfferWallState == 1) Log.Info($"OnOfferwallAvailableEvent: {CachePvp.isOfferwallAvailable}");
        FollowServer();
    }

    /// <summary>The server has a say in which shortcuts there are, also while home is open.</summary>
    private void FollowServer()
    {
        btnOfferWall.Show();
        toggle.Active = listButton.Count(button => button.TakesPart) > 1
            && listButton.Any(button => button.TakesPart && (!button.showFirst || button == btnOfferWall));
        isOpen &= toggle.Active;
        foreach (var button in listButton)
        {
            Tweens.KillAll(button.Object);
            (button.Object.Active, button.Object.LocalPosition) = (false, Vector2.Zero);
        }

        if (isOpen) Unfold();
        else RePosition();
    }

    private void Unfold()
    {
        var place = 0;
        foreach (var button in listButton.Where(button => button.TakesPart).OrderBy(button => !button.showFirst))
            MoveLocal(listButton.IndexOf(button), place++);
    }

    /// <summary>Without a button that folds it, the column begins in that one's place and covers nothing below.</summary>
    private Vector2 PlaceOf(int cnt) => new(0, -zizur * (toggle.Active ? cnt + 1 : cnt));

    private Tween Move(int index, Vector2 place)
    {
        Tweens.KillAll(listButton[index].Object);
        listButton[index].Object.LocalScale = Vector2.One;
        return listButton[index].Object.MoveLocalTo(place, SecondsToMove).Real();
    }
}
