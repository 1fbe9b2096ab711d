using Simple;

namespace Quorvel.Game.Ui;

/// <summary>A behaviour that asks the register of features.</summary>
public abstract class SimpleBehaviour : Behaviour
{
    protected static IContext Context => Center.Instance;
}

/// <summary>The same for behaviours whose settings hold interfaces and groups, which every template can fill.</summary>
public abstract class SimpleSerializedBehaviour : SimpleBehaviour;

/// <summary>A popup that asks the register of features.</summary>
public abstract class SimplePopup<T> : BasePopup<T> where T : SimplePopup<T>
{
    protected static IContext Context => Center.Instance;
}
