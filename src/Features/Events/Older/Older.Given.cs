namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public static partial class EventCenter
{
    public static bool IsNotice => dict.Values.Any(wrapper => wrapper.IsAllNotice);

    public static EventWrapper? MainEvent => AllEventInTime.FirstOrDefault();

    public static IEnumerable<EventWrapper> AllEventInTime => dict.Values.Where(wrapper => wrapper.InEvent);
}

public static class EventID
{
    public const int HALLOWEEN_10_2020 = 2;
}

public abstract class BaseButtonEvent;

public sealed class EventCachedYarrokm;

public class EventData;

public abstract partial class EventWrapper
{
    public virtual void OnHomeCreated(ButtonEvent button)
    {
        button.PrefixAnimation(ButtonEvent.DEFAULT_PREFIX);
        button.SetSize(ButtonEvent.SMALL_W_FIX);
    }

    /// <summary>Shows the skins if they are made for this event's class.</summary>
    public virtual void OnHomeCreated(List<SceneObject> skins, Type type)
    {
        foreach (var skin in skins) skin.Active = GetType() == type;
        Log.Info("[ dm ]" + GetType().Name);
    }
}

/// <summary>Builds pages and tabs from their names, under the tab selector of its object. Its button is a <see cref="TabHandle"/>.</summary>
public sealed class PopupEventGenerator : Behaviour
{
    public SceneObject PageTemplate = null!, ButtonTemplate = null!, mainPanel = null!;
    public Grid gridBtn = null!;

    public void GenTab(string?[] names)
    {
        foreach (var name in names.Where(name => !string.IsNullOrEmpty(name)))
        {
            var (page, button) = (mainPanel.AddChildKeepState(PageTemplate), gridBtn.Object.AddChildKeepState(ButtonTemplate));
            (page.Name, button.Name, button.Active) = (name!, "btn" + name, true);
            foreach (var label in button.GetAll<Label>(alsoInactive: true)) label.Text = name!;
            button.Need<TabHandle>().Clicked.Clear();
            button.Need<TabHandle>().Tab = page.Need<ITab>();
        }

        gridBtn.Arrange();
        PageTemplate.Destroy();
        ButtonTemplate.Destroy();
    }
}
