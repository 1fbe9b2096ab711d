namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public abstract partial class Notify<T>
{
    /// <summary>The tags that there are for <see cref="by"/>.</summary>
    public static IEnumerable<string> EnumValue => Enum.GetNames<define.login_event_type>().Prepend("");
}

public abstract partial class WrapperBase<C, OC, P, UIE, W, CS>
{
    /// <summary>For developers' buttons.</summary>
    public virtual void ChangeDataTest(object data)
    {
    }
}
