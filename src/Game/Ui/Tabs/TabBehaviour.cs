namespace Quorvel.Game.Ui;

/// <summary>One page of several.</summary>
public interface ITab
{
    void Enable();

    void Disable();

    /// <returns>The tab that is current afterwards.</returns>
    ITab Switch(ITab target);
}

/// <summary>A tab that is a set of objects, shown together.</summary>
public class TabBehaviour : Behaviour, ITab
{
    public List<SceneObject> lsObjs = [];

    /// <summary>Runs whenever the tab's own object comes into play.</summary>
    public Action? actionSelectTab;

    protected override void OnEnable() => actionSelectTab?.Invoke();

    public void Enable()
    {
        foreach (var thing in lsObjs) thing.Active = true;
    }

    public void Disable()
    {
        foreach (var thing in lsObjs) thing.Active = false;
    }

    /// <summary>What both tabs share never blinks.</summary>
    public ITab Switch(ITab target)
    {
        foreach (var thing in lsObjs) thing.Active = target is TabBehaviour other && other.lsObjs.Contains(thing);
        target.Enable();
        if (target is TabBehaviour next) TurnTo(next);
        return target;
    }

    private void TurnTo(TabBehaviour next)
    {
        var side = next.Object.Parent == Object.Parent && next.Object.IndexInParent < Object.IndexInParent ? -1 : 1;
        foreach (var thing in next.lsObjs)
            if (!lsObjs.Contains(thing)) PageTurn.Play(thing, side);
    }
}
