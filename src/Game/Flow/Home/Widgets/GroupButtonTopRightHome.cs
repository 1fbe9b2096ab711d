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
        if (isOpen)
        {
            var place = 0;
            foreach (var button in listButton.Where(button => button.TakesPart).OrderBy(button => !button.showFirst)) MoveLocal(listButton.IndexOf(button), place++);
        }
        else
        {
            for (var i = 0; i < listButton.Count; i++) MoveLocalBack(i);
        }
    }

    public void RePosition()
    {
        if (isOpen) return;

        var place = 0;
        foreach (var button in listButton.Where(button => button.IsThere && (button.showFirst || (!toggle.Active && button.TakesPart))))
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
        foreach (var button in listButton) (button.Object.Active, button.Object.LocalPosition) = (false, Vector2.Zero);
        Listen(Net.Events.REMOTE_CONFIG, _ => FollowOfferWall());
        FollowOfferWall();
    }

    private void FollowOfferWall()
    {
        btnOfferWall.Show();
        if (!btnOfferWall.canShow) btnOfferWall.Object.Active = false;
        toggle.Active = listButton.Count(button => button.TakesPart) > 1 && listButton.Any(button => button.TakesPart && (!button.showFirst || button == btnOfferWall));
        RePosition();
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
