using System.Reflection;

namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public static partial class UIEventDelegate
{
    public static bool IsValid(Delegate? callback) => callback != null;

    public static bool IsValid(List<EventDelegateCustom>? list) => list?.Any(call => call.isValid) ?? false;

    public sealed partial class EventDelegateCustom
    {
        public EventDelegateCustom(Action call) => Set(call);

        public EventDelegateCustom(object target, string methodName) => Set(target, methodName);

        public bool isValid => _raw != null || Member() != null || ExistMethod(target, mMethodName) || ExistField(target, mMethodName);

        public void Set(Action? call)
        {
            Clear();

            // By name only what can be found by name again.
            if (call?.Target is Behaviour or SceneObject && call.Method.IsPublic) (mTarget, mMethodName) = (call.Target, GetMethodName(call));
            else _raw = call;
        }

        public void Set(object? target, string methodName)
        {
            Clear();
            (mTarget, mMethodName) = (target, methodName);
        }

        public void Clear()
        {
            mTarget = null;
            On = null;
            mMethodName = "";
            mParameters = [];
            (_raw, _member, _searched) = (null, null, false);
        }

        public override bool Equals(object? other) => other switch
        {
            null => !isValid,
            Action call => call.Equals(_raw) || (target != null && call.Target == target && call.Method.Name == mMethodName),
            EventDelegateCustom custom => custom.target == target && custom.mMethodName == mMethodName && Equals(custom._raw, _raw),
            _ => false,
        };

        public override int GetHashCode() => "EventDelegate".Length;

        public override string ToString() => target == null
            ? _raw == null ? "" : "[delegate]"
            : GetFuncName(mTarget, mMethodName.Length == 0 ? "[delegate]" : mMethodName);
    }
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
