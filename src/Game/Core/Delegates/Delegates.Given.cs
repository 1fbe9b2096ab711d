using System.Reflection;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class UIEventDelegate
{
    public static bool IsValid(Delegate? callback) => callback != null;

    public static bool IsValid(List<EventDelegateCustom>? list) => list?.Any(call => call.isValid) ?? false;
}

public static class AttributeExtension
{
    /// <summary>The first mark of a kind on a member, also one that it inherits.</summary>
    public static T? GetAttribute<T>(this MemberInfo member) where T : Attribute => member.GetCustomAttributes<T>(inherit: true).FirstOrDefault();
}

public static partial class UIEventDelegate
{
    public sealed partial class EventDelegateCustom
    {
        public string methodName
        {
            get => mMethodName;
            set => Set(target, value);
        }

        public bool isEnabled => _raw != null || (target is Behaviour behaviour ? behaviour is { Destroyed: false, Enabled: true } : mTarget != null);

        internal EventDelegateCustom Copy(bool once) =>
            new() { mTarget = target, mMethodName = mMethodName, mParameters = [.. mParameters], _raw = _raw, oneShot = once };
    }
}
